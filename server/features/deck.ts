/*
 * Creates, changes, renames, shows and removes a player's decks, and gives new accounts their
 * first ones. The handlers run all their checks before they touch the stored deck, so a refused
 * request changes nothing. Creating and changing share the checks of hero and cards. Changes to
 * the list are told to the client, while the shown deck is only stored with the user.
 */
import { gamedef } from '#proto';
import type { UserData } from '../account.ts';
import { checkCards, fullDeckSize, isDealtTo } from '../decks.ts';
import { type Feature, refuse } from '../feature.ts';
import type { Session } from '../session.ts';
import { rows } from '../tables.ts';

const EMPTY_NAME = 1012;
const NO_SUCH_DECK = 10150;
const NO_FREE_SLOT = 10151;
const NAME_TOO_LONG = 10152;
const HERO_HAS_ENOUGH = 10165;
const COMMON_DECK_STAYS = 10166;
const WRONG_HERO = 10200;
const NO_SUCH_HERO = 10700;

const settings = () => rows('global_conf', 'GlobalConf')[0];

/** A player's decks. They may be unfinished, and of heroes that he doesn't own yet. */
export const deck: Feature = {
  startAccount({ data }, profile, world) {
    // An account with a numeric profile gets no decks here.
    if (typeof profile !== 'number') giveDecks(data, world.clock.now);
  },

  CReqCreateDeck({ name, hero_id, cards }, session) {
    const { data } = session.account;
    const { decks, max_deck_count } = data.deck_data;
    if (decks.length >= max_deck_count) refuse(NO_FREE_SLOT);
    checkName(name);
    checkRoomFor(data, hero_id);
    checkCards(data, cards);
    // One above the highest id, so ids 1, 2 and 5 lead to 6 and no two decks share one. The common
    // deck can't be removed, which keeps the list from being empty.
    const id = 1 + Math.max(...decks.map((other) => other.id));
    const made = gamedef.Deck.create({ id, name, hero_id, cards, create_time: session.world.clock.now });
    decks.push(made);
    session.send('CNotifyUpdateDeck', { decks: [made] });
  },

  CReqUpdateDeck({ deck_id, hero_id, cards }, session) {
    const { data } = session.account;
    const held = heldDeck(session, deck_id);
    // An update of the common deck has to leave hero_id at 0.
    if (held.is_common && hero_id) refuse(WRONG_HERO);
    // Checked only when the hero changes. Otherwise a deck would count against its own hero's
    // limit, and a hero with five decks could no longer have their cards changed.
    if (hero_id !== held.hero_id) checkRoomFor(data, hero_id);
    checkCards(data, cards);
    Object.assign(held, { hero_id, cards });
    session.send('CNotifyUpdateDeck', { decks: [held] });
  },

  CReqChangeDeckName({ deck_id, name }, session) {
    const held = heldDeck(session, deck_id);
    checkName(name);
    held.name = name;
    session.send('CNotifyUpdateDeck', { decks: [held] });
  },

  CReqRemoveDeck({ deck_id }, session) {
    const { decks } = session.account.data.deck_data;
    const held = heldDeck(session, deck_id);
    if (held.is_common) refuse(COMMON_DECK_STAYS);
    decks.splice(decks.indexOf(held), 1);
    session.send('CNotifyRemoveDeck', { deck_id });
  },

  CReqSetShowDeck({ deck_id }, session) {
    const { user, heros } = session.account.data;
    const { hero_id, cards } = heldDeck(session, deck_id);
    // Undefined for a hero that the player doesn't own, since a deck may be made for him all the
    // same.
    const skin_id = heros.find((hero) => hero.hero_id === hero_id)?.skin_id;
    user.show_deck_data = gamedef.ShowDeckData.create({ hero: hero_id, build_cards: cards, skin_id });
  },
};

const heldDeck = ({ account }: Session, id: number) =>
  account.data.deck_data.decks.find((held) => held.id === id) ?? refuse(NO_SUCH_DECK);

/**
 * A name of blanks counts as empty. Length is in UTF-16 units, and without a setting the limit is
 * 0.
 */
function checkName(name: string) {
  if (!name.trim()) refuse(EMPTY_NAME);
  if (name.length > (settings().DeckNameMaxLength ?? 0)) refuse(NAME_TOO_LONG);
}

/** Whether a hero can have one more deck. */
function checkRoomFor({ deck_data }: UserData, heroId: number) {
  // The hero must be in the sheet but needn't be owned.
  if (!rows('heroes', 'HeroCardConf').some((row) => row.Id === heroId)) refuse(NO_SUCH_HERO);
  const own = deck_data.decks.filter((held) => held.hero_id === heroId);
  if (own.length >= (settings().MaxDeckCountPerHero ?? 0)) refuse(HERO_HAS_ENOUGH);
}

const FIRST_NAME = '卡组1';

/** A full deck for everybody and one for each hero. */
function giveDecks(data: UserData, now: number) {
  const size = fullDeckSize();
  const forAnybody = rows('cards', 'BuildCardConf').filter((row) => isDealtTo(undefined, row));
  // Owned cards that fit any hero, so the same pool serves the common deck and those of heroes.
  const cards = data.build_cards.map((card) => card.card_id).filter((id) => forAnybody.some((row) => row.Id === id));
  // Spreads a deck over the pool. With 40 cards and a size of 8 the step is 5: deck 0 takes cards
  // 0, 5, up to 35, and deck 1 takes 1, 6, up to 36. The pool needs at least as many cards as a
  // deck, or the step is 0 and one card repeats.
  const step = Math.floor(cards.length / size);
  const deck = (n: number) => Array.from({ length: size }, (_, i) => cards[(n + i * step) % cards.length]);
  const { decks } = data.deck_data;
  decks[0].cards = deck(0);
  for (const { hero_id } of data.heros) {
    // Both values use the length before the push, so each hero gets the next id and a deck shifted
    // by one card.
    const [id, cards] = [decks.length + 1, deck(decks.length)];
    decks.push(gamedef.Deck.create({ id, name: FIRST_NAME, hero_id, cards, create_time: now }));
  }
  // Raises the limit by the decks given, so they take none of the player's free slots.
  data.deck_data.max_deck_count += data.heros.length;
}
