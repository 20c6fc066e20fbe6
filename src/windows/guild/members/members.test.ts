/*
 * Tests the member list, applications, recruits and the appointing of roles by what a player sees
 * and taps. Each test signs in afresh in a bare scene, plays the server with `receive`, lets time
 * run with `pass`, and then compares the shown texts or the messages found by `sent`. Time has to
 * pass before rows are read, because the view makes its tabs after a short delay.
 */
import { beforeEach, expect, test } from 'vitest';
import { Node, stage } from '#engine';
import { gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  enter,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  shownBelow,
  signIn,
  tap,
  toasts,
} from '#src/testing.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { layer, textsOf, useBareScene } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GuildMemberItemComp } from './guildMemberItemComp.ts';
import { GuildMemberViewCtrl } from './guildMemberViewCtrl.ts';

const { GuildRoleLeader: LEADER, GuildRoleViceLeader: VICE, GuildRoleMember: MEMBER } = gameconf.GuildRoleType;
const HOUR = 3600;
/** The item that a call to everybody takes. */
const CALL = 10038;

useBareScene();
beforeEach(() => {
  signIn('normal');
  enter('bare');
});

const myId = () => GameCore.myUserData?.userId ?? 0;
type Member = Partial<gamedef.GuildMemberInfo>;
/** The player comes first; the others have the ids 1, 2 and so on. */
function tellMembers(role: gameconf.GuildRoleType, ...others: Member[]) {
  // The index serves as id and for the name, and given fields override these defaults: an empty
  // object becomes 友1 with the id 1 and the plain role, while the player at index 0 keeps his own
  // id.
  const members = [{ user_id: myId(), role_type: role, nickname: '我' }, ...others].map((member, i) => ({
    user_id: i,
    role_type: MEMBER,
    nickname: `友${i}`,
    ...member,
  }));
  // An open view ignores a member list that isn't marked as finished.
  receive('CNotifyGuildMemberList', { members, is_finished: true });
  pass(0.5);
}
function openTab() {
  const place = new Node('tab');
  place.setSize(1330, 786);
  layer('content').addChild(place);
  const ctrl = place.addComponent(GuildMemberViewCtrl);
  ctrl.init();
  // Long enough for the two steps that the view waits before it makes its tabs.
  pass(0.5);
  return ctrl;
}
const rows = () => nodeNamed('tab').componentsBelow(GuildMemberItemComp);
const names = () =>
  rows()
    .map(({ data }) => data.nickname)
    .join(' ');
const tabs = () => textsOf(nodeNamed('topTabs')).join(' ');

test.each<[string, string, Member]>([
  ['在线', '30 20 500', { is_online: true, total_merit: 500 }],
  ['离线', '0 0 0', { week_data_map: {} }],
  ['离线', '30 20 0', { last_offline_time: -57 }],
  ['1小时前', '30 20 0', { last_offline_time: -61 * 60 }],
])('a member who is "%s" has the merits %s', (status, merits, { last_offline_time, ...member }) => {
  // The Unix epoch fell on a Thursday, so taking off 4 days makes the weeks turn on Monday, UTC.
  // At the epoch itself the floor of -4/7 is -1, and adding 2 makes that week number 1.
  const week = Math.floor((GameCore.serverTimeStamp - 4 * 24 * HOUR) / (7 * 24 * HOUR)) + 2;
  const data = gamedef.GuildMemberWeekData.create({ activity_score: 30, merit: 20 });
  // The table counts in seconds from now: -57 lies within the minute that is shown as plain
  // offline, -61 * 60 is just over an hour ago. An undefined value stays undefined.
  const since = last_offline_time && GameCore.serverTimeStamp + last_offline_time;
  // `member` is spread last, so an empty `week_data_map` replaces the filled one and the weekly
  // figures have to be 0.
  tellMembers(LEADER, { week_data_map: { [week]: data, [week - 1]: data }, last_offline_time: since, ...member });
  openTab();
  // Row 0 is the player, who leads the guild here; the member in question comes after him.
  const { activeScore, weekScore, totalScore, onlineStatus } = rows()[1];
  expect([onlineStatus.text, [activeScore, weekScore, totalScore].map(({ text }) => text).join(' ')]).toEqual([
    status,
    merits,
  ]);
});

