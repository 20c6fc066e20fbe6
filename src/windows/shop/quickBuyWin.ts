import { assets, type Label } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import { offerRecharge } from '#src/ui/goods/offerRecharge.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { CURTDiamond } = gameconf.CurrencyType;

/** Sells more of an item where the player lacks it. */
export class QuickBuyWin extends BaseWindow {
  icon!: RuntimeImg;
  itemName!: Label;
  promptLabel!: Label;
  countSelector!: CountSelect;
  priceView!: PriceViewComp;
  confirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  /** The adventure's map for which it is bought. */
  mapId = 0;

  private good: ShopItem | undefined;
  private buyTag = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  /** `count` is what the opener needs, so the least that is sold here. */
  override show(shopId: number | undefined, itemId = 0, count = 1, prompt = '', [buyTag = 0]: [buyTag?: number] = []) {
    const good = ShopDataMgr.getShopDataById(shopId ?? 0);
    if (!good) {
      GameCore.addActionInfo(words_ch.rechargeNoItem);
      return this.destoryNode();
    }
    AudioMgr.inst.playUIOpen();
    this.good = good;
    this.buyTag = buyTag;
    this.promptLabel.text = prompt;
    this.itemName.text = good.Name;
    if (itemId && good.IsItemIcon) this.icon.load(ItemDataMgr.getItemIconRes(itemId));
    else this.icon.spriteFrame = assets.get(ShopDataMgr.getShopIconRes(good.Id), 'picture');
    this.priceView.currencyType = good.CurrencyType ?? 0;
    this.priceView.price = ShopDataMgr.getCurrentPrice(good);

    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPBUYSHOPITEM, this.onBought, this);
    GameCore.listenUserInfo(0, this.showTotal, this);
    GameCore.onDataRestored(this.showTotal, this);
    this.countSelector.node.on('valueChanged', this.showTotal, this);
    this.countSelector.min = Math.min(count, good.MaxBuyCount ?? count);
    this.countSelector.max = good.MaxBuyCount;
    this.countSelector.num = count;
  }

  buyClick() {
    const { good, priceView, countSelector } = this;
    if (!good || this.request.isUnderWay) return;
    const { Id, ShopBuyPriceType, CurrencyType = 0 } = good;
    if (priceView.isEnough) {
      const price = ShopDataMgr.getCurrentPrice(good);
      const { buyTag, mapId } = this;
      this.request.send(() =>
        WebSocketMgr.instance.ReqBuy(Id, countSelector.num, price, ShopBuyPriceType, CurrencyType, buyTag, 0, mapId),
      );
    } else if (CurrencyType === CURTDiamond) {
      offerRecharge(() => this.onClose());
    } else {
      const currency = ViewUtil.getCurrencyName(CurrencyType) ?? '';
      GameCore.addActionInfo(StringUtils.Format(words_ch.item_notenough, currency));
    }
  }

  private showTotal() {
    if (!this.good) return;
    this.priceView.price = ShopDataMgr.getCurrentPrice(this.good) * this.countSelector.num;
    this.confirmBtn.interactable = this.priceView.currencyType === CURTDiamond || this.priceView.isEnough;
  }

  private onBought({ error_code, shop_id }: cmsg.CRespBuyShopItem) {
    if (!error_code && shop_id === this.good?.Id) this.onClose();
  }
}
