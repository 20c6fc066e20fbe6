/*
 * Plays whole sessions against a simulated server and checks what becomes of the client once its
 * line breaks: signed in again, back in a table, or logged out at the title. A typical test signs
 * in, spoils something on either side, lets simulated time pass and compares one snapshot of
 * scene, login and connection with the expected one. The attempt to come back starts five seconds
 * after the drop, so the seconds a test lets pass decide which phase it sees.
 */
import { expect, test } from 'vitest';
import { host, RichText, stage } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, hearEvents, nodeNamed, pass, receive, sent, server, signIn, toasts, useGame } from '#src/testing.ts';
import type { Account } from '../../server/account.ts';
import { WebSocketMgr } from './webSocketMgr.ts';

useGame();

/**
 * Looked up on each call, so that no test holds on to an instance taken while the module loads.
 */
const net = () => WebSocketMgr.instance;
const DUEL = 10;
const LOGGED_OUT = { scene: 'loginscene', isLogin: false, connected: false, reconnecting: false };
const IN_THE_LOBBY = { scene: 'lobbyscene', isLogin: true, connected: true, reconnecting: false };

const state = () => ({
  scene: stage.scene?.name,
  isLogin: GameCore.isLogin,
  connected: net().IsConnected,
  reconnecting: net().IsReconnect,
});

/**
 * Reads the texts from the nodes on display, so it tells what the player can see at that moment.
 */
const shownToasts = () =>
  nodeNamed('actionInfo')
    .componentsBelow(RichText)
    .map(({ text }) => text);

/** The line breaks, and so many seconds pass. */
function drop({ session }: Account, seconds = 6) {
  // The default of six seconds covers the five before the attempt and leaves one for connecting
  // and signing in. For an account without a session only the time passes.
  session?.drop();
  pass(seconds);
}

/**
 * The table has to exist before robots can fill its empty seats, and the seats are filled before
 * the start. The check of the scene makes a failed start show here and not in a later comparison.
 */
function startGame(): Account {
  const account = signIn();
  net().ReqCreateTable(DUEL);
  net().ReqTableEnterRobot(true);
  net().StartGame();
  pass(1);
  expect(stage.scene?.name).toBe('battlescene1v1');
  return account;
}

test('the heart beats every fifteen seconds, and its answer sets the clock', () => {
  signIn();
  // The server's clock jumps ahead first, so the client's time can come within 2 of it only if an
  // answer has set it. In 45 seconds there are 45 / 15 = 3 beats.
  server.world.clock.advance(1000);
  pass(45);
  expect(sent('CReqHeartBeat')).toHaveLength(3);
  expect(Math.abs(GameCore.serverTimeStamp - server.world.clock.now)).toBeLessThan(2);
});

test('five seconds after a drop the player is signed in again, in the same scene; the fourth drop logs out', () => {
  const account = signIn();
  const { scene } = stage;
  // The name changes on the server and the token vanishes from the client, so the checks below
  // hold only if a new sign-in has brought both.
  account.data.user.nickname = '安娜';
  LocalDataMgr.removeStrogeValueByKey(LocalDataMgr.GameToken);
  // Just short of the five seconds: the line is down and the attempt is pending, but the player
  // still counts as logged in and stays in the lobby.
  drop(account, 4.9);
  expect(state()).toEqual({ ...IN_THE_LOBBY, connected: false, reconnecting: true });
  pass(11);
  // Compares the scene object itself, since a lobby that was loaded anew would have the same name.
  expect([state(), stage.scene === scene, toasts()]).toEqual([IN_THE_LOBBY, true, []]);
  expect(GameCore.myUserData?.baseInfo?.nickname).toBe('安娜');
  expect(LocalDataMgr.getStrogeValueByKey(LocalDataMgr.GameToken)).toBe(account.token);
  // The second and the third drop use up what `MOST_ATTEMPTS` allows. The fourth logs out within
  // one second, without the wait for an attempt.
  drop(account);
  drop(account);
  expect(state()).toEqual(IN_THE_LOBBY);
  drop(account, 1);
  expect(state()).toEqual(LOGGED_OUT);
});

