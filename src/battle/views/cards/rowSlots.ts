/** The middles of a row round 0: no further apart than `widestGap`, and overlapping where there is no room. */
export function rowSlots(count: number, cardWidth: number, room: number, widestGap = 0): number[] {
  const gap = count > 1 ? Math.min(widestGap, (room - cardWidth * count) / (count - 1)) : 0;
  const first = Math.max((cardWidth - cardWidth * count) >> 1, (cardWidth - room) >> 1);
  return Array.from({ length: count }, (_, i) => first + i * (cardWidth + gap));
}
