/*
 * Shows one of four lists of players at a time, with a search box and recommendations. Tab
 * changes, notices about lists and reconnects lead to updateView, which builds the rows anew from
 * SocialDataMgr for currentViewType. The first fill is delayed for the entrance; before it, a tab
 * change is only remembered and a reconnect draws nothing. A successful search opens a window of
 * its own, which reports back through NOTIFY_FRIENDWINUPDATE when it closes.
 */
import type { EditBox, Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { type SocialData, SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { searchPlayer } from '../searchPlayer.ts';
import { SocialItem } from './socialItem.ts';

const { Friend, Recent, StrangerRecommon, Nearby, All } = SocialViewType;

const TABS = [
  { label: words_ch.social_title1, value: Friend },
  { label: words_ch.social_title2, value: Recent },
  { label: words_ch.social_title3, value: StrangerRecommon },
  { label: words_ch.social_title4, value: Nearby },
];

/** Seconds after the opening. Drawn for the first time and all in one frame, they would make it stall. */
const ENTRANCE = { controls: 0.05, list: 0.1, fade: 0.15 };

/** A phone's friends, and where to find new ones. */
export class FriendWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;
  /** Above the list. */
  controls!: Node;
  /** The box, its button and the next batch of recommendations. */
  searchBar!: Node;
  editNameOrId!: EditBox;
  changNode!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  /**
   * Agrees with tab 0 of TABS, which start() selects.
   */
  private currentViewType = Friend;
  /**
   * Turns true with the first updateView and stays so.
   */
  private isFilled = false;
  private readonly search = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDSEARCH);
  private readonly recommendation = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDRECOMMENDLIST);

  override show() {
    AudioMgr.inst.playUIOpen();
    GameCore.on(GameCore.NOTIFY_UPADTEBLACKLIST, this.onListChanged, this);
    GameCore.on(GameCore.NOTIFY_UPDATESOCIALLIST, this.onListChanged, this);
    GameCore.on(GameCore.NOTIFY_FRIENDWINUPDATE, this.updateView, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDSEARCH, this.onFound, this);
    // After a reconnect the lists come anew.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYFRIENDDATA, this.prepareLists, this);
  }
  override start() {
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    SocialDataMgr.instance.updateRecordList();
    // Nothing is filled yet, so this draws no rows and at most asks for recommendations.
    this.prepareLists();
    this.tabGroup.init(TABS, 0, false);
    ViewUtil.fadeIn(this.controls, ENTRANCE.controls, ENTRANCE.fade);
    this.scheduleOnce(this.updateView, ENTRANCE.list);
  }
  override onDestroy() {
    super.onDestroy();
    SocialDataMgr.instance.removeAddedAll();
  }

  onClickSearchPlayer() {
    this.search.send(() => searchPlayer(this.editNameOrId.text));
  }
  onClickChangeRecommon() {
    this.recommendation.send(() => WebSocketMgr.instance.ReqFriendRecommendList());
  }
  onClickBlock() {
    WinMgr.showWin(WinMgr.BLOCKWIN, WinMgr.None);
  }
  onClickAccept() {
    WinMgr.showWin(WinMgr.ACCEPTFRIEND, WinMgr.None);
  }

  private prepareLists() {
    // Checked beforehand, so that opening the window or reconnecting during the wait neither sends
    // a request nor shows a toast.
    if (SocialDataMgr.instance.isCanRecommon(false)) this.onClickChangeRecommon();
    if (this.isFilled) this.updateView();
  }

  private onTabChanged(list: SocialViewType) {
    this.currentViewType = list;
    // The first list has an entrance of its own.
    if (!this.isFilled) return;
    // The tabs share one list view, and the place reached in the former list means nothing in the
    // next.
    this.ctrl.scrollToTop();
    this.updateView();
  }
  private onListChanged(list?: SocialViewType) {
    // While Friend is shown, a notice for StrangerRecommon rebuilds nothing, but one for All does.
    if (list === All || list === this.currentViewType) this.updateView();
  }
  private onFound(answer: cmsg.CRespFriendSearch) {
    // A failed search leaves the text in the box, to be corrected.
    if (answer.error_code) return;
    this.editNameOrId.text = '';
    WinMgr.showWin(WinMgr.SEARCHWIN, WinMgr.None, answer);
  }

  private updateView() {
    const social = SocialDataMgr.instance;
    const list = this.currentViewType;
    this.searchBar.active = list !== Recent;
    this.changNode.active = list === StrangerRecommon;

    const users = social.getSocialDataArr(list);
    // Read before the flag is set, or not even the first fill would have an entrance.
    const isFirst = !this.isFilled;
    this.isFilled = true;
    const text = list === Friend ? words_ch.FriendWin2 : words_ch.FriendWin3;
    ViewUtil.markEmpty(this.ctrl.node, !users.length, text, this.recommendation);
    this.ctrl.removeAllItems(false);
    // Somebody recommended may have become a friend since, and is left out on that tab only: 50
    // players with 2 friends among them give 48 rows. The callback keeps isFirst, so rows of later
    // slices still have their entrance although isFilled is already true.
    this.ctrl.fillInSlices(
      users.filter(({ userId }) => list !== StrangerRecommon || !social.isFriend(userId)),
      (user) => this.addRow(user, isFirst),
    );
  }
  private addRow(user: SocialData, fadesIn: boolean) {
    const row = ViewUtil.createPrefabNode('prefabs/win/social/mobie/socialItem')?.component(SocialItem);
    // Without the prefab or its component this player is skipped, and the others still get their
    // rows.
    if (!row) return;
    row.setData(user);
    this.ctrl.addItem(row.node, SocialItem);
    // The length is taken after addItem, so it counts this row too. Inactive rows have no
    // entrance.
    if (fadesIn && row.node.active) dealIn(row.node, this.ctrl.items.length);
  }
}
