/*
 * Tests the mailbox through the client's requests: letters between friends, refusals, attachments,
 * deletion and expiry. The accounts start with the seven letters and two mail cards of the normal
 * profile, and the expected ids and counts rest on these.
 */
import { expect, test } from 'vitest';
import { cmsg, type gamedef } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

const { FRIEND, GUILD } = cmsg.CReqMailSend_SendType;
const GOLD = 100_099;
const MAIL_CARD = 10_019;

async function twoFriends() {
  const server = await serverForTest({ timeStands: true });
  const [anna, ben] = ['normal anna', 'normal ben'].map((name) => server.world.account(name));
  const [annaId, benId] = [anna, ben].map(({ data }) => data.user.user_id);
  // Sending looks only at the writer's own list, so this is the entry that the letters below need.
  anna.friends.push(benId);
  ben.friends.push(annaId);
  return { server, anna, ben, annaId, benId, player: await TestPlayer.signIn(server, 'normal anna') };
}

test('a letter reaches a friend at once, or waits for him, and costs a card', async () => {
  const { server, ben, benId, annaId, player } = await twoFriends();
  const write = (content: string) =>
    player.ask('CReqMailSend', { receiver_id: benId, content, send_type: FRIEND }).then(({ error_code }) => error_code);
  expect(await write('在吗')).toBe(0);
  const friend = await TestPlayer.signIn(server, 'normal ben');
  // Ben names his newest id as already known, so nothing is left to list.
  expect((await friend.ask('CReqMailGetList', { client_max_mail_id: ben.lastMailId })).mails).toEqual([]);
  expect(await write('<b>好</b>')).toBe(0);
  const { mail_id } = await friend.hear('CNotifyMailNew');
  expect(mail_id).toBe(ben.lastMailId);
  // Seven letters were there at the start, so the two new ones are 8 and 9, and asking for ids
  // above 7 brings exactly these.
  const { mails } = await friend.ask('CReqMailGetList', { client_max_mail_id: mail_id - 2 });
  expect(mails).toMatchObject(
    ['在吗', '<b>好</b>'].map((content) => ({
      content,
      subject: '好友邮件',
      sender: { user_id: annaId },
      is_read: false,
    })),
  );
  // The two letters before have used up both cards.
  expect(await write('卡没了')).toBe(50011);
});

test('letters that nobody may send are refused, and cost nothing', async () => {
  const { ben, anna, annaId, benId, player } = await twoFriends();
  const letter = { receiver_id: benId, content: '好', send_type: FRIEND };
  // Each row spoils one field of a good letter. Nobody has the id 7, while 200100 is a person but
  // no friend.
  for (const [change, code] of [
    [{ content: ' \n' }, 50008],
    [{ content: '长'.repeat(301) }, 50009],
    [{ receiver_id: annaId }, 50005],
    [{ receiver_id: 7 }, 50004],
    [{ receiver_id: 200_100 }, 50014],
    [{ send_type: GUILD }, 60002],
  ] as const)
    expect((await player.ask('CReqMailSend', { ...letter, ...change })).error_code, JSON.stringify(change)).toBe(code);
  // They are still friends, so the refusal comes from the blacklist alone.
  ben.blacklist.push(annaId);
  expect((await player.ask('CReqMailSend', letter)).error_code).toBe(20012);
  expect(anna.data.items.find(({ item_id }) => item_id === MAIL_CARD)?.count).toBe(2);
});

test('an attachment is given once, and mails go when they are deleted or run out', async () => {
  const { server, anna, player } = await twoFriends();
  const gold = () => anna.data.user.currency[2];
  const before = gold();
  // Finds the first letter with gold, the one with 500, and not the later one with 1000.
  const gift = anna.mails.find(({ items }) => items.some(({ Id }) => Id === GOLD)) as gamedef.Mail;
  const claim = (mail_id: number) =>
    player.ask('CReqMailGetAttachment', { mail_id }).then(({ error_code }) => error_code);
  expect([await claim(gift.mail_id), await claim(gift.mail_id), gold() - before]).toEqual([0, 50002, 500]);
  // Mail 1 exists but has no items; mail 99 does not exist.
  expect([await claim(1), await claim(99)]).toEqual([50003, 50000]);

  const ids = async () => (await player.ask('CReqMailGetList')).mails.map(({ mail_id }) => mail_id);
  expect(await ids()).toEqual([1, 2, 3, 4, 5, 6, 7]);
  await player.ask('CReqMailDelete', { mail_id: 7 });
  expect((await player.ask('CReqMailMarkAsRead', { mail_id: 7 })).error_code).toBe(0);
  server.world.clock.advance(5 * 60);
  // Mail 7 was deleted, and mail 5 had four minutes left when five went by.
  expect(await ids()).toEqual([1, 2, 3, 4, 6]);
});
