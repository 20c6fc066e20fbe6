/*
 * Shows the state of a hero's card in three ways: by tinting its image, by playing a frame
 * animation while he acts or is selected, and by an extra spine on a selected card. Both frames go
 * through showFrame, which takes its clip name from the role; the ring is made at the first
 * selection and kept for later ones.
 */
import { type Node, type Skeleton, stopTweensOf, tween } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { TargetSide } from '#src/shell/gameEnum.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playLoop } from '#src/ui/runtime/spines.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { HeroCardComp } from './heroCardComp.ts';

const BRIGHT = 255;
const DIMMED = 100;

/** Whether a hero acts, can be a target, and is one. */
export class HeroFrames {
  /** None until it has been told. */
  isActivated: boolean | undefined;
  private ring: RuntimeSpine | undefined;

  constructor(private readonly card: HeroCardComp) {}

  private get selectOrActiveAnimateName(): string {
    const { role } = this.card;
    // A boss has a clip of his own, before any border is looked up; without a role the name is
    // active_0.
    if (role?.isBoss) return 'boss';
    return `active_${role ? TableDataMgr.instance.getTableUserBorderId(role.userId) : 0}`;
  }

  activate(isActivated: boolean) {
    // undefined equals neither true nor false, so the first call goes through even when it dims.
    if (isActivated === this.isActivated) return;
    this.isActivated = isActivated;
    const { sprite } = this.card.img;
    const level = isActivated ? BRIGHT : DIMMED;
    // A quick change back would otherwise leave two tweens pulling the colour towards 255 and 100
    // at once.
    stopTweensOf(sprite);
    tween(sprite).to(0.3, { red: level, green: level, blue: level }).start();
  }

  act(isActing: boolean) {
    const { actioningNode, actionSkel } = this.card;
    if (actioningNode) this.showFrame(actioningNode, actionSkel, isActing);
  }

  select(isSelected: boolean) {
    const { node, selectedNode, selectSkel, roleId } = this.card;
    this.showFrame(selectedNode, selectSkel, isSelected);
    if (!isSelected) return this.ring?.stop();
    const index = node.children.length - 1;
    this.ring ??= addSpine(node);
    node.insertChild(this.ring.node, index);
    const isEnemy = BattleMgr.isTargetSide(TargetSide.enemy, roleId);
    playLoop(this.ring, 'battle/select/selected', isEnemy ? 'animation2' : 'animation');
  }

  private showFrame(frame: Node, skeleton: Skeleton, isShown: boolean) {
    frame.active = isShown;
    if (isShown) skeleton.play(this.selectOrActiveAnimateName, true);
    else skeleton.clear();
  }
}
