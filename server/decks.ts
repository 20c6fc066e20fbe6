import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import type { UserData } from './account.ts';
import { refuse } from './feature.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

const WRONG_CARD_COUNT = 10161;
const CARD_NOT_OWNED = 10162;
const CARD_TWICE = 10163;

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

/** Refuses cards that don't make a deck: too many, not owned, or one kind twice. One for a battle has to be full. */
export function checkCards({ build_cards }: UserData, ids: readonly number[], hasToBeFull = false) {
  if (hasToBeFull && ids.length < fullDeckSize()) refuse(WRONG_CARD_COUNT);
  if (!ids.every((id) => build_cards.some((card) => card.card_id === id))) refuse(CARD_NOT_OWNED);
  checkKinds(ids);
}

/** Refuses too many cards, and one kind twice. */
export function checkKinds(ids: readonly number[]) {
  if (ids.length > fullDeckSize()) refuse(WRONG_CARD_COUNT);
  const cards = rows('cards', 'BuildCardConf').filter((row) => ids.includes(row.Id));
  if (new Set(cards.map((card) => card.TemplateId)).size < ids.length) refuse(CARD_TWICE);
}
