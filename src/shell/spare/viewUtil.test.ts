/*
 * Checks view helpers in a game set up for the tests: clips on a node, the shield over the scene,
 * and small sums. The tests move time on with `pass`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Animation, assets, ClipAsset, Node, stage } from '#engine';
import { enter, finger, pass, useGame } from '#src/testing.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

useGame();

const STEP = 1 / 60;

let node: Node;
beforeEach(() => {
  node = new Node();
  stage.world.addChild(node);
});

test('an added clip plays once, is not begun anew meanwhile, and gives way to the default', () => {
  const read = (_: unknown, name: string) => new ClipAsset(name, { name, seconds: 1, loop: name === 'idle' });
  assets.addSource({ has: (type) => type === 'clip', list: () => [], read });
  assets.load(['idle', 'hit'], 'clip');
  pass(STEP);
  ViewUtil.addNodeAnimation('idle', node, true, true);
  ViewUtil.addNodeAnimation('hit', node);
  pass(0.5);
  // Half of the clip's one second is over. Begun anew here, it would still be playing after the
  // next half.
  ViewUtil.addNodeAnimation('hit', node);
  expect(node.component(Animation)?.playing).toBe('hit');
  pass(0.5);
  expect(node.component(Animation)?.playing).toBe('idle');
});

test('the shield keeps touches from the scene while it is on', () => {
  enter('battlescene1v1');
  const touched = vi.fn();
  node.setSize(100, 100);
  node.on('touchEnd', touched);
  stage.scene?.root.insertChild(node, 0);
  for (const isOn of [true, false]) {
    ViewUtil.enableAnimationShild(isOn);
    finger.tap(node);
    pass(0.1);
    // The count adds up over both rounds: none with the shield on, then one with it off.
    expect(touched).toHaveBeenCalledTimes(isOn ? 0 : 1);
  }
});

// 180 × 3.1415 / 180 rounds to 3.14; a third of 200 is cut to 66; a way of 0 counts as 20, and 20
// × cos 0.26 is about 19.3.
test.each<[() => unknown, unknown]>([
  [() => ViewUtil.getMaxWidth([-5]), 0],
  [() => ViewUtil.angle2Rad(180), 3.14],
  [() => ViewUtil.uniformScale(300, 200, 100, 100), { width: 100, height: 66 }],
  [() => Math.round(ViewUtil.calculate2BezierControlPoint({ x: 0, y: 0 }, { x: 0, y: 0 }).x), 19],
])('%s', (ask, answer) => expect(ask()).toEqual(answer));
