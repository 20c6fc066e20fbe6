import { type cmsg, gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { sortDown } from '../config/maps.ts';
import { QuestDataMgr } from '../config/questDataMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';

type Quest = gamedef.QuestData;
/** The ids of one kind of quests whose reward waits, in the order of their completion. */
type CompleteList = { readonly ids: Set<number>; readonly redDot?: UserDataWarningType };

const { QuestType } = gameconf;
const { QUEST_STATUS_INCOMPLETE: INCOMPLETE, QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.QuestStatus;

/** The red dot that hears of a reward taken; for all other kinds it is that of the shop's daily gift. */
const RED_DOT_OF_REWARD: Record<number, UserDataWarningType | undefined> = {
  [QuestType.QTNewbie]: UserDataWarningType.sevenDay,
  [QuestType.QTNewbieSignIn]: UserDataWarningType.sevenDay,
  [QuestType.QTExpLevel]: UserDataWarningType.quest_win_lobby,
};

const completeList = (redDot?: UserDataWarningType): CompleteList => ({ ids: new Set(), redDot });
const progress = (id: number, count: number) => gamedef.QuestCondProgress.create({ id, count });
const typeOf = (questId: number) => QuestDataMgr.getQuestData(questId)?.QuestType;
/** Neither complete nor beyond that: only such a quest does the client count on. */
const isOpen = (quest: Quest) => quest.status < COMPLETE;

/** The player's active quests, and those whose reward has been taken. */
export class UserQuestData {
  /** Those that have come furthest first. */
  quests: Quest[] = [];
  readonly questMap = new Map<number, Quest>();
  readonly questRewardedMap = new Map<number, gamedef.RewardedQuest>();
  /** Open quests that count the seconds online. */
  private readonly ticking = new Set<Quest>();

  private readonly daily = completeList(UserDataWarningType.quest_win_lobby);
  private readonly vip = completeList();
  private readonly sevenDays = completeList(UserDataWarningType.sevenDay);
  private readonly completeLists = new Map<number | undefined, CompleteList>([
    [QuestType.QTNormal, completeList(UserDataWarningType.shopDailySign)],
    [QuestType.QTDaily, this.daily],
    [QuestType.QTWeekly, this.daily],
    [QuestType.QTBattlePass, completeList(UserDataWarningType.pbPassSeason)],
    [QuestType.QTBattlePassWeek, completeList(UserDataWarningType.pbPassWeek)],
    [QuestType.QTVIPLevelWeek, this.vip],
    [QuestType.QTNewbie, this.sevenDays],
  ]);

  get questRewarded(): gamedef.RewardedQuest[] {
    return [...this.questRewardedMap.values()];
  }
  getQuestById(id: number): Quest | undefined {
    return this.questMap.get(id);
  }
  getRewardedQuestById(id: number): gamedef.RewardedQuest | undefined {
    return this.questRewardedMap.get(id);
  }
  getQuestIndexById(id: number): number {
    return this.quests.findIndex((quest) => quest.quest_id === id);
  }
  getRewardedQuestIndexById(id: number): number {
    return this.questRewarded.findIndex((quest) => quest.quest_id === id);
  }

  /** Whether its reward waits. */
  questIsComplete(id: number): boolean {
    return this.questMap.get(id)?.status === COMPLETE;
  }
  questIsRewarded(id: number): boolean {
    return !this.questMap.has(id) && this.questRewardedMap.has(id);
  }
  /** The count of a condition, by default the first; a finished quest shows its target. */
  getQuestConditonProgress(id: number, conditionId = 0): number {
    if (this.questIsRewarded(id) || this.questIsComplete(id))
      return QuestDataMgr.getQuestFirstCondition(id)?.Count ?? 0;
    return this.questMap.get(id)?.progress.find((entry) => !conditionId || entry.id === conditionId)?.count ?? 0;
  }

  /** For the red dots of the quest window and the battle pass; the seven days have a rule of their own. */
  getCompleteQuestCount(redDot: UserDataWarningType): number {
    const list = [...this.completeLists.values()].find((list) => list.redDot === redDot);
    return list && list !== this.sevenDays ? list.ids.size : 0;
  }
  /** The weekly quests are among them. */
  get dailyCompleteIds(): number[] {
    return [...this.daily.ids];
  }
  get vipCompleteIds(): number[] {
    return [...this.vip.ids];
  }
  get sevenCompleteIds(): number[] {
    return [...this.sevenDays.ids];
  }

  // What is there at sign-in: nobody is told

  initQuestData(quest: Quest) {
    this.follow(this.keep(quest), { notify: false });
  }
  initRewardedQuest(rewarded: gamedef.RewardedQuest) {
    this.questRewardedMap.set(rewarded.quest_id, { ...rewarded });
  }
  sordQuests() {
    sortDown(this.quests, (quest) => quest.status);
  }

  // What the server tells later. A record that is held stays the same object.

  updateQuestData({ quest_datas: told }: cmsg.CNotifyUpdateQuestData) {
    if (!told) return;
    const isNew = !this.questMap.has(told.quest_id);
    const quest = this.keep(told);
    if (isNew) this.sordQuests();
    this.follow(quest);
    GameCore.emit(GameCore.NOTIFY_QUESTDATA, quest.quest_id, isNew);
  }

  updateQuestStatu({ quest_id, status, complete_status_set_time }: Omit<cmsg.CNotifyUpdateQuestStatus, '$type'>) {
    const quest = this.questMap.get(quest_id);
    if (!quest) return;
    Object.assign(quest, { status, complete_status_set_time });
    if (status === COMPLETE) this.sordQuests();
    this.follow(quest);
    GameCore.emit(GameCore.NOTIFY_QUESTDATA, quest_id);
  }

  /** Reaching the target completes nothing: the server says so by itself. */
  updateQuestProgress({ quest_id, condition_id, count }: cmsg.CNotifyUpdateQuestProgress) {
    const quest = this.questMap.get(quest_id);
    if (!quest) return;
    const entry = quest.progress.find(({ id }) => id === condition_id);
    if (entry) entry.count = count;
    else quest.progress.push(progress(condition_id, count));
    GameCore.emit(GameCore.NOTIFY_QUESTDATA, quest_id);
  }

  updateRewardedQuest(rewarded: gamedef.RewardedQuest) {
    const id = rewarded.quest_id;
    const type = typeOf(id);
    this.questRewardedMap.set(id, Object.assign(this.questRewardedMap.get(id) ?? {}, rewarded));
    if (type === undefined) return;
    if (!this.questMap.has(id)) {
      if (type === QuestType.QTHeroCollection) UserDataMgr.heroData.deleteCollectionQuest(id);
      if (type === QuestType.QTSkinCollection) UserDataMgr.skinData.deleteRewardedQuest(id);
      if (type === QuestType.QTBuildCardExclusive) UserDataMgr.heroData.deleteExclusiveQuest(id);
      GameCore.emit(GameCore.UPDATE_REWARDED_QUEST, id);
    }
    GameCore.emitWarning(RED_DOT_OF_REWARD[type] ?? UserDataWarningType.shopDailySign);
  }

  removeQuest({ quests, rewarded_quests }: cmsg.CNotifyRemoveQuest) {
    for (const id of rewarded_quests) this.questRewardedMap.delete(id);
    const removed: number[] = [];
    for (const id of quests) {
      const quest = this.questMap.get(id);
      if (!quest) continue;
      this.quests.splice(this.quests.indexOf(quest), 1);
      this.questMap.delete(id);
      this.ticking.delete(quest);
      this.calculateCompleteData(quest, true);
      removed.push(id);
    }
    if (removed.length) GameCore.emit(GameCore.NOTIFY_QUEST, removed, true);
  }

  // What the client counts itself

  /** Sets how much of a book is owned, and tells nobody; whether the quest's reward waits. */
  updateCollectionQuestProgress(id: number, ownedCount: number): boolean {
    const quest = this.questMap.get(id);
    const condition = QuestDataMgr.getQuestFirstCondition(id);
    if (quest && condition && isOpen(quest)) {
      quest.progress[0] ??= progress(condition.ConditionId, 0);
      quest.progress[0].count = Math.min(ownedCount, condition.Count);
      quest.status = ownedCount < condition.Count ? INCOMPLETE : COMPLETE;
    }
    return this.questIsComplete(id);
  }

  onTick() {
    const reached: number[] = [];
    for (const { quest_id, progress } of this.ticking) {
      progress[0].count++;
      if (progress[0].count >= (QuestDataMgr.getQuestFirstCondition(quest_id)?.Count ?? 0)) reached.push(quest_id);
    }
    for (const quest_id of reached) this.updateQuestStatu({ quest_id, status: COMPLETE, complete_status_set_time: 0 });
  }

  clear() {
    this.quests = [];
    this.questMap.clear();
    this.questRewardedMap.clear();
    this.ticking.clear();
    for (const { ids } of this.completeLists.values()) ids.clear();
  }

  /** Copies a record into the held one, or adds it at the end. */
  private keep(told: Quest): Quest {
    const quest = { ...told, progress: told.progress.map((entry) => ({ ...entry })) };
    const held = this.questMap.get(quest.quest_id);
    if (held) return Object.assign(held, quest);
    this.quests.push(quest);
    this.questMap.set(quest.quest_id, quest);
    return quest;
  }

  /** Brings what depends on the status of a quest up to date. */
  private follow(quest: Quest, { notify = true } = {}) {
    this.calculateCompleteData(quest, notify);
    this.initTickQuest(quest);
  }

  private calculateCompleteData({ quest_id: id, status }: Quest, notify: boolean) {
    const type = typeOf(id);
    if (type === QuestType.QTBuildCardExclusive && status === COMPLETE) {
      UserDataMgr.heroData.addExclusiveQuest(id);
      if (notify) GameCore.emitWarning(UserDataWarningType.illustrated);
    }

    const list = this.completeLists.get(type);
    const isComplete = this.questIsComplete(id);
    if (!list || list.ids.has(id) === isComplete) return;
    if (isComplete) list.ids.add(id);
    else list.ids.delete(id);
    if (!notify) return;
    if (list.redDot) GameCore.emitWarning(list.redDot);
    if (list === this.daily)
      GameCore.emit(GameCore.NOTIFY_QUESTCOMPLETE_DATA, QuestType.QTDaily, this.dailyCompleteIds);
  }

  private initTickQuest(quest: Quest) {
    const condition = QuestDataMgr.getTickCondition(quest.quest_id);
    if (!condition || !isOpen(quest)) {
      this.ticking.delete(quest);
      return;
    }
    if (!quest.progress.some(({ id }) => id === condition.ConditionId))
      quest.progress.unshift(progress(condition.ConditionId, 0));
    this.ticking.add(quest);
  }
}
