// Stand in for the phone app and the desktop shell while developing; no build has them. Every sign-in succeeds, and
// payments are only noted.
import { log } from '#engine';
import type { HostApi } from '#src/shell/host/hostApi.ts';
import type { NativePhoneApi } from '#src/shell/host/nativePhoneApi.ts';
import { phoneFiles } from './phoneFiles.ts';

declare const NativeCallbackApi: typeof NativePhoneApi;

const HOST_OF_PLATFORM: Record<string, string> = { steam: 'desktop', taptap: 'phone' };

/** Real hosts never answer inside the call. */
const later = (answer: () => void) => void setTimeout(answer);

/** An account that stays the same in this browser. */
function accountAt(company: string): string {
  const key = `pretend ${company} account`;
  const name = localStorage.getItem(key) ?? `guest ${company} ${Date.now()}`;
  localStorage.setItem(key, name);
  return name;
}

/** What both hosts can do. `payments` holds what they were asked to pay. */
function commonCalls(paid?: () => void) {
  const payments: string[][] = [];
  const payBy = (app: string) => (order: string) => {
    log.info(`the pretend host pays by ${app}`);
    payments.push([app, order]);
    if (paid) later(paid);
  };
  return { payments, aliPay: payBy('aliPay'), wechatPay: payBy('wechatPay'), restart: () => location.reload() };
}

function desktopShell() {
  let tell: Parameters<NonNullable<HostApi['onToken']>>[0] | undefined;
  const sendToken = () => later(() => tell?.(undefined, accountAt('steam'), crypto.randomUUID()));
  return {
    ...commonCalls(),
    onToken(callback) {
      tell = callback;
    },
    getToken: sendToken,
    reqlogin: sendToken,
    loginOut: () => log.info('the pretend shell logs out'),
  } satisfies HostApi;
}

async function phoneApp(scenario: string) {
  let isSignedIn = false;
  const whenSignedIn = (text: () => string) => () => (isSignedIn ? text() : '');
  const signIn = () =>
    later(() => {
      isSignedIn = true;
      NativeCallbackApi.taptapLoginSuccess();
    });
  return {
    system: 'android' as const,
    ...commonCalls(() => NativeCallbackApi.onPayResult('paid')),
    ...(await phoneFiles(`/update/${scenario}/`)),
    exit: () => location.assign('about:blank'),
    getChannelStr: () => 'pretend',
    onTapTapLogin: signIn,
    onAntiAddictionTapLogin: signIn,
    taptapLoginGetToken: whenSignedIn(() => JSON.stringify({ access_token: 'pretend-access', mac_key: 'pretend-mac' })),
    taptapLoginGetUserInfo: whenSignedIn(() => JSON.stringify({ unionid: accountAt('taptap') })),
    taptapLoginGetAnitionToken: whenSignedIn(() => 'pretend-adult'),
    taptapLoginAge: () => 18,
    loginOut() {
      isSignedIn = false;
    },
  };
}

/**
 * Brings the host that `?host=phone` or `?host=desktop` asks for, or that `?platform=taptap` or `?platform=steam`
 * needs, unless there is a real one; `&update=new` chooses among the scenarios of "server/update.ts".
 * Comes before the game's own files are served.
 */
export async function pretendHost() {
  if (window.gameHost) return;
  const wishes = new URLSearchParams(location.search);
  const wanted = wishes.get('host') ?? HOST_OF_PLATFORM[wishes.get('platform') ?? ''];
  if (wanted === 'desktop') window.gameHost = desktopShell();
  if (wanted === 'phone') window.gameHost = await phoneApp(wishes.get('update') ?? 'none');
}
