import { device, host, log, secrets, storage } from '#engine';
import { GameCore } from '../gameCore.ts';
import { Platform } from '../gameEnum.ts';
import type { HostApi } from './hostApi.ts';

/** The client events that the bridge raises. */
export const NativeMessageEvent = { TapTapLogin: 'TapTapLogin', TapTapCheckLogin: 'TapTapCheckLogin' } as const;

export type TapTapToken = { access_token: string; mac_key: string };
export type TapTapUser = { unionid: string };

const USER_ID = 'userID';

export const isAndroidApp = () => GameCore.isNative && host.system === 'android';
const hasOwnAccounts = () => isAndroidApp() && GameCore.platform === Platform.official;

const onAndroid = (name: string, ...args: unknown[]) => (isAndroidApp() ? host.call(name, ...args) : undefined);

/** The app there takes a text with each call, and reads none. */
const onIos = (name: string) => GameCore.isNative && host.system === 'ios' && host.call(name, 'test');

function warnUnlessPhone() {
  if (!GameCore.isNative) log.warn('只有在原生系统上才有！');
}

function textFrom(name: string): string | undefined {
  const answer = onAndroid(name);
  return (typeof answer === 'string' && answer) || undefined;
}

function recordFrom<T>(name: string): T | undefined {
  const text = textFrom(name);
  try {
    return (text && JSON.parse(text)) || undefined;
  } catch {
    // The parser's own message would quote the text, with the token in it.
    log.error(`the host's answer to "${name}" can't be read`);
    return undefined;
  }
}

/** The bridge to the phone app. The app knows the class as `NativeCallbackApi` and calls its static methods. */
export class NativePhoneApi implements HostApi {
  private static _instance: NativePhoneApi | undefined;
  static get instance(): NativePhoneApi {
    NativePhoneApi._instance ??= new NativePhoneApi();
    return NativePhoneApi._instance;
  }

  // ---- called by the app ----

  static taptapLoginSuccess() {
    GameCore.emit(NativeMessageEvent.TapTapLogin);
  }
  // The app calls these two as well, and fails where it finds no such method.
  static taptapCheckAdult() {}
  static taptapLoginFail() {}
  /** The result may hold signed texts, and is for no log. */
  static onPayResult(_result: unknown) {
    log.info('payResult');
  }

  // ---- the account ----

  getToken(): TapTapToken | undefined {
    const token = recordFrom<TapTapToken>('taptapLoginGetToken');
    secrets.remember(token?.access_token, token?.mac_key);
    return token;
  }
  getUserInfo(): TapTapUser | undefined {
    return recordFrom('taptapLoginGetUserInfo');
  }
  taptapGetAdultToken(): string | undefined {
    const token = textFrom('taptapLoginGetAnitionToken');
    secrets.remember(token);
    return token;
  }
  taptapGetAge(): number | undefined {
    return onAndroid('taptapLoginAge') as number | undefined;
  }

  /** Begins a sign-in: the game's own, or that of the platform, which answers with "TapTapLogin". */
  reqlogin() {
    if (hasOwnAccounts()) GameCore.relogin();
    else onAndroid('onTapTapLogin');
    onIos('onTapTapLogin:');
  }
  taptapAntiAddictionLogin() {
    if (isAndroidApp()) log.info('taptap登录防沉迷成功=========================');
    onAndroid('onAntiAddictionTapLogin');
    onIos('onTapTapLogin:');
  }
  loginOut() {
    if (hasOwnAccounts()) GameCore.clearAccountInfo();
    else onAndroid('loginOut');
    onIos('onTapTapLogin:');
  }
  wxLogin() {
    warnUnlessPhone();
    onAndroid('wxLogin');
    onIos('wxLogin:');
  }
  qqLogin() {
    warnUnlessPhone();
    onAndroid('qqLogin');
  }

  // ---- the app ----

  restart() {
    warnUnlessPhone();
    onAndroid('restart');
  }
  aliPay(order: string) {
    warnUnlessPhone();
    onAndroid('aliPay', order);
  }
  wechatPay(order: string) {
    warnUnlessPhone();
    onAndroid('wechatPay', order);
  }
  getChannelStr(): string {
    return textFrom('getChannelStr') ?? '';
  }
  /** Names this installation, by the moment at which it was first asked for. */
  getAndroidID(): string {
    const id = storage.get(USER_ID) || String(device.now());
    storage.set(USER_ID, id);
    return id;
  }
}

/** Lets the app find its callbacks. */
export const publishCallbacks = () => void Object.assign(globalThis, { NativeCallbackApi: NativePhoneApi });
