/*
 * Shows one player's profile in four tabs that share a single record. `show` settles whose profile
 * it is, and `start` then takes one of two ways: the player's own record is built at once and kept
 * up to date by game events, while another player's is requested and the tabs wait for the answer.
 * Either way the record has to be there before `initTabs`, because `onTabChanged` does nothing
 * without it. News is written into that same record, and the visible tab is redrawn.
 */
import type { Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { ownDetail } from './ownDetail.ts';
import type { PlayerDetail, ProfileTab } from './profileTab.ts';

/** A key of its own for the sum of all counts, which only the stores of the player himself have. */
function addTotal(counts: Record<number, number>) {
  // The old sum has to go first or it would be counted again: { 1: 2, 2: 3 } gives 5 under key 0,
  // and a second call would otherwise give 10.
  delete counts[0];
  counts[0] = Object.values(counts).reduce((sum, count) => sum + count, 0);
}

/** Besides his record itself. */
const OWN_NEWS = [
  GameCore.NOTIFY_UPDATE_EXP,
  GameCore.NOTIFY_UPDATEVIPEXP,
  GameCore.NOTIFY_UPDATETITLE,
  GameCore.NOTIFY_UPDATEHERO,
  GameCore.NOTIFY_UPDATESKIN,
  GameCore.NOTIFY_UPDATEBUILDCARD,
];

/** All about one player, by default the player himself. */
export class UserInfoWin extends BaseWindow {
  /**
   * These values are also the positions of the labels in `initTabs`, so both must keep the same
   * order.
   */
  readonly INFO = 0;
  readonly BATTLE = 1;
  readonly TITLE = 2;
  readonly SEASON = 3;

  tabGroup!: TabGroup;
  userInfoViewCtrl!: ProfileTab;
  userBattleInfoCtrl!: ProfileTab;
  userTitleCtrl!: ProfileTab;
  userLadderCtrl!: ProfileTab;
  /** Lies behind all tabs but the first, which has a picture of its own. */
  ground!: Node;

  override black = 'popup/bg/bg/spriteFrame';
  override isFullScreen = true;
  override hideBanner = true;

  private _userId = 0;
  /**
   * Undefined until the record is there, which also tells `onDetail` and `onDataRestored` whether
   * an answer is still awaited.
   */
  private _userDetailData: PlayerDetail | undefined;
  private readonly tabViewmap = new Map<number, ProfileTab>();
  private _selectedTabview: ProfileTab | undefined;

  private get isOwn(): boolean {
    return this._userId === GameCore.myUserData?.userId;
  }

  /**
   * An id of 0 or none means the player himself. This has to run before `start`, which chooses its
   * way by the id.
   */
  override show(userId = 0) {
    AudioMgr.inst.playUIOpen();
    this._userId = userId || (GameCore.myUserData?.userId ?? 0);
  }

  override start() {
    GameCore.onDataRestored(this.onDataRestored, this);
    if (!this.isOwn) {
      // The listener is in place before the request goes out.
      WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSERDETAILINFO, this.onDetail, this);
      WebSocketMgr.instance.ReqUserInfo(this._userId);
      return;
    }
    GameCore.listenUserInfo(0, this.onOwnDataChanged, this);
    for (const event of OWN_NEWS) GameCore.on(event, this.onOwnDataChanged, this);
    GameCore.on(GameCore.NOTIFY_GAMERECORD, this.onGameRecords, this);
    // Comes before `initTabs`, or the first tab would find no record and stay empty.
    this._userDetailData = ownDetail();
    this.initTabs();
  }

  // ---- tabs ----

  private initTabs() {
    this.tabViewmap.set(this.INFO, this.userInfoViewCtrl);
    this.tabViewmap.set(this.BATTLE, this.userBattleInfoCtrl);
    this.tabViewmap.set(this.TITLE, this.userTitleCtrl);
    this.tabViewmap.set(this.SEASON, this.userLadderCtrl);
    // Registered before `init` below, so that the selection of the first tab already reaches the
    // handler.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    const labels = [words_ch.userinfo_tab_0, words_ch.userinfo_tab_1, words_ch.userinfo_tab_2, words_ch.userinfo_tab_3];
    this.tabGroup.init(
      labels.map((label, value) => ({ label, value })),
      0,
      false,
    );
  }

  private onTabChanged(tab: number) {
    const view = this.tabViewmap.get(tab);
    // Choosing the open tab again changes nothing, and without a record no tab is opened.
    if (!view || !this._userDetailData || view === this._selectedTabview) return;
    this._selectedTabview?.hide();
    this._selectedTabview = view;
    this.ground.active = tab !== this.INFO;
    // Hands over the shared record itself, so a tab that was hidden during news gets the current
    // state when it is chosen.
    view.init(this._userDetailData);
  }

  // ---- another player ----

  private onDetail({ error_code, info }: cmsg.CRespUserDetailInfo) {
    if (error_code) return GameCore.addActionInfo(words_ch.UserInfoWin + error_code);
    // It may be the answer that a closed profile has left behind.
    if (!info || info.info?.user_id !== this._userId || this._userDetailData) return;
    const { hero_collection, skin_collection, build_card_collection } = info;
    // Done before any tab sees the record, so the sums under key 0 are there as in the player's
    // own.
    for (const counts of [hero_collection, skin_collection, build_card_collection]) addTotal(counts);
    this._userDetailData = info;
    this.initTabs();
  }

  // ---- news of the player himself ----

  private onOwnDataChanged() {
    if (!this._userDetailData || !GameCore.myUserData?.baseInfo) return;
    // Fills the existing object instead of replacing it. Hidden tabs need no redrawing here, as
    // they are initialised again when chosen.
    Object.assign(this._userDetailData, ownDetail());
    this._selectedTabview?.updateView();
  }
  private onGameRecords() {
    if (!this._userDetailData) return;
    // Stored whichever tab is open; the redraw is needed just while the battle tab is visible.
    this._userDetailData.game_records = UserDataMgr.instance.myGameRecord ?? [];
    if (this._selectedTabview === this.userBattleInfoCtrl) this.userBattleInfoCtrl.updateView();
  }
  /** The pages keep their record, so it takes in the new ones. */
  private onDataRestored() {
    if (this.isOwn) this.onOwnDataChanged();
    else if (!this._userDetailData) WebSocketMgr.instance.ReqUserInfo(this._userId);
  }
}
