/*
 * Checks the guild store by sending the server's messages and comparing the state of UserGuildData
 * and the events raised. Each test starts signed in, with no guild yet; belong puts the player
 * into one with three members. The tests go from joining through roles and applications to
 * leaving, where nothing of the guild may remain. The rest deal with what surrounds a guild: its
 * log, other guilds, its shop and invitations. The helper raised empties the record of events
 * before a message, so its result belongs to that message alone.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { UserGuildData } from '#src/data/player/userGuildData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuildMemberViewType, SortType } from '#src/shell/gameEnum.ts';
import { enter, hearEvents, receive, sent, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const { GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember } = gameconf.GuildRoleType;
const { MEMBER, APPLYLIST, RECOMMON, All } = GuildMemberViewType;
/**
 * ME has to be the id of the account that signs in, since the store compares members with it.
 * LEADER does not fit into 32 bits, so an id cut to that size would fail the tests.
 */
const [ME, LEADER, VICE, STRANGER] = [100001, 2 ** 40, 3, 9];
const BASE = ['NOTIFY_GUILD_BASEINFO'];
/**
 * The last value tells whether the list has to be built anew, because somebody came or went, or
 * only refreshed.
 */
const list = (kind: GuildMemberViewType, rebuild: boolean) => ['NOTIFY_GUILD_MEMBER_INFO', kind, rebuild];
const ids = (players: { user_id: number }[]) => players.map((player) => player.user_id);
const players = (...userIds: number[]) => userIds.map((user_id) => ({ user_id }));

let guild: UserGuildData;
let events: ReturnType<typeof hearEvents>;
// The guild is fetched after the sign-in, and the events are heard from then on, so those of the
// sign-in itself are not recorded.
beforeEach(() => {
  signIn();
  guild = UserDataMgr.guildData;
  events = hearEvents();
});

/** The events that a message raises. */
const raised: (...message: Parameters<typeof receive>) => unknown[][] = (name, fields) => {
  // The recorder goes on writing into this same array, so it is emptied in place and not replaced.
  events.calls.length = 0;
  receive(name, fields);
  // A copy, because the next call empties the record.
  return [...events.calls];
};

/**
 * Puts the player into guild 7 as a plain member, with a leader and a vice leader who are offline.
 * The order of members matters to the tests, as ties in the sorted lists keep it.
 */
function belong() {
  receive('CNotifyGuildData', { info: { guild_id: 7, name: '星火', notice: '早' } });
  const members = [
    { user_id: ME, role_type: GuildRoleMember, is_online: true },
    { user_id: LEADER, role_type: GuildRoleLeader },
    { user_id: VICE, role_type: GuildRoleViceLeader },
  ];
  // A member list may come in parts, and the screens hear nothing until the part that is marked as
  // finished.
  expect(raised('CNotifyGuildMemberList', { members })).toEqual([]);
  // The end may come by itself.
  expect(raised('CNotifyGuildMemberList', { is_finished: true })).toEqual([BASE]);
}

test('news of the own guild count only inside one', () => {
  const news = () => [
    raised('CNotifyGuildUpdateBaseInfo', { name: '燎原', level: 2 }),
    raised('CNotifyGuildUpdateNotice', { notice: '晚' }),
    raised('CNotifyGuildUpdateAutoDisbandStartTime', { auto_disband_start_time: 99 }),
  ];
  // Outside a guild the three updates are silent, and so is a join that brings no guild info.
  expect([...news(), raised('CNotifyGuildJoin', {})].flat()).toEqual([]);
  belong();
  expect(news()).toEqual([[BASE], [BASE], [['NOTIFY_GUILD_JIESAN']]]);
  expect(guild.guildInfo).toMatchObject({
    guild_id: 7,
    name: '燎原',
    level: 2,
    notice: '晚',
    auto_disband_start_time: 99,
  });
});

