/*
 * Decides which actions a seat offers, for the desktop tip and the phone's row alike, so that both
 * follow the same rules. A seat is taken, locked or free, and each state has its own entries, some
 * of them for the host alone. An empty list is a normal result, and the callers close their menu
 * on it.
 */
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { SeatOfMenu } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import type { MenuEntry } from './menuItem.ts';

/** What the player may do with a seat of the room; `short` gives the titles that fit a phone's buttons. */
export function seatEntries({ userid, seat, isLock }: SeatOfMenu, short = false): MenuEntry[] {
  const net = WebSocketMgr.instance;
  const leave = () => net.ReqTableKick(userid);
  const checkUserInfo = () => WinMgr.showWin(WinMgr.USER, WinMgr.Hide, userid);
  const changeSeat = () => net.ReqTableChangeSeat(seat);
  // With false only this seat gets a robot, not every empty one.
  const addRobot = () => net.ReqTableEnterRobot(false, seat);
  const changeLock = () => net.ReqTableChangeSeatStatus(seat, !isLock);

  const isHost = TableDataMgr.instance.selfIsHost;
  const isTaken = userid !== 0;
  const isFree = !isTaken && !isLock;
  // The order is the order on the screen. For the host a free seat yields four entries, for a
  // guest one. TableMenuViewMobie has places for at most four, so a fifth for the same seat needs
  // a new row in its SEAT_SLOTS.
  const offers: [isOffered: boolean, title: string, shortTitle: string, action: () => void][] = [
    [isTaken && isHost, words_ch.TableMenuView, words_ch.TableMenuViewMobie5, leave],
    [isTaken && !UserDataMgr.isRobot(userid), words_ch.TableMenuView1, words_ch.TableMenuViewMobie6, checkUserInfo],
    [!isTaken && isLock, words_ch.TableMenuView2, words_ch.TableMenuViewMobie, changeLock],
    [isFree && isHost, words_ch.TableMenuView3, words_ch.TableMenuViewMobie1, invatePlayer],
    [isFree, words_ch.TableMenuView4, words_ch.TableMenuViewMobie2, changeSeat],
    [isFree && isHost, words_ch.TableMenuView5, words_ch.TableMenuViewMobie3, addRobot],
    [isFree && isHost, words_ch.TableMenuView6, words_ch.TableMenuViewMobie4, changeLock],
  ];
  return offers
    .filter(([isOffered]) => isOffered)
    .map(([, title, shortTitle, action]) => ({ title: short ? shortTitle : title, action }));
}

/**
 * Without a known mode there is nothing to invite to, and no window opens.
 */
function invatePlayer() {
  const mode = TableDataMgr.gameModeData;
  if (mode) WinMgr.showWin(WinMgr.LADDERINVITEWIN, WinMgr.None, mode.ModeId);
}