test.each(['workshopscene', 'adventurescene'])('a reconnect leads from %s to the lobby', (scene) => {
  const account = signIn();
  enter(scene);
  drop(account);
  expect(state()).toEqual(IN_THE_LOBBY);
});

test('so it does from a battle that has ended meanwhile', () => {
  const account = startGame();
  // One second is well within the wait, so the room ends on the server while the client is still
  // cut off.
  drop(account, 1);
  account.room?.endGame();
  pass(20);
  // With no unfinished table left there is nothing to resume or decline, so no `CReqReconnect`
  // goes out, and the client has to forget its table all the same.
  expect([state(), sent('CReqReconnect'), TableDataMgr.instance.isInTable]).toEqual([IN_THE_LOBBY, [], false]);
});

test('a drop in the background waits for the return', () => {
  const account = signIn();
  const { names } = hearEvents();
  host.emit('hide');
  drop(account, 60);
  host.emit('show');
  host.emit('show');
  // One hide and two shows make three notices: the repeated show is announced as well.
  expect(names.filter((name) => name === GameCore.NOTIFY_GAMEAPP_FOCUS_CHANGED)).toHaveLength(3);
  // The five seconds count from the return, not from the drop a minute earlier: after 4.9 there is
  // no connection, after 5.9 the player is signed in.
  pass(4.9);
  expect(net().IsConnected).toBe(false);
  pass(1);
  expect(state()).toEqual(IN_THE_LOBBY);
});

test.each<[string, () => unknown]>([
  ['the connection is refused', () => server.refuseConnections++],
  ['the account is refused', () => server.answerNext('CReqAccountAuth', 3005)],
  ['the sign-in is refused', () => server.answerNext('CReqLogin', 4000)],
  ['the server stays silent', () => server.silent.add('CRespLogin')],
])('the one attempt ends in a log-out when %s', (_, spoil) => {
  // The first sign-in must succeed, so the server is spoilt only after it and the attempt to come
  // back is what meets the failure.
  const account = signIn();
  spoil();
  drop(account, 20);
  // The code stays 0 even where the server has answered 3005 or 4000.
  expect([state(), GameCore.LoginOutCode]).toEqual([LOGGED_OUT, 0]);
});

test('a reconnect succeeds though each answer takes three seconds', () => {
  const account = signIn();
  // The delay applies to each direction, so a request and its answer take 2 × 1500 ms.
  server.delay = 1500;
  drop(account, 25);
  expect(state()).toEqual(IN_THE_LOBBY);
});

test('a log-out ends a reconnect that waits', () => {
  // Two seconds after the drop the timer of the attempt is still pending.
  drop(signIn(), 2);
  GameCore.onLogout();
  pass(10);
  // The one authentication is that of the first sign-in. A timer that outlived the log-out would
  // have sent a second within these ten seconds.
  expect([state(), sent('CReqAccountAuth').length]).toEqual([LOGGED_OUT, 1]);
});

test('a log-out ends a reconnect that runs: its late answer signs nobody in', () => {
  const account = signIn();
  // Holding back the answer stops the reconnect halfway: the server has a session already, while
  // the client still counts as reconnecting.
  server.silent.add('CRespLogin');
  drop(account);
  const { session } = account;
  expect([session === undefined, net().IsReconnect]).toEqual([false, true]);
  server.silent.clear();
  // Sent by hand before the log-out, so the answer is still under way when the client gives up.
  session?.send('CRespLogin', { user: account.data.user });
  GameCore.onLogout();
  pass(1);
  expect([state(), account.session]).toEqual([LOGGED_OUT, undefined]);
});

