import { Component, Toggle } from '#engine';

/** What stands for a page in a `PageComp`, where a dot says too little. */
export class PageItemComp<Data = unknown> extends Component {
  static override readonly requires = [Toggle];

  mData: Data | undefined;

  setData(data: Data) {
    this.mData = data;
    this.refreshUi();
  }
  /** Entries draw `mData` here. */
  refreshUi() {}
}
