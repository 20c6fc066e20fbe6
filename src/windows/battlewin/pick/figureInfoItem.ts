import { assets, Component, type Label, type Sprite } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { isKing } from '#src/battle/model/sides.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { seatText } from './figureTexts.ts';

/** Shows where a king sits, and to those who aren't kings also his hero. */
export class FigureInfoItem extends Component {
  heroHead!: RuntimeImg;
  figureLabel!: Sprite;
  seatLabel!: Label;

  private _figure = 0;

  get figure(): number {
    return this._figure;
  }
  set figure(figure: number) {
    this._figure = figure;
    this.updateView();
  }

  override onLoad() {
    // After a lost line the heroes are told behind the question that has opened this view.
    BattleMgr.instance?.on(BattleMgr.NOTIFY_SETHERO, this.updateView, this);
  }

  private updateView() {
    const role = BattleMgr.getRoleByFigure(this._figure);
    if (!role) return;
    this.seatLabel.text = seatText(role);
    this.figureLabel.picture = assets.get(`battle/zszb/f_label_${this._figure}`, 'picture');
    if (role.hero_id && !isKing(BattleMgr.selfRole?.figure)) this.heroHead.loadHeroHead(role.hero_id);
  }
}
