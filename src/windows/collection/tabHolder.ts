import { assets, Component } from '#engine';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { TabView } from '#src/ui/tabView.ts';
import { tellUnbuilt } from '#src/ui/window/unbuilt.ts';
import type { DetailTab } from './detailTab.ts';

/** Makes a tab's view when it is first shown, and keeps it for whom it was made. */
export abstract class TabHolder<View extends TabView = TabView> extends Component implements DetailTab {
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
  /** Nothing here runs with the clock. */
  onTick() {}

  private createView(heroId: number, skinId?: number): View | undefined {
    if (!assets.hasFile(this.prefab, 'prefab')) return void tellUnbuilt(this.prefab);
    const view = ViewUtil.createPrefabNode(this.prefab)?.component(TabView) as View | undefined;
    if (!view) return undefined;
    this.node.addChild(view.node);
    view.open(heroId, skinId);
    return view;
  }
}
