import { HeroDataMgr } from './heroDataMgr.ts';

export const FORCES = [1, 2, 3, 4] as const;

/** Whether a hero is of that force; 0 stands for all. */
export const isOfForce = (heroId: number, force: number) => !force || HeroDataMgr.getHeroCard(heroId)?.Force === force;
