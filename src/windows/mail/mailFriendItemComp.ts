/*
 * Shows one friend through its `SocialUserItem` and can be marked as selected; the friend's id is
 * read back from that item, not kept here a second time.
 */
import { Component, type Node } from '#engine';
import type { SocialData } from '#src/data/social/friendData.ts';
import type { SocialUserItem } from '#src/ui/player/socialUserItem.ts';

/** A friend to whom the player can write. */
export class MailFriendItemComp extends Component {
  selectedNode!: Node;
  player!: SocialUserItem;

  get mid(): number {
    return this.player.mId;
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  setData({ userInfo, userId, onlineInfo }: SocialData) {
    this.player.setData(userInfo, userId, onlineInfo);
  }
}
