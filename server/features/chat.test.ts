/*
 * Drives the chat requests through signed-in test players and checks the code the speaker gets
 * back as well as the lines the others receive. Lines are read from what a player has heard so
 * far, so a listener has to catch up before his are compared. Texts and codes are compared in
 * order, which makes the sequence of sends part of the expectation. Tests that depend on delays, a
 * new day or a short absence move the clock themselves.
 */
import { expect, test } from 'vitest';
import { cmsg, gameconf } from '#proto';
import { queueForTest } from '../matching/testing.ts';
import type { Messages } from '../messages.ts';
import { scriptedId } from '../people/people.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { ChatChannelWorld: WORLD, ChatChannelPrivate: PRIVATE, ChatChannelTable: ROOM } = gameconf.ChatChannelType;
const { ChatChannelTeam: TEAM, ChatChannelSystem: SYSTEM, ChatChannelGuild: GUILD } = gameconf.ChatChannelType;
const { ChatMsgSpeaker: BIG, ChatMsgLittleSpeaker: LITTLE } = gameconf.ChatMsgType;
const { ChatMsgVipUserOnline: VIP_ARRIVES } = gameconf.ChatMsgType;
const [ANN, BOB] = [100001, 100002];
const [FRIEND, OFFLINE_FRIEND] = [0, 1].map(scriptedId);
const [HERO_TICKET, CARD_TICKET] = [4777779, 4666669];
const [LITTLE_SPEAKER, BIG_SPEAKER, BUBBLE] = [10011, 10012, 800011];

/**
 * Flattens the chat notifications heard so far into single lines in order of arrival; a
 * notification without lines adds nothing.
 */
const linesOf = ({ heard }: TestPlayer) =>
  heard.flatMap(({ name, message }) =>
    name === 'CNotifyChatMessage' ? ((message as Messages['CNotifyChatMessage']).chat_message ?? []) : [],
  );
const textsOf = (player: TestPlayer) => linesOf(player).map(({ msg }) => msg);

async function peopleAtChat() {
  const { server, players, pass } = await queueForTest(['normal', 'normal bob', 'normal cat']);
  const [ann, bob, cat] = players;
  // Speaks as ann and yields just the error code. Fields in more come last, so they can add a
  // receiver or a message type.
  const say = async (channel: number, msg: string, more: Partial<cmsg.CReqSendChatMessage> = {}) =>
    (await ann.ask('CReqSendChatMessage', { channel, msg, ...more })).error_code;
  return { server, ann, bob, cat, say, pass, account: server.world.account('normal') };
}

test('each channel reaches its own people and the speaker, who is told of with all that others see', async () => {
  const { server, ann, bob, cat, say, account } = await peopleAtChat();
  server.give('normal', [{ Id: BUBBLE, Count: 1 }]);
  // The bubble becomes the one item in use, which is what the chat_bubble_item_id of the private
  // line is compared with below.
  for (const item of account.data.items) item.in_use = item.item_id === BUBBLE;
  // Ann has neither table nor team yet, so both channels refuse with codes of their own. The guild
  // channel gets past the checks of text and level but has no readers to offer, hence 11064.
  expect([await say(ROOM, '房'), await say(TEAM, '队'), await say(GUILD, '会')]).toEqual([11058, 30503, 11064]);
  await say(WORLD, '世');
  await say(PRIVATE, '私', { dest_user_id: BOB });
  await ann.ask('CReqTableCreate', { game_mode: 10 });
  // The table's id exists only once ann's create request has been answered, so this can't move up.
  await bob.ask('CReqTableJoin', { table_id: account.room?.id });
  await say(ROOM, '房');
  await bob.ask('CReqTableReady', { is_ready: true });
  await ann.ask('CReqTableStart');
  // Sent after the start, and it still reaches both at the table: the battle doesn't take the room
  // away from its players.
  await say(ROOM, '战');
  await Promise.all([bob, cat].map((player) => player.catchUp()));
  // Cat is neither the receiver nor at the table and sees the world line alone. Ann has all four
  // because a speaker is among his own readers.
  expect([ann, bob, cat].map(textsOf)).toEqual([['世', '私', '房', '战'], ['世', '私', '房', '战'], ['世']]);
  // Index 1 is the private line, the second one that bob received.
  expect(linesOf(bob)[1]).toMatchObject({
    channel: PRIVATE,
    msg_type: gameconf.ChatMsgType.ChatMsgChat,
    send_time: server.world.clock.now,
    chat_bubble_item_id: BUBBLE,
    sender: { user_id: ANN, nickname: account.data.user.nickname, level: 30, vip_level: 1, ladder_score: 100 },
    receiver: { user_id: BOB },
  });
});

