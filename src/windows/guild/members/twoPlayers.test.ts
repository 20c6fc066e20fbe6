/*
 * Plays the guild's member and applicant lists through with two players: the signed-in one, who
 * uses the real windows, and another who talks to the server by bare requests. `found` puts a
 * guild straight into the server's world, `openMembers` brings up the members tab, and `rowsOf`
 * reads a list back as text. The tests then compare what the window shows, or what the client and
 * server hold, after each side has acted.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, nodeNamed, pass, server, signIn, tap, useGame, windows } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { otherPlayer } from '#src/windows/table/testing.ts';
import { guildOf, joinGuild, newGuild } from '../../../../server/guild/guilds.ts';

useGame();

/** Founds a guild that takes nobody unasked. */
function found(leaderId: number) {
  // The guild is made in the server's world without any client request. `joinGuild` is given no
  // role, so the leader's role and the guild's `leader_id` are set by hand, and both have to name
  // the same player.
  const { world } = server;
  const join_policy_type = gameconf.GuildJoinPolicyType.GuildJoinPolicyValidate;
  const guild = newGuild(world, { name: '云顶', join_policy_type, flag_id: 1, emblem_id: 1 });
  joinGuild(world, guild, leaderId);
  const leader = guild.members.get(leaderId);
  if (leader) leader.role_type = gameconf.GuildRoleType.GuildRoleLeader;
  guild.info.leader_id = leaderId;
  return guild.info.guild_id;
}
function openMembers() {
  // Windows left from before are cleared first, so that the tap on the tab can only meet the
  // window opened here.
  WinMgr.clear();
  pass(0.5);
  WinMgr.showWin(WinMgr.MyGuildWin, WinMgr.Hide);
  pass(0.5);
  tap('成员', 1);
}
/**
 * One string for each row, its texts joined by spaces. A row holds more than the name, which is
 * why the tests look for a part of it.
 */
const rowsOf = (name: string) => nodeNamed('content', nodeNamed(name)).children.map((row) => textsOf(row).join(' '));

test('a leader accepts another player, and removes him again', () => {
  const me = signIn('normal').data.user;
  const guild_id = found(me.user_id);
  openMembers();
  const other = otherPlayer();
  other.ask('CReqGuildJoinApply', { guild_id });
  tap('审核列表', 1);
  const { nickname } = other.account.data.user;
  expect(rowsOf('outsiders')).toEqual([expect.stringContaining(nickname)]);
  tap('apply', 1);
  expect(rowsOf('outsiders')).toEqual([]);
  tap('成员列表', 1);
  // The order counts here: the leader comes first, the newly accepted player after him.
  expect(rowsOf('members')).toEqual([me.nickname, nickname].map((name) => expect.stringContaining(name)));

  finger.tap(nodeNamed('guildMemberUserItem'));
  tap('踢出成员', 1);
  expect(rowsOf('members')).toEqual([expect.stringContaining(me.nickname)]);
  // The server is asked as well, since a shorter list alone would only prove that the window has
  // changed.
  expect(guildOf(server.world, other.user_id)).toBeUndefined();
});

test('whoever is removed finds himself in the lobby, without a guild', () => {
  const { user_id } = signIn('normal').data.user;
  const other = otherPlayer();
  const guild_id = found(other.user_id);
  // The roles are turned round here: the signed-in player applies, and the other one, as leader,
  // accepts and later removes him.
  WebSocketMgr.instance.ReqGuildJoinApply(guild_id);
  pass(0.5);
  other.ask('CReqGuildJoinApplyReply', { user_id, agree: true });
  openMembers();
  expect(rowsOf('members')).toHaveLength(2);
  other.ask('CReqGuildRemoveMember', { user_id });
  // Compared as one array, so that a failure shows scene, open windows and guild data together.
  expect([stage.scene?.name, windows(), UserDataMgr.guildData.guildInfo]).toEqual(['lobbyscene', [], undefined]);
});

test('after a lost line the members and the applicants are those of now', () => {
  const { session, data } = signIn('normal');
  const guild_id = found(data.user.user_id);
  openMembers();
  const [ben, eve] = ['normal ben', 'normal eve'].map(otherPlayer);
  ben.ask('CReqGuildJoinApply', { guild_id });
  WebSocketMgr.instance.ReqGuildJoinReply(true, ben.user_id);
  pass(1);
  expect(rowsOf('members')).toHaveLength(2);
  tap('审核列表', 1);
  // Ben's leaving and Eve's application both happen while the line is down. The client can't learn
  // of them from notices and has to fetch the lists anew once it is back, for which the long
  // `pass` leaves time.
  session?.drop();
  ben.ask('CReqGuildLeave');
  eve.ask('CReqGuildJoinApply', { guild_id });
  pass(12);
  expect(rowsOf('outsiders')).toContainEqual(expect.stringContaining(eve.account.data.user.nickname));
  tap('成员列表', 1);
  expect(rowsOf('members')).toHaveLength(1);
});
