import { Component } from '#engine';
import type { SocialData } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { PrivateChatItemPC } from './privateChatItemPC.ts';

const MOST = 10;

/** The tabs of those with whom the player has talked last. The node emits "changed" when the player turns to another. */
export class PrivatePartners extends Component {
  ctrlChat!: ListViewCtrl;

  /** The one to whom the player talks; always the first, but for a moment in which nobody is chosen. */
  privateChatData: SocialData | undefined;
  private privateDataArr: SocialData[] = [];

  /** Makes somebody the partner; without `turnsTo` he only gets a tab, and the player's partner stays. */
  add(partner: SocialData, turnsTo: boolean) {
    const others = this.privateDataArr.filter(({ userId }) => userId !== partner.userId);
    const isCurrent = partner.userId === this.privateChatData?.userId;
    const place = turnsTo || isCurrent || !this.privateChatData ? 0 : 1;
    this.privateDataArr = others.toSpliced(place, 0, partner).slice(0, MOST);
    if (turnsTo || isCurrent) this.privateChatData = partner;
    this.updatePrivateList();
  }

  /** Somebody must be there to talk to, if there is anybody. */
  chooseFirst() {
    if (this.privateChatData) return;
    this.privateChatData = this.privateDataArr[0];
    this.updatePrivateList();
  }

  /** The store may have other entries by now, with names or as friends, or none at all. */
  refresh() {
    const { instance: social } = SocialDataMgr;
    // After a reconnect the friends come later.
    const latest = (partner: SocialData | undefined) =>
      partner && (social.getSocialData(partner.userId) ?? (social.isFinshed ? undefined : partner));
    this.privateDataArr = this.privateDataArr.flatMap((partner) => latest(partner) ?? []);
    this.privateChatData = latest(this.privateChatData);
    this.updatePrivateList();
  }

  private updatePrivateList() {
    const { ctrlChat } = this;
    ctrlChat.removeAllItems();
    for (const partner of this.privateDataArr) {
      const tab = ViewUtil.createPrefabNode('prefabs/win/social/pc/privateChatItemPC')?.component(PrivateChatItemPC);
      if (!tab) continue;
      tab.setCloseCb((closed) => this.removePrivateChatData(closed));
      tab.setData(partner);
      if (partner === this.privateChatData) tab.select();
      tab.node.on('touchEnd', () => this.onSelectPrivateData(partner), this);
      ctrlChat.addItem(tab.node);
    }
    ctrlChat.resizeContent();
  }

  private onSelectPrivateData(partner: SocialData) {
    AudioMgr.inst.playClick();
    this.add(partner, true);
    this.node.emit('changed');
  }

  /** What was said stays in the store. */
  private removePrivateChatData({ userId }: SocialData) {
    this.privateDataArr = this.privateDataArr.filter((partner) => partner.userId !== userId);
    if (userId !== this.privateChatData?.userId) return this.updatePrivateList();
    this.privateChatData = this.privateDataArr[0];
    this.updatePrivateList();
    this.node.emit('changed');
  }
}
