import type { Look } from '../draw/look.ts';
import { badge } from '../draw/signs.ts';
import { below, type Families } from '../families.ts';

/** What can be done with a hero spirit. */
export const spiritKitPictures: Families<Look> = below('kit/spirits', {
  reshapes: () => badge('anvil', 72),
  disband: () => badge('exit-door', 72),
});
