import { gamedef } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';

const DAY = 86_400;

export type DayState = 'waiting' | 'claimable' | 'claimed';

/** Whether the first recharge is still to come: its rewards are offered, and none has been earned. */
export function awaitsFirstRecharge(): boolean {
  const { fisrtChargeQuestId: ids, isActiveFirstCharge } = UserDataMgr.activityData;
  return isActiveFirstCharge && ids.some((id) => UserDataMgr.questData.getQuestById(id));
}

/** How a day of its rewards stands; nothing is known of a quest that isn't offered. */
export function stateOfDay(questId: number): DayState | undefined {
  const quest = UserDataMgr.questData.getQuestById(questId);
  if (!quest) return UserDataMgr.questData.questIsRewarded(questId) ? 'claimed' : undefined;
  if (quest.status !== gamedef.QuestStatus.QUEST_STATUS_COMPLETE) return 'waiting';
  const { complete_status_set_time: earned } = quest;
  const delay = QuestDataMgr.getQuestData(questId)?.RewardDelayDay ?? 0;
  const isDue = !earned || GameCore.serverTimeStamp > DateUtils.getDateZero(earned) + delay * DAY;
  return isDue ? 'claimable' : 'waiting';
}