test('what nobody should read is refused', async () => {
  const { server, bob, say } = await peopleAtChat();
  server.world.account('normal cat').blacklist.push(ANN);
  const refusals: number[] = [];
  // In order: cat, who has blocked ann; ann herself; an id that nobody has; and a friend who is
  // offline. Oneself and nobody share the code 1014.
  for (const dest_user_id of [BOB + 1, ANN, 5, OFFLINE_FRIEND])
    refusals.push(await say(PRIVATE, '好', { dest_user_id }));
  // Taking everything out with splice leaves the array empty for the next group of refusals.
  expect(refusals.splice(0)).toEqual([11061, 1014, 1014, 11059]);
  // The first text is blank once trimmed. The second has 31 characters, one more than the world
  // channel takes.
  for (const text of [' \n', '好'.repeat(31)]) refusals.push(await say(WORLD, text));
  // Players can't write on the system channel, nor send a type such as 10 that is neither plain
  // chat nor a speaker.
  refusals.push(await say(SYSTEM, '好'), await say(WORLD, '好', { msg_type: 10 }));
  expect(refusals).toEqual([11051, 11054, 11055, 11055]);
  await bob.catchUp();
  expect(textsOf(bob)).toEqual([]);
  // Each dragon is two UTF-16 units but one code point, so this text has length 60 and still
  // counts as 30, exactly the limit.
  expect(await say(WORLD, '🐉'.repeat(30))).toBe(0);
});

test('a scripted friend answers after a moment, unless he has been blocked meanwhile', async () => {
  const { ann, say, pass, account } = await peopleAtChat();
  await say(PRIVATE, '在吗', { dest_user_id: FRIEND });
  // Two seconds are the whole delay of an answer, so it has just arrived.
  await pass(2);
  expect(linesOf(ann).at(-1)).toMatchObject({ sender: { user_id: FRIEND }, receiver: { user_id: ANN } });
  await say(PRIVATE, '在吗', { dest_user_id: FRIEND });
  // The block comes after the line was sent and before its answer is due, so only a check made at
  // the time of answering can notice it.
  account.blacklist.push(FRIEND);
  await pass(2);
  // Ann's own two lines and the one answer; a second answer would make four.
  expect(linesOf(ann)).toHaveLength(3);
});

test('speakers take their item, or one of the free uses that a VIP has each day', async () => {
  const { server, ann, say, account } = await peopleAtChat();
  const left = () => [BIG_SPEAKER, LITTLE_SPEAKER].map((id) => account.data.items.find((i) => i.item_id === id)?.count);
  // The counts at the start, big speaker first. They are kept so that the test doesn't depend on
  // how many the account is given.
  const [big = 0, little = 0] = left();
  expect([await say(WORLD, '大', { msg_type: BIG }), await say(WORLD, '小', { msg_type: LITTLE })]).toEqual([0, 0]);
  expect(left()).toEqual([big - 1, little - 1]);
  const free = { msg_type: LITTLE, is_free: true };
  // At the VIP level the account starts with there is no free use at all.
  expect(await say(WORLD, '免', free)).toBe(11065);
  // Level 2 allows two free uses a day, so the first two lines pass and the third is refused.
  account.data.vip_info.level = 2;
  expect([await say(WORLD, '一', free), await say(WORLD, '二', free), await say(WORLD, '三', free)]).toEqual([
    0, 0, 11065,
  ]);
  // A free use covers the little speaker alone; asking for a free big one is refused whatever is
  // left of the day's allowance.
  expect(await say(WORLD, '大', { msg_type: BIG, is_free: true })).toBe(11065);
  server.world.clock.turnDay();
  await ann.catchUp();
  // At midnight the counter is set to 0 and told as such, not dropped from the record.
  expect(ann.heard).toContainEqual({
    name: 'CNotifyUpdateUserCounter',
    message: expect.objectContaining({ value: { 1: 0 } }),
  });
  expect(await say(WORLD, '四', free)).toBe(0);
  // The same counts as after the two paid lines: three free uses have taken no item.
  expect(left()).toEqual([big - 1, little - 1]);
  account.data.items.length = 0;
  expect(await say(WORLD, '大', { msg_type: BIG })).toBe(11062);
});

