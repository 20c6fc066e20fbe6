/*
 * Sends messages about friends, strangers and chat to a signed-in game and checks the social
 * lists, the events and the toasts. One player can be in several lists at once, and each list
 * tells of a change by its own event, so the order of the heard calls is part of what is tested.
 * The store is fetched anew after each sign-in.
 */
import { beforeEach, expect, test } from 'vitest';
import { host } from '#engine';
import { gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { hearEvents, receive, signIn, toasts, useGame } from '#src/testing.ts';

useGame();

const {
  FRIEND_GROUP_TYPE_MY_FRIEND: FRIEND,
  FRIEND_GROUP_TYPE_BLACKLIST: BLACK,
  FRIEND_GROUP_TYPE_REQUEST: REQUEST,
} = gamedef.FriendGroupType;
const {
  USER_GAME_STATUS_OFFLINE: OFFLINE,
  USER_GAME_STATUS_FREE: FREE,
  USER_GAME_STATUS_IN_TABLE: IN_TABLE,
  USER_GAME_STATUS_IN_GAME: IN_GAME,
} = gamedef.UserGameStatus;
const { All, Recent, Stranger, StrangerRecommon } = SocialViewType;
const Msg = gameconf.ChatMsgType;

let social: SocialDataMgr;
let me = 0;

beforeEach(() => {
  me = signIn('guide:9').data.user.user_id;
  social = SocialDataMgr.instance;
});

/**
 * One message puts the same player among the friends, the blocked and the requests.
 */
const inAllThree = (user_id: number) =>
  receive('CNotifyFriendData', { datas: [FRIEND, BLACK, REQUEST].map((group_type) => ({ user_id, group_type })) });
const idsIn = (list: SocialViewType) => social.getSocialDataArr(list).map(({ userId }) => userId);

test('friends are listed free, in a game, and then from the one seen last', () => {
  const infos = [
    { user_status: OFFLINE, last_offline_time: 50 },
    { user_status: FREE },
    { user_status: IN_TABLE },
    { user_status: OFFLINE, last_offline_time: 90 },
    { user_status: FREE, last_offline_time: 99 },
  ];
  // Ids follow the order of the rows, from 1 to 5.
  const datas = infos.map((user_base_info, i) => ({ user_id: i + 1, group_type: FRIEND, user_base_info }));
  receive('CNotifyFriendData', { datas });
  const friends = social.getSocialDataArr();
  // Free players 2 and 5 lead, and the late last_offline_time of 5 gives it no advantage. Then
  // comes 3 at a table, then the offline ones, 90 before 50.
  expect(friends.map(({ userId }) => userId)).toEqual([2, 5, 3, 4, 1]);
  // Sitting at a table is shown as being in a game. The count of 3 takes in that player as well as
  // the two who are free.
  expect([friends[2].onlineInfo, social.getSocialOnlineFreeCount(friends)]).toEqual([IN_GAME, 3]);
  const unsorted = social.getSocialDataArr(SocialViewType.Friend, false);
  // With stop set, counting ends at the first player who is offline. Unsorted, that is player 1,
  // so the result is 0; stopping early relies on the sorted order.
  expect([true, false].map((stop) => social.getSocialOnlineFreeCount(unsorted, stop))).toEqual([0, 3]);
});

test('an update changes what it carries, and leaves the rest and the status alone', () => {
  const known = { nickname: '阿青', level: 3, is_vip_active: true, ladder_info: [{ rank: 4 }], user_status: FREE };
  receive('CNotifyFriendData', { datas: [{ user_id: 7, group_type: FRIEND, user_base_info: known }] });
  // Held across both updates, so the checks below also show that they change this same object.
  const friend = social.getSocialData(7);
  // The false has to replace the true: an update must not skip a value for being falsy. Name and
  // ladder are not carried and stay.
  const news = { level: 4, is_vip_active: false };
  receive('CNotifyUpdateFriendUserInfo', { datas: [{ user_id: 7, user_base_info: news }] });
  expect(friend).toMatchObject({ userInfo: { ...known, ...news }, onlineInfo: FREE, isFriend: true });
  // No user_status is given, and that is read as offline.
  receive('CNotifyUpdateFriendGameStatus', { datas: [{ user_id: 7, last_offline_time: 60 }] });
  expect(friend).toMatchObject({ userInfo: { level: 4, last_offline_time: 60 }, onlineInfo: OFFLINE });
});

test('an update is told by each list that holds the player', () => {
  inAllThree(7);
  const { calls } = hearEvents();
  // Player 8 is in no list and causes no event.
  receive('CNotifyUpdateFriendUserInfo', { datas: [{ user_id: 7 }, { user_id: 8 }] });
  receive('CNotifyUpdateFriendGameStatus', { datas: [{ user_id: 7 }] });
  const [friends, requests] = [['NOTIFY_UPDATESOCIALLIST'], ['NOTIFY_UPADTEACCEPTLIST']];
  const black = 'NOTIFY_UPADTEBLACKLIST';
  // Friends, blocked and requests report in this order for both messages. The blocked list adds
  // All only when the user's data changed.
  expect(calls).toEqual([friends, [black, All], requests, friends, [black], requests]);
});

test.each([
  ['phone', ['NOTIFY_UPADTEBLACKLIST', All], ['NOTIFY_UPDATESOCIALLIST', All]],
  ['desktop', ['NOTIFY_PC_SOCIALLIST', true], ['NOTIFY_PC_SOCIALLIST', true]],
] as const)('a removal on the %s is told by each list', (profile, black, friends) => {
  // Set before the removal, because the profile decides which event the friend and blocked lists
  // raise.
  host.profile = profile;
  inAllThree(7);
  const { calls } = hearEvents();
  receive('CNotifyFriendRemove', { user_id: [8, 7] });
  // The blocked list reports first. On the desktop it shares its event with the friends, so that
  // event comes twice. Player 8 is in no list and adds nothing.
  expect(calls).toEqual([black, ['NOTIFY_WARNING_12', 7], friends, ['NOTIFY_UPADTEACCEPTLIST']]);
  expect([social.isFriend(7), social.isBlackUser(7), social.getAcceptListDataArr()]).toEqual([false, false, []]);
});

test('a request that went through is remembered until the player leaves a list', () => {
  // The refused request is not remembered and shows no success toast, which is why only one is
  // counted below.
  receive('CRespFriendRequest', { user_id: 8, error_code: 20003 });
  receive('CRespFriendRequest', { user_id: 7 });
  expect([social.hasAdded(7), social.hasAdded(8)]).toEqual([true, false]);
  expect(toasts().filter((text) => text === words_ch.social_add)).toHaveLength(1);
  receive('CNotifyFriendRemove', { user_id: [7] });
  expect(social.hasAdded(7)).toBe(false);
});

test('recommendations replace the old ones, unless they fail or are none; blocking takes a player out', () => {
  // Returns the list as it stands after the answer, so each step can be compared with the one
  // before.
  const recommend = (ids: number[], more = {}) => {
    receive('CRespFriendRecommendList', { datas: ids.map((user_id) => ({ user_id })), ...more });
    return idsIn(StrangerRecommon);
  };
  // The empty third answer leaves 2 and 3 in place.
  expect([recommend([1]), recommend([2, 3]), recommend([])]).toEqual([[1], [2, 3], [2, 3]]);
  // Player 4 is ignored because of the error, but the time of the next request is still taken over
  // and shown as 12 seconds.
  expect(recommend([4], { error_code: 20017, next_recommend_time: GameCore.serverTimeStamp + 12 })).toEqual([2, 3]);
  expect([social.isCanRecommon(), toasts().at(-1)]).toEqual([false, '操作太频繁请等待！12s']);
  // Exactly at that time the next request is allowed again.
  GameCore.serverTimeStamp += 12;
  expect(social.isCanRecommon()).toBe(true);

  const { calls } = hearEvents();
  receive('CNotifyAddFriendData', { datas: [{ user_id: 2, group_type: BLACK }] });
  expect(idsIn(StrangerRecommon)).toEqual([3]);
  // Blocking raises the events for phone and desktop both, unlike a removal, which picks one by
  // profile.
  expect(calls).toEqual([
    ['NOTIFY_UPADTEBLACKLIST', All],
    ['NOTIFY_PC_SOCIALLIST', true],
  ]);
});

test('what is told of a player is cached, and completes a stranger', () => {
  // Player 7 starts as a stranger without a name; 8 is in no list at all.
  social.updateSocialDataByID(7, { level: 2 }, FREE, Stranger);
  const { calls } = hearEvents();
  for (const user_id of [7, 8]) receive('CRespUserSimpleInfo', { info: { user_id, nickname: '阿青' } });
  // An answer without info is ignored: three answers come in, but NOTIFY_SIMPLE_INFO is heard
  // twice.
  receive('CRespUserSimpleInfo');
  // The name is added and the level of 2 survives, as does the status.
  expect(social.getSocialDataArr(Stranger)).toMatchObject([
    { userInfo: { nickname: '阿青', level: 2 }, onlineInfo: FREE },
  ]);
  expect(UserDataMgr.userInfoData.getUserInfo(8)?.nickname).toBe('阿青');
  expect(calls).toEqual([['NOTIFY_UPDATESTRANSLIST', Stranger, 7], ['NOTIFY_SIMPLE_INFO'], ['NOTIFY_SIMPLE_INFO']]);
});

test('those met at a table become recent players', () => {
  // The player's own seat is part of the table's message, to show that it does not end up among
  // the recent players.
  const user_info = [me, 7].map((user_id, i) => ({ seat: i + 1, user_info: { user_id, nickname: '阿青' } }));
  receive('CNotifyTableInfo', { table_id: 88, game_mode: 10, user_info });
  // The list of recent players is read only after this call.
  social.updateRecordList();
  expect(social.getSocialDataArr(Recent)).toMatchObject([
    { userId: 7, userInfo: { nickname: '阿青' }, isFriend: false },
  ]);
  expect([social.hasRecentID(7), social.hasRecentID(me)]).toEqual([true, false]);
});

// Each row names the type, the marquee flag and the events in order. The big speaker reaches all
// three places, the small one skips the marquee, and a VIP's arrival is shown on the marquee but
// not in the chat.
test.each([
  [Msg.ChatMsgChat, false, ['CHAT_MSG']],
  [Msg.ChatMsgSpeaker, false, ['TRUMPET_MSG', 'UPDATEMARQUEE', 'CHAT_MSG']],
  [Msg.ChatMsgLittleSpeaker, false, ['TRUMPET_MSG', 'CHAT_MSG']],
  [Msg.ChatMsgTableInvite, false, ['CHAT_MSG']],
  [Msg.ChatMsgVipUserOnline, false, ['UPDATEMARQUEE']],
  [Msg.ChatMsgRecruitHero, true, ['UPDATEMARQUEE']],
  [Msg.ChatMsgStopServer, false, []],
])('a message of type %i goes where it is shown', (msg_type, is_marquee, events) => {
  const { names } = hearEvents();
  receive('CNotifyChatMessage', {
    chat_message: { channel: gameconf.ChatChannelType.ChatChannelWorld, msg_type, is_marquee },
  });
  expect(names).toEqual(events);
});

test("a guild's call in the chat is an invitation, and its sender is told that it went out", () => {
  // The index becomes the guild's id: player 7 calls for guild 1 and the player himself for guild
  // 2.
  for (const [id, user_id] of [7, me].entries()) {
    const param = { guild: { id: id + 1, name: '星河', level: 2, member_count: 9 } };
    receive('CNotifyChatMessage', { chat_message: { msg_type: Msg.ChatMsgGuildInvite, sender: { user_id }, param } });
  }
  const invitation = { guild_name: '星河', guild_level: 2, member_count: 9 };
  expect(UserDataMgr.guildData.inviteDataList).toMatchObject([1, 2].map((guild_id) => ({ guild_id, ...invitation })));
  // Both calls stand in the chat and among the invitations, but the toast appears once, for the
  // player's own.
  expect([social.getChatDatas()?.length, toasts()]).toEqual([2, [words_ch.guild_send_success]]);
});
