import type { Feature } from '../feature.ts';

/** Nobody is in a guild yet. */
export const guild: Feature = {
  afterSignIn(session) {
    session.send('CNotifyGuildData');
  },
};
