/*
 * Tests the rankings window: which lists and places it asks for, when a list it already has will
 * do, and what it shows when answers are refused, late or lost. The helper open signs in, gives
 * the account the same stars on each ladder and shows the window. sent and asked tell the requests
 * so far in their order, receive hands in an answer directly, and server.answerNext has the next
 * request of a kind answered with an error code.
 */
import { expect, test } from 'vitest';
import type { Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { finger, nodeNamed, pass, receive, sent, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { setStars } from '../../../server/ladder.ts';

useGame();

/**
 * These three are values of ranking_list_type, the two below of ladder_type.
 */
const [LADDER, PROGRESS, SPEED] = [1, 2, 3];
const [SOLO, PAIRS] = [1, 2];

const win = () => WinMgr.getWin(WinMgr.RANK)!;
const rows = (): readonly Node[] => win().ctrl.items;
const own = () => textsOf(nodeNamed('own')).join(' ');
/** The lists that have been asked for: type, ladder, land or map. */
const asked = () => sent('CReqRankList').map((list) => [list.ranking_list_type, list.ladder_type, list.param1]);

function open(stars = 70) {
  const account = signIn();
  // Done before the window is shown, so that its first answers already count these stars.
  for (const ladder of account.data.ladder_datas) setStars(ladder, stars);
  pass(2);
  WinMgr.clear();
  WinMgr.showWin(WinMgr.RANK, WinMgr.None);
  pass(1);
  return account;
}

test('the ladders are asked for once while they are fresh, the own place each time', () => {
  open();
  // The window begins with 20 rows; the scrolling further down brings in more.
  expect([rows().length, artOf(rows()[0])]).toEqual([20, expect.arrayContaining(['base/rank/rank_1'])]);
  expect(own()).toContain('x70');
  // SOLO was shown on opening, so coming back to it after PAIRS tells whether its list was kept.
  for (const ladder of [PAIRS, SOLO]) {
    win().rankBox.selectedValue = ladder;
    pass(0.5);
  }
  expect(asked()).toEqual([
    [LADDER, SOLO, 0],
    [LADDER, PAIRS, 0],
  ]);
  expect(sent('CReqUserRank').map(({ ladder_type }) => ladder_type)).toEqual([SOLO, PAIRS, SOLO]);
  // More rows come as the end is reached, so it takes several scrolls, with time after each, to
  // get beyond 100.
  for (let i = 0; i < 8; i++) {
    win().ctrl.scrollToBottom();
    pass(0.3);
  }
  expect(rows().length).toBeGreaterThan(100);

  const seen = () => rows().filter(({ active }) => active).length;
  win().ctrl.scrollToTop();
  const before = seen();
  WinMgr.clear();
  WinMgr.showWin(WinMgr.RANK, WinMgr.None);
  pass(1);
  // The count of list requests is still 2, so the list outlives the window that asked for it. The
  // new window shows as many active rows as the old one did at its top.
  expect([seen(), asked().length]).toEqual([before, 2]);
});

test('who has no place yet is told so; a refused answer changes nothing', () => {
  open(0);
  expect(own()).toContain(words_ch.rank_0);
  receive('CRespUserRank', { user_id: GameCore.myUserData?.userId, ranking_type: LADDER, ladder_type: SOLO, rank: 7 });
  expect(own()).not.toContain(words_ch.rank_0);
  const refused = { error_code: 1000, user_id: GameCore.myUserData?.userId, ranking_type: LADDER, ladder_type: SOLO };
  // The refusal carries no rank. If it were taken for an answer, the words for a player without a
  // place would come back.
  receive('CRespUserRank', refused);
  expect(own()).not.toContain(words_ch.rank_0);
});

test('a row unfolds the places on both ladders, asks once for each that it gets, and moves the rows below', () => {
  open();
  // Of the two requests of the first unfolding one is refused, which leaves one item unfilled.
  server.answerNext('CReqUserRank', 1000);
  const [first, second] = rows();
  const [before, requests] = [second.y, sent('CReqUserRank').length];
  const places: number[] = [];
  for (let i = 0; i < 3; i++) {
    finger.tap(nodeNamed('more', first));
    pass(0.5);
    places.push(before - second.y);
  }
  // Unfolding asks for both ladders, folding for none, and unfolding again only for the refused
  // one: 2 + 0 + 1 = 3. The second row moves by 116, back to 0, and by 116 again.
  expect([places, sent('CReqUserRank').length - requests]).toEqual([[116, 0, 116], 3]);
  expect(textsOf(first)).toEqual(expect.arrayContaining([words_ch.ladderType_1, words_ch.ladderType_2]));
});

test('the adventure ranks by land and by map, and shows only the list that is chosen', () => {
  open();
  const choose = (name: string) => tap(name, 1);
  finger.tap(nodeNamed('tab', win().verLayout.children[1]));
  pass(0.5);
  expect(own()).toContain(words_ch.rank_pve_progress + words_ch.rank_pve_no);
  choose(words_ch.rank_land_2);
  const reached = { rank: 1, nickname: '甲', score: 5 };
  // The next update lies far ahead, so this list stays fresh to the end of the test and going back
  // to it sends no request.
  const list = { ranking_list_type: PROGRESS, param1: 2, is_finish: true, next_update_time: 4e9 };
  receive('CRespRankList', { ...list, rank_datas: [reached] });
  const second = rows().map(textsOf);
  server.answerNext('CReqRankList', 1000);
  choose(words_ch.rank_subType_2);
  // The list just chosen was refused, so the rows of the land stay.
  expect(rows().map(textsOf)).toEqual(second);
  choose(words_ch.rank_subType_1);
  // In a land's list the score is the id of a map: 5 gives the name after the hyphen, and param1 2
  // the land before it.
  expect(second.join()).toContain('北欧-霜门');
  server.answerNext('CReqRankList', 1000);
  choose(words_ch.rank_subType_2);
  // The same tab again asks for what was refused, and only for that.
  choose(words_ch.rank_subType_2);
  // The list has come by now, so this choice sends nothing. Of the four choices of this tab, three
  // appear in the requests below: two refused and one answered.
  choose(words_ch.rank_subType_2);
  expect(textsOf(rows()[0]).join()).toContain('华夏-槐安旧道');
  // This sends the last of the requests below, the one with param1 5.
  win().rankBox1.selectedValue = 2;
  pass(0.5);
  // Back again, the land is still marked, and its list fresh.
  choose(words_ch.rank_subType_1);
  expect(rows().map(textsOf)).toEqual(second);
  // The first request is left out, as it is the one for the ladder that open caused.
  expect(asked().slice(1)).toEqual([
    [PROGRESS, 0, 1],
    [PROGRESS, 0, 2],
    [SPEED, 0, 1],
    [SPEED, 0, 1],
    [SPEED, 0, 1],
    [SPEED, 0, 5],
  ]);
  // Land 2 is the chosen one, so a list for land 3 must leave the rows alone.
  receive('CRespRankList', { ranking_list_type: PROGRESS, param1: 3, is_finish: true });
  expect(rows().map(textsOf)).toEqual(second);
  receive('CRespRankList', { error_code: 1000 });
  expect(toasts()).toContain(`${words_ch.RankWin}1000`);
  choose(words_ch.rank_land_3);
  expect([rows().length, textsOf(win().node)]).toEqual([0, expect.arrayContaining([words_ch.guildNoRank])]);
});

test('on a slow line no list stands under the titles of another, and nobody is called unranked', () => {
  open();
  // From here on neither kind of answer arrives, so the window has to stay empty without saying
  // that there is no ranking or no place.
  for (const answer of ['CRespRankList', 'CRespUserRank'] as const) server.silent.add(answer);
  finger.tap(nodeNamed('tab', win().verLayout.children[1]));
  pass(0.5);
  // Taken down now, because this window is closed before the comparison.
  const adventure = [rows().length, textsOf(win().node).join()];
  WinMgr.clear();
  WinMgr.showWin(WinMgr.RANK, WinMgr.None);
  pass(1);
  expect([...adventure, own()]).toEqual([
    0,
    expect.not.stringMatching(`${words_ch.rank_0}|${words_ch.guildNoRank}`),
    expect.not.stringContaining(words_ch.rank_0),
  ]);
});

test('a list that was lost with the line is asked for again', () => {
  open();
  const before = rows().map(textsOf);
  server.world.account('normal').session?.drop();
  win().rankBox.selectedValue = PAIRS;
  // The list was chosen while the line was down. Within these 12 seconds the connection has to
  // return and the request go out again, or the rows would still be those of the other ladder.
  pass(12);
  expect(rows().map(textsOf)).not.toEqual(before);
  expect(own()).toContain('x70');
});
