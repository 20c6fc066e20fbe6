import type { Label } from '#engine';
import { gamedef } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import type { UserEntry } from '#src/data/social/friendData.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';

const { USER_GAME_STATUS_OFFLINE, USER_GAME_STATUS_FREE, USER_GAME_STATUS_IN_GAME } = gamedef.UserGameStatus;
const MINUTE = 60;

/** For how long a player has been gone, or that he is offline, if that is new or unknown. */
export function absenceOf({ userInfo }: UserEntry, ago = ''): string {
  const left = userInfo.last_offline_time;
  const seconds = left ? GameCore.serverTimeStamp - left : 0;
  return seconds >= MINUTE ? DateUtils.secondFormat(seconds * 1000) + ago : words_ch.user_statu_0;
}

/** Says what a player is doing, in the colour of that. */
export function showPresence(label: Label, entry: UserEntry, { ago = '', busy = '', unknown = '' }) {
  switch (entry.onlineInfo) {
    case USER_GAME_STATUS_FREE:
      label.text = words_ch.user_statu_1;
      label.color = GameStyles.text_green;
      break;
    case USER_GAME_STATUS_OFFLINE:
      label.text = absenceOf(entry, ago);
      label.color = GameStyles.text_gray;
      break;
    case USER_GAME_STATUS_IN_GAME:
      label.text = busy;
      label.color = GameStyles.text_red;
      break;
    default:
      label.text = unknown;
  }
}
