import { assets, Component, type Sprite } from '#engine';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';

/** The lives of a run; those that are left shine when they are shown. */
export class ArenaLives extends Component {
  slots: Sprite[] = [];

  show(lost: number) {
    for (const [i, slot] of this.slots.entries()) {
      const isLeft = i + 1 > lost;
      slot.picture = assets.get(`popup/arena/bg_tiaozhanchishu_0${isLeft ? 1 : 2}`, 'picture');
      if (isLeft) EfeMgr.playJJCITEM(slot.node);
    }
  }
}
