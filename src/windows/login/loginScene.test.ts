/*
 * Plays the login scene against a simulated server and host, from the title to the lobby or back
 * to the phone window. Small helpers prepare a stored token, a Steam shell or a TapTap app and tap
 * through one way in; the tests then compare the scene's state, the toasts and the requests sent.
 * Tables run the same steps over several ways in. Server, host and storage are shared by helpers
 * and tests, so a helper sets them before it enters the scene or taps, as the window reads the
 * platform when it is shown.
 */
import { describe, expect, test, vi } from 'vitest';
import { host, RichText, secrets, stage, storage } from '#engine';
import { gamedef } from '#proto';
import { parseConfData } from '#src/data/config/managers.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { Platform } from '#src/shell/gameEnum.ts';
import { NativePhoneApi } from '#src/shell/host/nativePhoneApi.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, finger, logged, nodeNamed, pass, sent, server, tap, toasts, write } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ASKED_FOR_PHONE, NUMBER, signInBySms, state, useSignIn } from './testing.ts';

useSignIn();

const { ALT_NONE, ALT_PHONE_SMS, ALT_PHONE_TOKEN, ALT_STEAM, ALT_TAP_TAP } = gamedef.AccountLoginType;
const ENTER = words_ch.login_enter;
const IN_THE_LOBBY = { scene: 'lobbyscene', isConnected: true, hasToken: true };

const onAndroid = (calls = {}) => Object.assign(host, { profile: 'phone', system: 'android', calls });

function storeToken() {
  storage.set('Account', NUMBER);
  // The token is the one the server holds for this number, so it is accepted.
  secrets.set('GameToken', server.world.account(NUMBER, 'normal').token);
}

function atTitle() {
  storeToken();
  enter('loginscene');
}

function byToken() {
  atTitle();
  tap(ENTER);
}

function bySms(seconds?: number) {
  enter('loginscene');
  tap(ENTER);
  signInBySms(seconds);
}

function atSteamTitle(seconds = 0) {
  let tell = (..._: unknown[]) => {};
  // The shell hands over its token through a callback given earlier. Even with 0 seconds the
  // answer comes from a timer, after getToken has returned. The id is a bigint because it lies
  // above 2^53, where a plain number would lose its last digits.
  host.calls = {
    onToken: (callback: typeof tell) => {
      tell = callback;
    },
    getToken: () => setTimeout(() => tell(undefined, 76561190000000001n, 'of steam'), seconds * 1000),
  };
  parseConfData({ value: Platform.steam });
  enter('loginscene');
}

function bySteam() {
  atSteamTitle();
  tap(ENTER);
}

/** Gives the names of the two calls by which the app can be asked, as it was. */
function byTapTap({ isKnown = false, delay = 0 } = {}) {
  // The returned list is live: names are added as the window calls the app. Until the timer fires,
  // token and profile read as empty strings, which is how the app says that it knows nobody.
  const asked: string[] = [];
  const signIn = (name: string) => () => {
    asked.push(name);
    setTimeout(() => {
      isKnown = true;
      NativePhoneApi.taptapLoginSuccess();
    });
  };
  onAndroid({
    onTapTapLogin: signIn('login'),
    onAntiAddictionTapLogin: signIn('check'),
    taptapLoginGetToken: () => (isKnown ? '{"access_token":"access","mac_key":"mac"}' : ''),
    taptapLoginGetUserInfo: () => (isKnown ? '{"unionid":"union"}' : ''),
    taptapLoginGetAnitionToken: () => 'adult',
    taptapLoginAge: () => 18,
  });
  parseConfData({ value: Platform.taptap });
  enter('loginscene');
  // Set only once the scene is up, so that the delay falls on the sign-in.
  server.delay = delay;
  tap(words_ch.login_taptap);
  return asked;
}

function byName() {
  parseConfData({ isDebug: true });
  // The token is stored to show that a debug client asks for a name all the same.
  storeToken();
  enter('loginscene');
  tap(ENTER);
  write('editPhone', 'normal');
  tap(words_ch.login_old);
}

function giveName(name: string, number: string) {
  write('editName', name);
  write('editIDcode', number);
  tap(words_ch.realName_done);
}

