import { assets, Component, type Sprite } from '#engine';
import type { RoleData } from '#src/battle/model/roleData.ts';

const pictureOf = (figure: number) => assets.get(`battle/zszb/f_${figure}`, 'picture');

/** Who a player was at the start, and who he became. */
export class FigureInfoChangItem extends Component {
  figureSp!: Sprite;
  figureOriginal!: Sprite;

  updateView({ figure, originFigure }: Pick<RoleData, 'figure' | 'originFigure'>) {
    this.figureSp.picture = pictureOf(figure);
    this.figureOriginal.picture = pictureOf(originFigure);
  }
}
