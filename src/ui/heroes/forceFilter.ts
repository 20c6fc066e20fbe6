import { ToggleGroup } from '#engine';

/** A toggle for each force, of which none need be on. */
export class ForceFilter extends ToggleGroup {
  override allowsNone = true;

  /** 0 while none is on. */
  get force(): number {
    return this.toggles.findIndex((toggle) => toggle.isOn) + 1;
  }
}
