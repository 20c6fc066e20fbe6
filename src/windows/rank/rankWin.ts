/*
 * Shows one ranking list at a time, chosen by a column of tabs and by the boxes or land tabs
 * beside the list. Whatever control changes, the way leads to `prepareRankData`, which notes the
 * wish and then either draws what `GameRankMgr` already keeps or sends a request. An answer draws
 * nothing by itself: once its last page is in and it fits the wish, `updateRankView` reads the
 * whole list from `GameRankMgr`. The player's own line goes two ways: a ladder needs a request of
 * its own, while the adventure finds him in the list that was just drawn.
 */
import { Label, type Node } from '#engine';
import { type cmsg, gameconf, type gamedef, ProtoBufId } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { GameRankMgr } from '#src/data/gameRankMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { OwnLadderComp } from './ownLadderComp.ts';
import { RankItemComp } from './rankItemComp.ts';
import { RankPveItemComp } from './rankPveItemComp.ts';
import { type RankTab, RankTabItemComp } from './rankTabItemComp.ts';

const { RLTInvalid, RLTLadder, RLTOGExpelLandProgress, RLTOGExpelMapSpeed } = gameconf.RankingListType;
const { LTNone, LT1V1, LT2V2 } = gameconf.LadderType;

/**
 * The value of a tab is what `isLadder` and `onUserRank` compare with. The adventure carries the
 * type of its first sub-tab there, so the exact type must be taken from `_subSelect` or the wish,
 * not from the tab.
 */
const TABS: readonly RankTab[] = [
  { label: words_ch.rank_type_1, value: RLTLadder },
  {
    label: words_ch.rank_type_2,
    value: RLTOGExpelLandProgress,
    subData: [
      { label: words_ch.rank_subType_1, value: RLTOGExpelLandProgress },
      { label: words_ch.rank_subType_2, value: RLTOGExpelMapSpeed },
    ],
  },
];
const LADDERS = [
  { value: LT1V1, label: words_ch.ladderType_1 },
  { value: LT2V2, label: words_ch.ladderType_2 },
];
/**
 * The values are land ids: they go out as `param1` of the progress ranking and look up the maps of
 * a land.
 */
const LANDS = [
  { value: 1, label: words_ch.rank_land_1 },
  { value: 2, label: words_ch.rank_land_2 },
  { value: 3, label: words_ch.rank_land_3 },
  { value: 4, label: words_ch.rank_land_4 },
];
/**
 * Titles are matched by position with the labels below `titleNode`, so the order here is the order
 * of the columns.
 */
const LADDER_TITLES = [words_ch.rank_title0, words_ch.rank_title1, words_ch.rank_title2, words_ch.rank_title3];
const PVE_TITLES = [
  words_ch.rank_pve_title0,
  words_ch.rank_pve_title1,
  words_ch.rank_pve_title2,
  words_ch.rank_pve_title3,
];
/**
 * Stands in `_subSelect` while the ladders are shown, so that no check for land progress or map
 * speed holds there.
 */
const NO_SUB_TAB = -1;

/**
 * The three fields together identify a list. `param1` is a land id for the progress, a map id for
 * the speed and 0 for a ladder; outside the ladders `ladderType` is `LTNone`.
 */
type Wish = { type: gameconf.RankingListType; ladderType: gameconf.LadderType; param1: number };

