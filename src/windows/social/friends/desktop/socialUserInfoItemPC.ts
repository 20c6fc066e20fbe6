import { Component, type Node } from '#engine';
import { ProtoBufId } from '#proto';
import { SocialData, type UserEntry } from '#src/data/social/friendData.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { AddFriendBtn } from '#src/ui/player/addFriendBtn.ts';
import type { SocialUserItem } from '#src/ui/player/socialUserItem.ts';

/** Somebody who may become a friend: he asks for it himself, or the player can ask him. */
export class SocialUserInfoItemPC extends Component {
  social!: SocialUserItem;
  add!: AddFriendBtn;
  /** Agrees to his request, or refuses it. */
  answers!: Node;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDREQUESTREPLY);

  setData(entry: UserEntry) {
    // Here nobody is grey: one can ask people who are away.
    this.social.setData(entry.userInfo, entry.userId);
    const canBeAsked = entry instanceof SocialData;
    this.answers.active = !canBeAsked;
    this.add.node.active = canBeAsked;
    if (canBeAsked) this.add.setData(entry);
  }
  isInViewRect() {
    this.social.onSeen();
  }

  onClickAgree() {
    this.reply(true);
  }
  onClickReject() {
    this.reply(false);
  }
  private reply(agrees: boolean) {
    AudioMgr.inst.playClick();
    this.request.send(() => WebSocketMgr.instance.ReqFriendApplyOpt(agrees, this.social.mId));
  }
}
