/*
 * One kind of row serves both requests and blocked players. The class of the entry given to
 * setData decides which it is, and that choice sets the button's words, whether agreeing is
 * offered, and later what a click on the remove button sends. Both click handlers go through one
 * shared request object, which is built with the reply ids of both kinds of request.
 */
import { gamedef, ProtoBufId } from '#proto';
import { BlackUserData, type UserEntry } from '#src/data/social/friendData.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PlayerListItem } from './playerListItem.ts';

const { FRIEND_GROUP_TYPE_BLACKLIST } = gamedef.FriendGroupType;

/** Somebody who asks to be a friend, or who is blocked. */
export class SocialPopItem extends PlayerListItem {
  /** Refuses him, or takes him off the blacklist. */
  btnRemove!: CommonBtn;
  btnAgree!: CommonBtn;

  private isBlocked = false;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDREQUESTREPLY, ProtoBufId.CMSG_CRESPFRIENDREMOVE);

  setData(entry: UserEntry) {
    // Kept for onClickRemove, which must send a different request for a blocked player than for an
    // applicant.
    this.isBlocked = entry instanceof BlackUserData;
    this.btnRemove.labelstring = this.isBlocked ? words_ch.SocialPopItem : words_ch.SocialPopItem1;
    this.btnAgree.node.active = !this.isBlocked;
    this.showPlayer(entry, { busy: words_ch.SocialPopItem5, unknown: words_ch.SocialPopItem6 });
  }

  onClickAgree() {
    this.request.send(() => WebSocketMgr.instance.ReqFriendApplyOpt(true, this.userId));
  }
  onClickRemove() {
    const net = WebSocketMgr.instance;
    this.request.send(() =>
      this.isBlocked
        ? net.ReqSocialListRemove(this.userId, FRIEND_GROUP_TYPE_BLACKLIST)
        : net.ReqFriendApplyOpt(false, this.userId),
    );
  }
}
