/*
 * Runs clips step by step on a small tree, "window" over "panel" over "title", and checks the
 * values that the nodes get and when "finished" comes. Each test begins with a fresh tree and
 * three clips, and `finished` collects the names emitted. The window stays outside the stage
 * unless a test adds it. At 60 steps a second `open` takes 12 steps, `glow` and `exit` 6.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Picture } from '../assets/asset.ts';
import { setLogSink } from '../core/log.ts';
import { step } from '../loop.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Sprite } from '../view/sprite.ts';
import { Animation } from './animation.ts';
import { type Clip, pictureClip } from './clip.ts';
import { easings } from './easing.ts';

const steps = (count: number) => {
  for (let i = 0; i < count; i++) step();
};
let node: Node;
let title: Node;
let animation: Animation;
let finished: string[];

/**
 * The empty path is the window itself. Two opacity keys at 0.1 make a jump: 100 is approached
 * before it, 200 holds at that moment.
 */
const open: Clip = {
  name: 'open',
  seconds: 0.2,
  easing: 'smooth',
  moves: {
    '': { scale: [0.5, 1], opacity: [0, [0.1, 100], [0.1, 200], 255] },
    'panel/title': { y: [40, [0.05, 0, 'linear']] },
  },
};
const glow: Clip = { name: 'glow', seconds: 0.1, loop: true, moves: { '': { angle: [0, 90, 0] } } };
const exit: Clip = { name: 'exit', seconds: 0.1, moves: { '': { scaleX: [1, 0] } } };

beforeEach(() => {
  stage.reset();
  finished = [];
  node = new Node('window');
  title = new Node('title');
  const panel = new Node('panel');
  panel.addChild(title);
  node.addChild(panel);
  animation = node.addComponent(Animation);
  animation.clips = [open, glow, exit];
  node.on('finished', (_: Animation, name: string) => finished.push(name));
});
afterEach(() => node.destroy());

test('a clip played on load shows its first frame at once, moves what it names and finishes once, on time', () => {
  animation.playOnLoad = true;
  stage.world.addChild(node);
  expect([node.scaleX, node.opacity, title.y]).toEqual([0.5, 0, 40]);
  // 3 steps are 0.05 seconds: a quarter of the clip for the scale, but half of the way to the
  // first opacity key.
  steps(3);
  expect(node.scaleY).toBeCloseTo(0.5 + 0.5 * easings.smooth(0.25));
  expect([title.y, node.opacity]).toEqual([0, 100 * easings.smooth(0.5)]);
  steps(3);
  expect(node.opacity).toBe(200);
  steps(5);
  expect([finished, animation.playing]).toEqual([[], 'open']);
  steps(1);
  expect([finished, animation.playing]).toEqual([['open'], undefined]);
  expect([node.scaleX, node.scaleY, node.opacity]).toEqual([1, 1, 255]);
  steps(30);
  expect(finished).toEqual(['open']);
});

test('only a clip that has run to its end finishes', () => {
  stage.world.addChild(node);
  animation.play('exit');
  steps(5);
  // Takes `glow` by its place, one step before `exit` would end; three steps then reach its middle
  // key, 90.
  animation.play(1);
  steps(3);
  expect([animation.playing, node.angle]).toEqual(['glow', 90]);
  steps(60);
  animation.play('exit');
  steps(3);
  animation.stop();
  steps(60);
  expect([finished, node.scaleX]).toEqual([[], 0.5]);
  animation.play('exit');
  node.destroy();
  steps(60);
  expect(finished).toEqual([]);
});

test('a window whose clip does not exist still closes, after half a second; the log names the clip', () => {
  const logged: string[] = [];
  setLogSink((_, text) => logged.push(text));
  animation.play('leave');
  setLogSink();
  steps(29);
  expect(finished).toEqual([]);
  steps(1);
  expect(finished).toEqual(['leave']);
  expect(logged).toEqual(['"window" has no clip "leave"']);
});

test('what a finished clip starts plays on, and a jump to the end shows the last frame at once', () => {
  animation.defaultClip = 'glow';
  node.once('finished', () => animation.play());
  animation.play('exit');
  animation.jumpTo(animation.duration('exit'));
  expect([node.scaleX, finished]).toEqual([0, []]);
  // `jumpTo` only shows the frame; the next step finds the end. The animation stops before it
  // emits, so `glow`, begun in the handler, isn't stopped with `exit`.
  steps(1);
  expect(finished).toEqual(['exit']);
  steps(60);
  expect(animation.playing).toBe('glow');
});

test('pictures in turn, forwards and back', () => {
  const pictures = [1, 2, 3, 4, 5, 6, 7, 8].map((n) => new Picture(`shade_${n}`, { url: '' }, 10, 10));
  const sprite = node.addComponent(Sprite);
  const shown = () => Number(sprite.picture?.name.slice(-1));
  const run = (backwards: boolean) => {
    animation.addClip(pictureClip('shade', pictures, 3, 12, backwards));
    animation.play('shade');
    const seen = [shown()];
    // `play` has shown the first picture, and each step moves on by 0.6 of one: step 4 gives
    // floor(2.4) = 2, the third picture. The clip lasts 13.3 steps, so the 14th ends it, which
    // makes 15 entries.
    while (animation.playing) {
      step();
      seen.push(shown());
    }
    return seen.join('');
  };
  // 8 pictures at 36 a second
  expect(run(false)).toBe('112234455677888');
  expect(run(true)).toBe('887765544322111');
  // `addClip` replaces a clip of the same name, so the two runs add only one to the three.
  expect(animation.clips).toHaveLength(4);
});
