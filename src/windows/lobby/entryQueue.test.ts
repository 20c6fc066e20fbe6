/*
 * Checks in which order the lobby shows what happened while the player was away, and that each
 * thing is shown once. The tests first make things due (a level, a guild, a gift, VIP privileges,
 * a finished match), then start a run by entering the lobby or emitting `NOTIFY_BACK_LOBBYSCENE`.
 * Some go through the real pop-ups with `dismiss`; others use `watchWindows` and close a window by
 * running the handler that was passed for it. Simulated time matters throughout, since queued
 * steps begin later and an unlocking holds the queue for half a second.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { assets, Button, Label, Sprite, stage } from '#engine';
import { cmsg } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ModeFilterType, QuestLinkEnum } from '#src/shell/gameEnum.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { enter, finger, logged, nodeNamed, pass, receive, signIn, toasts, useGame } from '#src/testing.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GIFT_ID, offerGift, signInAtLevel } from './testing.ts';

useGame();
// No row of the tables opens a window of its own at a level that can be reached.
beforeEach(() => {
  // Taken before the spy is set, or the mock would call itself.
  const rowOf = UserConfMgr.getFunctionOpenById;
  vi.spyOn(UserConfMgr, 'getFunctionOpenById').mockImplementation((id) => {
    const row = rowOf(id);
    // The row is copied, so the shared table stays as it is. The guild's unlocking gets a window
    // and the others get none, which brings both branches of `queueUnlocks` into play.
    return row && { ...row, isPopWin: row.Name === '公会' };
  });
});

const reachLevel = (level: number) =>
  receive('CNotifyUpdateExp', { level, total_exp: UserConfMgr.getExpByLevel(level) });

/** Touches the pop-up away, and gives its path. At first it takes a touch for the second of a double tap. */
function dismiss() {
  pass(0.3);
  // Read before the touch, since closing makes another window the last one or leaves none.
  const path = WinMgr.lastPopupName;
  finger.tap({ x: 0, y: 0 });
  pass(0.3);
  return path;
}

/** Notes which windows the lobby asks for, and opens none. */
const watchWindows = () => vi.spyOn(WinMgr, 'showWin').mockReturnValue(new BaseWindow()).mock;

test('level 10 is celebrated, then the guild is named, and both new buttons take their places', () => {
  signInAtLevel(8);
  reachLevel(9);
  reachLevel(10);
  enter('lobbyscene');
  // Level-up has priority 1 and unlocking 100, so this window comes first although both were
  // queued in the same run.
  expect(dismiss()).toBe(WinMgr.levelUpgradeWin);
  expect(nodeNamed('funcName').component(Label)?.text).toBe('公会');
  expect(dismiss()).toBe(WinMgr.levelFuncOpenWin);
  // The light is on its way, to where the button will be.
  const bar = nodeNamed('bottomBar');
  const guild = bar.child('function 10');
  // The place is reserved while the button is still hidden: its x of 75 is a position in the
  // finished row.
  expect([bar.width, guild?.active, guild?.x]).toEqual([900, false, 75]);

  pass(2);
  // The bar has grown by one place of 150, and its six buttons lie 150 apart around the middle,
  // from -375 to 375.
  expect([bar.width, ...bar.children.map(({ x }) => x)]).toEqual([1050, -375, -225, -75, 75, 225, 375]);
  const adventure = nodeNamed('奇遇征程');
  // The button without a window has been opened as well: it can be pressed, and its lock text is
  // gone.
  expect([adventure.component(Button)?.interactable, adventure.componentBelow(Label)?.text]).toEqual([true, '']);
  expect([WinMgr.hasPopup, nodeNamed('spine', adventure).children, toasts()]).toEqual([false, [], []]);
});

test('without a window of their own the new buttons wait for their lights', () => {
  // Takes back the change made for each test, so the guild is unlocked by a plain step without a
  // window.
  vi.mocked(UserConfMgr.getFunctionOpenById).mockRestore();
  signInAtLevel(9);
  reachLevel(10);
  enter('lobbyscene');
  const guild = nodeNamed('bottomBar').child('function 10');
  const areOpen = () => [guild?.active, nodeNamed('奇遇征程').component(Button)?.interactable];
  // The array is evaluated from left to right, so the pop-up is dismissed before the other two
  // values are read.
  expect([dismiss(), WinMgr.hasPopup, areOpen()]).toEqual([WinMgr.levelUpgradeWin, false, [false, false]]);
  pass(1);
  expect([WinMgr.hasPopup, areOpen()]).toEqual([false, [true, true]]);
});

