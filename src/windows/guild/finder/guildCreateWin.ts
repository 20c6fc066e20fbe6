/*
 * Lets the player compose a guild from name, notice, emblem, flag and two options, and founds it
 * with a token from the bag or one bought in the shop. Changes of items, money or shop limits run
 * through updateCost, which finds the offer and then decides whether the button answers. A press
 * either sends the request at once or first asks, buys and waits for the items that carry this
 * window's tag. The answer to the founding replaces all windows with that of the new guild, while
 * a refusal leaves the form as it is.
 */
import { device, type EditBox, type Node } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { buy, canPay, nameOfMoney, type Offer, offerOf } from '#src/ui/goods/offer.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

type EmblemComp = ItemComp & { eid: number };
type FlagComp = ItemComp & { fid: number };

const { GuildJoinPolicyOpen, GuildJoinPolicyValidate } = gameconf.GuildJoinPolicyType;
const CHOICE_SCALE = 0.8;

/** Seconds after the opening. Drawn for the first time and all in one frame, they would make it stall. */
const ENTRANCE = { emblems: 0.05, flags: 0.1, fade: 0.15 };

/**
 * A draw of 0.5 from five entries gives floor(2.5), index 2. An empty list gives undefined, which
 * selectEmblem and selectFlag ignore.
 */
const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(device.random() * list.length)];

/** Founds a guild. The token that this takes is bought on the spot. */
export class GuildCreateWin extends BaseWindow {
  nameBox!: EditBox;
  noticeBox!: EditBox;
  emblemNode!: Node;
  flagNode!: Node;
  emblemImg!: RuntimeImg;
  flagImg!: RuntimeImg;
  /** Tells everybody that the guild takes members. */
  zhaomuBox!: CheckBox;
  autoJoinBox!: CheckBox;
  createBtn!: CommonBtn;
  priceView!: PriceViewComp;

  override isBlur = true;

