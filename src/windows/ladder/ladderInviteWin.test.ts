/*
 * Drives the invite window against the test server: single invitations, the call to everybody, the
 * text of a row for different friends, an empty list and a reconnect. The first two run for a room
 * and for a team, since the request differs between them. Friends and items are changed through
 * `receive`, as if the server had sent them.
 */
import { expect, test, vi } from 'vitest';
import { drop } from '#src/battle/testing.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
  windows,
} from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { scriptedId } from '../../../server/people/people.ts';
import { createRoom, PAIRS } from '../table/testing.ts';

useGame();

const [LADDER, CASUAL] = [6, 7];
const [OFFLINE, FREE, MATCH] = [0, 1, 2];
const SPEAKER = 10011;
const FRIEND = scriptedId(0);

const rows = () => WinMgr.getWin(WinMgr.LADDERINVITEWIN)?.ctrl.items ?? [];
function open(modeId: number) {
  WinMgr.showWin(WinMgr.LADDERINVITEWIN, WinMgr.None, modeId);
  pass(1);
}
function createTeam() {
  WebSocketMgr.instance.ReqCreateTeam(CASUAL);
  pass(0.5);
}
/**
 * The same steps must hold in both places; the way in, the mode and the request differ.
 */
const places = [
  { place: 'room', enter: () => createRoom(PAIRS), mode_id: PAIRS, request: 'CReqTableSendInvite' },
  { place: 'team', enter: createTeam, mode_id: CASUAL, request: 'CReqTeamSendInvite' },
] as const;

test.each(places)('a friend is invited to the $place once, and comes ready', ({ enter, mode_id, request }) => {
  const account = signIn();
  enter();
  open(mode_id);
  const button = nodeNamed('invite', rows()[0]);
  // The first invitation is refused, so the button must keep its label and can be pressed again.
  server.answerNext(request, 30509);
  tapTwice(button);
  expect(textsOf(button)).toEqual(['邀请']);
  tapTwice(button);
  tapTwice(button);
  expect(textsOf(button)).toEqual(['已邀请']);
  // Three double taps give two requests, the refused one and the accepted one. The third finds the
  // button switched off.
  expect(sent(request)).toMatchObject([1, 2].map(() => ({ dest_user_id: FRIEND, mode_id })));
  pass(1);
  // With a team on the account its prepared state counts, otherwise the table tells whether the
  // friend is ready.
  expect(account.team ? account.team.isPrepared : TableDataMgr.instance.isReady(FRIEND)).toBe(true);
  tap('close');
  expect(windows()).not.toContain('ladderInviteWin');
});

test.each(places)('everybody is invited to the $place for a speaker', ({ enter, mode_id, request }) => {
  signIn();
  enter();
  open(mode_id);
  tap('全服邀请');
  tapTwice('confirm');
  // The user id 0 addresses everybody, and the double tap on confirm sends one request.
  expect(sent(request)).toMatchObject([{ dest_user_id: 0, mode_id }]);
  expect([textsOf(nodeNamed('speakers')), toasts()]).toEqual([['9'], ['已邀请']]);
});

test('many speakers read 99; without any the quick buy opens', () => {
  signIn();
  open(CASUAL);
  receive('CNotifyUpdateItem', { items: [{ item_id: SPEAKER, count: 150 }] });
  expect(textsOf(nodeNamed('speakers'))).toEqual(['99']);
  vi.spyOn(UserDataMgr, 'getItemCount').mockReturnValue(0);
  // With showWin replaced nothing opens, and the arguments of the call can be compared.
  const opened = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  tap('全服邀请');
  const shopItem = ItemDataMgr.getItemDataById(SPEAKER)?.TargetShopItemId;
  expect(opened.mock.calls).toEqual([[WinMgr.QUICKBUY, WinMgr.None, shopItem, SPEAKER, 1]]);
});

// The player's rank is 7: rank 14 still fits, 15 and 3 don't, and a friend without a rank or a
// casual mode knows no limit. An absence of 90 s reads as one minute; 30 s or an unknown time
// reads as offline.
test.each([
  [LADDER, FREE, 14, 0, '邀请'],
  [LADDER, FREE, 15, 0, '段位不匹配'],
  [LADDER, FREE, 3, 0, '段位不匹配'],
  [LADDER, FREE, 0, 0, '邀请'],
  [CASUAL, FREE, 15, 0, '邀请'],
  [LADDER, MATCH, 15, 0, '游戏中'],
  [CASUAL, OFFLINE, 1, 90, '1分钟前'],
  [CASUAL, OFFLINE, 1, 30, '离线'],
  [CASUAL, OFFLINE, 1, 0, '离线'],
])('mode %i, at rank 7: a friend in state %i, of rank %i, away for %i s, reads %s', (mode, state, rank, away, text) => {
  signIn();
  const ladder_type = ModeDataMgr.getLadderTypeByMode(LADDER);
  Object.assign(UserDataMgr.ladderData.getLadderDataCurrentSeason(ladder_type) ?? {}, { rank: 7 });
  SocialDataMgr.instance.clear();
  // An `away` of 0 leaves the time at 0, and a rank of 0 leaves the friend without a ladder entry.
  const user_base_info = {
    nickname: '阿青',
    level: 12,
    user_status: state,
    last_offline_time: away && GameCore.serverTimeStamp - away,
    ladder_info: rank ? [{ ladder_type, rank }] : [],
  };
  receive('CNotifyFriendData', { datas: [{ user_id: FRIEND, group_type: 1, user_base_info }] });
  open(mode);
  expect(textsOf(rows()[0])).toEqual(['12', '阿青', text]);
  // The icon also shows when the rank doesn't fit, but not in a casual mode.
  expect(artOf(rows()[0]).some((path) => path.includes('laddericon'))).toBe(mode === LADDER && rank > 0);
});

test('no friends, and a friend without details', () => {
  signIn();
  SocialDataMgr.instance.clear();
  open(CASUAL);
  expect(textsOf(WinMgr.lastPopup)).toContain('暂无好友');
  tap('close');
  receive('CNotifyFriendData', { datas: [{ user_id: FRIEND, group_type: 1 }] });
  open(CASUAL);
  tap('ladderInviteItem');
  // The row is there without texts, and the friend's details have been asked for once.
  expect([rows().map(textsOf), sent('CReqUserSimpleInfo')]).toMatchObject([[[]], [{ user_id: FRIEND }]]);
  expect(textsOf(WinMgr.lastPopup)).not.toContain('暂无好友');
});

test("a team's panel closes after a reconnect", () => {
  signIn();
  createTeam();
  open(CASUAL);
  drop();
  // Gives the client time to sign in again; the invite window must be gone by then.
  pass(7);
  expect([GameCore.isLogin, windows()]).toEqual([true, []]);
});
