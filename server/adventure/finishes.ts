import { gamedef } from '#proto';
import type { Account } from '../account.ts';
import type { Finish } from '../people/expeditions.ts';
import type { Run } from './run.ts';

/** Keeps a finished run if it is the player's fastest on its map: the rankings tell it, and with whom he went. */
export function keepIfBest({ data, finishes }: Account, { base_data, active_info }: Run) {
  const { map_id: mapId, last_expel_start_time } = base_data;
  const { finished_time: time, hero_spirit, heroes } = active_info;
  const seconds = time - last_expel_start_time;
  const place = finishes.findIndex((one) => one.mapId === mapId);
  if (finishes[place]?.seconds <= seconds) return;
  const spirit = data.hero_spirits.find(({ id }) => id === hero_spirit?.spirit_id);
  const party = gamedef.OGExpelBestFinishInfo.create({
    spirit: { conf_id: spirit?.hero_spirit_id, level: spirit?.level },
    heroes: heroes.map(({ base_data, decks }) => ({ id: base_data?.hero_id, hp: base_data?.hp, decks })),
    update_time: time,
  });
  const finish: Finish = { mapId, seconds, time, party };
  finishes.splice(place < 0 ? finishes.length : place, place < 0 ? 0 : 1, finish);
  finishes.sort((a, b) => a.mapId - b.mapId);
}
