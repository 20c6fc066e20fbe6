import type { Sprite } from '#engine';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import type { NumLabel } from '../display/numLabel.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import type { Stats } from './heroNumbers.ts';

/** Sign and digits of strength, then of speed, then of intellect. */
type Plates = readonly [Sprite, NumLabel, Sprite, NumLabel, Sprite, NumLabel];

/** Fills a hero's three plates, and marks his main attribute: that which is named, or else his own. */
export function showStats(plates: Plates, stats: Stats, hero: HeroCardConf | undefined, mainStat?: number) {
  const [, strength, , speed, , intellect] = plates;
  ViewUtil.updateAttriView(hero, ...plates, mainStat);
  strength.num = stats.strength;
  speed.num = stats.speed;
  intellect.num = stats.intellect;
}
