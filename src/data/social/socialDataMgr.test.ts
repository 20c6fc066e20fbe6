/*
 * Checks the chat of `SocialDataMgr` from the outside: notices go in through `receive`, and the
 * tests look at the getters, the events, the toasts and the requests sent. Before each test a
 * sign-in sets `me` and `social`, which `say` and the tests share. `PEER` is the other player
 * throughout, a stranger until a notice puts him on a list.
 */
import { beforeEach, expect, test } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, pass, receive, sent, signIn, toasts, useGame } from '#src/testing.ts';
import { SocialViewType } from './friendData.ts';
import { SocialDataMgr } from './socialDataMgr.ts';

useGame();

const {
  ChatChannelNone: ALL,
  ChatChannelWorld: WORLD,
  ChatChannelPrivate: PRIVATE,
  ChatChannelTable: TABLE,
  ChatChannelSystem: SYSTEM,
} = gameconf.ChatChannelType;
const { USER_GAME_STATUS_OFFLINE: OFFLINE } = gamedef.UserGameStatus;
const PEER = 200_001;

let social: SocialDataMgr;
let me = 0;

beforeEach(() => {
  me = signIn('guide:9').data.user.user_id;
  social = SocialDataMgr.instance;
});

/**
 * The receiver is the other side in both directions, so a private message from either of the two
 * is filed under `PEER`.
 */
function say(channel: gameconf.ChatChannelType, user_id = PEER, msg = '好') {
  const receiver = { user_id: user_id === me ? PEER : me };
  receive('CNotifyChatMessage', { chat_message: { channel, msg, sender: { user_id }, receiver } });
}
const texts = (messages: readonly gamedef.ChatMessage[]) => messages.map(({ msg }) => msg);

test('full lists drop their oldest message, and still give each new one once; private chats have no limit', () => {
  for (let i = 1; i <= 110; i++) {
    say(PRIVATE);
    say(WORLD, PEER, `${i}`);
    // Reading on each round keeps the list's mark at its end, also after message 51, when the
    // oldest begin to drop out.
    expect(texts(social.getChatDataNeedRenderer(WORLD))).toEqual([`${i}`]);
  }
  const [world, all] = [WORLD, ALL].map((channel) => texts(social.getChatDatas(channel)));
  // Of 110 world messages the last 50 remain, 61 to 110. The list of all channels got 220, private
  // and world in turn, and keeps the last 100: its first is the private one of round 61, its
  // second the world's "61".
  expect([world.length, world[0], all.length, all[1]]).toEqual([50, '61', 100, '61']);
  // The first is empty because `getChatDatas` has just taken everything, the second because
  // private messages are kept by peer and not by channel.
  expect([social.getChatDataNeedRenderer(ALL), social.getChatDatas(PRIVATE)]).toEqual([[], []]);
  expect(social.getPrivateChatData(PEER)).toHaveLength(110);
});

test("the player's own message starts the channel's cooldown", () => {
  say(WORLD);
  // A message of somebody else starts no cooldown.
  expect(social.isCanSend(WORLD)).toBe(true);
  say(WORLD, me);
  const echoed = GameCore.serverTimeStamp;
  const goesOutAfter = (seconds: number) => {
    GameCore.serverTimeStamp = echoed + seconds;
    return WebSocketMgr.instance.ReqSendChatMsg(WORLD, '好');
  };
  // The cooldown is per channel, so a private message goes out while the world channel still
  // waits.
  expect(social.addPrivateChatData(PEER, '在吗')).toBe(true);
  // The interval is 5 seconds and `isCanSend` wants a strictly later time, so second 5 is refused
  // too, though without a toast.
  expect([0, 4, 5, 6].map(goesOutAfter)).toEqual([false, false, false, true]);
  expect(toasts()).toEqual(['发言太快，请5秒后发送', '发言太快，请1秒后发送']);
  expect(sent('CReqSendChatMessage')).toMatchObject([{ channel: PRIVATE, dest_user_id: PEER }, { channel: WORLD }]);
});

