import type { gamedef } from '#proto';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** How long a mail will still be there; nothing for one that stays. */
export function remainingOf({ expire_time }: gamedef.Mail): string {
  const seconds = expire_time - GameCore.serverTimeStamp;
  return seconds > 0 ? StringUtils.Format(words_ch.mail_remaintime, DateUtils.timeRemainDesc(seconds)) : '';
}
