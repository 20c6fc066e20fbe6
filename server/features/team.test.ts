/*
 * Follows teams of two from invitation through search and game to their end, as the players see
 * it. newTeam signs in three players and lets Ann create the team, and startTogether brings Bob
 * in, makes him ready and starts the search. Tests call pass to let time go by in the queue and
 * server.endBattle to finish a game. The last two tests put a scripted member on one side of the
 * team, once as partner and once as leader.
 */
import { expect, test } from 'vitest';
import { cmsg, gameconf } from '#proto';
import { modeOf } from '../gathering/admission.ts';
import { playedMember, realMember } from '../gathering/member.ts';
import { Team } from '../gathering/team.ts';
import { setStars } from '../ladder.ts';
import { queueForTest } from '../matching/testing.ts';
import { looksOf } from '../people/looks.ts';
import { scriptedId, scriptedPerson } from '../people/people.ts';

const [LADDER, CASUAL] = [6, 7];
/**
 * The ids follow the order in which newTeam signs the three in.
 */
const [ANN, BOB, CAT] = [100001, 100002, 100003];
const { USER_ID, ALL_USER } = cmsg.CReqTeamSendInvite_InviteType;

/**
 * A member without an account, made from the looks of scripted person 3 in the given mode. The
 * person is looked up for the present time in seconds.
 */
const friend = (mode: number) => playedMember(looksOf(scriptedPerson(3, Math.floor(Date.now() / 1000)), modeOf(mode)));

/** Ann has made a team; Bob and Cat are outside. */
async function newTeam(mode_id = LADDER) {
  const { server, players, pass } = await queueForTest(['normal', 'normal bob', 'normal cat']);
  const [ann, bob, cat] = players;
  await ann.ask('CReqCreateTeam', { mode_id });
  // The id is taken from the notification about Ann's own joining, since the others need it to
  // join.
  const { team_id } = await ann.hear('CNotifyTeamJoin');
  async function startTogether() {
    await bob.ask('CReqTeamJoin', { team_id });
    // Without this step Ann's start would be refused with 30505.
    await bob.ask('CReqTeamPrepare', { is_prepare: true });
    expect((await ann.ask('CReqStartMatch', { mode_id })).error_code).toBe(0);
  }
  return { server, ann, bob, cat, pass, team_id, startTogether };
}

test('an invited player joins and gets ready; only then the leader, and only he, starts', async () => {
  const { server, ann, bob, cat, team_id } = await newTeam();
  // Set before the invitation so that Bob's title shows up in the record both players get. Ann has
  // none, which the undefined below checks.
  server.world.account('normal bob').data.user.title_id = 7;
  const invitation = { invite_type: USER_ID, dest_user_id: BOB };
  expect(await ann.ask('CReqTeamSendInvite', invitation)).toMatchObject({ error_code: 0, dest_user_id: BOB });
  const inviter_info = { user_id: ANN, ladder_score: 100 };
  expect(await bob.hear('CNotifyTeamInvite')).toMatchObject({ team_id, mode_id: LADDER, inviter_info });
  await bob.ask('CReqTeamJoin', { team_id });
  const record = { user: { user_id: BOB, title_data: { id: 7 }, ladder_score: 100 }, is_prepare: false };
  expect((await ann.hear('CNotifyTeamOtherJoin')).info).toMatchObject(record);
  expect((await bob.hear('CNotifyTeamJoin')).user_info).toMatchObject([{ user: { title_data: undefined } }, record]);
  // Ann and Bob make the team full.
  expect((await cat.ask('CReqTeamJoin', { team_id })).error_code).toBe(30501);

  expect((await ann.ask('CReqStartMatch', { mode_id: LADDER })).error_code).toBe(30505);
  await bob.ask('CReqTeamPrepare', { is_prepare: true });
  expect((await ann.hear('CNotifyTeamPrepare')).data).toMatchObject([{ user_id: BOB, is_prepare: true }]);
  // Readiness gives Bob no right to start. Once the search runs he can't end it either, nor take
  // back his readiness.
  expect((await bob.ask('CReqStartMatch', { mode_id: LADDER })).error_code).toBe(30504);
  await ann.ask('CReqStartMatch', { mode_id: LADDER });
  await bob.hear('CNotifyStartMatch');
  expect((await bob.ask('CReqLeaveMatch')).error_code).toBe(30504);
  expect((await bob.ask('CReqTeamPrepare', { is_prepare: false })).error_code).toBe(30506);
  await ann.ask('CReqLeaveMatch');
  await bob.hear('CNotifyLeaveMatch');
});

test('partners sit on one side, and a real one gets ready again after the game', async () => {
  const { server, ann, bob, cat, pass, startTogether } = await newTeam();
  // Cat queues alone and first. The team must still get the first two seats, and she the third.
  await cat.ask('CReqStartMatch', { mode_id: LADDER });
  await startTogether();
  await pass(4);
  // Each of the three real players has to confirm before the table is made.
  for (const player of [ann, bob, cat]) await player.ask('CReqMatchConfirm', { is_ready: true });
  const seated = (await ann.hear('CNotifyTableInfo')).user_info.map((one) => one.user_info?.user_id);
  expect(seated.slice(0, 3)).toEqual([ANN, BOB, CAT]);
  await pass(3);
  server.endBattle('normal', gameconf.GameResultType.GRTWin);
  // The win lifts Ann's score from 100 to 200, and Bob hears of it as her partner.
  expect((await bob.hear('CNotifyTeamUpdateUserBaseInfo')).info).toMatchObject({ user_id: ANN, ladder_score: 200 });
  // The game has cleared Bob's readiness, so Ann is refused until he prepares again.
  expect((await ann.ask('CReqStartMatch', { mode_id: LADDER })).error_code).toBe(30505);
  await bob.ask('CReqTeamPrepare', { is_prepare: true });
  expect((await ann.ask('CReqStartMatch', { mode_id: LADDER })).error_code).toBe(0);
});

