import type { gamedef } from '#proto';
import { isPlayable } from '../adventure/run.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { numberOf } from './people.ts';

/** A map of the adventure that a player has finished: his best time, in seconds, when that was, and with whom. */
export type Finish = { mapId: number; seconds: number; time: number; party?: gamedef.OGExpelBestFinishInfo };

const DAY = 24 * 3600;
/** No map can be done faster. */
const FASTEST = 1140;

/** What a player has done in the adventure, in the order of the maps. For a scripted one it follows from his number. */
export function finishesOf(world: World, userId: number): Finish[] {
  const number = numberOf(userId);
  if (number === undefined) return world.accountOf(userId)?.finishes ?? [];
  const maps = rows('wsqz', 'OuterGodsExpelMapConf').filter(isPlayable);
  const today = world.clock.nextMidnight - DAY;
  return maps.slice(0, (number * 5) % (maps.length + 1)).map(({ MapId }, i, { length }) => ({
    mapId: MapId,
    seconds: FASTEST + ((number * 379 + MapId * 211) % 5000),
    time: today - (length - i) * DAY - ((number * 1777 + i * 7919) % DAY),
  }));
}