test('guild, level, unlocking and gift wait for each other; a gift that was seen stays away', () => {
  signInAtLevel(9);
  reachLevel(10);
  offerGift(60);
  // Now all four are due at once, and their order has to come from the priorities 0, 1, 100 and
  // 1000.
  UserDataMgr.guildData.isJoin = true;
  const asked = watchWindows();
  GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  for (const [i, path] of [
    WinMgr.GuildJoinWin,
    WinMgr.levelUpgradeWin,
    WinMgr.levelFuncOpenWin,
    WinMgr.ACTIVITYTIGGER,
  ].entries()) {
    // Longer than the half second for which an unlocking's light holds the queue; a shorter wait
    // would find the gift not yet asked for.
    pass(0.6);
    // Cutting off the windows already seen leaves exactly one, which proves that the next isn't
    // asked for before this one closes.
    expect(asked.calls.slice(i).map(([path]) => path)).toEqual([path]);
    (asked.calls[i][2] as HandlerData).run();
  }

  // The windows were never really opened and so couldn't settle what they stood for. The test does
  // it for them, storing the gift's id as its window would.
  UserDataMgr.guildData.isJoin = false;
  Object.assign(GameCore.myUserData ?? {}, { levelUpgradeInfo: undefined });
  LocalDataMgr.setStrogeValueByKey(LocalDataMgr.Tigger_Gift, GIFT_ID);
  GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  pass(0.6);
  expect(asked.calls).toHaveLength(4);
});

test('each of them opens once, though a full-screen one brings a run of its own when it closes', () => {
  signInAtLevel(9);
  reachLevel(10);
  offerGift(60);
  UserDataMgr.guildData.isJoin = true;
  GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  const seen: (string | undefined)[] = [];
  // A second covers the light's flight as well as the start of the next task, so the loop ends
  // when the queue has nothing more to show.
  for (pass(1); WinMgr.hasPopup; pass(1)) {
    seen.push(WinMgr.lastPopupName);
    // The gift's window fills the screen and is closed by its own method, not by a touch beside
    // it.
    if (WinMgr.lastPopupName === WinMgr.ACTIVITYTIGGER) WinMgr.getWin(WinMgr.ACTIVITYTIGGER)?.onClose();
    else dismiss();
  }
  expect(seen).toEqual([WinMgr.GuildJoinWin, WinMgr.levelUpgradeWin, WinMgr.levelFuncOpenWin, WinMgr.ACTIVITYTIGGER]);
  expect(logged).not.toContain('your task finish twice!');
});

test('a match that begins takes the window on top away, and the queue is over', () => {
  signInAtLevel(10);
  offerGift(60);
  enter('lobbyscene');
  pass(1);
  expect(WinMgr.lastPopupName).toBe(WinMgr.ACTIVITYTIGGER);
  // The ending scene closes the gift's window and clears the queue. The window's handler must not
  // end its task then, which is why it looks at `currentScene`.
  enter('battlescene1v1');
  expect(logged).not.toContain('your task finish twice!');
});

test('what follows an unlocking waits for its light, and comes once', () => {
  signInAtLevel(9);
  reachLevel(10);
  offerGift(60);
  enter('lobbyscene');
  dismiss();
  // Set while the unlocking's window is already open, so that one is real and the calls begin with
  // whatever follows it.
  const asked = watchWindows();
  expect(dismiss()).toBe(WinMgr.levelFuncOpenWin);
  // `dismiss` lets 0.3 seconds pass after its touch, less than the 0.5 of the flight, so the gift
  // must still wait.
  expect(asked.calls).toEqual([]);
  pass(0.5);
  // Marks the gift as seen before its window closes, so that a later run doesn't find it due
  // again.
  LocalDataMgr.setStrogeValueByKey(LocalDataMgr.Tigger_Gift, GIFT_ID);
  (asked.calls[0][2] as HandlerData).run();
  pass(1);
  expect(asked.calls.map(([path]) => path)).toEqual([WinMgr.ACTIVITYTIGGER]);
  expect(logged).not.toContain('your task finish twice!');
});

test('a window that can not open holds nothing back', () => {
  signInAtLevel(20);
  reachLevel(21);
  UserDataMgr.guildData.isJoin = true;
  // Bound before the spy is set, so the other paths still reach the real loader.
  const get = assets.get.bind(assets);
  vi.spyOn(assets, 'get').mockImplementation((path, type) =>
    path === WinMgr.GuildJoinWin ? undefined : get(path, type),
  );
  enter('lobbyscene');
  // The guild comes first by priority, but `showWin` gives nothing for it. Its task then ends at
  // once, and the level-up follows without any touch.
  expect(WinMgr.lastPopupName).toBe(WinMgr.levelUpgradeWin);
});

