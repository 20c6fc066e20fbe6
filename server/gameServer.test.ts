/*
 * Runs a whole server on a real socket and checks how it deals with requests that nothing handles,
 * with its test switches, with pages from elsewhere and with broken frames. `TestPlayer` plays an
 * ordinary client, while plain sockets serve where a test sets the origin or the bytes itself.
 * Server and test share one process, so a test can move the clock, drop a session or plan an
 * answer, and then watch what the client hears.
 */
import { once } from 'node:events';
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { messages } from '../proto/messages.ts';
import { answerTo, kindNamed, kindOfId, pack, unpack } from './messages.ts';
import { serverForTest, TestPlayer } from './testing.ts';

test('what the server cannot handle is answered with an error that repeats the request, and the connection lives', async () => {
  const lines: string[] = [];
  const server = await serverForTest({ log: (text) => lines.push(text) });
  const player = await TestPlayer.connect(server);
  expect((await player.ask('CReqModifyNickname')).error_code).toBe(1000);
  const answer = await player.ask('CReqPersonalShop', { shop_type: 6 });
  expect(answer).toMatchObject({ error_code: 4010, shop_type: 6 });
  // This answer does not carry the request's mode: 3 was sent, and the default 0 comes back.
  const bare = await player.ask('CReqTableCreate', { game_mode: 3 });
  expect(bare).toMatchObject({ error_code: 4010, game_mode: 0 });
  // Sent without awaiting an answer: the reply to the next request shows that the connection
  // outlived it.
  player.send('CReqGuildDeclineInvite');
  expect((await player.ask('CReqUserGameRecord')).error_code).toBe(4010);
  // Refusals with 4010 leave no line, only the two requests that nothing handles.
  expect(lines).toEqual(
    ['CReqModifyNickname', 'CReqGuildDeclineInvite'].map((name) => `a visitor: ${name} is not built yet`),
  );
});

test('switches', async () => {
  const server = await serverForTest({ delay: 20 });
  const player = await TestPlayer.signIn(server, 'anna');
  const { clock } = server.world;

  // The delay must count twice, for 20 ms alone would not reach 35; the 5 below 40 allow for
  // imprecise timers.
  const begun = performance.now();
  await player.ask('CReqHeartBeat');
  expect(performance.now() - begun).toBeGreaterThan(35);

  // Planned answers are used up in their order: first a code, then a handler, and the third
  // request gets the usual answer.
  server.answerNext('CReqHeartBeat', 4052);
  server.answerNext('CReqHeartBeat', (_, session) => session.send('CRespHeartBeat', { server_time: 7 }));
  const beats = [
    await player.ask('CReqHeartBeat'),
    await player.ask('CReqHeartBeat'),
    await player.ask('CReqHeartBeat'),
  ];
  // A precision of -1 allows a difference of less than 5 seconds, as the clock runs here.
  expect(beats.map((beat) => beat.error_code || beat.server_time)).toEqual([4052, 7, expect.closeTo(clock.now, -1)]);

  server.silent.add('CRespHeartBeat');
  player.send('CReqHeartBeat');
  await player.ask('CReqUserGameRecord');
  expect(player.names).toEqual(['CRespUserGameRecord']);

  // A count, not a state: one connection is closed and the next one stays.
  server.refuseConnections = 1;
  const next = [await TestPlayer.connect(server), await TestPlayer.connect(server)];
  expect(next.map((other) => other.isClosed)).toEqual([true, false]);

  const { session } = server.world.account('anna');
  clock.after(60, () => session?.drop());
  clock.advance(59);
  expect((await player.ask('CReqUserGameRecord')).error_code).toBe(0);
  clock.advance(1);
  await player.until(() => player.isClosed);
  // The account may lose its session a little after the client sees the close, hence the polling.
  await expect.poll(() => server.world.account('anna').session).toBeUndefined();
});

test('the same seed, clock and requests bring the same messages', async () => {
  const play = async () => {
    const server = await serverForTest({ seed: 7, time: new Date('2026-02-01 20:00'), timeStands: true });
    // Recording starts before the sign-in, so that its frames come first.
    const frames = server.record();
    const player = await TestPlayer.signIn(server, 'normal');
    server.world.clock.turnDay();
    await player.ask('CReqHeartBeat');
    return frames;
  };
  const [one, other] = [await play(), await play()];
  expect(one.map((frame) => frame.name).slice(0, 4)).toEqual([
    'CReqAccountAuth',
    'CRespAccountAuth',
    'CReqLogin',
    'CRespLogin',
  ]);
  expect(one.at(-1)).toMatchObject({
    account: 'normal',
    from: 'server',
    message: { server_time: new Date('2026-02-02 00:00').getTime() / 1000 },
  });
  expect(other).toEqual(one);
});

