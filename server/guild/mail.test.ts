/*
 * Follows one officer's letters through a week and into the next: who may write, which subjects
 * are refused, when a ticket is taken and who gets the mail. Two real players share a guild, and
 * the clock is moved by hand so that the week changes when the test wants it.
 */
import { expect, test } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import { inBag } from '../possessions.ts';
import { serverForTest, TestPlayer } from '../testing.ts';
import { joinGuild, newGuild } from './guilds.ts';

const TICKET = 10033;
const WEEK = 7 * 24 * 3600;

test('one letter a week is free, others take a ticket, and all members get them', async () => {
  const server = await serverForTest({ timeStands: true });
  const { world } = server;
  const [anna, ben] = ['normal anna', 'normal ben'].map((name) => world.account(name));
  const guild = newGuild(world, { name: '云顶' });
  for (const { data } of [anna, ben]) joinGuild(world, guild, data.user.user_id);
  const [leader, member] = [
    await TestPlayer.signIn(server, 'normal anna'),
    await TestPlayer.signIn(server, 'normal ben'),
  ];
  const letter = { subject: '周六', content: '八点<b>集合</b>', send_type: cmsg.CReqMailSend_SendType.GUILD };
  const write = async (change = {}) => (await leader.ask('CReqMailSend', { ...letter, ...change })).error_code;
  const tickets = () => inBag(anna.data, TICKET)?.count ?? 0;
  const before = tickets();

  // joinGuild makes plain members, and those lack the right to write.
  expect(await write()).toBe(60019);
  const own = guild.members.get(anna.data.user.user_id) as gamedef.GuildMemberInfo;
  own.role_type = gameconf.GuildRoleType.GuildRoleViceLeader;
  // Blank and 21 characters fail before anything is counted, so the third letter is still the free
  // one.
  expect([await write({ subject: ' ' }), await write({ subject: '长'.repeat(21) }), await write()]).toEqual([
    50006, 50007, 0,
  ]);
  expect(tickets()).toBe(before);
  const { mails } = await member.ask('CReqMailGetList', { client_max_mail_id: ben.lastMailId - 1 });
  const { subject, content } = letter;
  expect(mails).toMatchObject([{ subject, content, mail_type: gamedef.MailType.MAIL_TYPE_GUILD }]);
  expect(anna.mails.at(-1)?.subject).toBe(subject);

  for (let i = 0; i < before; i++) expect(await write()).toBe(0);
  // With the tickets gone the next letter is refused; a new week then brings a free one.
  expect([tickets(), await write()]).toEqual([0, 60028]);
  world.clock.advance(WEEK);
  expect(await write()).toBe(0);
});
