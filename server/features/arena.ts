/*
 * Leads an account through an arena run: the entry is paid, a hero and then cards are picked from
 * offers, matches follow, and the reward closes the run. The status in the run's base data decides
 * which request is allowed, and each step that succeeds moves it on. An open offer is stored in
 * the run as well as sent, so a pick is checked against what the server offered and not against
 * what the client claims. Requests check first, then pay or change the run, then tell the client.
 */
import { cmsg, gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { arenaRow, beginRun, countArenaGame, NO_RUN, type Run, runOf, tellRun } from '../arena.ts';
import { listedHeroes } from '../battle/hosting/heroOffer.ts';
import { isDealtTo } from '../decks.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { permanent } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { ItemType } = gameconf;
const { HERO, BUILD_CARD } = cmsg.CNotifyArenaSelectData_SelectType;
const { ARENA_STATUS_SEL_HERO, ARENA_STATUS_SEL_BUILD_CARD, ARENA_STATUS_CHALLENGE } = gamedef.ArenaStatus;
const { ARENA_STATUS_END, ARENA_STATUS_REWARD } = gamedef.ArenaStatus;

const NOT_OPEN = 10900;
const NO_TICKET = 10901;
const RUN_UNDER_WAY = 10902;
const HERO_CHOSEN = 10910;
const HERO_NOT_OFFERED = 10911;
const DECK_FULL = 10912;
const CARD_NOT_OFFERED = 10913;
const HERO_FIRST = 10914;
const NO_REFRESH_ITEM = 10917;
const REWARD_TAKEN = 10918;
const NO_REWARD_YET = 10919;
const CANT_GIVE_UP = 10922;

const OFFERED = 3;

/** A hero and a deck picked from offers, played until there are no lives left or no wins to come. */
export const arena: Feature = {
  afterGame: countArenaGame,

  CReqArenaJoin({ arena_type }, { account, world }) {
    // The code after a refusal counts on refuse never returning, here and in the handlers below.
    const { SignUpItem } = arenaRow(arena_type) ?? refuse(NOT_OPEN);
    const last = runOf(account.data, arena_type);
    // A run that has ended but not been rewarded still blocks a new one, so its reward can't be
    // lost by joining again.
    if (last && last.base_data.status !== ARENA_STATUS_REWARD) refuse(RUN_UNDER_WAY);
    // Paid before the run begins, so that a refused payment leaves no run behind. A row without an
    // entry item costs nothing.
    if (SignUpItem) pay(account, [SignUpItem], NO_TICKET);
    const run = beginRun(account.data, arena_type);
    tellRun(account, run);
    offerHeroes(world, account, run);
  },

  CReqArenaRefreshHeroList({ arena_type, item_id }, { account, world }) {
    const run = runOf(account.data, arena_type) ?? refuse(NO_RUN);
    if (run.base_data.status !== ARENA_STATUS_SEL_HERO) refuse(HERO_CHOSEN);
    const cards = permanent(ItemType.ITArenaHeroRefresh).map(({ Id }) => Id);
    // The id comes from the client. Without this check any item that the player owns could pay for
    // the refresh.
    if (!cards.includes(item_id)) refuse(NO_REFRESH_ITEM);
    pay(account, [{ Id: item_id, Count: 1 }], NO_REFRESH_ITEM);
    offerHeroes(world, account, run);
  },

  CReqArenaSelect({ arena_type, select_type, id }, { account, world }) {
    const run = runOf(account.data, arena_type) ?? refuse(NO_RUN);
    if (select_type === HERO) pickHero(run, id);
    else pickCard(run, id);
    tellRun(account, run);
    // The pick may have changed the status. After the hero and after cards 1 to 7 of 8 it asks for
    // a card, so an offer follows; after the eighth it doesn't.
    if (run.base_data.status === ARENA_STATUS_SEL_BUILD_CARD) offerCards(world, account, run);
  },

  CReqArenaGiveUp({ arena_type }, { account }) {
    const run = runOf(account.data, arena_type) ?? refuse(NO_RUN);
    // Compares by number, so it depends on the order of the statuses in the enum. A search or a
    // match under way also blocks giving up, so the run can't end beneath it.
    if (run.base_data.status >= ARENA_STATUS_END || account.search || account.room?.isPlaying) refuse(CANT_GIVE_UP);
    run.base_data.status = ARENA_STATUS_END;
    run.wait_select_hero = run.wait_select_build_card = undefined;
    tellRun(account, run);
  },

  CReqArenaReward({ arena_type }, { account, world }) {
    const run = runOf(account.data, arena_type) ?? refuse(NO_RUN);
    const { status, win_count } = run.base_data;
    if (status !== ARENA_STATUS_END) refuse(status === ARENA_STATUS_REWARD ? REWARD_TAKEN : NO_REWARD_YET);
    const cups = rows('mode', 'ArenaRewardConf').filter((row) => row.ArenaType === arena_type);
    // The wins must match a row exactly. Without such a row the reward is empty, but the run is
    // closed all the same.
    const { Reward = [] } = cups.find((row) => row.TotalWin === win_count) ?? {};
    // Set before the gain, so that a repeated request finds the reward taken.
    run.base_data.status = ARENA_STATUS_REWARD;
    gain(world, account, Reward, gamedef.ItemChangeReason.ICR_ARENA_REWARD);
    tellRun(account, run);
  },
};

function pickHero(run: Run, id: number) {
  const { base_data: base, wait_select_hero } = run;
  if (base.status !== ARENA_STATUS_SEL_HERO) refuse(HERO_CHOSEN);
  if (!wait_select_hero?.hero_ids.includes(id)) refuse(HERO_NOT_OFFERED);
  run.wait_select_hero = undefined;
  Object.assign(base, { hero: id, status: ARENA_STATUS_SEL_BUILD_CARD });
}

function pickCard(run: Run, id: number) {
  const { base_data: base, wait_select_build_card } = run;
  // Outside the card stage, a hero that is already set means that the picking is over; without one
  // it hasn't come to cards yet.
  if (base.status !== ARENA_STATUS_SEL_BUILD_CARD) refuse(base.hero ? DECK_FULL : HERO_FIRST);
  if (!wait_select_build_card?.card_ids.includes(id)) refuse(CARD_NOT_OFFERED);
  run.wait_select_build_card = undefined;
  base.build_cards.push(id);
  // With a count of 8 the eighth card moves the run on to its matches. A missing row counts as 0,
  // so the first card would already do so.
  if (base.build_cards.length >= (arenaRow(base.arena_type)?.BuildCardCount ?? 0)) base.status = ARENA_STATUS_CHALLENGE;
}

/** Others than those that are offered now. */
function offerHeroes(world: World, { session }: Account, run: Run) {
  const { arena_type } = run.base_data;
  // Read before the new offer overwrites it. For a new run the list is empty and excludes nobody.
  const last = run.wait_select_hero?.hero_ids ?? [];
  const hero_ids = world.shuffled(listedHeroes().filter((id) => !last.includes(id))).slice(0, OFFERED);
  run.wait_select_hero = gamedef.ArenaWaitSelHero.create({ hero_ids });
  session?.send('CNotifyArenaSelectData', { arena_type, select_type: HERO, datas: hero_ids });
}

/** None that the deck has already, and none that moves: the client lets the old offers burn, which needs a still picture. */
function offerCards(world: World, { session }: Account, run: Run) {
  const { arena_type, hero, build_cards } = run.base_data;
  const cards = rows('cards', 'BuildCardConf').filter(
    (row) => isDealtTo(hero, row) && !row.IsDynamic && !build_cards.includes(row.Id),
  );
  // Fewer than three cards are offered when the filter leaves fewer.
  const card_ids = world.shuffled(cards.map((row) => row.Id)).slice(0, OFFERED);
  run.wait_select_build_card = gamedef.ArenaWaitSelBuildCard.create({ card_ids });
  session?.send('CNotifyArenaSelectData', { arena_type, select_type: BUILD_CARD, datas: card_ids });
}
