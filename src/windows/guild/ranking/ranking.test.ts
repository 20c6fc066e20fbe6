/*
 * Tests the ranking, the level window and the welcome window, with the player signed in to a guild
 * before each test. Some tests let the simulated server answer, others push an answer with receive
 * or write into the client's guild data. What they check is mostly the texts below a named node.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  shownBelow,
  signIn,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
beforeEach(() => void signIn('rich'));

const guild = () => UserDataMgr.guildData.guildInfo;
const rows = () => shownBelow(nodeNamed('ranking')).filter(({ name }) => name === 'guildRankItem');

test('the best guild is shown first, the own one has a row of its own, and nobody joins here', () => {
  // The own guild isn't the best.
  const [own, first] = [...server.world.guilds.values()].sort((a, b) => b.info.exp - a.info.exp);
  // The guilds were sorted by experience and the own one came first; with 1 point it falls behind,
  // so the first row and the own row show different guilds.
  own.info.exp = 1;
  WinMgr.showWin(WinMgr.GuildRank, WinMgr.Hide);
  pass(1);
  expect(textsOf(nodeNamed('guildInfo'))).toContain(first.info.notice);
  expect(textsOf(nodeNamed('own'))).toContain(guild()?.name);
  finger.tap(nodeNamed('own'));
  pass(0.5);
  expect(textsOf(nodeNamed('guildInfo'))).toContain(own.info.notice);
  expect(shownBelow(nodeNamed('guildInfo')).some(({ name }) => name === 'join')).toBe(false);

  // A refusal brings a toast, but the rows from before must remain.
  receive('CRespGuildRankList', { error_code: 1 });
  expect([toasts().at(-1), rows().length > 1]).toEqual(['请求排行数据错误：1', true]);
  // Unlike a refusal, an empty answer does replace the ranking.
  receive('CRespGuildRankList', { infos: [] });
  pass(0.5);
  expect(textsOf(nodeNamed('ranking'))).toContain('暂无排行');
  // Not among the ranked ones, it is shown as the player knows it.
  expect(textsOf(nodeNamed('own'))).toContain('未上榜');
});

test('a ranking that was refused comes when a tab is touched', () => {
  // Makes the server refuse the next request for the ranking, which is the one sent on opening.
  server.answerNext('CReqGuildRankList', 1000);
  WinMgr.showWin(WinMgr.GuildRank, WinMgr.Hide);
  pass(1);
  expect(rows()).toEqual([]);
  // Two touches add only one request to the refused one, so the total below is 2.
  for (const _ of [1, 2]) tap(words_ch.rank_tab_1);
  pass(0.5);
  expect([rows().length > 1, sent('CReqGuildRankList').length]).toEqual([true, 2]);
});

// Progress counts from the level's own threshold: 2500 at level 1 is shown whole, while 157500 is
// just where level 10 begins and shows 0 of 101500.
test.each([
  [1, 2500, '2500/5000', '成员上限：20'],
  [10, 157500, `0/${157500 - 56000}`, '成员上限：100'],
])('a guild of level %i with %i experience shows %s', (level, exp, progress, members) => {
  // Writes into the data that the window reads, so it has to happen before the window opens.
  Object.assign(guild() ?? {}, { level, exp });
  WinMgr.showWin(WinMgr.GuildLevel, WinMgr.None);
  pass(0.5);
  expect(textsOf(nodeNamed('guildlevelWin'))).toEqual(expect.arrayContaining([progress, members]));
});

test('whoever has joined a guild is welcomed once, and the lobby goes on', () => {
  UserDataMgr.guildData.isJoin = true;
  const goOn = vi.fn();
  WinMgr.showWin(WinMgr.GuildJoinWin, WinMgr.None, new HandlerData(goOn));
  // The name appears only when the first animation has ended, so the test waits well beyond the
  // fades.
  pass(3);
  expect(textsOf(nodeNamed('guildJoinWin'))).toContain(guild()?.name);
  tap('close');
  // Closing must call the handler exactly once and take back the flag that marks the welcome as
  // due.
  expect([goOn.mock.calls.length, UserDataMgr.guildData.isJoin]).toEqual([1, false]);
});