test('an invitation to everybody is a chat line, which the little speaker pays', async () => {
  const { ann, bob, account } = await peopleAtChat();
  const invite_type = cmsg.CReqTeamSendInvite_InviteType.ALL_USER;
  await ann.ask('CReqCreateTeam', { mode_id: 6 });
  await ann.ask('CReqTeamSendInvite', { invite_type });
  await bob.catchUp();
  const param = { mode_id: 6, team_id: account.team?.id };
  // Comparing with an array of one also proves that the invitation was told once. The param
  // carries what a reader needs to join the team.
  expect(linesOf(bob)).toMatchObject([{ channel: WORLD, msg_type: 4, sender: { user_id: ANN }, param }]);
});

test('the server tells everybody of luck, of a great VIP, of a ranked player and of its end', async () => {
  // The seed makes the draws repeatable; the news expected below depends on what they bring.
  const server = await serverForTest({ timeStands: true, seed: 1 });
  const player = await TestPlayer.signIn(server, 'normal');
  const rich = await TestPlayer.signIn(server, 'rich');
  server.give(
    'rich',
    [HERO_TICKET, CARD_TICKET].map((Id) => ({ Id, Count: 50 })),
  );
  for (const category of [1, 3, 1, 3, 1, 3]) await rich.ask('CReqRecruit', { id: category, category, recruit_type: 3 });
  await player.catchUp();
  // So far there is only the arrival of the rich player. The recruits are done, but their news
  // waits for the clock to move.
  expect(linesOf(player)).toMatchObject([{ msg_type: 6, sender: { is_vip_active: true, vip_level: 12 } }]);
  server.world.clock.advance(40);
  server.announce('rich', 'rank', 3);
  server.announce('rich', 'shutdown');
  await player.catchUp();
  // A guild calls for members meanwhile.
  const [, ...news] = linesOf(player).filter((line) => line.msg_type !== 11);
  expect(news.every((line) => line.is_marquee && line.channel === SYSTEM)).toBe(true);
  // Without a comparator, sort compares numbers as text, which puts 10 before 7. The set drops
  // types that were told more than once.
  expect([...new Set(news.map((line) => line.msg_type))].sort()).toEqual([10, 7, 8, 9]);
  expect(news.find((line) => line.msg_type === 9)?.param).toMatchObject({ ranking_list_type: 1, rank: 3 });
});

test('a great VIP who has only lost the line for a moment is not announced again', async () => {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const arrivals: number[] = [];
  // Seconds between a sign-out and the next sign-in. The first round has no earlier visit, so its
  // 0 has no effect.
  for (const secondsAway of [0, 10, 60]) {
    server.world.clock.advance(secondsAway);
    await TestPlayer.signIn(server, 'rich');
    await player.catchUp();
    arrivals.push(linesOf(player).filter((line) => line.msg_type === VIP_ARRIVES).length);
    // Each visit lasts 100 seconds. The second sign-in thus comes 110 seconds after the first but
    // 10 after the sign-out, which shows that the absence is what counts.
    server.world.clock.advance(100);
    server.world.account('rich').session?.signOut();
  }
  // Running totals: the first visit is announced, the return after 10 seconds adds nothing, and
  // the one after 60 seconds does.
  expect(arrivals).toEqual([1, 1, 2]);
});
