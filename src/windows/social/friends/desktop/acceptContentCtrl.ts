/*
 * Lists the players who ask to be friends, and reports a successful acceptance with a message. The
 * list is read again from SocialDataMgr on show and on each notice that it has changed; the
 * listeners live from onEnable to onDisable.
 */
import { Component } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { fillWithPlayers } from './playerRows.ts';

/** Those who ask to be friends. */
export class AcceptContentCtrl extends Component {
  ctrl!: ListViewCtrl;

  override onEnable() {
    GameCore.on(GameCore.NOTIFY_UPADTEACCEPTLIST, this.refreshList, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDREQUESTREPLY, this.onReplied, this);
  }
  override onDisable() {
    GameCore.removeAll(this);
    WebSocketMgr.instance.removeAll(this);
  }

  show() {
    // Cleared before the warning is emitted, so that whoever redraws on it finds the flag already
    // down.
    SocialDataMgr.instance.clearAcceptFriendFlag();
    GameCore.emitWarning(UserDataWarningType.friend);
    this.refreshList();
  }

  private refreshList() {
    const users = SocialDataMgr.instance.getAcceptListDataArr();
    fillWithPlayers(this.ctrl, users);
    ViewUtil.markEmpty(this.ctrl.node, !users.length, words_ch.AcceptContentCtrl);
  }
  private onReplied({ error_code, agree }: cmsg.CRespFriendRequestReply) {
    // A declined request and a failed reply pass without a message.
    if (!error_code && agree) GameCore.addActionInfo(words_ch.social_addSucces);
  }
}
