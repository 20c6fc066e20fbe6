/*
 * Shows one player of a desktop group, with a button whose meaning depends on the group. setData
 * stores the entry and the group before refreshUI draws from them, so refreshUI can be called
 * again alone. Clicks read the same stored state: in the Black group the button opens the question
 * about unblocking, elsewhere it sends a friend request.
 */
import type { InputEvent, Node } from '#engine';
import { ProtoBufId } from '#proto';
import { SocialViewType, type UserEntry } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { WarningComponent } from '#src/ui/display/warningComponent.ts';
import type { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { SocialitemPC } from './socialitemPC.ts';

/** A player of a group. */
export class SocialUserItemPC extends SocialitemPC {
  social!: SocialUserItem;
  /** Asks him to be a friend, or takes him off the blacklist. */
  btnAdd!: CommonBtn;
  selectNode!: Node;
  /** Lit while he has written something that the player hasn't read. */
  unread!: WarningComponent;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDREQUEST);

  setData(entry: UserEntry, type: SocialViewType) {
    this.mData = entry;
    this.type = type;
    this.refreshUI();
  }
  set selected(isSelected: boolean) {
    this.selectNode.active = isSelected;
  }

  override refreshUI() {
    const { mData: entry, type } = this;
    // A row that has no entry yet is left as it is.
    if (!entry) return;
    const isFriend = SocialDataMgr.instance.isFriend(entry.userId);
    const { privatemessage, privateOthermessage } = UserDataWarningType;
    // The kind of warning follows friendship and not the group: a friend listed under Recent still
    // uses privatemessage.
    this.unread.setData(isFriend ? privatemessage : privateOthermessage, entry.userId);
    this.social.setData(entry.userInfo, entry.userId, entry.onlineInfo);
    const isBlocked = type === SocialViewType.Black;
    // A blocked player has the button in any case. Elsewhere friends go without it, so under
    // Recent a stranger shows it and a friend doesn't.
    this.btnAdd.node.active = isBlocked || !isFriend;
    this.btnAdd.labelstring = isBlocked ? words_ch.SocialUserInfoItemPC2 : words_ch.SocialUserInfoItemPC1;
  }
  override isInViewRect() {
    this.social.onSeen();
  }

  onClickUserInfo(event: InputEvent) {
    // mId is 0 until an entry is set, and then no tips open.
    if (this.mId) TipsMgr.showMousePCTips(this.mId, event);
  }
  onClickButton() {
    if (this.type === SocialViewType.Black) ViewUtil.showBlockRemoveConfirm(this.mId);
    else this.request.send(() => WebSocketMgr.instance.ReqFriendAdd(this.mId));
  }
}
