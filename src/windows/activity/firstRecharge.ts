import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { type QuestRowState, questRowState } from '#src/ui/quests/questRules.ts';

const DAY = 86_400;

/** Whether the first recharge is still to come: its rewards are offered, and none has been earned. */
export function awaitsFirstRecharge(): boolean {
  const { fisrtChargeQuestId: ids, isActiveFirstCharge } = UserDataMgr.activityData;
  return isActiveFirstCharge && ids.some((id) => UserDataMgr.questData.getQuestById(id));
}

/** How a day of its rewards stands: what has been earned waits for its day to be complete. */
export function stateOfDay(questId: number): QuestRowState {
  const state = questRowState(questId);
  const earned = UserDataMgr.questData.getQuestById(questId)?.complete_status_set_time;
  if (state !== 'complete' || !earned) return state;
  const delay = QuestDataMgr.getQuestData(questId)?.RewardDelayDay ?? 0;
  return GameCore.serverTimeStamp > DateUtils.getDateZero(earned) + delay * DAY ? 'complete' : 'incomplete';
}
