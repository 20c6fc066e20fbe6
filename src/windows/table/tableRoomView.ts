import { Component } from '#engine';
import type { cmsg } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import type { TablePlayerItem } from './tablePlayerItem.ts';

/** The seats of a room. They show what the room store holds; the window says when that has changed. */
export abstract class TableRoomView extends Component {
  /** In the order of their numbers. */
  items!: TablePlayerItem[];

  override onLoad() {
    const table = TableDataMgr.instance;
    for (const [index, item] of this.items.entries()) {
      item.seat = index + 1;
      item.data = table.tableInfo?.user_info.find(({ seat }) => seat === item.seat);
      item.isLock = table.closedSeats.has(item.seat);
    }
    this.onWait(table.hostWaitSeconds);
    this.onSetting();
  }

  /** The host's countdown; -1 stops it. */
  onWait(seconds: number) {
    for (const item of this.items) item.updateTick(item.isHost ? seconds : -1);
  }
  onUpdateLock(seat: number, isLock: boolean) {
    const item = this.itemAt(seat);
    if (item) item.isLock = isLock;
  }
  /** Somebody has another name, head or title. */
  onLooks() {
    for (const item of this.items) item.showLooks();
  }
  onReady() {
    for (const item of this.items) item.updateReady();
  }
  onTableLeave(seat: number) {
    const item = this.itemAt(seat);
    if (item) item.data = undefined;
  }
  onTableInfoJoin({ table_id, user_info }: Pick<cmsg.CNotifyTableOtherJoin, 'table_id' | 'user_info'>) {
    const table = TableDataMgr.instance;
    // The store's own record, into which his readiness will be written.
    const seated = table.getTableUserInfo(user_info?.user_info?.user_id ?? 0);
    const item = seated && this.itemAt(seated.seat);
    if (item && table_id === table.tableId) item.data = seated;
  }
  onNotifyTableHost() {
    for (const item of this.items) item.isHost = !!item.data && TableDataMgr.instance.isHost(item.userId);
  }
  onSetting() {}

  private itemAt(seat: number): TablePlayerItem | undefined {
    return this.items[seat - 1];
  }
}

export class Table1v1View extends TableRoomView {}
export class TableForcesView extends TableRoomView {}
export class TableZszbView extends TableRoomView {}
