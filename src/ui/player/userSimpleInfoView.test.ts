/*
 * Drives the player card through the tip manager, with server messages fed in by hand and taps on
 * named buttons, then reads back its texts, pictures, sent requests and toasts. The tests follow
 * the card from the blank state through the answer to the buttons that hide it. Signing in and
 * entering the bare scene come before each test, since the own card and the friend buttons draw on
 * the signed-in player's stores.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host, type Node } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, finger, nodeNamed, pass, receive, sent, server, signIn, toasts } from '#src/testing.ts';
import { artOf, textsOf, useBareScene } from '#src/ui/testing.tsx';
import type { Fields } from '../../../server/messages.ts';
import { scriptedId } from '../../../server/people/people.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { UserSimpleInfoView } from './userSimpleInfoView.ts';

useBareScene();
beforeEach(() => {
  signIn('normal');
  enter('bare');
});

const [FRIEND, STRANGER] = [scriptedId(0), scriptedId(51)];

function open(userId: number) {
  TipsMgr.showUserSimpleInfoTips(userId);
  return TipsMgr.currentTip?.component(UserSimpleInfoView) as UserSimpleInfoView;
}
/** The card of a stranger of whom the server says this last. */
function cardWith(info: Fields<gamedef.UserSimpleInfo>, user_status = 1) {
  // Time passes first so that the reply to the card's own request is over. The card stays
  // subscribed after an answer, so the one fed in here fills it again and has the last word.
  const card = open(STRANGER);
  pass(0.2);
  receive('CRespUserSimpleInfo', { info: { user_id: STRANGER, ...info }, user_status });
  pass(0.2);
  return card;
}
function press(name: string) {
  pass(0.5);
  finger.tap(nodeNamed(name));
}
const buttonsOf = ({ node }: { node: Node }) => textsOf(nodeNamed('actions', node));

// For the own id `show` returns before it subscribes or asks, hence no request. The state is
// passed as free, which reads 在线, and neither friend button is there.
test('the own card is filled from the stores, without a request', () => {
  const card = open(GameCore.myUserData?.userId ?? 0);
  const { nickname, level } = GameCore.myUserData?.baseInfo ?? {};
  expect(textsOf(card.details).slice(0, 5)).toEqual([
    `${level}`,
    nickname,
    '在线',
    '神灵',
    `${UserDataMgr.heroData.heroCount}`,
  ]);
  expect([buttonsOf(card), sent('CReqUserSimpleInfo')]).toEqual([['黑名单', '查看资料'], []]);
});

// The first card leaves 先前 in the labels. The answer about the stranger is then dropped because
// its `user_id` isn't the friend's, so the details stay hidden. Tags in a name are shown as plain
// characters.
test('it is blank until the answer about its own player comes, and takes a name to the letter', () => {
  cardWith({ nickname: '先前' });
  const card = open(FRIEND);
  receive('CRespUserSimpleInfo', { info: { user_id: STRANGER, nickname: '别人' } });
  expect(textsOf(card.details)).toEqual([]);
  receive('CRespUserSimpleInfo', { info: { user_id: FRIEND, nickname: '<b>我</b>', gender: 2 } });
  expect(card.userNameLabel).toMatchObject({ text: '<b>我</b>', color: 0xff53ac });
});

test.each([
  [0, '离线', 0xc9c9c9],
  [2, '匹配中', 0xffd06c],
  [4, '游戏中', 0xff5a75],
])('the state %i reads %s', (status, text, color) => {
  expect(cardWith({}, status).statuLabel).toMatchObject({ text, color });
});

// Level 12 without active VIP gets no name card, and a title id of 0 counts as no title. Rank 21
// in the two-a-side ladder draws emblem 6 and name 21. The other ladder adds nothing to the list,
// because the pattern leaves out `rank_0` and the empty emblem.
test.each<[Fields<gamedef.UserSimpleInfo>, string[]]>([
  [{ vip_level: 11, is_vip_active: true }, ['vip_namecard_1', 'bg_zanwuchenghao']],
  [{ vip_level: 12, is_vip_active: false, show_title: { id: 0 } }, ['bg_zanwuchenghao']],
  [{ show_title: { id: 90007 } }, ['vip_title/90007']],
  [
    { show_title: { id: 3 }, ladder_info: [{ ladder_type: gameconf.LadderType.LT2V2, season_id: 1, rank: 21 }] },
    ['base/title/3', 'ladder_s_6', 'rank_21'],
  ],
])('%o is adorned with %j', (info, ornaments) => {
  const ORNAMENT = /vip_namecard_\d|bg_zanwuchenghao|(vip_|base\/)title\/\d+|ladder_s_\d|rank_[1-9]\d*/;
  expect(artOf(cardWith(info).node).flatMap((path) => path.match(ORNAMENT)?.[0] ?? [])).toEqual(ornaments);
});

// The answer between the first two taps doesn't let a second request out; opening the card anew
// does. When the card goes, `onDisable` takes the player out of the added friends.
test('a friend is asked for once while the card stays open, and again after it was hidden', () => {
  open(STRANGER);
  press('添加好友');
  receive('CRespFriendRequest', { user_id: STRANGER });
  press('添加好友');
  expect(sent('CReqFriendRequest')).toHaveLength(1);
  open(STRANGER);
  press('添加好友');
  expect(sent('CReqFriendRequest')).toHaveLength(2);
});

// The card is gone before the question is confirmed, yet the answer is still told. The second
// answer finds no subscription, because the first one removed it, so there is one toast and not
// two.
test('the blacklist is asked for after a question, and its success told once, although the card is hidden', () => {
  server.answerNext('CReqFriendBlacklistAdd', (_, session) => session.send('CRespFriendBlacklistAdd', {}));
  open(FRIEND);
  press('黑名单');
  expect(TipsMgr.currentTip).toBeUndefined();
  press('confirm');
  pass(0.5);
  expect(sent('CReqFriendBlacklistAdd')).toMatchObject([{ user_id: FRIEND }]);
  receive('CRespFriendBlacklistAdd');
  expect(toasts()).toEqual(['已将对方添加至黑名单']);
});

// The phone profile brings in the chat button, and a friend has the delete button in place of the
// add button. `showWin` is mocked so that the profile doesn't open: the empty popup layer then
// shows that the question was closed too.
test('on a phone a friend can be deleted or chatted with; the profile closes what is open', () => {
  host.profile = 'phone';
  expect(buttonsOf(open(FRIEND))).toEqual(['删除好友', '黑名单', '私聊', '查看资料']);
  press('删除好友');
  expect(textsOf(GameCore.popupLayer).join()).toContain('点击确认删除好友?');
  const shown = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  open(FRIEND);
  press('查看资料');
  pass(0.5);
  expect([textsOf(GameCore.popupLayer), shown.mock.calls]).toEqual([[], [[WinMgr.USER, WinMgr.Hide, FRIEND]]]);
});

// The profile is opened with `WinMgr.Hide`, so closing it must bring back the window of the room
// or team that was open before.
test.each([
  ['room', () => receive('CNotifyTableInfo', { table_id: 88, game_mode: 10 }), WinMgr.TABLE],
  ['team', () => receive('CNotifyTeamJoin', { team_id: 12, mode_id: 6, leader_user_id: FRIEND }), WinMgr.LADDERWIN],
])('who looks at a profile comes back to his %s', (_, join, path) => {
  join();
  open(FRIEND);
  press('查看资料');
  expect(WinMgr.lastPopupName).toBe(WinMgr.USER);
  WinMgr.closeWin();
  expect(WinMgr.lastPopupName).toBe(path);
});