function codeOnLostLine() {
  // The line breaks at the moment the code arrives, so the phone window stands there with the code
  // typed and no answer.
  server.answerNext('CReqAccountAuth', (_, session) => session.drop());
  bySms();
}

/**
 * Ends with the form filled in and the line lost before the name was answered.
 */
function nameOnLostLine() {
  server.world.options.askRealName = true;
  bySms();
  tap(words_ch.realName_go);
  server.answerNext('CReqSetRealName', (_, session) => session.drop());
  giveName('安娜', '11010519491231002X');
}

describe('each way leads to the lobby, and back there after a drop', () => {
  // Each way has the request expected at first and the one after the drop. A code serves once, so
  // its player returns by the stored token. Steam and the debug name repeat themselves, while
  // TapTap returns as 'union' with a token of the game's own.
  const sms = { account: NUMBER, login_type: ALT_PHONE_SMS, token: '246810' };
  const stored = { account: NUMBER, login_type: ALT_PHONE_TOKEN };
  const steam = { account: '76561190000000001', login_type: ALT_STEAM, token: 'of steam' };
  const taptap = { login_type: ALT_TAP_TAP, token: 'access', mac_key: 'mac', anti_addiction_token: 'adult', age: 18 };
  const named = { account: 'normal', login_type: ALT_NONE, token: '' };
  // onAndroid gives back the host, which is truthy, so && goes on to the sign-in.
  test.each<[string, () => unknown, object, object]>([
    ['a code on a desktop', () => bySms(), sms, stored],
    ['a code on a phone', () => onAndroid() && bySms(), sms, stored],
    ['the token on a desktop', byToken, stored, stored],
    ['the token on a phone', () => onAndroid() && byToken(), stored, stored],
    ['Steam', bySteam, steam, steam],
    ['TapTap', () => byTapTap(), taptap, { account: 'union', login_type: ALT_PHONE_TOKEN }],
    ['a name, which is all that a debug client sends', byName, named, named],
  ])('%s', (_, signIn, first, again) => {
    signIn();
    expect(state()).toMatchObject(IN_THE_LOBBY);
    const account = server.world.account(GameCore.account_test);
    account.session?.drop();
    pass(6);
    expect([state(), GameCore.isLogin]).toMatchObject([IN_THE_LOBBY, true]);
    // The spread comes last, so Steam and the debug name put their own token over the account's,
    // and the other ways are held to the account's.
    expect(sent('CReqAccountAuth')).toMatchObject([first, { token: account.token, ...again }]);
    // Neither codes nor tokens may reach the log, whichever way was taken.
    expect(logged.join()).not.toMatch(new RegExp(`246810|of steam|access|adult|${account.token}`));
  });
});

describe('the phone window opens on an open connection, without a token,', () => {
  test.each([
    ['CReqAccountAuth', 3005, byToken],
    ['CReqLogin', 4007, byToken],
    ['CReqAccountAuth', 3122, bySms],
    ['CReqLogin', 4007, bySms],
    ['CReqAccountAuth', 3007, bySteam],
  ] as const)('after %s is refused with %i (case %#)', (request, code, signIn) => {
    server.answerNext(request, code);
    signIn();
    // Longer than the ten seconds after which a sign-in is given up, so a cover left behind would
    // add a second toast to the one expected.
    pass(15);
    expect([state(), toasts()]).toEqual([ASKED_FOR_PHONE, [GameCore.errorCodeMap.get(code)]]);
  });

  test.each<[string, () => unknown]>([
    ['in a browser', () => {}],
    ['in a desktop shell', () => Object.assign(host, { calls: { loginOut() {}, reqlogin() {} } })],
    ['in the phone app', onAndroid],
  ])('after a switch of account %s', (_, setUp) => {
    setUp();
    enter('loginscene');
    // Without a token this opens the phone window, which must be able to open again after it was
    // closed. The token is stored only afterwards, since with one this tap would sign in.
    tap(ENTER);
    tap('close');
    storeToken();
    tap(words_ch.btl_changeacc, 2);
    expect(state()).toEqual(ASKED_FOR_PHONE);
  });
});

