/*
 * Fills the plate with the player's own figure, seat and way to win, adds a spell line for the two
 * kings, then fits its height and fades it in.
 */
import { assets, Component, type Label, type RichText, type Sprite } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { figureSpellText, seatText, winText } from './figureTexts.ts';

const FOOT = 10;
const FADE_SECONDS = 0.3;
const KING_SPELLS: Partial<Record<number, number>> = { [FigureZSZB.ShenWang]: 200096, [FigureZSZB.MoWang]: 200097 };

/** Tells the player who he is among the gods, and how he wins. */
export class MyFigureComp extends Component {
  title!: Sprite;
  icon!: Sprite;
  seatLabel!: Label;
  desc!: RichText;

  updateView() {
    const role = BattleMgr.selfRole;
    if (!role?.figure) return;
    const { figure } = role;
    const spellId = KING_SPELLS[figure];
    this.title.picture = assets.get(`battle/zszb/f_text_${figure}`, 'picture');
    this.icon.picture = assets.get(`battle/hero/hero_figure_${figure}`, 'picture');
    this.seatLabel.text = seatText(role);
    this.desc.text = winText(figure) + (spellId ? `<br/>${figureSpellText(spellId)}` : '');
    // Comes after the text, from which the height follows. With a text 120 high at y -60 the plate
    // becomes 120 + 60 + 10 = 190.
    this.node.height = this.desc.node.height - this.desc.node.y + FOOT;
    ViewUtil.fadeIn(this.node, 0, FADE_SECONDS);
  }
}
