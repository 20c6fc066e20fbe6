/*
 * Simulates a resting mouse and a pressing finger on a button with a tooltip, and reads
 * `TipsMgr.currentTip` to see whether one is open. `view` builds the button for a host profile,
 * and the tests then let time pass on either side of the delay. Clicks are counted as well, since
 * a long press must not also act as a tap.
 */
import { expect, test, vi } from 'vitest';
import { host, instantiate, type Node } from '#engine';
import { PlainButton } from '#kit';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, mouse, pass } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { BaseComponent } from './baseComponent.ts';
import { TipsMgr } from './window/tipsMgr.ts';

useBareScene();

const AWAY = { x: 500, y: 300 };
const isShown = () => !!TipsMgr.currentTip;

/** A button with a tooltip; the button hears its touches first. */
function view(profile: 'phone' | 'desktop', enableNativeTips = true) {
  // The profile, the text and `enableNativeTips` must stand before the node joins the layer:
  // `onLoad` then sets `toolTip`, which chooses between mouse and touch listeners once.
  host.profile = profile;
  const node = instantiate(<PlainButton label="" />);
  Object.assign(node.addComponent(BaseComponent), { tipsValue: '说明', enableNativeTips });
  const click = vi.fn();
  node.on('click', click);
  layer('content').addChild(node);
  return { node, click };
}

test.each<[string, (node: Node) => unknown]>([
  ['the mouse leaves', () => mouse.move(AWAY)],
  ['it is pressed', (node) => mouse.tap(node)],
  ['the view is hidden', (node) => (node.active = false)],
  ['the view is destroyed', (node) => node.destroy()],
])('under the resting mouse it comes after 300 ms, unless or until %s', (_, end) => {
  // At 0.25 s the ending must cancel the wait, or the tooltip would come during the following
  // second; at 0.35 s it must close one that is open.
  for (const seconds of [0.25, 0.35]) {
    const { node } = view('desktop');
    mouse.move(node);
    pass(seconds);
    expect(isShown()).toBe(seconds > 0.3);
    end(node);
    pass(1);
    expect(isShown()).toBe(false);
    node.destroy();
    mouse.move(AWAY);
  }
});

// The delay is 100 ms outside a game and 300 ms in one, so 0.15 s is long in the first case while
// 0.25 s is still a tap in the second. Without `enableNativeTips` no touch listener is added, and
// even a whole second stays a tap.
test.each([
  { isInGame: false, enabled: true, seconds: 0.05, isLong: false },
  { isInGame: false, enabled: true, seconds: 0.15, isLong: true },
  { isInGame: true, enabled: true, seconds: 0.25, isLong: false },
  { isInGame: true, enabled: true, seconds: 0.35, isLong: true },
  { isInGame: false, enabled: false, seconds: 1, isLong: false },
])('a press on a phone is a tooltip or a tap, never both: %o', ({ isInGame, enabled, seconds, isLong }) => {
  GameCore.isInGame = isInGame;
  const { node, click } = view('phone', enabled);
  finger.press(node);
  pass(seconds);
  finger.release();
  pass(1);
  expect([isShown(), click.mock.calls.length]).toEqual([isLong, isLong ? 0 : 1]);
  expect(node.child('face')?.y, 'the button has come up again').toBe(0);
});

test('a touch that is taken away, or a tooltip that is switched off, shows nothing', () => {
  const { node } = view('phone');
  finger.press(node);
  finger.cancel();
  pass(1);
  expect(isShown()).toBe(false);
  // This takes the touch listeners off again, so the next press starts no wait at all.
  node.component(BaseComponent)!.toolTip = undefined;
  finger.press(node);
  pass(1);
  finger.release();
  expect(isShown()).toBe(false);
});
