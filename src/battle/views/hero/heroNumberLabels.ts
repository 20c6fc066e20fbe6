import { type Node, Sprite, stopTweensOf } from '#engine';
import type { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { HeroCardComp } from './heroCardComp.ts';

/** Widths of a digit: of hit points and attack, and of the attributes. */
export const LARGE_DIGIT = 19;
const SMALL_DIGIT = 16;
export const DIGIT_SPACING = -4;

function pop({ node, originfontW }: NumLabel, digit: number) {
  const atRest = digit / originfontW;
  stopTweensOf(node);
  ViewUtil.tweenScale(node, 2 * atRest, atRest);
}

/** The labels of the five numbers on a hero's card. */
export class HeroNumberLabels {
  constructor(private readonly card: HeroCardComp) {}

  setSizes() {
    const { hpLabel, attLabel, strengthLabel, speedLabel, intellectLabel } = this.card;
    for (const label of [hpLabel, attLabel]) label?.init(LARGE_DIGIT, DIGIT_SPACING);
    for (const label of [strengthLabel, speedLabel, intellectLabel]) label?.init(SMALL_DIGIT, DIGIT_SPACING);
  }

  show(label: NumLabel | undefined, value: number) {
    if (!label) return;
    if (value > (label.num ?? value)) pop(label, LARGE_DIGIT);
    label.num = value;
  }

  /** An attribute is 0 until the server has told it: that is no change. */
  showAttribute(label: NumLabel | undefined, icon: Node, value: number) {
    if (!label) return;
    const before = label.num;
    label.num = value;
    if (!before || before === value) return;
    if (value > before) pop(label, SMALL_DIGIT);
    BattleMgr.animateMgr?.playShuxing(icon, value > before);
  }

  /** Those of the hero before: the next one would enter with them, and then seem to gain or lose. */
  forgetAttributes() {
    const { strengthLabel, speedLabel, intellectLabel } = this.card;
    for (const label of [strengthLabel, speedLabel, intellectLabel]) if (label) label.num = undefined;
  }

  markMain(stat: gameconf.HeroStatType | undefined) {
    const { card } = this;
    const [strength, speed, intellect] = [card.strengthNode, card.speedNode, card.intellectNode].map((icon) =>
      icon.component(Sprite),
    );
    if (!card.secAttriNode || !card.hero || !strength || !speed || !intellect) return;
    const row = HeroDataMgr.getHeroCard(card.heroId);
    const { strengthLabel, speedLabel, intellectLabel } = card;
    ViewUtil.updateAttriView(row, strength, strengthLabel, speed, speedLabel, intellect, intellectLabel, stat);
  }
}
