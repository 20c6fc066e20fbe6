// Where the cards of the other roles lie. Places count from the middle of the screen.
import type { Point, Size } from '#engine';
import { DirectorType } from '#src/shell/gameEnum.ts';

export type SeatSlot = {
  pos: Point;
  /** The side that the card faces. */
  direction: DirectorType;
  /** `topCentre` is alone up there, and has room on both sides. */
  place: 'left' | 'right' | 'topCentre' | 'topRow';
};
/** The seats in their order after the own one: up the right side, along the top, down the left. */
export type SeatLayout = { slots: SeatSlot[]; scale: number; isCrowded: boolean };

const CARD = { width: 191, height: 266 };
/** The badges reach over a card's sides: five in a row would touch at full size. */
const CROWDED_SCALE = 0.85;
const EDGE = { top: 22, right: 30, left: 70 };
const SIDE_Y = 40;
const ROW = { left: 260, right: 220, y: 300, outerY: 252 };

const { left, right } = DirectorType;

function sideSlots({ width }: Size, cardWidth: number): [right: SeatSlot, left: SeatSlot] {
  const x = (margin: number) => Math.trunc((width - cardWidth) / 2 - margin);
  return [
    { place: 'right', direction: right, pos: { x: x(EDGE.right), y: SIDE_Y } },
    { place: 'left', direction: left, pos: { x: -x(EDGE.left), y: SIDE_Y } },
  ];
}

/** For up to three others. */
export function roomyLayout(others: number, screen: Size): SeatLayout {
  const [next, previous] = sideSlots(screen, CARD.width);
  const y = (screen.height - CARD.height) / 2 - EDGE.top;
  const top: SeatSlot = { place: 'topCentre', direction: right, pos: { x: 0, y } };
  return { slots: others < 2 ? [top] : [next, top, previous], scale: 1, isCrowded: false };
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
    return { place: 'topRow', direction: index > Math.floor(count / 2) ? left : right, pos };
  });
  const [next, previous] = sideSlots(screen, cardWidth);
  return { slots: [next, ...row, previous], scale: CROWDED_SCALE, isCrowded: true };
}
