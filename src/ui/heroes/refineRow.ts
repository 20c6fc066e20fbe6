/*
 * Draws one attribute's line on the refining screen: its value against the maximum, a bar, a lock
 * button and the change from the last roll. The holder must set barWidth before showValue, since
 * the bar is scaled from it. showLock and showResult touch other nodes, and playResult is
 * showResult delayed by an effect.
 */
import { assets, Component, type Node, type RichText, type Sprite } from '#engine';
import type { gameconf } from '#proto';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { playUntil } from '../runtime/spines.ts';
import type { AttributeView } from './attributeView.ts';
import { showPicture } from './heroMarks.ts';

/** The result shows when 40 % of the effect have passed. */
const SHARE_LEFT = 0.6;

/** One attribute that is being refined. */
export class RefineRow extends Component {
  view!: AttributeView;
  valueLabel!: RichText;
  bar!: Node;
  /** Of a full bar. */
  barWidth = 0;
  lockBtn!: CommonBtn;
  effect!: RuntimeSpine;
  /** By how much the last roll has changed it. */
  result!: Sprite;

  showValue(hero: HeroCardConf | undefined, stat: gameconf.HeroStatType, value: number, max: number) {
    this.view.initView(hero, stat);
    this.valueLabel.text = StringUtils.Format(words_ch.attribute_pveinfo, value, max);
    // A max of 0 gives width 0 instead of a division by zero, and a value above max stops at the
    // full bar. With barWidth 200, 30 of 40 gives 150.
    this.bar.width = max && this.barWidth * Math.min(1, value / max);
    this.lockBtn.node.active = value < max;
  }

  showLock(isLocked: boolean) {
    this.lockBtn.labelstring = isLocked ? words_ch.locked : words_ch.lock;
    this.lockBtn.normalSpriteFrame = assets.get(`base/baseui/${isLocked ? 'btn_05' : 'btn_03'}`, 'picture');
  }

  showResult(change = 0) {
    showPicture(this.result, change ? `popup/illustratedbook/mainwin/${change}` : undefined);
  }
  /** The same behind a flash. */
  playResult(change = 0) {
    // Clears the previous roll's picture, which would otherwise stay visible until the effect
    // reaches its mark.
    this.showResult();
    const show = () => this.showResult(change);
    // A change of 0 has no picture, so a running effect is only stopped.
    if (change) playUntil(this.effect, 'UI/xilian/xilian', { shareLeft: SHARE_LEFT }, show);
    else this.effect.stop();
  }
}
