import { type EventEmitter, errorMonitor } from 'node:events';
import { readFileSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import type { Plugin, ViteDevServer } from 'vite';
import type { GameServer } from '../../server/gameServer.ts';
import { inPresentRound } from '../../server/shop/rounds.ts';
import { serveUpdate } from '../../server/update.ts';

type Options = ConstructorParameters<typeof GameServer>[0];

const SETTINGS = 'resources/config/global_conf.json';
const SHOP = 'resources/config/shop.json';

const READERS: { [Name in keyof Options]-?: (text: string) => Options[Name] } = {
  seed: Number,
  time: (text) => new Date(text),
  timeStands: () => true,
  delay: Number,
  askRealName: () => true,
  age: Number,
  underAge: Number,
  dropAfter: Number,
  debugCommands: (text) => text !== 'false',
  bans: (text) => text !== 'false',
  heroWins: Number,
  pastGames: Number,
  robots: (text) => (['normal', 'fast', 'idle'] as const).find((pace) => pace === text),
  invite: (text) => (['room', 'team'] as const).find((kind) => kind === text),
  broadcast: (text) => (['rank', 'shutdown'] as const).find((kind) => kind === text),
  matching: (text) => (['normal', 'atOnce', 'never', 'robotRefuses'] as const).find((pace) => pace === text),
};

/** Reads what `npm start` was told about the game server, such as "seed=3". */
function readOptions(texts: string[]): Options {
  const options = texts.map((text) => {
    const [name, value = ''] = text.split('=');
    const read = Object.hasOwn(READERS, name) ? READERS[name as keyof Options](value) : undefined;
    if (read === undefined || (typeof read !== 'string' && Number.isNaN(Number(read))))
      throw new Error(`--game.${text} can't be read. There are: ${Object.keys(READERS).join(', ')}`);
    return [name, read];
  });
  return Object.fromEntries(options);
}

/** The global settings, with another address of the game server. */
function settingsFor(host: string): string {
  const settings = JSON.parse(readFileSync(SETTINGS, 'utf8'));
  const { hostname, port } = new URL(`http://${host}`);
  const [record] = settings.GlobalConf;
  record.platform.Adds = record.platform.DebugAdds = [{ host: hostname, port: port || '80' }];
  record.ErrorReportUrl = `http://${host}/`;
  return JSON.stringify(settings);
}

// A page that is opened with "?profile=rich" gets a cookie, by which this web server knows its connections again.
// So the game itself knows nothing of profiles, and none of its messages can ask for one.
const profileCookie = (wish: string | null) =>
  `profile=${wish?.replace(/[^\w:]/g, '') ?? ''}; SameSite=Strict; HttpOnly`;
const profileWishedBy = ({ headers }: IncomingMessage) => /(?:^|; )profile=([\w:]+)/.exec(headers.cookie ?? '')?.[1];

// So it is with "?battle=3" and its further values. The moment tells a page that was opened anew from a reconnect.
const BATTLE_VALUES = [
  'battle',
  'heroes',
  'hand',
  'hp',
  'first',
  'bans',
  'seats',
  'figure',
  'stage',
  'spirit',
  'spiritLevel',
  'potions',
];
function battleCookie(query: URLSearchParams) {
  const wish = new URLSearchParams([...query].filter(([name]) => BATTLE_VALUES.includes(name)));
  return `battle=${query.has('battle') ? `${wish}&opened=${Date.now()}` : ''}; SameSite=Strict; HttpOnly`;
}
const battleWishedBy = ({ headers }: IncomingMessage) => /(?:^|; )battle=([^;]+)/.exec(headers.cookie ?? '')?.[1];

/** Plays the game server on the page's own address: one port is enough, whichever it is, also through a tunnel. */
export const gameServer = (): Plugin => {
  const options = { debugCommands: true, ...readOptions(JSON.parse(process.env.GAME_OPTIONS ?? '[]')) };
  return { name: 'game-server', configureServer: (server) => serveGame(server, options) };
};

function serveGame({ config, httpServer, middlewares, ssrLoadModule }: ViteDevServer, options: Options) {
  let game: GameServer | undefined;
  const log = (text: string, error?: unknown) => {
    if (error) config.logger.error(`game server: ${text} ${error instanceof Error ? error.stack : error}`);
    else config.logger.info(`game server: ${text}`, { timestamp: true });
  };

  /** After an edit of the server, or of a table that it reads, the next connection finds a new world. */
  async function running() {
    const server = (await ssrLoadModule('/server/gameServer.ts')) as typeof import('../../server/gameServer.ts');
    if (game?.constructor !== server.GameServer) {
      game?.stop();
      game = new server.GameServer(options, log);
    }
    return game;
  }

  // Windows keeps whole ranges of ports for virtual machines. Vite gives up there, but not where one is in use.
  (httpServer as EventEmitter | null)?.on(errorMonitor, (error: NodeJS.ErrnoException) => {
    if (process.platform === 'win32' && error.code === 'EACCES') error.code = 'EADDRINUSE';
  });

  // Loading it takes seconds, and a player's first press mustn't wait for them. Who presses sees what is wrong.
  if (process.env.BUNDLED_GAME) httpServer?.once('listening', () => running().catch(() => {}));

  httpServer?.on('upgrade', (request, socket, head) => {
    // The page's own tools name a protocol, the game doesn't.
    if (request.headers['sec-websocket-protocol']) return;
    running().then(
      (game) => game.connect(request, socket, head, profileWishedBy(request), battleWishedBy(request)),
      (error) => {
        log('it could not start:', error);
        socket.destroy();
      },
    );
  });
  httpServer?.on('close', () => game?.stop());

  middlewares.use((request, response, next) => {
    const [path, query] = request.url?.split('?') ?? [];
    if (path === config.base && request.method === 'GET') {
      const wishes = new URLSearchParams(query);
      response.setHeader('Set-Cookie', [profileCookie(wishes.get('profile')), battleCookie(wishes)]);
    }
    if (path === `${config.base}${SETTINGS}` && request.headers.host) {
      response.setHeader('Content-Type', 'application/json');
      response.end(settingsFor(request.headers.host));
    } else if (path === `${config.base}${SHOP}` && !query) {
      // With a query it is asked for as a module.
      response.setHeader('Content-Type', 'application/json');
      response.end(inPresentRound(readFileSync(SHOP, 'utf8'), (options.time?.getTime() ?? Date.now()) / 1000));
    } else if (path === config.base && request.method === 'POST') {
      running().then((game) => game.takeReport(request, response), next);
    } else if (!serveUpdate(request, response)) next();
  });
}
