import { Node } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import type { RoleData } from '../../model/roleData.ts';
import { TimeBarSmall } from '../controls/timeBarSmall.ts';
import { OtherEquipArea } from '../equipment/otherEquipArea.ts';
import { BuffArea } from './buffArea.ts';

/** Gives another player's card what the own role has elsewhere in the scene: equipment, time bar and buffs. */
export function attachOtherRole(holder: Node, role: RoleData): BuffArea | undefined {
  const add = (node: Node | undefined, x: number, y: number) => {
    node?.setPosition(x, y);
    if (node) holder.addChild(node);
    return node;
  };

  const equipment = new Node('equipArea').addComponent(OtherEquipArea);
  add(equipment.node, 200, 10);
  equipment.setTips = !GameCore.isNative;
  equipment.roleId = role.id;
  role.equipArea = equipment;

  const timebar = ViewUtil.createPrefabNode('prefabs/game/timebarSmall');
  if (timebar) timebar.active = false;
  role.timebar = add(timebar, 0, -157)?.component(TimeBarSmall);

  const buffs = add(ViewUtil.createPrefabNode('prefabs/game/buffArea'), -105, 10)?.component(BuffArea);
  buffs?.initEvent(role);
  return buffs;
}
