import { Component, type Node } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { NodeFit } from '#src/shell/gameEnum.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** One look that can be worn, owned or not. */
export abstract class CosmeticItem extends Component {
  image!: RuntimeImg;
  usingNode!: Node;
  statusNode!: Node;
  selectedNode!: Node;

  /** Set before `effectId`. */
  itemType = gameconf.ItemType.ITInvalid;
  /** The owned item that puts it on; 0 for one that was already worn when the list was made. */
  itemId = 0;
  isUsing = false;
  private _effectId = 0;

  get effectId(): number {
    return this._effectId;
  }
  set effectId(id: number) {
    this._effectId = id;
    this.refresh();
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  override onLoad() {
    // Bubbles are wider than high, borders are not.
    this.image.isEnableFit = true;
    this.image.setFitMode(NodeFit.fitAll);
  }

  protected abstract readonly picture: string;
  /** Whether the player wears it. */
  protected abstract get isWorn(): boolean;
  /** Whether it is there for everybody. */
  protected get isFree(): boolean {
    return false;
  }

  refresh() {
    this.image.load(this.picture, true);
    this.isUsing = this.isWorn;
    const owned = this.isUsing ? undefined : UserDataMgr.itemData.getItemByEffectId(this.itemType, this._effectId);
    if (!this.isUsing) this.itemId = owned?.item_id ?? 0;
    const isMissing = !this.isUsing && !owned && !this.isFree;
    this.usingNode.active = this.isUsing;
    this.statusNode.active = this.image.gray = isMissing;
  }
}
