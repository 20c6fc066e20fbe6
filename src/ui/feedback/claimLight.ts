import type { Node } from '#engine';
import { EfeMgr } from '../runtime/efeMgr.ts';

/** The light round a button behind which a reward waits. It is loaded when it is first needed. */
export class ClaimLight {
  private light: Node | undefined;
  private isAsked = false;
  private isOn = false;

  constructor(private readonly button: Node) {}

  set active(on: boolean) {
    this.isOn = on;
    if (this.light) this.light.active = on;
    if (!on || this.isAsked) return;
    this.isAsked = true;
    EfeMgr.playBtnGetAni(this.button, false, (light) => {
      this.light = light;
      light.active = this.isOn;
    });
  }
}
