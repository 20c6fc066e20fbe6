import { host } from '#engine';
import { GameCore } from '../gameCore.ts';
import { NativePhoneApi } from './nativePhoneApi.ts';

/** What the client asks of the phone app and of the desktop shell alike. A shell may lack any of it. */
export type HostApi = {
  /** Shell only: the callback comes whenever a Steam token is ready. */
  onToken?(callback: (event: unknown, steamId: string, token: string) => void): void;
  /** The phone answers at once, the shell through `onToken`. */
  getToken?(): unknown;
  reqlogin?(): void;
  loginOut?(): void;
  restart?(): void;
  aliPay?(order: string): void;
  wechatPay?(order: string): void;
};

const CALLS: readonly (keyof HostApi)[] = [
  'onToken',
  'getToken',
  'reqlogin',
  'loginOut',
  'restart',
  'aliPay',
  'wechatPay',
];

/** What the shell offers of them. What it throws is logged, and stops nothing. */
function shellApi(): HostApi {
  const offered = CALLS.filter((name) => host.offers(name));
  return Object.fromEntries(offered.map((name) => [name, (...args: unknown[]) => host.call(name, ...args)]));
}

/** The phone's bridge, or the desktop shell's calls; none in a plain browser on a desktop. */
export const hostApi = (): HostApi | undefined =>
  GameCore.isNative ? NativePhoneApi.instance : host.calls && shellApi();
