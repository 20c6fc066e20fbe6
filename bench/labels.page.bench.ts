/*
 * Times a frame in which all labels get a new text at once, with nothing else on the stage.
 */
import { Label, Node, stage } from '#engine';
import type { Bench } from './bench.ts';
import { openScreen, runFrame, timesOf } from './screen.ts';

const LABELS = 60;

export const bench: Bench = {
  name: 'Milliseconds of a frame in which 60 labels change',
  aim: 'under 2',
  async run() {
    await openScreen();
    const labels = Array.from({ length: LABELS }, (_, i) => {
      const node = new Node();
      // Six columns and ten rows around the middle, from (-500, -270) to (500, 270).
      node.setPosition((i % 6) * 200 - 500, Math.floor(i / 6) * 60 - 270);
      stage.world.addChild(node);
      return node.addComponent(Label);
    });
    let round = 0;
    const [time] = await timesOf({
      run() {
        round++;
        labels.forEach((label, i) => {
          // The number moves on by one each round, so no label keeps its text and each has to be
          // drawn anew.
          label.text = `剩余 ${(round + i) % 60} 秒`;
        });
        runFrame();
      },
    });
    return Number(time.toFixed(2));
  },
};
