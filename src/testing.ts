// The whole game without a page: real tables, prefabs and services on fake time, and the local server in memory.
import { afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import { assets, Button, device, EditBox, type Node, type Point, setLogSink, stage } from '#engine';
import { GameServer, type GameServerOptions } from '../server/gameServer.ts';
import { Line } from '../server/line.ts';
import {
  decode,
  type Fields,
  kindNamed,
  type MessageName,
  type Messages,
  pack,
  type RequestName,
  unpack,
} from '../server/messages.ts';
import { seeded } from '../server/seeded.ts';
import { BattleMgr } from './battle/model/battleMgr.ts';
import { loadTables } from './data/config/managers.ts';
import { GameRankMgr } from './data/gameRankMgr.ts';
import { Announcements } from './data/player/announcements.ts';
import { UserDataMgr } from './data/player/userDataMgr.ts';
import { WorkShopDataMgr } from './data/workShopDataMgr.ts';
import { enterText } from './engine/controls/testing.ts';
import { finger, mouse, shownBelow } from './engine/input/testing.ts';
import { clearPage, pass } from './engine/testing.ts';
import { serverClock } from './net/session/serverClock.ts';
import { WebSocketMgr } from './net/webSocketMgr.ts';
import { serveResources } from './resources.ts';
import { startServices } from './services.ts';
import { GameCore } from './shell/gameCore.ts';
import { LocalDataMgr } from './shell/localDataMgr.ts';
import { GameSettingData } from './shell/media/gameSettingData.ts';
import { WinMgr } from './ui/window/winMgr.ts';

export { finger, mouse, pass, shownBelow };

/** A Wednesday at noon on this device, inside the seasons of the tables. */
export const NOW = new Date(2026, 5, 10, 12);
/** Long enough for some requests with their answers, and for a change of scene. */
const MOMENT = 0.2;

/** The server of the test that runs, with its switches. */
export let server: GameServer;
/** What the game has written to its log in this test. */
export const logged: string[] = [];

let line: Line | undefined;
/** Classes whose own fields outlive scenes and accounts, and those fields when the game had started. */
const HUBS = [GameCore, BattleMgr, LocalDataMgr];
let started: object[] = [];
const frames: Uint8Array[] = [];
const errors: string[] = [];
const expected: RegExp[] = [];

class WatchedLine extends Line {
  constructor() {
    super(server);
    line = this;
  }
  override send(bytes: Uint8Array) {
    frames.push(bytes.slice());
    super.send(bytes);
  }
}

const noteError = (text: string, error: unknown) =>
  errors.push(error instanceof Error ? `${text}\n${error.stack}` : text);

/** Gives each test of a file the game as it is after its start, on a desktop, before any scene. */
export function useGame(options: GameServerOptions = {}) {
  beforeAll(async () => {
    vi.setSystemTime(NOW);
    serveResources();
    startServices();
    await Promise.all([new Promise((loaded) => assets.loadDir('', undefined, undefined, loaded)), loadTables()]);
    vi.useRealTimers();
    // They outlast a log-out, for the same designer.
    Reflect.set(WorkShopDataMgr.instance, 'localDesigns', new Map());
    started = HUBS.map((hub) => ({ ...hub }));
  });

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW, toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    vi.stubGlobal('WebSocket', WatchedLine);
    // Reports of errors would reach a game that runs on this machine.
    vi.stubGlobal('fetch', () => Promise.resolve(new Response()));
    vi.spyOn(GameCore, 'addActionInfo');
    // Work that is cut into slices of time must not depend on how busy the machine is.
    vi.spyOn(device, 'elapsed').mockImplementation(Date.now);
    vi.spyOn(device, 'random').mockImplementation(seeded(1));
    for (const list of [logged, frames, errors, expected]) list.length = 0;
    setLogSink((level, text, error) => {
      logged.push(text);
      if (level === 'error') noteError(text, error);
    });
    server = new GameServer(
      { seed: 1, pastGames: 0, ...options },
      (text, error) => error && noteError(`server: ${text}`, error),
    );
    GameCore.serverTimeStamp = server.world.clock.now;
  });

  afterEach(() => {
    vi.restoreAllMocks();
    endRun();
    vi.unstubAllGlobals();
    const surprises = errors.filter((text) => !expected.some((pattern) => pattern.test(text)));
    expect(surprises, 'errors in the log').toEqual([]);
  });
}

