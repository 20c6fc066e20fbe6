/*
 * Shows one partner of private talk as a row with an unread badge and a mark for the selected one;
 * setData must come first, as the count is looked up by the stored player.
 */
import type { Label, Node } from '#engine';
import type { SocialData } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { PlayerListItem } from '../../friends/phone/playerListItem.ts';

const MOST_SHOWN = 99;

/** Somebody with whom the player can talk in private. */
export class FriendChatItem extends PlayerListItem {
  /** The badge of the count. */
  unRead!: Node;
  lbUnRead!: Label;
  selectNode!: Node;

  data: SocialData | undefined;

  setData(peer: SocialData) {
    this.data = peer;
    this.showPlayer(peer, { ago: words_ch.FriendChatItem, busy: words_ch.user_statu_3 });
    this.updateUnReadNum();
  }
  set isSelected(isSelected: boolean) {
    this.selectNode.active = isSelected;
  }

  updateUnReadNum() {
    const { data } = this;
    const count = data ? SocialDataMgr.instance.getUnReadPrivateNum(data.userId, data.isFriend) : 0;
    this.unRead.active = count > 0;
    // The text stops at 99, so 150 unread lines show as "99".
    this.lbUnRead.text = String(Math.min(count, MOST_SHOWN));
  }
}
