/*
 * Lists the player's friends, each in a row that can be marked as invited, and offers one
 * invitation to everybody at the price of an item. `show` subscribes and takes the first count of
 * that item; `start` fills the list and asks the server for details that a friend lacks. From then
 * on replies mark rows, and item events repeat the count, whose drop is reported to the player as
 * a sent invitation.
 */
import { Animation, type Label, log } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { hasDetails, type SocialData } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { LadderInviteItem } from './ladderInviteItem.ts';

const { ChatMsgTeamInvite, ChatMsgTableInvite } = gameconf.ChatMsgType;
const MOST_SHOWN = 99;

/** The item that an invitation of that kind to everybody costs. */
function speakerFor(type: gameconf.ChatMsgType): number | undefined {
  const itemId = SocialDataMgr.getInviteConfig(type)?.ItemReq;
  // A missing entry and an `ItemReq` of 0 count alike: both are logged, and both callers stop at a
  // falsy id.
  if (!itemId) log.error('找不到配置');
  return itemId;
}

/** The side panel from which the player invites to his room, or else to his team. */
export class LadderInviteWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  speakers!: Label;

  override hideBanner = true;
  protected override _showChat = true;

  private modeId = 0;
  private speakerId = 0;
  private speakerCount = 0;

  override show(modeId: number) {
    this.modeId = modeId;
    AudioMgr.inst.playUIOpen();
    const net = WebSocketMgr.instance;
    // Room and team end with the line.
    net.on(ProtoBufId.CMSG_CNOTIFYRECONNECTINFO, this.handleClose, this);
    net.on(ProtoBufId.CMSG_CRESPTEAMSENDINVITE, this.onInvited, this);
    net.on(ProtoBufId.CMSG_CRESPTABLESENDINVITE, this.onInvited, this);

    this.speakerId = speakerFor(ChatMsgTeamInvite) ?? 0;
    // Without an item there is nothing to count, so the item events stay unsubscribed; `start`
    // fills the list all the same.
    if (!this.speakerId) return;
    // In a new window `speakerCount` is still 0, which no count undercuts, so this first call sets
    // the label without a message.
    this.countSpeakers();
    GameCore.on(GameCore.UPDATE_ITEM, this.countSpeakers, this);
    GameCore.on(GameCore.DELETE_ITEM, this.countSpeakers, this);
  }

  override start() {
    const friends = SocialDataMgr.instance.getSocialDataArr();
    ViewUtil.markEmpty(this.ctrl.node, !friends.length, words_ch.LadderInviteWin);
    this.ctrl.fillInSlices(friends, (friend) => this.addRow(friend));
  }

  onClickInviteAll() {
    const isTeam = !TableDataMgr.instance.isInTable;
    const itemId = speakerFor(isTeam ? ChatMsgTeamInvite : ChatMsgTableInvite);
    if (!itemId) return;
    if (hasOrOffers({ Id: itemId, Count: 1 })) ViewUtil.showGlobInviateConfirm(this.modeId, isTeam, this);
  }

  /** Not while it slides in: that is the second half of the double tap that has opened it. */
  onClickBeside() {
    if (!this.node.component(Animation)?.playing) this.onClose(true);
  }

  private addRow(friend: SocialData) {
    // The row doesn't wait for the reply: it is built at once from what is known.
    if (!hasDetails(friend)) WebSocketMgr.instance.ReqUserSimpleInfo(friend.userId);
    const row = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderInviteItem')?.component(LadderInviteItem);
    if (!row) return;
    row.setData(friend, this.modeId);
    this.ctrl.addItem(row.node, LadderInviteItem, false, true);
  }

  private onInvited({ error_code, dest_user_id }: { error_code: number; dest_user_id: number }) {
    if (error_code) return;
    // Looked up afresh for each reply, as rows are added in slices; a friend without a row is
    // passed over.
    const rows = this.ctrl.items.map((node) => node.component(LadderInviteItem));
    rows.find((row) => row?.mId === dest_user_id)?.showInvited();
  }

  /** That a speaker has gone is the only sign that everybody has been invited. */
  private countSpeakers() {
    const count = UserDataMgr.getItemCount(this.speakerId);
    if (count < this.speakerCount) GameCore.addActionInfo(words_ch.LadderInviteWin4);
    this.speakerCount = count;
    // Only the label is capped. When 120 speakers become 119 it stays at 99, but the comparison
    // above still sees the drop.
    this.speakers.text = String(Math.min(count, MOST_SHOWN));
  }
}
