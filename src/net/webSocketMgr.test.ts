/*
 * Drives the game's one connection manager against a test server and checks what reaches its
 * subscribers, the log and the screen. Most tests subscribe under a common owner, connect, let the
 * server's messages in and move time on by seconds, then compare the order of what was heard.
 * Subscribing under one owner lets a single call after each test remove the lot. The groups follow
 * the connection itself, the hold that keeps messages waiting, and the log; the last test looks at
 * the address.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { stage } from '#engine';
import { cmsg, gameconf, ProtoBufId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { connect, enter, logged, pass, receive, server, toasts, useGame } from '#src/testing.ts';
import { HOLD_TIMED_OUT } from './messageHold.ts';
import { WebSocketMgr } from './webSocketMgr.ts';

useGame();

/**
 * Looked up at each use, because the first access creates the instance and copies the senders into
 * it; a constant taken while this module loads could come too early for the `Req…` methods.
 */
const net = () => WebSocketMgr.instance;
const owner = {};
afterEach(() => net().removeAll(owner));

/** Connects; gives the list to which each delivered round is added. */
function hearRounds(then?: (round: number) => void): number[] {
  const heard: number[] = [];
  const hear = ({ round }: { round: number }) => {
    heard.push(round);
    // Runs after the round is noted, so a round whose callback begins a hold is itself still in
    // the list.
    then?.(round);
  };
  // The bus belongs to the manager, not to a socket, so a handler subscribed before connecting
  // also hears later connections.
  net().on(ProtoBufId.LOGICMSG_CNOTIFYGAMEROUND, hear, owner);
  connect();
  return heard;
}

function receiveRounds(...rounds: number[]) {
  for (const round of rounds) receive('CNotifyGameRound', { round });
}

function hearConnection(): string[] {
  const heard: string[] = [];
  for (const event of ['open', 'error', 'close'] as const) net().on(event, () => heard.push(event), owner);
  return heard;
}

describe('the connection', () => {
  test('there is one, and without it a request is only lost', () => {
    net().ReqHeartBeat();
    expect(logged.at(-1)).toBe('socket 连接不存在或已断开');
    // The constructor refuses only once the static instance exists, which the first `net()` above
    // has seen to.
    expect(() => new WebSocketMgr()).toThrow('这是个单例');
  });

  test('one that fails never calls back, and leads to the sign-in scene', () => {
    const heard = hearConnection();
    server.refuseConnections = 1;
    net().Connect(false, () => heard.push('called back'));
    expect(net().Connectting).toBe(true);
    pass(1);
    expect(heard).toEqual(['error', 'close']);
    expect([net().Connectting, net().Closed, stage.scene?.name]).toEqual([false, true, 'loginscene']);
  });

  test('after a failed sign-in a new connection takes over, and nobody is logged out', () => {
    enter('loginscene');
    connect();
    const { scene } = stage;
    const heard = hearConnection();
    // `Close` marks the end as the client's own will, which would log the player out when the
    // close event arrives. `Connect` drops the old client's listeners first, so that event is
    // never heard.
    net().Close();
    net().Connect(false, () => heard.push('called back'));
    pass(1);
    // The callback runs inside the open handler, before the bus raises "open".
    expect(heard).toEqual(['called back', 'open']);
    expect([net().IsConnected, stage.scene === scene]).toEqual([true, true]);
  });

  test('who waits for a line joins the one on its way, but not for ever', () => {
    const heard: string[] = [];
    server.delay = 60_000;
    for (const name of ['first', 'second']) net().whenConnected(() => heard.push(name));
    // Eleven seconds exceed the ten an attempt may take, while the server would need sixty. So
    // "third" starts a new attempt, which drops the listeners of "first" and "second", and
    // "fourth" joins it.
    pass(11);
    server.delay = 100;
    for (const name of ['third', 'fourth']) net().whenConnected(() => heard.push(name));
    pass(1);
    expect(heard).toEqual(['third', 'fourth']);
  });

  test('an error is told before its answer is delivered; a deck that cannot be shown is only told', () => {
    connect();
    const toldBefore: string[][] = [];
    for (const id of [ProtoBufId.CMSG_CRESPSELLITEM, ProtoBufId.CMSG_CRESPSETSHOWDECK])
      net().on(id, () => toldBefore.push(toasts()), owner);
    receive('CRespSellItem', { error_code: 7 });
    receive('CRespSetShowDeck', { error_code: 4051 });
    receive('CRespSetShowDeck');
    // Three answers give two entries: the deck's error shows its toast but returns before the bus.
    // The entry for the faultless deck answer proves that the handler was subscribed, and already
    // finds that toast.
    expect(toldBefore).toEqual([['未定义错误，错误码：7'], ['未定义错误，错误码：7', '账号已登出']]);
  });
});

