import type { IconName } from '../draw/icon.ts';
import type { Look } from '../draw/look.ts';
import { badge, sign } from '../draw/signs.ts';
import { below, type Families } from '../families.ts';

/** A founding, a coming, a leaving, a new level and a new role. */
const events: readonly [IconName, string][] = [
  ['tower-flag', '#ffc046'],
  ['shaking-hands', '#7fdba0'],
  ['exit-door', '#8fa4d4'],
  ['upgrade', '#ffc046'],
  ['crown', '#c9a2ff'],
];

/** What only the guild's windows are made of. */
export const guildKitPictures: Families<Look> = below('kit/guild', {
  edit: () => sign('quill-ink'),
  ranking: () => badge('podium-winner', 84),
  level: () => badge('castle', 84),
  settings: () => badge('cog', 84),
  'log_{1-5}': (type) => badge(events[type - 1][0], 42, events[type - 1][1]),
  mail: () => badge('envelope', 84),
});
