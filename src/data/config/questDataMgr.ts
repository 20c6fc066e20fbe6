/*
 * Reads the quest table in init and answers later lookups from static maps: quests by id, quest
 * ids by type, and conditions by quest. Before init has run the maps are empty, so the lookups
 * give undefined. Score quests are told apart by fixed id lists and not by their rows, so those
 * checks need no table.
 */
import { gameconf } from '#proto';
import { QuestConditionTag } from '#src/shell/gameEnum.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, groupBy, indexBy } from './maps.ts';
import type { QuestConditionConf, QuestConf, VipJumpConf } from './sheets/quest.ts';

/** Quests and their conditions. */
export class QuestDataMgr {
  static readonly ConfName = 'quest';
  /** The chests for activity of the day and of the week. */
  static readonly DAILY_SCORE_QUESTIds: readonly number[] = [10, 11, 12, 13, 14, 15];
  static readonly WEEKLY_SCORE_QUESTIds: readonly number[] = [16, 17, 18, 19, 20, 21];

  private static questMap = new Map<number, QuestConf>();
  private static questIdsTypeMap = new Map<number, number[]>();
  private static questConditionMap = new Map<number, QuestConditionConf[]>();
  /** The ways to VIP experience, in the order of their list. */
  static jumpDataMap = new Map<number, VipJumpConf>();

  static init() {
    const quests = JsonUtil.rows('quest', 'QuestConf');
    QuestDataMgr.questMap = indexBy(quests, 'QuestId');
    // The loop below adds ids one by one, so it needs a fresh map: otherwise a second init would
    // add to the lists of the first.
    QuestDataMgr.questIdsTypeMap = new Map();
    for (const quest of quests) addTo(QuestDataMgr.questIdsTypeMap, quest.QuestType, quest.QuestId);
    QuestDataMgr.questConditionMap = groupBy(JsonUtil.rows('quest', 'QuestConditionConf'), 'QuestId');
    QuestDataMgr.jumpDataMap = indexBy(JsonUtil.rows('quest', 'VipJumpConf'), 'Id');
  }

  static getQuestData(id: number): QuestConf | undefined {
    return QuestDataMgr.questMap.get(id);
  }
  /**
   * Hands out the stored list itself, so a caller that sorts or changes it does so for later
   * callers too.
   */
  static getQuestIdsByType(type: number): number[] | undefined {
    return QuestDataMgr.questIdsTypeMap.get(type);
  }
  static getQuestCondition(questId: number): QuestConditionConf[] | undefined {
    return QuestDataMgr.questConditionMap.get(questId);
  }
  static getQuestFirstCondition(questId: number): QuestConditionConf | undefined {
    return QuestDataMgr.getQuestCondition(questId)?.[0];
  }
  /** The condition that the client itself counts, one a second. */
  static getTickCondition(questId: number): QuestConditionConf | undefined {
    // The method can be passed without its class because it doesn't use `this`.
    return QuestDataMgr.getQuestCondition(questId)?.find(QuestDataMgr.conditonIsTick);
  }
  static conditonIsTick(condition: QuestConditionConf): boolean {
    return condition.ClientTags?.includes(QuestConditionTag.tick) ?? false;
  }

  static isSpecifyDailyQuest(id: number): boolean {
    return QuestDataMgr.DAILY_SCORE_QUESTIds.includes(id);
  }
  static isSpecifyWeeklyQuest(id: number): boolean {
    return QuestDataMgr.WEEKLY_SCORE_QUESTIds.includes(id);
  }
  static isNotSpecifyQuest(id: number): boolean {
    // Ids 10 to 21 give false; 9 and 22 give true.
    return !QuestDataMgr.isSpecifyDailyQuest(id) && !QuestDataMgr.isSpecifyWeeklyQuest(id);
  }
  static isCommonDailyQuest(quest: QuestConf): boolean {
    // The type alone doesn't decide: quest 12 of type QTDaily gives false, because its id is in
    // the daily list.
    return quest.QuestType === gameconf.QuestType.QTDaily && QuestDataMgr.isNotSpecifyQuest(quest.QuestId);
  }
}
