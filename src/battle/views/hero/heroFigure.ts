/*
 * Draws the marks on a hero card's figure node according to the mode: a camp picture in 2v2, a
 * figure picture in ZSZB mode. showForMode sets the opening state, later calls of showFigure and
 * showTeam change the picture, and click toggles the camp or opens a filter bar. showSide works
 * apart from these, on the card's sideSp, and remembers the last side it drew. The doubt mark is
 * the one node held here; the others are read from the card at each call.
 */
import { Node, Sprite } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { knownSideOf } from '../../model/sides.ts';
import { ForceFilterBarComp } from './forceFilterBarComp.ts';
import type { HeroCardComp } from './heroCardComp.ts';
import { heroPicture } from './heroPicture.ts';

const FORCE_BESIDE_MARK = -26;

const campPicture = (isEnemy: boolean) => heroPicture(isEnemy ? 'bg_zhenying_01' : 'bg_zhenying_02');

/** The mark of a hero's camp or hidden identity, in the modes that have them. */
export class HeroFigure {
  private side: ReturnType<typeof knownSideOf>;
  /** Tells a guess from what is known. */
  private doubt: Node | undefined;

  constructor(private readonly card: HeroCardComp) {}

  private get sprite(): Sprite {
    const { figureNode } = this.card;
    return figureNode.component(Sprite) ?? figureNode.addComponent(Sprite);
  }

  showForMode() {
    const isOther = !BattleMgr.isSelf(this.card.roleId);
    if (TableDataMgr.is2v2) {
      if (isOther) this.showCamp();
    } else if (TableDataMgr.isZSZB) {
      this.uncover();
      if (isOther) this.showFigure(0);
    }
  }

  /**
   * For figure 0 the doubt mark stays hidden: showFigure(0, true) makes the node but leaves it
   * inactive, showFigure(3, true) shows it, and a later showFigure(3) hides it again.
   */
  showFigure(figure: number, isGuess = false) {
    // In the adventure the figure only names a side.
    if (!TableDataMgr.isZSZB) return;
    this.sprite.picture = heroPicture(`hero_figure_${figure}`);
    if (isGuess) this.doubt ??= this.addDoubt();
    if (this.doubt) this.doubt.active = isGuess && !!figure;
  }

  /** It hangs on the forces and figures of two roles, so the card asks every frame. */
  showSide() {
    const { role, sideSp } = this.card;
    const { selfRole } = BattleMgr;
    const side = role && selfRole && knownSideOf(selfRole, role);
    // Compared before this.side is overwritten, so a frame without a change costs no picture
    // lookup; a missing role gives undefined and clears a picture shown before.
    if (side !== this.side) sideSp.picture = side && heroPicture(`side_${side}`);
    this.side = side;
  }

  showTeam(offset: number) {
    this.card.figureNode.setPosition(-75, 110 + offset);
    this.uncover();
    this.sprite.picture = campPicture(false);
  }

  click() {
    const { figureNode, role } = this.card;
    const [camp] = figureNode.children;
    if (TableDataMgr.is2v2 && camp) camp.active = !camp.active;
    else if (TableDataMgr.isZSZB && role && !role.figure) ForceFilterBarComp.openAt(figureNode, role);
  }

  /** The force's emblem makes way for it. */
  private uncover() {
    const { figureNode, forceSp } = this.card;
    figureNode.active = true;
    if (forceSp.node.parent) forceSp.node.parent.x = FORCE_BESIDE_MARK;
  }

  private addDoubt(): Node {
    const doubt = new Node('doubt');
    Object.assign(doubt.addComponent(Sprite), { sizeMode: 'own', picture: heroPicture('hero_figure_0') });
    doubt.setScale(0.5);
    doubt.setPosition(-22, 14);
    this.card.figureNode.addChild(doubt);
    return doubt;
  }

  private showCamp() {
    const { figureNode, roleId } = this.card;
    const camp = new Node('camp');
    Object.assign(camp.addComponent(Sprite), { sizeMode: 'own', picture: campPicture(BattleMgr.isEnemy(roleId)) });
    // click toggles the first child of the node, so old children go before the camp is added.
    figureNode.destroyChildren();
    figureNode.addChild(camp);
    this.uncover();
  }
}
