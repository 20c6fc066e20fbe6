import { gameconf, gamedef } from '#proto';
import { QuestDataMgr } from '../config/questDataMgr.ts';
import type { QuestConf } from '../config/sheets/quest.ts';
import type { ItemPack } from '../config/sheets/sheet.ts';
import type { VipLevelConf } from '../config/sheets/user.ts';
import { UserConfMgr } from '../config/userConfMgr.ts';
import { DEFAULT_CHAT_BUBBLE, DEFAULT_GAME_BORDER } from './userData.ts';
import { UserDataMgr } from './userDataMgr.ts';
import { type GameEffect, gameEffects, homePages, loginBanners, nameCards, type VipSpecialItem } from './vipEffects.ts';

/** Whatever the server says: a level beyond the table's last brings nothing more, and counting up to it may never end. */
export const knownLevel = (level: number) => Math.min(level, UserConfMgr.vipMaxLv);

const totalExpOf = (level: number) => UserConfMgr.getVipConfigData(level).TotalExp;

/** The ornament of just that level; when clamped, the best one that the level has reached. */
const ornamentOf = (items: VipSpecialItem[], level: number, clamp: boolean) =>
  items.findLast(({ viplevel }) => (clamp ? viplevel <= level : viplevel === level));

/** A copy of a level's row in which every number that a lower level has already is 0. */
function whatIsNew(row: VipLevelConf, lower: VipLevelConf[]): VipLevelConf {
  const copy = structuredClone(row);
  for (const column of Object.keys(row) as (keyof VipLevelConf)[])
    if (lower.some((other) => other[column] === row[column])) Object.assign(copy, { [column]: 0 });
  return copy;
}

/** The player's VIP level, with its rewards, privileges and ornaments. */
export class UserVipData {
  vipInfo: gamedef.VipInfo | undefined;
  /** A rise that has yet to be shown. */
  vipUpgradeInfo: { oldLevel: number; newLevel: number } | undefined;
  /** The time of an activation that has yet to be shown, or 0. */
  vipActiveInfo = 0;
  /** What each level adds to those below it, from level 1. */
  vipConfigData: VipLevelConf[] = [];

  readonly defaultGameBorderID = DEFAULT_GAME_BORDER;
  readonly defaultChatBubbleID = DEFAULT_CHAT_BUBBLE;
  private readonly userTipsVipInfo = nameCards();
  private readonly userLogin = loginBanners();
  private readonly userPostCardEff = homePages();
  private readonly specialItems = [...this.userTipsVipInfo, ...this.userLogin, ...this.userPostCardEff];
  private readonly gameEffInfo = gameEffects();
  readonly specialId: readonly number[] = this.specialItems.map(({ id }) => id);
  readonly gameEffId: readonly number[] = [...this.gameEffInfo.keys()];

  init() {
    this.vipConfigData = UserConfMgr.vipDatas.map((row, i, rows) => whatIsNew(row, rows.slice(0, i)));
  }

  clear() {
    this.vipInfo = undefined;
    this.vipUpgradeInfo = undefined;
    this.vipActiveInfo = 0;
  }

  // The level

  updateVipInfo(info: gamedef.VipInfo | undefined) {
    this.vipInfo = gamedef.VipInfo.create(info);
    this.vipInfo.level = knownLevel(this.vipInfo.level);
  }
  /** The table begins with level 1. An empty record has 0, and during a reconnect there is none. */
  get level(): number {
    return this.vipInfo?.level || 1;
  }
  get isActiveVip(): boolean {
    return !!this.vipInfo?.active_time;
  }
  isVip(level: number): boolean {
    return this.isActiveVip && this.level >= level;
  }
  getCurrentVipConfig(): VipLevelConf {
    return UserConfMgr.getVipConfigData(this.level);
  }
  /** The length of the bar of experience; at the top level that of the last step. */
  getTotalExp(): number {
    const from = Math.min(this.level, UserConfMgr.vipMaxLv - 1);
    return totalExpOf(from + 1) - totalExpOf(from);
  }
  getCurExp(): number {
    return this.level >= UserConfMgr.vipMaxLv ? this.getTotalExp() : (this.vipInfo?.exp ?? 0) - totalExpOf(this.level);
  }
  /** Whether a free broadcast is left today. */
  getIsFreeTumpet(): boolean {
    const used = UserDataMgr.instance.getUserCountData(gamedef.UserCounterType.UCT_TODAY_FREE_SPEAKER_USED_TIMES);
    return (this.getCurrentVipConfig().FreeSpeakerTimes ?? 0) > used;
  }

