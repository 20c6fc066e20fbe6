import { Component } from '#engine';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { TabView } from '#src/ui/tabView.ts';

/** A tab of the detail windows. It makes its view when it is first shown, and keeps it for whom it was made. */
export abstract class TabHolder<View extends TabView = TabView> extends Component {
  /** The view's. */
  protected abstract readonly prefab: string;
  protected view: View | undefined;

  init(heroId: number, skinId?: number) {
    if (this.view) this.view.refresh();
    else this.view = this.createView(heroId, skinId);
    if (this.view) this.view.node.active = true;
  }
  updateView() {
    this.view?.refresh();
  }
  hide() {
    if (this.view) this.view.node.active = false;
  }

  private createView(heroId: number, skinId?: number): View | undefined {
    const view = ViewUtil.addView(this.node, this.prefab, TabView) as View | undefined;
    view?.open(heroId, skinId);
    return view;
  }
}
