import { assets } from '#engine';

/** One of the small pictures on a hero's card; none if there is no such. */
export const heroPicture = (name: string) => assets.get(`battle/hero/${name}`, 'picture');
