/*
 * Exercises the hub from the outside: the start-up settings, the clock, and what remains once a
 * login has ended. `settle` replaces the hub's global data and runs its set-up with a chosen
 * platform record. Connection, shell and time are driven by helpers, so a test lets seconds pass
 * by hand and then reads the messages sent, the toasts, the events heard or the scene reached. The
 * hub keeps its state in static fields that outlast a test, which is why some of it is put back
 * after each one.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { host, secrets, setDevice, stage } from '#engine';
import { gamedef } from '#proto';
import { parseConfData } from '#src/data/config/managers.ts';
import type { GlobalConf } from '#src/data/config/sheets/global_conf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { connect, hearEvents, logged, pass, sent, signIn, toasts, useGame } from '#src/testing.ts';
import { GameCore } from './gameCore.ts';
import { Platform } from './gameEnum.ts';
import { LocalDataMgr } from './localDataMgr.ts';

useGame();
afterEach(() => {
  setDevice();
  GameCore.NativeToken = '';
  // Tables parsed with the developer flag would otherwise leave `isDebug` set for the next test.
  parseConfData();
});

/**
 * The platform has to be in place first, as `initGlobalData` reads it for the flag and the
 * address. Empty lists add no error texts and leave no announcements.
 */
function settle(platform: GlobalConf['platform']) {
  GameCore.globalData = { platform };
  GameCore.initGlobalData([], []);
}

describe('the global settings', () => {
  test('open announcements and error texts are ready, players are no developers', () => {
    // The table's order is turned round, and the banner ids follow the same order.
    expect(GameCore.announceData.map(({ id }) => id)).toEqual([8, 7]);
    expect(GameCore.announceBannerId).toEqual(['8', '7']);
    GameCore.showErrorMsg(4052);
    GameCore.showErrorMsg(123);
    expect(toasts()).toEqual(['本账号已进入防沉迷', '未定义错误，错误码：123']);
    expect([GameCore.isDebug, GameCore.platform]).toEqual([false, Platform.official]);
  });

  test('developers can be told apart at start', () => {
    parseConfData({ isDebug: true });
    expect(GameCore.isDebug).toBe(true);
  });

  const at = (host: string) => ({ host, port: '1' });
  const adds = { Adds: [at('a'), at('b'), at('c')], DebugAdds: [at('x'), at('y')] };

  // A record without the flag counts as a player's, while a missing record counts as debug mode:
  // the two defaults are opposite.
  test.each<[string, GlobalConf['platform'], string, boolean]>([
    ['players get one of the servers by chance', { value: 2, isDebug: false, ...adds }, 'b', false],
    ['also where the table leaves the flag out', { value: 2, ...adds }, 'b', false],
    ['developers always the first', { value: 2, isDebug: true, ...adds }, 'x', true],
    ['an empty list leaves the connection its own', { value: 2, isDebug: true, ...adds, DebugAdds: [] }, 'own', true],
    ['developers never get a server of the players', { value: 2, isDebug: true, Adds: [at('a')] }, 'own', true],
    ['without a platform it is debug mode', undefined, 'own', true],
  ])('%s', (_, platform, address, isDebug) => {
    // With three addresses, 0.5 gives floor(0.5 × 3) = 1, the second one, 'b'.
    setDevice({ random: () => 0.5 });
    // Still there afterwards if no address was found, since `initGlobalData` then returns before
    // it touches the server.
    WebSocketMgr.instance.Host = 'own';
    settle(platform);
    expect([WebSocketMgr.instance.Host, GameCore.isDebug]).toEqual([address, isDebug]);
  });

  test.each([
    [Platform.steam, 'sesame', [[GameCore.NOTIFY_NATIVE_ONTOKEN, '76', 'sesame']]],
    [Platform.official, '', []],
  ])("on platform %i the shell's token is kept as '%s', and never logged", (value, kept, events) => {
    const heard = hearEvents();
    // The stub answers at once, inside `initGlobalData`, so the token has been dealt with when
    // `settle` returns. The number 76 reaches the event as text.
    host.calls = { onToken: (answer: (...told: unknown[]) => void) => answer({}, 76, 'sesame') };
    settle({ value, isDebug: false });
    host.calls = undefined;
    expect([GameCore.NativeToken, heard.calls]).toEqual([kept, events]);
    expect(logged.join()).not.toContain('sesame');
  });
});

