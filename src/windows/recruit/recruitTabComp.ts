/*
 * A tab of the recruit window, which redraws itself whenever its row or its selection is set. The
 * two can come in either order, since the icon waits until there is a row. The mark for a free
 * draw is separate and changes only when it is updated from outside.
 */
import { assets, Component, type Node, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import type { RecruitConf } from '#src/data/config/sheets/recruit.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

/** Chooses what is drawn. */
export class RecruitTabComp extends Component {
  icon!: Sprite;
  selectedIcon!: Node;
  /** Says that a free draw is ready. */
  warningNode!: Node;
  /** The folder of its pictures. */
  art = 'popup/recruit';

  private row: RecruitConf | undefined;
  private isSelected = false;

  get data(): RecruitConf | undefined {
    return this.row;
  }
  set data(row: RecruitConf | undefined) {
    this.row = row;
    this.draw();
  }
  get selected(): boolean {
    return this.isSelected;
  }
  set selected(isSelected: boolean) {
    this.isSelected = isSelected;
    this.draw();
  }

  updateFreeRecruit() {
    const category = this.row?.Category ?? 0;
    // A category must offer a free draw at all before its state counts, so one without that row is
    // never marked.
    const hasFree = !!RecruitDataMgr.getRecruitParam(category, gameconf.RecruitType.RTFree);
    this.warningNode.active = hasFree && UserDataMgr.instance.recruitIsFree(category);
  }

  private draw() {
    // Comes before the return, so the highlight follows the selection even without a row.
    this.selectedIcon.active = this.isSelected;
    if (!this.row || !RecruitDataMgr.isForever(this.row)) return;
    const look = this.isSelected ? 'selected' : 'normal';
    // Pictures go by the row's Id, not by its category: Id 3 gives "tab_selected_3" or
    // "tab_normal_3".
    this.icon.picture = assets.get(`${this.art}/tab_${look}_${this.row.Id}`, 'picture');
  }
}
