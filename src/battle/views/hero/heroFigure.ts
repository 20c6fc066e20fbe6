import { Node, Sprite } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { BAR_OFFSET, ForceFilterBarComp } from './forceFilterBarComp.ts';
import type { HeroCardComp } from './heroCardComp.ts';
import { heroPicture } from './heroPicture.ts';

const campPicture = (isEnemy: boolean) => heroPicture(isEnemy ? 'bg_zhenying_01' : 'bg_zhenying_02');

/** The mark of a hero's camp or hidden identity, in the modes that have them. */
export class HeroFigure {
  constructor(private readonly card: HeroCardComp) {}

  private get sprite(): Sprite {
    const { figureNode } = this.card;
    return figureNode.component(Sprite) ?? figureNode.addComponent(Sprite);
  }

  showForMode() {
    const { figureNode, roleId } = this.card;
    const isOther = !BattleMgr.isSelf(roleId);
    if (TableDataMgr.is2v2) {
      if (isOther) this.showCamp();
    } else if (TableDataMgr.isZSZB) {
      figureNode.active = true;
      if (isOther) this.showFigure(0);
    }
  }

  showFigure(figure: number) {
    if (this.card.figureNode.active) this.sprite.picture = heroPicture(`hero_figure_${figure}`);
  }

  showTeam(offset: number) {
    this.card.figureNode.setPosition(-75, 110 + offset);
    this.card.figureNode.active = true;
    this.sprite.picture = campPicture(false);
  }

  click() {
    const { figureNode, role } = this.card;
    const [camp] = figureNode.children;
    if (TableDataMgr.is2v2 && camp) camp.active = !camp.active;
    else if (TableDataMgr.isZSZB && role && !role.figure) this.openGuessBar();
  }

  private openGuessBar() {
    const { node, figureNode, roleId } = this.card;
    const bar = ForceFilterBarComp.show(roleId);
    node.addChild(bar);
    bar.setPosition(figureNode.x + BAR_OFFSET, figureNode.y);
  }

  private showCamp() {
    const { figureNode, roleId } = this.card;
    const camp = new Node('camp');
    Object.assign(camp.addComponent(Sprite), { sizeMode: 'own', picture: campPicture(BattleMgr.isEnemy(roleId)) });
    figureNode.destroyChildren();
    figureNode.addChild(camp);
    figureNode.active = true;
  }
}
