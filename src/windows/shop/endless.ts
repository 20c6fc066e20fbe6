/** Ten years. */
const FAR_OFF = 315_360_000;

/** Whether something ends in so many seconds that nobody waits for it: also what always holds has a date in the table. */
export const isEndless = (seconds: number): boolean => seconds > FAR_OFF;
