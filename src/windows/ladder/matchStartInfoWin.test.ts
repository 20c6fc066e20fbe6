/*
 * Checks the versus screen by itself: where the cards lie for each kind of table, what a card says
 * of its player, and what closes the screen. showVersus feeds a table message to the game and then
 * opens the window with the stored table, in that order, because the window also asks TableDataMgr
 * for the kind of table.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { type cmsg, type Fields, gamedef } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { nodeNamed, pass, receive, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { MatchStartUserInfo } from './matchStartUserInfo.ts';
import { ARENA, CASUAL, DUO, FACTIONS, SOLO_LADDER } from './testing.ts';

useGame();

const [ME, IDENTITIES, TABLE] = [100001, 8, 77];

/** Players are named after their seats. Gives their cards. */
function showVersus(game_mode: number, count: number, ownSeat = 1, looks: Fields<cmsg.CNotifyTableInfo_UserInfo> = {}) {
  // The player takes the seat ownSeat, and all others get their seat number as user id. The looks
  // are spread last and go to every card alike, so they can even replace the names.
  signIn();
  const user_info = Array.from({ length: count }, (_, i) => ({
    seat: i + 1,
    user_info: { user_id: i + 1 === ownSeat ? ME : i + 1, nickname: `${i + 1}`, ...looks },
  }));
  const join_type = gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH;
  receive('CNotifyTableInfo', { table_id: TABLE, game_mode, user_info, join_type, boss_list: [10001, 10002] });
  WinMgr.showWin(WinMgr.MatchStartInfoWin, WinMgr.None, TableDataMgr.instance.tableInfo!);
  pass(1);
  return nodeNamed('userContent').children.map((node) => node.component(MatchStartUserInfo)!);
}

// Places are listed in seat order, not from left to right. Seen from seat 4 of a 2v2, seats 1 and
// 2 lie on the right, and the player's own card is the last, at the upper left. Three players in a
// mode for two fit no layout and get no cards.
test.each([
  [CASUAL, 2, 2, '431,-8 -431,-8'],
  [DUO, 4, 4, '431,48 431,-128 -431,-128 -431,48'],
  [DUO, 4, 1, '-431,48 -431,-128 431,48 431,-128'],
  [FACTIONS, 7, 1, '456,244 -470,60 456,60 -470,-124 456,-124 -470,-308 456,-308'],
  [IDENTITIES, 5, 3, '456,244 -470,244 456,60 -470,60 456,-124'],
  [CASUAL, 3, 1, ''],
])('mode %i with %i players, seen from seat %i', (mode, count, ownSeat, places) => {
  const cards = showVersus(mode, count, ownSeat);
  expect(cards.map(({ node }) => `${node.x},${node.y}`).join(' ')).toBe(places);
  const win = WinMgr.getWin(WinMgr.MatchStartInfoWin)!;
  expect(win.duel.active).toBe(count % 2 === 0);
  expect(win.bossContent.children).toHaveLength(mode === FACTIONS ? 2 : 0);
  pass(2);
  // With the second that showVersus lets pass, 3 seconds are over, just more than the 2.9 the bar
  // needs.
  expect(win.progressUITrans.width).toBe(stage.world.width);
});

// On the ladder the seated rank is 15 for both, yet only the other's card shows it; the player's
// own comes from his record. In the arena the icon follows the 5 wins, not the rank.
test.each([
  ["the own record's rank on a ladder", SOLO_LADDER, 15, ['入门1 laddericon/ladder_1', '大师1 laddericon/ladder_5']],
  ['the seated rank elsewhere', CASUAL, 4, ['初级1 laddericon/ladder_2', '初级1 laddericon/ladder_2']],
  ['no rank for 0', CASUAL, 0, ['', '']],
  ['no rank for an unknown one', CASUAL, 99, ['', '']],
  ['the cup in the arena', ARENA, 0, ['arena_cup/5', 'arena_cup/5']],
])('cards show %s', (_, mode, rank, shown) => {
  const cards = showVersus(mode, 2, 1, { rank, win: 5, lose: 2, level: 30 });
  expect(cards.map((card) => `${card.rankName.text} ${card.rankIcon.resName}`.trim())).toEqual(shown);
  const [{ levelLabel, winCount, loseNode }] = cards;
  expect([levelLabel.text, winCount.text, loseNode.active]).toEqual(['等级：30', '5', mode !== ARENA]);
});

test('a very long name stays on its card', () => {
  for (const { node, nameLabel } of showVersus(CASUAL, 2, 1, { nickname: '长'.repeat(60) }))
    expect(nameLabel.node.width).toBeLessThan(node.width / 2);
});

test("only the player's own leave closes the screen", () => {
  showVersus(CASUAL, 2);
  // The check at the head of the second round proves that the other player's leave closed nothing.
  for (const leave_user_id of [2, ME]) {
    expect(WinMgr.lastPopupName).toBe(WinMgr.MatchStartInfoWin);
    receive('CNotifyTableLeave', { table_id: TABLE, leave_user_id });
    pass(0.5);
  }
  expect(WinMgr.hasPopup).toBe(false);
});
