/*
 * Supplies the shared cosmetics list with the picture path and the use condition for heads and
 * borders.
 */
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { type AvatarItemComp, wornAvatar } from './avatarItemComp.ts';
import { CosmeticsView } from './cosmeticsView.ts';

/** Heads and their borders. */
export class AvatarView extends CosmeticsView<AvatarItemComp> {
  protected readonly prefab = 'prefabs/win/user/avatarItemView';

  protected override pictureOf({ EffectId = 0 }: ItemConf): string {
    return ViewUtil.getheadIconPath(EffectId);
  }
  /**
   * An entry without an owned item has `itemId` 0 and cannot be used.
   */
  protected override canUse({ itemId }: AvatarItemComp): boolean {
    return !!itemId && !wornAvatar().includes(itemId);
  }
}
