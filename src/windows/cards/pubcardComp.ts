/*
 * Shows one public card with its count and gives its details on demand. `setData` comes first, as
 * both ways to the details look up the template id that it stores: a tap opens the information
 * window on native platforms, and a tooltip serves elsewhere. Without template data neither
 * appears.
 */
import type { InputEvent, Label, Node } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { showCardInfo } from '#src/ui/cards/showCardInfo.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';

/** A public card, and how many of it a mode's deck holds. */
export class PubcardComp extends BaseComponent {
  img!: RuntimeImg;
  countLabel!: Label;

  private tmplId = 0;

  setData(tmplId: number, count: number) {
    this.tmplId = tmplId;
    this.toolTip = CardTips;
    this.img.loadCard(tmplId);
    this.countLabel.text = `X${count}`;
    if (GameCore.isNative) this.node.on('touchEnd', this.onTap, this);
  }

  override showTips(event?: InputEvent): Node | undefined {
    const template = CardDataMgr.GetCardTmplData(this.tmplId);
    // On native platforms the tap already opens the window, so a tip must not come as well.
    if (GameCore.isNative || !template) return undefined;
    return TipsMgr.showTip(CardTips, 'CardTips', template, event);
  }

  private onTap() {
    if (CardDataMgr.GetCardTmplData(this.tmplId)) showCardInfo({ tmplId: this.tmplId }, this.node);
  }
}
