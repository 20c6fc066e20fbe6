import { log } from '#engine';
import type { GlobalConf } from '#src/data/config/sheets/global_conf.ts';
import { GameEvents } from './gameEvents.ts';
import { words_ch } from './words.ts';

/** The hub that every part of the client reads. */
export class GameCore extends GameEvents {
  /** Whole seconds since 1970 by the server's clock. */
  static serverTimeStamp = 0;
  static get serverDate(): Date {
    return new Date(GameCore.serverTimeStamp * 1000);
  }

  /** The settings that all subsystems read. */
  static globalData: GlobalConf | undefined;
  /** The own player. */
  static myUserData: { readonly level: number } | undefined;

  /** Asks the player to restart, as the server knows a hero that the tables lack. */
  static restartConfirm() {
    log.warn(`there are no dialogs yet to ask: ${words_ch.restartConfirm_Hero}`);
  }
}
