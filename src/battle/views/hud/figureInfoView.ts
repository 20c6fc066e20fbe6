/*
 * Shows pictures for the player's figure, its goal and a running revenge. setRevengeData starts a
 * revenge with an animation; on each revenge notice onUpdateBuff compares the figure shown with
 * the roles that still hold the buff, and keeps, changes or clears the picture.
 */
import { assets, Component, type Sprite } from '#engine';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { heroPicture } from '../hero/heroPicture.ts';

const picture = (name: string) => assets.get(`battle/zszb/${name}`, 'picture');

/** The player's own figure with its goal, and whose revenge is under way. */
export class FigureInfoView extends Component {
  figurePromptSp!: Sprite;
  figureSp!: Sprite;
  revengeSp!: Sprite;

  /**
   * 0 while no revenge is shown.
   */
  private _revengeFigure = 0;

  override onLoad() {
    BattleMgr.instance?.on(BattleMgr.NOTIFY_BUFF_REVENGE, this.onUpdateBuff, this);
  }

  set figure(figure: number) {
    if (!figure) return;
    this.figureSp.picture = heroPicture(`hero_figure_${figure}`);
    this.figurePromptSp.picture = picture(figure === FigureZSZB.Abandon ? 'prompt_100' : 'prompt_win');
  }

  setRevengeData(figure: number) {
    if (!figure) return this.clearRevenge();
    const { node } = this.revengeSp;
    this.showRevenge(figure);
    node.active = true;
    // The node is active but invisible until playRevenge calls back and it fades in.
    node.opacity = 0;
    BattleMgr.animateMgr?.playRevenge(figure, () => ViewUtil.fadeIn(node));
  }

  clearRevenge() {
    this._revengeFigure = 0;
    this.revengeSp.picture = undefined;
    this.revengeSp.node.active = false;
  }

  private showRevenge(figure: number) {
    this._revengeFigure = figure;
    this.revengeSp.picture = picture(`revenge_${figure}`);
  }

  /** When both kings have fallen, the revenge of one camp outlasts that of the other. */
  private onUpdateBuff() {
    const figures = BattleMgr.roles.filter((role) => role.hasBuff(SpellMaps.BUFF_REVENGE)).map(({ figure }) => figure);
    // While some holder has the figure shown, nothing changes: with holders of figures 1 and 2 a
    // shown 2 stays, and once only 1 is left the picture turns to 1.
    if (!figures.length) this.clearRevenge();
    else if (!figures.includes(this._revengeFigure)) this.showRevenge(figures[0]);
  }
}
