import { Component, type Layout, type Node, stage, stopTweensOf } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import type { SeatOfMenu } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import type { MenuEntry } from './menuItem.ts';
import { seatEntries } from './seatEntries.ts';
import type { TableMenuItem } from './tableMenuItem.ts';

const { GuildRoleRightsRemove, GuildRoleRightsSetRoleType } = gameconf.GuildRoleRightsType;

/** Which slots a seat's entries take, by how many they are. */
const SEAT_SLOTS = [[], [3], [0, 3], [0, 1, 3], [0, 1, 2, 3]];
const SEAT_SPACING = 30;
const BELOW_SEAT = -101;
const ROW_RIM = 12;

/** The menu that a room's seat holds on a phone, a row below it; and that of a guild's member, a column. */
export class TableMenuViewMobie extends Component {
  items!: TableMenuItem[];
  /** Makes the slots a row. Switched off, they stand in the column that the prefab gives them. */
  layout!: Layout;
  /** The ground of that column. */
  layout2!: Node;
  /** The ground of the row, and the tip above it that says whose seat is meant. */
  rowGround!: Node;
  pointer!: Node;

  private _userid = 0;

  get userID(): number {
    return this._userid;
  }

  /** Without any entry the menu stays hidden. */
  showTableMenuView(seat: SeatOfMenu) {
    this._userid = seat.userid;
    const entries = seatEntries(seat, true);
    if (!entries.length) return this.hide();
    const slots = SEAT_SLOTS[entries.length];
    for (const [slot, item] of this.items.entries()) this.fill(item, entries[slots.indexOf(slot)]);

    this.layout2.active = false;
    this.layout.spacing = SEAT_SPACING;
    this.layout.node.setPosition(0, BELOW_SEAT);
    this.node.active = true;
    this.layout.layoutNow();
    this.keepRowOnScreen();
    this.underlayRow();
  }

  showGuildMenuView(userId: number) {
    this._userid = userId;
    this.layout.enabled = false;
    const isOther = userId !== GameCore.myUserData?.userId;
    const may = (right: gameconf.GuildRoleRightsType) => isOther && UserDataMgr.guildData.hasRight(right);
    const friendTitle = SocialDataMgr.instance.isFriend(userId) ? words_ch.MouseViewPC1 : words_ch.MouseViewPC;
    const entries = [
      { title: words_ch.TableMenuView1, action: this.checkUserInfo, isEnabled: true },
      { title: friendTitle, action: this.addFriend, isEnabled: isOther },
      { title: words_ch.member_chat, action: this.chat, isEnabled: isOther },
      { title: words_ch.member_appoint, action: this.setRoleType, isEnabled: may(GuildRoleRightsSetRoleType) },
      { title: words_ch.member_remove, action: this.removeMemeber, isEnabled: may(GuildRoleRightsRemove) },
    ];
    for (const [slot, item] of this.items.entries()) this.fill(item, entries[slot]);
    this.node.active = true;
  }

  hide() {
    this.node.active = false;
    stopTweensOf(this.node);
  }

  checkUserInfo() {
    WinMgr.showWin(WinMgr.USER, WinMgr.Hide, this.userID);
  }
  /** A friend is removed instead. */
  addFriend() {
    if (this.userID === GameCore.myUserData?.userId) GameCore.addActionInfo(words_ch.MouseViewPC6);
    else if (SocialDataMgr.instance.isFriend(this.userID)) ViewUtil.showRemoveFriendConfirm(this.userID);
    else WebSocketMgr.instance.ReqFriendAdd(this.userID);
  }
  chat() {
    ViewUtil.showPrivateChatWin(this.userID);
  }
  setRoleType() {
    WinMgr.showWin(WinMgr.GuildRoleSetWin, WinMgr.None, this.userID);
  }
  removeMemeber() {
    WebSocketMgr.instance.ReqGuildRemoveMember(this.userID);
  }

  /** A slot without an entry is hidden. */
  private fill(item: TableMenuItem, entry: (MenuEntry & { isEnabled?: boolean }) | undefined) {
    item.node.active = !!entry;
    if (!entry) return;
    item.node.name = entry.title;
    item.init(entry.title);
    item.setEnable(entry.isEnabled ?? true);
    item.setCallback(() => {
      entry.action.call(this);
      this.hide();
    });
  }

  private underlayRow() {
    const { rowGround, pointer } = this;
    const { x, y, width } = this.layout.node;
    rowGround.active = pointer.active = true;
    rowGround.width = width + 2 * ROW_RIM;
    rowGround.setPosition(x, y);
    pointer.y = y + rowGround.height / 2 + pointer.height / 5;
  }

  /** The row is wider than a seat, and the outer seats stand near the edge. */
  private keepRowOnScreen() {
    const row = this.layout.node;
    const { x, y, width } = row.worldBox();
    const edge = stage.world.width / 2 - 2 * ROW_RIM;
    const left = Math.min(Math.max(x, -edge), edge - width);
    row.x = this.node.toLocal({ x: left + width / 2, y }).x;
  }
}