test('the lists that a role may see come with the members', () => {
  const ctrl = openTab();
  // The player has no role yet, so only the tab that needs no right is there.
  expect([tabs(), textsOf(nodeNamed('noFlag'))]).toEqual(['成员列表', ['暂无玩家']]);
  tellMembers(LEADER, {});
  expect([tabs(), names()]).toEqual(['成员列表 审核列表 推荐招募', '我 友1']);
  expect(shownBelow(nodeNamed('tab')).some(({ name }) => name === 'noFlag')).toBe(false);

  // What has changed meanwhile is there when the tab is shown again, and when a window that covered it closes.
  ctrl.hide();
  // Arrives while the tab is hidden, so the row has to be gone once `init` shows it again.
  receive('CNotifyGuildMemberLeave', { user_id: 1 });
  ctrl.init();
  pass(0.5);
  expect(names()).toBe('我');
  // This time the node is switched off without `hide`, and `onEnable` has to catch up without
  // `init`.
  ctrl.node.active = false;
  receive('CNotifyGuildOtherMemberJoin', { guild_id: 1, member: { user_id: 7, nickname: '新人', role_type: MEMBER } });
  ctrl.node.active = true;
  pass(0.5);
  expect(names()).toBe('我 新人');
});

test('members are sorted by role and by presence, in a direction that each tap turns', () => {
  // By id, 1 is vice leader and online, 2 is leader and offline, and 3 is a plain member and
  // online.
  tellMembers(MEMBER, { role_type: VICE, is_online: true }, { role_type: LEADER }, { is_online: true });
  openTab();
  expect([tabs(), names()]).toEqual(['成员列表', '友2 友1 我 友3']);
  // From role downwards the four taps lead to state up, state down, role up and role down, so the
  // last order equals the first.
  const orders = ['状态', '状态', '职位', '职位'].map((caption) => {
    tap(caption);
    return names();
  });
  expect(orders).toEqual(['友1 友3 我 友2', '我 友2 友1 友3', '我 友3 友1 友2', '友2 友1 我 友3']);
});

test('the menu stands beside the touched member and on the screen, as often as he is touched', () => {
  // With the player that makes 41 rows, the last of which has the index 40.
  tellMembers(LEADER, ...Array.from({ length: 40 }, () => ({})));
  const ctrl = openTab();
  const menu = () =>
    shownBelow(ctrl.node)
      .find(({ name }) => name === 'tableMeunViewMobie')
      ?.worldBox();
  const touch = (row: GuildMemberItemComp) => {
    finger.tap(row.node);
    pass(0.1);
    const [box, own] = [menu(), row.node.worldBox()];
    if (!box) return 'no menu';
    // The menu has to cover the row's whole height and lie in the right half of the screen.
    const isBeside = box.y <= own.y && box.y + box.height >= own.y + own.height && box.x > 0;
    // The world's origin is the middle of the screen, so its edges are at -450 and 450.
    const isOnScreen = box.y > -450 && box.y + box.height < 450 && box.x + box.width < stage.world.width / 2;
    return isBeside && isOnScreen;
  };
  // The second tap finds the menu open: the list hides it first, and then the row shows it again.
  expect([touch(rows()[0]), touch(rows()[0])]).toEqual([true, true]);
  tap('查看信息');
  expect(menu()).toBeUndefined();
  WinMgr.clear();
  pass(0.5);
  expect(touch(rows()[0])).toBe(true);

  nodeNamed('members').componentBelow(ListViewCtrl)?.scrollToBottom();
  pass(0.5);
  expect([menu(), touch(rows()[40])]).toEqual([undefined, true]);
  // Scrolling moves the row away from beside the menu, so the menu has to go.
  finger.wheel(rows()[40].node, -100);
  pass(0.5);
  expect(menu()).toBeUndefined();
});

