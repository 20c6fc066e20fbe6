/*
 * Base of the popups that list players: a subclass supplies the users and the words for an empty
 * list, and updateList turns them into rows. It runs once at the start and again with each friend
 * data notification, reading getUsers afresh each time.
 */
import { ProtoBufId } from '#proto';
import type { UserEntry } from '#src/data/social/friendData.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { showPlayers } from '../showPlayers.ts';
import { SocialPopItem } from './socialPopItem.ts';

/** A list over the friends window, which is drawn anew when the list closes. */
export abstract class UserPopWin extends BaseWindow {
  ctrl!: ListViewCtrl;

  override hideBanner = true;

  protected abstract readonly emptyText: string;

  protected abstract getUsers(): UserEntry[];

  override show() {
    AudioMgr.inst.playUIOpen();
    // After a reconnect the lists come anew.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYFRIENDDATA, this.updateList, this);
  }
  override start() {
    this.updateList();
  }
  override handleClose() {
    super.handleClose();
    GameCore.emit(GameCore.NOTIFY_FRIENDWINUPDATE);
  }

  protected updateList() {
    const users = this.getUsers();
    ViewUtil.markEmpty(this.ctrl.node, !users.length, this.emptyText);
    // While the same players stand in the same order, showPlayers only gives the rows new data; if
    // one differs, it empties the list and fills it again.
    showPlayers(this.ctrl, users, SocialPopItem, 'prefabs/win/social/mobie/socialPopItem');
  }
}
