/*
 * Signs three players in to one server, moves its clock by hand and compares the guild calls each
 * has heard: first those of scripted guilds, then one that a player pays for.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import type { Messages } from '../messages.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const CALL = 10038;

const calls = ({ heard }: TestPlayer) =>
  heard
    .flatMap(({ name, message }) =>
      name === 'CNotifyChatMessage' ? ((message as Messages['CNotifyChatMessage']).chat_message ?? []) : [],
    )
    .filter((line) => line.msg_type === gameconf.ChatMsgType.ChatMsgGuildInvite)
    .map(({ sender, param }) => `${sender?.nickname}: ${param?.guild?.name} ${param?.guild?.member_count}`);

test('two guilds call whoever could join them; a player pays for a call of his own, which reaches everybody', async () => {
  const server = await serverForTest({ timeStands: true });
  const [ann, bob, novice] = await Promise.all(
    ['normal', 'normal bob', 'guide:0'].map((name) => TestPlayer.signIn(server, name)),
  );
  const callAll = async () => (await ann.ask('CReqGuildInvite', { invite_all_user: true })).error_code;
  // Sixty seconds pass both scripted call times, 8 and 20, so bob hears two different guilds;
  // callTo turns the novice away.
  server.world.clock.advance(60);
  await Promise.all([bob, novice].map((player) => player.catchUp()));
  expect([calls(bob).length, new Set(calls(bob)).size, calls(novice).length]).toEqual([2, 2, 0]);
  expect(await callAll()).toBe(60002);

  server.give('normal', [{ Id: 10020, Count: 1 }]);
  await ann.ask('CReqGuildCreate', { name: '新星', flag_id: 1, emblem_id: 1, join_policy_type: 1 });
  const own = `${server.world.account('normal').data.user.nickname}: 新星 1`;
  const { items } = server.world.account('normal').data;
  // Exactly one is left, so the first call uses it up and the second is refused.
  for (const item of items) if (item.item_id === CALL) item.count = 1;
  expect([await callAll(), await callAll()]).toEqual([0, 60030]);
  await Promise.all([bob, novice].map((player) => player.catchUp()));
  // A paid call goes to all accounts without asking mayJoin, so the novice hears it too; slice(2)
  // drops bob's two scripted calls.
  expect([calls(bob).slice(2), calls(novice)]).toEqual([[own], [own]]);
});
