import type { Node } from '#engine';
import { HeroCardComp } from '../views/hero/heroCardComp.ts';

/** Where a hero's attack stands; a card may lack it. */
export const attackBadgeOf = (hero: Node): Node => hero.component(HeroCardComp)?.attBg ?? hero;

/** The middle of a hero's card, over his art: what plays there hides none of his numbers. */
export const behindNumbersOf = (hero: Node): Node => hero.component(HeroCardComp)?.effectNode ?? hero;
