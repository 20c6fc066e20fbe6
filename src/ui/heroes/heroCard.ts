import { ViewUtil } from '../view/viewUtil.ts';
import { HeroItemComp } from './heroItemComp.ts';

type Flags = Partial<Pick<HeroItemComp, 'enableTips' | 'showZsl' | 'usePveAttri'>>;

/** A hero's card, in a new node unless the screen takes one from the pool, to which it then gives it back. */
export function heroCard(id: number, flags?: Flags, node = ViewUtil.createHeroItem()): HeroItemComp | undefined {
  const card = node?.component(HeroItemComp);
  if (!card) return undefined;
  Object.assign(card, flags);
  card.heroId = id;
  return card;
}
