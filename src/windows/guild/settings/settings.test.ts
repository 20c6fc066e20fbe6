/*
 * Drives the two settings windows by taps, as a player would, and checks both the confirm button
 * and what ends up in the guild's data. The settings window is tested with a flag that is offered
 * and one that isn't; the name window runs through one table of cases for names and notices. Each
 * test starts with a fresh sign-in.
 */
import { beforeEach, expect, test } from 'vitest';
import { EditBox } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  canPress,
  expectError,
  finger,
  nodeNamed,
  pass,
  sent,
  shownBelow,
  signIn,
  tap,
  useGame,
} from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
// An officer of the largest guild.
beforeEach(() => void signIn('rich'));

const guild = () => UserDataMgr.guildData.guildInfo;
const choose = (strip: string, index: number) => {
  const items = shownBelow(nodeNamed(strip)).filter(({ name }) => name === 'item');
  finger.tap(items[index]);
  pass(0.2);
};
function openSettings() {
  WinMgr.showWin(WinMgr.GuildSetting, WinMgr.None);
  pass(0.5);
}

test("a new flag is sent once, and only while it isn't the guild's own", () => {
  const { flag_id = 0, emblem_id } = guild() ?? {};
  openSettings();
  expect(canPress('confirm')).toBe(false);
  // The strip counts from 0 and the flags from 1, so this index is always another flag than the
  // present one: flag 2 gives index 2, which is flag 3, and flag 5 gives index 0, which is flag 1.
  choose('flags', flag_id % 5);
  expect(canPress('confirm')).toBe(true);
  choose('flags', flag_id - 1);
  expect(canPress('confirm')).toBe(false);
  choose('flags', flag_id % 5);
  // The last choice of the list must not lie under the button.
  tap('title');
  tap(words_ch.guildJoinSet_1);
  // Two presses in a row must still make one request, which is counted below.
  tap('confirm', 0);
  tap('confirm');
  expect(sent('CReqGuildModifyBaseInfo').length).toBe(1);
  const join_policy_type = gameconf.GuildJoinPolicyType.GuildJoinPolicyValidate;
  expect(guild()).toMatchObject({ flag_id: (flag_id % 5) + 1, emblem_id, join_policy_type });
});

test('a flag that is offered no more has to be replaced before anything can be changed', () => {
  expectError(/flag_99/);
  Object.assign(guild() ?? {}, { flag_id: 99 });
  openSettings();
  // Two different emblems are tried, so at least one is a real change; the button must stay off
  // all the same, since no flag is selected.
  choose('emblems', 0);
  choose('emblems', 1);
  expect(canPress('confirm')).toBe(false);
  choose('flags', 2);
  expect(canPress('confirm')).toBe(true);
});

test.each<[what: string, isName: boolean, text: string, canSend: boolean]>([
  ['a new name', true, '新的星河', true],
  ['no name', true, '', false],
  ['a new notice', false, '<b>今晚八点</b>', true],
  ['no notice', false, '', false],
])('%s', (_, isName, text, canSend) => {
  WinMgr.showWin(WinMgr.GuildModifyName, WinMgr.None, isName);
  pass(0.5);
  const box = nodeNamed('text').component(EditBox)!;
  // Before typing, the box holds the present text and nothing can be sent.
  expect([box.text, canPress('confirm')]).toEqual([isName ? guild()?.name : guild()?.notice, false]);
  enterText(box, text);
  expect(canPress('confirm')).toBe(canSend);
  if (!canSend) return;
  tap('confirm');
  expect(isName ? guild()?.name : guild()?.notice).toBe(text);
});
