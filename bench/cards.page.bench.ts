import { Node, prefabOf, stage } from '#engine';
import type { Bench } from './bench.ts';
import { Card } from './card.tsx';
import { openScreen, runFrame, timesOf } from './screen.ts';

const CARDS = 500;

export const bench: Bench = {
  name: 'Milliseconds for 500 cards of 12 nodes: the tree, and with the first picture of it',
  aim: 'under 8, under 33',
  async run() {
    await openScreen();
    const card = prefabOf('card', Card);
    let list = new Node();
    const prepare = () => {
      list.destroy();
      runFrame();
    };
    const makeTree = () => {
      list = new Node();
      for (let i = 0; i < CARDS; i++) {
        const one = card.instantiate();
        one.setPosition(((i % 25) - 12) * 62, (Math.floor(i / 25) - 10) * 40);
        list.addChild(one);
      }
    };
    const makePicture = () => {
      makeTree();
      stage.world.addChild(list);
      runFrame();
    };
    const [tree, picture] = await timesOf({ run: makeTree, prepare }, { run: makePicture, prepare });
    return `${tree.toFixed(1)}, ${picture.toFixed(1)}`;
  },
};
