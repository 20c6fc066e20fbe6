/*
 * Draws a player's row on the phone, with buttons that depend on whether he is a friend, and acts
 * on the id that the row shows.
 */
import type { Node } from '#engine';
import type { SocialData } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { AddFriendBtn } from '#src/ui/player/addFriendBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { PlayerListItem } from './playerListItem.ts';

/** A friend, or somebody who may become one. */
export class SocialItem extends PlayerListItem {
  /** What can be done with a friend. */
  friendButtons!: Node;
  add!: AddFriendBtn;

  setData(entry: SocialData) {
    this.showPlayer(entry, { ago: words_ch.SocialItem1, busy: words_ch.user_statu_3, unknown: words_ch.SocialItem2 });
    // Either source is enough: an entry made from a search reply is a new one, so the manager is
    // asked as well.
    this.friendButtons.active = entry.isFriend || SocialDataMgr.instance.isFriend(entry.userId);
    this.add.setData(entry);
  }

  onClickChat() {
    ViewUtil.showPrivateChatWin(this.userId);
  }
  onClickDelete() {
    // Only asks; the friend is removed after the player confirms.
    ViewUtil.showRemoveFriendConfirm(this.userId);
  }
}
