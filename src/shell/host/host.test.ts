/*
 * Runs the phone bridge, the web requests and the error reports against a fake host and a mocked
 * fetch, and compares what goes out with what is expected. runOn installs the fake host and
 * returns the list of its calls, so it has to come before the code under test. In the web tests an
 * error enters through reportError and leaves as the body of a fetch, where reports() reads it
 * back. The bridge and the reports meet in secrets: a token that the bridge receives must be
 * hidden in later reports.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { host, type OperatingSystem, reportError, secrets } from '#engine';
import { cmsg } from '#proto';
import { expectError, logged, pass, useGame } from '#src/testing.ts';
import { GameCore } from '../gameCore.ts';
import { PayChannelType, Platform } from '../gameEnum.ts';
import { HttpMgr } from './httpMgr.ts';
import { NativePhoneApi } from './nativePhoneApi.ts';

useGame();

const { official, steam, taptap } = Platform;

/** Runs on a host that offers every call, and gives the list of those that were made. */
function runOn(system: OperatingSystem, platform = official, answers: Record<string, unknown> = {}) {
  // The proxy keeps adding to this array after it is returned, so a test holds the list before it
  // makes a call.
  const made: string[] = [];
  const offer = (_: object, name: string) => (argument?: string) => {
    made.push(`${name} ${argument ?? ''}`.trim());
    return answers[name];
  };
  Object.assign(host, {
    system,
    profile: system === 'windows' ? 'desktop' : 'phone',
    calls: new Proxy({}, { get: offer }),
  });
  vi.spyOn(GameCore, 'platform', 'get').mockReturnValue(platform);
  return made;
}

