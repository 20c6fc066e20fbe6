import { GameEvents } from './gameEvents.ts';

/** The hub that every part of the client reads. */
export class GameCore extends GameEvents {
  /** Whole seconds since 1970 by the server's clock. */
  static serverTimeStamp = 0;
  static get serverDate(): Date {
    return new Date(GameCore.serverTimeStamp * 1000);
  }
}
