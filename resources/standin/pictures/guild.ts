import type { Look } from '../draw/look.ts';
import { badge, sign } from '../draw/signs.ts';
import { below, type Families } from '../families.ts';

/** What only the guild's windows are made of. */
export const guildKitPictures: Families<Look> = below('kit/guild', {
  edit: () => sign('quill-ink'),
  ranking: () => badge('podium-winner', 84),
  level: () => badge('castle', 84),
  settings: () => badge('cog', 84),
  mail: () => badge('envelope', 84),
});
