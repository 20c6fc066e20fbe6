import { Component } from '#engine';

/** The view of one tab of an activity window, at the root of its prefab. It is made with the tab's first choice. */
export abstract class ActivityTab extends Component {
  /** Shows it, up to date. */
  init() {
    this.node.active = true;
    this.updateView();
  }
  hide() {
    this.node.active = false;
  }
  abstract updateView(): void;
}
