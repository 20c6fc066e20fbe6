import type { Node, Point } from '#engine';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import { CardMoveData } from '../../model/cardMoveData.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { CardComp } from '../cards/cardComp.ts';
import { rowSlots } from '../cards/rowSlots.ts';
import { isBuild } from './activation.ts';

const RAISED = 30;
/** What the player is asked stands above his hand, and tooltips of its cards above that. */
const QUESTION_HEIGHT = 150;

/** The views of the player's hand: public cards first, then build cards. */
export class HandRow {
  readonly views: CardComp[] = [];

  constructor(
    private readonly node: Node,
    private readonly onTap: (card: Card) => void,
  ) {}

  get cards(): Card[] {
    return this.views.flatMap(({ card }) => card ?? []);
  }
  viewOf(cardId: number): CardComp | undefined {
    return this.views.find((view) => view.cardId === cardId);
  }

  /** `from` is in the space of the card-move layer. */
  add(card: Card, isUsable: boolean, from: Point | undefined) {
    const view = ViewUtil.createCard()!.component(CardComp)!;
    view.enableSelectedBorder = true;
    view.tipsAbove = QUESTION_HEIGHT;
    // It may still have the marks of the last hand that held it.
    card.selected = false;
    card.activated = true;
    view.init(card);
    card.activated = isUsable;
    if (from) {
      const { x, y } = BattleMgr.posConvert2TargetNode(this.node, from);
      view.node.setPosition(x, y);
    }
    view.node.on('touchStart', () => TipsMgr.hideTip());
    view.node.on('touchEnd', () => this.onTap(card));

    const index = isBuild(card) ? this.views.length : this.cards.filter((held) => !isBuild(held)).length;
    this.views.splice(index, 0, view);
    this.node.insertChild(view.node, index);
  }

  /** Writes where each card stood into the moves, for whoever shows it next. */
  remove(cardIds: readonly number[], moves: CardMoveData[]) {
    cardIds
      .flatMap((id) => this.viewOf(id) ?? [])
      .forEach((view, index) => {
        moves[index] ??= CardMoveData.create();
        moves[index].fromPos = BattleMgr.posConvert2CardMove(this.node, { x: view.node.x, y: view.node.y });
        this.views.splice(this.views.indexOf(view), 1);
        view.node.destroy();
      });
  }

  updateBanView() {
    const bans = BattleMgr.selfRole?.getAllBuffer().filter(({ buff_id }) => buff_id === SpellMaps.BUFF_JINZHI) ?? [];
    for (const view of this.views)
      view.banRemain = bans.findLast(({ data }) => data.includes(view.cardId))?.duration ?? 0;
  }

  layOut() {
    const slots = rowSlots(this.views.length, this.views.at(0)?.width ?? 0, this.node.width);
    this.views.forEach((view, index) => {
      view.setLayout(slots[index], view.card?.selected ? RAISED : 0);
    });
  }
}