test('a server that cannot be reached is named, and the token stays', () => {
  server.refuseConnections = 1;
  byToken();
  // Only a refusal by the server removes the token, and here no answer came at all.
  expect(state()).toEqual({ scene: 'loginscene', windows: ['homeWin'], isConnected: false, hasToken: true });
  expect(nodeNamed('actionInfo').componentBelow(RichText)?.text).toContain(words_ch.login_unreachable);
});

describe('whoever goes on tapping while the line is slow gets in all the same', () => {
  // In milliseconds, and longer than the second between two taps, so that taps fall before the
  // answer.
  const SLOW = 1500;

  /** Once a second, at that button's place. */
  function keepTapping(button: string, seconds: number) {
    server.delay = SLOW;
    // The place is measured once. Later taps hit whatever lies there by then, such as a cover or
    // another window, and they stop as soon as the login scene is left.
    const { x, y } = nodeNamed(button).worldBox();
    for (let i = 0; i < seconds && state().scene === 'loginscene'; i++) {
      finger.tap({ x: x + 20, y: y + 20 });
      pass(1);
    }
  }

  test.each<[string, string, () => unknown]>([
    ['by the token', ENTER, atTitle],
    ['by TapTap', words_ch.login_taptap, () => byTapTap({ delay: SLOW })],
    ['by a code, though the line was lost', 'btnLogin', codeOnLostLine],
    ['with a real name, though the line was lost', words_ch.realName_done, nameOnLostLine],
  ])('%s', (_, button, prepare) => {
    prepare();
    keepTapping(button, 20);
    expect(state().scene).toBe('lobbyscene');
  });

  // The first tap opens the phone window, and those that follow at the same place must not close
  // it.
  test('to the window that asks for a number', () => {
    enter('loginscene');
    keepTapping(ENTER, 5);
    expect(state()).toEqual(ASKED_FOR_PHONE);
  });
});

test('a sign-in that nobody answers is given up after ten seconds, and can be begun anew', () => {
  server.silent.add('CRespAccountAuth');
  // The first request stays unanswered. The later tap makes the second of the two that are
  // counted.
  byToken();
  pass(11);
  expect(nodeNamed('actionInfo').componentBelow(RichText)?.text).toContain(words_ch.loading_fail);
  tap(ENTER);
  expect(sent('CReqAccountAuth')).toHaveLength(2);
});

test('the files of the next scene may take longer than that', () => {
  atTitle();
  // The real function is taken before the spy replaces it. Its start is put off by 15 seconds:
  // after 14 the cover must still lie there, and after 16 the lobby is open.
  const load = stage.preloadScene;
  vi.spyOn(stage, 'preloadScene').mockImplementationOnce((...wish) => void setTimeout(() => load(...wish), 15_000));
  tap(ENTER, 14);
  expect(nodeNamed('loadingView').activeInTree).toBe(true);
  pass(2);
  expect(state().scene).toBe('lobbyscene');
});

test.each<[string, number, () => unknown]>([
  ['by the token', 0, atTitle],
  ['by Steam, which takes its time too', 5, () => atSteamTitle(5)],
])('so may the whole way into the game on a slow line %s', (_, seconds, prepare) => {
  prepare();
  // To open a connection takes several messages to and fro.
  server.delay = 9000;
  // The extra tenth lets Steam's token arrive at 5 seconds, so the connection is begun under the
  // long delay and only what follows is faster.
  tap(ENTER, seconds + 0.1);
  server.delay = 1500;
  pass(30);
  expect(state().scene).toBe('lobbyscene');
});

test.each([
  ['a code', bySms, `${NUMBER}, 欢迎进入游戏`, 255],
  ['the token', byToken, '', 0],
])('only who came by a code is welcomed: %s', (_, signIn, text, opacity) => {
  // Without an answer to the login the scene stays, and its window can still be looked at.
  server.silent.add('CRespLogin');
  signIn();
  const { phoneNumber, tipLoginPhoneOK } = WinMgr.getWin(WinMgr.homeWin) ?? {};
  expect([phoneNumber?.text, tipLoginPhoneOK?.opacity]).toEqual([text, opacity]);
  pass(3.2);
  expect(tipLoginPhoneOK?.opacity).toBe(0);
});

