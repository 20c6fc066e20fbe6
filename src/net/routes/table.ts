/*
 * Passes the messages about a game room on to TableDataMgr, which holds the room's state and does
 * the work. The handlers check nothing and emit nothing themselves, so error codes and missing
 * fields are left to the manager.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import type { Routes } from './route.ts';

export const tableRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYTABLEINFO]: onNotifyTableInfo,
  [ProtoBufId.CMSG_CNOTIFYTABLEOTHERJOIN]: onNotifyTableOtherJoin,
  [ProtoBufId.CMSG_CRESPTABLECREATE]: onRespCreateTable,
  [ProtoBufId.CMSG_CNOTIFYTABLEUSERBASEINFO]: onNotifyTableUserInfo,
  [ProtoBufId.CMSG_CNOTIFYTABLESTART]: onNotifyTableStart,
  [ProtoBufId.CMSG_CNOTIFYTABLELEAVE]: onNotifyTableLeave,
  // These also come while no window shows the room: the player may still be on his way back from its game.
  [ProtoBufId.CMSG_CNOTIFYTABLEREADY]: (message) => TableDataMgr.instance.onNotifyTableReady(message),
  // The arrow functions look the instance up when a message comes and call the method on it; a
  // bare method reference would lose its `this`.
  [ProtoBufId.CMSG_CNOTIFYTABLESETTING]: (message) => TableDataMgr.instance.onNotifyTableSetting(message),
  [ProtoBufId.CMSG_CNOTIFYTABLEHOST]: (message) => TableDataMgr.instance.onNotifyTableHost(message),
  [ProtoBufId.CMSG_CNOTIFYTABLECHANGESEAT]: (message) => TableDataMgr.instance.onNotifyTableChangeSeat(message),
  [ProtoBufId.CMSG_CNOTIFYTABLESEATSTATUS]: (message) => TableDataMgr.instance.onNotifyTableSeatStatus(message),
  [ProtoBufId.CMSG_CNOTIFYWAITHOSTSTARTGAME]: (message) => TableDataMgr.instance.onNotifyWaitHostStartGame(message),
};

/**
 * The whole message becomes the room's state. Once it is stored, the player counts as being in a
 * room, which keeps invitation windows away.
 */
function onNotifyTableInfo(message: cmsg.CNotifyTableInfo) {
  TableDataMgr.instance.tableInfo = message;
}

function onNotifyTableOtherJoin(message: cmsg.CNotifyTableOtherJoin) {
  TableDataMgr.instance.onNotifyTalbeJoin(message);
}

function onRespCreateTable(message: cmsg.CRespTableCreate) {
  TableDataMgr.instance.onRespCreateTable(message);
}

function onNotifyTableUserInfo(message: cmsg.CNotifyTableUserBaseInfo) {
  TableDataMgr.instance.updateTableUserInfo(message);
}

/**
 * Nothing of the message is handed on, so enterBattle has only what the manager already holds.
 */
function onNotifyTableStart() {
  TableDataMgr.instance.enterBattle();
}

function onNotifyTableLeave(message: cmsg.CNotifyTableLeave) {
  TableDataMgr.instance.onNotifyTableLeave(message);
}
