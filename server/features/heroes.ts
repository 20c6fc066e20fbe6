/*
 * Changes the skins and attributes of a player's heroes on request. A refinement is checked, paid
 * and rolled, and its changes are then either applied at once or left in hero.refine.stats. While
 * they wait there, further refinement is refused until CReqRefineHeroSave keeps them or throws
 * them away. Every change to a hero is followed by a notice that carries the whole hero.
 */
import { gameconf, gamedef } from '#proto';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import type { UserData } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { pay, times } from '../gains.ts';
import { inBag } from '../possessions.ts';
import type { Session } from '../session.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { HSTStrength, HSTIntellect, HSTSpeed } = gameconf.HeroStatType;

const NO_SUCH_HERO = 10700;
const HERO_NOT_OWNED = 10701;
const TOO_FEW_STONES = 10711;
const TOO_MANY_LOCKS = 10713;
const TOO_FEW_PIECES = 10714;
const NOTHING_WAITS = 10715;
const RESULT_WAITS = 10716;
const ALL_AT_MAXIMUM = 10717;
const NOT_REFINABLE = 10718;
const NO_SUCH_SKIN = 10750;
const SKIN_NOT_OWNED = 10751;
const SKIN_OF_ANOTHER = 10753;

/**
 * Ties stat numbers to field names, so that rolling and applying can loop over the attributes.
 */
const FIELDS = { [HSTStrength]: 'strength', [HSTIntellect]: 'intellect', [HSTSpeed]: 'speed' } as const;
type Stat = keyof typeof FIELDS;
/** How much a roll changes each attribute. */
type Changes = Record<number, number>;

const settings = () => rows('global_conf', 'GlobalConf')[0];
const tell = (session: Session, hero: gamedef.HeroCard) => session.send('CNotifyUpdateHeroCard', { hero: [hero] });

/** What a player does with his heroes: he dresses them, and refines their attributes. */
export const heroes: Feature = {
  CReqSetHeroSkin({ hero_id, skin_id }, session) {
    const { data } = session.account;
    const hero = ownHero(data, hero_id);
    // His first look, also called 0, came with him.
    if (skin_id && skin_id !== rowOf(hero_id).OriginSkin) {
      const skin = rows('hero_skin', 'HeroSkinConf').find(({ Id }) => Id === skin_id) ?? refuse(NO_SUCH_SKIN);
      if (skin.HeroId !== hero_id) refuse(SKIN_OF_ANOTHER);
      if (!data.skins.some((record) => record.skin_id === skin_id)) refuse(SKIN_NOT_OWNED);
    }
    hero.skin_id = skin_id;
    tell(session, hero);
  },

  CReqRefineHeroCard({ hero_id, lock_stats, save }, session) {
    const { account, world } = session;
    const hero = ownHero(account.data, hero_id);
    const row = rowOf(hero_id);
    if (!row.RefineReqItem || !row.MaxStats || !row.RefineStatRange?.Max) refuse(NOT_REFINABLE);
    // The record is replaced further down, so a second roll would wipe out a result that the
    // player has yet to decide on.
    if (isWaiting(hero)) refuse(RESULT_WAITS);
    // A set, so that a stat named twice counts and costs as one lock.
    const locks = new Set(lock_stats);
    if (locks.size > (settings().HeroRefineLockStatMaxCount ?? 0)) refuse(TOO_MANY_LOCKS);
    const free = ([HSTStrength, HSTIntellect, HSTSpeed] as const).filter(
      (stat) => !locks.has(stat) && hero[FIELDS[stat]] < maxOf(row, stat),
    );
    // Also reached when a locked attribute still has room but the unlocked ones are full.
    if (!free.length) refuse(ALL_AT_MAXIMUM);
    // Comes after the other checks, so that a request they refuse costs nothing.
    payFor(session, row, locks.size);

    // Only the count is carried over into the new record; its stats are filled below if the result
    // has to wait.
    const refine = gamedef.HeroCard_Refine.create({ total_times: (hero.refine?.total_times ?? 0) + 1 });
    // The count includes this roll: with a setting of 10, rolls 10, 20 and 30 are the lucky ones.
    // Without the setting every roll is.
    const isLucky = refine.total_times % (settings().HeroRefineMaxTimes ?? 1) === 0;
    const stats = roll(world, hero, row, free, isLucky);
    if (save) apply(hero, stats);
    else refine.stats = stats;
    hero.refine = refine;
    tell(session, hero);
    session.send('CRespRefineHeroCard', { hero_id, stats });
  },

  CReqRefineHeroSave({ hero_id, save }, session) {
    const hero = ownHero(session.account.data, hero_id);
    if (!hero.refine || !isWaiting(hero)) refuse(NOTHING_WAITS);
    if (save) apply(hero, hero.refine.stats);
    // Emptied whether kept or not, which opens the way for the next roll; total_times stays.
    hero.refine.stats = {};
    tell(session, hero);
  },
};

