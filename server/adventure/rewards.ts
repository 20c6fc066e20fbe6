import { gameconf } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { OuterGodsExpelEventConf } from '#src/data/config/sheets/wsqz.ts';
import { itemRow } from '../possessions.ts';
import type { World } from '../world.ts';

const { OGExpelEventTypeBattle } = gameconf.OuterGodsExpelEventType;
const { OGEITShopDiscount } = gameconf.OGExpelItemType;

/** How often a battle gives what it shows as possible. */
const LUCK = 0.5;

/** What an event gives: its sure rewards, and after a battle some of the possible ones. Discounts are always won. */
export function rewardsOf(
  world: World,
  { EventType, FinishReward = [], FinishRewardForMap = [], ShowItem = [] }: OuterGodsExpelEventConf,
): ItemPack[] {
  const sure = [...FinishReward, ...FinishRewardForMap];
  const possible = EventType === OGExpelEventTypeBattle ? ShowItem : [];
  const won = possible.filter(
    ({ Id }) =>
      !sure.some((pack) => pack.Id === Id) && (itemRow(Id).OGEItemType === OGEITShopDiscount || world.random() < LUCK),
  );
  return [...sure, ...won];
}

/** What the end of a finished map gives, the first time more. */
export const passRewards = (
  { FirstPassReward = [], PassReward = [] }: { FirstPassReward?: ItemPack[]; PassReward?: ItemPack[] },
  isFirst: boolean,
): ItemPack[] => [...(isFirst ? FirstPassReward : []), ...PassReward];
