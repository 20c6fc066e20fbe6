/*
 * Flips one node of a large crowd and draws a frame each time.
 */
import { stage } from '#engine';
import type { Bench } from './bench.ts';
import { makeCrowd } from './crowd.ts';
import { openScreen, runFrame, timesOf } from './screen.ts';

export const bench: Bench = {
  name: 'Milliseconds of a frame that shows or hides one of 5,000 drawn nodes',
  aim: 'under 1',
  async run() {
    await openScreen();
    const crowd = makeCrowd();
    stage.world.addChild(crowd);
    const one = crowd.children[20].children[50];
    // Six runs are three times hiding and three times showing, so each round starts with the node
    // as it was.
    const [time] = await timesOf({
      times: 6,
      run() {
        one.active = !one.active;
        runFrame();
      },
    });
    return Number(time.toFixed(2));
  },
};
