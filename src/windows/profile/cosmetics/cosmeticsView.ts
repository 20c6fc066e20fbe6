/*
 * Shows the looks of one kind as a list, with the details of the selected one and a button to use
 * it. `show` builds the entries from the item table, each entry works out its own state, and
 * `select` passes the chosen one to `showDetails`. Subclasses supply the prefab, the picture and
 * the rule for the button. The list is filled in slices, so `items` is complete only after the
 * last row.
 */
import { Component, type Label } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { gainedOn } from '../gainedOn.ts';
import { CosmeticItem } from './cosmeticItem.ts';

/** What the player can choose from, in the order of the table; the bubble that everybody has comes first. */
function listed(type: gameconf.ItemType): ItemConf[] {
  const ids = ItemDataMgr.getItemIdsByType(type)?.filter((id) => !ItemDataMgr.itemIsFuncHidden(id)) ?? [];
  // An id without a row in the table yields an empty array here, which `flatMap` drops.
  const items = ids.flatMap((id) => ItemDataMgr.getItemDataById(id) ?? []);
  if (type !== gameconf.ItemType.ITChatBubble) return items;
  const isDefault = ({ EffectId }: ItemConf) => EffectId === UserDataMgr.vipData.defaultChatBubbleID;
  // Two filters instead of a sort: the default bubble moves to the front and the others keep the
  // order of the table.
  return [...items.filter(isDefault), ...items.filter((item) => !isDefault(item))];
}

/** All looks of a kind, with what there is to say of the selected one. */
export abstract class CosmeticsView<Item extends CosmeticItem = CosmeticItem> extends Component {
  listCtrl!: ListViewCtrl;
  nameLabel!: Label;
  descLabel!: Label;
  sourceLabel!: Label;
  timeLabel!: Label;
  btnUse!: CommonBtn;
  image!: RuntimeImg;

  /**
   * Waits for either answer, because `GameBorderView` sends its taking off through the same
   * request as the putting on.
   */
  protected readonly request = new OneRequest(ProtoBufId.CMSG_CRESPUSEITEM, ProtoBufId.CMSG_CRESPCANCELINUSEDITEM);
  protected readonly choice = new Choice<Item>();
  private items: Item[] = [];

  /** The entries'. */
  protected abstract readonly prefab: string;
  protected abstract pictureOf(row: ItemConf): string;
  protected abstract canUse(item: Item): boolean;

  /** Fills the list, and selects what the player wears. */
  show(type: gameconf.ItemType) {
    this.choice.switchTo(undefined);
    this.items = [];
    this.listCtrl.removeAllItems();
    const rows = listed(type);
    // The worn entry is selected only with the last row, when the list has its full length. If
    // several entries count as worn, the last one wins; if none does, nothing is selected.
    this.listCtrl.fillInSlices(rows, ({ EffectId = 0 }, i) => {
      this.addItem(type, EffectId);
      const worn = this.items.findLast((item) => item.isUsing);
      if (worn && i === rows.length - 1) this.select(worn);
    });
  }
  /** Brings all entries up to date. */
  refresh() {
    // The entries come first, since `showDetails` reads the `itemId` that their refresh may
    // change.
    for (const item of this.items) item.refresh();
    this.showDetails();
  }
  use() {
    const selected = this.choice.view;
    if (selected?.itemId) this.request.send(() => WebSocketMgr.instance.ReqUseItem(selected.itemId, 1));
  }

  private addItem(type: gameconf.ItemType, effectId: number) {
    // Asks for the base class, which finds whichever kind of entry the prefab carries.
    const item = ViewUtil.createPrefabNode(this.prefab)?.component(CosmeticItem) as Item | undefined;
    if (!item) return;
    item.node.name = `cosmetic_${effectId}`;
    item.itemType = type;
    // Setting `effectId` triggers the entry's refresh, which looks up the owned item by
    // `itemType`, so the type has to be there already.
    item.effectId = effectId;
    item.node.on('touchEnd', () => this.onItemClick(item), this);
    this.listCtrl.addItem(item.node);
    this.items.push(item);
  }
  private onItemClick(item: Item) {
    AudioMgr.inst.playClick();
    this.select(item);
  }
  private select(item: Item) {
    if (this.choice.switchTo(item)) this.showDetails();
  }

  private showDetails() {
    const selected = this.choice.view;
    if (!selected) return;
    const { itemId, itemType, effectId } = selected;
    const owned = UserDataMgr.itemData.getItemById(itemId);
    // An owned item is described by its own row, which can differ from that of the look: item
    // 901103, which runs out, puts on look 901003. With `itemId` 0 the row is found by kind and
    // effect instead.
    const row = itemId
      ? ItemDataMgr.getItemDataById(itemId)
      : ItemDataMgr.getItemForverByTypeAndEffect(itemType, effectId);
    // The button and the day are set before the check for a row, so they follow the selection even
    // when there is no row to describe it.
    this.btnUse.node.active = this.canUse(selected);
    this.timeLabel.text = owned && gainedOn(owned.create_time);
    if (!row) return;
    this.nameLabel.text = row.Name;
    this.descLabel.text = row.Desc;
    this.sourceLabel.text = words_ch.source_desc + (row.SourceDesc ?? '');
    this.image.load(this.pictureOf(row));
  }
}
