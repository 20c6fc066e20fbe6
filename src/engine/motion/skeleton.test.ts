/*
 * Runs a Skeleton through the engine's real step loop and checks when its clips end and what its
 * pose shows. A fresh node with a skeleton is set up before each test, and `seen` gathers in order
 * the calls of `done` and the "complete" events. Tests advance time by counting steps of a
 * sixtieth of a second, so 24 steps stand for the 0.4 seconds of "born" and 60 for the one second
 * of "idle".
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { Picture, SkeletonAsset } from '../assets/asset.ts';
import { setLogSink } from '../core/log.ts';
import { step } from '../loop.ts';
import { takeChanged } from '../tree/changes.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Skeleton } from './skeleton.ts';
import type { SkeletonData } from './skeletonData.ts';

const steps = (count: number) => {
  for (let i = 0; i < count; i++) step();
};
const ring = new Picture('ring', { url: '' }, 80, 60);
/**
 * The resting values differ from the defaults so that adding and multiplying can be told apart: at
 * x 10 a key of -100 gives -90, and at scaleX -1 a key of 2 gives -2.
 */
const figure: SkeletonData = {
  layers: [
    { name: 'body', picture: ring, x: 10, scaleX: -1 },
    { name: 'glow', picture: ring, y: 5, opacity: 0.5, additive: true, tint: 0xff0000, width: 200 },
  ],
  clips: {
    born: { seconds: 0.4, layers: { body: { x: [-100, 0], scale: [0, 2] }, glow: { opacity: [0, 1, 0] } } },
    idle: { seconds: 1, layers: { body: { angle: [0, 360] } } },
    vip: { seconds: 2, layers: {} },
  },
};
const shield = new SkeletonAsset('battle/shield', figure);
const standIn = new SkeletonAsset('battle/standIn', { ...figure, everyClip: true });

let node: Node;
let skeleton: Skeleton;
let seen: string[];
const done = () => seen.push('done');

beforeEach(() => {
  stage.reset();
  seen = [];
  node = new Node('shield');
  stage.world.addChild(node);
  skeleton = node.addComponent(Skeleton);
  skeleton.data = shield;
  node.on('complete', (_: Skeleton, name: string, loops: boolean) => seen.push(loops ? `${name} again` : name));
});

describe('the end', () => {
  const nothing = () => {};
  const setData = (data?: SkeletonAsset) => () => {
    skeleton.data = data;
  };
  const hide = () => {
    node.active = false;
  };
  const switchOff = () => {
    skeleton.enabled = false;
  };
  // A clip that exists ends after 0.4 × 60 = 24 steps; one without data or entry lasts
  // MISSING_SECONDS, 0.5 × 60 = 30. Data taken away meanwhile leaves the run its length, hence 24
  // there.
  test.each([
    ['a clip', 24, nothing, 'born', nothing],
    ['a clip on a hidden node', 24, nothing, 'born', hide],
    ['a clip that is not drawn', 24, nothing, 'born', switchOff],
    ['an unknown clip', 30, nothing, 'none', nothing],
    ['no data', 30, setData(), 'born', nothing],
    ['data taken away meanwhile', 24, nothing, 'born', setData()],
    ['a clip that a stand-in does not list', 30, setData(standIn), 'x', nothing],
  ])('%s: after %i steps, once', (_, expected, before, clip, after) => {
    before();
    // Silenced just round `play`, which warns when the data has no clip of that name.
    setLogSink(() => {});
    skeleton.play(clip, false, done);
    setLogSink();
    after();
    steps(expected - 1);
    expect(seen).toEqual([]);
    steps(1);
    // `done` comes before "complete", and the clip's name remains after its end.
    expect(seen).toEqual(['done', skeleton.clip]);
    steps(60);
    expect(seen).toHaveLength(2);
  });

  test('of every round of a loop, and the callback of the first alone', () => {
    skeleton.play('idle', true, done);
    steps(120);
    expect(seen).toEqual(['done', 'idle again', 'idle again']);
  });

  test('with a tenth of the run left', () => {
    // The callback is due after 2 × (1 - 0.1) = 1.8 seconds, which is step 108; the event waits
    // for step 120.
    skeleton.play('vip', false, done, 0.1);
    steps(107);
    expect(seen).toEqual([]);
    steps(1);
    expect(seen).toEqual(['done']);
    steps(12);
    expect(seen).toEqual(['done', 'vip']);
  });

  test('data that comes late plays the clip from its beginning', () => {
    skeleton.data = undefined;
    skeleton.play('born', false, done);
    // The 20 steps without data don't count: setting the data moves the beginning to the present
    // step, so the full 24 follow.
    steps(20);
    skeleton.data = shield;
    expect(skeleton.pose[0].x).toBe(-90);
    steps(23);
    expect(seen).toEqual([]);
    steps(1);
    expect(seen).toEqual(['done', 'born']);
  });

  test.each<[string, () => void, string[]]>([
    ['another clip', () => skeleton.play('idle'), ['idle']],
    ['clearing', () => skeleton.clear(), []],
    ['destruction', () => node.destroy(), []],
  ])('%s drops what waited for it', (_, drop, expected) => {
    skeleton.play('born', false, done);
    steps(10);
    drop();
    steps(100);
    expect(seen).toEqual(expected);
  });

  test('a clip played inside it keeps playing, and the old run says no more', () => {
    // `done` replaces the run while the old one is still advancing, so "complete" for "born" is
    // withheld. "idle" counts from step 24 and ends its first round at step 84.
    skeleton.play('born', false, () => skeleton.play('idle', true));
    steps(24 + 60);
    expect(seen).toEqual(['idle again']);
    node.once('complete', () => skeleton.play('born', false, done));
    steps(60 + 23);
    expect(skeleton.clip).toBe('born');
    steps(1);
    expect(seen).toEqual(['idle again', 'idle again', 'done', 'born']);
  });
});

