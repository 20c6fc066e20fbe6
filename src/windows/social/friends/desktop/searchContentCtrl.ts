/*
 * Runs the desktop's search pane. A typed text goes out as a request, and the reply replaces the
 * single result row. Recommendations take another path: the request is sent, and the list is
 * filled from SocialDataMgr once NOTIFY_UPDATESOCIALLIST names StrangerRecommon. The listeners
 * live from onEnable to onDisable, so a pane that is switched off hears neither.
 */
import { Component, type EditBox, type Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { SocialData, SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { searchPlayer } from '../searchPlayer.ts';
import { createPlayerRow, fillWithPlayers } from './playerRows.ts';
import type { SocialUserInfoItemPC } from './socialUserInfoItemPC.ts';

/** Finds players by name or id, and recommends some. */
export class SearchContentCtrl extends Component {
  editNode!: EditBox;
  /** Holds the player who was found. */
  result!: Node;
  /** Says that there is none. */
  noflag!: Node;
  ctrl!: ListViewCtrl;

  private resultItem: SocialUserInfoItemPC | undefined;
  /** What was last searched for. */
  private curStr = '';
  private readonly search = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDSEARCH);
  private readonly recommendation = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDRECOMMENDLIST);

  override onEnable() {
    GameCore.on(GameCore.NOTIFY_UPDATESOCIALLIST, this.refreshRecommon, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDSEARCH, this.onCRespFriendSearch, this);
    // Asked for after the listeners are on, so that the notice which follows can be heard.
    if (SocialDataMgr.instance.isCanRecommon(false)) this.onClickChangeRecommon();
  }
  override onDisable() {
    GameCore.removeAll(this);
    WebSocketMgr.instance.removeAll(this);
  }

  show() {
    this.showResult(undefined);
    this.refreshRecommon(SocialViewType.StrangerRecommon);
  }

  onClickSearchPlayer() {
    const { text } = this.editNode;
    // The same text is held back only while its row is still there; after a miss or a new show()
    // it may be sent again.
    if (text && text === this.curStr && this.resultItem) return;
    const isSent = this.search.send(() => searchPlayer(text)) && this.search.isUnderWay;
    // A text that led to no request under way isn't remembered, and the one before it stays.
    if (isSent) this.curStr = text;
  }
  onClickChangeRecommon() {
    this.recommendation.send(() => WebSocketMgr.instance.ReqFriendRecommendList());
  }

  private refreshRecommon(list?: SocialViewType) {
    // The notice serves other lists too, and those must not refill this one.
    if (list !== SocialViewType.StrangerRecommon) return;
    const users = SocialDataMgr.instance.getSocialDataArr(list, false);
    fillWithPlayers(this.ctrl, users);
    ViewUtil.markEmpty(this.ctrl.node, !users.length, words_ch.FriendWin3, this.recommendation);
  }

  private onCRespFriendSearch({ error_code, user_id, user_base_info }: cmsg.CRespFriendSearch) {
    // After a failed search the typed text stays in the box, and only a success empties it.
    if (error_code) return this.showResult(undefined, true);
    this.editNode.text = '';
    const found = new SocialData(user_id, false);
    found.updateInfo(user_base_info, user_base_info?.user_status);
    this.showResult(found);
  }
  private showResult(found: SocialData | undefined, isMissing = false) {
    // The old row goes first, so there is at most one result. Without a new one the place stays
    // empty, and noflag is lit only if isMissing is true.
    this.resultItem?.node.destroy();
    this.resultItem = found && createPlayerRow(found);
    this.noflag.active = isMissing;
    if (!this.resultItem) return;
    this.result.addChild(this.resultItem.node);
    // This row stands outside ctrl, so it is told here that it is in view.
    this.resultItem.isInViewRect();
  }
}