test('who joins is welcomed at once, unless he is busy', () => {
  const join = () => raised('CNotifyGuildJoin', { info: { guild_id: 7 } });
  GameCore.isInGame = true;
  // During a game the guild is stored all the same; only the return to the lobby is left out.
  expect([join(), guild.isJoin, guild.guildInfo?.guild_id]).toEqual([[], true, 7]);
  GameCore.isInGame = false;
  expect(join()[0]).toEqual(['NOTIFY_BACK_LOBBYSCENE']);
  WinMgr.showConfirm('?');
  // An open window counts as busy too.
  expect(join()).toEqual([]);
});

test('members come, rise and go, and their roles give them rights', () => {
  belong();
  // This message names no guild, so the stranger is not taken in. The next one names guild 7, and
  // player 4 appears in the lists.
  receive('CNotifyGuildOtherMemberJoin', { member: { user_id: STRANGER } });
  receive('CNotifyGuildOtherMemberJoin', { guild_id: 7, member: { user_id: 4, role_type: GuildRoleMember } });
  receive('CNotifyUpdateGuildMember', { member: [{ user_id: VICE, role_type: GuildRoleViceLeader, is_online: true }] });
  expect(ids(guild.memberDataList())).toEqual([LEADER, VICE, ME, 4]);
  // Not simply the list above reversed: the ranks are turned round, but ME stays before 4, as
  // equals keep their order.
  expect(ids(guild.memberDataList(SortType.UP))).toEqual([ME, 4, VICE, LEADER]);
  // Those who are offline come first. Within each half the order of arrival counts and not the
  // rank, so ME stands before the vice leader.
  expect(ids(guild.memeberDataStatus())).toEqual([LEADER, 4, ME, VICE]);
  const mayApprove = (id?: number) => guild.hasRight(gameconf.GuildRoleRightsType.GuildRoleRightsApproval, id);
  // Without an id the question is about the player himself, and somebody who is no member has no
  // rights.
  expect([mayApprove(VICE), mayApprove(), mayApprove(STRANGER), guild.leaderId]).toEqual([true, false, false, LEADER]);

  const promote = (user_id: number) =>
    raised('CNotifyGuildUpdateMemberRoleType', { user_id, role_type: GuildRoleViceLeader });
  // The entries are evaluated from left to right, so the last one already sees the promotion. A
  // change of role refreshes the list without rebuilding it.
  expect([promote(ME), promote(STRANGER), mayApprove()]).toEqual([[BASE, list(MEMBER, false)], [], true]);
  expect(raised('CNotifyGuildLeaderChange', { old_leader_user_id: LEADER, new_leader_user_id: 4 })).toEqual([
    BASE,
    list(All, true),
  ]);
  // The old leader falls to plain member and now stands last, behind both vice leaders.
  expect([guild.isLeader(4), ids(guild.memberDataList())]).toEqual([true, [4, ME, VICE, LEADER]]);

  const leave = (user_id: number) => raised('CNotifyGuildMemberLeave', { user_id });
  // Four members less the vice leader make 3; the stranger's leave changes nothing and raises
  // nothing.
  expect([leave(VICE), leave(STRANGER), guild.membelTotal]).toEqual([[BASE, list(MEMBER, true)], [], 3]);
});

