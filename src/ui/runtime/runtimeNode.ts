import { Component, type Node, type Size } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { NodeFit } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { scaleToFit, sideToFit } from './fit.ts';
import { RuntimeImg } from './runtimeImg.ts';
import type { RuntimeSpine } from './runtimeSpine.ts';
import { addPassingSpine, playLoop } from './spines.ts';

const LAND: Size = { width: 435, height: 766 };

/** Holds a picture or a looping skeleton as its child, fitted into its own box. */
export class RuntimeNode extends Component {
  /** How skeletons are fitted. The side that the first one needs is kept. */
  mFit = NodeFit.fitAll;
  /** Whether skeletons are fitted into `mBgW` × `mBgH` instead. */
  mDiyWH = false;
  mBgW = 0;
  mBgH = 0;
  /** What was shown last; 0 is nothing. */
  itemEffid = 0;

  private isEff = false;
  private spine: RuntimeSpine | undefined;
  private image: RuntimeImg | undefined;

  /** The child that is shown. */
  get runtimeNode(): Node | undefined {
    return (this.isEff ? this.spine : this.image)?.node;
  }

  showLandEff(landId: number, animated: boolean) {
    this.itemEffid = landId;
    if (animated !== this.isEff && this.runtimeNode) this.runtimeNode.active = false;
    if (animated) this.play(`UI/wsqz/LandId_${landId}/skeleton`, LAND);
    else this.load(`wsqz/land_${landId}`);
  }

  /** Shows a cosmetic item: its effect if it has one, else its icon. */
  showVipEff(itemId: number, itemType: number) {
    this.mFit = NodeFit.fitAll;
    if (itemId === this.itemEffid && this.runtimeNode) return;
    this.itemEffid = itemId;
    for (const child of [this.spine, this.image]) child?.node.destroy();
    this.spine = this.image = undefined;

    const { vipData } = UserDataMgr;
    const effect = vipData.getEffPath(itemId);
    const special = vipData.getSpecialItemInfo(itemId);
    if (effect?.path) this.play(effect.path, effect.size);
    else if (special?.effPath) this.play(special.effPath, special.size);
    else if (!special) this.load(ItemDataMgr.getResPathByItemType(itemId, itemType));
  }

  hide() {
    this.node.active = false;
  }
  removeThis() {
    this.node.destroy();
  }
  /** The same item is shown anew when it is asked for again. */
  clear() {
    this.itemEffid = 0;
  }

  private load(path: string) {
    if (!path) return;
    this.isEff = false;
    this.image ??= ViewUtil.createRuntimeImg()?.component(RuntimeImg);
    const { image } = this;
    if (!image) return;
    this.attach(image.node);
    image.decRefImmidiate = image.isEnableFit = true;
    image.setParentSize(this.node);
    image.load(path);
  }

  private play(path: string, size: Size | undefined) {
    this.isEff = true;
    this.spine ??= addPassingSpine(this.node);
    const { node } = this.spine;
    this.attach(node);
    if (size) node.setSize(size.width, size.height);
    const box = this.mDiyWH ? { width: this.mBgW, height: this.mBgH } : this.node;
    this.mFit = sideToFit(this.mFit, box, node);
    node.setScale(scaleToFit(this.mFit, box, node));
    playLoop(this.spine, path);
  }

  private attach(child: Node) {
    child.active = this.node.active = true;
    this.node.addChild(child);
  }
}
