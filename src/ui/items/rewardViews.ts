// A view for each kind of entry of the reward window.

import type { Node } from '#engine';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { BuildCardComp } from '../cards/buildCardComp.ts';
import { RecruitHeroComp } from '../heroes/recruitHeroComp.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { createPackItem } from './packItems.ts';
import type { CardEntry } from './rewardEntries.ts';

/**
 * The flags are laid over the defaults, so the tooltip stays on beside the name.
 */
export const itemView = (pack: ItemPack): Node => createPackItem(pack, { enableName: true })!.node;

/**
 * `became` decides between the two looks: without it the card counts as new, with it the card
 * shows what it was converted into.
 */
export function cardView({ id, became }: CardEntry): Node {
  const view = ViewUtil.createBuildcard()!.component(BuildCardComp)!;
  view.cardId = id;
  view.isOwn = true;
  view.isNew = !became;
  view.convertItem = became;
  return view.node;
}

/**
 * A hero goes by `hero_id`, a skin by `Id`; the rest is the same for both.
 */
export const heroView = ({ id, became }: CardEntry) => recruitView({ hero: { hero_id: id } }, became);
export const skinView = ({ id, became }: CardEntry) => recruitView({ skin: { Id: id } }, became);

function recruitView(shown: Partial<Pick<RecruitHeroComp, 'hero' | 'skin'>>, became: ItemPack | undefined): Node {
  const view = ViewUtil.createPrefabNode('prefabs/win/recruit/recruitHero')!.component(RecruitHeroComp)!;
  Object.assign(view, shown);
  // Only one of the two fields is assigned, so the other keeps the view's own default, whereas
  // `cardView` sets both.
  if (became) view.convertItem = became;
  else view.isNew = true;
  return view.node;
}
