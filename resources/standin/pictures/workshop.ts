/*
 * Offers the workshop's arcade and plinth under kit/workshop; both are ready-made and take no
 * values.
 */
import { arcade, plinth } from '../draw/atelier.ts';
import type { Look } from '../draw/look.ts';
import { below, type Families } from '../families.ts';

/** Where designed gods stand. */
export const workshopKitPictures: Families<Look> = below('kit/workshop', {
  arcade: () => arcade,
  plinth: () => plinth,
});
