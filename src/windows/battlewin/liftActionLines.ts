import { Component, Widget } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

/** Action lines lie over all windows: while its window is open they stand higher, clear of the cards in it. */
export class LiftActionLines extends Component {
  by = 0;

  private layer: Widget | undefined;

  override onEnable() {
    this.layer = GameCore.actionInfo?.node.component(Widget);
    this.shift(this.by);
  }
  override onDisable() {
    this.shift(-this.by);
  }

  private shift(up: number) {
    const { layer } = this;
    if (!layer) return;
    layer.top = (layer.top ?? 0) - up;
    layer.bottom = (layer.bottom ?? 0) + up;
  }
}
