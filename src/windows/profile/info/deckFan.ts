import { tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';

export const CARD = { width: 154, height: 210 };

/** The cards lie open in a grid whose place the last of them takes first. */
const cardOpenStartX = -336;
const cardOpenStartY = 280;
const openRotate = 0;
const cardColumn = 4;
/** Closed, they lie on each other, a little apart. */
const cardCloseStartX = -19;
const cardCloseStartY = -16;
const closeRotate = 15;
const closeSpacingX = 8;

type Place = { x: number; y: number };
type Tweens = ReturnType<typeof tween>[];

const closedPlace = (index: number): Place => ({ x: cardCloseStartX + closeSpacingX * index, y: cardCloseStartY });
const openPlace = (k: number): Place => ({
  x: cardOpenStartX + CARD.width * ((k % cardColumn) - 0.5),
  y: cardOpenStartY - CARD.height * (Math.floor(k / cardColumn) - 0.5),
});

/** Lays the cards on each other at once. */
export function stackCards(cards: readonly BuildCardComp[]) {
  for (const [i, { node }] of cards.entries()) Object.assign(node, closedPlace(i), { angle: closeRotate });
}

/** Seconds until the first card appears, so that all else does before it, and between two cards. */
const DEAL = { first: 0.16, next: 0.04 };

/** Lets the cards appear one after the other, as painting them all takes longer than a frame. */
export function dealCards(cards: readonly BuildCardComp[]) {
  for (const [i, { node }] of cards.entries()) {
    node.active = false;
    tween(node)
      .delay(DEAL.first + DEAL.next * i)
      .call(() => {
        node.active = true;
      })
      .start();
  }
}

/** Spreads the cards, the last first. Once a card lies open, it can be read. */
export function openFan(cards: readonly BuildCardComp[]): Tweens {
  return cards.toReversed().flatMap((card, k) => {
    const { node } = card;
    card.isPlayAnimation = true;
    return [
      tween(node)
        .delay(0.1 * k)
        .to(0.2, openPlace(k), { easing: 'sineOut' })
        .call(() => setReadable(card, true))
        .start(),
      tween(node)
        .delay(0.1 * k)
        .to(0.2, { angle: openRotate })
        .start(),
    ];
  });
}

export function closeFan(cards: readonly BuildCardComp[]): Tweens {
  return cards.flatMap((card, i) => {
    const { node } = card;
    card.isPlayAnimation = false;
    return [
      tween(node)
        .delay(0.05 * i)
        .to(0.1, closedPlace(i), { easing: 'sineIn' })
        .call(() => setReadable(card, false))
        .start(),
      tween(node)
        .delay(0.05 * i)
        .to(0.1, { angle: closeRotate })
        .start(),
    ];
  });
}

/** By a tap on a phone, else by its tooltip. */
export function setReadable(card: BuildCardComp, isReadable: boolean) {
  card.enableTip = isReadable;
  card.node.off('touchEnd', card.showCardInfoWin, card);
  if (isReadable && GameCore.isNative) card.node.on('touchEnd', card.showCardInfoWin, card);
}
