import { log, reportError } from '../core/log.ts';
import { host, type OperatingSystem } from '../host/host.ts';
import { vaultOfHost } from '../host/hostVault.ts';
import { secrets } from '../host/secrets.ts';
import { setStorageArea } from '../host/storage.ts';
import { openVault } from './vault.ts';

declare global {
  interface Window {
    /** Put there by a phone app or desktop shell before the page runs. It may say which system it runs on. */
    gameHost?: { system?: OperatingSystem; [call: string]: unknown };
  }
}

const SYSTEMS: readonly [RegExp, OperatingSystem][] = [
  [/android/i, 'android'],
  [/iphone|ipad/i, 'ios'],
  [/windows/i, 'windows'],
  [/mac/i, 'mac'],
  [/linux|cros/i, 'linux'],
];

function systemOf({ userAgent, maxTouchPoints }: Navigator): OperatingSystem {
  const system = SYSTEMS.find(([pattern]) => pattern.test(userAgent))?.[1] ?? 'other';
  // A tablet of Apple's calls itself a Mac, but no Mac has a touch screen.
  return system === 'mac' && maxTouchPoints > 1 ? 'ios' : system;
}

/** Connects the game with what it runs in; `?host=phone` and `?host=desktop` choose the profile. Await it before any script of the game. */
export async function connectHost() {
  host.system = window.gameHost?.system ?? systemOf(navigator);
  const wish = new URLSearchParams(location.search).get('host');
  const onPhone = wish ? wish === 'phone' : host.system === 'android' || host.system === 'ios';
  host.profile = onPhone ? 'phone' : 'desktop';
  host.calls = window.gameHost;

  document.addEventListener('visibilitychange', () => host.emit(document.hidden ? 'hide' : 'show'));
  window.addEventListener('error', ({ filename, lineno, colno, error, message }) =>
    reportError(`${filename}:${lineno}:${colno}`, error ?? message),
  );
  window.addEventListener('unhandledrejection', ({ reason }) => reportError('promise', reason));

  try {
    setStorageArea(localStorage);
  } catch (error) {
    log.warn(`settings are kept for this run only: ${error instanceof Error ? error.message : error}`);
  }
  await secrets.open(vaultOfHost() ?? openVault());
}
