/** From one card of a row to the next: no further apart than `widestGap`, and overlapping where there is no room. */
export const rowPitch = (count: number, cardWidth: number, room: number, widestGap = 0): number =>
  count > 1 ? Math.min(cardWidth + widestGap, (room - cardWidth) / (count - 1)) : cardWidth;

/** The middles of such a row round 0. */
export function rowSlots(count: number, cardWidth: number, room: number, widestGap = 0): number[] {
  const pitch = rowPitch(count, cardWidth, room, widestGap);
  const first = Math.max((cardWidth - cardWidth * count) >> 1, (cardWidth - room) >> 1);
  return Array.from({ length: count }, (_, i) => first + i * pitch);
}
