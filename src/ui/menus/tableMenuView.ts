import { type SeatOfMenu, TipsMgr } from '../window/tipsMgr.ts';
import { MouseMenu } from './mouseMenu.ts';
import { seatEntries } from './seatEntries.ts';

/** What can be done with a seat of a room, on a desktop. */
export class TableMenuView extends MouseMenu<SeatOfMenu> {
  show(seat: SeatOfMenu) {
    this._userid = seat.userid;
    const entries = seatEntries(seat);
    this.updateView(entries);
    if (!entries.length) TipsMgr.hideTip();
  }
}