  private emblemComps: EmblemComp[] = [];
  private flagComps: FlagComp[] = [];
  private readonly emblem = new Choice<EmblemComp>();
  private readonly flag = new Choice<FlagComp>();
  /** By which the token is sold. */
  private offer: Offer | undefined;
  /**
   * One for the purchase and one for the founding, each tied to the id of its answer, so that a
   * second press while the first is under way doesn't pay or found twice.
   */
  private readonly purchase = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);
  private readonly creation = new OneRequest(ProtoBufId.CMSG_CRESPGUILDCREATE);

  override show() {
    const { MaxNameLength = 0, MaxGuildNoticeLength = 0, EmblemIds = [], FlagIds = [] } = GuildDataMgr.globalData ?? {};
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPGUILDCREATE, this.onCreate, this);
    // Another guild has taken him meanwhile.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYGUILDJOIN, () => this.handleClose(), this);
    // The cost depends on the player's money, the tokens in the bag and the limits of the shop,
    // and all of these can change while the window is open, not least through its own purchase.
    GameCore.listenUserInfo(0, this.updateCost, this);
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM, GameCore.UPDATE_SHOP_LIMIT_DATA])
      GameCore.on(event, this.updateCost, this);
    GameCore.onDataRestored(this.updateCost, this);
    this.nameBox.maxLength = MaxNameLength;
    this.noticeBox.maxLength = MaxGuildNoticeLength;
    for (const eid of EmblemIds) {
      // An id for which no item can be made is left out, so chance can't pick it later either.
      const emblem = this.addChoice(this.emblemNode, GuildDataMgr.getEmblemData(eid)?.ItemId, { eid });
      emblem?.node.on('touchEnd', () => this.selectEmblem(emblem), this);
      if (emblem) this.emblemComps.push(emblem);
    }
    for (const fid of FlagIds) {
      const flag = this.addChoice(this.flagNode, GuildDataMgr.getFlagData(fid)?.ItemId, { fid });
      flag?.node.on('touchEnd', () => this.selectFlag(flag), this);
      if (flag) this.flagComps.push(flag);
    }
    ViewUtil.fadeIn(this.emblemNode, ENTRANCE.emblems, ENTRANCE.fade);
    ViewUtil.fadeIn(this.flagNode, ENTRANCE.flags, ENTRANCE.fade);
    // Has to follow both loops, because it picks from the lists they fill. From here on something
    // is selected without any touch.
    this.clickRandom();
    this.updateCost();
  }

  // ---- emblem and flag ----

  private addChoice<Id extends object>(parent: Node, itemId: number | undefined, id: Id): (ItemComp & Id) | undefined {
    // Tips are switched off, as a touch on the item is meant to select it.
    const item = itemId && createPackItem({ Id: itemId, Count: 0 }, { enableTips: false, enableNativeTips: false });
    if (!item) return undefined;
    item.node.setScale(CHOICE_SCALE);
    parent.addChild(item.node);
    // Puts the id on the component itself, so the one object serves as view, as selection and as
    // source of the id for the request.
    return Object.assign(item, id);
  }
  clickRandom() {
    this.selectFlag(pick(this.flagComps));
    this.selectEmblem(pick(this.emblemComps));
  }
  private selectEmblem(emblem: EmblemComp | undefined) {
    // The picture is loaded only if the choice really switches to this emblem.
    if (emblem && this.emblem.switchTo(emblem)) this.emblemImg.load(`guild/emblem_${emblem.eid}`);
  }
  private selectFlag(flag: FlagComp | undefined) {
    if (flag && this.flag.switchTo(flag)) this.flagImg.load(`guild/flag_${flag.fid}`);
  }

  // ---- the other inputs ----

  clickZhaomu() {
    this.zhaomuBox.selected = !this.zhaomuBox.selected;
  }
  clickAutoJoin() {
    this.autoJoinBox.selected = !this.autoJoinBox.selected;
  }
  onNameInputed() {
    this.updateCreateBtn();
  }

  // ---- what it costs ----

  private get token(): ItemPack | undefined {
    return GuildDataMgr.globalData?.CreateReqItem;
  }
  private get hasToken(): boolean {
    // A configuration without a token counts as having it, so founding then goes ahead without a
    // purchase. Otherwise the bag must hold the full Count.
    return !this.token || UserDataMgr.getItemCount(this.token.Id) >= this.token.Count;
  }
  private updateCost() {
    const { token, priceView } = this;
    // The way to the shop leads from the token to its item data, and from TargetShopItemId there
    // to the good. If a link has no entry, 0 is looked up instead of failing.
    const good = ShopDataMgr.getShopDataById(ItemDataMgr.getItemDataById(token?.Id ?? 0)?.TargetShopItemId ?? 0);
    // Set before updateCreateBtn runs below, which reads it to see whether the token can be paid
    // for.
    this.offer = good && offerOf(good);
    if (token && UserDataMgr.getItemCount(token.Id) > 0) {
      priceView.showOwnCount = true;
      priceView.itemId = token.Id;
      priceView.price = token.Count;
    } else if (this.offer) priceView.show(this.offer, token?.Count);
    this.updateCreateBtn();
  }
  private updateCreateBtn() {
    const canBuy = !!this.offer && canPay(this.offer, this.token?.Count);
    // The button also answers without a token as long as the money is enough, since clickCreate
    // then offers the purchase. An empty name keeps it off in both cases.
    this.createBtn.interactable = !!this.nameBox.text && (this.hasToken || canBuy);
  }

  // ---- founding ----

  clickCreate() {
    if (this.hasToken) this.handleCreate();
    else if (this.offer && this.token) this.offerToken(this.offer, this.token.Count);
  }
  private offerToken(offer: Offer, count: number) {
    // No second question while a purchase still waits for its answer.
    if (this.purchase.isUnderWay) return;
    // The question names the total: a price of 500 and a Count of 1 give 500.
    askFirst(StringUtils.Format(words_ch.guildCreate_confirm_desc, nameOfMoney(offer), offer.price * count), () => {
      // Listens before the purchase is sent, so the items can't arrive unheard. The founding hangs
      // on them and not on the answer to the purchase, because only then is the token in the bag.
      WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYGETITEMS, this.onGetItem, this);
      this.purchase.send(() => buy(offer, count, { tag: ShopBuyTag.createGuild }));
    });
  }
  private onGetItem({ buy_param }: cmsg.CNotifyGetItems) {
    // Items also come from elsewhere while the window is open; the tag singles out those bought
    // here.
    if (buy_param === ShopBuyTag.createGuild) this.handleCreate();
  }
  private handleCreate() {
    const policy = this.autoJoinBox.selected ? GuildJoinPolicyOpen : GuildJoinPolicyValidate;
    // 0 is sent for an emblem or flag if none is selected, as when the configuration lists none.
    const [emblemId, flagId] = [this.emblem.view?.eid ?? 0, this.flag.view?.fid ?? 0];
    const { nameBox, noticeBox, zhaomuBox } = this;
    this.creation.send(() =>
      WebSocketMgr.instance.ReqGuildCreate(nameBox.text, policy, emblemId, flagId, zhaomuBox.selected, noticeBox.text),
    );
  }
  private onCreate({ error_code }: cmsg.CRespGuildCreate) {
    if (error_code) return;
    // The finder below would otherwise remain under the new window, though the player now has a
    // guild.
    WinMgr.clear();
    WinMgr.showWin(WinMgr.MyGuildWin, WinMgr.None);
  }
}
