/*
 * Tests the player's own guild window, its mail window and its log texts against a simulated
 * server. openOwnGuild opens the window on the named tab and hands back the server's account,
 * guild and world, so a test can change the server's state directly or push a message with
 * receive. Time moves through pass, and delayed steps such as the seal of the sign-in take effect
 * only once enough of it has run. The last test opens no window and calls the text functions
 * directly.
 */
import { expect, test } from 'vitest';
import { RichText } from '#engine';
import { gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  nodeNamed,
  pass,
  receive,
  sent,
  shownBelow,
  signIn,
  tap,
  tapTwice,
  useGame,
  write,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { leaveGuild } from '../../../../server/guild/guilds.ts';
import { openOwnGuild } from '../testing.ts';
import { guildLogText, memberLogText } from './logTexts.ts';

const { GuildRoleLeader, GuildRoleMember } = gameconf.GuildRoleType;
const { LEAVE_GUILD_REASON_KICK } = gamedef.LeaveGuildReason;
const DAY = 24 * 3600;

useGame();

const isShown = (name: string) => shownBelow(WinMgr.lastPopup!).some((node) => node.name === name);
/**
 * Keeps the order of the names and drops the hidden ones, so an empty array means that the player
 * may manage nothing.
 */
const managing = () => ['rename', 'notice', '设置', '群发'].filter(isShown);

test('what an officer may do comes with the member list, if that is late, and goes with his office', () => {
  const { user } = signIn().data;
  receive('CNotifyGuildData', { info: { guild_id: 7, name: '云顶', flag_id: 1, emblem_id: 1 } });
  WinMgr.showWin(WinMgr.MyGuildWin, WinMgr.None);
  pass(0.5);
  expect([managing(), sent('CReqGuildJoinApplyList')]).toEqual([[], []]);
  const list = () =>
    receive('CNotifyGuildMemberList', {
      members: [{ user_id: user.user_id, role_type: GuildRoleLeader }],
      is_finished: true,
    });
  list();
  // The second list brings a role that the window already knows, so the two requests below must
  // stay at one each.
  list();
  expect(managing()).toHaveLength(4);
  expect([sent('CReqGuildJoinApplyList').length, sent('CReqGuildRecommendRecruit').length]).toEqual([1, 1]);
  receive('CNotifyGuildLeaderChange', { old_leader_user_id: user.user_id, new_leader_user_id: 1 });
  expect(managing()).toEqual([]);
});

test('the sign-in goes out once, when the seal is set, whatever is told of quests meanwhile', () => {
  openOwnGuild('公会动态');
  tapTwice('signIn');
  // News of the same quest arrives between the tap and the end of the seal. It must neither send
  // the request early nor add a second one.
  GameCore.emit(GameCore.NOTIFY_QUESTDATA, 24);
  expect(sent('CReqQuestReward')).toEqual([]);
  pass(2);
  expect(sent('CReqQuestReward')).toMatchObject([{ quest_id: 24 }]);
  tap('take');
  expect(canPress('signIn')).toBe(false);
});

test('whoever closes the window while the seal is being set is signed in', () => {
  openOwnGuild('主页');
  tap('signIn');
  // The window is gone before the delay is over, so the request must not depend on the window
  // still being there.
  WinMgr.clear();
  pass(2);
  expect(sent('CReqQuestReward')).toMatchObject([{ quest_id: 24 }]);
});

test('after a lost line the window knows its guild again, or closes if the player has none any more', () => {
  const { account, guild, world } = openOwnGuild('成员动态');
  const lose = (meanwhile = () => {}) => {
    // Runs while the line is down, so the client can learn of the change only from what it
    // restores afterwards.
    account.session?.drop();
    meanwhile();
    pass(8);
  };
  lose(() => {
    guild.info.notice = '新的一天';
  });
  // The first request for the member list belongs to the opening, the second to the restoring.
  expect([textsOf(nodeNamed('guildCard')).includes('新的一天'), sent('CReqGuildMemberList').length]).toEqual([true, 2]);
  lose(() => leaveGuild(world, guild, account.data.user.user_id, LEAVE_GUILD_REASON_KICK));
  expect([UserDataMgr.guildData.guildInfo, WinMgr.getWin(WinMgr.MyGuildWin)]).toEqual([undefined, undefined]);
});

test('the end of an idle guild is counted down in its last two days, but not over the currencies', () => {
  openOwnGuild('主页');
  const warning = () => shownBelow(nodeNamed('disband')).flatMap((node) => node.component(RichText)?.text ?? []);
  const endIn = (seconds: number) => {
    // The guild ends three days after the start time. For endIn(2 * DAY) the start lies one day
    // back, which is just too early for a warning; one second less leaves 172799 seconds, shown as
    // 47:59:59. At 0 the warning still stands, at -1 it is gone.
    const auto_disband_start_time = GameCore.serverTimeStamp + seconds - 3 * DAY;
    receive('CNotifyGuildUpdateAutoDisbandStartTime', { auto_disband_start_time });
    return warning().length;
  };
  expect([endIn(2 * DAY), endIn(-1), endIn(0), endIn(2 * DAY - 1)]).toEqual([0, 0, 1, 1]);
  expect(warning()[0]).toContain('47:59:59');
  // The shop shows the currencies where the warning has its place; the members' tab gives the
  // place back, and the countdown has gone on meanwhile.
  tap('商店');
  pass(1);
  expect(warning()).toEqual([]);
  tap('成员');
  expect(warning()[0]).toMatch(/47:59:5\d/);
});

test('a letter to all members goes out once for a double tap, and stays, but shows what the next one costs', () => {
  const { account, guild } = openOwnGuild('主页');
  const me = guild.members.get(account.data.user.user_id)!;
  me.role_type = GuildRoleLeader;
  WinMgr.showWin(WinMgr.GuildMail, WinMgr.None);
  pass(0.5);
  // A space and 400 characters arrive as 299, which fits a cut to 300 that counts the space,
  // followed by trimming.
  write('content', ` ${'长'.repeat(400)}`);
  tap('send');
  // Neither a missing subject nor one of mere spaces may send the letter.
  write('subject', '  ');
  tap('send');
  expect(sent('CReqMailSend')).toEqual([]);
  write('subject', ' 集合 ');
  expect(isShown('price')).toBe(false);
  tap('send', 0.1);
  tap('send');
  expect(sent('CReqMailSend')).toMatchObject([{ subject: '集合', content: '长'.repeat(299), send_type: 2 }]);
  expect(textsOf(WinMgr.lastPopup)).toContain(' 集合 ');
  expect([canPress('send'), isShown('price')]).toEqual([true, true]);
  tap('send');
  // Changes the role on the server only, so the window still sends the third letter; its button
  // must be usable again afterwards.
  me.role_type = GuildRoleMember;
  tap('send');
  expect([sent('CReqMailSend').length, canPress('send')]).toEqual([3, true]);
  const showsPriceAfter = (seconds: number) => {
    WinMgr.clear();
    // With 0 seconds the price is back in a newly opened window, so it doesn't hang on the old
    // one; seven days later it is gone.
    GameCore.serverTimeStamp += seconds;
    WinMgr.showWin(WinMgr.GuildMail, WinMgr.None);
    pass(0.5);
    return isShown('price');
  };
  expect([showsPriceAfter(0), showsPriceAfter(7 * DAY)]).toEqual([true, false]);
});

test('log lines name players as they call themselves, and show what they can', () => {
  // The name holds both markup and a placeholder: the first must be escaped, the second must not
  // be filled in.
  const user = { nickname: '<b>{2}', gender: gameconf.GenderType.GTMale };
  // Takes out real tags but leaves escaped ones. The dash makes a missing text differ from an
  // empty one.
  const plain = (text = '-') => text.replace(/<[^>]*>/g, '');
  const guildLog = (log_type: number, param1 = 0, who: typeof user | undefined = user) =>
    plain(guildLogText(gamedef.GuildLog.create({ log_type, param1 }), who));
  const feat = (fields: Partial<gamedef.GuildMemberLog>) =>
    plain(memberLogText(gamedef.GuildMemberLog.create(fields), user));
  expect([guildLog(1), guildLog(5, 2), guildLog(4, 7, undefined), guildLog(9)]).toEqual([
    '玩家&lt;b&gt;{2}创建了公会。',
    '玩家&lt;b&gt;{2}的职位变更为副会长',
    '公会等级已提升至7;',
    '',
  ]);
  // The ids of -1 match nothing and leave a gap in the sentence, as the comma after the second
  // name shows, instead of breaking the line.
  expect([feat({ log_type: 1, hero_ids: [1, 2, -1] }), feat({ log_type: 4, game_mode_id: -1 })]).toEqual([
    '&lt;b&gt;{2}通过招募获得超稀有神灵：宙斯,波塞冬,，大家一起恭喜他吧！',
    '&lt;b&gt;{2}在模式中获得MVP，实力强大！',
  ]);
});
