import { Component } from '#engine';
import type { SocialViewType, UserEntry } from '#src/data/social/friendData.ts';

/** A row of the desktop's groups of players: a group's title, or one of its players. */
export abstract class SocialitemPC extends Component {
  /** The group. */
  type: SocialViewType | undefined;
  mData: UserEntry | undefined;

  /** Of the player; 0 for a title. */
  get mId(): number {
    return this.mData?.userId ?? 0;
  }

  isInViewRect() {}
  abstract refreshUI(): void;
}
