import { expect, test } from 'vitest';
import { host, type InputEvent, instantiate, type Node, type Point } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, expectError, finger, logged, pass } from '#src/testing.ts';
import { layer, offerPrefab, useBareScene } from '#src/ui/testing.tsx';
import { CommonTips } from '../tips/commonTips.ts';
import { TipsMgr } from './tipsMgr.ts';
import { TipView } from './tipView.ts';

useBareScene();

class Box extends TipView {
  show() {
    this.node.setSize(200, 100);
  }
}
/**
 * The anchor is the upper left corner, so a tip's position in these tests is that corner.
 */
const offerBox = (name: string) =>
  offerPrefab(`prefabs/tips/${name}`, () => (
    <node anchorX={0} anchorY={1}>
      <Box />
    </node>
  ));
const showText = (text: string, event?: InputEvent) => TipsMgr.showTip(CommonTips, 'CommonTips', text, event) as Node;

/** Something in the scene that is touched, and keeps no touch for itself. */
function spot(onTap: (event: InputEvent) => unknown): Node {
  const node = instantiate(<node x={-300} width={100} height={100} />);
  node.on('touchEnd', onTap);
  layer('content').addChild(node);
  return node;
}

// The stage reaches from -800 to 800 and from -450 to 450. A box of 200 by 100 just fits at 600,
// -350. One unit further it flips to the left of the wanted point, 601 - 200 = 401, but is only
// pushed up to -350. Beyond the upper left corner it is pushed back to the edges.
test.each<[Point | undefined, Point]>([
  [undefined, { x: 0, y: 0 }],
  [
    { x: 600, y: -350 },
    { x: 600, y: -350 },
  ],
  [
    { x: 601, y: -351 },
    { x: 401, y: -350 },
  ],
  [
    { x: -900, y: 500 },
    { x: -800, y: 450 },
  ],
])('wanted at %o, it stands at %o', (wanted, place) => {
  offerBox('box');
  expect(TipsMgr.showTip(Box, 'box', 0, undefined, wanted)).toMatchObject(place);
});

test('one at a time, each kind made once a scene, sized before it is placed', () => {
  offerBox('box');
  const text = showText('短');
  const box = TipsMgr.showTip(Box, 'box', 0);
  // Hiding a tip that has already been replaced must not take down the current one.
  TipsMgr.hideTip(text);
  expect(layer('tip').children).toEqual([box]);
  expect([text.width, text.height]).toEqual([180, 66]);
  expect(showText('很长'.repeat(20))).toBe(text);
  expect([text.width, text.height]).toEqual([608, 96]);
  // A new scene destroys the node kept for reuse, so the next call has to make another in the new
  // layer.
  enter('bare');
  expect([text.isValid, showText('新').parent]).toEqual([false, layer('tip')]);
});

test.each(['phone', 'desktop'] as const)('on a %s it outlives the tap that opened it, but not the next', (profile) => {
  host.profile = profile;
  // The event goes along with the call, as the touch that opens the tip is still being handled
  // when the tip appears.
  finger.tap(spot((event) => showText('说明', event)));
  expect(TipsMgr.currentTip).toMatchObject({ x: -300, y: 0 });
  finger.tap({ x: 500, y: 0 });
  expect(TipsMgr.currentTip).toBeUndefined();
});

test('a menu takes the next touch for itself after a moment, but not once it is hidden', () => {
  offerBox('tableMenuView');
  let taps = 0;
  const below = spot(() => taps++);
  // `taps` carries over between the rounds: the menu swallows the first tap, so the second round
  // ends at 1. There the menu is hidden before the 0.6 s pass, so whatever was due after the
  // moment must not take the touch any more.
  for (const isHidden of [false, true]) {
    TipsMgr.showTableMenuTips({ userid: 1, seat: 0, isLock: false });
    if (isHidden) TipsMgr.hideTip();
    pass(0.6);
    finger.tap(below);
    expect([taps, TipsMgr.currentTip]).toEqual([isHidden ? 1 : 0, undefined]);
  }
});

test('there is no menu about oneself', () => {
  offerBox('mouseView');
  Object.assign(GameCore, { myUserData: { userId: 7 } });
  const text = showText('说明');
  TipsMgr.showMousePCTips(7);
  // The refused call leaves the tip that was open in its place.
  expect(TipsMgr.currentTip).toBe(text);
  TipsMgr.showMousePCTips(8);
  expect(TipsMgr.currentTip?.component(Box)).toBeDefined();
});

test('without a class or a prefab nothing shows, and no touch is taken', () => {
  expectError(/必须存在tips的类名/);
  offerPrefab('prefabs/tips/userSimpleInfoView');
  // A tip is open beforehand, so the empty layer at the end shows that the failed calls leave no
  // old tip behind either.
  showText('说明');
  expect(TipsMgr.showTip(undefined, 'CommonTips', '')).toBeUndefined();
  TipsMgr.showUserSimpleInfoTips(1);
  expect([layer('tip').children, layer('tip').listens('touchEnd')]).toEqual([[], false]);
  expect(logged.filter((line) => line.includes('userSimpleInfoView'))).toHaveLength(1);
});
