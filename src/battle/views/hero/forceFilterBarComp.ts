import { assets, Component, FingerReach, Layout, Node, Sprite } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { RoleData } from '../../model/roleData.ts';

/** How far right of the mark that opens it the bar is placed. */
const BAR_OFFSET = 70;
const SCREEN_MARGIN = 8;

const FORCE_ITEM = { folder: 'base/baseui/force_', side: 72, scale: 0.7 };
const FIGURE_ITEM = { folder: 'battle/hero/hero_figure_', side: 60, scale: 1 };

/** The bar in which the player notes what he guesses of another role: his force, or his figure. Nothing is sent. */
export class ForceFilterBarComp extends Component {
  private static ins: ForceFilterBarComp | undefined;

  private _roleId = 0;
  private readonly forces = [3, 4, 2, 1];
  private readonly figures = [FigureZSZB.ShenWei, FigureZSZB.MoWei, FigureZSZB.Abandon, 0];
  /** By force or figure. */
  private readonly items = new Map<number, Sprite>();

  /** The caller places the node. */
  static show(roleId: number): Node {
    ForceFilterBarComp.ins ??= ViewUtil.createPrefabNode('prefabs/game/forceFilterBar')!.component(ForceFilterBarComp)!;
    ForceFilterBarComp.ins.showFor(roleId);
    return ForceFilterBarComp.ins.node;
  }
  /** On the parent of the role's card, not on the card: there a tap on an item would choose him as a target. */
  static openAt(mark: Node, role: RoleData) {
    const holder = role.heroCardNode?.parent;
    if (!holder) return;
    const bar = ForceFilterBarComp.show(role.id);
    const { x, y } = ViewUtil.calculateASpaceToBSpacePos(mark, holder, { x: 0, y: 0 });
    holder.addChild(bar);
    bar.component(Layout)?.layoutNow();
    bar.setPosition(Math.min(x + BAR_OFFSET, (holder.width - bar.width) / 2 - SCREEN_MARGIN), y);
  }
  /** A hidden bar is in no scene, and wouldn't end with one. */
  static clear() {
    ForceFilterBarComp.ins?.node.destroy();
    ForceFilterBarComp.ins = undefined;
  }

  override onDestroy() {
    if (ForceFilterBarComp.ins === this) ForceFilterBarComp.ins = undefined;
  }

  hide() {
    this.node.detach();
    GameCore.currentScene?.node.off('touchEnd', this.hide, this);
  }

  updateView() {
    const role = BattleMgr.getRoleById(this._roleId);
    if (!TableDataMgr.isBattleBoss) return;
    for (const [force, item] of this.items) {
      item.grey = !role?.hasGuessForce(force);
      // The emblems are pale, so grey alone would hardly show.
      item.node.opacity = item.grey ? 90 : 255;
    }
  }

  private showFor(roleId: number) {
    this._roleId = roleId;
    if (!this.items.size)
      for (const value of TableDataMgr.isBattleBoss ? this.forces : this.figures) this.addItem(value);
    this.updateView();
    GameCore.currentScene?.node.on('touchEnd', this.hide, this);
  }

  /** An item is no button: its tap has to go on to the scene's root, which closes the bar. */
  private addItem(value: number) {
    const { folder, side, scale } = TableDataMgr.isBattleBoss ? FORCE_ITEM : FIGURE_ITEM;
    const node = new Node(`guess_${value}`);
    const sprite = node.addComponent(Sprite);
    sprite.picture = assets.get(folder + value, 'picture');
    node.setSize(side, side);
    node.setScale(scale);
    node.addComponent(FingerReach);
    node.on('touchEnd', () => this.onTouchItem(value), this);
    this.node.addChild(node);
    this.items.set(value, sprite);
  }

  private onTouchItem(value: number) {
    const role = BattleMgr.getRoleById(this._roleId);
    if (!role) return;
    if (!TableDataMgr.isBattleBoss) role.figureGuess = value;
    else if (role.hasGuessForce(value)) role.removeGuessForce(value);
    else role.addGuessForce(value);
    this.updateView();
  }
}
