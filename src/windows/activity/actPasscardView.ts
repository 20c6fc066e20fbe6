import { ActivityTab } from './activityTab.ts';
import type { TimeCardComp } from './timeCardComp.ts';

/** Sells the week card and the month card, and hands out what they give. */
export class ActPasscardView extends ActivityTab {
  week!: TimeCardComp;
  month!: TimeCardComp;

  override updateView() {
    this.month.updateView();
    this.week.updateView();
  }
}
