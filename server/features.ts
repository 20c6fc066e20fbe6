import { data } from './data.ts';
import { deck } from './deck.ts';
import type { Feature } from './feature.ts';
import { guide } from './guide.ts';
import { items } from './items.ts';
import { login } from './login.ts';
import { mail } from './mail.ts';
import { profile } from './profile.ts';
import { reconnect } from './reconnect.ts';
import { social } from './social.ts';
import { table } from './table.ts';
import { workshop } from './workshop.ts';

/** Every feature that is built; a request that none of them handles is answered with an error. */
export const features: readonly Feature[] = [
  login,
  data,
  guide,
  reconnect,
  profile,
  workshop,
  table,
  items,
  deck,
  mail,
  social,
];
