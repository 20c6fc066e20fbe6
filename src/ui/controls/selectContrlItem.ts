import { Component, Toggle } from '#engine';

/** An entry of a `SelectContrl`. */
export class SelectContrlItem<Data = unknown> extends Component {
  static override readonly requires = [Toggle];

  index = 0;
  private data: Data | undefined;

  setData(data: Data, index: number) {
    this.data = data;
    this.index = index;
    this.updateUi();
  }
  getData(): Data | undefined {
    return this.data;
  }
  /** Entries draw their record here. */
  updateUi() {}
}
