/*
 * Joins two cosmetics views in one window with four tabs. One view serves the head and its border,
 * the other the battle border and the chat bubble; `view` picks the one for the open tab, and
 * `onTabChanged` fills it with the tab's kind. Events about items, user data and answers from the
 * server lead to a refresh of the open view only, since the other is filled anew when its tab is
 * opened.
 */
import type { Label } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { CosmeticsView } from './cosmeticsView.ts';
import type { GameBorderView } from './gameBorderView.ts';

const { ITAvatarBorder, ITAvatarHead, ITGameBorder, ITChatBubble } = gameconf.ItemType;

/**
 * These numbers are the tabs' values and the keys of `KINDS`. Object keys that are whole numbers
 * are listed in ascending order, so they also set the order of the tabs.
 */
const border = 1;
const avatar = 2;
const gameBorder = 3;
const chatBubble = 4;

const KINDS: Record<number, { label: string; type: gameconf.ItemType }> = {
  [border]: { label: words_ch.userlevel_title_2, type: ITAvatarBorder },
  [avatar]: { label: words_ch.userlevel_title_3, type: ITAvatarHead },
  [gameBorder]: { label: words_ch.userlevel_title_4, type: ITGameBorder },
  [chatBubble]: { label: words_ch.userlevel_title_5, type: ITChatBubble },
};

/** Where the player chooses his head, its border, that of his hero in battle, and his bubble in the chat. */
export class UserLevelWin extends BaseWindow {
  tabGroup!: TabGroup;
  title!: Label;
  avatarNode!: CosmeticsView;
  gameborderNode!: GameBorderView;

  override isBlur = true;
  override updateCurrency = false;

  override show() {
    AudioMgr.inst.playUIOpen();
  }

  override start() {
    // Battle borders and bubbles follow the event for item use, heads and their borders the user
    // info. Items gained or lost can change what is owned on any tab, so those events refresh
    // without looking at the tab.
    GameCore.on(GameCore.UPDATE_ITEM_USE, this.onGameBorderChange, this);
    GameCore.listenUserInfo(0, this.onUserInfoChanged, this);
    GameCore.onDataRestored(this.refresh, this);
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.refresh, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPCANCELINUSEDITEM, this.onCancelUserItem, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSEITEM, this.onUseItem, this);
    // Registered before `init`, so that a tab selected during it also reaches `onTabChanged`.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(
      Object.entries(KINDS).map(([value, { label }]) => ({ label, value: Number(value) })),
      0,
      false,
    );
  }
  override handleClose() {
    UserDataMgr.itemData.clearAvatarItem();
    super.handleClose();
  }

  private get isAvatar(): boolean {
    return this.tabGroup.selectedValue === border || this.tabGroup.selectedValue === avatar;
  }
  private get view(): CosmeticsView {
    return this.isAvatar ? this.avatarNode : this.gameborderNode;
  }

  private onTabChanged(tab: number) {
    const { label, type } = KINDS[tab];
    this.title.text = label;
    // Uses the same condition as `view`, so the node made visible is the one that is filled below.
    this.avatarNode.node.active = this.isAvatar;
    this.gameborderNode.node.active = !this.isAvatar;
    this.view.show(type);
  }
  private refresh() {
    this.view.refresh();
  }

  private onUseItem({ error_code, item_id }: cmsg.CRespUseItem) {
    const item = ItemDataMgr.getItemDataById(item_id);
    if (!item) return;
    // On failure the code is appended to the text: code 5 gives the item's name, the failure text
    // and then 5.
    const outcome = error_code ? words_ch.UserLevelWin + error_code : words_ch.UserLevelWin1;
    GameCore.addActionInfo(item.Name + outcome);
  }
  private onCancelUserItem({ error_code }: cmsg.CRespCancelInUsedItem) {
    if (error_code) return;
    // Goes to `gameborderNode` directly and not through `view`, because a head tab may be open by
    // the time the answer comes. The player's data has to change in either case; only the
    // redrawing depends on the tab.
    this.gameborderNode.putOnDefault();
    this.onGameBorderChange();
  }
  private onGameBorderChange() {
    if (!this.isAvatar) this.refresh();
  }
  private onUserInfoChanged() {
    if (this.isAvatar) this.refresh();
  }
}
