import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** How long an expedition goes on that ends at that moment. */
export const timeLeftText = (end: number): string =>
  StringUtils.Format(
    words_ch.spirit_questtime_remain,
    DateUtils.timeRemainDesc2(Math.max(0, end - GameCore.serverTimeStamp)),
  );
