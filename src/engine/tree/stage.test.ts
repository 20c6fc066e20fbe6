/*
 * Switches the shared stage between two small scenes and checks what their components record in
 * `seen`. Loading goes through a source registered here, under timers that `beforeEach` fakes and
 * `afterEach` gives back. Scene changes take effect in a step, so the tests ask for a scene first
 * and then let time or a step pass. The last test covers resizing alone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Prefab } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import { STEP_SECONDS } from '../core/clock.ts';
import { step } from '../loop.ts';
import { pass } from '../testing.ts';
import { Component } from './component.ts';
import { Node } from './node.ts';
import { stage } from './stage.ts';

const seen: string[] = [];

class Root extends Component {
  override onLoad() {
    seen.push(`load ${stage.scene?.name}`);
  }
  override start() {
    seen.push(`start ${stage.scene?.name}`);
  }
  override onDestroy() {
    seen.push(`destroy ${stage.scene?.name} ${stage.scene?.isValid}`);
    // The window is already going down with its root here, so this second destroy must not close
    // it twice.
    this.node.children[0]?.destroy();
  }
}
class Window extends Component {
  override onDestroy() {
    seen.push('window closed');
  }
}

assets.addSource({
  // Any other scene name, such as "nowhere", finds no source and fails to load.
  has: (type, path) => type === 'prefab' && /^scenes\/(one|two)$/.test(path),
  list: () => [],
  read: (_, path) =>
    new Prefab(path, () => () => {
      const root = new Node();
      root.addComponent(Root);
      const window = new Node('window');
      window.addComponent(Window);
      root.addChild(window);
      return root;
    }),
});

beforeEach(() => {
  stage.reset();
  // Emptied after the reset, since destroying the previous test's scene adds its own goodbyes.
  seen.length = 0;
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

const enter = (name: string) => {
  stage.loadScene(name);
  pass(STEP_SECONDS);
};

test('the old scene says goodbye, its windows too, before the new one loads', () => {
  enter('one');
  const old = stage.scene;
  expect(seen.splice(0)).toEqual(['load one', 'start one']);
  stage.loadScene('two');
  // The later wish replaces "two". "one" is loaded already, so a single step switches, to a fresh
  // instance of the same scene.
  stage.loadScene('one');
  expect(stage.scene).toBe(old);
  step();
  expect(seen).toEqual(['destroy one false', 'window closed', 'load one', 'start one']);
  expect(stage.scene).not.toBe(old);
});

test('persistent nodes and a scene that can’t be loaded leave the running one alone', () => {
  enter('one');
  const music = new Node('music');
  stage.persistent.addChild(music);
  enter('nowhere');
  expect(stage.scene?.name).toBe('one');
  enter('two');
  expect([music.isValid, music.activeInTree]).toEqual([true, true]);
});

// For 1024 × 768 the scale is min(0.64, 0.853) = 0.64, and 768 / 0.64 gives the height of 1200.
test.each([
  [1600, 900, 1600, 900],
  [2000, 1000, 1800, 900],
  [1024, 768, 1600, 1200],
])('a frame of %i × %i shows a root of %i × %i', (width, height, rootWidth, rootHeight) => {
  stage.resize(width, height);
  expect([stage.world.width, stage.world.height]).toEqual([rootWidth, rootHeight]);
});
