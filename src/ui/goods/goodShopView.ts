import { Component, type Label, type Node } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import type { CountSelect } from '../controls/countSelect.ts';
import type { PriceViewComp } from '../items/priceViewComp.ts';
import { dealIn } from '../lists/entrance.ts';
import type { ListViewCtrl } from '../lists/listViewCtrl.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { showGoodPicture } from './goodPicture.ts';
import type { GoodTile } from './goodTile.ts';

const STEP = 10;

/** A small shop: its goods as tiles, and beside them the selected one, which `clickBuy` of the shop's own class sells. */
export abstract class GoodShopView extends Component {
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

  protected tiles: GoodTile[] = [];
  protected selected: GoodTile | undefined;

  override onLoad() {
    this.countSelect.numStep = STEP;
    this.countSelect.node.on('valueChanged', this.showTotal, this);
  }

  abstract clickBuy(): void;

  /** Replaces the tiles, and selects the first. */
  protected fill(tiles: readonly GoodTile[]) {
    this.ctrl.removeAllItems();
    this.selected = undefined;
    this.tiles = [...tiles];
    for (const [i, tile] of tiles.entries()) {
      tile.node.on('touchEnd', () => this.onTouch(tile), this);
      this.ctrl.addItem(tile.node);
      dealIn(tile.node, i);
    }
    this.ctrl.resizeContent();
    this.select(tiles[0]);
  }

  updateView() {
    for (const tile of this.tiles) tile.updateView();
    this.showSelected();
  }

  private onTouch(tile: GoodTile) {
    AudioMgr.inst.playClick();
    this.select(tile);
  }
  private select(tile: GoodTile | undefined) {
    if (this.selected) this.selected.selected = false;
    this.selected = tile;
    if (tile) tile.selected = true;
    this.showSelected();
  }
  private showSelected() {
    const { countSelect, selected } = this;
    const good = selected?.good;
    this.itemInfoNode.active = !!good;
    if (!selected || !good) return;
    const { isUnlocked, left } = selected;
    showGoodPicture(this.shopItemImg, good);
    this.shopItemName.text = good.Name;
    this.desc.text = good.Desc;
    this.limitNode.active = left !== undefined;
    this.limitCountLabel.text = String(good.BuyLimitCount ?? '');
    this.buyBtn.interactable = isUnlocked && left !== 0;
    countSelect.min = 1;
    countSelect.max = left ?? good.MaxBuyCount;
    countSelect.num = 1;
    this.showTotal();
  }
  private showTotal() {
    this.selected?.showPrice(this.priceview, this.countSelect.num || 1);
  }
}
