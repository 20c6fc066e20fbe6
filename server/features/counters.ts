import type { Feature } from '../feature.ts';

/** What a player has used up of a day's or a week's allowance. Nothing counts yet. */
export const counters: Feature = {
  afterSignIn(session) {
    session.send('CNotifyUpdateUserCounter');
  },
};
