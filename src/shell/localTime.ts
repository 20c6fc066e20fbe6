import { device } from '#engine';

const MINUTE = 60_000;
const DAY = 86_400_000;

/** What the device's wall clock shows at an instant: a date whose UTC fields are the local ones. */
export const wallClock = (at: number): Date => new Date(at + device.zoneOffset(at) * MINUTE);

/**
 * The instant at which the device's wall clock shows the UTC fields of `wall`. A time that it shows twice, when summer
 * ends, is the first of the two; one that it skips, when summer begins, is as much later.
 */
export function atWallClock(wall: number): number {
  const before = wall - device.zoneOffset(wall - DAY) * MINUTE;
  const after = wall - device.zoneOffset(wall + DAY) * MINUTE;
  const isShown = (at: number) => at + device.zoneOffset(at) * MINUTE === wall;
  return isShown(before) || !isShown(after) ? before : after;
}

/** The wall clock at the midnight that began its day. */
export const midnight = (wall: number): number => Math.floor(wall / DAY) * DAY;

/** Days between two times of the wall clock, rounded up; 0 when the second isn't later. */
export const daysBetween = (from: number | Date, to: number | Date): number =>
  Math.max(0, Math.ceil((Number(to) - Number(from)) / DAY)) || 0;