describe('the hold', () => {
  test('ends by itself after three seconds, however often it is turned on; the heartbeat passes it', () => {
    const heard = hearRounds();
    net().isCaching = true;
    receiveRounds(1, 2);
    receive('CRespSellItem', { error_code: 4051 });
    receive('CRespHeartBeat', { server_time: 77 });
    pass(2.9);
    // Turning it on again must not restart the three seconds: 2.9 + 0.2 = 3.1 seconds after the
    // first start it has ended, where a restart would have lasted until 5.9.
    net().isCaching = true;
    expect([heard, toasts(), GameCore.serverTimeStamp]).toEqual([[], [], 77]);
    pass(0.2);
    expect([heard, toasts(), net().isCaching]).toEqual([[1, 2], ['账号已登出'], false]);
  });

  test('its time-out warns of a holder who forgot it, but not when the frames have stood still', () => {
    const heard = hearRounds();
    net().isCaching = true;
    receiveRounds(1);
    // Moves the timers without running the frames that `pass` brings along; the messages are still
    // delivered, but the warning stays away.
    vi.advanceTimersByTime(3000);
    expect([heard, logged.includes(HOLD_TIMED_OUT)]).toEqual([[1], false]);
    net().isCaching = true;
    pass(3.1);
    expect(logged).toContain(HOLD_TIMED_OUT);
  });

  test('begun without its time-out, it lasts until it is turned off', () => {
    const heard = hearRounds();
    net().cacheTimeoutEnable = false;
    net().isCaching = true;
    // The setting is read when a hold begins, so switching it back on doesn't limit the one
    // already running.
    net().cacheTimeoutEnable = true;
    receiveRounds(1);
    pass(10);
    expect(heard).toEqual([]);
    net().isCaching = false;
    expect(heard).toEqual([1]);
  });

  test('a handler that begins a new one keeps the rest waiting, ahead of newcomers', () => {
    const heard = hearRounds((round) => {
      if (round === 2 || round === 3) net().isCaching = true;
      if (round === 3) net().isCaching = false;
    });
    net().isCaching = true;
    receiveRounds(1, 2, 3, 4);
    pass(2);
    // Delivers 1 and 2; the handler of 2 begins a new hold, so 3 and 4 stay, and 5 queues behind
    // them. This hold has its own three seconds: after 2.9 nothing more has come, although the
    // first one's time would have run out after 1. At 3.1 the rest follows, even though round 3
    // begins and ends yet another hold during its delivery.
    net().isCaching = false;
    receiveRounds(5);
    pass(2.9);
    expect(heard).toEqual([1, 2]);
    pass(0.2);
    expect(heard).toEqual([1, 2, 3, 4, 5]);
  });

  test('outlasts a scene that is slow to load', () => {
    const heard = hearRounds();
    // Swallows one call only, so the lobby stays unloaded until the same arguments are passed
    // again below, when the spy runs the real method.
    const preload = vi.spyOn(stage, 'preloadScene').mockImplementationOnce(() => {});
    GameCore.gotoLobby();
    net().isCaching = true;
    receiveRounds(1, 2);
    pass(8);
    expect(heard).toEqual([]);
    stage.preloadScene(...preload.mock.calls[0]);
    pass(0.2);
    expect([stage.scene?.name, heard]).toEqual(['lobbyscene', [1, 2]]);
  });

  test.each([
    ['closed', () => net().Close()],
    ['replaced', () => net().Connect(false)],
    [
      'broken off',
      () => {
        server.answerNext('CReqHeartBeat', (_, session) => session.drop());
        net().ReqHeartBeat();
      },
    ],
  ])('what waits is lost when the connection is %s', (_, end) => {
    const heard = hearRounds();
    net().isCaching = true;
    receiveRounds(1);
    end();
    // Longer than the three seconds of a hold, so rounds that were still waiting would have been
    // delivered by now.
    pass(4);
    expect([heard, net().isCaching]).toEqual([[], false]);
  });
});

