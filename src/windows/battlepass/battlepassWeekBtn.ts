import { Component, type Label, type Node } from '#engine';

/** One of the season's weeks. */
export class BattlepassWeekBtn extends Component {
  num!: Label;
  /** Marks the week that runs. */
  activeSp!: Node;
  /** Marks the week that is shown. */
  selectedSp!: Node;
  /** Tells that a reward of this week waits. */
  dueSp!: Node;

  week = 0;

  setData(week: number) {
    this.week = week;
    this.num.text = String(week);
  }
  set isActive(isActive: boolean) {
    this.activeSp.active = isActive;
  }
  set selected(isSelected: boolean) {
    this.selectedSp.active = isSelected;
  }
}
