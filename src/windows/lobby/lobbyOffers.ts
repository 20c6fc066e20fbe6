import { Component, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { ActIconItem } from './actIconItem.ts';

/** The icons and marks that come and go with what the player is offered, or has bought. */
export class LobbyOffers extends Component {
  actFirstRecharge!: Node;
  actTirgger!: ActIconItem;
  /** Holds the countdown on that icon. */
  countdown!: Node;
  /** Says that a gods' token is running. */
  zslLabelNode!: Node;

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATE_ACT_BTN, this.updateActButtonStatus, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.updateActButtonStatus, this);
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    // The function buttons hear it first, and show each of their places.
    GameCore.onDataRestored(this.updateActButtonStatus, this);
    this.updateActButtonStatus();
    this.updateZSLView();
  }

  private onSecond() {
    this.updateZSLView();
    // A gift may have been offered meanwhile, or have waited behind one whose time is over.
    if (!this.actTirgger.node.active) this.updateActButtonStatus();
  }

  private updateActButtonStatus() {
    const { isShowFirstRecharge, hasTiggerGift: gift, tiggerGiftShop } = UserDataMgr.activityData;
    this.actFirstRecharge.active = isShowFirstRecharge;
    const { actTirgger: icon } = this;
    const end = tiggerGiftShop?.shop_items[gift]?.end_time ?? 0;
    icon.node.active = gift > 0;
    icon.endTime = end;
    this.countdown.active = !!end;
    // The countdown has hidden the icon of a gift that has no end.
    if (!end) icon.node.active = gift > 0;
  }

  private updateZSLView() {
    this.zslLabelNode.active = UserDataMgr.itemData.hasGodsToken;
  }
}
