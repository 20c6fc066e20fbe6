// How a player comes through the tutorial. Whatever finishes a guide does it through here.
import { gameconf, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account } from './account.ts';
import { gain } from './gains.ts';
import { itemRow } from './possessions.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

const { ItemType } = gameconf;
const { ICR_GUIDE_REWARD } = gamedef.ItemChangeReason;

/** Gives the rewards of all guides up to that one which the player hasn't had: who skips gets them at once. */
export function finishGuides(world: World, account: Account, lastGuide: number) {
  const { user } = account.data;
  const open = rows('guide', 'GuideConf').filter(({ guideId }) => guideId > user.guide_step && guideId <= lastGuide);
  const rewards = [...(user.guide_step ? [] : firstHero(user)), ...open.flatMap(({ Reward }) => Reward ?? [])];
  user.guide_step = lastGuide;
  // The result window shows the experience also where it hasn't risen.
  if (!rewards.some(({ Id }) => itemRow(Id).ItemType === ItemType.ITExp))
    account.session?.send('CNotifyUpdateExp', { why: ICR_GUIDE_REWARD, total_exp: user.exp, level: user.level });
  if (rewards.length) gain(world, account, rewards, ICR_GUIDE_REWARD);
}

export const heroOfHead = ({ avatar_data }: gamedef.UserInfoForClient) =>
  rows('heroes', 'HeroCardConf').find((hero) => hero.AvatarHeadId === avatar_data?.head_item_id)?.Id;

function firstHero(user: gamedef.UserInfoForClient): ItemPack[] {
  const heroId = heroOfHead(user);
  const card = rows('item', 'ItemConf').find(
    (item) => item.ItemType === ItemType.ITCardHero && item.EffectId === heroId && !item.ExpireType,
  );
  return card ? [{ Id: card.Id, Count: 1 }] : [];
}