test("a partner's rejection takes both out of the queue, and his penalty holds the team back", async () => {
  const { ann, bob, pass, startTogether } = await newTeam();
  await startTogether();
  await pass(2);
  await bob.ask('CReqMatchConfirm', { is_ready: false });
  await pass(0);
  // Ann didn't reject anything herself, yet she is told that the search is over right after the
  // confirmation.
  expect(ann.names.slice(-2)).toEqual(['CNotifyMatchConfirm', 'CNotifyLeaveMatch']);
  // The code 30009 answers Ann although the penalty is Bob's, because the entry check covers the
  // whole team.
  expect((await ann.ask('CReqStartMatch', { mode_id: LADDER })).error_code).toBe(30009);
});

test('a partner who drops leaves the team and ends its search; with the leader the team ends', async () => {
  const { server, ann, bob, cat, team_id, startTogether } = await newTeam();
  await startTogether();
  bob.close();
  expect((await ann.hear('CNotifyTeamLeave')).user_id).toBe(BOB);
  expect(ann.names).toContain('CNotifyLeaveMatch');
  // Cat can take the free place, so the team has outlived Bob's leaving.
  await cat.ask('CReqTeamJoin', { team_id });
  await ann.ask('CReqTeamLeave');
  // When the leader goes, Cat is told of her own leaving, not just of his.
  expect((await cat.hear('CNotifyTeamLeave')).user_id).toBe(CAT);
  expect([server.world.teams.size, server.world.queue.size]).toEqual([0, 0]);
  // She can make a new team at once, which shows that she is no longer tied to the ended one.
  expect((await cat.ask('CReqCreateTeam', { mode_id: CASUAL })).error_code).toBe(0);
});

test.each([
  [LADDER, 30514],
  [CASUAL, 0],
])('in mode %i a far higher rank gets the code %i', async (mode, code) => {
  const { server, ann, bob, team_id } = await newTeam(mode);
  // Raises Bob in all his ladders while Ann stays where she began, so the gap exists whichever
  // ladder the mode looks at.
  for (const ladder of server.world.account('normal bob').data.ladder_datas) setStars(ladder, 15);
  expect((await ann.ask('CReqTeamSendInvite', { invite_type: USER_ID, dest_user_id: BOB })).error_code).toBe(code);
  // Joining by the id checks the ranks again, so going without an invitation is no way round the
  // rule. In the casual mode both requests succeed.
  expect((await bob.ask('CReqTeamJoin', { team_id })).error_code).toBe(code);
});

test('an invitation to everybody is a link in the chat', async () => {
  const { ann, cat, team_id } = await newTeam();
  await ann.ask('CReqTeamSendInvite', { invite_type: ALL_USER });
  const { chat_message } = await cat.hear('CNotifyChatMessage');
  expect(chat_message).toMatchObject({ msg_type: gameconf.ChatMsgType.ChatMsgTeamInvite, param: { team_id } });
});

test('a scripted partner plays under his own looks and stays ready', async () => {
  const { server, ann, pass } = await newTeam();
  // Added directly to the team, without the invitation and the wait for an answer.
  server.world.account('normal').team?.add(friend(LADDER));
  const { user } = (await ann.hear('CNotifyTeamOtherJoin')).info ?? {};
  expect(user).toMatchObject({ user_id: scriptedId(3), ladder_score: 600 });
  await ann.ask('CReqStartMatch', { mode_id: LADDER });
  await pass(4);
  // Ann's confirmation is enough, as the scripted partner sends none.
  await ann.ask('CReqMatchConfirm', { is_ready: true });
  const [, partner] = (await ann.hear('CNotifyTableInfo')).user_info;
  expect(partner).toMatchObject({ seat: 2, user_info: { nickname: user?.nickname, rank: 4 } });
  await pass(3);
  server.endBattle('normal');
  // No new prepare is needed here, unlike with Bob in the test of a real partner.
  expect((await ann.ask('CReqStartMatch', { mode_id: LADDER })).error_code).toBe(0);
});

test('a scripted leader starts when his partner is ready, and his team ends when that one leaves', async () => {
  const { server, bob } = await newTeam();
  const team = new Team(server.world, modeOf(CASUAL), friend(CASUAL));
  team.add(realMember(server.world.account('normal bob')));
  // This one request does both: it makes Bob ready and begins the search, as no leader is there to
  // send a start.
  await bob.ask('CReqTeamPrepare', { is_prepare: true });
  expect(bob.names).toContain('CNotifyStartMatch');
  await bob.ask('CReqTeamLeave');
  // Asks for this team by its id because Ann's own team from newTeam still exists.
  expect([server.world.teams.has(team.id), server.world.queue.size]).toEqual([false, 0]);
});
