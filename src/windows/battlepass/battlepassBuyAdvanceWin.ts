/*
 * Creates one offer for each good under the battle pass tag and keeps them for as long as the
 * window is open. Afterwards only their state is refreshed: when items change, each second, and
 * after a reconnect.
 */
import type { Node } from '#engine';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { BuyAdvanceItem } from './buyAdvanceItem.ts';

/** Offers the advance passes side by side. */
export class BattlepassBuyAdvanceWin extends BaseWindow {
  rewardBg!: RuntimeImg;
  itemContent!: Node;

  override isBlur = true;
  override updateCurrency = false;

  private offers: BuyAdvanceItem[] = [];

  override show() {
    AudioMgr.inst.playUIOpen();
    this.rewardBg.load('battlepass/bigest_reward', true);
    for (const good of ShopDataMgr.getShopItemsByTag(ShopTagType.battlePass)) {
      const offer = ViewUtil.createPrefabNode('prefabs/win/battlepass/buyAdvanceItem')?.component(BuyAdvanceItem);
      // A good whose view can't be created is left out, and the others still appear.
      if (!offer) continue;
      this.itemContent.addChild(offer.node);
      offer.rechargeData = good;
      this.offers.push(offer);
    }
    // An item update can bring the pass itself, and the seconds bring the end of the season; both
    // must close offers that are already on screen.
    for (const event of [GameCore.UPDATE_ITEM, GameCore.SECOND_TICK]) GameCore.on(event, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
  }

  private updateView() {
    for (const offer of this.offers) offer.updateView();
  }
}