describe('the clock', () => {
  test('ticks once a second however often it is set, with a heartbeat every fifteenth, until the log-out', () => {
    const tick = vi.fn();
    GameCore.on(GameCore.SECOND_TICK, tick, tick);
    connect();
    GameCore.initGameTime(100);
    // The half second keeps the checks clear of the moment of a tick: 10 ticks by now, 14 after
    // four more seconds. A second timer beside the first would make it 18.
    pass(10.5);
    GameCore.initGameTime(200);
    pass(4);
    expect([GameCore.serverTimeStamp, tick.mock.calls.length, sent('CReqHeartBeat').length]).toEqual([204, 14, 0]);
    pass(1);
    expect(sent('CReqHeartBeat')).toHaveLength(1);

    // Also from inside a tick.
    GameCore.on(GameCore.SECOND_TICK, GameCore.clearWhenLogout, tick);
    // The sixteenth tick clears the login and with it the clock, so the remaining four seconds add
    // no call.
    pass(5);
    GameCore.removeAll(tick);
    expect(tick).toHaveBeenCalledTimes(16);
  });
});

describe('the end of a login', () => {
  test.each([
    ['onLogout', 'loginscene', 1],
    ['reLogin', 'lobbyscene', 0],
  ] as const)("%s forgets the player's state and leads to %s", (end, scene, timesForgotten) => {
    signIn();
    const forgetAccount = vi.spyOn(UserDataMgr.instance, 'forgetAccount');
    GameCore.lastMatchModeId = 2;
    expect(UserDataMgr.heroData.hasHero(1)).toBe(true);
    GameCore[end]();
    // Checked before time passes: the state is cleared inside the call, only the scene comes
    // later.
    expect([GameCore.isLogin, GameCore.lastMatchModeId, UserDataMgr.heroData.hasHero(1)]).toEqual([false, 0, false]);
    expect(forgetAccount).toHaveBeenCalledTimes(timesForgotten);
    pass(0.2);
    expect(stage.scene?.name).toBe(scene);
  });

  const { ALT_NONE, ALT_PHONE_TOKEN, ALT_STEAM } = gamedef.AccountLoginType;
  test.each([
    ['a developer', { isDebug: true, stored: 'stored' }, ['last', ALT_NONE, '']],
    ['a phone with a token', { onPhone: true, stored: 'stored', steam: 'steam' }, ['kept', ALT_PHONE_TOKEN, 'stored']],
    ['a phone without one', { onPhone: true }, ['kept', ALT_STEAM, '']],
    ['a desktop with Steam', { stored: 'stored', steam: 'steam' }, ['kept', ALT_STEAM, 'steam']],
    ['a desktop without it', { stored: 'stored' }, ['kept', ALT_STEAM, 'stored']],
  ])('%s signs in again with what it has', (_, has, expected) => {
    // The defaults come first, so that a case names only what differs.
    const { isDebug, onPhone, stored, steam } = { isDebug: false, onPhone: false, stored: '', steam: '', ...has };
    connect();
    host.profile = onPhone ? 'phone' : 'desktop';
    // 'last' and 'kept' tell apart which account was sent: the one in memory for a developer, the
    // stored one otherwise.
    Object.assign(GameCore, { isDebug, NativeToken: steam, account_test: 'last' });
    LocalDataMgr.loginType = ALT_STEAM;
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.Account, 'kept');
    secrets.set(LocalDataMgr.GameToken, stored);
    GameCore.reLogin();
    const [{ account, login_type, token }] = sent('CReqAccountAuth');
    expect([account, login_type, token]).toEqual(expected);
  });
});