// A leave without a user_id is the player's own. With the reason DISBAND it ends the guild for
// him, though the id is the leader's.
test.each([
  ['his own leave', {}, true],
  [
    'his removal before the members are known',
    { user_id: ME, why: gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_KICK },
    false,
  ],
  ['its end', { user_id: LEADER, why: gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_DISBAND }, true],
])('%s leaves nothing of a guild, and no window', (_, leave, knowsMembers) => {
  if (knowsMembers) belong();
  WinMgr.showConfirm('?');
  // From here on the parts of the store are filled one after another. The comparison with a fresh
  // store can only catch a forgotten field that holds something, so new state in UserGuildData
  // should be filled here too.
  receive('CNotifyGuildJoin', { info: { guild_id: 7 } });
  receive('CNotifyGuildEventLog', { user_infos: players(VICE), guild_logs: [{}], guild_member_logs: [{}] });
  receive('CNotifyGuildUpdateJoinApplyList', { apply_infos: players(STRANGER) });
  receive('CRespGuildQueryInfo', { guild_info: { guild_id: 8 } });
  receive('CRespGuildUserGuildInfo', { user_id: STRANGER });
  receive('CRespGuildRecommendRecruit', { user_infos: players(STRANGER) });
  guild.updateShopItems(gamedef.PersonalShop.create({ shop_items: { 1: {} } }).shop_items);
  guild.updateRecommentData([gamedef.GuildInfo.create()]);
  guild.updateGuildInviteUser(cmsg.CNotifyGuildInvite_InviteData.create({ guild_id: 8 }));

  expect(raised('CNotifyGuildMemberLeave', leave)).toContainEqual(['NOTIFY_BACK_LOBBYSCENE']);
  // A new UserGuildData is the measure for an empty one, and the window opened above must be
  // closed.
  expect([guild, WinMgr.lastPopup]).toEqual([new UserGuildData(), undefined]);
});

test.each([
  ['the workshop', () => enter('workshopscene')],
  ['a room', () => Object.assign(TableDataMgr.instance, { tableId: 5 })],
])('who is removed while he is in %s loses his guild, but no window', (_, go) => {
  // The guild is joined before the player goes off, and the window is opened last, so it belongs
  // to the place he is in.
  belong();
  go();
  WinMgr.showConfirm('?');
  expect(raised('CNotifyGuildMemberLeave', { user_id: ME })).toEqual([]);
  expect([guild.guildInfo, !!WinMgr.lastPopup]).toEqual([undefined, true]);
});

test('applications are added, deleted, and wiped only by an empty answer without an error', () => {
  const update = (add: number[], delete_user_ids: number[] = []) =>
    raised('CNotifyGuildUpdateJoinApplyList', { apply_infos: players(...add), delete_user_ids });
  expect([update([1, 2]), update([1]), update([], [1])]).toEqual(
    [true, false, true].map((changed) => [BASE, list(All, changed)]),
  );
  // An answer with entries adds to the list: 3 joins the 2 that was left, and does not replace it.
  expect(raised('CRespGuildJoinApplyList', { apply_infos: players(3) })).toEqual([BASE, list(APPLYLIST, true)]);
  // This answer is empty as well, but it carries an error and must not be taken for an empty list.
  receive('CRespGuildJoinApplyList', { error_code: 1009 });
  expect(ids(guild.applyDataList)).toEqual([2, 3]);
  receive('CRespGuildJoinApplyList');
  expect(guild.applyDataList).toEqual([]);
});

test('somebody whom the log names is asked for once, if the log lacks his looks', () => {
  // User 1 comes with his avatar_data and user 2 without.
  receive('CNotifyGuildEventLog', {
    user_infos: [{ user_id: 1, avatar_data: {} }, { user_id: 2 }],
    guild_logs: [{ param1: 1 }],
  });
  // Later parts of the log are appended. This one names user 2, whose looks are still missing, and
  // user 1, who is known by now.
  receive('CNotifyGuildEventLog', { guild_logs: [{ param1: 2 }], guild_member_logs: [{ user_id: 1 }] });
  expect([guild.getGuildLog(), guild.getMemberLog()]).toMatchObject([[{ param1: 1 }, { param1: 2 }], [{ user_id: 1 }]]);
  // The id 0 means nobody and leads to no request. User 2 stays undefined until his looks are
  // known, and asking for him twice must still send a single request.
  expect([0, 1, 2, 2].map((id) => guild.getEventUserInfos(id)?.user_id)).toEqual([undefined, 1, undefined, undefined]);
  expect(ids(sent('CReqUserSimpleInfo'))).toEqual([2]);
  receive('CRespUserSimpleInfo', { info: { user_id: 2, nickname: '阿离', avatar_data: {} } });
  expect(guild.getEventUserInfos(2)).toMatchObject({ user_id: 2, nickname: '阿离' });
});

