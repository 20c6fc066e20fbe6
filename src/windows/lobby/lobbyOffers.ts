import { Component, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { ActIconItem } from './actIconItem.ts';

/** The icons and marks that come and go with what the player is offered, or has bought. */
export class LobbyOffers extends Component {
  actFirstRecharge!: Node;
  actTirgger!: ActIconItem;
  /** Says that a gods' token is running. */
  zslLabelNode!: Node;

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATE_ACT_BTN, this.updateActButtonStatus, this);
    GameCore.on(GameCore.SECOND_TICK, this.updateZSLView, this);
    this.updateActButtonStatus();
    this.updateZSLView();
  }

  private updateActButtonStatus() {
    const { isShowFirstRecharge, hasTiggerGift: gift, tiggerGiftShop } = UserDataMgr.activityData;
    this.actFirstRecharge.active = isShowFirstRecharge;
    this.actTirgger.node.active = gift > 0;
    if (gift > 0) this.actTirgger.endTime = tiggerGiftShop?.shop_items[gift].end_time ?? 0;
  }

  private updateZSLView() {
    this.zslLabelNode.active = UserDataMgr.itemData.hasGodsToken;
  }
}
