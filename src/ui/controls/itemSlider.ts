import { Component, type Node } from '#engine';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ItemComp } from '../items/itemComp.ts';
import { createPackItem } from '../items/packItems.ts';
import { Choice } from '../lists/choice.ts';

const SCALE = 0.8;
/** Scaled widths don't add up exactly. */
const ROUNDING = 1e-6;

/** A strip of items of which the player chooses one, moved along by two arrows. */
export class ItemSlider extends Component {
  /** The node's event, with the item's id. */
  static readonly selectChanged = 'selectChanged';

  /** How much of the strip is seen. */
  contentWidth = 300;
  /** Up to so many items need no arrows. */
  maxCount = 5;
  spacingx = 6;
  mask!: Node;
  itemContent!: Node;
  btnNext!: Node;
  btnPrev!: Node;

  private readonly choice = new Choice<ItemComp>();
  private stepWidth = 0;
  /** How many items have left on the left. */
  private passed = 0;

  get selectedComp(): ItemComp | undefined {
    return this.choice.view;
  }

  override onLoad() {
    this.mask.width = this.contentWidth;
  }

  /** Once for each slider. */
  setItems(packs: readonly ItemPack[], selectedIndex = -1) {
    for (const [i, pack] of packs.entries()) {
      // A tap chooses: the item's window would cover the strip each time.
      const item = createPackItem(pack, { enableTips: false, enableNativeTips: false });
      if (!item) continue;
      this.append(item.node, i);
      item.node.on('touchEnd', () => this.onTouch(item), this);
      if (i === selectedIndex) this.choice.switchTo(item);
    }
    this.btnNext.active = packs.length > this.maxCount;
    this.btnPrev.active = packs.length > this.maxCount;
  }

  clickPrev() {
    this.move(this.passed - 1, this.btnPrev, this.btnNext);
  }
  clickNext() {
    this.move(this.passed + 1, this.btnNext, this.btnPrev);
  }

  private append(node: Node, index: number) {
    const width = node.width * SCALE;
    const half = width * (1 - node.anchorX);
    this.stepWidth = width + this.spacingx;
    node.setScale(SCALE);
    node.setPosition(half + this.stepWidth * index, 0);
    this.itemContent.addChild(node);
    this.itemContent.width = node.x + half;
  }
  /** An arrow that leads nowhere fades from sight, but stays in its place. */
  private move(passed: number, arrow: Node, otherArrow: Node) {
    const way = passed * this.stepWidth;
    if (passed < 0 || this.contentWidth + way > this.itemContent.width + ROUNDING) {
      arrow.opacity = 0;
      return;
    }
    otherArrow.opacity = 255;
    this.passed = passed;
    this.itemContent.x = 0 - way;
  }

  private onTouch(item: ItemComp) {
    if (!this.choice.switchTo(item)) return;
    AudioMgr.inst.playClick();
    this.node.emit(ItemSlider.selectChanged, item.itemId);
  }
}