/** The services outlive a test, and its file: they are left as a log-out leaves them, and the rest as after the start. */
function endRun() {
  WebSocketMgr.instance.Close();
  pass(MOMENT);
  clearPage();
  GameCore.clearWhenLogout();
  UserDataMgr.instance.forgetAccount();
  // Without its scene, nothing ends a battle.
  BattleMgr.clear();
  HUBS.forEach((hub, i) => void Object.assign(hub, started[i]));
  WebSocketMgr.instance.cacheTimeoutEnable = true;
  Reflect.set(serverClock, 'sinceHeartbeat', 0);
  Reflect.set(GameRankMgr, 'store', undefined);
  // These have read what the device has stored.
  Reflect.set(GameSettingData, 'made', undefined);
  Reflect.set(UserDataMgr.instance, 'announcements', new Announcements());
  server.stop();
  vi.useRealTimers();
}

/** The errors that client and server have logged in this test so far. */
export const loggedErrors = (): readonly string[] => errors;

/** This test is about an error: it may stand in the log. */
export const expectError = (pattern: RegExp) => void expected.push(pattern);

/** Changes to a scene, and returns when it has started. */
export function enter(scene: string) {
  GameCore.loadScene(scene);
  pass(MOMENT);
  expect(stage.scene?.name).toBe(scene);
}

/** Opens the connection, without signing in. */
export function connect() {
  WebSocketMgr.instance.Connect(false);
  pass(MOMENT);
}

/** Signs in as a player does, up to the first scene behind it; gives the account as the server has it. */
export function signIn(account = 'normal') {
  enter('loginscene');
  WebSocketMgr.instance.Connect(false, () => WebSocketMgr.instance.ReqAccountAuth(account));
  pass(2 * MOMENT);
  expect(GameCore.isLogin, 'signed in').toBe(true);
  return server.world.account(account);
}

/** Signs in, and stands in the lobby when it has come to rest, without the windows that open there by themselves. */
export function enterLobby(account?: string) {
  const held = signIn(account);
  pass(2);
  WinMgr.clear();
  return held;
}

/** A message arrives over the open connection, and is handled inside this call unless messages are held. */
export function receive<Name extends MessageName>(name: Name, fields = {} as Fields<Messages[Name]>) {
  if (!line || !WebSocketMgr.instance.IsConnected) throw new Error(`${name} can't arrive: connect or sign in first`);
  line.deliver(pack(kindNamed(name), fields));
}

/** The requests of that name that this test has sent so far, decoded from their bytes. */
export function sent<Name extends RequestName>(name: Name): Messages[Name][] {
  const kind = kindNamed(name);
  const own = frames.flatMap((frame) => unpack(frame) ?? []).filter(({ id }) => id === kind.id);
  return own.map(({ body }) => decode(kind, body) as Messages[Name]);
}

/** The texts that this test has been told in toasts so far. */
export const toasts = (): string[] => vi.mocked(GameCore.addActionInfo).mock.calls.map(([text]) => text);

/** From now on each client event, but for the clock's, is added to the lists that this gives. */
export function hearEvents() {
  const heard = { names: [] as string[], calls: [] as unknown[][] };
  const bus = GameCore.eventMgr;
  const { emit } = Object.getPrototypeOf(bus) as typeof bus;
  vi.spyOn(bus, 'emit').mockImplementation((name, ...args) => {
    if (name !== GameCore.SECOND_TICK) {
      heard.names.push(String(name));
      heard.calls.push([name, ...args]);
    }
    emit.call(bus, name, ...args);
  });
  return heard;
}

/** The shown node of that name that lies in front. */
export function nodeNamed(name: string, root: Node = stage.world): Node {
  const found = shownBelow(root).findLast((node) => node.name === name);
  if (!found) throw new Error(`no node "${name}" is shown`);
  return found;
}

/** Taps that node, and waits for the server's answers and for windows to come and go. */
export function tap(name: string, seconds = 0.5) {
  finger.tap(nodeNamed(name));
  pass(seconds);
}

/** The same twice at once: both taps land before the server has heard of the first. */
export function tapTwice(target: string | Node, seconds = 0.6) {
  const node = typeof target === 'string' ? nodeNamed(target) : target;
  for (const _ of [1, 2]) finger.tap(node);
  pass(seconds);
}

/** A player's double tap: by the second one, the first has brought something else under the finger. */
export function doubleTap(target: string | Node | Point, seconds = 0.6) {
  finger.tap(typeof target === 'string' ? nodeNamed(target) : target);
  pass(0.15);
  finger.tap();
  pass(seconds);
}

/** Types into the edit box of that name; gives what it has kept. */
export function write(name: string, text: string): string {
  const box = nodeNamed(name).component(EditBox);
  if (!box) throw new Error(`"${name}" is no edit box`);
  enterText(box, text);
  return box.text;
}

export const isShown = (name: string, root: Node = stage.world): boolean =>
  shownBelow(root).some((node) => node.name === name);

export const canPress = (name: string) => nodeNamed(name).component(Button)?.interactable;

/** The names of the open windows, the lowest first. */
export const windows = () => GameCore.popupLayer?.children.map(({ name }) => name);
