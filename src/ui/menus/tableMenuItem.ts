import type { Button } from '#engine';
import { MenuItem } from './menuItem.ts';

/** A slot of `TableMenuViewMobie`. */
export class TableMenuItem extends MenuItem {
  button!: Button;

  /** Off, it is grey and does nothing. */
  setEnable(isEnabled: boolean) {
    this.button.interactable = isEnabled;
  }
}
