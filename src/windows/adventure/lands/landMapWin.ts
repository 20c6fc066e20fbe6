/*
 * Lists a land's maps as tiles, describes the chosen one and leads into its run. `show` builds the
 * tiles and picks one; `onEnable` renews the locks and the description. `clickGoZone` either
 * continues an open run or, after checking spirits, heroes and tickets, sends the start request.
 * The answer arrives as an event that only notes the map id, and `update` continues the run once
 * this window is the last popup.
 */
import type { Label, Node, RichText } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { OuterGodsExpelMapConf } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { continueRun } from './continueRun.ts';
import { addMonsterHead, addReward } from './mapEntries.ts';
import { MapItemComp } from './mapItemComp.ts';
import { lockOf } from './mapLocks.ts';

/** The maps of a land. A run of one of them begins here, and goes on. */
export class LandMapWin extends BaseWindow {
  mapBg!: RuntimeImg;
  titleLabel!: Label;
  mapContainer!: Node;
  mapInfoRight!: Node;
  /** Tells what is special about the map. */
  mapInfoLeft!: Node;
  featureDesc!: RichText;
  mapNameLabel!: Label;
  descLabel!: Label;
  promptLabel!: Label;
  gotoBtn!: CommonBtn;
  monsterListCtrl!: ListViewCtrl;
  priceListCtrl!: ListViewCtrl;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private landId = 0;
  private _mapComps: MapItemComp[] = [];
  private readonly choice = new Choice<MapItemComp>();
  /** Tickets are being bought for this one. */
  private wantedMapId = 0;
  /** Its run has begun, while another window still lay on top. */
  private startedMapId = 0;
  private readonly startRequest = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELMAPSTART);

  override show(landId: number) {
    this.landId = landId;
    this.banner_itemIds = [WSQZDataMgr.gameData?.TicketItemId ?? 0];
    GameCore.on(GameCore.NOTIFY_WSQZ_UPDATE_MAPINFO, this.onStartResp, this);
    this.mapBg.load(`wsqz/landmap_bg_${landId}`);
    this.titleLabel.text = WSQZDataMgr.getLandData(landId)?.Name;
    // The tiles have to stand before `firstMap`, which searches them. Hidden maps and tiles that
    // could not be made drop out.
    this._mapComps = (WSQZDataMgr.getMapsByLand(landId) ?? []).flatMap((map) => this.addMap(map) ?? []);
    const first = this.firstMap();
    if (first) this.selectMap(first);
  }
  private addMap({ MapId, Hide, IsOpen, HotPos: [x, y] = [0, 0] }: OuterGodsExpelMapConf): MapItemComp | undefined {
    if (Hide) return;
    const tile = ViewUtil.addView(this.mapContainer, 'adventure/prefabs/mapItem', MapItemComp);
    if (!tile) return;
    tile.node.setPosition(x, y);
    // Set before `updateLock`, which finds the map by this id.
    tile.mapId = MapId;
    this.updateLock(tile);
    // A closed map keeps its tile but gets no listeners, so it cannot be chosen by touch;
    // `firstMap` takes it only when no open one fits.
    if (!IsOpen) return tile;
    const hover = (isHover: boolean) => () => {
      tile.isHover = isHover;
    };
    tile.node.on('mouseEnter', hover(true), this);
    tile.node.on('mouseLeave', hover(false), this);
    tile.node.on('touchEnd', () => this.onTouchMap(tile), this);
    return tile;
  }
  private updateLock(tile: MapItemComp) {
    const map = WSQZDataMgr.getMapData(tile.mapId);
    if (map) tile.lock = lockOf(map);
  }
  /** Where a run is under way, else the first that was never finished. */
  private firstMap(): MapItemComp | undefined {
    const { wsqzData } = UserDataMgr;
    const open = this._mapComps.filter(({ mapId }) => WSQZDataMgr.getMapData(mapId)?.IsOpen);
    const active = wsqzData.getActiveMapByLand(this.landId)?.base_data?.map_id;
    // Of open maps 1 to 3 with 1 finished and no run under way, 2 is chosen; with a run on 3 it is
    // 3. When all are finished or closed, the first tile serves, and without tiles the result is
    // undefined.
    const goal =
      open.find(({ mapId }) => mapId === active) ?? open.find(({ mapId }) => !wsqzData.getMapFinisheTimes(mapId));
    return goal ?? this._mapComps[0];
  }

  /** Maps may have been finished meanwhile. */
  override onEnable() {
    super.onEnable();
    // Locks first, because the description reads the lock from the tile.
    for (const tile of this._mapComps) this.updateLock(tile);
    if (this.choice.view) this.updateMapInfo(this.choice.view);
  }
  override update() {
    if (!this.startedMapId || WinMgr.lastPopup !== this.node) return;
    const mapId = this.startedMapId;
    // Cleared before going on, so that the next frame does not lead into the run a second time.
    this.startedMapId = 0;
    continueRun(mapId);
  }

  // ---- the chosen map ----

  private onTouchMap(tile: MapItemComp) {
    AudioMgr.inst.playClick();
    if (tile !== this.choice.view) this.selectMap(tile);
  }
  private selectMap(tile: MapItemComp) {
    this.choice.switchTo(tile);
    // Decides whether the left side is shown at all, so it has to run before that side is faded
    // in.
    this.updateMapInfo(tile);
    ViewUtil.fadeIn(this.mapInfoRight);
    if (this.mapInfoLeft.active) ViewUtil.fadeIn(this.mapInfoLeft);
  }
  private updateMapInfo({ mapId, lock }: MapItemComp) {
    const map = WSQZDataMgr.getMapData(mapId);
    if (!map) return;
    // The lock is a text: while it is empty the button shows, otherwise the button goes and the
    // text gives the reason.
    this.gotoBtn.node.active = !lock;
    this.promptLabel.text = lock;
    this.mapNameLabel.text = map.Name;
    this.descLabel.text = map.Desc;
    // The map's own spells decide whether the left side appears, but the text comes from its land.
    this.mapInfoLeft.active = !!map.SceneSpellIds?.length;
    this.featureDesc.text = WSQZDataMgr.getLandData(map.LandId)?.SceneSpellsDesc ?? '';
    this.monsterListCtrl.removeAllItems();
    for (const id of map.MonsterIds ?? []) addMonsterHead(this.monsterListCtrl, id);
    this.monsterListCtrl.resizeContent();
    this.showRewards(map);
  }
  private showRewards({ MapId, FirstPassReward = [], PassReward = [], ShowItem = [] }: OuterGodsExpelMapConf) {
    const { priceListCtrl } = this;
    // A map without a record counts as never passed, so its first rewards are still listed.
    const wasPassed = (UserDataMgr.wsqzData.getMapInfo(MapId)?.finish_info?.finish_times ?? 0) > 0;
    const first = wasPassed ? [] : FirstPassReward.filter(({ Id }) => Id !== ItemDataMgr.VIP_EXP);
    priceListCtrl.removeAllItems();
    for (const pack of first) addReward(priceListCtrl, pack, 'isFirstPass');
    for (const pack of [...PassReward, ...ShowItem]) addReward(priceListCtrl, pack);
    priceListCtrl.resizeContent();
  }

  // ---- into the map ----

  clickGoZone() {
    const map = WSQZDataMgr.getMapData(this.choice.view?.mapId ?? 0);
    // A run that has begun but has not yet been led into blocks the button.
    if (!map || this.startedMapId) return;
    // Comes before the other checks: an open run goes on without asking for a ticket, a spirit or
    // heroes.
    if (UserDataMgr.wsqzData.mapIsOpen(map.MapId)) return continueRun(map.MapId);
    if (!UserDataMgr.spiritData.hasIdleSpirit) return void GameCore.addActionInfo(words_ch.wsqz_map_nospirit);
    if (UserDataMgr.heroData.heroCount < map.HeroCount)
      return void GameCore.addActionInfo(StringUtils.Format(words_ch.wsqz_map_nohero, map.HeroCount));

    const ticket = ItemDataMgr.getItemDataById(WSQZDataMgr.gameData?.TicketItemId ?? 0);
    // Needing 1 and owning none gives 1 to buy; owning 3 gives -2, and the question follows.
    const missing = map.Ticket - UserDataMgr.getItemCount(ticket?.Id ?? 0);
    if (missing > 0) return this.buyTickets(map.MapId, ticket, missing);
    const question = StringUtils.Format(words_ch.wsqz_open_confirm, ticket?.Name ?? '', map.Ticket, map.Name);
    askFirst(question, () => this.startRun(map.MapId));
  }
  private buyTickets(mapId: number, ticket: ReturnType<typeof ItemDataMgr.getItemDataById>, missing: number) {
    // Kept for `onGetItems`, which starts the run of this map whatever is chosen by then.
    this.wantedMapId = mapId;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYGETITEMS, this.onGetItems, this);
    const { TargetShopItemId, Id } = ticket ?? {};
    WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, TargetShopItemId, Id, missing, '', ShopBuyTag.wsqzTicket);
  }
  /** The tickets that were missing are there. */
  private onGetItems({ buy_param }: cmsg.CNotifyGetItems) {
    // Items can arrive for other reasons; only a purchase with this tag may start the run.
    if (buy_param !== ShopBuyTag.wsqzTicket) return;
    // The listener goes first, so that a later purchase with this tag does not start a run by
    // itself.
    WebSocketMgr.instance.removeAll(this);
    this.startRun(this.wantedMapId);
  }
  private startRun(mapId: number) {
    // Opens nothing itself: `onStartResp` has to hear of the map first.
    this.startRequest.send(() => WebSocketMgr.instance.ReqOGexpelStart(mapId));
  }

  /** What begins the run must not open in front of a window that is still closing. */
  private onStartResp(mapId: number) {
    this.startedMapId = mapId;
  }
}