test('other guilds and their players are kept for a minute', () => {
  // The refusal carries guild info, which must not be stored.
  receive('CRespGuildQueryInfo', { error_code: 1009, guild_info: { guild_id: 8 } });
  expect(guild.getGuildInfo(8)).toBeUndefined();
  expect(raised('CRespGuildQueryInfo', { guild_info: { guild_id: 8 } })).toEqual([['NOTIFY_GUILD_INFO', 8]]);
  receive('CNotifyGuildUpdateActivity', { guild_id: 8, week_activity_score: { 5: 70 } });
  expect(guild.getGuildInfo(8)?.week_activity_score).toEqual({ 5: 70 });

  const mayAsk = () => [guild.reqCheckTimeGuildUserInfo(STRANGER), guild.recommentIsDirty, guild.recommentUserIsDirty];
  // The first question about a player is allowed and starts his wait by itself, so the second is
  // refused even before an answer has come.
  expect([mayAsk(), mayAsk()[0]]).toEqual([[true, true, true], false]);
  // An empty list of guilds is an answer too and starts the wait.
  guild.updateRecommentData([]);
  expect(raised('CRespGuildUserGuildInfo', { user_id: STRANGER, name: '星火' })).toEqual([['NOTIFY_USERGUILD_INFO']]);
  // For recruits the server sets the time of the next request itself, here 60 seconds ahead to
  // match the others.
  const recruits = { user_infos: players(4), next_recommend_time: GameCore.serverTimeStamp + 60 };
  expect(raised('CRespGuildRecommendRecruit', recruits)).toEqual([list(RECOMMON, true)]);
  expect([guild.getUserGuildInfo(STRANGER)?.name, ids(guild.recommendRecruitList)]).toEqual(['星火', [4]]);
  GameCore.serverTimeStamp += 60;
  // At exactly 60 seconds nothing may be asked again; it takes one second more. A refused question
  // does not start the wait anew, or the check below would fail.
  expect(mayAsk()).toEqual([false, false, false]);
  GameCore.serverTimeStamp++;
  expect(mayAsk()).toEqual([true, true, true]);
});

test("the guild's shop takes new stock only for its own goods", () => {
  const shop_type = gameconf.ShopType.STZhanGong;
  receive('CNotifyPersonalShopUpdate', {
    shop: { shop_type, shop_items: { 1: { left_count: 1 }, 2: { left_count: 1 } } },
  });
  const stock = { shop_type, shop_items: { 1: { left_count: 0 }, 3: { left_count: 5 } } };
  expect(raised('CNotifyPersonalShopUpdateShopItemInfo', stock)).toEqual([['NOTIFY_UPDATE_PERSON_SHOP']]);
  // Item 1 is sold out, item 2 was not in the message and keeps its stock, and item 3 is no goods
  // of this shop, so its 5 pieces are ignored.
  expect([1, 2, 3].map((id) => guild.getShopItemCanBuy(id))).toEqual([false, true, false]);
});

test('an invitation becomes a private line of chat', () => {
  const added = vi.spyOn(SocialDataMgr.instance, 'addChatMsg');
  // Without invite_data there is nothing to show, so this message must add no line.
  receive('CNotifyGuildInvite');
  receive('CNotifyGuildInvite', { invite_data: { guild_id: 8, guild_name: '星火', user_id: STRANGER } });
  const chat_message = { sender: { user_id: STRANGER }, param: { guild: { id: 8, name: '星火' } } };
  // The guild's id and name travel in the param of the message, and the one who invites appears as
  // its sender.
  expect(added.mock.calls).toMatchObject([[{ chat_message }]]);
});
