import { assets, type Label, Layout, type Node, type RichText, type Sprite } from '#engine';
import { HeroDataMgr, type HeroItem } from '#src/data/config/heroDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import type { NumLabel } from '../display/numLabel.ts';
import { showRareGlow } from '../heroes/heroMarks.ts';
import { defaultNumbersOf } from '../heroes/heroNumbers.ts';
import { showStats } from '../heroes/statPlates.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { TipView } from '../window/tipView.ts';
import { describeSpells, writeLine } from './tipText.ts';

/** So that two digits fit their plate. */
const DIGIT_WIDTH = 16;
const DIGIT_GAP = -6;

/** What the tooltip reads of a role in a battle. */
type Role = { heroData: HeroItem | undefined; spellIds: readonly number[] };

/** A hero as the table has him, in the form of a role. */
function plainRole(heroId: number): Role | undefined {
  if (!HeroDataMgr.getHeroCard(heroId)) return undefined;
  const { strength, speed, intellect } = defaultNumbersOf(heroId);
  const heroData = { ...HeroDataMgr.createHeroItem(heroId), Strength: strength, Speed: speed, Intellect: intellect };
  return { heroData, spellIds: heroData.SpellIds };
}

/** A hero with attributes and spells. */
export class HeroTips extends TipView<{ role: Role } | { heroId: number }> {
  bg!: Sprite;
  heroImg!: RuntimeImg;
  /** Holds the glow of a super-rare hero. */
  quilty!: Node;
  force!: Sprite;
  heroName!: Label;
  stengthBg!: Sprite;
  stengthLabel!: NumLabel;
  speedBg!: Sprite;
  speedLabel!: NumLabel;
  intellectBg!: Sprite;
  intellectLabel!: NumLabel;
  spellDesc!: RichText;

  override onLoad() {
    for (const digits of [this.stengthLabel, this.speedLabel, this.intellectLabel]) digits.init(DIGIT_WIDTH, DIGIT_GAP);
  }

  show(value: { role: Role } | { heroId: number }) {
    const role = 'role' in value ? value.role : plainRole(value.heroId);
    const hero = role?.heroData;
    if (!hero) return;

    // A hero who lies face down has neither picture nor force.
    if (hero.Id) this.heroImg.loadByHeroId(hero.Id, false, 'hero_big/');
    else this.heroImg.unLoad();
    this.bg.picture = assets.get(`tips/herotips/hero_bg_${hero.Force}`, 'picture') ?? assets.get('kit/note', 'picture');
    this.force.picture = assets.get(`base/baseui/force_${hero.Force}`, 'picture');
    this.heroName.text = hero.Name;
    showRareGlow(this.quilty, HeroDataMgr.isSuperRare(hero.Id));
    this.showAttributes(hero);
    writeLine(this.spellDesc, describeSpells(role.spellIds.filter((id) => !SpellDataMgr.isSpiritSpell(id))));
    this.node.component(Layout)?.layoutNow();
  }

  private showAttributes(hero: HeroItem) {
    const { stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    const row = HeroDataMgr.getHeroCard(hero.Id);
    // A designed hero may have another than his row.
    const mainStat = row && hero.MainStat;
    const stats = { strength: hero.Strength, speed: hero.Speed, intellect: hero.Intellect };
    showStats([stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel], stats, row, mainStat);
  }
}
