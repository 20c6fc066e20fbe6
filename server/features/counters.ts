import type { Feature } from '../feature.ts';

/** What a player has used up of a day's allowance. */
export const counters: Feature = {
  afterSignIn(session) {
    session.send('CNotifyUpdateUserCounter', { value: session.account.usedToday });
  },

  atMidnight({ usedToday, session }) {
    for (const counter of Object.keys(usedToday)) usedToday[Number(counter)] = 0;
    if (Object.keys(usedToday).length) session?.send('CNotifyUpdateUserCounter', { value: usedToday });
  },
};
