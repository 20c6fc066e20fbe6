/*
 * Shows a warning and the items that a spirit would return, then sends the disbanding if the
 * player agrees. The window closes right after sending and doesn't wait for the answer.
 */
import type { Node, RichText, Sprite } from '#engine';
import { styleOf } from '#src/data/config/gameStyles.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { rarityOf, returnsOf } from './spiritRules.ts';

/** Asks whether a spirit is to go for good, and shows what it leaves. */
export class HeroSpiritDisBanWin extends BaseWindow {
  quality!: Sprite;
  lbWarning!: RichText;
  itemLayout!: Node;

  override isBlur = true;
  override updateCurrency = false;

  private spiritId = 0;

  override show(spiritId: number) {
    this.spiritId = spiritId;
    const spirit = UserDataMgr.spiritData.getSpiritById(spiritId);
    // For an id without a spirit, the picture, the warning and the items stay unfilled.
    if (!spirit) return;
    const rarity = rarityOf(spirit.hero_spirit_id);
    // Name and level are joined without a space: a spirit "Fox" at level 30 reads "Fox30".
    const name = `${HeroSpiritDataMgr.getHeroSpiritData(spirit.hero_spirit_id)?.Name}${spirit.level}`;
    showPicture(this.quality, `base/quality/rare_${rarity}`);
    // The colour goes in before the name, in the order of the placeholders. A rarity without a
    // style gives an empty colour.
    this.lbWarning.text = StringUtils.Format(words_ch.herospirit_disBand, styleOf('color_spirit_', rarity) ?? '', name);
    for (const { node } of createPackItems(returnsOf(spirit))) this.itemLayout.addChild(node);
  }

  clickCancel() {
    this.onClose();
  }
  clickDisBand() {
    WebSocketMgr.instance.ReqHeroSpiritDisband(this.spiritId);
    this.onClose();
  }
}
