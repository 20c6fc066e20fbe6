/*
 * Fills a player's treasury while a spirit guards it. Each alarm on the world's clock adds the
 * drops that are due, tells the player and plans the next alarm, until the longest time that
 * counts is reached. What drops depends on the guard's skills, which are looked up anew for each
 * alarm.
 */
import { gameconf } from '#proto';
import type { Account } from '../account.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { skillsOf } from './spirits.ts';

const { HeroSpiritSpellTypeTreasury } = gameconf.HeroSpiritSpellType;

/** What a guard finds, and how often. */
export function dropsOf({ data }: Account, guardId: number) {
  const guard = data.hero_spirits.find(({ id }) => id === guardId);
  const ids = guard ? skillsOf(guard, HeroSpiritSpellTypeTreasury).flatMap((step) => step.TreasuryGuardDrop ?? []) : [];
  return rows('herospirit', 'HeroSpiritTreasuryGuardDropConf').filter(({ Id }) => ids.includes(Id));
}

export const tellTreasury = ({ data, session }: Account) =>
  session?.send('CNotifyHeroSpiritTreasuryUpdate', { treasury: data.hero_spirit_treasury });

/** Lets the treasury fill from then on: `done` is for how many seconds the guard has been at it. */
export function fillTreasury(world: World, account: Account, done = 0) {
  account.treasuryAlarm?.();
  const treasury = account.data.hero_spirit_treasury;
  const { spirit_id, last_get_reward_time: begun, max_reward_accum_time: most } = treasury;
  if (!spirit_id || done >= most) return;
  const drops = dropsOf(account, spirit_id);
  // The nearest multiple of an interval after `done`, but at most the limit: with intervals of 600
  // and 900 and 600 done, it is min(1200, 900) = 900.
  const next = Math.min(most, ...drops.map(({ Interval }) => (Math.floor(done / Interval) + 1) * Interval));
  account.treasuryAlarm = world.clock.at(begun + next, () => {
    for (const { Interval, Item } of drops) {
      // In that example only the second drop is due at 900, but both are at 1800.
      if (next % Interval) continue;
      const gathered = treasury.rewards.find(({ Id }) => Id === Item.Id);
      if (gathered) gathered.Count += Item.Count;
      else treasury.rewards.push(gameconf.ItemPack.create(Item));
    }
    treasury.is_reach_reward_accum_time = next >= most;
    tellTreasury(account);
    fillTreasury(world, account, next);
  });
}
