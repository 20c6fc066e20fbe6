/*
 * Sets a thousand different texts on one rich text view twice and reports the average time of the
 * second pass.
 */
import { Node, RichText } from '#engine';
import type { Bench } from './bench.ts';

const ROUNDS = 1000;

/** 500 characters with 20 tags; another text each time. */
const textOf = (round: number) =>
  `第${1000 + round}回合<color=#FFC046>宙斯</color>对敌方全体使用了【雷霆一击】，造成 128 点伤害，然后从牌堆顶摸两张牌并弃置一张。`.repeat(
    10,
  );

export const bench: Bench = {
  name: 'Milliseconds to lay out a text of 500 characters with 20 tags',
  aim: 'at most 0.3',
  run() {
    // Made ahead, so that building the strings isn't timed. Neighbours differ, also from the last
    // back to the first, so each assignment is a real change.
    const texts = Array.from({ length: ROUNDS }, (_, round) => textOf(round));
    const view = new Node().addComponent(RichText);
    view.maxWidth = 600;
    // The first rounds only warm up.
    for (const text of texts) view.text = text;
    const begun = performance.now();
    for (const text of texts) view.text = text;
    return Number(((performance.now() - begun) / ROUNDS).toFixed(3));
  },
};