test('a button drops what waits; when its window has closed, the level-up comes and the new buttons are there', () => {
  signInAtLevel(9);
  reachLevel(10);
  // The press begins before the run and is released after it, so the tap takes effect when the
  // queue is already filled.
  finger.press(nodeNamed('背包'));
  GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  finger.release();
  pass(0.5);
  expect(WinMgr.lastPopupName).toBe(WinMgr.BAG);
  finger.tap(nodeNamed('back'));
  pass(0.5);
  expect(WinMgr.lastPopupName).toBe(WinMgr.levelUpgradeWin);
  // `queueUnlocks` calls `openFuncByType` while it queues, so dropping the tasks doesn't take the
  // unlocking back. The buttons have to appear even though their own steps never ran.
  expect([nodeNamed('奇遇征程').component(Button)?.interactable, nodeNamed('公会').activeInTree]).toEqual([true, true]);
});

test('during the tutorial a level unlocks nothing', () => {
  // `run` queues unlockings once the whole guide is finished, which this player hasn't done.
  signIn('guide:8');
  reachLevel(10);
  enter('lobbyscene');
  expect([WinMgr.hasPopup, UserDataMgr.instance.checkIsFunctionOpen(15)]).toEqual([false, false]);
});

describe('new VIP privileges', () => {
  const activate = () => receive('CNotifyUpdateVipLevelInfo', { level: 1, active_time: GameCore.serverTimeStamp });
  const isBadgeGrey = () => nodeNamed('vipLv').component(Sprite)?.grey;

  test('are celebrated once, and the badge stays grey until the light reaches it', () => {
    signIn();
    activate();
    expect(isBadgeGrey()).toBe(true);
    enter('lobbyscene');
    // VIP privileges use the same window as a level-up. After it closes the badge is still grey,
    // as the light is under way.
    expect([dismiss(), isBadgeGrey()]).toEqual([WinMgr.levelUpgradeWin, true]);
    pass(0.5);
    expect([WinMgr.hasPopup, isBadgeGrey()]).toEqual([false, false]);
  });

  test('are celebrated also over the window to which a link has led', () => {
    signInAtLevel(20);
    enter('lobbyscene');
    // The window is open before the privileges arrive, and the link then leads on to the ladder.
    // The celebration has to end up above the ladder, which is still there after `dismiss`.
    WinMgr.showWin(WinMgr.RECHARGE);
    activate();
    ViewUtil.questLinkto([QuestLinkEnum.ladder, 3]);
    pass(0.5);
    expect([dismiss(), WinMgr.lastPopupName]).toEqual([WinMgr.levelUpgradeWin, WinMgr.LADDERWIN]);
  });

  test('let the scene end while their pop-up is open', () => {
    signIn();
    activate();
    enter('lobbyscene');
    enter('workshopscene');
    // Gives callbacks left over from the lobby time to run, so that one of them reopening the
    // pop-up would be noticed.
    pass(1);
    expect([stage.scene?.name, WinMgr.getWin(WinMgr.levelUpgradeWin)]).toEqual(['workshopscene', undefined]);
  });
});

describe('after a game', () => {
  test.each([
    ['a known mode reopens the ladder, which takes the "again"', 2, [WinMgr.LADDERWIN], true],
    ['an unknown mode lets the pop-ups come, and forgets it', 999, [WinMgr.levelUpgradeWin], false],
    ['so does a game that was no match', 0, [WinMgr.levelUpgradeWin], false],
  ])('%s', (_, lastMatchModeId, windows, autoMatch) => {
    signInAtLevel(20);
    reachLevel(21);
    Object.assign(GameCore, { lastMatchModeId, autoMatch: true });
    // With no real ladder to take it, `autoMatch` stays true for the known mode. In the other two
    // cases the lobby itself must have reset it.
    const asked = watchWindows();
    enter('lobbyscene');
    expect([asked.calls.map(([path]) => path), GameCore.autoMatch]).toEqual([windows, autoMatch]);
  });

  test('the ladder opens once, also if other windows have taken its place', () => {
    signInAtLevel(20);
    GameCore.lastMatchModeId = 2;
    enter('lobbyscene');
    expect(WinMgr.lastPopupName).toBe(WinMgr.LADDERWIN);
    // Removes the ladder without closing it by hand. The second entry shows that the mode was used
    // up by the first, not by the window.
    WinMgr.clear();
    enter('lobbyscene');
    expect(WinMgr.hasPopup).toBe(false);
  });

  test('in a room, the room opens above the choice of modes', () => {
    signInAtLevel(20);
    reachLevel(21);
    const asked = watchWindows();
    GameCore.isInGame = true;
    TableDataMgr.instance.tableInfo = cmsg.CNotifyTableInfo.create({ table_id: 1, game_mode: 1 });
    // The scene isn't entered anew: the room is noticed while time passes. The exact list also
    // shows that the level-up that is due doesn't come between the two windows.
    pass(0.5);
    expect(asked.calls).toEqual([
      [WinMgr.MODESELECTWIN, WinMgr.None, ModeFilterType.COMMMON],
      [WinMgr.TABLE, WinMgr.Hide],
    ]);
  });
});