test('applicants are answered, and recruits are invited, once each', () => {
  tellMembers(LEADER);
  openTab();
  receive('CNotifyGuildUpdateJoinApplyList', {
    apply_infos: [1, 2].map((user_id) => ({ user_id, nickname: '旅人', rank: 1 })),
  });
  receive('CRespGuildRecommendRecruit', { user_infos: [{ user_id: 3, nickname: '独行客', level: 20, rank: 5 }] });
  tap('审核列表');
  expect(textsOf(nodeNamed('guildPlayerItem'))).toEqual(['0', '旅人', '拒绝', '同意加入']);
  finger.tap(nodeNamed('apply'));
  // The first reply hasn't been answered, so this one mustn't be sent.
  tap('reject');
  expect(sent('CReqGuildJoinApplyReply')).toMatchObject([{ agree: true, user_id: 2 }]);

  tap('推荐招募');
  expect(textsOf(nodeNamed('guildPlayerItem'))).toEqual(['20', '独行客', '邀请']);
  tap('apply');
  expect(sent('CReqGuildInvite')).toMatchObject([{ user_id: 3, invite_all_user: false }]);
  receive('CRespGuildInvite');
  expect(toasts().at(-1)).toBe('邀请成功');
  // As a member he is left out of the recruits, which empties the list.
  receive('CNotifyGuildOtherMemberJoin', { guild_id: 1, member: { user_id: 3, nickname: '独行客' } });
  pass(0.1);
  expect(textsOf(nodeNamed('noFlag'))).toEqual(['暂无玩家']);
  // The next request is due in 3 seconds: the first tap comes too early and sends nothing, the one
  // after 5 more seconds does.
  receive('CRespGuildRecommendRecruit', { next_recommend_time: GameCore.serverTimeStamp + 3 });
  tap('refresh');
  expect([sent('CReqGuildRecommendRecruit').length, textsOf(nodeNamed('noFlag'))]).toEqual([0, ['暂无玩家']]);
  pass(5);
  tap('refresh');
  expect(sent('CReqGuildRecommendRecruit')).toHaveLength(1);
});

test('a call to everybody costs a token, which is sold on the spot', () => {
  tellMembers(VICE);
  openTab();
  const call = () => {
    tap('broadcast');
    const question = textsOf(nodeNamed('question')).join();
    tap('confirm');
    return question;
  };
  // Takes the token away, so the first call has to offer a purchase, and confirming that doesn't
  // send the call itself.
  receive('CNotifyDeleteItem', { item_id: [CALL] });
  expect(call()).toContain('确定消耗1000金币购买公会招募令* 1吗？');
  expect(sent('CReqGuildInvite')).toEqual([]);
  // The server has sold it.
  WinMgr.clear();
  pass(0.5);
  expect(call()).toContain('发布公会招募，需消耗公会招募令x1');
  expect(sent('CReqGuildInvite')).toMatchObject([{ user_id: 0, invite_all_user: true }]);
});

test('a leader has to stay; anybody else leaves after a question', () => {
  tellMembers(LEADER);
  openTab();
  tap('leave');
  tap('confirm');
  expect(sent('CReqGuildLeave')).toEqual([]);
  // Without the leadership the other two tabs go, and leaving becomes possible.
  receive('CNotifyGuildLeaderChange', { old_leader_user_id: myId(), new_leader_user_id: 1 });
  pass(0.1);
  expect(tabs()).toBe('成员列表');
  tap('leave');
  tap('confirm');
  expect(sent('CReqGuildLeave')).toHaveLength(1);
});

test('another role is appointed at once, but the guild is handed over after a question', () => {
  // The name holds markup and a placeholder, and both have to reach the question as plain
  // characters.
  tellMembers(LEADER, { nickname: '<b>{1}</b>' });
  const win = WinMgr.showWin(WinMgr.GuildRoleSetWin, WinMgr.None, 1);
  pass(0.5);
  const roles = shownBelow(nodeNamed('roles')).filter(({ name }) => name === 'guildRoleItem');
  const choose = (role: number) => {
    // The rows stand in the order leader, vice leader, member, so a role's value less one is its
    // index.
    finger.tap(roles[role - 1]);
    return canPress('appoint');
  };
  // Only a role other than the present one, here that of a plain member, can be appointed.
  expect([canPress('appoint'), choose(VICE), choose(MEMBER), choose(VICE)]).toEqual([false, true, false, true]);
  tap('appoint');
  expect(sent('CReqGuildSetRoleType')).toMatchObject([{ user_id: 1, role_type: VICE }]);
  // The news make the chosen role the present one, so the button goes off again.
  receive('CNotifyGuildUpdateMemberRoleType', { user_id: 1, role_type: VICE });
  expect([canPress('appoint'), choose(LEADER)]).toEqual([false, true]);
  tap('appoint');
  expect(textsOf(nodeNamed('question')).join()).toContain('转让给&lt;b&gt;{1}&lt;/b&gt;， 转让后成为成员');
  tap('confirm');
  expect(sent('CReqGuildSetRoleType')).toMatchObject([{}, { user_id: 1, role_type: LEADER }]);
  expect(win).toBeDefined();
});
