import { expect, test } from 'vitest';
import { stage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, pass, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const enterAdventure = () => {
  signIn();
  enter('adventurescene');
  pass(0.5);
};

test('the hub stands alone until a battle of the campaign is over, and comes back when all windows are cleared', () => {
  enterAdventure();
  expect(WinMgr.isPopWin(WinMgr.AdventureWin)).toBe(true);
  WinMgr.clear();
  expect(WinMgr.hasPopup).toBe(false);
  pass(0.1);
  expect([WinMgr.isPopWin(WinMgr.AdventureWin), WinMgr.hasOnePop]).toEqual([true, true]);
  tap('back', 1);
  expect([stage.scene?.name, WinMgr.getWin(WinMgr.AdventureWin)]).toEqual(['lobbyscene', undefined]);
});

test('without a spirit there is no campaign', () => {
  enterAdventure();
  UserDataMgr.spiritData.clear();
  tap('wsqz');
  expect(toasts()).toEqual([words_ch.wsqz_nospirit_prompt]);
});
