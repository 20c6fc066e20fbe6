/*
 * Lists the blocked players, by giving UserPopWin the users and the text for an empty list. The
 * rows follow NOTIFY_UPADTEBLACKLIST, while the two replies from the server serve only to tell the
 * player that blocking or unblocking has worked.
 */
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { UserPopWin } from './userPopWin.ts';

/** Those whom the player has blocked. */
export class BlockWin extends UserPopWin {
  override isBlur = true;
  protected override readonly emptyText = words_ch.BlockWin;

  override show() {
    super.show();
    GameCore.on(GameCore.NOTIFY_UPADTEBLACKLIST, this.updateList, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDBLACKLISTADD, this.onAdded, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDREMOVE, this.onRemoved, this);
  }
  protected override getUsers() {
    return SocialDataMgr.instance.getBlackListDataArr();
  }
  private onAdded({ error_code }: cmsg.CRespFriendBlacklistAdd) {
    if (!error_code) GameCore.addActionInfo(words_ch.social_blackAdd);
  }
  private onRemoved({ error_code, group_type }: cmsg.CRespFriendRemove) {
    // The reply names the group that somebody was removed from, and only a removal from the
    // blacklist earns this message.
    const isUnblocked = group_type === gamedef.FriendGroupType.FRIEND_GROUP_TYPE_BLACKLIST;
    if (!error_code && isUnblocked) GameCore.addActionInfo(words_ch.social_blackRemove);
  }
}
