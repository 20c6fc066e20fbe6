import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { CosmeticItem } from './cosmeticItem.ts';

/** The border round a player's hero in battle, or the bubble round what he says. One of each is everybody's. */
export class BorderItemComp extends CosmeticItem {
  protected get picture(): string {
    const isBubble = this.itemType === gameconf.ItemType.ITChatBubble;
    return isBubble ? ItemDataMgr.getItemIconRes(this.effectId) : `gameborder/${this.effectId}`;
  }
  protected override get isWorn(): boolean {
    return GameCore.myUserData?.getCurrentUsingId(this.itemType) === this.effectId;
  }
  override get isFree(): boolean {
    return UserDataMgr.vipData.getDefaultEffid(this.itemType) === this.effectId;
  }
}
