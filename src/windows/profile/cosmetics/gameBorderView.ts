import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BorderItemComp } from './borderItemComp.ts';
import { CosmeticsView } from './cosmeticsView.ts';

const { ITGameBorder, ITChatBubble } = gameconf.ItemType;

/** Borders for the battle, and bubbles for the chat. Who takes his off has the one that is everybody's. */
export class GameBorderView extends CosmeticsView<BorderItemComp> {
  protected readonly prefab = 'prefabs/win/user/gameBorderItemView';
  /** Of which kind one is being taken off. */
  private takenOff: gameconf.ItemType | undefined;

  override use() {
    const selected = this.choice.view;
    if (selected?.itemId) return super.use();
    if (!selected || !this.canUse(selected)) return;
    const { itemType } = selected;
    if (this.request.send(() => WebSocketMgr.instance.ReqInUserItem(itemType))) this.takenOff = itemType;
  }
  /** The server has taken it off. */
  putOnDefault() {
    const player = GameCore.myUserData;
    if (player && this.takenOff === ITGameBorder) player.gameBorderId = UserDataMgr.vipData.defaultGameBorderID;
    if (player && this.takenOff === ITChatBubble) player.curChatBubble = UserDataMgr.vipData.defaultChatBubbleID;
    this.takenOff = undefined;
  }

  protected override pictureOf({ Id }: ItemConf): string {
    return ItemDataMgr.getItemIconRes(Id);
  }
  protected override canUse({ itemId, isUsing, isFree }: BorderItemComp): boolean {
    return !isUsing && (!!itemId || isFree);
  }
}
