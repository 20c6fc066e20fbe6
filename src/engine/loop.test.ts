/*
 * Checks what one frame does and in which order, how display time turns into fixed steps, and that
 * device timers follow stepped time. Parts and callbacks write their turn into the shared `seen`,
 * which is then compared as a whole. Timers are faked during a test, and the renderer is taken
 * away again after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock, STEP_SECONDS } from './core/clock.ts';
import { device } from './core/device.ts';
import { pushInput } from './input/router.ts';
import { Arranger } from './layout/arranger.ts';
import { layOutSoon } from './layout/pass.ts';
import { frame, setRenderer } from './loop.ts';
import { tween } from './motion/tween.ts';
import { pass } from './testing.ts';
import { Node } from './tree/node.ts';
import { stage } from './tree/stage.ts';

const seen: string[] = [];
const note = (what: string) => () => void seen.push(what);

/** Says when it is its turn. */
class Part extends Arranger {
  override start = note('start');
  /**
   * The label is fixed when the part is made, so it carries the step of creation, not that of
   * destruction.
   */
  override onDestroy = note(`destroyed ${clock.step}`);
  override arrange = note('layout');
  protected override arrangeSoon() {}
  override update() {
    seen.push('update');
    layOutSoon(this);
  }
}

beforeEach(() => {
  stage.reset();
  seen.length = 0;
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  setRenderer(undefined);
});

test('a step does everything in the order that the game counts on', () => {
  const make = () => {
    const node = Object.assign(new Node(), { width: 10, height: 10 });
    stage.world.addChild(node);
    return node.addComponent(Part);
  };
  const [part, late] = [make(), make()];
  // Disabled, it neither starts nor updates; only its end shows, after the tween destroys it. The
  // third part, destroyed before the frame, gives the first `end`.
  late.enabled = false;
  make().node.destroy();
  part.node.on('touchStart', note('input'));
  pushInput({ kind: 'down', x: 0, y: 0, button: 0, isTouch: true });
  tween(part.node)
    .call(() => {
      seen.push('tween');
      layOutSoon(part);
      late.node.destroy();
    })
    .start();
  part.scheduleOnce(note('timer'));
  setRenderer({ draw: note('draw') });
  const end = `destroyed ${clock.step}`;
  frame(STEP_SECONDS);
  expect(seen).toEqual([end, 'input', 'start', 'update', 'layout', 'timer', 'tween', 'layout', end, 'draw']);
});

// Ten seconds are cut to 5 steps and the next sixtieth adds one, so 6. At 1/120 every second frame
// completes a step.
test.each([
  ['on time', [1 / 60, 1 / 60], 2],
  ['twice as often', [1 / 120, 1 / 120, 1 / 120, 1 / 120], 2],
  ['too slow', [0.05], 3],
  ['far too slow: the rest is dropped', [10, 1 / 60], 6],
])('a display that draws %s', (_, frames, steps) => {
  const before = clock.step;
  for (const seconds of frames) frame(seconds);
  expect(clock.step - before).toBe(steps);
});

test('plain timers and the wall clock go along with stepped time', () => {
  const begun = device.now();
  device.setTimer(() => seen.push(`${device.now() - begun} ms`), 3000);
  pass(2.9);
  expect(seen).toEqual([]);
  pass(0.1);
  expect(seen).toEqual(['3000 ms']);
});
