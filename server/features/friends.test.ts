import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

test.each([
  ['anna', 0, 0],
  ['normal', 5, 7],
  ['rich', 100, 200],
])('%s begins with %i friends of different names and %i mails', async (account, friends, mails) => {
  const player = await TestPlayer.signIn(await serverForTest(), account);
  const { datas } = await player.hear('CNotifyFriendData');
  expect(new Set(datas.map(({ user_base_info }) => user_base_info?.nickname)).size).toBe(friends);
  const countAbove = async (client_max_mail_id: number) =>
    (await player.ask('CReqMailGetList', { client_max_mail_id })).mails.length;
  expect([await countAbove(0), await countAbove(2)]).toEqual([mails, Math.max(0, mails - 2)]);
});

test('real and scripted players can be asked about, and nobody else', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.signIn(server, 'normal');
  const about = (user_id: number) => player.ask('CReqUserSimpleInfo', { user_id });
  const { user_id, nickname } = server.world.account('rich').data.user;
  expect(await about(user_id)).toMatchObject({
    info: { user_id, nickname, level: 100 },
    user_status: gamedef.UserGameStatus.USER_GAME_STATUS_OFFLINE,
  });
  const [friend] = server.world.account('normal').friends;
  expect((await about(friend)).info?.user_id).toBe(friend);
  expect((await about(7)).error_code).toBe(1014);
});
