/*
 * Shows a run of a map and turns touches and notifications into selections, requests and further
 * windows. The window is filled and subscribed in show, while catchUp deals a little later with
 * what happened before it opened. A touched stage passes through selectEvent, which looks at its
 * events and opens the battle panel or another window, or asks for a start; the answers return as
 * GameCore events and are applied to the stage selected by then. The end is a fixed chain: showEnd
 * puts up the stamp, and onEndShown lets the reward through, sends the end and allows closing.
 */
import type { Label, Node } from '#engine';
import { type gamedef, ProtoBufId } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WSQZMapTab, WSQZStoryTimeType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { askToOpen } from '../stages/askToOpen.ts';
import type { MonsterInfoView } from '../stages/monsterInfoView.ts';
import { askToGoOn, tellNobodyFights } from './fallenHeroes.ts';
import type { ZoneEventItem } from './zoneEventItem.ts';
import type { ZoneHeroItem } from './zoneHeroItem.ts';
import type { ZoneMap } from './zoneMap.ts';
import { ZoneTab } from './zoneTab.ts';

/** For the stamp to be seen: the rewards open over it as soon as they are asked for. */
const STAMP_SECONDS = 0.5;

/**
 * A run of a map is played here, zone by zone. The run may end while the window is still open or lies under others, so
 * nothing here counts on it.
 */