test('a level too low for a channel refuses, and says so', () => {
  receive('CNotifyUpdateUserBaseInfo', { user_info: { user_id: me, level: 0 } });
  // Only the refusal leaves a toast; the table channel accepts level 0.
  expect([social.isCanSend(TABLE), social.isCanSend(WORLD), toasts()]).toEqual([true, false, ['等级不足']]);
});

test('a shielded player is silent in a battle, but for the system channel', () => {
  social.updateShildID(PEER, true);
  say(WORLD, PEER, 'before');
  GameCore.isInGame = true;
  say(WORLD, PEER, 'shielded');
  say(SYSTEM, PEER, 'system');
  social.updateShildID(PEER, false);
  // The shielded message was dropped on arrival, not hidden, so it doesn't come back once the
  // shield is lifted.
  say(WORLD, PEER, 'after');
  expect(texts(social.getChatDatas())).toEqual(['before', 'system', 'after']);
});

test('a stranger who writes is asked about once; what is unread follows him in and out of friendship', () => {
  // Gives the count on the friends' side first, then on the side of the others; at most one of
  // them can be above 0.
  const unread = () => [true, false].map((friendSide) => social.getUnReadPrivateNum(PEER, friendSide));
  const { calls } = hearEvents();
  // `splice(0)` also empties the record, so each call gives just the warnings since the last one.
  const warnings = () => calls.splice(0).filter(([name]) => String(name).startsWith('NOTIFY_WARNING_1'));
  const bothSides = [11, 12].map((category) => [`NOTIFY_WARNING_${category}`, PEER]);
  say(PRIVATE);
  expect(calls).toEqual([
    ['NOTIFY_WARNING_12', PEER],
    ['UPDATESELECCHATTITEM', PEER],
    ['CHAT_MSG', PRIVATE, PEER],
  ]);
  say(PRIVATE, me);
  say(PRIVATE);
  pass(0.2);
  // The player's own message isn't counted, which leaves 2 of 3. The second message of the peer
  // sends no new request, as his entry is there and isn't offline.
  expect([unread(), sent('CReqUserSimpleInfo').length, toasts()]).toEqual([[0, 2], 1, []]);
  expect(social.getSocialData(PEER)?.userInfo.nickname).toBeTruthy();

  calls.length = 0;
  const group_type = gamedef.FriendGroupType.FRIEND_GROUP_TYPE_MY_FRIEND;
  receive('CNotifyAddFriendData', { datas: [{ user_id: PEER, group_type }] });
  // The count itself isn't moved: it is stored by peer, and `isFriend` decides the side. Both
  // sides are warned, since one dot may go out and the other light up.
  expect([unread(), warnings(), social.getSocialDataArr(SocialViewType.Stranger)]).toEqual([[2, 0], bothSides, []]);
  expect(social.getPrivateChatData(PEER)).toHaveLength(3);

  receive('CNotifyFriendRemove', { user_id: [PEER] });
  expect([unread(), social.getPrivateChatData(PEER)]).toEqual([[0, 0], []]);
  // `arrayContaining` accepts further warnings and any order.
  expect(warnings()).toEqual(expect.arrayContaining(bothSides));
});

test('a stranger who was away is asked about again once he writes', () => {
  say(PRIVATE);
  // Gives the first request time to be answered, so that the offline status below is the last word
  // on him.
  pass(0.2);
  receive('CRespUserSimpleInfo', { info: { user_id: PEER }, user_status: OFFLINE });
  say(PRIVATE);
  expect(sent('CReqUserSimpleInfo')).toHaveLength(2);
});