test('only pages of this machine connect, and their errors are kept', async () => {
  const server = await serverForTest({ log: () => {} });
  const connects = async (origin: string) => {
    const socket = new WebSocket(`ws://127.0.0.1:${server.port}`, { origin });
    // `once` rejects when the socket emits an error first, as it does when the handshake is
    // refused.
    const opened = await once(socket, 'open').then(
      () => true,
      () => false,
    );
    socket.terminate();
    return opened;
  };
  // The host must match as a whole: one that merely begins with `localhost` is refused.
  const origins = ['http://localhost:8010', 'https://127.0.0.1', 'file://', 'https://localhost.example', 'null'];
  expect(await Promise.all(origins.map(connects))).toEqual([true, true, true, false, false]);

  // The report is sent unencoded, and its `&` and `%` would break a body read as an ordinary form;
  // it must arrive whole.
  const report = { msg: 'a & b = 100%', line: 'main.js:7', errorStack: 'at show' };
  const post = (body: string, headers = {}) =>
    fetch(`http://127.0.0.1:${server.port}`, { method: 'POST', body, headers }).then((answer) => answer.status);
  const body = `data=${JSON.stringify(report)}`;
  const refused = [
    await post('data=nothing'),
    await post('data=null'),
    await post(body, { Origin: 'https://a.example' }),
  ];
  // The refused posts ran first, when `refused` was built, so the single report kept shows that
  // they left nothing.
  expect([await post(body), ...refused]).toEqual([204, 400, 400, 400]);
  expect(server.errorReports).toEqual([report]);
});

test('thousands of broken frames get their answers, and no other player notices', async () => {
  const failures: unknown[] = [];
  const server = await serverForTest({ seed: 3, timeStands: true, log: (_, error) => error && failures.push(error) });
  const bystander = await TestPlayer.signIn(server, 'normal');
  const heard = bystander.heard.length;
  const { world } = server;
  const below = (limit: number) => Math.floor(world.random() * limit);
  // `below` excludes its limit: `someBytes(40)` gives 0 to 39 bytes.
  const someBytes = (most: number) => Uint8Array.from({ length: below(most) }, () => below(256));
  const requests = Object.values(messages).flatMap(([id]) => {
    const kind = kindOfId(id);
    return kind?.name.startsWith('CReq') ? [kind] : [];
  });

  /** A frame of the right length whose body is anything. */
  const mutatedFrame = () => {
    const kind = world.pick(requests);
    const good = pack(kind, { user_id: below(9), account: 'a', hero_id: below(9), cards: [1, 2], phone_number: '1' });
    const body = world.pick([someBytes(40), good.slice(8)]);
    if (body.length && below(2)) body[below(body.length)] = below(256);
    const frame = new Uint8Array([...good.subarray(0, 8), ...body]);
    // The first four bytes hold the length of the body, lowest byte first: 39 bytes give 39, 0, 0,
    // 0. The other four stay as packed, so the server still knows which request it is.
    new DataView(frame.buffer).setUint32(0, body.length, true);
    return { frame, kind };
  };

  async function attack(account: string) {
    const socket = new WebSocket(`ws://127.0.0.1:${server.port}`);
    const answers: string[] = [];
    socket.on('message', (data: Buffer) => answers.push(kindOfId(unpack(data)?.id ?? 0)?.name ?? 'malformed'));
    await once(socket, 'open');
    socket.send(pack(kindNamed('CReqAccountAuth'), { account }));
    socket.send(pack(kindNamed('CReqLogin'), { user_id: world.account(account).data.user.user_id }));
    const sent = Array.from({ length: 20 }, mutatedFrame);
    for (const { frame } of sent) socket.send(frame);
    // Each of these must end the connection: fewer than the 8 bytes of a header, a length of 1
    // without a body, text, and one byte more than 2 ** 20.
    const malformed = [someBytes(8), new Uint8Array([1, 0, 0, 0, 0, 0, 0, 0]), 'text', new Uint8Array(2 ** 20 + 1)];
    socket.send(world.pick(malformed));
    // The close must come after the answers to the 20 frames, so by now they are all in.
    await once(socket, 'close');
    // Requests that have no answer drop out of what is expected.
    const expected = sent.flatMap(({ kind }) => answerTo(kind.name)?.name ?? []);
    // A ranking comes in pages.
    const unpaged = (names: string[]) => names.filter((name, i) => name !== 'CRespRankList' || name !== names[i - 1]);
    const given = answers.filter((name) => name.startsWith('CResp'));
    // Two ranking requests in a row look like pages as well, so the expected names are shortened
    // in the same way.
    expect(unpaged(given)).toEqual(['CRespAccountAuth', 'CRespLogin', ...unpaged(expected)]);
  }

  for (let round = 0; round < 25; round++) {
    // 25 rounds of 10 connections with 20 frames each make 5000 frames.
    await Promise.all(Array.from({ length: 10 }, (_, i) => attack(`attacker ${round} ${i}`)));
    expect((await bystander.ask('CReqHeartBeat')).error_code).toBe(0);
  }
  // One answer to his own heartbeat in each round, and nothing else, may have reached him.
  expect(bystander.heard.slice(heard).map(({ name }) => name)).toEqual(Array(25).fill('CRespHeartBeat'));
  expect(failures).toEqual([]);
}, 20_000);
