import { gameconf, gamedef } from '#proto';
import type { UserData } from '../account.ts';
import { checkCards } from '../decks.ts';
import { type Feature, refuse } from '../feature.ts';
import { deckCountOf, ladderOf, mayClimb, rankRow, seasonOf, setStars } from '../ladder.ts';
import { rows } from '../tables.ts';

const HERO_TWICE = 10221;
const NO_FREE_PLACE = 10222;
const HERO_NOT_OWNED = 10701;
const SEASON_IS_OVER = 10826;
const NO_SUCH_DECK = 10841;
const HERO_NOT_IN_SEASON = 10842;

const RANK_OF_THE_RICH = 7;

/** The decks with which a player goes on a ladder: one for a hero, and as many as his rank opens. */
export const ladderDecks: Feature = {
  // After the player's own decks are there.
  startAccount({ data }, profile) {
    if (typeof profile === 'number') return;
    for (const ladder of data.ladder_datas) {
      const used = data.deck_data.decks.slice(1, 1 + decksToBeginWith(ladder.ladder_type));
      ladder.used_decks = used.map(({ hero_id, cards }) => gamedef.LadderDeck.create({ hero_id, cards }));
    }
    if (profile === 'rich') leavePlacesFree(data);
  },

  CReqLadderAddNewDeck({ ladder_type, season_id, deck }, session) {
    const { data } = session.account;
    const ladder = ladderIn(data, { ladder_type, season_id });
    if (ladder.used_decks.length >= deckCountOf(ladder_type, ladder.rank)) refuse(NO_FREE_PLACE);
    checkHero(data, ladder, deck?.hero_id ?? 0);
    checkCards(data, deck?.cards ?? [], true);
    const added = gamedef.LadderDeck.create(deck);
    ladder.used_decks.push(added);
    session.send('CNotifyLadderUpdateDeck', { ladder_type, season_id, deck: [added] });
  },

  // The answer repeats the request, and the client takes the deck from there.
  CReqLadderEditDeck({ ladder_type, season_id, src_hero_id, deck }, { account: { data } }) {
    const ladder = ladderIn(data, { ladder_type, season_id });
    const held = ladder.used_decks.find((other) => other.hero_id === src_hero_id) ?? refuse(NO_SUCH_DECK);
    if (deck?.hero_id !== src_hero_id) checkHero(data, ladder, deck?.hero_id ?? 0);
    checkCards(data, deck?.cards ?? [], true);
    Object.assign(held, deck);
  },
};

const ladderIn = (data: UserData, asked: { ladder_type: number; season_id: number }) =>
  data.ladder_datas.find((one) => one.ladder_type === asked.ladder_type && one.season_id === asked.season_id) ??
  refuse(SEASON_IS_OVER);

/** Whether a hero can take a place among the decks of a ladder. */
function checkHero(data: UserData, ladder: gamedef.LadderData, heroId: number) {
  if (ladder.used_decks.some((held) => held.hero_id === heroId)) refuse(HERO_TWICE);
  const { Hero = [], FreeHero = [] } = seasonOf(ladder) ?? {};
  if (![...Hero, ...FreeHero].includes(heroId)) refuse(HERO_NOT_IN_SEASON);
  if (!mayClimb(data, ladder, heroId)) refuse(HERO_NOT_OWNED);
}

/** So many that the first rank admits him, and that bans leave him a choice. */
function decksToBeginWith(ladderType: number): number {
  const least = rows('mode', 'ModeConf').map((mode) =>
    mode.LadderType === ladderType ? (mode.LadderHeroBanParam?.MinHeroCount ?? 0) : 0,
  );
  return Math.max(...least, deckCountOf(ladderType, 1));
}

/** A rank on the ladder of pairs that asks for more decks than are there. */
function leavePlacesFree(data: UserData) {
  const ladder = ladderOf(data, gameconf.LadderType.LT2V2);
  if (!ladder) return;
  setStars(ladder, rankRow(RANK_OF_THE_RICH)?.TotalStar ?? 0);
  ladder.used_decks.splice(deckCountOf(ladder.ladder_type, 1));
}
