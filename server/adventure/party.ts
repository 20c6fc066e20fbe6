// Who goes on a run: a spirit and some heroes, each with two decks.
import { gameconf, gamedef } from '#proto';
import type { Account, UserData } from '../account.ts';
import { checkCards, checkKinds } from '../decks.ts';
import { refuse } from '../feature.ts';
import { heroCard, itemRow } from '../possessions.ts';
import { employ } from '../spirits/spirits.ts';
import { rows } from '../tables.ts';
import type { Run } from './run.ts';

const { CARD_DECK_TYPE_WAR, CARD_DECK_TYPE_NORMAL } = gamedef.OGExpelCardDeckType;
const { HERO_SPIRIT_STATUS_NONE, HERO_SPIRIT_STATUS_OG_EXPEL } = gamedef.HeroSpiritStatus;

const NOT_NOW = 1010;
const NO_SUCH_DECK = 10150;
const CARD_NOT_OWNED = 10162;
const NO_SUCH_SPIRIT = 11200;

export const heroRow = (id: number) => rows('heroes', 'HeroCardConf').find((row) => row.Id === id);

/** On a run a spirit has no other work. */
export function setSpiritBusy(account: Account, id: number) {
  const spirit = account.data.hero_spirits.find((one) => one.id === id) ?? refuse(NO_SUCH_SPIRIT);
  if (spirit.status !== HERO_SPIRIT_STATUS_NONE) refuse(NOT_NOW);
  employ(account, [spirit], HERO_SPIRIT_STATUS_OG_EXPEL);
}

export function setSpiritFree(account: Account, id: number) {
  const spirits = account.data.hero_spirits.filter((one) => one.id === id);
  employ(account, spirits, HERO_SPIRIT_STATUS_NONE);
}

/** A hero as he enters a run: whole, with the attributes that his owner has refined. */
export function newcomer(data: UserData, hero_id: number, deckId: number, now: number): gamedef.OGExpelMapHero {
  const deck = data.deck_data.decks.find(({ id }) => id === deckId);
  if (!deck || !(deck.is_common || deck.hero_id === hero_id)) refuse(NO_SUCH_DECK);
  const { strength, intellect, speed } = data.heros.find((one) => one.hero_id === hero_id) ?? heroCard(hero_id, now);
  const { Hp: hp, Atk: atk } = heroRow(hero_id) ?? {};
  return gamedef.OGExpelMapHero.create({
    base_data: { hero_id, hp, atk, strength, intellect, speed },
    decks: { [CARD_DECK_TYPE_WAR]: {}, [CARD_DECK_TYPE_NORMAL]: { card_ids: [...deck.cards] } },
  });
}

/** The build cards that a run has found. */
export const warCards = ({ active_info }: Run): number[] =>
  active_info.items.flatMap(({ id }) => {
    const { OGEItemType, EffectId } = itemRow(id);
    return OGEItemType === gameconf.OGExpelItemType.OGEITBuildCard && EffectId ? EffectId : [];
  });

/** Gives the two decks of a hero, or refuses cards that they can't hold. */
export function checkedDecks(data: UserData, run: Run, decks: gamedef.OGExpelMapHero['decks']): typeof decks {
  const [war, normal] = [CARD_DECK_TYPE_WAR, CARD_DECK_TYPE_NORMAL].map((kind) => decks[kind]?.card_ids ?? []);
  checkCards(data, normal);
  checkKinds(war);
  const found = warCards(run);
  if (!war.every((id) => found.includes(id))) refuse(CARD_NOT_OWNED);
  return {
    [CARD_DECK_TYPE_WAR]: gamedef.OGExpelMapCardDeck.create({ card_ids: war }),
    [CARD_DECK_TYPE_NORMAL]: gamedef.OGExpelMapCardDeck.create({ card_ids: normal }),
  };
}