const ownHero = (data: UserData, id: number) =>
  data.heros.find((hero) => hero.hero_id === id) ?? refuse(HERO_NOT_OWNED);
const rowOf = (id: number) => rows('heroes', 'HeroCardConf').find((row) => row.Id === id) ?? refuse(NO_SUCH_HERO);
const maxOf = ({ MaxStats = [] }: HeroCardConf, stat: Stat) => MaxStats.find((row) => row.Stat === stat)?.Value ?? 0;
/**
 * Looks at the keys and not the amounts, so a result with a change of 0 in it waits as well.
 */
const isWaiting = ({ refine }: gamedef.HeroCard) => Object.keys(refine?.stats ?? {}).length > 0;

function payFor({ account }: Session, { RefineReqItem = [], RefineReqCoin = 0 }: HeroCardConf, lockCount: number) {
  const locks = lockCount ? times(settings().HeroRefineLockStatReqItem ?? [], lockCount) : [];
  // Checked apart from pay, which is given a single refusal code for the whole price and would
  // report missing pieces as missing stones.
  if (locks.some(({ Id, Count }) => (inBag(account.data, Id)?.count ?? 0) < Count)) refuse(TOO_FEW_PIECES);
  pay(account, [...locks, ...RefineReqItem, { Id: GOLD, Count: RefineReqCoin }], TOO_FEW_STONES);
}
const GOLD = 100_099;

/**
 * Small changes are more likely than large ones, and no attribute leaves its range. Something always changes, or there
 * would be nothing to keep or throw away; luck raises at least one attribute.
 */
function roll(
  world: World,
  hero: gamedef.HeroCard,
  row: HeroCardConf,
  free: readonly Stat[],
  isLucky: boolean,
): Changes {
  const { Min, Max } = row.RefineStatRange ?? { Min: 0, Max: 1 };
  const changes: Changes = {};
  do
    for (const stat of free) {
      // Squaring pulls the draw towards 0: with a range of 1 to 10, a draw of 0.5 becomes 0.25 and
      // gives 1 + floor(2.5) = 3 instead of 6. Max itself can still come up.
      const amount = Min + Math.floor(world.random() ** 2 * (Max - Min + 1));
      const value = hero[FIELDS[stat]] + (world.random() < 0.5 ? -amount : amount);
      // Stores the difference that is left after clamping, not the amount drawn: at 95 of 100, a
      // raise of 8 is recorded as 5, so apply can add it without checking again.
      changes[stat] = Math.min(Math.max(value, 0), maxOf(row, stat)) - hero[FIELDS[stat]];
    }
  while (!Object.values(changes).some((change) => (isLucky ? change > 0 : change)));
  return changes;
}

function apply(hero: gamedef.HeroCard, changes: Changes) {
  // Locked and full attributes have no entry in the changes and are left alone by the 0.
  for (const stat of [HSTStrength, HSTIntellect, HSTSpeed] as const) hero[FIELDS[stat]] += changes[stat] ?? 0;
}
