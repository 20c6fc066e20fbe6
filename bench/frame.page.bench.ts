/*
 * Draws the same 5,000 things with the engine and with bare Pixi, and compares the time of a
 * frame. `ourFrame` and `bareFrame` each build their scene once and return a function that moves a
 * tenth of it and renders. Both take their things from `crowd.ts` and their motion from `mover`,
 * so the difference lies in what the engine adds.
 */
import { BitmapText, Container, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import { stage } from '#engine';
import type { Bench } from './bench.ts';
import { makeCrowd, members, PICTURES, paint } from './crowd.ts';
import { addCanvas, DENSITY, openScreen, runFrame, SIZE, timesOf } from './screen.ts';

type Movable = { x: number };

/**
 * Ten in each group of 100, at indices 0, 10 and so on to 90: 500 in all. Even members carry text,
 * so all that move are labels.
 */
const everyTenth = (_: unknown, i: number) => i % 10 === 0;

/** Moves some things to and fro, a step a frame. */
function mover(things: readonly Movable[]) {
  // Things go one unit forth and one back, so the scene stays the same however many frames are
  // run.
  let step = 1;
  return () => {
    for (const thing of things) thing.x += step;
    step = -step;
  };
}

async function ourFrame() {
  await openScreen();
  const crowd = makeCrowd();
  stage.world.addChild(crowd);
  const move = mover(crowd.children.flatMap((group) => group.children.filter(everyTenth)));
  return () => {
    move();
    runFrame();
  };
}

/** The same things as display objects of the bare renderer. */
async function bareFrame() {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas: addCanvas(), ...SIZE, antialias: true, skipExtensionImports: true });
  const root = new Container();
  // Members are placed around the centre of the screen, whereas Pixi's origin is the top left
  // corner.
  root.position.set(SIZE.width / 2, SIZE.height / 2);
  root.scale.set(DENSITY);
  const style = { fontFamily: 'serif', fontSize: 20, fill: 0xffffff };
  const textures = Array.from({ length: PICTURES }, (_, picture) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 32, height: 32 });
    paint(canvas.getContext('2d') as CanvasRenderingContext2D, picture);
    return Texture.from(canvas);
  });
  const moving: Container[] = [];
  for (const { group, index, x, y, picture, text } of members) {
    // Works because members come in order of their group: the first of each finds its container
    // missing and adds it at just that index. As render groups, the containers keep their own
    // drawing instructions, so a change in one does not rebuild the others'.
    if (!root.children[group]) root.addChild(new Container({ isRenderGroup: true }));
    const one = picture === undefined ? new BitmapText({ text, style }) : new Sprite(textures[picture]);
    one.position.set(x, y);
    root.children[group].addChild(one);
    if (everyTenth(one, index)) moving.push(one);
  }
  const move = mover(moving);
  return () => {
    move();
    renderer.render(root);
  };
}

export const bench: Bench = {
  name: 'A frame with 5,000 sprites and labels, 500 of them moving, against the bare renderer',
  aim: 'at most 1.3 times',
  async run() {
    const ours = await ourFrame();
    const bare = await bareFrame();
    const [our, its] = await timesOf({ run: ours, times: 6 }, { run: bare, times: 6 });
    // With 5.2 ms against 4 ms this would give 1.30 times, just within the aim.
    return `${(our / its).toFixed(2)} times, ${our.toFixed(2)} ms`;
  },
};
