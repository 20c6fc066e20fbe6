/*
 * Shows one partner's shortened name in a colour by gender, and hands that partner to a callback
 * when the tab is closed.
 */
import { Component, type Label, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { SocialData } from '#src/data/social/friendData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';

const NAME_LENGTH = 4;

/** The tab of somebody with whom the player talks in private. */
export class PrivateChatItemPC extends Component {
  nickLab!: Label;
  selectedNode!: Node;

  mData: SocialData | undefined;
  private closeCb: ((partner: SocialData) => void) | undefined;

  setCloseCb(callback: (partner: SocialData) => void) {
    this.closeCb = callback;
  }

  /** The name may come later than the partner. */
  setData(partner: SocialData) {
    // Kept for onClickClose, which passes on this very entry.
    this.mData = partner;
    const { nickname, gender } = partner.userInfo;
    this.nickLab.text = StringUtils.formatName(nickname ?? '', NAME_LENGTH);
    this.nickLab.color = UserDataMgr.instance.getUserNameColor(gender);
  }
  select() {
    // There is no counterpart that unselects: PrivatePartners makes new tabs whenever its list or
    // partner changes.
    this.selectedNode.active = true;
  }

  onClickClose() {
    const { closeCb, mData } = this;
    if (!closeCb || !mData) return;
    // Dropped before it is called, so a second click on the same tab does nothing.
    this.closeCb = undefined;
    AudioMgr.inst.playClick();
    closeCb(mData);
  }
}