  // Rewards

  isGotReward(level: number): boolean {
    return !!this.vipInfo?.rewards[level]?.reward_time;
  }
  updateIsGetReward(level: number, reward_time: number) {
    if (this.vipInfo) this.vipInfo.rewards[level] = gamedef.VipInfo_Reward.create({ reward_time });
  }
  /** The level's own gift, without what is shown among its privileges. */
  getReward(level: number): ItemPack[] {
    const { Reward = [], HideReward = [] } = UserConfMgr.getVipConfigData(level);
    return Reward.filter(({ Id }) => !HideReward.includes(Id));
  }
  /** What is shown among the level's privileges; ornaments that are no items have no count. */
  getVIPActiveReward(level: number): { Id: number; Count: number | undefined }[] {
    const { Reward = [], HideReward = [] } = UserConfMgr.getVipConfigData(level);
    return HideReward.map((Id) => ({ Id, Count: Reward.find((pack) => pack.Id === Id)?.Count }));
  }
  /** The quest that brings the level's weekly gift. */
  getQuestConfig(level: number): QuestConf | undefined {
    return QuestDataMgr.getQuestData(UserConfMgr.getVipConfigData(level).GiftQuestId ?? 0);
  }
  getWeekTaskGift(level: number): ItemPack[] | undefined {
    return this.getQuestConfig(level)?.Reward;
  }
  getVipLevelByQuestId(questId: number): number {
    return UserConfMgr.vipDatas.find((row) => row.Level <= this.level && row.GiftQuestId === questId)?.Level ?? 1;
  }
  /** Whether the weekly gift or the level's own gift waits. */
  getVipRedPoint(level: number): boolean {
    const asked = Math.max(1, level);
    return this.isWeekGiftDue(asked) || (this.isVip(asked) && !this.isGotReward(asked));
  }
  private isWeekGiftDue(level: number): boolean {
    const id = this.getQuestConfig(level)?.QuestId;
    if (id === undefined) return false;
    const quests = UserDataMgr.questData;
    return quests.getQuestById(id) ? quests.questIsComplete(id) : !quests.getRewardedQuestById(id);
  }

  // Ornaments

  getUserTipsBgByVipLevel(level: number, clamp = true): VipSpecialItem | undefined {
    return ornamentOf(this.userTipsVipInfo, level, clamp);
  }
  getLoginCardItemInfo(level: number, clamp = true): VipSpecialItem | undefined {
    return ornamentOf(this.userLogin, level, clamp);
  }
  getPostCardItemInfo(level: number, clamp = true): VipSpecialItem | undefined {
    return ornamentOf(this.userPostCardEff, level, clamp);
  }
  getSpecialItemInfo(id: number): VipSpecialItem | undefined {
    return this.specialItems.find((item) => item.id === id);
  }
  getEffPath(id: number): GameEffect | undefined {
    return this.gameEffInfo.get(id);
  }
  getGameBorderIdIsEff(id: number): boolean {
    return this.gameEffInfo.has(id);
  }
  getDefaultEffid(type: gameconf.ItemType): number | undefined {
    if (type === gameconf.ItemType.ITChatBubble) return this.defaultChatBubbleID;
    return type === gameconf.ItemType.ITGameBorder ? this.defaultGameBorderID : undefined;
  }
}
