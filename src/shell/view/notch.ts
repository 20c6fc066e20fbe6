import { host, stage } from '#engine';
import { GameCore } from '../gameCore.ts';

/** Width by height of the frames between which values slide: about 16:9 and 20:9. */
const NARROWEST = 1.76665;
const WIDEST = 2.22222;
/** Ends a hair beyond the widest frame, on purpose. */
const RANGE = 2.22223 - NARROWEST;

const frameRatio = () => stage.frame.width / stage.frame.height;

/** Whether this is a phone so wide that it is taken to have a notch. */
export const isNotchScreen = (): boolean => host.isNative && frameRatio() >= 2;

/** What a notch takes of the screen, on each side. */
export const notchWidth = (): number => (isNotchScreen() ? convertionNotchScreen(GameCore.iphoneWidth) : 0);

/** A margin or scale for this frame, between its values on the widest and on the narrowest one. */
export function convertionNotchScreen(atWidest = 0, atNarrowest = 0): number {
  const wide = Math.max(0, atWidest);
  const span = wide > atNarrowest ? wide - atNarrowest : wide;
  const ratio = frameRatio();
  if (ratio < NARROWEST) return atNarrowest;
  return ratio > WIDEST ? wide : wide - (span / RANGE) * (WIDEST - ratio);
}