describe('the log', () => {
  test('names each message with its content, but no secret, however deep it lies', () => {
    connect();
    net().ReqSmsCode(13700005555);
    net().ReqAccountAuth('13700005555', 4, 'secret', 'secret', 'secret', 17);
    net().ReqReqSetRealName('secret', 'secret');
    net().ReqCreateTable(2, 0, '', 'secret');
    net().ReqJoinTable(2, 'secret');
    net().ReqTableModifySetting('secret', false);
    net().ReqSendTrumpetMsg(gameconf.ChatMsgType.ChatMsgSpeaker, 0, 'secret');
    net().ReqWriteMail('secret', 1, cmsg.CReqMailSend_SendType.FRIEND, 'secret');
    net().ReqFriendSearch('13700005555', cmsg.CReqFriendSearch_SearchType.USER_ID);
    net().ReqQueryGuildInfo(13700005555, 'secret');
    receive('CRespSendSmsCode', { phone_number: '13700005555' });
    receive('CRespAccountAuth', { account: '13700005555', token: 'secret' });
    receive('CRespPayCreateOrder', { error_code: 1000, result: 'secret' });
    receive('CNotifyTableInfo', { join_type: 2, setting: { pw: 'secret' } });
    receive('CNotifyUpdateDeck', { decks: [{ id: 9, name: 'secret' }] });
    receive('CNotifyTableSetting', { setting: { pw: 'secret', is_random_seat: true } });
    expect(logged.filter((line) => /secret|5555/.test(line))).toEqual([]);
    // Without these two lines an empty log would pass the check above. They also show that single
    // fields are left out: the table's `pw` goes, while its neighbour in the same `setting` stays.
    expect(logged).toContain('--------[Send] name: CReqAccountAuth : {login_type: 4, age: 17}');
    expect(logged).toContain(
      `--------[Recv] ID:${ProtoBufId.CMSG_CNOTIFYTABLESETTING} name:CNotifyTableSetting: {setting: {is_random_seat: true}}`,
    );
  });

  test('cuts a long message short', () => {
    connect();
    net().ReqShopItemSellCount(Array.from({ length: 5000 }, (_, i) => i));
    expect(logged.at(-1)).toMatch(/: \{shop_item_ids: \[0, 1, .{250,350}, …]}$/);
  });
});

test.each([
  ['https:', 'wss'],
  ['http:', 'ws'],
  ['file:', 'ws'],
])('a page that came by %s connects by %s', (protocol, scheme) => {
  const addresses: string[] = [];
  const Line = WebSocket;
  vi.stubGlobal('location', { protocol });
  vi.stubGlobal(
    'WebSocket',
    class extends Line {
      constructor(address: string) {
        super(address);
        addresses.push(address);
      }
    },
  );
  connect();
  // Reset before the expectation, which throws when it fails and would skip a line after it.
  vi.stubGlobal('location', undefined);
  expect(addresses).toEqual([`${scheme}://${net().Host}:${net().Port}`]);
});
