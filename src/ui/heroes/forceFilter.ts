import { ToggleGroup } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';

export const FORCES = [1, 2, 3, 4] as const;

/** Whether a hero is of that force; 0 stands for all. */
export const isOfForce = (heroId: number, force: number) => !force || HeroDataMgr.getHeroCard(heroId)?.Force === force;

/** A toggle for each force, of which none need be on. */
export class ForceFilter extends ToggleGroup {
  override allowsNone = true;

  /** 0 while none is on. */
  get force(): number {
    return this.toggles.findIndex((toggle) => toggle.isOn) + 1;
  }
}
