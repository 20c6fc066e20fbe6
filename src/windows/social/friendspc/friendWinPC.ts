/*
 * Joins the list of groups to a side area that shows one of three panes: the talk, the requests or
 * the search. A choice in the groups comes back as "chosen" and opens the talk with that player.
 * Social events go to the groups, and two of them also pass through this window, because the open
 * talk depends on the same data. The listeners are in place before the groups are first read.
 */
import type { Component, Label, Node } from '#engine';
import { ProtoBufId } from '#proto';
import type { SocialViewType, UserEntry } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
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
  titleView!: Label;
  chatView!: ChatContentCtrl;
  accpet!: AcceptContentCtrl;
  search!: SearchContentCtrl;

  override block = false;
  override updateCurrency = false;
  protected override _showChat = true;

  private selectData: UserEntry | undefined;

  override show() {
    AudioMgr.inst.playUIOpen();
  }
  override start() {
    this.targetNode.x = BESIDE_CHAT;
    const { groups } = this;
    // What these events carry arrives as refreshItem's type and user id; an event without
    // arguments makes it read all groups again.
    for (const event of [GameCore.NOTIFY_UPDATESOCIALLIST, GameCore.NOTIFY_UPADTEBLACKLIST])
      GameCore.on(event, groups.refreshItem, groups);
    GameCore.on(GameCore.NOTIFY_UPDATESTRANSLIST, this.onStrangerKnown, this);
    GameCore.on(GameCore.NOTIFY_PC_SOCIALLIST, groups.refreshList, groups);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYFRIENDDATA, this.onListsRestored, this);
    groups.node.on('chosen', this.updateChatView, this);
    // Comes before the groups are opened, since they read their users there.
    SocialDataMgr.instance.updateRecordList();
    const { firstFriend } = groups;
    groups.open(firstFriend);
    // Opening the groups marks the first friend but emits nothing, so the talk is opened by hand.
    // Without friends the side area stays hidden until a pane is asked for.
    if (firstFriend) this.updateChatView(firstFriend);
    else this.mainNode.active = false;
  }

  updateAcceptList() {
    // The pane is made active first and filled afterwards.
    this.showPane(this.accpet, words_ch.FriendWinPC);
    this.accpet.show();
  }
  updateSeachView() {
    this.showPane(this.search, words_ch.FriendWinPC1);
    this.search.show();
  }
  private updateChatView(partner: UserEntry) {
    this.selectData = partner;
    this.showPane(this.chatView, partner.userInfo.nickname ?? '');
    this.chatView.setSelectData(partner);
  }
  private showPane(pane: Component, title: string) {
    this.mainNode.active = true;
    // Hiding all three first leaves exactly one pane visible, whichever was open before.
    this.hidePanes();
    pane.node.active = true;
    this.titleView.text = title;
  }

  onClickMainView() {
    this.mainNode.active = !this.mainNode.active;
    // The panes are switched off too, not just covered by their parent: onStrangerKnown and
    // onListsRestored take an active chat node as the sign that a talk is open.
    if (!this.mainNode.active) this.hidePanes();
  }
  private hidePanes() {
    for (const pane of [this.chatView, this.accpet, this.search]) pane.node.active = false;
  }

  /** The name of somebody who has written for the first time comes after his words. */
  private onStrangerKnown(list: SocialViewType, userId: number) {
    this.groups.refreshItem(list, userId);
    // The title is set from the partner of the open talk, whoever the news is about. Under another
    // pane it must stay, as it then names that pane.
    if (this.chatView.node.active && this.selectData) this.titleView.text = this.selectData.userInfo.nickname ?? '';
  }
  /** After a reconnect there are new entries. */
  private onListsRestored() {
    SocialDataMgr.instance.updateRecordList();
    this.groups.refreshList();
    // The entry held so far dates from before the reconnect, so it is looked up again by its id.
    // If it isn't found, or no talk is open, the panes stay as they are.
    const partner = this.selectData && SocialDataMgr.instance.getSocialData(this.selectData.userId);
    if (partner && this.chatView.node.active) this.updateChatView(partner);
  }
}
