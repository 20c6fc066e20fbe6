/*
 * Puts a game server behind an HTTP server on the loopback address: upgrades go to the game, other
 * requests to the update handler first and then, if it declines, to the game's reports.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { GameServer, type GameServerOptions } from './gameServer.ts';
import type { Log } from './log.ts';
import { serveUpdate } from './update.ts';

const toConsole: Log = (text, error) => (error ? console.error(text, error) : console.log(text));

/** Starts a game server of its own on a free port of this machine, for a test. */
export async function startServer({ log = toConsole, ...options }: GameServerOptions & { log?: Log } = {}) {
  const game = new GameServer(options, log);
  const web = createServer((request, response) => serveUpdate(request, response) || game.takeReport(request, response));
  web.on('upgrade', (request, socket, head) => game.connect(request, socket, head));
  // Port 0 lets the system choose; the address can be read only once listening has begun.
  await once(web.listen(0, '127.0.0.1'), 'listening');
  // Bound before Object.assign replaces stop on this same object, or the new stop would call
  // itself forever.
  const stopGame = game.stop.bind(game);
  const stop = () => {
    stopGame();
    web.close();
  };
  return Object.assign(game, { port: (web.address() as AddressInfo).port, stop });
}