// A row holds the case, the account's name, the way its session ends and the toasts expected at
// the title. Leaving by choice shows none.
test.each<[string, string, (account: Account) => unknown, string[]]>([
  ['the line breaks in the tutorial', 'guide:3', ({ session }) => session?.drop(), [words_ch.login_unreachable]],
  [
    'the attempt to come back fails',
    'normal',
    (account) => {
      // The refusal must be in place before the drop, as the attempt connects while `drop` lets
      // the time pass.
      server.refuseConnections++;
      drop(account);
    },
    [words_ch.reconnect_fail],
  ],
  ['another device has signed in', 'normal', ({ session }) => session?.logOut(4050), ['用户登出-在其他地方登录']],
  ['the hours for minors are over', 'normal', ({ session }) => session?.logOut(4052), ['本账号已进入防沉迷']],
  ['the player wants to leave', 'guide:3', GameCore.leaveAccount, []],
])('back at the title one reads why, if %s', (_, name, end, reasons) => {
  end(signIn(name));
  pass(1);
  expect([state().scene, shownToasts()]).toEqual(['loginscene', reasons]);
});

test("the server's reason for a log-out is kept, that of a refused sign-in only for a minor", () => {
  signIn().session?.logOut(4052);
  pass(1);
  expect([state(), GameCore.LoginOutCode, toasts()[0]]).toEqual([LOGGED_OUT, 4052, '本账号已进入防沉迷']);
  // A new sign-in clears the code, so the 4015 below cannot be a leftover of the 4052.
  signIn();
  expect(GameCore.LoginOutCode).toBe(0);
  receive('CRespLogin', { error_code: 4015 });
  expect([GameCore.LoginOutCode, net().Closed]).toEqual([4015, true]);
});

test('an unfinished table is resumed', () => {
  const account = startGame();
  const { scene } = stage;
  drop(account, 20);
  expect(sent('CReqReconnect')).toMatchObject([{ reconnect: true }]);
  // Unlike the lobby, the battle is not kept: the scene has the same name but is a new object.
  expect([state(), stage.scene === scene]).toEqual([{ ...IN_THE_LOBBY, scene: 'battlescene1v1' }, false]);
  expect([TableDataMgr.instance.tableInfo?.table_id, TableDataMgr.gameIsReconnect]).toEqual([account.room?.id, false]);
});

test('so is one whose start the client has missed', () => {
  const account = signIn();
  net().ReqCreateTable(DUEL);
  net().ReqTableEnterRobot(true);
  // Without this message the table runs on the server while the client stays in the lobby and
  // knows of no battle.
  server.silent.add('CNotifyTableStart');
  net().StartGame();
  pass(1);
  expect(state()).toEqual(IN_THE_LOBBY);
  drop(account, 20);
  expect(state()).toEqual({ ...IN_THE_LOBBY, scene: 'battlescene1v1' });
});

test('so is one that the player has logged out from', () => {
  startGame();
  // A close of the client's own is followed by no attempt, so it is the new sign-in that leads
  // back to the table.
  net().Close();
  pass(1);
  signIn();
  pass(20);
  expect(state()).toEqual({ ...IN_THE_LOBBY, scene: 'battlescene1v1' });
});

test('a table that cannot be resumed is given up, and the player reads why in the lobby', () => {
  const account = startGame();
  server.answerNext('CReqReconnect', 40000);
  drop(account, 7);
  // The client first asks to resume. Once refused, it declines the table, and the room is gone
  // from the account.
  expect(sent('CReqReconnect')).toMatchObject([{ reconnect: true }, { reconnect: false }]);
  expect([state(), account.room, shownToasts()]).toEqual([IN_THE_LOBBY, undefined, ['房间不存在']]);
});

test.each([
  ['normal', 0],
  ['guide:3', DUEL],
])('the account %s declines a table of mode %i', (name, mode_id) => {
  // Mode 0 is declined by a normal account, and a duel, which a normal account resumes in the
  // tests above, by one in the tutorial.
  signIn(name);
  receive('CNotifyReconnectInfo', { table_id: 7, mode_id });
  expect(sent('CReqReconnect')).toMatchObject([{ reconnect: false }]);
});

test('on a slow line the way back may take longer than the cover waits for one of its steps', () => {
  const account = signIn();
  // To open a connection takes several messages to and fro.
  server.delay = 9000;
  // The attempt starts after five of these six seconds, so the connection begins to open under the
  // long delay. What is sent later travels under the shorter one.
  drop(account);
  server.delay = 2500;
  pass(35);
  expect(state()).toEqual(IN_THE_LOBBY);
});