describe('the picture', () => {
  test('clips move the layers from where they rest; the last frame stays; nothing is drawn before and after', () => {
    expect(skeleton.pose).toEqual([]);
    skeleton.play('born');
    // Twelve steps are half of the clip: x is 10 - 50 = -40, the scale factor is 1, and the glow
    // is at its middle key, 0.5 × 1.
    steps(12);
    const rest = { picture: ring, y: 0, angle: 0, height: 60, tint: 0xffffff, additive: false };
    expect(skeleton.pose).toEqual([
      { ...rest, x: -40, scaleX: -1, scaleY: 1, opacity: 1, width: 80 },
      { ...rest, x: 0, y: 5, scaleX: 1, scaleY: 1, opacity: 0.5, width: 200, tint: 0xff0000, additive: true },
    ]);
    steps(60);
    expect(skeleton.pose[0]).toMatchObject({ x: 10, scaleX: -2, scaleY: 2 });
    skeleton.enabled = false;
    expect(skeleton.pose).toEqual([]);
    skeleton.enabled = true;
    skeleton.clear();
    expect(skeleton.pose).toEqual([]);
  });

  test('one clip flows into the next', () => {
    skeleton.play('idle', true);
    steps(50);
    skeleton.play('born');
    // "idle" has turned to 360 × 50 / 60 = 300 degrees. Mixing towards 0 takes the shorter way, so
    // the same direction is written as -60.
    expect(skeleton.pose[0]).toMatchObject({ x: 10, angle: 300 - 360, scaleY: 1 });
    steps(3);
    expect(skeleton.pose[0].angle).toBeCloseTo(-30);
    // Halfway through the mix of 0.1 seconds, "born" itself has x at 10 - 87.5 = -77.5, and the
    // pose is the mean of that and the old 10.
    expect(skeleton.pose[0].x).toBeCloseTo((10 + -77.5) / 2);
    steps(3);
    expect(skeleton.pose[0].angle).toBe(0);
  });

  test('only what moves and can be seen is drawn anew', () => {
    const drawn = () => {
      // Clears what earlier work has marked, so that the names returned come from the one step
      // that follows.
      for (const changed of takeChanged()) changed.changed = 0;
      step();
      return takeChanged().map((changed) => {
        changed.changed = 0;
        return changed.name;
      });
    };
    skeleton.play('idle', true);
    steps(10);
    expect(drawn()).toEqual(['shield']);
    node.active = false;
    expect(drawn()).toEqual([]);
    node.active = true;
    skeleton.play('vip', true);
    // Ten steps outlast the six of the mix from "idle"; until then even a clip that moves no layer
    // is redrawn.
    steps(10);
    expect(drawn()).toEqual([]);
  });
});
