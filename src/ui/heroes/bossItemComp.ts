/*
 * Setting the boss's id loads the matching head picture at once, and the id can be read back
 * afterwards.
 */
import { BaseComponent } from '../baseComponent.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';

/** The head of a boss. */
export class BossItemComp extends BaseComponent {
  bossImg!: RuntimeImg;

  private _bossId = 0;

  get bossId(): number {
    return this._bossId;
  }
  set bossId(id: number) {
    this._bossId = id;
    this.bossImg.load(`boss/head/${id}`, true);
  }
}
