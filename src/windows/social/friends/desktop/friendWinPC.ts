import type { Component, Label, Node } from '#engine';
import { ProtoBufId } from '#proto';
import type { SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { AcceptContentCtrl } from './acceptContentCtrl.ts';
import type { ChatContentCtrl } from './chatContentCtrl.ts';
import type { FriendGroups } from './friendGroups.ts';
import type { SearchContentCtrl } from './searchContentCtrl.ts';

/** Leaves the chat panel free. */
const BESIDE_CHAT = 184;

/** A desktop's friends: everybody whom the player knows, and beside them a talk, the requests or the search. */
export class FriendWinPC extends BaseWindow {
  /** What can be dragged. */
  targetNode!: Node;
  groups!: FriendGroups;
  mainNode!: Node;
  /** Stands in the place of the main pane while that is hidden. */
  idleNode!: Node;
  titleView!: Label;
  chatView!: ChatContentCtrl;
  accpet!: AcceptContentCtrl;
  search!: SearchContentCtrl;

  override block = false;
  override updateCurrency = false;
  protected override _showChat = true;

  override show() {
    AudioMgr.inst.playUIOpen();
  }
  override start() {
    this.targetNode.x = BESIDE_CHAT;
    const { groups } = this;
    const { NOTIFY_UPDATESOCIALLIST, NOTIFY_UPADTEBLACKLIST, NOTIFY_UPDATESTRANSLIST } = GameCore;
    for (const event of [NOTIFY_UPDATESOCIALLIST, NOTIFY_UPADTEBLACKLIST, NOTIFY_UPDATESTRANSLIST])
      GameCore.on(event, this.onPlayersChanged, this);
    GameCore.on(GameCore.NOTIFY_PC_SOCIALLIST, this.onListsChanged, this);
    // After a reconnect there are new entries.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYFRIENDDATA, this.onListsChanged, this);
    groups.node.on('chosen', this.updateChatView, this);
    SocialDataMgr.instance.updateRecordList();
    groups.open();
    if (groups.chosen) this.updateChatView();
    else this.showMain(false);
  }

  updateAcceptList() {
    this.showPane(this.accpet, words_ch.FriendWinPC);
    this.accpet.show();
  }
  updateSeachView() {
    this.showPane(this.search, words_ch.FriendWinPC1);
    this.search.show();
  }
  private updateChatView() {
    // The pane reads what it shows: it must not begin with the partner before.
    this.chatView.setSelectData(this.groups.chosen);
    this.showPane(this.chatView, this.partnerName);
  }
  private get partnerName(): string {
    return this.groups.chosen?.userInfo.nickname ?? '';
  }

  onClickMainView() {
    this.showMain(!this.mainNode.active);
  }
  private showPane(shown: Component, title: string) {
    this.showMain(true);
    for (const pane of [this.chatView, this.accpet, this.search]) pane.node.active = pane === shown;
    this.titleView.text = title;
  }
  private showMain(isShown: boolean) {
    this.mainNode.active = isShown;
    ViewUtil.markEmpty(this.idleNode, !isShown, words_ch.ChatPubilcView2);
    if (!isShown) for (const pane of [this.chatView, this.accpet, this.search]) pane.node.active = false;
  }

  /** The partner may have another name now, or his first: a stranger's comes after his words. */
  private onPlayersChanged(list?: SocialViewType, userId?: number) {
    this.groups.refreshItem(list, userId);
    if (this.chatView.node.active) this.titleView.text = this.partnerName;
  }
  /** Nobody talks on with somebody who is gone. */
  private onListsChanged() {
    this.groups.refreshList();
    if (!this.chatView.node.active) return;
    if (this.groups.chosen) this.chatView.setSelectData(this.groups.chosen);
    else this.showMain(false);
  }
}
