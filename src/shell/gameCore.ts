import { device, log } from '#engine';
import type { AnnounceConfig, ErrorConf, GlobalConf } from '#src/data/config/sheets/global_conf.ts';
import { DateUtils } from './dateUtils.ts';
import { Platform } from './gameEnum.ts';
import { GameEvents } from './gameEvents.ts';
import { words_ch } from './words.ts';

/** The hub that every part of the client reads. */
export class GameCore extends GameEvents {
  // ---- fixed ids and limits ----
  static readonly goldID = 100099;
  static readonly diamonID = 100088;
  static readonly heroItemId = 4444449;
  static readonly skinItemId = 4333339;
  static readonly buildItemId = 4222229;
  static readonly refineItemId = 10017;
  static readonly arenaRefreshItemId = 10053;
  static readonly unLockDeckShopId = 106;
  static readonly MAX_COUNT_BUY = 99;
  /** The camera's bit for full-screen windows. */
  static readonly WIN_LAYER = 1 << 19;

  // ---- the player and the clock ----
  static myUserData: { readonly level: number } | undefined;
  /** Whole seconds since 1970 by the server's clock. */
  static serverTimeStamp = 0;
  static get serverDate(): Date {
    return new Date(GameCore.serverTimeStamp * 1000);
  }

  // ---- the global settings ----
  /** Limits, costs and texts that all subsystems read. */
  static globalData: GlobalConf | undefined;
  /** The debug server, and what only developers see. */
  static isDebug = false;
  /** The game server chosen for this run; without one the connection has its own. */
  static serverAddress: { host: string; port: string } | undefined;
  static readonly errorCodeMap = new Map<number, string>();
  /** The announcements that were open at start-up, the last row first. */
  static announceData: AnnounceConfig[] = [];
  static announceBannerId: string[] = [];

  static get platform(): Platform {
    return GameCore.globalData?.platform?.value ?? Platform.official;
  }
  static getAnnounceArr(): AnnounceConfig[] {
    return GameCore.announceData;
  }

  /** Once a run, when `globalData` is set. */
  static initGlobalData(errors: readonly ErrorConf[], announcements: readonly AnnounceConfig[]) {
    for (const { ErrorCode, Message } of errors) GameCore.errorCodeMap.set(ErrorCode, Message);

    // The server's clock is not known yet.
    const now = device.now() / 1000;
    const isOpen = ({ OpenTime, CloseTime }: AnnounceConfig) => DateUtils.isValidDate(OpenTime, CloseTime, now);
    GameCore.announceData = announcements.filter(isOpen).reverse();
    GameCore.announceBannerId = GameCore.announceData.flatMap(({ bannerId }) => bannerId || []);

    const { isDebug = true, Adds = [], DebugAdds = [] } = GameCore.globalData?.platform ?? {};
    GameCore.isDebug = isDebug;
    GameCore.serverAddress = isDebug ? DebugAdds[0] : Adds[Math.floor(device.random() * Adds.length)];
  }

  /** Asks the player to restart, as the server knows a hero that the tables lack. */
  static restartConfirm() {
    log.warn(`there are no dialogs yet to ask: ${words_ch.restartConfirm_Hero}`);
  }
}
