/*
 * Plays a whole sign-in between the client and a game server in the same process, and counts the
 * time the client spends on the bytes it is given. A subclass of the server's line takes the place
 * of the global WebSocket and adds up time and bytes over all deliveries. The run ends with the
 * answer that lists the mails.
 */
import { assets, setLogSink } from '#engine';
import { ProtoBufId } from '#proto';
import { loadTables } from '#src/data/config/managers.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GameServer } from '../server/gameServer.ts';
import { Line } from '../server/line.ts';
import type { Bench } from './bench.ts';

const FRAME = 1000 / 60;

/** Measured once and cold, as a player has it: from the bytes into the stores, without the server's share or any scene. */
export const bench: Bench = {
  name: 'Frames to take in the sign-in of an account that has everything',
  aim: 'at most 2',
  async run() {
    setLogSink((level, text, error) => level === 'error' && console.error(text, error));
    serveResources();
    startServices();
    await Promise.all([new Promise((loaded) => assets.loadDir('scenes', undefined, undefined, loaded)), loadTables()]);

    const server = new GameServer({ seed: 1 }, () => {});
    const spent = { milliseconds: 0, bytes: 0 };
    class TimedLine extends Line {
      constructor() {
        super(server);
      }
      override deliver(bytes: Uint8Array) {
        // Only what runs inside this call is counted; work that a handler puts off until later is
        // not.
        const begun = performance.now();
        super.deliver(bytes);
        spent.milliseconds += performance.now() - begun;
        spent.bytes += bytes.length;
      }
    }
    // Must be in place before Connect, so that the connection made there is a timed one.
    Object.assign(globalThis, { WebSocket: TimedLine });

    const connection = WebSocketMgr.instance;
    GameCore.myUserData = new UserData();
    // The mails come last: the client asks for them when it hears of them.
    await new Promise((done) => {
      connection.on(ProtoBufId.CMSG_CRESPMAILGETLIST, done, bench);
      connection.Connect(false, () => {
        connection.ReqAccountAuth('rich');
        // The id is read straight from the server's world, so the login needn't wait for the
        // answer to the request before.
        connection.ReqLogin(server.world.account('rich').data.user.user_id);
        connection.ReqServerTime();
      });
    });
    if (!UserDataMgr.heroData.heroCount) throw new Error('the data have not arrived');
    GameCore.clearWhenLogout();
    server.stop();
    setLogSink();
    // 25 milliseconds, for example, are 1.50 frames of 16.67.
    return `${(spent.milliseconds / FRAME).toFixed(2)} (${Math.round(spent.bytes / 1000)} kB)`;
  },
};
