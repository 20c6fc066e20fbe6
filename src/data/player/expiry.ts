import { GameCore } from '#src/shell/gameCore.ts';

/** Whether something that ends at this second of the server, or with 0 never, still holds. */
export const isRunning = (end: number): boolean => !end || end > GameCore.serverTimeStamp;
