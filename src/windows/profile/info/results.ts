import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** How a player has fared in some kind of game; without a record he hasn't played it. */
type Results = { total_count: number; win_count: number };

export const gamesText = (results: Results | undefined): string =>
  words_ch.userinfo_game_count + (results?.total_count ?? 0);

export function rateText(results: Results | undefined): string {
  const rate = results?.total_count ? ((results.win_count / results.total_count) * 100).toFixed(1) : '0';
  return StringUtils.Format(words_ch.userinfo_winrate, rate);
}
