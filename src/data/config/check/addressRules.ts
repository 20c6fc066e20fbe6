/*
 * Checks the addresses in the global configuration and yields a sentence for each problem. It
 * reads just the list in use, debug or normal, and goes on after a problem.
 */
import type { Rows } from './rows.ts';

/**
 * A name without spaces, slashes or colons, or an IPv6 address in brackets such as `[::1]`.
 */
const HOST = /^([^\s/:]+|\[[\da-f:]+\])$/i;
const URL_START = /^https?:\/\/[^\s/]/i;
/**
 * Digits only, since `Number` would also accept "1e3"; then 1 to 65535.
 */
const isPort = (port: string) => /^\d+$/.test(port) && Number(port) > 0 && Number(port) < 65_536;

/** Without a right address the client asks the player's own computer, or nobody. */
export function* addressProblems(rows: Rows): Generator<string> {
  for (const { platform, ErrorReportUrl: reports } of rows('global_conf', 'GlobalConf')) {
    const name = platform?.isDebug ? 'DebugAdds' : 'Adds';
    const addresses = platform?.[name] ?? [];
    const where = `global_conf GlobalConf platform.${name}`;
    if (!addresses.length) yield `${where}: no game server is named`;
    for (const { host, port } of addresses) {
      if (!HOST.test(host)) yield `${where}: "${host}" is no host such as "game.example.com"`;
      if (!isPort(port)) yield `${where}: "${port}" is no port such as "443"`;
    }
    // An empty report address is allowed.
    if (reports && !URL_START.test(reports))
      yield `global_conf GlobalConf ErrorReportUrl: "${reports}" is no address such as "https://errors.example.com"`;
  }
}
