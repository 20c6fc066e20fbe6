import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { ActivityTab } from './activityTab.ts';
import type { TimeCardComp } from './timeCardComp.ts';
import { timeCards } from './timeCards.ts';

/** Sells the week card and the month card, and hands out what they give. */
export class ActPasscardView extends ActivityTab {
  week!: TimeCardComp;
  month!: TimeCardComp;

  /** Of both cards, as the answer to a purchase would free either. */
  readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBUYSHOPITEM, timeCards.week.answer, timeCards.month.answer);

  override updateView() {
    this.month.updateView();
    this.week.updateView();
  }
}
