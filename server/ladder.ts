// Ranks and stars.
import { gameconf, gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account, UserData } from './account.ts';
import { mayPlay } from './possessions.ts';
import { rows } from './tables.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;

/** Some records tell stars as a score. */
export const SCORE_PER_STAR = 100;

export const rankRow = (rank: number | undefined) => rows('mode', 'LadderScoreConf').find((row) => row.Rank === rank);

/** How many decks a rank of a ladder asks for, which is also how many it allows. */
export const deckCountOf = (ladderType: number | undefined, rank: number | undefined): number =>
  rankRow(rank)?.NeedDeckCount?.find((row) => row.LadderType === ladderType)?.Count ?? 0;

/** How many decks the highest rank of a ladder asks for. */
export const mostDecks = (ladderType: number | undefined): number =>
  deckCountOf(ladderType, rows('mode', 'LadderScoreConf').at(-1)?.Rank);

/** A casual mode may show the rank of a ladder that it doesn't count for. */
export const shownLadderType = (mode: ModeConf) => mode.LadderType ?? mode.ShowLadderType;

/** The record of the newest season of each ladder. */
export const currentLadders = ({ ladder_datas: all }: Pick<UserData, 'ladder_datas'>): gamedef.LadderData[] =>
  all.filter((one) => !all.some((other) => other.ladder_type === one.ladder_type && other.season_id > one.season_id));

export const ladderOf = (data: Pick<UserData, 'ladder_datas'>, type: number | undefined) =>
  currentLadders(data).find((ladder) => ladder.ladder_type === type);

export const seasonOf = ({ ladder_type, season_id }: gamedef.LadderData) =>
  rows('mode', 'LadderSeasonConf').find((row) => row.LadderType === ladder_type && row.SeasonId === season_id);

/** Whether a player can have a deck of that hero on a ladder: some are free to all. */
export const mayClimb = (data: UserData, ladder: gamedef.LadderData, heroId: number): boolean =>
  mayPlay(data, heroId) || !!seasonOf(ladder)?.FreeHero?.includes(heroId);

/** Takes the decks off a player's ladders that he can't play any more, as they have lost their hero or a card. */
export function clearLadders({ data, session }: Account) {
  for (const ladder of currentLadders(data)) {
    const { ladder_type, season_id, used_decks } = ladder;
    const fits = ({ hero_id, cards }: gamedef.LadderDeck) =>
      mayClimb(data, ladder, hero_id) && cards.every((id) => data.build_cards.some(({ card_id }) => card_id === id));
    const lost = used_decks.filter((deck) => !fits(deck));
    if (!lost.length) continue;
    ladder.used_decks = used_decks.filter(fits);
    session?.send('CNotifyLadderRemoveDeck', { ladder_type, season_id, hero_ids: lost.map(({ hero_id }) => hero_id) });
  }
}

export function setStars(ladder: gamedef.LadderData, stars: number) {
  ladder.star = Math.max(0, stars);
  ladder.rank = rows('mode', 'LadderScoreConf').findLast((row) => row.TotalStar <= ladder.star)?.Rank ?? 1;
  ladder.max_score = Math.max(ladder.max_score, ladder.star * SCORE_PER_STAR);
}

/** One star up or down, if the mode counts for a ladder. */
export function moveOnLadder(account: Account, mode: ModeConf, result: gameconf.GameResultType) {
  const { data, session, team } = account;
  const ladder = ladderOf(data, mode.LadderType);
  if (!ladder) return;
  setStars(ladder, ladder.star + Number(result === GRTWin) - Number(result === GRTLose));
  session?.send('CNotifyUpdateLadderData', { ladder_data: ladder });
  team?.tellRecordOf(account);
}

/** Counts a match for its season, if it was one of the ladder. */
export function countLadderGame(data: UserData, mode: ModeConf, record: gamedef.UserGameRecord) {
  const ladder = ladderOf(data, mode.LadderType);
  if (!ladder) return;
  const won = Number(record.result === GRTWin);
  ladder.total_count++;
  ladder.win_count += won;
  ladder.winning_streak = won && ladder.winning_streak + 1;
  ladder.max_winning_streak = Math.max(ladder.max_winning_streak, ladder.winning_streak);
  const heroes = ladder.often_used_heros;
  for (const { hero_id, build_cards, result } of record.b1v1_record.length ? record.b1v1_record : [record]) {
    if (!hero_id) continue;
    const known = heroes.find((other) => other.hero_id === hero_id);
    const hero = known ?? gamedef.LadderData_OftenUsedHero.create({ hero_id });
    if (!known) heroes.push(hero);
    hero.build_cards = build_cards;
    hero.total_count++;
    if (result === GRTWin) hero.win_count++;
  }
  heroes.sort((a, b) => b.total_count - a.total_count);
}

/** Whether somebody of one rank may take somebody of the other into his team. */
export function isInTeamRange(ownRank: number, otherRank: number): boolean {
  const { Min = 0, Max = 0 } = rankRow(ownRank)?.TeamRankRange ?? {};
  return ownRank - Min <= otherRank && otherRank <= ownRank + Max;
}
