/*
 * Plays through the ways into a guild and out of it: applying, inviting, being appointed, removed
 * or sent by the clock. Real players act through signed-in clients, while scripted ones answer by
 * timers, so the tests advance the clock to see them decide. Most begin with annaAndBen and then
 * change guild records directly where a request would be a detour. The expected numbers are the
 * error codes of refusals, with 0 for success.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { scriptedId } from '../people/people.ts';
import { serverForTest, TestPlayer } from '../testing.ts';
import type { World } from '../world.ts';
import { type Guild, guildOf, joinGuild, newGuild } from './guilds.ts';
import { applyTo } from './membership.ts';

const { GuildRoleLeader: LEADER, GuildRoleViceLeader: VICE, GuildRoleMember: MEMBER } = gameconf.GuildRoleType;
const { GuildJoinPolicyOpen: OPEN, GuildJoinPolicyValidate: ASKS } = gameconf.GuildJoinPolicyType;
/** He is in no guild, like every fifth scripted player. */
const [LONER, OTHER_LONER] = [4, 9].map(scriptedId);

const memberOf = ({ members }: Guild, id: number) => members.get(id) as gamedef.GuildMemberInfo;
const idOf = (world: World, name: string) => world.account(name).data.user.user_id;

/** Anna leads a guild of one; Ben is in none. */
async function annaAndBen(join_policy_type = ASKS) {
  const server = await serverForTest({ timeStands: true });
  const { world } = server;
  const [anna, ben] = ['normal anna', 'normal ben'].map((name) => idOf(world, name));
  const guild = newGuild(world, { name: '云顶', join_policy_type });
  joinGuild(world, guild, anna);
  // joinGuild brings in plain members, so her rank is set by hand. Her joining alone has also
  // started the timers for scripted applicants, as it would for a founder.
  memberOf(guild, anna).role_type = LEADER;
  const leader = await TestPlayer.signIn(server, 'normal anna');
  const guest = await TestPlayer.signIn(server, 'normal ben');
  return { server, world, guild, anna, ben, leader, guest };
}
const codeOf = async (answer: Promise<{ error_code: number }>) => (await answer).error_code;
const rolesOf = ({ members }: Guild) => [...members.values()].map(({ user_id, role_type }) => [user_id, role_type]);

test('an applicant is told of, accepted, and removed again', async () => {
  const { world, guild, ben, leader, guest } = await annaAndBen();
  // Called directly, this skips the checks on level and room that CReqGuildJoinApply makes.
  applyTo(world, guild, ben);
  expect((await leader.hear('CNotifyGuildUpdateJoinApplyList')).apply_infos).toMatchObject([
    { user_id: ben, level: 30 },
  ]);
  expect((await leader.ask('CReqGuildJoinApplyList')).apply_infos).toHaveLength(1);

  expect(await leader.ask('CReqGuildJoinApplyReply', { user_id: ben, agree: true })).toMatchObject({
    error_code: 0,
    user_id: ben,
  });
  expect(leader.names).toContain('CNotifyGuildOtherMemberJoin');
  expect((await guest.hear('CNotifyGuildJoin')).info?.member_count).toBe(2);

  expect(await codeOf(leader.ask('CReqGuildRemoveMember', { user_id: ben }))).toBe(0);
  // The one who leaves hears the message without an id, which arrives as 0; the members who stay
  // hear it with his id.
  expect(await guest.hear('CNotifyGuildMemberLeave')).toMatchObject({
    user_id: 0,
    why: gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_KICK,
  });
  expect(guildOf(world, ben)).toBeUndefined();
});

test('what can no longer be is refused, and changes nothing', async () => {
  const { world, guild, anna, ben, leader, guest } = await annaAndBen();
  const reply = (user_id: number, agree = true) => codeOf(leader.ask('CReqGuildJoinApplyReply', { user_id, agree }));
  const appoint = (user_id: number, role_type: gameconf.GuildRoleType) =>
    codeOf(leader.ask('CReqGuildSetRoleType', { user_id, role_type }));

  // In turn: Ben hasn't applied, Ben is no member, and Anna can't change her own role.
  expect([await reply(ben), await appoint(ben, VICE), await appoint(anna, MEMBER)]).toEqual([60014, 60018, 60021]);
  applyTo(world, guild, ben);
  // Turning Ben down deletes his application, so a later yes finds none.
  expect([await reply(ben, false), await reply(ben)]).toEqual([0, 60014]);
  applyTo(world, guild, LONER);
  // Joining elsewhere wipes the loner's application here. The reply then reports his other guild
  // instead of a missing application.
  joinGuild(world, newGuild(world, { name: '别处' }), LONER);
  expect([await reply(LONER), await codeOf(leader.ask('CReqGuildInvite', { user_id: LONER }))]).toEqual([60017, 60017]);

  const people = Array.from({ length: 120 }, (_, number) => scriptedId(number)).filter((id) => !guildOf(world, id));
  // Nineteen and Anna make twenty, which fills a guild of level 1. Ben can still be put among the
  // applicants, since applyTo leaves the question of room to its caller, but accepting him is
  // refused.
  for (const id of people.slice(0, 19)) joinGuild(world, guild, id);
  applyTo(world, guild, ben);
  expect([await reply(ben), guildOf(world, ben)]).toEqual([60012, undefined]);
  const [first, second, third] = people;
  // Two vice leaders fit at this level; the third is one too many.
  expect([await appoint(first, VICE), await appoint(second, VICE), await appoint(third, VICE)]).toEqual([0, 0, 60020]);

  // Whoever has handed the guild over has lost his rights.
  expect(await appoint(first, LEADER)).toBe(0);
  // Anna is a plain member now, so both requests fail on her rights before anything else is looked
  // at.
  expect([await appoint(second, MEMBER), await reply(ben)]).toEqual([60019, 60019]);
  expect(await codeOf(guest.ask('CReqGuildRecommendRecruit'))).toBe(60002);
  // The members keep the order in which they came; a change of role moves nobody.
  expect(rolesOf(guild).slice(0, 4)).toEqual([
    [anna, MEMBER],
    [first, LEADER],
    [second, VICE],
    [third, MEMBER],
  ]);
});

