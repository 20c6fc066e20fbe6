import { Component } from '#engine';
import { gameconf } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ActLevelItem } from './actLevelItem.ts';

const { QTExpLevel } = gameconf.QuestType;
const { STNormal } = gameconf.ShopType;

/** A little more than an entry's share of the way: the last entries can't come to the left edge. */
const MORE_THAN_SHARE = 0.045;

/** The goods that are sold for a level, by that. */
function goodsByLevel(): Map<number, ShopItem> {
  const goods = (ShopDataMgr.getShopItemsByType(STNormal) ?? []).flatMap((id) => ShopDataMgr.getShopDataById(id) ?? []);
  const offered = goods.filter((good) => ShopDataMgr.canSell(good) && good.ClientTags?.includes(ShopTagType.levels));
  return new Map(offered.map((good) => [good.MinLevelReq ?? 0, good]));
}

/** The gifts for levels: with each a free one, and one at a special price. */
export class ActLevelView extends Component {
  ctrl!: ListViewCtrl;

  private items: ActLevelItem[] = [];

  override onLoad() {
    const goods = goodsByLevel();
    this.items = (QuestDataMgr.getQuestIdsByType(QTExpLevel) ?? []).flatMap((questId) => {
      const item = ViewUtil.createPrefabNode('prefabs/win/activity/actLevelItem')?.component(ActLevelItem);
      if (!item) return [];
      this.ctrl.addItem(item.node);
      item.init(questId);
      item.initShop(goods.get(item.levelReq));
      return item;
    });
    this.ctrl.resizeContent();
    const first = this.items.findIndex((item) => !item.isAllRewarded);
    if (first >= 0) this.ctrl.scrollTo((1 / this.items.length + MORE_THAN_SHARE) * first, 0.05);
  }

  /** Brings the gifts up to date, and scrolls to the first that can be claimed if that is wished. */
  updateView(scrolls = false) {
    if (!this.node.active) return;
    for (const item of this.items) item.updateView();
    const first = this.items.findIndex((item) => item.canReward);
    if (scrolls && first >= 0) this.ctrl.scrollToIndex(first - 1, 0.15);
  }
}
