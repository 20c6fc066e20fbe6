import { data } from './data.ts';
import type { Feature } from './feature.ts';
import { login } from './login.ts';
import { profile } from './profile.ts';
import { workshop } from './workshop.ts';

/** Every feature that is built; a request that none of them handles is answered with an error. */
export const features: readonly Feature[] = [login, data, profile, workshop];
