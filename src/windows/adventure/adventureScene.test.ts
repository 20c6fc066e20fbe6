/*
 * Enters the adventure scene in the ways a player can: plainly, with a lost line, after a battle
 * and without a spirit. The cases let time pass after entering, since the scene opens its hub only
 * once its loading queue is complete.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, nodeNamed, pass, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP } from './stages/testing.ts';

useGame();

const enterAdventure = () => {
  signIn();
  enter('adventurescene');
  pass(0.5);
};

test('the hub stands alone, comes back when all windows are cleared, and leads to the lobby', () => {
  enterAdventure();
  expect(WinMgr.isPopWin(WinMgr.AdventureWin)).toBe(true);
  WinMgr.clear();
  expect(WinMgr.hasPopup).toBe(false);
  // The hub returns through the scene's update, so right after the clear no popup is there yet.
  pass(0.1);
  expect([WinMgr.isPopWin(WinMgr.AdventureWin), WinMgr.hasOnePop]).toEqual([true, true]);
  tap('back', 1);
  expect([stage.scene?.name, WinMgr.getWin(WinMgr.AdventureWin)]).toEqual(['lobbyscene', undefined]);
});

test('who loses the line on his way in waits under the cover of the reconnect, which leads to the lobby', () => {
  // The line goes after the sign-in but before the scene is entered, so loading runs without it.
  signIn().session?.drop();
  enter('adventurescene');
  pass(0.5);
  expect([textsOf(nodeNamed('loadingView')).join(), WinMgr.isPopWin(WinMgr.AdventureWin)]).toEqual([
    expect.stringContaining(words_ch.reconnecting),
    true,
  ]);
  pass(6);
  expect(stage.scene?.name).toBe('lobbyscene');
});

test('after a battle of the campaign its map lies on top', () => {
  beginRun();
  UserDataMgr.wsqzData.lastBattleMapId = MAP;
  enter('adventurescene');
  pass(0.5);
  const way = [WinMgr.AdventureWin, WinMgr.LandWin, WinMgr.LandMapWin, WinMgr.MapZoneWin];
  // All four are open, but only the top one is shown. A window that was missing would give
  // undefined here instead of false.
  expect(way.map((name) => WinMgr.getWin(name)?.node.activeInTree)).toEqual([false, false, false, true]);
  // The id is used up by now, so it can't bring the same map up at a later entry.
  expect(UserDataMgr.wsqzData.lastBattleMapId).toBe(0);
});

test('without a spirit there is no campaign', () => {
  enterAdventure();
  UserDataMgr.spiritData.clear();
  tap('wsqz');
  expect(toasts()).toEqual([words_ch.wsqz_nospirit_prompt]);
});
