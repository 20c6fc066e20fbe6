/*
 * Opens the record window with prepared results and reads the two totals while the mode box
 * changes. A second test starts without results and lets a game record arrive while the window is
 * open, which must add a row.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { nodeNamed, pass, receive, signIn, useGame } from '#src/testing.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleInfoItemComp } from '../profile/records/battleInfoItemComp.ts';
import { CASUAL } from './testing.ts';

useGame({ pastGames: 0 });

const { GRTNew1v1, GRT2v2 } = gameconf.GameRuleType;

/**
 * One rule has 4 wins and 3 losses, the other 10 wins and no count of losses, which must be read
 * as zero.
 */
function open(modeId: number) {
  signIn();
  receive('CNotifyUpdateUserGameResultData', {
    game_result_data: { rule_record: { [GRTNew1v1]: { win_count: 4, lose_count: 3 }, [GRT2v2]: { win_count: 10 } } },
  });
  WinMgr.showWin(WinMgr.GAMERECORD, WinMgr.Hide, modeId);
  pass(0.5);
}
const totals = () => {
  const win = WinMgr.getWin(WinMgr.GAMERECORD);
  return [win?.winCount.text, win?.loseCount.text];
};
const modeBox = () => nodeNamed('modes').component(ComboBox)!;

test('the totals follow the chosen mode, and count all rules without one', () => {
  open(CASUAL);
  expect([modeBox().selectedValue, totals()]).toEqual([CASUAL, ['4', '3']]);
  // Mode 5 plays by a rule that has no record here, so both totals fall to zero.
  modeBox().selectedValue = 5;
  pass(0.1);
  expect(totals()).toEqual(['0', '0']);
  // Without a mode the rules are added up: 4 + 10 wins and 3 + 0 losses.
  modeBox().selectedValue = 0;
  pass(0.1);
  expect(totals()).toEqual(['14', '3']);
});

test('without results there are zeros, and records that come while it is open are listed', () => {
  const account = signIn();
  if (GameCore.myUserData) GameCore.myUserData.gameResult = undefined;
  WinMgr.showWin(WinMgr.GAMERECORD, WinMgr.Hide, CASUAL);
  pass(0.5);
  expect([totals(), textsOf(WinMgr.lastPopup).includes(words_ch.UserBattleInfoView)]).toEqual([['0', '0'], true]);

  // The game is put on the account first; initGameRecord then brings it to the open window.
  account.gameRecords.push(gamedef.UserGameRecord.create({ game_id: '1', mode_id: CASUAL, hero_id: 5 }));
  UserDataMgr.instance.initGameRecord();
  pass(0.5);
  expect(WinMgr.lastPopup?.componentsBelow(BattleInfoItemComp)).toHaveLength(1);
});
