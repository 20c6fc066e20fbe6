import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import { gameconf } from '#proto';
import type { StatReqs } from '#src/battle/spells/spell.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { findWord } from '#src/shell/words.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { playThenLoop } from '../runtime/spines.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { playCard } from './cardAnimation.ts';

const { HeroStatType, BuildCardQualityType } = gameconf;

/** A description with a wider line than this is set as a block; a shorter one stands in the middle. */
const WIDEST_CENTRED = 540;

/** Presents a build card that the player has just gained. */
export class BuildCardNewInfo extends Component {
  cardType!: Label;
  cardImg!: RuntimeImg;
  /** Takes the place of `cardImg` for a card that moves. */
  animation!: RuntimeSpine;
  qualityIcon!: Sprite;
  richText!: RichText;
  /** Holds the icons and labels of the three attributes. */
  attributeRow!: Node;
  attributeStr!: Node;
  attributeInt!: Node;
  attributeSpeed!: Node;
  attributeStrLb!: Label;
  attributeIntLb!: Label;
  attributeSpeedLb!: Label;
  /** The flash behind the card, and that over it. */
  bgRuntime!: RuntimeSpine;
  cardRuntime!: RuntimeSpine;

  /** `Id` is that of a build card's item; any other item changes nothing. */
  init({ Id }: { Id: number }) {
    const card = CardDataMgr.GetBuildCardData(ItemDataMgr.getItemDataById(Id)?.EffectId ?? 0);
    const template = card && CardDataMgr.GetCardTmplData(card.TemplateId);
    if (!card || !template) return;
    this.cardType.text = findWord(`cardtypeName_${template.Type}`);
    this.qualityIcon.picture = assets.get(CardDataMgr.getCardQualityRes(card.Quality), 'picture');
    this.showRequirements(template.StatReq ?? SpellDataMgr.getSpellData(template.SpellId)?.StatReq ?? []);
    this.richText.text = SpellDataMgr.getSpellPromptData(template.SpellId)?.Desc;
    this.richText.align = this.richText.textWidth > WIDEST_CENTRED ? 'left' : 'center';

    this.animation.stop();
    this.cardImg.unLoad();
    if (card.IsDynamic) playCard(this.animation, template.Id);
    else this.cardImg.load(ViewUtil.getCardBigPath(template.Id));
    if (this.node.parent) this.flash(Math.min(card.Quality, BuildCardQualityType.BCQTLegend));
  }

  private showRequirements(requirements: StatReqs) {
    const slots = [
      { stat: HeroStatType.HSTStrength, icon: this.attributeStr, label: this.attributeStrLb },
      { stat: HeroStatType.HSTIntellect, icon: this.attributeInt, label: this.attributeIntLb },
      { stat: HeroStatType.HSTSpeed, icon: this.attributeSpeed, label: this.attributeSpeedLb },
    ];
    for (const { stat, icon, label } of slots) {
      const required = requirements.find(({ StatType }) => StatType === stat);
      icon.active = label.node.active = !!required;
      label.text = required && String(required.Value);
    }
    this.attributeRow.active = slots.some(({ icon }) => icon.active);
  }

  private flash(quality: number) {
    const path = `UI/newGet/shanguang${quality}`;
    playThenLoop(this.bgRuntime, `${path}_2`);
    this.cardRuntime.loadAndPlay(`${path}_1`);
  }
}
