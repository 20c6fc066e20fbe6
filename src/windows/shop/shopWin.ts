/*
 * Runs the shop window: shows the content that belongs to the chosen tab, hands it the second tick
 * and changes of the buy limits, and marks two of the tabs when something is due. `start` connects
 * all events, then schedules the tabs and after them the seckill content. When the tab group
 * reports a change, `onTabChanged` swaps the visible content and opens it for that tab. Purchases
 * asked for in any content reach one shared `ShopOrders` as events of the content's node.
 */
import { Animation } from '#engine';
import { ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType, UserDataWarningType, WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ShopOrders } from '#src/ui/goods/shopOrder.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { CommonGoods } from './commonGoods.ts';
import type { DailyGoods } from './dailyGoods.ts';
import type { SeckillGoods } from './seckillGoods.ts';
import type { ShopContent } from './shopContent.ts';
import type { ShopFirstView } from './shopFirstView.ts';
import { type ContentName, openTabs } from './shopGoods.ts';
import type { SpecialGoods } from './specialGoods.ts';

/** Seconds after the opening: what is drawn for the first time is spread over several frames. */
const ENTRANCE = { tabs: 0.1, seckill: 0.3 };

/** Sells everything: its tabs share five contents, and all orders pass here. */
export class ShopWin extends BaseWindow {
  tabGroup!: TabGroup;
  firstMain!: ShopFirstView;
  common!: CommonGoods;
  special!: SpecialGoods;
  daily!: DailyGoods;
  seckill!: SeckillGoods;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private shown: ShopContent | undefined;
  private readonly orders = new ShopOrders();

  // Not in `show`: the lists need the window's size.
  override start() {
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    GameCore.on(GameCore.UPDATE_SHOP_LIMIT_DATA, this.updateLimits, this);
    GameCore.onWarning(UserDataWarningType.shopDailySign, this.onDailySign, this);
    GameCore.onDataRestored(this.updateLimits, this);
    // Bound to the content itself and not to `shown`, so stock figures reach it while another tab
    // is open.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSHOPITEMSELLCOUNT, this.seckill.onStock, this.seckill);
    for (const { node } of Object.values(this.contents)) node.on('requestBuy', this.orders.startBuy, this.orders);
    // Connected before `buildTabs` runs, so that a change reported while the tabs are set up is
    // not lost.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);

    this.scheduleOnce(this.buildTabs, ENTRANCE.tabs);
    this.scheduleOnce(this.buildSeckill, ENTRANCE.seckill);
    AudioMgr.inst.playUIEffect('ui_shop');
  }

  /**
   * The keys are the names that the tabs carry. The type demands an entry for every name, so a new
   * content cannot be forgotten here.
   */
  private get contents(): Record<ContentName, ShopContent> {
    return {
      firstcontent: this.firstMain,
      commoncontent: this.common,
      specialcontent: this.special,
      specialdailycontent: this.daily,
      seckillcontent: this.seckill,
    };
  }

  private onTabChanged(tab: ShopTagType, name: ContentName) {
    const content = this.contents[name];
    // Tabs can share a content, as those for diamonds and gold do. It then stays visible and is
    // just opened again for the other tab.
    if (this.shown && content !== this.shown) this.shown.node.active = false;
    this.shown = content;
    content.node.active = true;
    content.node.component(Animation)?.play();
    content.open(tab);
  }

  private onSecond() {
    // Before the first tab is chosen nothing is shown, and a content may do without `onSecond`.
    this.shown?.onSecond?.();
    // Runs whichever tab is open, and before `markSeckill`, so that the mark is drawn from the new
    // times.
    this.seckill.updateTimes();
    this.markSeckill();
    UserDataMgr.instance.shopLimitDataTick();
  }
  private buildTabs() {
    this.tabGroup.init(openTabs());
    this.markDaily();
  }
  private buildSeckill() {
    this.seckill.build();
    this.markSeckill();
  }
  private updateLimits() {
    this.shown?.updateLimits();
  }

  private onDailySign() {
    if (this.tabGroup.selectedValue === ShopTagType.dailyspecial) this.markDaily();
  }
  private markDaily() {
    this.mark(ShopTagType.dailyspecial, UserDataMgr.instance.userDataNeedwarning(UserDataWarningType.shopDailySign));
  }
  private markSeckill() {
    this.mark(ShopTagType.secKill, this.seckill.isUrgent);
  }
  /**
   * Also takes a mark away: a tab that is no longer due gets `None`.
   */
  private mark(tab: ShopTagType, isDue: boolean) {
    this.tabGroup.setWarningActive(tab, isDue ? WarningIconType.Warning : WarningIconType.None);
  }
}
