import { type cmsg, gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ItemDataMgr } from '../config/itemDataMgr.ts';
import { isRunning } from './expiry.ts';
import { NewMarks } from './newMarks.ts';
import { showItemDataOf } from './showItemData.ts';
import { UserDataMgr } from './userDataMgr.ts';

const { ITGameBorder, ITChatBubble, ITAvatarBorder, ITAvatarHead } = gameconf.ItemType;
const Reason = gamedef.ItemChangeReason;

const COSMETICS = new Set<number | undefined>([ITGameBorder, ITChatBubble, ITAvatarBorder, ITAvatarHead]);
/** All cosmetics share this one mark. */
const ANY_COSMETIC = 1;

const isCosmetic = (item: gamedef.Item) => COSMETICS.has(ItemDataMgr.getItemDataById(item.item_id)?.ItemType);

/** A game border or chat bubble in use becomes the player's; instead of one that is gone he has everybody's. */
function wear(item: gamedef.Item, isGone = false) {
  const row = ItemDataMgr.getItemDataById(item.item_id);
  const player = GameCore.myUserData;
  if (!player) return;
  const look = isGone ? 0 : (row?.EffectId ?? 0);
  if (row?.ItemType === ITGameBorder) player.gameBorderId = look;
  if (row?.ItemType === ITChatBubble) player.curChatBubble = look;
}

/** The gods' token lends heroes, who come and go with it. */
function tellOfHeroes(ids: readonly number[]) {
  if (ids.includes(ItemDataMgr.GODSTOKENFREE)) GameCore.emit(GameCore.NOTIFY_UPDATEHERO);
}

/** The items that the player owns, also those that the table doesn't know. Expired ones stay until the server deletes them. */
export class UserItemData {
  private readonly owned = new Map<number, gamedef.Item>();
  private readonly marks = new NewMarks(LocalDataMgr.NEW_ITEM, UserDataWarningType.item);
  private readonly avatarMarks = new NewMarks(LocalDataMgr.NEW_AVATAR, UserDataWarningType.avatar);

  /** In the order of their arrival. */
  get items(): gamedef.Item[] {
    return [...this.owned.values()];
  }
  getItemById(id: number): gamedef.Item | undefined {
    return this.owned.get(id);
  }
  getItemCount(id: number): number {
    return this.owned.get(id)?.count ?? 0;
  }
  /** The first owned one of the items that stand for a thing. */
  getItemByEffectId(type: gameconf.ItemType, effectId: number): gamedef.Item | undefined {
    return ItemDataMgr.getitemIdsByTypeandEffect(type, effectId)
      ?.map((id) => this.owned.get(id))
      .find(Boolean);
  }
  hasItemType(type: gameconf.ItemType): boolean {
    return ItemDataMgr.getItemIdsByType(type)?.some((id) => this.owned.has(id)) ?? false;
  }
  get hasGodsToken(): boolean {
    const token = this.owned.get(ItemDataMgr.GODSTOKENFREE);
    return !!token && isRunning(token.expire_time);
  }

  // What the server tells

  /** What is there at sign-in: nothing is marked, nobody is told. */
  setItems(items: readonly gamedef.Item[]) {
    for (const item of items) {
      this.addItem(item);
      if (item.in_use) wear(item);
    }
  }

  /** Keeps a copy, and gives it. */
  addItem(item: gamedef.Item, markNew = false): gamedef.Item {
    const held = { ...item };
    this.owned.set(item.item_id, held);
    if (markNew && !ItemDataMgr.itemIsHidden(item.item_id)) this.marks.add(item.item_id);
    return held;
  }

  /** The gain is shown before the counts change: who needs them waits for "UPDATE_ITEM". */
  getItems(message: cmsg.CNotifyGetItems) {
    if (!message.buy_param) this.showGain(message);
    if (message.items.length) this.updateItem(message.items);
    if (message.change_reason === Reason.ICR_BUY) GameCore.emit(GameCore.NOTIFY_BUYITEM);
  }

