import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { CosmeticItem } from './cosmeticItem.ts';

/** The items of the head and of the border that the player wears. */
export function wornAvatar(): number[] {
  const { head_item_id = 0, head_border_item_id = 0 } = GameCore.myUserData?.baseInfo?.avatar_data ?? {};
  return [head_border_item_id, head_item_id];
}

/** A head, or a border round it. */
export class AvatarItemComp extends CosmeticItem {
  protected get picture(): string {
    return ViewUtil.getheadIconPath(this.effectId);
  }
  protected override get isWorn(): boolean {
    return wornAvatar().some((id) => ItemDataMgr.getItemEffectId(id) === this.effectId);
  }
}
