import { Component } from '#engine';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { heroAttributeComp } from './heroAttributeComp.ts';

/** Holds the attribute panel as one tab of a hero's window. It keeps the hero whom it was first shown for. */
export class HeroAttributeViewCtrl extends Component {
  private panel: heroAttributeComp | undefined;

  init(heroId: number) {
    if (this.panel) this.updateView();
    else this.panel = this.createPanel(heroId);
    if (this.panel) this.panel.node.active = true;
  }
  updateView() {
    this.panel?.updateAttriviewByMode();
  }
  hide() {
    if (this.panel) this.panel.node.active = false;
  }
  /** Nothing here runs with the clock. */
  onTick() {}

  private createPanel(heroId: number) {
    const panel = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/heroAttributeView')?.component(
      heroAttributeComp,
    );
    if (!panel) return undefined;
    this.node.addChild(panel.node);
    panel.heroId = heroId;
    return panel;
  }
}
