import { Component, Node, Sprite } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';

/** A red dot that is shown while the player's data want attention in a category. */
export class WarningComponent extends Component {
  warningType = UserDataWarningType.None;
  /** What the category is asked about. */
  param = 0;
  offsetx = 0;
  offsety = 0;

  private dot: Node | undefined;

  override start() {
    this.setData(this.warningType, this.param);
  }

  setData(warningType: UserDataWarningType, param = 0) {
    GameCore.removeAll(this);
    this.warningType = warningType;
    this.param = param;
    if (warningType === UserDataWarningType.None) return this.show(false);
    GameCore.onWarning(warningType, this.ask, this);
    GameCore.onDataRestored(this.ask, this);
    // Categories depend on more than what announces them, and on the time.
    GameCore.on(GameCore.SECOND_TICK, this.ask, this);
    this.ask();
  }

  private ask() {
    this.show(UserDataMgr.instance.userDataNeedwarning(this.warningType, this.param));
  }
  private show(isDue: boolean) {
    if (isDue) this.dot ??= this.createDot();
    if (this.dot) this.dot.active = isDue;
  }
  private createDot(): Node {
    const node = new Node('warning');
    node.setPosition(this.offsetx, this.offsety);
    const dot = node.addComponent(Sprite);
    dot.sizeMode = 'own';
    dot.picture = GameCore.getWarningIcon();
    this.node.addChild(node);
    return node;
  }
}
