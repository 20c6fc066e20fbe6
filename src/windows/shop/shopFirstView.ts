/*
 * Shows the goods of the first tab as pages that the arrows turn in a circle. `open` fetches the
 * goods once and turns to the first; later calls find them there and only refresh the page that
 * was left showing. Pages are kept by the index of their good, and the orders they emit are passed
 * on to this node, where the shop window listens.
 */
import { Component, log, type Node } from '#engine';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { passOrders } from '#src/ui/goods/shopOrder.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { ShopContent } from './shopContent.ts';
import { goodsOn } from './shopGoods.ts';
import { ShopRecommendPageView } from './shopRecommendPageView.ts';

/** The shop's window display: one recommended pack at a time. */
export class ShopFirstView extends Component implements ShopContent {
  pageNode!: Node;
  /** The arrows. */
  turning!: Node;

  private goods: readonly ShopItem[] = [];
  /** Each is made when it is first turned to. */
  private pages: (ShopRecommendPageView | undefined)[] = [];
  private current = 0;

  open() {
    if (this.goods.length) this.updateLimits();
    else this.shopItems = goodsOn(ShopTagType.first);
  }
  set shopItems(goods: readonly ShopItem[]) {
    if (!goods.length) log.error('推荐配置错误');
    this.turning.active = goods.length > 1;
    this.goods = goods;
    this.turnTo(0);
  }

  onPreClick() {
    this.turnTo(this.current - 1);
  }
  onNextClick() {
    this.turnTo(this.current + 1);
  }
  /**
   * Only the visible page is refreshed; the others catch up when they are turned to, since
   * `turnTo` ends with this call.
   */
  updateLimits() {
    const page = this.pages[this.current];
    page?.updatePriceInfo();
    page?.updateLimitInfo();
  }

  private createPage(good: ShopItem): ShopRecommendPageView | undefined {
    const node = ViewUtil.createPrefabNode('prefabs/win/shop/shopRecommendPageView');
    const page = node?.component(ShopRecommendPageView);
    if (!page) return undefined;
    page.init(good);
    passOrders(page.node, this.node);
    this.pageNode.addChild(page.node);
    return page;
  }
  /** After the last page comes the first. */
  private turnTo(index: number) {
    const { length } = this.goods;
    if (!length) return;
    // Adding the length keeps the remainder from going negative: of 3 goods, index -1 gives 2 and
    // index 3 gives 0.
    this.current = (index + length) % length;
    // A page that could not be made stays undefined and is tried again at the next turn.
    this.pages[this.current] ??= this.createPage(this.goods[this.current]);
    for (const [i, page] of this.pages.entries()) if (page) page.node.active = i === this.current;
    this.updateLimits();
  }
}
