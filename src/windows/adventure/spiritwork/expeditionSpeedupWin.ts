/*
 * Lets the player spend speed-up items on one running expedition and shows the time it has left.
 * Opening it builds the item views and subscribes to two groups of events: item changes refresh
 * amounts and buttons, while the clock and quest updates refresh the time. A touch on an item
 * chooses it, and the two buttons send one piece or the whole pile. The window closes itself once
 * the expedition's end has passed.
 */
import type { Node, RichText } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { timeLeftText } from './timeLeft.ts';

/** Shortens an expedition by items. */
export class ExpeditionSpeedupWin extends BaseWindow {
  itemContainer!: Node;
  remainText!: RichText;
  useBtn!: CommonBtn;
  useAllBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private questId = 0;
  private items: ItemComp[] = [];
  private readonly choice = new Choice<ItemComp>();
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPHEROSPIRITQUESTSPEEDUP);

  override show(questId: number) {
    AudioMgr.inst.playUIOpen();
    this.questId = questId;
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updateCounts, this);
    for (const event of [GameCore.SECOND_TICK, GameCore.NOTIFY_SPIRITQUEST_UPDATE])
      GameCore.on(event, this.updateTime, this);
    this.createItems();
    // Nothing is chosen yet, so this turns both buttons off until an item is touched.
    this.updateCounts();
    this.updateTime();
  }

  clickUse() {
    this.use(1);
  }
  clickUseAll() {
    this.use(this.choice.view?.itemCount ?? 0);
  }

  private use(count: number) {
    const id = this.choice.view?.itemId;
    // Without a choice, or with an amount of 0, nothing is sent.
    if (id && count) this.request.send(() => WebSocketMgr.instance.ReqSpiritQuestSpeedUp(this.questId, id, count));
  }

  private createItems() {
    const ids = ItemDataMgr.getItemIdsByType(gameconf.ItemType.ITHeroSpiritQuestSpeedUp) ?? [];
    this.items = ids.flatMap((Id) => {
      const pack = { Id, Count: UserDataMgr.getItemCount(Id) };
      const view = createPackItem(pack, { enableNativeTips: false, enableBuy: true, enableName: true });
      if (!view) return [];
      view.node.on('touchEnd', () => this.select(view), this);
      this.itemContainer.addChild(view.node);
      return view;
    });
  }
  /**
   * An item with an amount of 0 can be chosen as well; the buttons rest, and the shortage check
   * for one piece follows.
   */
  private select(item: ItemComp) {
    this.choice.switchTo(item);
    this.updateCounts();
    hasOrOffers({ Id: item.itemId, Count: 1 });
  }

  private updateCounts() {
    for (const item of this.items) item.itemCount = UserDataMgr.getItemCount(item.itemId);
    this.useBtn.interactable = this.useAllBtn.interactable = !!this.choice.view?.itemCount;
  }
  private updateTime() {
    const quest = UserDataMgr.spiritData.getQuestById(this.questId);
    // A quest that is no longer in the store leaves the last text standing.
    if (!quest) return;
    this.remainText.text = timeLeftText(quest.complete_time);
    // At the very second of completion the window is still open. A speed-up that moves the end
    // into the past closes it with the quest update, without waiting for the next tick.
    if (quest.complete_time < GameCore.serverTimeStamp) this.onClose();
  }
}
