import { GameCore } from '#src/shell/gameCore.ts';
import { BuildCardComp } from './buildCardComp.ts';

/** What a tap on a card does. */
export type OnCard = (view: BuildCardComp) => void;

export const readCard: OnCard = (view) => view.showCardInfoWin();

/** A view from the pool that shows a card, with its tooltip. `marksMissing` marks one that the player lacks. */
export function takeCardView(id: number, scale: number, onCard?: OnCard, marksMissing = true) {
  const view = GameCore.getBuildCardNode()?.component(BuildCardComp);
  if (!view) return undefined;
  view.scale = scale;
  view.showOwnstatu = marksMissing;
  view.cardId = id;
  view.enableTip = !!onCard;
  if (!onCard) return view;
  view.node.on('touchEnd', () => {
    // After a quick click the tooltip would still come, over the card's information.
    view.hideTips();
    onCard(view);
  });
  return view;
}

/** Gives views back to the pool, and leaves their list empty. */
export function returnCardViews(views: BuildCardComp[]) {
  for (const { node } of views.splice(0)) GameCore.returnBuildCardNode(node);
}
