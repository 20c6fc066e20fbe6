// What a hero brings into a battle of the adventure: his spirit's spells, potions, and the buff of the land.
import { BUFF } from '../conf.ts';
import type { Row, Rows } from './vocabulary.ts';
import { change, choose, gain, heal, IS_HURT } from './words.ts';

const ONCE = { game: 1 };

/** The steps of a spirit's spell have ids in a row, and differ in one amount. */
const stepsOf = (firstId: number, amounts: number[], rowOf: (amount: number) => Row): Rows =>
  Object.fromEntries(amounts.map((amount, step) => [firstId + step, rowOf(amount)]));

const bulwark = (amount: number): Row => ({ when: 'battleStart', steps: [gain(BUFF.physicalShield, amount)] });

const headStart = (amount: number): Row => ({
  when: 'turnBegins',
  limit: ONCE,
  steps: [change('self', 'publicDraw', amount, 'turn')],
});

export const spirits: Rows = {
  // 英灵壁垒
  ...stepsOf(310010, [2, 3, 4, 5, 6], bulwark),
  // 薪火相传
  ...stepsOf(310020, [1, 2, 3, 4, 5], (amount) => ({
    when: 'battleStart',
    steps: [change('self', 'maxHp', amount), heal('self', amount)],
  })),
  // 先发制人
  ...stepsOf(310030, [1, 2, 3], headStart),
  // 愈合祷言
  ...stepsOf(310040, [2, 3, 4], (amount) => ({
    when: 'used',
    limit: ONCE,
    steps: [heal('self', amount)],
    wiseIf: ['self.lostHp', '>', amount - 1],
  })),
  // 幽影之手
  310050: { when: 'used', limit: ONCE, steps: [choose('discard', 'exposed')] },
  310051: { when: 'used', limit: ONCE, steps: [choose('take', 'exposed')] },
  // 破阵锋芒
  ...stepsOf(310060, [1, 2, 3], (amount) => ({
    when: 'attackWon',
    limit: ONCE,
    steps: [change('self', 'attack', amount, 'strike')],
  })),
};

/** What a run gives: the buff of its land, as far as maps are open there, and potions. */
export const runSpells: Rows = {
  // 人和
  410001: headStart(1),
  // 狂战药剂
  420001: { standing: { attack: 1 } },
  // 护身卷轴
  420002: bulwark(4),
  // 行军口粮
  420003: { when: 'turnEnds', if: IS_HURT, steps: [heal('self', 1)] },
};
