import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';

/** What a day of the calendar is for the player now. */
export type SlotState = 'taken' | 'canSign' | 'canMakeUp' | 'waiting';

export function stateOf(day: number): SlotState {
  const { signedCount, hasSignedToday } = UserDataMgr.signinData;
  if (day <= signedCount) return 'taken';
  if (day > signedCount + 1) return 'waiting';
  if (!hasSignedToday) return 'canSign';
  return day <= GameCore.serverDate.getDate() ? 'canMakeUp' : 'waiting';
}
