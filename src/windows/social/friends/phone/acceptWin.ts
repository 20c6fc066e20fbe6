/*
 * Lists those who ask to be friends, by giving UserPopWin the users and the text for an empty
 * list. Opening it counts as having seen the requests, and while it is open the list follows
 * NOTIFY_UPADTEACCEPTLIST.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { UserPopWin } from './userPopWin.ts';

/** Those who ask to be friends. */
export class AcceptWin extends UserPopWin {
  override isFullScreen = true;
  protected override readonly emptyText = words_ch.AcceptWin;

  override show() {
    super.show();
    SocialDataMgr.instance.clearAcceptFriendFlag();
    // Comes after the flag is cleared, so that whoever hears it reads the new state.
    GameCore.emitWarning(UserDataWarningType.friend);
    GameCore.on(GameCore.NOTIFY_UPADTEACCEPTLIST, this.updateList, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDREQUESTREPLY, this.onReplied, this);
  }
  protected override getUsers() {
    return SocialDataMgr.instance.getAcceptListDataArr();
  }
  private onReplied({ error_code, agree }: cmsg.CRespFriendRequestReply) {
    // A refusal goes through without a message.
    if (!error_code && agree) GameCore.addActionInfo(words_ch.social_addSucces);
  }
}