test('who waits for an answer gets in by a new scripted leader, or once the guild is open to all', async () => {
  const { world, guild, ben, leader, guest } = await annaAndBen();
  // The guild's record serves as the request because it holds the guild_id. The second try finds
  // the first still waiting.
  const apply = () => codeOf(guest.ask('CReqGuildJoinApply', guild.info));
  expect([await apply(), await apply()]).toEqual([0, 60013]);
  joinGuild(world, guild, LONER);
  // Handing over to a scripted leader starts a timer for each waiting applicant, Ben among them.
  // Three seconds are just what it takes.
  await leader.ask('CReqGuildSetRoleType', { user_id: LONER, role_type: LEADER });
  world.clock.advance(3);
  expect(guildOf(world, ben)).toBe(guild);

  await guest.ask('CReqGuildLeave');
  const other = newGuild(world, { name: '别处', join_policy_type: ASKS });
  applyTo(world, other, ben);
  // Ben's application is still there, but an open guild doesn't hold that against him: asking
  // again takes him in.
  other.info.join_policy_type = OPEN;
  expect([await codeOf(guest.ask('CReqGuildJoinApply', other.info)), guildOf(world, ben)]).toEqual([0, other]);
});

test('a vice leader removes members, but nobody of his own rank or above', async () => {
  const { world, guild, anna, ben, guest } = await annaAndBen();
  for (const id of [ben, LONER, OTHER_LONER]) joinGuild(world, guild, id);
  memberOf(guild, ben).role_type = memberOf(guild, LONER).role_type = VICE;
  const remove = (user_id: number) => codeOf(guest.ask('CReqGuildRemoveMember', { user_id }));
  // Anna stands above Ben and the loner beside him, so both are refused; the other loner is a
  // plain member and goes.
  expect([await remove(anna), await remove(LONER), await remove(OTHER_LONER)]).toEqual([60024, 60024, 0]);
  expect(rolesOf(guild)).toEqual([
    [anna, LEADER],
    [ben, VICE],
    [LONER, VICE],
  ]);
});

test('players without a guild are recommended; a scripted one accepts, a real one is asked', async () => {
  const { server, world, guild, ben, leader, guest } = await annaAndBen();
  const { user_infos, next_recommend_time } = await leader.ask('CReqGuildRecommendRecruit');
  expect(user_infos.map(({ user_id }) => guildOf(world, user_id))).toEqual(Array(8).fill(undefined));
  // Ben leads the list because connected real players come before scripted ones. Anna, also
  // connected, is left out as a member of a guild.
  expect([user_infos[0].user_id, next_recommend_time]).toEqual([ben, world.clock.now + 5]);
  // The first of the two is Ben, the second a scripted player. For either, a repeated invitation
  // is refused while the first one stands.
  for (const { user_id } of user_infos.slice(0, 2)) {
    const invite = () => codeOf(leader.ask('CReqGuildInvite', { user_id }));
    expect([await invite(), await invite()]).toEqual([0, 60032]);
  }
  expect((await guest.hear('CNotifyGuildInvite')).invite_data).toMatchObject({ guild_name: '云顶', member_count: 1 });
  // The scripted player accepts after three seconds. Ben has been asked too but is no member until
  // he answers.
  world.clock.advance(5);
  expect([...guild.members.keys()].slice(1)).toEqual([user_infos[1].user_id]);
  // A new sign-in has emptied his chat.
  const back = await TestPlayer.signIn(server, 'normal ben');
  // The invitation was noted with his former connection, so on the new one he can be invited
  // again.
  expect(await codeOf(leader.ask('CReqGuildInvite', { user_id: ben }))).toBe(0);
  // The guild validates its applicants, yet the invitation takes him straight in.
  expect([await codeOf(back.ask('CReqGuildJoinApply', guild.info)), guildOf(world, ben)]).toEqual([0, guild]);
});

test('scripted players come to a guild that has just been founded', async () => {
  for (const policy of [OPEN, ASKS]) {
    const { world, guild } = await annaAndBen(policy);
    // Applicants come after 6, 15, 30 and 60 seconds, so 90 cover all four. An open guild grows
    // from 1 to 5; in the other they wait, because a real leader has to answer them.
    world.clock.advance(90);
    expect([guild.members.size, guild.applications.size]).toEqual(policy === OPEN ? [5, 0] : [1, 4]);
  }
});
