import { BaseComponent } from '../baseComponent.ts';

/** An entry of a `LayoutComp`. */
export class LayoutItemComp<Data = unknown> extends BaseComponent {
  mData: Data | undefined;

  setData(data: Data) {
    this.mData = data;
    this.refreshUI();
  }
  /** Entries draw `mData` here. */
  refreshUI() {}
}
