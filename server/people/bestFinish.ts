// With whom a player has finished the maps of the adventure.
import { gamedef } from '#proto';
import { fullDeckSize } from '../decks.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { finishesOf } from './expeditions.ts';
import { personOf } from './people.ts';

const { CARD_DECK_TYPE_WAR, CARD_DECK_TYPE_NORMAL } = gamedef.OGExpelCardDeckType;

/** Nothing if he has never finished that map. What a scripted player has done follows from his number. */
export function bestFinishOf(world: World, userId: number, mapId: number): gamedef.OGExpelBestFinishInfo | undefined {
  const finish = finishesOf(world, userId).find((one) => one.mapId === mapId);
  if (finish?.party) return finish.party;
  const data = finish && personOf(world, userId)?.data;
  if (!data) return undefined;
  const spirits = rows('herospirit', 'HeroSpiritConf');
  const cards = data.build_cards.map((card) => card.card_id);
  const heroes = data.heros.slice(
    0,
    rows('wsqz', 'OuterGodsExpelMapConf').find((map) => map.MapId === mapId)?.HeroCount,
  );
  return gamedef.OGExpelBestFinishInfo.create({
    spirit: { conf_id: spirits[(userId + mapId) % spirits.length].Id, level: 1 + ((userId * 7 + mapId) % 60) },
    heroes: heroes.map(({ hero_id }, i) => ({
      id: hero_id,
      hp: rows('heroes', 'HeroCardConf').find((row) => row.Id === hero_id)?.Hp,
      decks: {
        [CARD_DECK_TYPE_NORMAL]: { card_ids: cards.slice(i, i + fullDeckSize()) },
        // It grows on the way.
        [CARD_DECK_TYPE_WAR]: { card_ids: cards.slice(-3 - i) },
      },
    })),
    update_time: finish.time,
  });
}
