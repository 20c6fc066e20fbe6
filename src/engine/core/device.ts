/** Where time, time zone and chance come from. Tests put their own in place. */
export type Device = {
  /** The wall clock: whole milliseconds since 1970. */
  now(): number;
  /** Milliseconds with fractions from any fixed point, never going back: for measuring work. */
  elapsed(): number;
  /** Uniform in [0, 1). */
  random(): number;
  /** Minutes to add to UTC for the local time at that moment. */
  zoneOffset(at: number): number;
  /** A plain timer: runs between frames, also in a hidden page. */
  setTimer(callback: () => void, milliseconds: number): unknown;
  clearTimer(timer: unknown): void;
};

const real: Device = {
  now: () => Date.now(),
  elapsed: () => performance.now(),
  random: () => Math.random(),
  zoneOffset: (at) => -new Date(at).getTimezoneOffset(),
  setTimer: (callback, milliseconds) => setTimeout(callback, milliseconds),
  clearTimer: (timer) => clearTimeout(timer as Parameters<typeof clearTimeout>[0]),
};

/** The device in use. */
export const device: Device = { ...real };

/** Replaces parts of the device; without an argument the real one is back. */
export const setDevice = (parts: Partial<Device> = real) => void Object.assign(device, parts);
