import { gameconf, gamedef } from '#proto';
import type { Account } from './account.ts';
import { countUse, usesOf } from './counters.ts';
import { vipRow } from './possessions.ts';
import type { World } from './world.ts';

const { RCTHeroSpirit } = gameconf.RecruitCategoryType;
const { UCT_TODAY_FREE_RECRUIT_SPIRIT_USED_TIMES } = gamedef.UserCounterType;

/** An active VIP may have more than the one that everybody has. */
const spiritsADay = ({ data }: Account) =>
  1 + (data.vip_info.active_time ? (vipRow(data)?.FreeRecruitSpiritTimes ?? 0) : 0);

/**
 * What a client knows of a category's free draw. One is always left, and waits for its time: with none left, the client
 * would never free it again. Spirits are counted, as a player may become a VIP after the first.
 */
export function freeDraw({ clock }: World, account: Account, category: number) {
  const hasSpirit = usesOf(account, UCT_TODAY_FREE_RECRUIT_SPIRIT_USED_TIMES) < spiritsADay(account);
  const spiritTime = hasSpirit ? 0 : clock.nextMidnight;
  const next_refresh_time = category === RCTHeroSpirit ? spiritTime : (account.freeDraws[category] ?? 0);
  return { category, total_times: 1, next_refresh_time };
}

export function countFreeDraw({ clock }: World, account: Account, category: number) {
  if (category === RCTHeroSpirit) countUse(account, UCT_TODAY_FREE_RECRUIT_SPIRIT_USED_TIMES);
  else account.freeDraws[category] = clock.nextMidnight;
}

/** A player whose VIP has changed may have one more today. */
export function tellFreeSpirits(world: World, account: Account) {
  if (!usesOf(account, UCT_TODAY_FREE_RECRUIT_SPIRIT_USED_TIMES)) return;
  account.session?.send('CNotifyRecruitFreeData', { datas: [freeDraw(world, account, RCTHeroSpirit)] });
}
