/*
 * Tests two celebration pop-ups, the one for a new level or VIP privileges and the one for an
 * unlocked function. Each is opened through `WinMgr.showWin` with a close handler, given time to
 * play, and dismissed by a touch beside it, after which the handler must have run exactly once.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Label, Skeleton } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { enter, finger, nodeNamed, pass, receive, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
// Away from the lobby, which would open these windows by itself.
beforeEach(() => {
  signIn();
  enter('workshopscene');
});

/**
 * Looks at the topmost pop-up anew on each call, so the clip at the start can be compared with the
 * one a second later.
 */
const clip = () => nodeNamed('spine', WinMgr.lastPopup).component(Skeleton)?.clip;
function touchAway() {
  finger.tap({ x: 700, y: -400 });
  pass(0.3);
}

test.each([
  ['a level', false, ['animation', 'loop'], '31', [false, true]],
  ['VIP privileges', true, ['animation2', 'loop2'], '', [true, false]],
])('the pop-up for %s plays its clips, and takes only its own mark away', (_, isVip, clips, digits, marks) => {
  // Both marks are set in both cases, so that `marks` can show that closing clears one and leaves
  // the other.
  receive('CNotifyUpdateExp', { level: 31 });
  UserDataMgr.vipData.vipActiveInfo = 1;
  const closed = vi.fn();
  WinMgr.showWin(WinMgr.levelUpgradeWin, WinMgr.None, new HandlerData(closed), isVip);
  pass(0.5);
  const first = clip();
  pass(1);
  const number = nodeNamed('level', WinMgr.lastPopup);
  expect([[first, clip()], number.children.map(({ name }) => name).join(''), number.opacity]).toEqual([
    clips,
    digits,
    255,
  ]);
  touchAway();
  expect([!!GameCore.myUserData?.levelUpgradeInfo, !!UserDataMgr.vipData.vipActiveInfo]).toEqual(marks);
  expect(closed).toHaveBeenCalledOnce();
});

test.each([
  [19, '工坊', 'animation'],
  [99, '', undefined],
])('the unlocking of function %i is named "%s", and goes on when it is touched', (id, name, burst) => {
  const closed = vi.fn();
  WinMgr.showWin(WinMgr.levelFuncOpenWin, WinMgr.Hide, new HandlerData(closed), id);
  pass(0.5);
  // Function 99 covers the case with neither a name nor a clip: the label is empty and `clip`
  // gives undefined.
  expect([nodeNamed('funcName').component(Label)?.text, clip()]).toEqual([name, burst]);
  touchAway();
  expect(closed).toHaveBeenCalledOnce();
});
