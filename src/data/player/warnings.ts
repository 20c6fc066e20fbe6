/*
 * Decides whether a red dot is lit by asking the data managers at the moment of the call; nothing
 * is cached here, so a dot follows their state. A table maps each category to a rule, the caller's
 * parameter is passed to it, and a category without a rule is dark. Rules with several causes join
 * them with "or", so claiming one reward may leave the dot lit by another.
 */
import { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType as Type } from '#src/shell/gameEnum.ts';
import { ModeDataMgr } from '../config/modeDataMgr.ts';
import { UserConfMgr } from '../config/userConfMgr.ts';
import { SocialDataMgr } from '../social/socialDataMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';

/** As the parameter of `vipReward`: any level. */
export const ANY_VIP_LEVEL = 9999;

const hasCompleteQuest = (category: Type) => UserDataMgr.questData.getCompleteQuestCount(category) > 0;

/** The collection shows its skins to developers only: to others a dot for them would lead nowhere, and stay. */
function illustratedNeedwarning() {
  const { heroData, skinData, buildCardData } = UserDataMgr;
  const skinsNeedWarning = GameCore.isDebug && (skinData.hasNewget || skinData.hasCollectionQuest);
  return heroData.hasNewget || buildCardData.hasNewget || heroData.hasHeroQuest || skinsNeedWarning;
}

/** Of one peer, or of anybody for 0. */
function hasUnread(peerId: number, friendSide: boolean) {
  const social = SocialDataMgr.instance;
  // A peer's id asks for that peer's unread count, while 0 asks whether the whole side has
  // something new.
  return peerId ? social.getUnReadPrivateNum(peerId, friendSide) > 0 : social.hasNewMessage(friendSide);
}

function getVipRewardWarning(level: number) {
  // The marker is expanded into the configured levels. Any other value, 0 included, is passed on
  // as it stands.
  const levels = level === ANY_VIP_LEVEL ? UserConfMgr.vipDatas.map((row) => row.Level) : [level];
  return levels.some((each) => UserDataMgr.vipData.getVipRedPoint(each));
}

/** Everybody has the lowest rank, also while the ladder is locked for him. */
function ladderRankRewardWarning(ladderType: number) {
  const record = UserDataMgr.ladderData.getLadderDataCurrentSeason(ladderType);
  const mode = ModeDataMgr.getLadderModeByType(ladderType);
  // Having a record is not enough: without the check for an open mode, a locked player would see a
  // reward he cannot reach.
  if (!record || !mode || !ModeDataMgr.modeIsOpen(mode.ModeId)) return false;
  for (const { Rank } of ModeDataMgr.getLadderReward(record.season_id, ladderType)) {
    // Stopping here relies on the rewards being sorted by ascending rank. At rank 3 with 1 and 2
    // taken, the loop passes those two and returns true at 3; with 3 taken as well, it stops at 4.
    if (Rank > record.rank) break;
    // A missing entry and a 0 both mean unclaimed.
    if (!record.rank_rewards[Rank]) return true;
  }
  return false;
}

function ladderTaskRewardWarning(ladderType: number) {
  // A ladder without task data gives an empty list, hence a dark dot.
  const tasks = UserDataMgr.ladderData.getQuestType(ladderType)?.quests ?? [];
  return tasks.some(({ status }) => status === gamedef.LadderHeroQuestStatus.LADDER_HERO_QUEST_STATUS_COMPLETE);
}

/**
 * The rules are functions so that the managers are read on each call, not when this module loads.
 * Rules that take no argument ignore the parameter.
 */
const warningMap: { readonly [Category in Type]?: (param: number) => boolean } = {
  [Type.quest_win_lobby]: () => hasCompleteQuest(Type.quest_win_lobby) || UserDataMgr.activityData.isLevelGiftRed,
  [Type.item]: () => UserDataMgr.itemData.newGetCount > 0,
  [Type.signin]: () => UserDataMgr.signinData.canSigninToday || UserDataMgr.signinData.hasCountreward,
  [Type.recruit]: () => UserDataMgr.instance.freeRecruitCount > 0,
  [Type.heroSpiritRecruit]: () => UserDataMgr.instance.freeSpiritRecruitCount > 0,
  [Type.illustrated]: illustratedNeedwarning,
  [Type.mail]: () => UserDataMgr.mailData.needWarning,
  [Type.friend]: () => SocialDataMgr.instance.isAcceptFriend,
  [Type.message]: () => false,
  [Type.privatemessage]: (peerId) => hasUnread(peerId, true),
  [Type.privateOthermessage]: (peerId) => hasUnread(peerId, false),
  [Type.vipReward]: getVipRewardWarning,
  [Type.ladderTotal]: (ladderType) => ladderTaskRewardWarning(ladderType) || ladderRankRewardWarning(ladderType),
  [Type.ladderReward]: ladderRankRewardWarning,
  [Type.ladderTask]: ladderTaskRewardWarning,
  // Without the check for an active card, players who have none would see a dot, as they have
  // taken no reward today either.
  [Type.actWeekCard]: () => UserDataMgr.activityData.isWeekActive && !UserDataMgr.activityData.isTodayWeekReward,
  [Type.actMonthCard]: () => UserDataMgr.activityData.isMonthActive && !UserDataMgr.activityData.isTodayMonthReward,
  [Type.sevenDay]: () => UserDataMgr.activityData.isSevenLoginRed || UserDataMgr.activityData.isSevenDailyDayRed,
  [Type.pbpass]: () =>
    hasCompleteQuest(Type.pbPassSeason) || hasCompleteQuest(Type.pbPassWeek) || UserDataMgr.bpData.canReward,
  [Type.pbPassWeek]: () => hasCompleteQuest(Type.pbPassWeek),
  [Type.pbPassSeason]: () => hasCompleteQuest(Type.pbPassSeason),
  [Type.avatar]: () => UserDataMgr.itemData.newGetAvatar > 0,
  [Type.announce]: () => UserDataMgr.instance.hasUnreadAnnounce,
  // Without global data this asks about quest 0.
  [Type.shopDailySign]: () => UserDataMgr.questData.questIsComplete(GameCore.globalData?.SpecialShopQuestId ?? 0),
  [Type.wsqz_new_get_card]: () => UserDataMgr.wsqzData.newBuildRed,
};

/** Whether a red dot is lit now. `param` is a peer's id, a VIP level or a ladder type, for the categories that have one. */
export const needsWarning = (category: Type, param = 0): boolean => warningMap[category]?.(param) ?? false;
