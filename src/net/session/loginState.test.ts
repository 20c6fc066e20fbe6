/*
 * Plays log-outs, changes of account and lost connections against a simulated server and checks
 * where the player ends up. `server.silent` holds back chosen messages to stop a login or
 * reconnect halfway, and `pass` lets time go by so that scenes and time-outs can run. The end
 * state is then read from the scene, the connection and the stored data.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, hearEvents, pass, receive, server, signIn, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ASKED_FOR_PHONE, state } from '#src/windows/login/testing.ts';

useGame();

const net = () => WebSocketMgr.instance;
const LOGGED_OUT = { scene: 'loginscene', isConnected: false };

// Each row wishes for another scene before or after the log-out. In the last one the wish is the
// callback of a window that the log-out closes.
test.each<[string, () => unknown, () => unknown]>([
  ['before it', GameCore.gotoAdventure, () => {}],
  ['after it', () => {}, GameCore.gotoAdventure],
  [
    'of a closing window',
    () => WinMgr.showConfirm('?', undefined, { btnName: '', callback: GameCore.gotoLobby }),
    () => {},
  ],
])("a wish for a scene %s doesn't undo a log-out", (_, before, after) => {
  signIn();
  before();
  GameCore.onLogout();
  after();
  pass(1);
  expect(state()).toMatchObject(LOGGED_OUT);
  // The insistence on the login scene must end with the log-out: the next sign-in reaches the
  // lobby.
  signIn();
  expect(stage.scene?.name).toBe('lobbyscene');
});

test('the player can leave the account without a connection', () => {
  // The line is cut first, so leaving can't depend on an answer from the server.
  signIn().session?.drop();
  pass(1);
  GameCore.leaveAccount();
  pass(1);
  expect(state()).toEqual(ASKED_FOR_PHONE);
});

test.each([false, true])('a change of account forgets the data that have come (all of them: %s)', (is_finished) => {
  enter('loginscene');
  // Held back so that the login stays unfinished; the test sends this message itself, with either
  // value of is_finished.
  server.silent.add('CNotifyUserData');
  net().Connect(false, () => net().ReqAccountAuth('normal'));
  pass(0.5);
  // Cloned, so that changes to the player's items can't reach into the simulated server's account.
  UserDataMgr.itemData.setItems(structuredClone(server.world.account('normal').data.items));
  receive('CNotifyUserData', { is_finished });
  WinMgr.getWin(WinMgr.homeWin)?.onTapChangeAccount();
  pass(1);
  expect([state(), GameCore.isLogin, UserDataMgr.itemData.items]).toEqual([ASKED_FOR_PHONE, false, []]);
});

test("what came for a login without an answer is not the next player's", () => {
  enter('loginscene');
  server.silent.add('CRespLogin');
  net().Connect(false, () => net().ReqAccountAuth('rich'));
  pass(0.5);
  // Belongs to the login as 'rich', which never got its answer. The second login runs over the
  // same connection, so these items must be thrown away for 'normal' to end with exactly his own.
  receive('CNotifyUpdateItem', { items: [{ item_id: 800003, count: 2 }] });
  server.silent.clear();
  net().ReqAccountAuth('normal');
  pass(2);
  expect(state()).toMatchObject({ scene: 'lobbyscene' });
  const items = UserDataMgr.itemData.items.map(({ item_id }) => item_id);
  expect(items).toEqual(server.world.account('normal').data.items.map(({ item_id }) => item_id));
});

test('what an account could do and has asked for is unknown after its log-out', () => {
  signIn();
  pass(2);
  UserDataMgr.guildData.appliesTo = 7;
  GameCore.onLogout();
  const heard = hearEvents();
  // The tick is called by hand. With the old account's data still there, it could raise the
  // sign-in warning for somebody who is logged out.
  UserDataMgr.instance.onTick();
  expect(heard.names).not.toContain(`NOTIFY_WARNING_${UserDataWarningType.signin}`);
  expect(UserDataMgr.guildData.appliesTo).toBe(0);
});

test('a resume that is answered after the loading view has given up loads no battle', () => {
  const account = signIn();
  server.silent.add('CRespReconnect');
  // Taken while the player is signed in, so that a message can still be sent over this session
  // after the client has given it up.
  const { session } = account;
  receive('CNotifyReconnectInfo', { table_id: 7, mode_id: 10 });
  // Long enough for the loading view to give up; the start of the battle comes only then, and must
  // be ignored.
  pass(11);
  session?.send('CNotifyTableStart');
  pass(1);
  expect(state()).toMatchObject(LOGGED_OUT);
});

test.each([
  ['is silent', LOGGED_OUT, [words_ch.loading_fail]],
  ['answers', { scene: 'lobbyscene', isConnected: true }, []],
])('a drop during a change of scene comes to an end when the server %s', (how, end, told) => {
  const account = signIn();
  if (how === 'is silent') server.silent.add('CRespLogin');
  account.session?.drop();
  // Called straight after the drop, so the loss of the line falls into the change of scene.
  GameCore.gotoLobby();
  pass(30);
  // A reconnect that succeeds shows no toast at all; a failed one shows a single message.
  expect([state(), toasts()]).toMatchObject([end, told]);
});
