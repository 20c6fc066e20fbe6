import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

/** Kinds of cards that are of use in the faction battle only. */
const NEED_FACE_DOWN_TARGET = [89, 91, 92];

export const fullDeckSize = (): number => rows('global_conf', 'GlobalConf')[0].MaxCardCountInDeck ?? 0;

/** Whether the server puts a card into a deck that it makes for a hero, or without one for anybody. */
export function isDealtTo(heroId: number | undefined, { Id, TemplateId, ExclusiveHeroId }: BuildCardConf): boolean {
  if (NEED_FACE_DOWN_TARGET.includes(TemplateId) || (ExclusiveHeroId && ExclusiveHeroId !== heroId)) return false;
  // A deck has each kind once, so no second look of a card.
  return rows('cards', 'BuildCardConf').find((row) => row.TemplateId === TemplateId)?.Id === Id;
}

export function randomDeck(world: World, heroId: number): number[] {
  const cards = rows('cards', 'BuildCardConf').filter((row) => isDealtTo(heroId, row));
  return world.shuffled(cards.map((row) => row.Id)).slice(0, fullDeckSize());
}
