/*
 * Draws one entry of the level gifts: a quest reward that is free, and beside it a shop good at a
 * special price. `init` must come first, since it sets the level, the lock and the reward state;
 * `initShop` then adds the good, which may be missing. The update methods turn quest and shop data
 * into a few flags, and `updateMaskItem` comes last because it combines them into masks and
 * colours. Taps go on to `QuestClaim` and `ShopOrders`, and their results come back through
 * `updateView`.
 */
import { assets, Component, type Label, type Node, parseColor, Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { type Offer, offerOf } from '#src/ui/goods/offer.ts';
import { ShopOrders } from '#src/ui/goods/shopOrder.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { strike } from '#src/ui/items/strike.ts';
import { QuestClaim } from '#src/ui/quests/questClaim.ts';

type Ink = { title: string; caption: string; price: string };
const OPEN: Ink = { title: '#ffffff', caption: '#ffffff', price: '#73ffae' };
/**
 * Its title colour also serves an entry from which everything has been taken.
 */
const LOCKED: Ink = { title: '#fece70', caption: '#7f7f7f', price: '#397f57' };

/**
 * A claimable reward gets `bg_db_02`, any other state `bg_db_01`.
 */
const ground = (isReady: boolean) => assets.get(`popup/activity/levelGift/bg_db_0${isReady ? 2 : 1}`, 'picture');

/**
 * Without a pack the view keeps the item it had.
 */
function showItem(view: ItemComp, pack: ItemPack | undefined) {
  view.enableTips = true;
  if (pack) view.item = ItemDataMgr.createItemData(pack);
}

/** What a level brings: a free reward, and a good that is sold once. */
export class ActLevelItem extends Component {
  itemBg!: Sprite;
  lbTitle!: Label;
  lock!: Node;
  /** Over everything, once nothing is left to be had. */
  mask!: Node;
  itemFreeComp!: ItemComp;
  btnGet!: CommonBtn;
  /** All of the good. */
  gift!: Node;
  itemShopComp!: ItemComp;
  /** The caption of the full price, that price, and the line through it. */
  lbOragin!: Label;
  labOrgain!: Label;
  gline!: Node;
  btnBuy!: CommonBtn;
  priceViewComp!: PriceViewComp;
  /** Over the good while the level is too low. */
  btnShopMask!: Node;

  private questId = 0;
  private good: ShopItem | undefined;
  /**
   * Made by `updatePriceView`; while it is undefined, a tap on the buy button does nothing.
   */
  private offer: Offer | undefined;
  private level = 0;
  private isLocked = false;
  private isClaimable = false;
  private isRewarded = false;
  private isBought = false;
  private readonly claim = new QuestClaim();
  private readonly orders = new ShopOrders();

  /**
   * `ActLevelView` looks up the good by this level, so it is read between `init` and `initShop`.
   */
  get levelReq(): number {
    return this.level;
  }
  get canReward(): boolean {
    return this.isClaimable;
  }
  /**
   * Needs both halves: the free reward taken and the good bought up to its limit.
   */
  get isAllRewarded(): boolean {
    return this.isBought && this.isRewarded;
  }

  init(questId: number) {
    this.questId = questId;
    // A quest without a condition counts as level 0 and is therefore not locked.
    this.level = QuestDataMgr.getQuestFirstCondition(questId)?.Count ?? 0;
    // Reaching the level exactly is enough: for level 10 a player of level 9 is locked out, one of
    // level 10 is not.
    this.isLocked = this.level > (GameCore.myUserData?.baseInfo?.level ?? 0);
    this.lbTitle.text = StringUtils.Format(words_ch.act_level_reward, this.level);
    showItem(this.itemFreeComp, QuestDataMgr.getQuestData(questId)?.Reward?.[0]);
    this.updateQuestData();
  }
  /** Without a good only the free reward is there. */
  initShop(good: ShopItem | undefined) {
    this.good = good;
    this.gift.active = !!good;
    if (!good) return;
    showItem(this.itemShopComp, ShopDataMgr.getShopItemPack(good)?.[0]);
    this.updatePriceView();
    this.updateBuyLimitData();
    // Last, because it reads `isBought` from the step before and `isRewarded` from `init`.
    this.updateMaskItem();
  }

  /**
   * The two steps for the good return by themselves if there is none. The order matters, as the
   * mask depends on the flags set before it.
   */
  updateView() {
    this.updateQuestData();
    this.updatePriceView();
    this.updateBuyLimitData();
    this.updateMaskItem();
  }

  updateQuestData() {
    const { questData } = UserDataMgr;
    this.isClaimable = questData.questIsComplete(this.questId);
    this.isRewarded = questData.questIsRewarded(this.questId);
    const { btnGet, isClaimable, isRewarded } = this;
    this.itemBg.picture = ground(isClaimable);
    this.itemFreeComp.isRewarded = isRewarded;
    this.itemFreeComp.isLock = this.isLocked;
    btnGet.node.active = !isRewarded;
    // Dresses the button as claimable first. If the reward isn't ready, the lines after the return
    // take away its picture and set a grey caption, so a button that becomes ready later gets its
    // full look back.
    btnGet.init(GameStyles.btn_yellow1);
    btnGet.labelstring = words_ch.btn_get;
    if (isClaimable) return;
    btnGet.normalSpriteFrame = undefined;
    btnGet.labelstring = words_ch.incomplete1;
    btnGet.labelColor = '#b6b6b6';
  }

  updatePriceView() {
    const { good } = this;
    if (!good) return;
    this.offer = offerOf(good);
    this.priceViewComp.show(this.offer);
    this.labOrgain.text = String(good.Price);
    // Follows the new text, so the line is set for the price now shown.
    strike(this.gline, this.labOrgain);
  }

  updateBuyLimitData() {
    const { good } = this;
    if (!good) return;
    const { BuyLimitCount = 0, Id } = good;
    // With a limit of 1 the first purchase is enough (1 >= 1). A good that `isBuyLimit` doesn't
    // report as limited stays on sale, whatever its count.
    this.isBought = ShopDataMgr.isBuyLimit(good) && UserDataMgr.instance.getBuyCount(Id) >= BuyLimitCount;
    this.btnBuy.node.active = !this.isBought;
    this.itemShopComp.isBuyed = this.isBought;
    this.itemShopComp.isLock = this.isLocked;
  }

  updateMaskItem() {
    const { isAllRewarded } = this;
    // Having taken everything outweighs the lock, so the lock and the mask over the whole entry
    // don't show together.
    const isLocked = this.isLocked && !isAllRewarded;
    this.mask.active = isAllRewarded;
    this.lbOragin.node.active = this.labOrgain.node.active = !isAllRewarded;
    this.lock.active = this.btnShopMask.active = isLocked;
    const { title, caption, price } = isLocked ? LOCKED : OPEN;
    // A finished entry has the title colour of a locked one, while its other colours come from
    // `OPEN`.
    this.lbTitle.color = parseColor(isAllRewarded ? LOCKED.title : title) ?? 0;
    this.lbOragin.color = parseColor(caption) ?? 0;
    this.labOrgain.color = parseColor(price) ?? 0;
    const line = this.gline.component(Sprite);
    // The line through the price takes the price's own colour.
    if (line) line.tint = parseColor(price) ?? 0;
  }

  onClickBtnRewardLevel() {
    // Asks the quest data at the moment of the tap rather than the flag from the last drawing,
    // which may be out of date.
    if (UserDataMgr.questData.questIsComplete(this.questId)) this.claim.take(this.questId);
  }
  onClickBtnShopLevel() {
    // A locked good can't be ordered, even if the tap gets through to the button.
    if (this.offer && !this.isLocked) this.orders.order(this.offer);
  }
}
