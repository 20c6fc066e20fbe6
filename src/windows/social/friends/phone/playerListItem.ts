import { Component, type Label } from '#engine';
import type { UserEntry } from '#src/data/social/friendData.ts';
import { showPresence } from '#src/ui/player/presence.ts';
import type { SocialUserItem } from '#src/ui/player/socialUserItem.ts';

/** What the rows of a phone's lists of players have in common: who it is, and what he is doing. */
export abstract class PlayerListItem extends Component {
  social!: SocialUserItem;
  lbStatus!: Label;

  protected get userId(): number {
    return this.social.mId;
  }

  protected showPlayer(entry: UserEntry, words: Parameters<typeof showPresence>[2]) {
    this.social.setData(entry.userInfo, entry.userId, entry.onlineInfo);
    showPresence(this.lbStatus, entry, words);
  }

  isInViewRect() {
    this.social.onSeen();
  }
}
