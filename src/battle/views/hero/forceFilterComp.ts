import { Component, Sprite } from '#engine';
import { BattleMgr } from '../../model/battleMgr.ts';
import { ForceFilterBarComp } from './forceFilterBarComp.ts';
import { heroPicture } from './heroPicture.ts';

/** The four marks on a hero who lies face down. Those are lit that the player still thinks possible. */
export class ForceFilterComp extends Component {
  roleId = 0;

  updateView() {
    const role = BattleMgr.getRoleById(this.roleId);
    for (const force of [1, 2, 3, 4]) {
      const mark = this.node.child(`filter_force_${force}`)?.component(Sprite);
      if (mark) mark.picture = heroPicture(`filter_force_${role?.hasGuessForce(force) ? '' : 'dis_'}${force}`);
    }
  }

  onClick() {
    const role = BattleMgr.getRoleById(this.roleId);
    if (role && !role.isBoss) ForceFilterBarComp.openAt(this.node, role);
  }
}
