import type { Node } from '#engine';
import type { TabData, TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { ActivityTab } from './activityTab.ts';

/** A window with a view for each of its tabs, which it keeps from the first choice on. */
export abstract class ActivityWin extends BaseWindow {
  tabGroup!: TabGroup;
  /** Takes the views. */
  content!: Node;

  /** Of the views, by the values of their tabs. */
  protected abstract readonly prefabs: { readonly [tab: number]: string };
  protected abstract readonly tabs: readonly TabData[];
  protected _selectedTabview: ActivityTab | undefined;
  /** The tab to begin with, from 1. */
  private select = 1;
  private readonly views = new Map<number, ActivityTab>();

  override show(select = 1) {
    this.select = select;
  }

  override start() {
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(this.tabs, this.select - 1, false);
  }

  private onTabChanged(tab: number) {
    const view = this.views.get(tab) ?? this.createView(tab);
    if (view) this.selectTabView(view);
  }
  private createView(tab: number): ActivityTab | undefined {
    const view = ViewUtil.addView(this.content, this.prefabs[tab], ActivityTab);
    if (view) this.views.set(tab, view);
    return view;
  }
  private selectTabView(view: ActivityTab) {
    if (view === this._selectedTabview) return;
    this._selectedTabview?.hide();
    this._selectedTabview = view;
    view.init();
  }
}