test('the notice on age comes with its button, and goes with a tap on itself', () => {
  enter('loginscene');
  tap(words_ch.login_ageTitle);
  expect(WinMgr.getWin(WinMgr.homeWin)?.content.text).toBe(GameCore.globalData?.ChirdrenAgreement);
  tap('viewAgeClause');
  // The lookup throws for a node that is not shown, which here means that the notice is closed.
  expect(() => nodeNamed('viewAgeClause')).toThrow();
});

test('Steam has no switch of account, and needs its shell', () => {
  parseConfData({ value: Platform.steam });
  enter('loginscene');
  // No calls are set on the host, so there is no shell to give a token.
  tap(ENTER);
  expect(toasts()).toEqual([words_ch.steam_login_error]);
  expect(() => nodeNamed(words_ch.btl_changeacc)).toThrow();
});

test.each([
  [false, 'login'],
  [true, 'check'],
])('TapTap, knowing the player (%s), is asked for its %s', (isKnown, call) => {
  // The whole list is compared, so the other call must not have been made as well.
  expect([byTapTap({ isKnown }), GameCore.isLogin]).toEqual([[call], true]);
});

describe('an account without a real name', () => {
  test.each([
    ['a code', bySms],
    ['Steam', bySteam],
  ])('that came by %s logs in when it has given one, however long that takes', (_, signIn) => {
    server.world.options.askRealName = true;
    signIn();
    // The wait outlasts the ten seconds of the cover, which therefore must be gone while the form
    // is open.
    pass(15);
    tap(words_ch.realName_go);
    // The small x fails the window's own check, so there is a toast but no request. The capital
    // one passes.
    giveName('安娜', '11010519491231002x');
    expect([toasts(), sent('CReqSetRealName'), sent('CReqLogin')]).toEqual([[words_ch.AuthLoginWin1], [], []]);
    giveName('安娜', '11010519491231002X');
    expect(state()).toMatchObject(IN_THE_LOBBY);
    // These digits are the date of birth within the number, which must not be logged.
    expect(logged.join()).not.toContain('19491231');
  });

  test('sends its name once, however often the player taps', () => {
    server.world.options.askRealName = true;
    bySms();
    tap(words_ch.realName_go);
    // The first request stays open, so the second tap finds it still waiting and sends nothing.
    server.silent.add('CRespSetRealName');
    for (const _ of [1, 2]) giveName('安娜', '11010519491231002X');
    expect(sent('CReqSetRealName')).toHaveLength(1);
  });

  test.each([
    ['sends it on a new one', undefined, IN_THE_LOBBY],
    ['forgets it if the account is refused there', 1002, ASKED_FOR_PHONE],
  ])('keeps what it has typed when the line is lost, and %s', (_, refusal, end) => {
    nameOnLostLine();
    expect([state(), toasts()]).toMatchObject([{ scene: 'loginscene' }, [words_ch.login_unreachable]]);
    // The tap on a lost line first connects and names the account again, so the refusal meets that
    // request. If it is accepted, the scene finds the form still open and sends the name from it;
    // if not, the form is closed with what was typed.
    if (refusal) server.answerNext('CReqAccountAuth', refusal);
    tap(words_ch.realName_done);
    expect(state()).toMatchObject(end);
  });

  test('begins anew when the server refuses the name', () => {
    server.world.options.askRealName = true;
    bySms();
    tap(words_ch.realName_go);
    // The window checks only the number, so the empty name gets as far as the server, which
    // refuses it.
    giveName('', '11010519491231002X');
    expect(state()).toEqual(ASKED_FOR_PHONE);
  });
});

test('a minor keeps the token, and the button only repeats the notice', () => {
  // The account itself is accepted and only the login is refused, with a code that counts as under
  // age. Such a code keeps the token, where other refusals remove it.
  server.answerNext('CReqLogin', 4052);
  byToken();
  const notice = { scene: 'loginscene', windows: ['homeWin', 'authLoginWin'], isConnected: false, hasToken: true };
  expect(state()).toEqual(notice);
  tap(words_ch.underAge_confirm);
  expect(state().windows).toEqual(['homeWin']);
  tap(ENTER);
  // Still one account request: the button shows the notice again before it would connect.
  expect([state(), sent('CReqAccountAuth').length]).toEqual([notice, 1]);
});
