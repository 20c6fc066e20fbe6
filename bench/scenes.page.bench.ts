/*
 * Enters one scene over and over and reports how many megabytes more the heap holds after the
 * counted changes than before them. The warm-up changes come first, so that what is built once and
 * kept doesn't count.
 */
import { assets, Graphics, prefabOf, stage } from '#engine';
import type { Bench } from './bench.ts';
import { Hall } from './hall.tsx';
import { heap } from './heap.ts';
import { openScreen, runFrame } from './screen.ts';

const WARM_UP = 20;
const SWITCHES = 100;

/** Enters the scene again and lets it live a little. */
async function change() {
  const before = stage.scene;
  stage.loadScene('hall');
  // The name is the same each time, so only another scene object tells that the change is done.
  while (stage.scene === before) {
    await new Promise((resolve) => setTimeout(resolve));
    runFrame();
  }
  const drawing = stage.scene?.root.componentBelow(Graphics);
  drawing?.circle(0, 0, 50);
  drawing?.fill();
  for (let i = 0; i < 10; i++) runFrame();
}

export const bench: Bench = {
  name: 'Megabytes that 100 changes of scene add to the heap',
  aim: 'under 3',
  async run() {
    await openScreen();
    const hall = prefabOf('scenes/hall', Hall);
    assets.addSource({ has: (_, path) => path === hall.path, list: () => [], read: () => hall });
    for (let i = 0; i < WARM_UP; i++) await change();
    const before = await heap();
    for (let i = 0; i < SWITCHES; i++) await change();
    return Number(((await heap()) - before).toFixed(2));
  },
};