describe('the bridge', () => {
  // Own accounts count on Android alone, so iOS calls "onTapTapLogin:" even on the official
  // platform. restart has no iOS branch and leaves the list empty.
  test.each([
    ['android', official, 'reqlogin', ['the game asks for a phone number']],
    ['android', official, 'loginOut', ['the game forgets its token']],
    ['android', taptap, 'reqlogin', ['onTapTapLogin']],
    ['android', taptap, 'loginOut', ['loginOut']],
    ['android', taptap, 'taptapAntiAddictionLogin', ['onAntiAddictionTapLogin']],
    ['ios', official, 'reqlogin', ['onTapTapLogin: test']],
    ['ios', official, 'wxLogin', ['wxLogin: test']],
    ['ios', official, 'restart', []],
    ['windows', official, 'restart', []],
  ] as const)('on %s and platform %i, %s makes %j', (system, platform, operation, calls) => {
    const made = runOn(system, platform);
    // Both mocks write to the same list as the fake host, so an exact match also shows that the
    // host was not called besides.
    vi.spyOn(GameCore, 'relogin').mockImplementation(() => void made.push('the game asks for a phone number'));
    vi.spyOn(GameCore, 'clearAccountInfo').mockImplementation(() => void made.push('the game forgets its token'));
    NativePhoneApi.instance[operation]();
    expect(made).toEqual(calls);
  });

  test('an empty or broken answer is none, and is not quoted in the log', () => {
    expectError(/can't be read/);
    // The first answer makes JSON.parse throw; the empty one becomes undefined in textFrom and is
    // never parsed.
    runOn('android', taptap, { taptapLoginGetToken: '{"access_token":sesame', taptapLoginGetUserInfo: '' });
    const api = NativePhoneApi.instance;
    expect([api.getToken(), api.getUserInfo()]).toEqual([undefined, undefined]);
    expect(logged.join()).not.toContain('sesame');
  });

  test.each([
    ['android', official, PayChannelType.Alipay, 'order', ['aliPay order']],
    ['android', taptap, PayChannelType.Alipay, 'order', []],
    ['windows', steam, PayChannelType.Wechatpay, 'order', ['wechatPay order']],
    ['windows', official, PayChannelType.None, 'order', []],
    ['windows', official, PayChannelType.Alipay, '', []],
  ] as const)(
    'on %s and platform %i, channel %i with "%s" makes %j',
    (system, platform, pay_channel, result, calls) => {
      const made = runOn(system, platform);
      GameCore.handleRecharge(cmsg.CRespPayCreateOrder.create({ pay_channel, result }));
      expect(made).toEqual(calls);
    },
  );
});

describe('the web', () => {
  const fetch = vi.fn<typeof globalThis.fetch>();
  const reports = () => fetch.mock.calls.map(([, init]) => JSON.parse(String(init?.body).slice('data='.length)));
  const fail = (message: string, stack = '') => reportError('here', Object.assign(new Error(message), { stack }));

  beforeEach(() => {
    expectError(/^here/);
    vi.stubGlobal('fetch', fetch.mockResolvedValue(new Response()));
  });
  afterEach(() => void fetch.mockReset());

  test('a phone reports each distinct error once, as soon as it knows where to', () => {
    const { globalData } = GameCore;
    fail('on a desktop');
    runOn('android');
    GameCore.globalData = undefined;
    // Without an address the error is dropped before its digest is kept, so the same message can
    // still be sent below.
    fail('a & b');
    GameCore.globalData = globalData;
    fail('');
    fail('a & b', 'x'.repeat(5000));
    // The digest covers the message alone, so another stack doesn't make a new error.
    fail('a & b', 'elsewhere');
    const body = `data={"msg":"a & b","line":"here","errorStack":"${'x'.repeat(3000)}"}`;
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    expect(fetch.mock.calls).toEqual([[globalData?.ErrorReportUrl, { method: 'POST', body, headers }]]);
  });

  // In the third row the query "k=v&t=1:10:5" loses only "k=v&t=1", since the last two numbers are
  // the line and column.
  test.each([
    ['stored+secret and stored%2Bsecret', '*** and ***'],
    ['from the-host', 'from ***'],
    ['at f (https://me:pw@a.b/c.js?k=v&t=1:10:5)', 'at f (https://***@a.b/c.js?***:10:5)'],
    ['"ws://a.b/?sid=7" is closed', '"ws://a.b/?***" is closed'],
    ['{"access_token":"abc","age":18} token=abc&x', '{"access_token":"***","age":18} token=***&x'],
    ["Unexpected token '<' at http://a.b/c.js:1:2", "Unexpected token '<' at http://a.b/c.js:1:2"],
  ])('%s is reported as %s', (text, safe) => {
    runOn('android', taptap, { taptapLoginGetAnitionToken: 'the-host' });
    // Asking for this token makes the bridge remember "the-host" as a secret, which the second row
    // needs.
    NativePhoneApi.instance.taptapGetAdultToken();
    secrets.set('GameToken', 'stored+secret');
    // A secret stays hidden in reports even after its removal from storage.
    secrets.remove('GameToken');
    fail(text, text);
    expect(reports()).toEqual([{ msg: safe, line: 'here', errorStack: safe }]);
  });

  test.each([
    [200, '{"a":1}', { a: 1 }],
    [200, '<html>', { code: 10003, message: '数据处理出错' }],
    [200, '', { code: 10003, message: '返回数据不存在' }],
    [404, '{}', { code: 10001, message: '请求失败' }],
  ])('status %i with "%s" is answered with %j', async (status, text, answer) => {
    fetch.mockResolvedValue(new Response(text, { status }));
    expect(await new Promise((answered) => HttpMgr.get('http://a.b', answered))).toEqual(answer);
  });

  test('a request is given up after eight seconds', async () => {
    // This request settles only when its signal aborts, so the answer can come from nothing but
    // the time limit.
    fetch.mockImplementation((_, init) => new Promise((_, reject) => init?.signal?.addEventListener('abort', reject)));
    const answer = new Promise((answered) => HttpMgr.get('http://a.b', answered));
    pass(8);
    expect(await answer).toEqual({ code: 10002, message: '请求超时' });
  });
});

test('what a desktop shell throws is logged, and what it lacks is known to be missing', () => {
  expectError(/host call "onToken"/);
  // JSON.parse throws on an empty text, and this object lacks getToken, so one host serves both
  // checks.
  host.calls = { onToken: () => JSON.parse('') };
  GameCore.nativeAPI?.onToken?.(() => {});
  expect([logged.at(-1), GameCore.nativeAPI?.getToken]).toEqual([expect.stringContaining('onToken'), undefined]);
});

test("a payment's result stays out of the log", () => {
  NativePhoneApi.onPayResult('sign=secret');
  expect(logged).toEqual(['payResult']);
});
