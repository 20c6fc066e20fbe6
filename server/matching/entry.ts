// What the queue asks of a mode and of those who enter it.
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account, UserData } from '../account.ts';
import { lackOfRun } from '../arena.ts';
import { fullDeckSize } from '../decks.ts';
import { refuse } from '../feature.ts';
import { checkAdmission, lackOf, MODE_NOT_OPEN } from '../gathering/admission.ts';
import type { Team } from '../gathering/team.ts';
import { ladderOf, rankRow } from '../ladder.ts';
import { rows, runsAt } from '../tables.ts';
import type { World } from '../world.ts';
import { isPunished } from './penalty.ts';

const DECK_UNFINISHED = 30005;
const PUNISHED = 30009;
const PARTNER_NOT_READY = 30505;
const PARTNER_LACKS_HEROES = 30515;
const PARTNER_LACKS_DECKS = 30516;

/** Whether players are matched in a mode now. Those of rooms are offered beside the others; the adventure is not. */
export function hasQueue(world: World, mode: ModeConf): boolean {
  if (mode.IsHide || mode.MaxPlayerCount < 2) return false;
  const seasons = rows('mode', 'LadderSeasonConf').filter(runsAt(world.clock.now));
  return !mode.LadderType || seasons.some((season) => season.LadderType === mode.LadderType);
}

/** Refuses a player who can't search now, alone or with that team of his. */
export function checkEntry(world: World, account: Account, mode: ModeConf, team?: Team) {
  if (!hasQueue(world, mode)) refuse(MODE_NOT_OPEN);
  checkAdmission(account, mode, team);
  const obstacle = mode.ArenaType ? lackOfRun(account.data, mode.ArenaType) : undefined;
  if (obstacle) refuse(obstacle);
  if (!hasDecks(account.data, mode)) refuse(DECK_UNFINISHED);
  if (isPunished(world, account)) refuse(PUNISHED);
}

export function checkPartner(world: World, { partner, isPrepared, mode }: Team) {
  if (!partner || !isPrepared) refuse(PARTNER_NOT_READY);
  const { account } = partner;
  if (!account) return;
  if (lackOf(account, mode)) refuse(PARTNER_LACKS_HEROES);
  if (!hasDecks(account.data, mode)) refuse(PARTNER_LACKS_DECKS);
  if (isPunished(world, account)) refuse(PUNISHED);
}

/** On a ladder as many decks as the rank asks for, in the arena none; elsewhere a full common deck. */
function hasDecks(data: UserData, mode: ModeConf): boolean {
  if (mode.NotCheckCommonDeckCanUse || mode.ArenaType) return true;
  const ladder = ladderOf(data, mode.LadderType);
  if (!ladder) return data.deck_data.decks.some((deck) => deck.is_common && deck.cards.length === fullDeckSize());
  const need = rankRow(ladder.rank)?.NeedDeckCount?.find((row) => row.LadderType === mode.LadderType);
  return ladder.used_decks.length >= (need?.Count ?? 0);
}
