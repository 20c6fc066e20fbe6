/*
 * Shows one daily item in one of two modes, chosen by which setter is used: `shopItem` makes it a
 * pack, `freeGiftQuestId` the gift of a quest. Both modes end in `showTaken`, which writes the
 * count and sets the button, and the press either orders the pack or claims the quest's reward.
 * The two update methods redraw the state after a purchase or a claim.
 */
import { Component, type Label, type Node } from '#engine';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { offerOf } from '#src/ui/goods/offer.ts';
import { requestBuy } from '#src/ui/goods/shopOrder.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { fillSlots } from '#src/ui/items/packItems.ts';
import { priceText } from '#src/ui/items/priceText.ts';
import { QuestClaim } from '#src/ui/quests/questClaim.ts';

/** What can be had once a day: a pack for real money, or the free gift, which is the reward of a quest. */
export class ShopSpecialDailyItem extends Component {
  itemName!: Label;
  slots: ItemComp[] = [];
  /** The chance to get more. */
  bonusNode!: Node;
  bonusLabel!: Label;
  buyLimitLabel!: Label;
  buyBtn!: CommonBtn;
  warning!: WarningComponent;

  /**
   * Stays undefined for the free gift; the press and `updateBuyLimitData` tell the modes apart by
   * it.
   */
  private good: ShopItem | undefined;
  private questId = 0;
  private readonly request = new QuestClaim();

  set shopItem(good: ShopItem) {
    this.good = good;
    const { ItemBonusMulti: bonus } = good;
    this.itemName.text = good.Name;
    fillSlots(this.slots, ShopDataMgr.getShopItemPack(good) ?? []);
    this.bonusNode.active = !!bonus;
    this.bonusLabel.text = bonus && StringUtils.Format(words_ch.shop_itembonus_multi, bonus.Prob, bonus.Multi);
    this.updateBuyLimitData();
  }
  set freeGiftQuestId(questId: number) {
    this.questId = questId;
    this.warning.setData(UserDataWarningType.shopDailySign);
    this.bonusNode.active = false;
    this.updateQuestView();
  }

  updateBuyLimitData() {
    const { good } = this;
    // For the free gift there is nothing to do, so the call is harmless in either mode.
    if (!good) return;
    const { BuyLimitCount = 0, Id, Price } = good;
    const isLimited = ShopDataMgr.isBuyLimit(good);
    const bought = UserDataMgr.instance.getBuyCount(Id);
    this.buyLimitLabel.node.active = isLimited;
    // The check for a limit is needed, since without one the count 0 >= 0 would already mean
    // taken. With a limit of 1, one purchase turns the button off.
    this.showTaken(bought, BuyLimitCount, isLimited && bought >= BuyLimitCount, priceText(Price));
  }

  updateQuestView() {
    const rewarded = UserDataMgr.questData.getRewardedQuestById(this.questId);
    // A record among the rewarded quests is what counts as taken; without one the text is filled
    // with 0 of 1.
    this.showTaken(rewarded?.rewarded_count ?? 0, 1, !!rewarded, words_ch.btl_get);
    const quest = QuestDataMgr.getQuestData(this.questId);
    // The state above is shown even if the table has no such quest; only the name and the slots
    // are then left as they were.
    if (!quest) return;
    this.itemName.text = quest.Name;
    fillSlots(this.slots, quest.Reward ?? []);
  }

  buyShopItem() {
    if (this.good) requestBuy(this, offerOf(this.good, this.good.Price));
    else this.request.take(this.questId);
  }

  private showTaken(count: number, most: number, isTaken: boolean, word: string) {
    this.buyLimitLabel.text = StringUtils.Format(words_ch.free_gift, count, most);
    this.buyBtn.interactable = !isTaken;
    // Once taken, the word for that replaces the price or the word for claiming.
    this.buyBtn.labelstring = isTaken ? words_ch.ShopSeckillItem : word;
  }
}
