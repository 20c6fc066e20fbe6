/*
 * Describes the week card and the month card in one shape, so that a view can work with either
 * without asking which it has. Each object joins fixed ids with getters that read the player's
 * data anew at every access, and deedOf turns that state into the one step the button offers.
 * Nothing is kept here, so whoever shows a step has to call deedOf again after news or when time
 * has passed.
 */
import type { gamedef, MessageId } from '#proto';
import { ProtoBufId } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';

/**
 * Once today's reward is taken, 3 days left already offer the renewal, while 4 still mean waiting.
 */
const DAYS_OF_RENEWAL = 3;

/** A card that gives something each day while its period lasts. */
export type TimeCard = {
  readonly goodId: number;
  readonly redDot: UserDataWarningType;
  readonly news: MessageId;
  readonly answer: MessageId;
  readonly record: gamedef.WeekCard | gamedef.MonthCard | undefined;
  readonly isTakenToday: boolean;
  readonly daysLeft: number;
  readonly dailyReward: readonly ItemPack[];
  claim(): void;
};

const week: TimeCard = {
  goodId: 104,
  redDot: UserDataWarningType.actWeekCard,
  news: ProtoBufId.CMSG_CNOTIFYWEEKCARDUPDATE,
  answer: ProtoBufId.CMSG_CRESPGETWEEKCARDREWARD,
  // A getter, because this object is built once as the module loads: a plain field would keep the
  // record of that moment.
  get record() {
    return UserDataMgr.activityData.weekinfo;
  },
  get isTakenToday() {
    return UserDataMgr.activityData.isTodayWeekReward;
  },
  get daysLeft() {
    return UserDataMgr.activityData.getRemainWeekDay();
  },
  // Without global data the list is empty, so rows can be filled with no further check.
  get dailyReward() {
    return GameCore.globalData?.WeekCardDailyReward ?? [];
  },
  claim: () => WebSocketMgr.instance.ReqGetWeekCardReward(),
};

const month: TimeCard = {
  goodId: 105,
  redDot: UserDataWarningType.actMonthCard,
  news: ProtoBufId.CMSG_CNOTIFYMONTHCARDUPDATE,
  answer: ProtoBufId.CMSG_CRESPGETMONTHCARDREWARD,
  get record() {
    return UserDataMgr.activityData.monthinfo;
  },
  get isTakenToday() {
    return UserDataMgr.activityData.isTodayMonthReward;
  },
  get daysLeft() {
    return UserDataMgr.activityData.getRemainMonthDay();
  },
  get dailyReward() {
    return GameCore.globalData?.MonthCardDailyReward ?? [];
  },
  claim: () => WebSocketMgr.instance.ReqGetMonthCardReward(),
};

export const timeCards = { week, month };

/** What its button does now: the last does nothing. */
export type CardDeed = 'buy' | 'claim' | 'renew' | 'wait';

/**
 * Taking the argument apart runs all three getters at once, so daysLeft is worked out even where
 * no record exists.
 */
export function deedOf({ record, isTakenToday, daysLeft }: TimeCard): CardDeed {
  // The server tells of the end only at midnight, or at the next sign-in.
  if (!record?.active_time || record.expire_time <= GameCore.serverTimeStamp) return 'buy';
  // Comes before the renewal, so a reward that is still open is offered first even on the last
  // days.
  if (!isTakenToday) return 'claim';
  return daysLeft <= DAYS_OF_RENEWAL ? 'renew' : 'wait';
}
