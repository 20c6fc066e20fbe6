/*
 * Adds one line of chat per run and draws the frame, with ten characters in each line that no
 * earlier line had.
 */
import { Label, Node, stage } from '#engine';
import { loadGameFont } from '#src/engine/browser/font.ts';
import type { Bench } from './bench.ts';
import { openScreen, runFrame, timesOf } from './screen.ts';

/** So many lines are in view. */
const LINES = 20;
const FIRST_CHARACTER = 0x4e00;

export const bench: Bench = {
  name: 'Milliseconds of a frame that brings a line of chat, a third of whose characters are new',
  aim: 'under 5',
  async run() {
    await Promise.all([openScreen(), loadGameFont()]);
    // Counts on through all runs and never starts again, or characters drawn before would come
    // back and cost less.
    let line = 0;
    const [time] = await timesOf({
      run() {
        const fresh = Array.from({ length: 10 }, (_, i) => String.fromCharCode(FIRST_CHARACTER + line * 10 + i));
        const node = new Node();
        node.y = 400 - (line % LINES) * 40;
        const label = node.addComponent(Label);
        label.outline = 1.3;
        label.text = `[世界] 云游四海：来两个人组队打天梯！${fresh.join('')}`;
        line++;
        stage.world.addChild(node);
        // The child at 0 stays; the oldest one after it makes room, so the number of nodes stays
        // level.
        if (stage.world.children.length > LINES) stage.world.children[1].destroy();
        runFrame();
      },
    });
    return Number(time.toFixed(2));
  },
};
