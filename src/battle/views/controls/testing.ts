// The player's fingers, for tests in a running battle.
import { stage } from '#engine';
import { finger, pass } from '#src/testing.ts';
import { plainTextsOf, textsOf } from '#src/ui/testing.tsx';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import type { CardComp } from '../cards/cardComp.ts';
import { ButtonbarArea } from './buttonbarArea.ts';
import { OperateArea } from './operateArea.ts';

const GLIDE_SECONDS = 0.3;

export const operateArea = () => stage.world.componentBelow(OperateArea)!;
export const buttonbar = () => stage.world.componentBelow(ButtonbarArea)!;

/** Such as "进攻3". */
const nameOf = (card: Card | undefined) => `${card?.name}${card?.num || ''}`;
/** The names of the hand's cards, from left to right. */
export const hand = (is: (view: CardComp) => unknown = () => true) =>
  operateArea()
    .cardComps.filter(is)
    .map(({ card }) => nameOf(card));

/** At the left edge, which is all that is seen of a card in a full hand. */
export function tapCard(...names: string[]) {
  for (const name of names) {
    pass(GLIDE_SECONDS);
    const view = operateArea().cardComps.find(({ card }) => nameOf(card) === name);
    if (!view) throw new Error(`no ${name} among ${hand()}`);
    const { x, y, height } = view.node.worldBox();
    finger.tap({ x: x + 25, y: y + height / 2 });
  }
}
export const tapHero = (roleId: number) => finger.tap(BattleMgr.getRoleById(roleId)!.heroCardNode!);
export const tapOption = (index: number) => finger.tap(buttonbar().options[index].node);

export const confirm = () => finger.tap(buttonbar().confirm.node);
export const decline = () => finger.tap(buttonbar().cancel.node);

/** As the player reads it. */
export const prompt = () => plainTextsOf(buttonbar().bar.find('question/promptPlate')).join();
/** The words on the buttons and options that can be pressed. */
export function offered(): string[] {
  const { confirm, cancel, endTurnNode, options } = buttonbar();
  const buttons = [confirm, cancel, endTurnNode].filter(({ interactable }) => interactable);
  return [...buttons, ...options].flatMap(({ node }) => (node.activeInTree ? textsOf(node) : []));
}
