// Where the cards of the other roles lie. Places count from the middle of the screen.
import type { Point, Size } from '#engine';
import { DirectorType } from '#src/shell/gameEnum.ts';
import type { ToastPlace } from '#src/ui/feedback/toastPlace.ts';

export type SeatSlot = {
  pos: Point;
  /** The side that the card faces. */
  direction: DirectorType;
  place: 'left' | 'right' | 'top';
};
type Toasts = Pick<ToastPlace, 'x' | 'top' | 'widest'> & Partial<Pick<ToastPlace, 'besideWindow'>>;
/** The seats in their order after the own one: up the right side, along the top, down the left. */
export type SeatLayout = { slots: SeatSlot[]; scale: number; isCrowded: boolean; toasts: Toasts };

const CARD = { width: 191, height: 266 };
/** The badges reach over a card's sides: five in a row would touch at full size. */
const CROWDED_SCALE = 0.85;
const EDGE = { top: 22, right: 30, left: 70 };
/** What hangs under the left neighbour ends above the player's own buffs. */
const SIDE_Y = { roomy: 60, crowded: 100 };
const ROW = { left: 260, right: 220, y: 300, outerY: 252 };
/** Between a hero at the top and the system buttons: above his equipment, and clear of the log and of the cards in any window. */
export const TOASTS_AT_TOP: Toasts = { x: 350, top: 6, widest: 384 };

const { left, right } = DirectorType;

function sideSlots({ width }: Size, cardWidth: number, y: number): [right: SeatSlot, left: SeatSlot] {
  const x = (margin: number) => Math.trunc((width - cardWidth) / 2 - margin);
  return [
    { place: 'right', direction: right, pos: { x: x(EDGE.right), y } },
    { place: 'left', direction: left, pos: { x: -x(EDGE.left), y } },
  ];
}

/** For up to three others. */
export function roomyLayout(others: number, screen: Size): SeatLayout {
  const [next, previous] = sideSlots(screen, CARD.width, SIDE_Y.roomy);
  const y = (screen.height - CARD.height) / 2 - EDGE.top;
  const top: SeatSlot = { place: 'top', direction: right, pos: { x: 0, y } };
  return { slots: others < 2 ? [top] : [next, top, previous], scale: 1, isCrowded: false, toasts: TOASTS_AT_TOP };
}

/** The neighbours at the sides, all others in a row along the top. */
export function crowdedLayout(others: number, screen: Size): SeatLayout {
  const cardWidth = CARD.width * CROWDED_SCALE;
  const count = Math.max(0, others - 2);
  const gap = Math.trunc((screen.width - ROW.left - ROW.right - cardWidth * count) / (count + 1));
  const firstX = screen.width / 2 - ROW.right - cardWidth / 2 - gap;
  const row = Array.from({ length: count }, (_, index): SeatSlot => {
    const y = index === 0 || index === count - 1 ? ROW.outerY : ROW.y;
    const pos = { x: Math.round(firstX - index * (cardWidth + gap)), y };
    return { place: 'top', direction: index > Math.floor(count / 2) ? left : right, pos };
  });
  const [next, previous] = sideSlots(screen, cardWidth, SIDE_Y.crowded);
  // Left of the prompt, between the cards on the table and four spells: on the right a spirit may have its own.
  const toasts = {
    x: 20 - screen.width / 4,
    top: screen.height / 2 + 100,
    widest: Math.min(screen.width / 2 - 490, TOASTS_AT_TOP.widest),
    besideWindow: TOASTS_AT_TOP,
  };
  return { slots: [next, ...row, previous], scale: CROWDED_SCALE, isCrowded: true, toasts };
}