/** The best players: on the ladders, and in the adventure by their progress in a land or their speed on a map. */
export class RankWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  /** Ladders, or the maps of a land. */
  rankBox!: ComboBox;
  /** Lands, beside their maps. */
  rankBox1!: ComboBox;
  /** Lands by themselves. */
  tabHorGroup!: TabGroup;
  verLayout!: Node;
  titleNode!: Node;
  /** The player's own line on the ladder. */
  myLadderRankItem!: OwnLadderComp;
  /** The same for the adventure. */
  myPveRankItem!: RankPveItemComp;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private _tabs: RankTabItemComp[] = [];
  private _lastSelectTab: RankTabItemComp | undefined;
  /**
   * The ranking type of the chosen sub-tab, not its index; `selectTab` resets it.
   */
  private _subSelect = 0;
  /**
   * Undefined from the moment a list is asked for until it is drawn; `askIfMissing` takes that for
   * a sign that something is still owed.
   */
  private _currentRankDatas: cmsg.CRespRankList | undefined;
  /**
   * Turns true with the first list that has players and stays so; until then new rows come in with
   * their entrance.
   */
  private isPlayed = false;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPRANKLIST);
  /** The list that the controls stand for; any other that arrives is only kept. */
  private wish: Wish = { type: RLTInvalid, ladderType: LTNone, param1: 0 };

  /**
   * The listeners must stand before `initTabs`: it selects the first tab, and a ladder is asked
   * for only in answer to the `selectedChanged` of the box that this fills.
   */
  protected override init() {
    AudioMgr.inst.playUIEffect('ui_task');
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPRANKLIST, this.onRankList, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSERRANK, this.onUserRank, this);
    GameCore.on(GameCore.NOTIFY_RESIZE_LIST, this.onResize, this);
    GameCore.onDataRestored(this.askAgain, this);
    this.rankBox.node.on('selectedChanged', this.onBoxchanged, this);
    this.rankBox1.node.on('selectedChanged', this.onBoxLandchanged, this);
    this.tabHorGroup.node.on('onTabChanged', this.onTabHorChanged, this);
    this.myLadderRankItem.showPlayer();
    // Until the first answer of the adventure, which tells his place.
    this.myPveRankItem.setEmptyDataView(
      RLTOGExpelLandProgress,
      UserDataMgr.wsqzData.getFinshMapIdByLand(LANDS[0].value),
    );
    this.myPveRankItem.rankLabel.node.active = false;
    this.initTabs();
  }
  override onDestroy() {
    super.onDestroy();
    this._currentRankDatas = undefined;
  }

  // ---- what is to be shown ----

  private get isLadder(): boolean {
    return this._lastSelectTab?.data.value === RLTLadder;
  }

  /**
   * A tab whose prefab can't be made is left out, and the first one that remains gets selected.
   * The land tabs are filled last; should they report their first land while the ladders are on,
   * `onTabHorChanged` ignores it, because `_subSelect` isn't the land progress.
   */
  private initTabs() {
    this._tabs = TABS.flatMap((data) => {
      const tab = ViewUtil.createPrefabNode('prefabs/win/rank/tab_rank')?.component(RankTabItemComp);
      if (!tab) return [];
      tab.init(data);
      tab.node.on('tabRankItem', this.onTabSubChanged, this);
      tab.node.on('tabTouched', this.onTabTouch, this);
      this.verLayout.addChild(tab.node);
      return tab;
    });
    if (this._tabs[0]) this.selectTab(this._tabs[0]);
    this.tabHorGroup.init(LANDS, 0, false);
  }

  /**
   * A touch on the tab that is already chosen serves as a retry: it asks again only if the list is
   * missing and no request is under way.
   */
  private onTabTouch(tab: RankTabItemComp) {
    if (tab === this._lastSelectTab) return this.askIfMissing();
    AudioMgr.inst.playClick();
    this.selectTab(tab);
  }
  /**
   * The order matters. `isLadder` reads `_lastSelectTab`, so the new tab is stored first.
   * `_subSelect` is reset before the tab is marked as selected; otherwise, on coming back to the
   * adventure, its first sub-tab could pass for a repeated touch and no list would be prepared.
   */
  private selectTab(tab: RankTabItemComp) {
    if (this._lastSelectTab) this._lastSelectTab.selected = false;
    this._lastSelectTab = tab;
    const { isLadder } = this;
    this.updateTitle(isLadder ? LADDER_TITLES : PVE_TITLES);
    // What stands there doesn't fit these titles.
    this.ctrl.removeAllItems();
    this.ctrl.resizeContent();
    this.markEmpty(false);
    this.myLadderRankItem.node.active = isLadder;
    this.myPveRankItem.node.active = !isLadder;
    this._subSelect = isLadder ? NO_SUB_TAB : 0;
    this.showControls();
    // Shows the sub-tabs, and selects the first of them.
    tab.selected = true;
    if (isLadder) this.rankBox.init('', LADDERS, LT1V1);
  }
  private updateTitle(titles: readonly string[]) {
    for (const [i, label] of this.titleNode.componentsBelow(Label).entries()) label.text = titles[i];
  }
  /**
   * A ladder shows only `rankBox`, the land progress only the land tabs, and the map speed both
   * boxes: the land in `rankBox1`, its maps in `rankBox`.
   */
  private showControls() {
    const isSpeed = this._subSelect === RLTOGExpelMapSpeed;
    this.tabHorGroup.node.active = !this.isLadder && !isSpeed;
    this.rankBox1.node.active = isSpeed;
    this.rankBox.node.active = this.isLadder || isSpeed;
  }

  /**
   * For the speed only the land box is filled; the rest follows in a chain, from the land to its
   * maps and from the chosen map to the list. The progress needs no map and is prepared at once.
   */
  private onTabSubChanged(_tab: RankTab, type: gameconf.RankingListType) {
    if (type === this._subSelect) return this.askIfMissing();
    this._subSelect = type;
    this.showControls();
    if (type === RLTOGExpelMapSpeed) this.rankBox1.init('', LANDS, LANDS[0].value);
    // The land that its tabs mark; they are made after the first tab has been selected.
    else this.prepareRankData(type, LTNone, this.tabHorGroup.selectedValue || LANDS[0].value);
  }
  private onTabHorChanged(landId: number) {
    if (this._subSelect === RLTOGExpelLandProgress) this.prepareRankData(this._subSelect, LTNone, landId);
  }
  /**
   * Puts the maps of the land into the shared box with the first one chosen. A land without maps
   * gives an undefined value, which fails the `mapId > 0` check, so nothing is asked for.
   */
  private onBoxLandchanged(landId: number) {
    const maps = WSQZDataMgr.getMapsByLand(landId) ?? [];
    const entries = maps.map(({ MapId, Name }) => ({ value: MapId, label: Name }));
    this.rankBox.init('', entries, entries[0]?.value);
  }
  /** Ladders and maps share the box. */
  private onBoxchanged(value: number) {
    if (!this.isLadder) return this.onBoxMapchanged(value);
    this.prepareRankData(RLTLadder, value);
    this.askOwnRank(value);
  }
  private onBoxMapchanged(mapId: number) {
    if (mapId > 0) this.prepareRankData(this._subSelect, LTNone, mapId);
  }

  // ---- asking and showing ----

  private prepareRankData(type: gameconf.RankingListType, ladderType: gameconf.LadderType, param1 = 0) {
    // Noted before anything is sent, since `onRankList` measures each answer by it. A list that
    // `GameRankMgr` doesn't call dirty is drawn at once, without a request.
    this.wish = { type, ladderType, param1 };
    if (!GameRankMgr.instance.rankDataIsDirty(type, ladderType, param1)) return this.updateRankView();
    this._currentRankDatas = undefined;
    // The list before may still be under way.
    this.request.free();
    // The ladder type decides which request goes out: the adventure passes `LTNone` and takes the
    // second.
    this.request.send(() => {
      if (ladderType) WebSocketMgr.instance.ReqGameRank(type, ladderType, param1);
      else WebSocketMgr.instance.ReqPVERankList(type, param1);
    });
  }
  /** What was refused, or was under way when the line broke, never comes. */
  private askIfMissing() {
    const { type, ladderType, param1 } = this.wish;
    if (!this._currentRankDatas && !this.request.isUnderWay) this.prepareRankData(type, ladderType, param1);
  }
  private askOwnRank(ladderType: gameconf.LadderType) {
    WebSocketMgr.instance.ReqUserRank(GameCore.myUserData?.userId ?? 0, RLTLadder, ladderType);
  }
  /**
   * Runs when the data has been restored. Only a ladder asks for the player's rank as well,
   * because the adventure takes it from the list.
   */
  private askAgain() {
    this.myLadderRankItem.showPlayer();
    this.askIfMissing();
    if (this.isLadder) this.askOwnRank(this.wish.ladderType);
  }

  /**
   * If the player goes from 1v1 to 2v2 before the answer is there, the 1v1 pages still arrive, but
   * their `ladder_type` differs from the wish and the view stays as it is. Pages before the last
   * one don't draw either.
   */
  private onRankList(page: cmsg.CRespRankList) {
    if (page.error_code) return void GameCore.addActionInfo(words_ch.RankWin + page.error_code);
    const { type, ladderType, param1 } = this.wish;
    const isWanted = page.ranking_list_type === type && page.ladder_type === ladderType && page.param1 === param1;
    if (page.is_finish && isWanted) this.updateRankView();
  }

  private updateRankView() {
    const { type, ladderType, param1 } = this.wish;
    const list = GameRankMgr.instance.getRankData(type, ladderType, param1);
    if (!list) return;
    this._currentRankDatas = list;
    const { rank_datas: players } = list;
    this.markEmpty(!players.length);
    this.ctrl.removeAllItems();
    this.ctrl.initPageList(players.length, () => this.addPage(list));
    // Set after `initPageList`, so that a first page filled during that call still finds it false
    // and rises. An empty list doesn't use up the entrance.
    this.isPlayed ||= players.length > 0;
    if (!this.isLadder) this.onPveMyRank(list);
  }

  private markEmpty(isEmpty: boolean) {
    ViewUtil.markEmpty(this.ctrl.scrollView.node, isEmpty, words_ch.guildNoRank);
  }

  private addPage(list: cmsg.CRespRankList) {
    // Read once for the page, before its slices are filled: all its rows then enter alike, even if
    // `isPlayed` changes between two slices.
    const rises = !this.isPlayed;
    this.ctrl.fillInSlices(this.ctrl.pageOf(list.rank_datas), (player) => {
      const row = this.createRow(player, list);
      if (row) this.ctrl.addItem(row, undefined, true, rises);
    });
  }
  private createRow(player: gamedef.UserRankData, list: cmsg.CRespRankList): Node | undefined {
    if (list.ranking_list_type !== RLTLadder) {
      const row = ViewUtil.createPrefabNode('prefabs/win/rank/rankPveItemView')?.component(RankPveItemComp);
      row?.setRankData(player, list);
      return row?.node;
    }
    const row = ViewUtil.createPrefabNode('prefabs/win/rank/rankItemView')?.component(RankItemComp);
    if (row) row.rankData = player;
    return row?.node;
  }
  /** A row has folded or unfolded. */
  private onResize() {
    this.ctrl.relayoutItems();
    this.ctrl.resizeContent();
  }

  // ---- the player himself ----

  private onUserRank(answer: cmsg.CRespUserRank) {
    // The ranking type has to be checked too, because `rankBox` holds map ids in the adventure,
    // and one of them could equal a ladder type. An answer for a tab or ladder that the player has
    // left is dropped.
    const { error_code, user_id, ranking_type, ladder_type } = answer;
    const isOwn = user_id === GameCore.myUserData?.userId && ranking_type === this._lastSelectTab?.data.value;
    if (!error_code && isOwn && ladder_type === this.rankBox.selectedValue) this.myLadderRankItem.setRank(answer);
  }

  /**
   * If the player isn't in the list, his line shows how far he has come in the land instead. For
   * the progress `param1` is that land itself, so 3 means land 3; for the speed it is a map, whose
   * land is looked up, with 0 if the map is unknown.
   */
  private onPveMyRank(list: cmsg.CRespRankList) {
    const own = list.rank_datas.find(({ user_id }) => user_id === GameCore.myUserData?.userId);
    if (own) return this.myPveRankItem.setRankData(own, list);
    const { ranking_list_type: type, param1 } = list;
    const landId = type === RLTOGExpelLandProgress ? param1 : (WSQZDataMgr.getMapData(param1)?.LandId ?? 0);
    this.myPveRankItem.setEmptyDataView(type, UserDataMgr.wsqzData.getFinshMapIdByLand(landId));
  }
}