export class MapZoneWin extends BaseWindow {
  titleLabel!: Label;
  zoneMap!: ZoneMap;
  zoneTabNode!: Node;
  zoneHero1!: ZoneHeroItem;
  zoneHero2!: ZoneHeroItem;
  zoneHero3!: ZoneHeroItem;
  spiritImg!: RuntimeImg;
  monsterView!: MonsterInfoView;
  /** Covers all when the map is done. */
  finishedNode!: Node;
  finishedIcon!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private _mapId = 0;
  private zoneTabs: ZoneTab[] = [];
  private readonly zone = new Choice<ZoneTab>();
  /**
   * Emptied whenever the zone changes, so that nothing is applied to a stage of the zone left
   * behind.
   */
  private readonly stage = new Choice<ZoneEventItem>();
  /** The end has been reported, so the window may go. */
  private enableFinisheClose = false;
  /**
   * Kept so that a question still on screen isn't asked a second time.
   */
  private endQuestion: Node | undefined;
  private readonly eventRequest = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSTARTEVENT);
  private readonly battleRequest = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSTARTBATTLE);
  private readonly endRequest = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELMAPEND);

  /** Without a zone it opens on the one that is being played. */
  override show(mapId: number, zoneId = 0) {
    const { wsqzData } = UserDataMgr;
    // Without game data both ids are 0.
    const { CurrencyItemId = 0, SanItemId = 0 } = WSQZDataMgr.gameData ?? {};
    this.banner_itemIds = [CurrencyItemId, SanItemId];
    // Other code reads the open map from here. It is set back to 0 in onDestroy, but only if it
    // still names this map.
    this._mapId = wsqzData.currentMapId = mapId;
    wsqzData.clearLastBattleData();
    this.titleLabel.text = WSQZDataMgr.getMapData(mapId)?.Name;
    this.listen();

    this.addTabs();
    const zone = zoneId || wsqzData.getActiveMapZoneId(mapId);
    // Falls back on the first tab if the zone has none, and does nothing if there are no tabs.
    // Calling selectTab directly skips both checks of selectZone: at this point no tab is
    // selected, and the lock isn't asked about.
    this.selectTab(this.zoneTabs.find((tab) => tab.zoneId === zone) ?? this.zoneTabs[0]);
    this.showHeroes();
    // What opens now lies in front of this window only once it is stacked itself.
    this.scheduleOnce(this.catchUp);
  }
  /**
   * The order matters. The stamp must be up before showReward runs, since that is how it knows to
   * hold the reward back on a finished map. The listener comes last, so a reward that arrives
   * earlier stays stored and is picked up by the call before it.
   */
  private catchUp() {
    this.checkHeroAlive();
    this.showEnd();
    this.showReward();
    GameCore.on(GameCore.WSQZ_EVENT_REWARD, this.showReward, this);
  }
  /** The battle's panel lies where the tabs are, and lets a little shine through. */
  override update() {
    this.zoneTabNode.active = !this.monsterView.node.active;
  }
  override onDestroy() {
    super.onDestroy();
    // Another map may have opened before this one was gone.
    if (UserDataMgr.wsqzData.currentMapId === this._mapId) UserDataMgr.wsqzData.currentMapId = 0;
  }

  private listen() {
    GameCore.on(GameCore.NOTIFY_WSQZ_STAGEEVENT, this.onStageEvent, this);
    GameCore.on(GameCore.NOTIFY_WSQZ_STAGEINFO, this.onStageInfo, this);
    GameCore.on(GameCore.WSQZ_START_BATTLE, this.onStartBattle, this);
    GameCore.on(GameCore.WSQZ_MAPZONE_Id, this.selectZone, this);
    GameCore.on(GameCore.WSQZ_GOTO_ZONE, this.onGotoZone, this);
    GameCore.on(GameCore.WSQZ_MAPHERO_BASEINFO, this.onHeroInfo, this);
    GameCore.on(GameCore.NOTIFY_GET_ITEM_CLOSED, this.onGetItemClosed, this);
    // The story window emits the stage its line points at, and 0 when it goes.
    GameCore.on(GameCore.NOTIFY_STORY_STAGEID, this.zoneMap.pointAt, this.zoneMap);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYOGEXPELMAPFINISHED, this.showEnd, this);
    this.zoneMap.node.on('stageTouched', this.selectEvent, this);
  }
  /**
   * Read anew each time, because notifications can change or end the run while the window is open.
   * It is undefined when no run is active, and callers must allow for that.
   */
  private get run(): gamedef.OGExpelActiveMapInfo | undefined {
    return UserDataMgr.wsqzData.getMapInfo(this._mapId)?.active_info;
  }

  // ---- zones ----

  private addTabs() {
    const zones = WSQZDataMgr.getZonesByMap(this._mapId) ?? [];
    this.zoneTabs = zones.flatMap(({ ZoneId }) => {
      const tab = ViewUtil.addView(this.zoneTabNode, 'adventure/prefabs/zoneTab', ZoneTab);
      // A zone whose tab can't be made is left out, so a position in zoneTabs need not match one
      // in the zones. Look tabs up by their zoneId.
      if (!tab) return [];
      tab.zoneId = ZoneId;
      tab.node.on('touchEnd', () => this.onTabTouched(ZoneId), this);
      return tab;
    });
  }
  private onTabTouched(zoneId: number) {
    AudioMgr.inst.playClick();
    this.selectZone(zoneId);
  }
  private onGotoZone({ zone_id }: gamedef.OGExpelMapZoneInfo) {
    this.selectZone(zone_id);
  }
  /**
   * Touches, notifications and finished exits all come through here. A locked zone is ignored, and
   * so is the one already on show: selecting it again would drop the chosen stage, hide the battle
   * panel and look for the zone's story once more.
   */
  private selectZone(zoneId: number) {
    const tab = this.zoneTabs.find((one) => one.zoneId === zoneId);
    const isOpen = UserDataMgr.wsqzData.getMapZoneIsUnlock(this._mapId, zoneId);
    if (isOpen && tab !== this.zone.view) this.selectTab(tab);
  }
  private selectTab(tab: ZoneTab | undefined) {
    if (!tab) return;
    this.zone.switchTo(tab);
    // The chosen stage and the battle panel belong to the zone that is being left.
    this.stage.switchTo(undefined);
    this.monsterView.hide();
    this.zoneMap.showZone(this._mapId, tab.zoneId);
    // This also runs from within show, where a story opened at once would end up behind this
    // window.
    this.scheduleOnce(this.tellZoneStory);
  }
  private tellZoneStory() {
    const { wsqzData } = UserDataMgr;
    const story = wsqzData.getStory(WSQZStoryTimeType.zone, this._mapId, this.zone.view?.zoneId);
    // A map without an active run tells no story.
    if (story && this.run) wsqzData.showStory(story);
  }

  // ---- stages ----

  private onStageInfo() {
    this.zoneMap.updateZoneEvents();
    for (const tab of this.zoneTabs) tab.updateView();
  }

  /**
   * Several events open a window to choose from, and a single one is handled here. A battle goes
   * to the panel, an event that already has a record is taken up again, and a new one is started
   * only after the player has agreed.
   */
  private selectEvent(stage: ZoneEventItem) {
    this.stage.switchTo(stage);
    // It would start the battle of a stage that isn't selected any more.
    this.monsterView.hide();
    // A finished exit leads on to the next zone, provided that is unlocked. Not being a shop, it
    // then stops at the return below.
    if (stage.stageIsFinish && stage.isExit)
      this.selectZone(WSQZDataMgr.getNextZone(this._mapId, this.zone.view?.zoneId ?? 0));
    // A shop can be visited again after it is finished; other finished stages have nothing more to
    // offer.
    if (stage.stageIsFinish && !stage.isShop) return;

    const { Events: events = [] } = stage.row;
    if (events.length > 1) return void WinMgr.showWin(WinMgr.wsqzExploerWin, WinMgr.None, stage.stageId, this._mapId);
    const event = WSQZDataMgr.getEventData(events[0]);
    if (!event) return;
    const record = stage.stageData.events[event.EventId];
    // Asked before the record, so a battle that has one still shows its panel.
    if (event.BattleId) this.monsterView.setData(this._mapId, stage.stageId, event.EventId);
    else if (record) UserDataMgr.wsqzData.handleEvent(record, this._mapId);
    else askToOpen(event, () => this.startEvent(stage.stageId, event.EventId));
  }
  private startEvent(stageId: number, eventId: number) {
    this.eventRequest.send(() => WebSocketMgr.instance.ReqOGExpelStartEvent(this._mapId, stageId, eventId, eventId));
  }

  private onStageEvent(stageId: number, event: gamedef.OGExpelMapEventInfo) {
    // The answer may arrive after the player has chosen another stage; its event would then open
    // over the wrong one.
    if (stageId === this.stage.view?.stageId) UserDataMgr.wsqzData.handleEvent(event, this._mapId);
  }
  private onStartBattle({ cur_event_id, root_event_id }: gamedef.OGExpelMapEventInfo) {
    // The event doesn't tell its stage here, so the battle is taken to be that of the selected
    // one.
    const stageId = this.stage.view?.stageId;
    // The battle that has been asked for may be on its way.
    if (!stageId || !this.run || GameCore.isLoadingScene) return;
    // Heroes may have fallen since the panel was opened, so this is checked at the moment of the
    // start.
    if (!UserDataMgr.wsqzData.getMapHeroIsAlive(this._mapId)) return tellNobodyFights(this._mapId);
    if (this.monsterView.node.active) this.monsterView.setData(this._mapId, stageId, cur_event_id, false);
    // The panel shows the current event, but the battle is asked for by the root event; the two
    // ids must not be swapped.
    this.battleRequest.send(() => UserDataMgr.wsqzData.startBattle(this._mapId, stageId, root_event_id));
  }

  // ---- heroes and spirit ----

  private get heroSlots(): ZoneHeroItem[] {
    return [this.zoneHero1, this.zoneHero2, this.zoneHero3];
  }
  private showHeroes() {
    const { wsqzData } = UserDataMgr;
    const heroes = wsqzData.getMapHeroes(this._mapId);
    // With only two heroes in the run the third slot is given undefined.
    for (const [i, slot] of this.heroSlots.entries()) slot.heroData = heroes[i];
    const spirit = wsqzData.getMapSpirit(this._mapId);
    if (spirit) this.spiritImg.loadSpiritBig(spirit.hero_spirit_id);
    else this.spiritImg.unLoad();
  }
  clickHero(_event: unknown, place: string) {
    // The button passes its slot as text: '0', '1' or '2'. Another value would find no slot and
    // throw.
    const { heroId, heroData } = this.heroSlots[Number(place)];
    if (heroId) WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, heroId, undefined, heroData);
  }
  clickSpirit() {
    const spirit = UserDataMgr.wsqzData.getMapSpirit(this._mapId);
    if (spirit) WinMgr.showWin(WinMgr.HeroSpiritInfoWin, WinMgr.None, spirit.id);
  }

  private onHeroInfo(hero: gamedef.OGExpelMapHero) {
    const slot = this.heroSlots.find(({ heroId }) => heroId === hero.base_data?.hero_id);
    if (slot) slot.heroData = hero;
    // Comes after the slot has its new data, and runs even for a hero without a slot.
    this.checkHeroAlive();
  }
  /** Each hero's update asks, but the player is asked once. */
  private checkHeroAlive() {
    const { wsqzData } = UserDataMgr;
    // A run that has no heroes yet isn't lost, and a finished one gets its stamp instead of the
    // question. Three heroes, no finish time and nobody alive make it lost.
    const isLost = this.run?.heroes.length && !this.run.finished_time && !wsqzData.getMapHeroIsAlive(this._mapId);
    if (isLost && !this.endQuestion?.isValid) this.endQuestion = askToGoOn(this._mapId, () => this.endRun());
  }

  // ---- rewards and the end ----

  /** Taking it raises the same event again. Over the stamp of a finished map it would open too early. */
  private showReward() {
    const { wsqzData, itemData } = UserDataMgr;
    const reward = wsqzData.itemDataRewardInfo;
    if (!reward || (this.finishedNode.active && !this.enableFinisheClose)) return;
    // Has to come before the reward is handed on: the event raised by that then finds nothing, and
    // the reward opens once.
    wsqzData.itemDataRewardInfo = undefined;
    itemData.prepareShowItemData(reward);
  }
  /** A card for the war has been found. */
  private onGetItemClosed(cardId: number) {
    const isTold = LocalDataMgr.getStorageValue(LocalDataMgr.WSQZ_NEWDESK_TIPS) > 0;
    // A run that is over needs no hint about its cards.
    if (isTold || !this.run || this.run.finished_time) return;
    WinMgr.showWin(WinMgr.WsqzCardPromptWin, WinMgr.Hide, this._mapId, cardId);
  }

  /**
   * Reached from catchUp and from the server's notice. The first call switches finishedNode on,
   * which turns away the later ones, so the fade and the end request start once.
   */
  private showEnd() {
    if (!this.run?.finished_time || this.finishedNode.active) return;
    this.finishedNode.active = true;
    // STAMP_SECONDS begins only when the fade is done, so the stamp is seen in full for that long.
    ViewUtil.fadeIn(this.finishedIcon, 0, 0.3, 2, 1, () => this.scheduleOnce(this.onEndShown, STAMP_SECONDS), this);
  }
  private onEndShown() {
    // Must be set first, because showReward still holds the reward back without it.
    this.enableFinisheClose = true;
    this.showReward();
    this.endRun();
  }
  /**
   * Both the finished stamp and the question about fallen heroes end up here and share one
   * request.
   */
  private endRun() {
    this.endRequest.send(() => WebSocketMgr.instance.ReqOGexpelEnd(this._mapId));
  }
  clickFinished() {
    // Before the stamp has been seen a touch does nothing, so the window can't go until the end
    // has been asked for.
    if (this.enableFinisheClose) this.onClose();
  }

  // ---- buttons ----

  clickDeck() {
    WinMgr.showWin(WinMgr.WsqzBuildCardWin, WinMgr.Hide, this._mapId, true);
  }
  clickMapInfo() {
    WinMgr.showWin(WinMgr.MapInfoWin, WinMgr.Hide, this._mapId, WSQZMapTab.ZONE_INFO);
  }
  /** The button says which tab. */
  clickBag(_event: unknown, tab: string) {
    WinMgr.showWin(WinMgr.MapInfoWin, WinMgr.Hide, this._mapId, Number(tab));
  }
  hideMonsterView() {
    this.monsterView.hide();
  }
}
