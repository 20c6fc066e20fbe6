import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { SCRIPTED_COUNT, scriptedId } from './people.ts';

/** A map of the adventure that a player has finished: his best time, in seconds, and when that was. */
export type Finish = { mapId: number; seconds: number; time: number };

const DAY = 24 * 3600;
/** No map can be done faster. */
const FASTEST = 1140;

/** What a scripted player has done in the adventure, in the order of the maps. It follows from his number. */
export function finishesOf(world: World, userId: number): Finish[] {
  const number = userId - scriptedId(0);
  if (number < 0 || number >= SCRIPTED_COUNT) return [];
  const openLands = rows('wsqz', 'OuterGodsExpelLandConf').filter((land) => !land.IsLock);
  const maps = rows('wsqz', 'OuterGodsExpelMapConf').filter((map) =>
    openLands.some(({ LandId }) => LandId === map.LandId),
  );
  const today = world.clock.nextMidnight - DAY;
  return maps.slice(0, (number * 5) % (maps.length + 1)).map(({ MapId }, i, { length }) => ({
    mapId: MapId,
    seconds: FASTEST + ((number * 379 + MapId * 211) % 5000),
    time: today - (length - i) * DAY - ((number * 1777 + i * 7919) % DAY),
  }));
}
