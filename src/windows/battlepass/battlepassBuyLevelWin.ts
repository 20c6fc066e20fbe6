import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CountSelect } from '#src/ui/controls/countSelect.ts';
import { offerRecharge } from '#src/ui/goods/offerRecharge.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** What one piece of the good brings. */
const EXP_PER_UNIT = 1000;

/** Sells levels of the pass. */
export class BattlepassBuyLevelWin extends BaseWindow {
  countSelector!: CountSelect;
  priceView!: PriceViewComp;

  override isBlur = true;
  override updateCurrency = false;

  private good: ShopItem | undefined;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM);

  override show(shopId?: number) {
    AudioMgr.inst.playUIOpen();
    this.good = ShopDataMgr.getShopDataById(shopId ?? 0);
    this.priceView.currencyType = this.good?.CurrencyType ?? 0;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPBUYSHOPITEM, this.onBought, this);
    GameCore.on(GameCore.NOTIFY_UPDATEBATTLEPASS, this.updateView, this);
    GameCore.onDataRestored(this.updateView, this);
    this.countSelector.node.on('valueChanged', this.showPrice, this);
    this.countSelector.num = 1;
    this.updateView();
  }

  clickBuy() {
    const { countSelector, good, priceView } = this;
    if (!good || !countSelector.num || this.request.isUnderWay) return;
    const { CurrencyType = 0, Id, ShopBuyPriceType } = good;
    if (priceView.isEnough) {
      const { num } = countSelector;
      const price = ShopDataMgr.getCurrentPrice(good);
      this.request.send(() => WebSocketMgr.instance.ReqBuy(Id, num, price, ShopBuyPriceType, CurrencyType));
    } else if (CurrencyType === gameconf.CurrencyType.CURTDiamond) {
      offerRecharge();
    } else {
      const currency = ViewUtil.getCurrencyName(CurrencyType) ?? '';
      GameCore.addActionInfo(StringUtils.Format(words_ch.item_notenough, currency));
    }
  }

  /** The level may rise while the player chooses. */
  private updateView() {
    const { currentLevel, maxLevel } = UserDataMgr.bpData;
    this.countSelector.max = Math.max(0, maxLevel - currentLevel);
    this.showPrice();
  }
  /** Half a level costs as much as a whole one. */
  private showPrice() {
    if (!this.good) return;
    const { bpData } = UserDataMgr;
    const missing = bpData.getExpByLevel(bpData.currentLevel + this.countSelector.num) - (bpData.data?.exp ?? 0);
    const units = Math.max(1, Math.ceil(missing / EXP_PER_UNIT));
    this.priceView.price = ShopDataMgr.getCurrentPrice(this.good) * units;
  }
  private onBought({ error_code, shop_id }: cmsg.CRespBuyShopItem) {
    if (!error_code && shop_id === this.good?.Id) this.onClose();
  }
}
