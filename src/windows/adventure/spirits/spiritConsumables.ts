/*
 * Shows one group of items with the amounts the player owns, and keeps two spend buttons in step
 * with the chosen item. Food and reshaping items share one list, which is rebuilt when the ids
 * differ and otherwise just gets new amounts. Touches and the item events of the game core end in
 * the same update of amounts and buttons. No request is sent from here; the chosen view can be
 * read through selectedItem.
 */
import { Component, type Label, type Node } from '#engine';
import { gameconf } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { lookOf } from '#src/ui/items/itemLook.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import { Choice } from '#src/ui/lists/choice.ts';

const { ITHeroSpiritExp, ITHeroSpiritReshape } = gameconf.ItemType;

/** What a spirit is fed with, or reshaped: one kind is chosen, and the buttons spend it. */
export class SpiritConsumables extends Component {
  itemLayout!: Node;
  /** Asks for a choice, or tells what reshaping costs. */
  itemTips!: Label;
  btnUserBtn!: CommonBtn;
  btnUserAllBtn!: CommonBtn;

  private views: ItemComp[] = [];
  private readonly choice = new Choice<ItemComp>();

  get selectedItem(): ItemComp | undefined {
    return this.choice.view;
  }

  override onLoad() {
    GameCore.on(GameCore.UPDATE_ITEM, this.updateCounts, this);
    GameCore.on(GameCore.DELETE_ITEM, this.updateCounts, this);
  }

  showFood() {
    const food = ItemDataMgr.getItemIdsByType(ITHeroSpiritExp) ?? [];
    // An id without table data, or whose TargetShopItemId is missing or 0, is left out.
    this.list(food.filter((id) => ItemDataMgr.getItemDataById(id)?.TargetShopItemId));
    this.itemTips.text = words_ch.HeroSpiritAttributeComp3;
    this.btnUserAllBtn.labelstring = words_ch.HeroSpiritAttributeComp2;
    this.btnUserBtn.node.active = true;
  }
  showReshaping(rarity: number) {
    this.list(ItemDataMgr.getItemIdsByType(ITHeroSpiritReshape) ?? []);
    // A rarity that the table lacks gives no costs, and the tip is then just its lead-in.
    const costs = (HeroSpiritDataMgr.getRareData(rarity)?.ReshapeConsumeItems ?? []).map(({ Id, Count }) =>
      StringUtils.Format(words_ch.herospirit_need_rechange, Count, lookOf(Id).name),
    );
    this.itemTips.text = words_ch.herospirit_need + costs.join(words_ch.herospirit_need1);
    this.btnUserAllBtn.labelstring = words_ch.HeroSpiritAttributeComp1;
    this.btnUserBtn.node.active = false;
  }

  updateCounts() {
    for (const view of this.views) view.itemCount = UserDataMgr.getItemCount(view.itemId);
    // False for an amount of 0 as well as for no choice, which is what an empty list leaves.
    const canSpend = !!this.choice.view?.itemCount;
    this.btnUserBtn.interactable = this.btnUserAllBtn.interactable = canSpend;
  }

  private list(itemIds: readonly number[]) {
    this.node.active = true;
    // What the player has chosen stays chosen while his spirit rises.
    if (String(itemIds) !== String(this.views.map(({ itemId }) => itemId))) {
      // The choice lets go before the children are destroyed, so that it does not stay on a view
      // that is gone. Afterwards the first new view is chosen, if there is one.
      this.choice.switchTo(undefined);
      this.itemLayout.destroyChildren();
      this.views = itemIds.flatMap((id) => this.addView(id) ?? []);
      this.choice.switchTo(this.views[0]);
    }
    this.updateCounts();
  }
  private addView(item_id: number): ItemComp | undefined {
    const pack = { Id: item_id, Count: UserDataMgr.getItemCount(item_id) };
    const view = createPackItem(pack, { enableNativeTips: false, enableBuy: true });
    if (!view) return undefined;
    view.node.name = `item_${item_id}`;
    view.node.on('touchEnd', () => this.onTouch(view), this);
    this.itemLayout.addChild(view.node);
    return view;
  }

  private onTouch(view: ItemComp) {
    AudioMgr.inst.playClick();
    // A kind with an amount of 0 can be chosen too: the buttons then rest, and the shortage check
    // for one piece follows.
    this.choice.switchTo(view);
    this.updateCounts();
    hasOrOffers({ Id: view.itemId, Count: 1 });
  }
}
