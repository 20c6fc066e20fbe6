/*
 * Follows a connection from the proof of an account through the real name to the login, and on to
 * the ways in which a session ends. Requests go through ask, whose answer carries the error code,
 * while hear picks up a message by its name. Several tests depend on order, because the server
 * remembers on the connection which account was proved.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

const { ALT_NONE, ALT_PHONE_SMS, ALT_PHONE_TOKEN, ALT_STEAM } = gamedef.AccountLoginType;

test('each way to prove an account, and what is refused', async () => {
  const server = await serverForTest();
  const player = await TestPlayer.connect(server);
  expect(await player.ask('CReqSendSmsCode', { phone_number: '8613712345678' })).toMatchObject({
    error_code: 0,
    phone_number: '13712345678',
  });
  // Makes the account beforehand, so that its token is known and a wrong one has something to
  // differ from.
  const { token } = server.world.account('13700000001');
  // Each row ends with the account's name, or with an error code. The account 13700000002 does not
  // exist yet, so there is no token to compare and the old one passes. With ten digits, 1371234567
  // holds no phone number.
  const attempts: [type: number, account: string, token: string, result: string | number][] = [
    [ALT_PHONE_SMS, '+8613712345678', '123456', '13712345678'],
    [ALT_PHONE_SMS, '13712345678', '12345', 3122],
    [ALT_PHONE_SMS, '1371234567', '123456', 3120],
    [ALT_PHONE_TOKEN, '13700000001', token, '13700000001'],
    [ALT_PHONE_TOKEN, '13700000001', 'another', 3005],
    [ALT_PHONE_TOKEN, '13700000002', 'of an earlier world', '13700000002'],
    [ALT_PHONE_TOKEN, 'a union id', server.world.account('a union id').token, 'a union id'],
    [ALT_STEAM, '76561190000000000', 'anything', '76561190000000000'],
    [ALT_NONE, 'anna', '', 'anna'],
    [ALT_NONE, '', '', 3003],
  ];
  for (const [login_type, account, token, result] of attempts) {
    const answer = await player.ask('CReqAccountAuth', { login_type, account, token });
    // The code is 0 on success, so the comparison falls through to the name.
    expect(answer.error_code || answer.account).toBe(result);
  }
});

// Without a wish the way of signing in decides: 'normal' for phone and Steam, 0 for ALT_NONE. A
// wish of 0 is still a wish, as login falls back only on null or undefined.
test.each([
  [undefined, ALT_PHONE_SMS, '13912345678', { level: 30, guide_step: 9 }],
  [undefined, ALT_STEAM, '76561190000000000', { level: 30, guide_step: 9 }],
  [undefined, ALT_NONE, 'anna', { level: 1, guide_step: 0 }],
  ['rich', ALT_PHONE_SMS, '13912345678', { level: 100 }],
  [0, ALT_PHONE_SMS, '13912345678', { level: 1, guide_step: 0 }],
  ['rich', ALT_PHONE_SMS, '13200000008', { guide_step: 8 }],
] as const)('with the wish %s, the way %i makes %s a player of %o', async (profile, login_type, account, user) => {
  const server = await serverForTest();
  // Borrows the heartbeat's handler to reach the session on the server, and sets the profile
  // before CReqAccountAuth reads it.
  server.answerNext('CReqHeartBeat', (_, session) => void Object.assign(session, { profile }));
  const player = await TestPlayer.connect(server);
  await player.ask('CReqHeartBeat');
  await player.ask('CReqAccountAuth', { login_type, account, token: '123456' });
  expect(server.world.accounts.get(account)?.data.user).toMatchObject(user);
});

test('only the proved account signs in, and only with a real name', async () => {
  const server = await serverForTest({ askRealName: true });
  const player = await TestPlayer.connect(server);
  const codeOf = async (user_id: number) => (await player.ask('CReqLogin', { user_id })).error_code;
  const { user_id, real_name_status } = await player.ask('CReqAccountAuth', { account: 'anna' });
  expect(real_name_status).toBe(false);
  // The login compares the account before it asks for the name, hence two different codes.
  expect([await codeOf(user_id + 1), await codeOf(user_id)]).toEqual([4007, 4011]);
  const give = async (name: string, id_num: string) =>
    (await player.ask('CReqSetRealName', { name, id_num })).error_code;
  const id = '11010519491231002X';
  // A blank name is refused before the number is looked at. Cutting the first digit leaves sixteen
  // and an X, which fits neither the form with 15 digits nor the one with 17 and a last sign.
  expect([await give(' ', id), await give('安娜', id.slice(1)), await give('安娜', id)]).toEqual([3102, 3101, 0]);
  // Proof and name alone do not open the other requests; that takes the login.
  expect((await player.ask('CReqServerTime')).error_code).toBe(4010);
  expect(await codeOf(user_id)).toBe(0);
});

test('a second login throws out the first', async () => {
  const server = await serverForTest();
  const first = await TestPlayer.signIn(server, 'anna');
  const second = await TestPlayer.signIn(server, 'anna');
  expect((await first.hear('CRespLogout')).error_code).toBe(4050);
  expect((await first.ask('CReqUserGameRecord')).error_code).toBe(4010);
  // The late close of the first connection must not sign out the second, which holds the account
  // by now.
  first.close();
  expect((await second.ask('CReqUserGameRecord')).error_code).toBe(0);
  expect(server.world.account('anna').session?.account.name).toBe('anna');
});

test('a player under age is logged out in time and stays out; a connection drops in time', async () => {
  const server = await serverForTest({ timeStands: true, underAge: 60, dropAfter: 90 });
  const player = await TestPlayer.signIn(server, 'anna');
  server.world.clock.advance(60);
  expect((await player.hear('CRespLogout')).error_code).toBe(4052);
  const { user_id } = await player.ask('CReqAccountAuth', { account: 'anna' });
  // An account that is locked out can still be proved; it is the login that refuses it.
  expect((await player.ask('CReqLogin', { user_id })).error_code).toBe(4015);
  // Both delays count from the login: 60 seconds and 30 more make the 90 of dropAfter, which the
  // logout has not called off.
  server.world.clock.advance(30);
  await player.until(() => player.isClosed);
});
