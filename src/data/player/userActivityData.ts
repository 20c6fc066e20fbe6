import { gameconf, gamedef } from '#proto';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { QuestDataMgr } from '../config/questDataMgr.ts';
import type { QuestConf } from '../config/sheets/quest.ts';
import { UserDataMgr } from './userDataMgr.ts';

type Card = gamedef.WeekCard | gamedef.MonthCard | undefined;

const { QuestType } = gameconf;
/** The lobby's function that brings first recharge and triggered gifts. */
const RECHARGE_FUNCTION = 18;
const DAY = 86_400;

const today = () => DateUtils.getDateZero(GameCore.serverTimeStamp);
const isActive = (card: Card) => !!card?.active_time;
const daysLeft = (card: Card) => (card?.active_time ? (card.expire_time - today()) / DAY : 0);
const isTakenToday = (card: Card) => !!card?.last_get_reward_time && card.last_get_reward_time >= today();

const questIds = (type: gameconf.QuestType): readonly number[] => QuestDataMgr.getQuestIdsByType(type) ?? [];
const isComplete = (questId: number) => UserDataMgr.questData.questIsComplete(questId);
const isRechargeOpen = () => UserDataMgr.instance.checkIsFunctionOpen(RECHARGE_FUNCTION);

/** Week and month card, the personal shops of the activities, first recharge and the first seven days. */
export class UserActivityData {
  weekinfo: gamedef.WeekCard | undefined;
  monthinfo: gamedef.MonthCard | undefined;
  tiggerGiftShop: gamedef.PersonalShop | undefined;
  specialSuperDailyShop: gamedef.PersonalShop | undefined;
  /** The tasks that give score, by whole days since the role was created. */
  private readonly sevenDayMap = new Map<number, QuestConf[]>();
  /** The chests that this score opens. */
  private sevenScoreQuestId: number[] = [];
  /** The cards whose reward of today waited when their red dots were told last. */
  private waitingCards: readonly UserDataWarningType[] = [];

  /** Groups the tasks of the seven days; once after each `clear`. */
  init() {
    const quests = this.sevenDayDailyTaskQuestIds.flatMap((id) => QuestDataMgr.getQuestData(id) ?? []);
    for (const quest of quests.reverse()) {
      const day = quest.RewardReqMinCreateRoleDay ?? 0;
      const tasks = this.sevenDayMap.get(day) ?? [];
      this.sevenDayMap.set(day, tasks);
      if (quest.NewbieScore) tasks.push(quest);
      else if (!day) this.sevenScoreQuestId.push(quest.QuestId);
    }
  }

  clear() {
    this.weekinfo = undefined;
    this.monthinfo = undefined;
    this.tiggerGiftShop = undefined;
    this.specialSuperDailyShop = undefined;
    this.sevenDayMap.clear();
    this.sevenScoreQuestId = [];
    this.waitingCards = [];
  }

  // The cards

  updateWeekInfo(card: gamedef.WeekCard | undefined) {
    this.weekinfo = structuredClone(card);
  }
  updateMonthInfo(card: gamedef.MonthCard | undefined) {
    this.monthinfo = structuredClone(card);
  }
  get isWeekActive(): boolean {
    return isActive(this.weekinfo);
  }
  get isMonthActive(): boolean {
    return isActive(this.monthinfo);
  }
  get isTodayWeekReward(): boolean {
    return isTakenToday(this.weekinfo);
  }
  get isTodayMonthReward(): boolean {
    return isTakenToday(this.monthinfo);
  }
  /** Days from the last midnight, not rounded. */
  getRemainWeekDay(): number {
    return daysLeft(this.weekinfo);
  }
  getRemainMonthDay(): number {
    return daysLeft(this.monthinfo);
  }

  /** Another day has begun, or a card has ended: nobody tells. */
  onTick() {
    const { actWeekCard, actMonthCard } = UserDataWarningType;
    const cards = [actWeekCard, actMonthCard];
    const waiting = cards.filter((card) => UserDataMgr.instance.userDataNeedwarning(card));
    const changed = cards.filter((card) => waiting.includes(card) !== this.waitingCards.includes(card));
    this.waitingCards = waiting;
    for (const card of changed) GameCore.emitWarning(card);
  }

  // Offers

  /** The lowest id of a triggered gift that can be bought now, or -1. */
  get hasTiggerGift(): number {
    if (!this.tiggerGiftShop || !isRechargeOpen()) return -1;
    const offered = Object.entries(this.tiggerGiftShop.shop_items).find(
      ([, { left_count, end_time }]) => left_count && (!end_time || end_time >= GameCore.serverTimeStamp),
    );
    return offered ? Number(offered[0]) : -1;
  }
  get fisrtChargeQuestId(): readonly number[] {
    return questIds(QuestType.QTFirstRecharge);
  }
  get isShowFirstRecharge(): boolean {
    return isRechargeOpen() && this.fisrtChargeQuestId.some((id) => UserDataMgr.questData.getQuestById(id));
  }
  /** Whether no reward of the first recharge has been earned and still waits. */
  get isActiveFirstCharge(): boolean {
    const ids = this.fisrtChargeQuestId;
    const quests = ids.flatMap((id) => UserDataMgr.questData.getQuestById(id) ?? []);
    return ids.length > 0 && quests.every(({ status }) => status === gamedef.QuestStatus.QUEST_STATUS_INCOMPLETE);
  }
  get isLevelGiftRed(): boolean {
    return questIds(QuestType.QTExpLevel).some(isComplete);
  }

  // The first seven days

  /** Midnights since the role was created. */
  get daysOfRole(): number {
    const createdAt = GameCore.myUserData?.baseInfo?.complete_info_time ?? 0;
    return DateUtils.getNaturalDayGap(createdAt, GameCore.serverTimeStamp);
  }
  get sevenLoginQuestIds(): readonly number[] {
    return questIds(QuestType.QTNewbieSignIn);
  }
  get sevenDayDailyTaskQuestIds(): readonly number[] {
    return questIds(QuestType.QTNewbie);
  }
  getSevenDailyDays(): number[] {
    return [...this.sevenDayMap.keys()];
  }
  getSevenDailyQuestData(day: number): readonly QuestConf[] {
    return this.sevenDayMap.get(day) ?? [];
  }
  get isSevenLoginRed(): boolean {
    return this.sevenLoginQuestIds.some(isComplete);
  }
  get isSevenSorceActRed(): boolean {
    return this.sevenScoreQuestId.some(isComplete);
  }
  isSevenDayRedByDay(day: number): boolean {
    return this.getSevenDailyQuestData(day).some((quest) => isComplete(quest.QuestId));
  }
  /** Whether a chest waits, or a task of a day that has begun. */
  get isSevenDailyDayRed(): boolean {
    const age = this.daysOfRole;
    return (
      this.isSevenSorceActRed || this.getSevenDailyDays().some((day) => day <= age && this.isSevenDayRedByDay(day))
    );
  }
}
