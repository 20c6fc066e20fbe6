/*
 * Shows one skin as a card, with icon and background chosen by its quality and the picture by its
 * id.
 */
import { assets, Component, type Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** A skin in its book. */
export class SkinBookInfoItem extends Component {
  bg!: RuntimeImg;
  img!: RuntimeImg;
  qualityIcon!: Sprite;

  set skinId(id: number) {
    const skin = HeroDataMgr.getHeroSkinData(id);
    // An id without data leaves the card as it is.
    if (!skin) return;
    this.qualityIcon.picture = assets.get(HeroDataMgr.getSkinQualityRes(skin.Quality), 'picture');
    this.bg.load(`hero_skinbook/skinbg_${skin.Quality}`);
    this.img.load(`hero_skinbook/skin_${id}`, true);
  }
}
