import { Change, Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { RoleData } from '../../model/roleData.ts';
import { TimeBarSmall } from '../controls/timeBarSmall.ts';
import { OtherEquipArea } from '../equipment/otherEquipArea.ts';
import { BuffArea } from './buffArea.ts';

/** Of a row of equipment or of buffs at a crowded table. */
const ROW_WIDTH = 226;
const UNDER_CARD = -148;

/** What the own role has elsewhere in the scene, another player has at his card: equipment, time bar and buffs. */
export class OtherRoleParts {
  private readonly equipment = new Node('equipArea').addComponent(OtherEquipArea);
  private readonly timebar = ViewUtil.createPrefabNode('prefabs/game/timebarSmall')!;
  private readonly buffs = ViewUtil.createPrefabNode('prefabs/game/buffArea')!.component(BuffArea)!;

  constructor(holder: Node, role: RoleData) {
    const { equipment, timebar, buffs } = this;
    equipment.node.setPosition(200, 10);
    timebar.setPosition(0, -157);
    timebar.active = false;
    buffs.node.setPosition(-105, 10);
    for (const node of [equipment.node, timebar, buffs.node]) holder.addChild(node);

    equipment.setTips = !GameCore.isNative;
    equipment.roleId = role.id;
    role.equipArea = equipment;
    role.timebar = timebar.component(TimeBarSmall);
    buffs.initEvent(role);
    equipment.node.watch(Change.size, () => this.hangBuffs());
  }

  /** For a card at the screen's side, which has room only towards the middle. */
  keepBeside(buffIsRight: boolean) {
    this.equipment.node.setPosition(buffIsRight ? 212 : -212, 136);
    this.buffs.node.setPosition(buffIsRight ? 102 : -104, 6);
    this.buffs.growTo(buffIsRight ? DirectorType.right : DirectorType.left);
  }

  /** For a crowded table: a row of equipment and one of buffs. */
  keepBelow() {
    this.equipment.isRow = true;
    this.equipment.node.setPosition(0, UNDER_CARD);
    this.buffs.keepInRow(ROW_WIDTH);
    this.timebar.y = UNDER_CARD + 12;
    this.timebar.setScale(1.05, 1.4);
    this.hangBuffs();
  }

  private hangBuffs() {
    const { node, isRow } = this.equipment;
    if (isRow) this.buffs.node.setPosition(0, node.y - node.height - 1);
  }
}
