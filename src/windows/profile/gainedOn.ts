import { DateUtils } from '#src/shell/dateUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** The day on which something became a player's, as a line of text. */
export const gainedOn = (createTime: number): string =>
  words_ch.getTime_desc + DateUtils.formatDateStringYMD(new Date(createTime * 1000));
