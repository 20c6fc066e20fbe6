/*
 * Fills a list with tiles for a set of shop ids and keeps a side panel in step with the chosen
 * one. A fill, a touch and a refresh all end in the same drawing step, which takes a fresh offer
 * from the tile and derives the panel, the counter's bounds and the total from it. The offer then
 * stays in a field, so a subclass can buy at the price that was drawn.
 */
import type { Label, Node } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import type { CountSelect } from '../controls/countSelect.ts';
import type { PriceViewComp } from '../items/priceViewComp.ts';
import { Choice } from '../lists/choice.ts';
import type { ListViewCtrl } from '../lists/listViewCtrl.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { TabView } from '../tabView.ts';
import { showGoodPicture } from './goodPicture.ts';
import { GoodTile } from './goodTile.ts';
import type { Offer } from './offer.ts';

const STEP = 10;

/** A small shop: its goods as tiles, and beside them the selected one, which `clickBuy` of the shop's own class sells. */
export abstract class GoodShopView extends TabView<[]> {
  ctrl!: ListViewCtrl;
  itemInfoNode!: Node;
  shopItemImg!: RuntimeImg;
  shopItemName!: Label;
  desc!: Label;
  limitNode!: Node;
  limitCountLabel!: Label;
  priceview!: PriceViewComp;
  countSelect!: CountSelect;
  buyBtn!: CommonBtn;

  protected abstract readonly tilePrefab: string;
  private shopIds: readonly number[] = [];
  protected tiles: GoodTile[] = [];
  protected readonly choice = new Choice<GoodTile>();
  /** The selected good, at the price that stands beside it. */
  protected offer: Offer | undefined;

  override onLoad() {
    this.countSelect.numStep = STEP;
    this.countSelect.node.on('valueChanged', this.showTotal, this);
  }

  abstract clickBuy(): void;

  /** Shows these goods, and selects the first. Tiles that are there already stay. */
  protected fill(shopIds: readonly number[]) {
    // The ids are compared as joined text, so the same ids in another order count as a new list.
    if (this.tiles.length && String(shopIds) === String(this.shopIds)) {
      for (const tile of this.tiles) tile.updateView();
      this.ctrl.scrollToTop();
      return this.select(this.tiles[0]);
    }
    this.shopIds = shopIds;
    this.ctrl.removeAllItems();
    this.tiles = [];
    // Drops the old tile and hides the panel until a new tile is selected.
    this.select(undefined);
    this.ctrl.fillInSlices(shopIds, (id) => {
      const tile = ViewUtil.createPrefabNode(this.tilePrefab)?.component(GoodTile);
      if (!tile) return;
      tile.shopId = id;
      tile.node.on('touchEnd', () => this.onTouch(tile), this);
      this.ctrl.addItem(tile.node);
      this.tiles.push(tile);
      // The delayed callback reads the first tile again when it runs, so after another fill it
      // can't select a tile of the old list.
      if (tile === this.tiles[0]) this.scheduleOnce(() => this.select(this.tiles[0]));
    });
  }

  /**
   * The counter falls back to 1 here too, as the selected good is drawn anew.
   */
  refresh() {
    for (const tile of this.tiles) tile.updateView();
    this.showSelected();
  }

  private onTouch(tile: GoodTile) {
    AudioMgr.inst.playClick();
    this.select(tile);
  }
  private select(tile: GoodTile | undefined) {
    this.choice.switchTo(tile);
    this.showSelected();
  }
  private showSelected() {
    const { countSelect } = this;
    const tile = this.choice.view;
    this.offer = tile?.offer;
    this.itemInfoNode.active = !!this.offer;
    if (!tile || !this.offer) return;
    const { good } = this.offer;
    const { isUnlocked, left } = tile;
    showGoodPicture(this.shopItemImg, good);
    this.shopItemName.text = good.Name;
    this.desc.text = good.Desc;
    this.limitNode.active = left !== undefined;
    this.limitCountLabel.text = String(good.BuyLimitCount ?? '');
    // Without a limit `left` is undefined, which passes this test; only a count of exactly 0
    // blocks an unlocked good.
    this.buyBtn.interactable = isUnlocked && left !== 0;
    countSelect.min = 1;
    // With a limit of 5 and 3 bought, `left` and so the maximum is 2.
    countSelect.max = left ?? good.MaxBuyCount;
    countSelect.num = 1;
    this.showTotal();
  }
  private showTotal() {
    // A count of 0 shows the price of one piece.
    if (this.offer) this.priceview.show(this.offer, this.countSelect.num || 1);
  }
}
