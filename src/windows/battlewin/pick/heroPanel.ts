import { Component, type Label, type RichText, type Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import { spellLinesOf } from '#src/ui/heroes/heroSpells.ts';
import { showStats } from '#src/ui/heroes/statPlates.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { startingNumbersOf } from './heroOffer.ts';

/** The hero that is chosen in a pick window: his figure, numbers and spells. Hidden until there is one. */
export class HeroPanel extends Component {
  heroImg!: RuntimeImg;
  force!: Sprite;
  heroName!: Label;
  atkLabel!: Label;
  hpLabel!: Label;
  strengthBg!: Sprite;
  speedBg!: Sprite;
  intellectBg!: Sprite;
  strengthLabel!: NumLabel;
  speedLabel!: NumLabel;
  intellectLabel!: NumLabel;
  spellDesc!: RichText;
  /** Shows him as the tables have him: in his first skin, and with all spells, close together. */
  isPlain = false;
  /** Where his picture lies. */
  folder = 'hero_big/';

  show(heroId: number, numbers = startingNumbersOf(heroId)) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    const { strengthBg, strengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    showStats([strengthBg, strengthLabel, speedBg, speedLabel, intellectBg, intellectLabel], numbers, hero);
    this.hpLabel.text = `${words_ch.SelectHeroWin1}：${numbers.hp}`;
    this.atkLabel.text = `${words_ch.SelectHeroWin2}：${numbers.atk}`;

    showPicture(this.force, hero?.Force ? `base/baseui/force_${hero.Force}` : undefined);
    this.heroName.text = hero?.Name;
    const skin = this.isPlain ? heroId : UserDataMgr.heroData.getHeroSkinId(heroId);
    if (hero) this.heroImg.load(this.folder + skin, true);
    else this.heroImg.unLoad();
    // Breaks after the last spell would only make the plate higher.
    this.spellDesc.text = spellLinesOf(heroId, this.isPlain)
      .join(this.isPlain ? '' : '<br/>')
      .trimEnd();
    this.node.active = true;
  }
}