  private showGain(message: cmsg.CNotifyGetItems) {
    switch (message.change_reason) {
      case Reason.ICR_COMPLETE_USER_INFO:
      case Reason.ICR_GUIDE_REWARD:
      case Reason.ICR_OPEN_HERO_GET:
        break;
      case Reason.ICR_HERO_RECRUIT:
      case Reason.ICR_SKIN_RECRUIT:
      case Reason.ICR_BUILD_CARD_RECRUIT:
        GameCore.emit(GameCore.GET_DRAWCARD, message);
        break;
      case Reason.ICR_HERO_SPIRIT_RECRUIT:
        GameCore.emit(GameCore.GET_DRAWCARDSPIRIT, message);
        break;
      case Reason.ICR_BATTLE_PASS_LEVEL_REWARD:
        this.prepareShowItemData(message, UserDataMgr.bpData.getType);
        break;
      case Reason.ICR_OG_EXPEL_MAP_EVENT_REWARD:
        UserDataMgr.wsqzData.itemDataRewardInfo = structuredClone(message);
        break;
      default:
        this.prepareShowItemData(message);
    }
  }

  /** Hands a gain to the reward windows. */
  prepareShowItemData(message: cmsg.CNotifyGetItems, getType = 0) {
    GameCore.emit(GameCore.GET_ITEM, showItemDataOf(message, getType));
  }

  /** Takes new totals; an item that is held stays the same object. */
  updateItem(items: readonly gamedef.Item[]) {
    const gained = items.filter((item) => !this.owned.has(item.item_id));
    for (const item of items) {
      const known = this.owned.get(item.item_id);
      const held = known ? Object.assign(known, item) : this.addItem(item, true);
      if (!held.in_use) continue;
      wear(held);
      GameCore.emit(GameCore.UPDATE_ITEM_USE, held);
    }
    if (gained.length) this.saveNewGet();
    if (gained.some(isCosmetic)) {
      this.avatarMarks.add(ANY_COSMETIC);
      this.saveNewAvatar();
    }
    GameCore.emit(GameCore.UPDATE_ITEM, gained.length > 0);
    tellOfHeroes(gained.map((item) => item.item_id));
  }

  deleteItem({ item_id: ids }: cmsg.CNotifyDeleteItem) {
    for (const id of ids) {
      const item = this.owned.get(id);
      if (item?.in_use) wear(item, true);
      this.owned.delete(id);
    }
    if (this.marks.remove(ids)) this.saveNewGet();
    GameCore.emit(GameCore.DELETE_ITEM, ids);
    tellOfHeroes(ids);
  }

  /** Uses an item in the adventure, after asking for the hero where it needs one. */
  handleUseItem(id: number, count = 1) {
    const row = ItemDataMgr.getItemDataById(id);
    const isConsumable = row?.OGEItemType === gameconf.OGExpelItemType.OGEITConsumable;
    if (UserDataMgr.getItemCount(id) < count)
      GameCore.addActionInfo(StringUtils.Format(words_ch.useItem_notenough, row?.Name ?? ''));
    else if (isConsumable && ItemDataMgr.itemIsChooseHero(id))
      WinMgr.showWin(WinMgr.USEITEMFORHEROWIN, WinMgr.None, id, count);
    else WebSocketMgr.instance.ReqUseItem(id, count, UserDataMgr.wsqzData.currentMapId);
  }

  // New marks

  initNewGet() {
    this.marks.load();
    this.avatarMarks.load();
  }
  itemIsNew(id: number): boolean {
    return this.marks.has(id);
  }
  get newGet(): number[] {
    return this.marks.ids;
  }
  get newGetCount(): number {
    return this.marks.size;
  }
  saveNewGet() {
    this.marks.save();
  }
  clearItemNew() {
    this.marks.dropAll();
  }

  get newAvatarGet(): number[] {
    return this.avatarMarks.ids;
  }
  /** 1 while a gained head, border or bubble is unseen, else 0. */
  get newGetAvatar(): number {
    return this.avatarMarks.size;
  }
  saveNewAvatar() {
    this.avatarMarks.save();
  }
  clearAvatarItem() {
    this.avatarMarks.dropAll();
  }

  clear() {
    this.owned.clear();
    this.marks.clear();
    this.avatarMarks.clear();
  }
}
