/*
 * Takes one page and one server of its own through a sign-in, a table and two dropped connections.
 * The frames that the server records tell what has passed on the line, the page's own state tells
 * what the player sees, and the steps wait for either. Each step stands on the one before: the
 * table that is resumed is the one that was started, and the last drop starts from there. The two
 * drops differ in that the server turns down a connection after the second.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ProtoBufId } from '#proto';
import { Battle } from '../server/battle/hosting/battle.ts';
import { startServer } from '../server/index.ts';
import { openGame } from './page.ts';

const DUEL = 10;

test('sign in, start a table, drop and resume it, drop again and be logged out', async () => {
  // A server of its own: this test breaks its lines.
  const server = await startServer();
  onTestFinished(() => server.stop());
  const frames = server.record();
  const hasPassed = (message: string) => frames.some(({ name }) => name === message);
  const game = await openGame({ expected: [/WebSocket connection to .* failed/] });
  await game.inScene('loginscene');
  await game.inGame(({ WebSocketMgr }, port) => void Object.assign(WebSocketMgr.instance, { Port: port }), server.port);
  await game.signIn('normal');
  await game.inScene('lobbyscene');
  const account = server.world.account('normal');
  await expect.poll(() => hasPassed('CReqHeartBeat')).toBe(true);

  // What follows the start of a table waits for its scene.
  server.answerNext('CReqTableStart', (_, session) => {
    // All three rounds leave at once, while the page still has to change scenes, so they arrive
    // too early unless they are held back for it.
    if (account.room) Battle.start(server.world, account.room);
    for (const round of [1, 2, 3]) session.send('CNotifyGameRound', { round });
  });
  const heard = await game.inGame(
    ({ WebSocketMgr, stage }, { mode, id }) =>
      new Promise((done) => {
        const heard: string[] = [];
        const connection = WebSocketMgr.instance;
        // `push` returns the new length, so the third round settles the promise. Each entry keeps
        // the scene that stood when its round was delivered.
        connection.on(id, ({ round }) => heard.push(`${round} in ${stage.scene?.name}`) === 3 && done(heard), heard);
        connection.ReqCreateTable(mode);
        connection.ReqTableEnterRobot(true);
        connection.StartGame();
      }),
    { mode: DUEL, id: ProtoBufId.LOGICMSG_CNOTIFYGAMEROUND },
  );
  expect(heard).toEqual(['1 in battlescene1v1', '2 in battlescene1v1', '3 in battlescene1v1']);

  account.session?.drop();
  await game.until(({ WebSocketMgr }) => WebSocketMgr.instance.IsReconnect);
  await game.screenshot('connection-reconnecting');
  await expect.poll(() => hasPassed('CNotifyTableDataRecoverFinished')).toBe(true);
  await game.until(
    ({ TableDataMgr, GameCore }) =>
      TableDataMgr.instance.isInTable && !TableDataMgr.gameIsReconnect && !GameCore.isLoadingScene,
  );
  await game.inScene('battlescene1v1');
  await game.screenshot('connection-resumed');

  // One refusal is enough to end in the login scene, and the count back at 0 proves that the page
  // did try to connect again.
  server.refuseConnections = 1;
  account.session?.drop();
  await game.inScene('loginscene');
  expect(server.refuseConnections).toBe(0);
  await game.screenshot('connection-logged-out');
});
