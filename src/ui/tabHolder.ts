import { Component } from '#engine';
import { TabView } from './tabView.ts';
import { ViewUtil } from './view/viewUtil.ts';

/** One tab of a window. It makes its view when it is first shown, and keeps it for whom it was made. */
export abstract class TabHolder<View extends TabView<unknown[]> = TabView> extends Component {
  /** The view's. */
  protected abstract readonly prefab: string;
  protected view: View | undefined;

  init(...subject: Parameters<View['open']>) {
    if (this.view) this.view.refresh();
    else this.view = this.createView(subject);
    if (this.view) this.view.node.active = true;
  }
  updateView() {
    this.view?.refresh();
  }
  hide() {
    if (this.view) this.view.node.active = false;
  }

  private createView(subject: Parameters<View['open']>): View | undefined {
    const view = ViewUtil.addView(this.node, this.prefab, TabView) as View | undefined;
    view?.open(...subject);
    return view;
  }
}
