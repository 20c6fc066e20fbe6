/*
 * Fills a panel with an item's picture, name, type, owned count, texts and remaining time. A call
 * of show keeps the record and writes all lines, and a tick each second then rewrites the
 * countdown from that record alone. Lines without text are switched off by writeLine, which is why
 * the layout is computed last.
 */
import { assets, type Label, Layout, type RichText, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ItemComp } from '../items/itemComp.ts';
import { expiryOf, type ItemRecord, lookOf } from '../items/itemLook.ts';
import { TipView } from '../window/tipView.ts';
import { writeLine } from './tipText.ts';

const { ITCardBuild, ITCardHero, ITOGExpelMapItem } = gameconf.ItemType;
const { CURTDiamond, CURTGold } = gameconf.CurrencyType;

function ownedCountOf(itemId: number): number {
  // Gold and diamonds are read as currencies of the user data, with 0 when there is no user yet;
  // other ids are counted as items.
  if (itemId === GameCore.goldID) return GameCore.myUserData?.getCurrencyByType(CURTGold) ?? 0;
  if (itemId === GameCore.diamonID) return GameCore.myUserData?.getCurrencyByType(CURTDiamond) ?? 0;
  return UserDataMgr.getItemCount(itemId);
}

function typeNameOf(row: ItemConf | undefined): string | undefined {
  // Without a row this gives undefined, which writeLine turns into an empty, hidden line.
  return row?.ItemType === ITOGExpelMapItem ? words_ch.item_outGod : row && ItemDataMgr.getShowItemType(row.ItemType);
}

/** All about an item: under the mouse on a desktop, in the item's information window on a phone. */
export class ItemNativeTips extends TipView<ItemRecord> {
  /** The panel. */
  sprite!: Sprite;
  item!: ItemComp;
  itemName!: Label;
  typeLabel!: Label;
  itemCount!: Label;
  descLabel!: RichText;
  sourceLabel!: Label;
  countdownLabel!: Label;

  private record: ItemRecord | undefined;

  show(record: ItemRecord) {
    GameCore.on(GameCore.SECOND_TICK, this.updateCountdown, this);
    // The tick hands over no record, so updateCountdown reads it from here; it has to be set
    // before the call below.
    this.record = record;
    const row = ItemDataMgr.getItemDataById(record.item_id);
    const { name, color, tipFrame } = lookOf(record.item_id);

    this.sprite.picture = assets.get(tipFrame, 'picture');
    this.item.item = record;
    this.itemName.text = name;
    this.itemName.color = color;
    writeLine(this.typeLabel, typeNameOf(row));
    writeLine(this.itemCount, this.isHidenOwnNum(row) ? '' : words_ch.item_tips_own + ownedCountOf(record.item_id));
    writeLine(this.descLabel, row?.Desc);
    writeLine(this.sourceLabel, row?.SourceDesc);
    this.updateCountdown();
    this.node.component(Layout)?.layoutNow();
  }

  updateCountdown() {
    writeLine(this.countdownLabel, expiryOf(this.record));
  }

  /** Cards, heroes and experience aren't kept as items. */
  isHidenOwnNum(row: ItemConf | undefined): boolean {
    // An id without a row counts as hidden too, so 999999 gets no count line rather than a count
    // of 0. Experience is recognised by the name of its type, not by the type itself.
    if (!row || row.ItemType === ITCardBuild || row.ItemType === ITCardHero) return true;
    return ItemDataMgr.getShowItemType(row.ItemType) === words_ch.item_exp_type;
  }
}