test('blocking a stranger puts out the red dot that he lit', () => {
  say(PRIVATE);
  // Listening starts after the message, so the warning found below comes from the blocking and not
  // from the writing.
  const { calls } = hearEvents();
  const group_type = gamedef.FriendGroupType.FRIEND_GROUP_TYPE_BLACKLIST;
  receive('CNotifyAddFriendData', { datas: [{ user_id: PEER, group_type }] });
  expect([social.hasNewMessage(false), social.getSocialDataArr(SocialViewType.Stranger)]).toEqual([false, []]);
  expect(calls).toContainEqual(['NOTIFY_WARNING_12', PEER]);
});

test('a log-out leaves nothing of the chat', () => {
  say(PRIVATE);
  // The player's own message fills `sendInterval`, which gives the check for size 0 something to
  // prove.
  say(WORLD, me);
  GameCore.clearWhenLogout();
  expect([social.getChatDatas(), social.getChatDataNeedRenderer(WORLD), social.getPrivateChatData(PEER)]).toEqual([
    [],
    [],
    [],
  ]);
  expect(social.getSocialData(PEER)).toBeUndefined();
  expect([social.hasNewMessage(false), social.sendInterval.size]).toEqual([false, 0]);
});

test('a line names its channel and speaker, and links what the player can follow', () => {
  const line = (message: Parameters<typeof gamedef.ChatMessage.create>[0]) =>
    social.generateChatString(gamedef.ChatMessage.create(message));
  // Strips the tags, to leave what the player would read.
  const shown = (markup: string) => markup.replace(/<.*?>/g, '');
  const other = { user_id: 7, nickname: '阿青', gender: gameconf.GenderType.GTFemale };
  const self = { user_id: me, nickname: '我' };
  const room = { mode_id: 7, team_id: 12 };
  expect(line({ channel: WORLD, sender: other, msg: '好' })).toBe(
    '<color=#97fef8>【世界】</color><color=#ff53ac click="nickHandler" param="7"><u>阿青</u>：</color>好',
  );
  // With neither text nor `param` the line is the channel's greeting; the `s` flag lets the
  // pattern run across line breaks.
  expect(shown(line({ channel: TABLE }))).toMatch(/^倡导.*您已加入房间频道$/s);
  expect(line({ channel: SYSTEM, sender: other, msg: '<b>好</b>' })).toMatch(/【系统】.*<b>好<\/b>$/);
  expect(shown(line({ channel: PRIVATE, sender: self, receiver: other, msg: '好' }))).toBe('【私聊】你对阿青：好');
  // His own invitation ends without the words that others can click.
  expect(shown(line({ channel: WORLD, sender: self, param: room }))).toBe(
    '【世界】我：我创建了一个双人匹配房间，快来一起玩吧! !',
  );
  // The room names no table, so its id goes out as 0.
  expect(line({ channel: WORLD, sender: other, param: room })).toContain('click="joinHander" param="7|12|0"');

  const invite = cmsg.CNotifyGuildInvite.create({ invite_data: { ...other, guild_id: 3, guild_name: '星河' } });
  const invitation = line(social.getInviteChatMag(invite).chat_message);
  expect(shown(invitation)).toBe('【私聊】阿青：我创建了一个星河公会，快来一起玩吧! !点击前往');
  expect(invitation).toContain('click="guildJoinHander" param="3"');
});

test('no nickname, message or name of a guild makes a link', () => {
  // Stands in three places at once, and besides a link it has a placeholder, which a second round
  // of formatting would fill in.
  const forged = '<u click="gotoDrawCard">{1}</u>';
  const message = gamedef.ChatMessage.create({
    channel: WORLD,
    msg_type: gameconf.ChatMsgType.ChatMsgGuildInvite,
    sender: { user_id: 7, nickname: forged },
    param: { guild: { id: 3, name: forged } },
    msg: forged,
  });
  const line = social.generateChatString(message);
  expect(line.match(/click="\w+"/g)).toEqual(['click="nickHandler"', 'click="guildJoinHander"']);
  // Once each for the nickname, the guild's name and the message: the text still shows, but not as
  // a tag.
  expect(line.match(/gotoDrawCard/g)).toHaveLength(3);
});
