import { Component, type Label, type Node, type Toggle } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** Chooses one of the seven days; those ahead are locked. */
export class ActSevenDayItem extends Component {
  day!: Label;
  lock!: Node;
  redPoint!: Node;
  toggle!: Toggle;

  private index = 0;

  /** Whole days since the role was created, on which it can be chosen. */
  init(index: number) {
    this.index = index;
    this.day.text = StringUtils.Format(words_ch.l_dayOfSeven, index + 1);
    this.updateView();
  }
  updateView() {
    const { daysOfRole } = UserDataMgr.activityData;
    const isAhead = daysOfRole < this.index;
    this.lock.active = isAhead;
    this.toggle.interactable = !isAhead;
    this.redPoint.active = !isAhead && UserDataMgr.activityData.isSevenDayRedByDay(this.index);
  }
}
