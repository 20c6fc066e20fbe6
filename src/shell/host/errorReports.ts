import { md5, onUncaughtError, secrets } from '#engine';
import { GameCore } from '../gameCore.ts';
import { HttpMgr } from './httpMgr.ts';

const LONGEST_STACK = 3000;

/** Where secrets stand that the client was never told to keep; the first group of each stays. */
const HIDING_PLACES = [
  // An address's user and password
  /(\w:\/\/)[^\s/@]+(?=@)/g,
  // Its query, up to the line and column that a stack puts behind it
  /(\w:\/\/[^\s?#]*[?#])\S*?(?=(:\d+){0,2}["')]*(\s|$))/g,
  /(\bBearer )[^\s"']+/g,
  // token=… or "mac_key": "…"
  /((?:token|mac_key|password|secret)\\?["']?\s*[:=]\s*\\?["']?)[^\s"'\\&,;}]+/gi,
];

const withoutSecrets = (text: string) =>
  HIDING_PLACES.reduce((rest, place) => rest.replace(place, '$1***'), secrets.hideIn(text));

/** From now on a phone reports each distinct error once, as soon as the settings say where to. */
export function startErrorReports() {
  const seen = new Set<string>();
  onUncaughtError(({ place, message, stack }) => {
    const address = GameCore.globalData?.ErrorReportUrl;
    const digest = md5(message);
    if (!GameCore.isNative || !message || !address || seen.has(digest)) return;
    seen.add(digest);
    HttpMgr.post(address, undefined, {
      msg: withoutSecrets(message),
      line: withoutSecrets(place),
      // Cut first, half a secret would no longer be recognised.
      errorStack: withoutSecrets(stack).slice(0, LONGEST_STACK),
    });
  });
}
