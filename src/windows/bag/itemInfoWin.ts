import { type Node, tween } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import type { ItemRecord } from '#src/ui/items/itemLook.ts';
import type { ItemNativeTips } from '#src/ui/tips/itemNativeTips.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';

/** What the panel needs for its heading and its lower edge. */
const AROUND_TIPS = 136;
const GROW_SECONDS = 0.1;

/** An item's tooltip as a window, for players without a mouse. */
export class ItemInfoWin extends BaseWindow {
  panel!: Node;
  tips!: ItemNativeTips;

  override isBlur = true;

  override show(item: ItemRecord) {
    AudioMgr.inst.playUIOpen();
    TipsMgr.hideTip();
    // The texts are measured now, and may not have been loaded yet.
    for (const text of this.node.componentsBelow(LabelSizeChangeComponent)) text.setFont();
    this.tips.show(item);

    const { node } = this.tips;
    this.panel.height = node.height + AROUND_TIPS;
    node.setScale(0);
    tween(node).to(GROW_SECONDS, { scaleX: 1, scaleY: 1 }).start();
  }
}
