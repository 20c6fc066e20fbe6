/*
 * Shows a run on one map under three tabs: its zones, the supplies in its bag and the loot so far.
 * show registers the listeners, starts the tabs and builds the zone rows once, while the two item
 * tabs share one list that filterItem rebuilds on each change of tab or items. A tap on an item
 * makes it the choice, which clickUse then works on. The run is read from the player's data each
 * time, so a rebuild reflects its latest state.
 */
import type { Node } from '#engine';
import { type cmsg, gameconf, type gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WSQZMapTab } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import type { ItemInfoComp } from '#src/ui/items/itemInfoComp.ts';
import type { ItemRecord } from '#src/ui/items/itemLook.ts';
import { tellUsed } from '#src/ui/items/tellUsed.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { lootOf } from './loot.ts';
import { MapInfoItem } from './mapInfoItem.ts';

const TABS = [
  { label: words_ch.wsqz_mapinfo_tab_0, value: WSQZMapTab.ZONE_INFO },
  { label: words_ch.wsqz_mapinfo_tab_1, value: WSQZMapTab.ITEM_PVE },
  { label: words_ch.wsqz_mapinfo_tab_2, value: WSQZMapTab.ITEM },
];

/** An item without a row belongs to the bag too. */
const isSupply = ({ id }: gamedef.OGExpelMapItem) =>
  ItemDataMgr.getItemDataById(id)?.Tags?.includes(gameconf.ItemTagType.ItemTagTypeOGExpelBag) ??
  !ItemDataMgr.getItemDataById(id);

/** How far a run has come, what its bag holds and what it has brought. Here it is also given up. */
export class MapInfoWin extends BaseWindow {
  tabGroup!: TabGroup;
  mapNode!: Node;
  itemNode!: Node;
  zoneListCtrl!: ListViewCtrl;
  itemListCtrl!: ListViewCtrl;
  itemInfo!: ItemInfoComp;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override updateCurrency = false;

  private _mapId = 0;
  /**
   * Holds the view of the chosen item, not its record, so it has to be emptied before the list is
   * rebuilt.
   */
  private readonly choice = new Choice<ItemComp>();
  private readonly useRequest = new OneRequest(ProtoBufId.CMSG_CRESPUSEITEM);
  private readonly endRequest = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELMAPEND);

  override show(mapId: number, tab: WSQZMapTab = WSQZMapTab.ZONE_INFO) {
    AudioMgr.inst.playUIOpen();
    this._mapId = mapId;
    GameCore.on(GameCore.UPDATE_ITEM, this.refresh, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSEITEM, this.onUsed, this);
    // Has to come before init: show itself never switches mapNode and itemNode, so the first tab
    // appears only through this event.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(TABS, tab, false);
    this.showZones();
  }
  /**
   * Undefined when the player has no active run on this map; both item lists are then empty.
   */
  private get run(): gamedef.OGExpelActiveMapInfo | undefined {
    return UserDataMgr.wsqzData.getMapInfo(this._mapId)?.active_info;
  }

  private showZones() {
    this.zoneListCtrl.removeAllItems();
    for (const zone of WSQZDataMgr.getZonesByMap(this._mapId) ?? []) {
      // A row that can't be created is left out, and the other zones still appear.
      const row = ViewUtil.createPrefabNode('adventure/prefabs/mapInfoItem')?.component(MapInfoItem);
      row?.updateView(zone);
      if (row) this.zoneListCtrl.addItem(row.node);
    }
    this.zoneListCtrl.resizeContent();
  }

  /**
   * Rebuilds the tab in view after a change of items. On the zones tab this only sets which node
   * is visible, as the rows come from show alone.
   */
  private refresh() {
    this.onTabChanged(this.tabGroup.selectedValue);
  }
  private onTabChanged(tab: WSQZMapTab) {
    this.mapNode.active = tab === WSQZMapTab.ZONE_INFO;
    this.itemNode.active = !this.mapNode.active;
    if (this.itemNode.active) this.filterItem(tab);
  }
  private filterItem(tab: WSQZMapTab) {
    // The old views are about to go. Were the choice kept, clickUse could still act on an item
    // that is no longer listed.
    this.choice.switchTo(undefined);
    this.itemInfo.item = undefined;
    this.itemListCtrl.removeAllItems();
    // isSupply takes an item whose row has the bag's tag, and one without any row; a row that has
    // no tags is left out.
    const supplies = () => this.run?.items.filter(isSupply).map(({ id, count }) => ({ item_id: id, count })) ?? [];
    const isBag = tab === WSQZMapTab.ITEM_PVE;
    // Loot is worked out from the finished events of the run's stages and not from the bag, so
    // using something up doesn't lessen it.
    const items = isBag ? supplies() : lootOf(this.run?.stages ?? []);
    for (const item of items) this.addItem(item);
    this.itemListCtrl.resizeContent();
    ViewUtil.markEmpty(this.itemNode, !items.length, isBag ? words_ch.mapinfo_noSupplies : words_ch.mapinfo_noLoot);
  }
  private addItem(item: ItemRecord) {
    const view = ViewUtil.createItem()?.component(ItemComp);
    if (!view) return;
    // A tap here selects the item and fills the details beside the list, so the view's own tips
    // are turned off.
    view.enableNativeTips = false;
    view.item = item;
    view.node.on('touchEnd', () => this.select(view), this);
    this.itemListCtrl.addItem(view.node);
  }
  private select(view: ItemComp) {
    // Sound and details follow only when switchTo reports a change.
    if (!this.choice.switchTo(view)) return;
    AudioMgr.inst.playClick();
    this.itemInfo.item = view.item;
  }

  /**
   * What happens depends on the item: handleUseItem may send the request, or open the window where
   * a hero is chosen first. Without a choice the press does nothing.
   */
  clickUse() {
    const { view } = this.choice;
    if (view) this.useRequest.send(() => UserDataMgr.itemData.handleUseItem(view.itemId));
  }
  /** Most supplies work later, and not here. */
  private onUsed(answer: cmsg.CRespUseItem) {
    // The hero window's uses are answered under the same message id, so they are told from here
    // too while this window is open below it. The list itself is refilled by UPDATE_ITEM, not by
    // this answer.
    if (!answer.error_code) tellUsed(answer);
  }
  clickGiveup() {
    const ticket = ItemDataMgr.getItemDataById(WSQZDataMgr.gameData?.TicketItemId ?? 0);
    const question = StringUtils.Format(words_ch.wsqz_giveup_confirm, ticket?.Name ?? '');
    // Runs only once the question is confirmed, since ending the run can't be a matter of a single
    // tap.
    const end = () => this.endRequest.send(() => WebSocketMgr.instance.ReqOGexpelEnd(this._mapId));
    askFirst(question, end);
  }
}
