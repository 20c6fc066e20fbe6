import { assets, Component, type Label, type Sprite } from '#engine';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleMgr } from '../../model/battleMgr.ts';

/** How far the number of a seat gives way to its hero's head. */
const BESIDE_HEAD = 22;

/** A tab of the log: one seat, or all of them. */
export class RecordHeroComp extends Component {
  tabLabel!: Label;
  headImg!: RuntimeImg;
  ground!: Sprite;

  private seat = 0;

  /** 0 is the tab of all. */
  get viewSeatId(): number {
    return this.seat;
  }
  set viewSeatId(seat: number) {
    this.seat = seat;
    this.updateHeadImg();
  }
  /** 0 where nobody sits. */
  get roleId(): number {
    return (this.seat && BattleMgr.getRoleIdByViewSeat(this.seat)) || 0;
  }

  set select(isSelected: boolean) {
    this.ground.picture = assets.get(`battle/ui/bg_db_0${isSelected ? 1 : 2}`, 'picture');
    this.tabLabel.color = isSelected ? 0xffffff : 0x83b3ff;
  }

  updateHeadImg() {
    const heroId = BattleMgr.getRoleById(this.roleId)?.hero_id;
    if (heroId) this.headImg.loadHeroHead(heroId, true);
    else this.headImg.unLoad();
    this.tabLabel.text = this.seat ? findWord(`num_${this.seat}`) : words_ch.all;
    this.tabLabel.node.x = heroId ? BESIDE_HEAD : 0;
  }
}
