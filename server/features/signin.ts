/*
 * Keeps a calendar per player and month, in which days are filled from 1 upwards without gaps,
 * whatever the date is. Every request reaches the calendar through one function that first empties
 * it if the month has changed, and the number of filled days then decides which day comes next and
 * which rewards are due. The count of days in a row is kept apart from it and outlives the month.
 * Rewards are worked out from the date and the tables when they are asked for.
 */
import { type cmsg, gameconf, gamedef } from '#proto';
import type { UserData } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay, vipBonus } from '../gains.ts';
import { inBag, permanent } from '../possessions.ts';
import { midnightOf } from '../quests/periods.ts';
import { rows } from '../tables.ts';

const { ITSignIn } = gameconf.ItemType;
const { SIGN_IN_TYPE_MAKE_UP, SIGN_IN_TYPE_SIGN } = gamedef.SignInType;
const { ICR_SIGN_IN, ICR_TOTAL_SIGN_IN } = gamedef.ItemChangeReason;

const SIGNED_TODAY = 10500;
const WRONG_DAY = 10501;
const NOT_MISSED = 10502;
const NO_CARD = 10503;
const TOO_FEW_DAYS = 10504;
const REWARD_TAKEN = 10505;

const [GOLD, HERO_TICKET, CARD_TICKET] = [100099, 4777779, 4666669];
const DAILY_GOLD = 500;
const GIFT_DAY = 15;

/** The ordinary player came on the two days before, and has one card left to make up for others. */
const NORMAL = { days: 2, cards: 1 };
const DAY = 24 * 60 * 60;

/**
 * The clock counts seconds, Date wants milliseconds.
 */
const dateOf = (time: number) => new Date(time * 1000);
/**
 * Counts months through the years, so that the same month of another year differs too: December
 * 2026 is 24323, January 2027 is 24324.
 */
const monthNumber = (time: number) => 12 * dateOf(time).getFullYear() + dateOf(time).getMonth();

/** Gold, a ticket on every seventh day, and a gift of both in the middle. */
function rewardsOf(now: number): cmsg.CRespSignInList_SignInDayConf[] {
  const date = dateOf(now);
  // Day 0 of the next month is the last day of this one, also in December, where the month
  // overflows into the new year.
  const length = new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate();
  return Array.from({ length }, (_, i) => {
    const Day = i + 1;
    // Grows by 100 a week: 500 up to day 7, 600 from day 8, 900 from day 29.
    const gold = { Id: GOLD, Count: DAILY_GOLD + 100 * Math.floor(i / 7) };
    if (Day === GIFT_DAY) return { Day, Reward: [gold, { Id: CARD_TICKET, Count: 2 }], show_item_icon_id: CARD_TICKET };
    return { Day, Reward: [Day % 7 ? gold : { Id: HERO_TICKET, Count: 1 }], show_item_icon_id: 0 };
  }) as cmsg.CRespSignInList_SignInDayConf[];
}

/** The player's calendar, which begins anew with each month. */
function monthOf({ sign_data }: UserData, now: number): gamedef.MonthSignInData {
  const month = sign_data.sign_data ?? gamedef.MonthSignInData.create();
  // The time of the last sign-in stays when the calendar is emptied, because the days in a row are
  // still judged by it. Without any sign-in there is nothing to empty.
  const isOver = !!month.last_sign_time && monthNumber(month.last_sign_time) !== monthNumber(now);
  if (isOver) Object.assign(month, { day_sign_in_datas: {}, sign_in_count_rewards: {} });
  sign_data.sign_data = month;
  return month;
}

const daysOf = ({ day_sign_in_datas }: gamedef.MonthSignInData) => Object.values(day_sign_in_datas);

/** The monthly calendar: each sign-in takes its next day, and missed ones can be made up for. */
export const signin: Feature = {
  startAccount({ data }, profile, { clock: { now } }) {
    if (profile !== 'normal') return;
    const month = monthOf(data, now);
    // Cannot reach back into the last month: on the 2nd it is one day, on the 1st none.
    const days = Math.min(NORMAL.days, dateOf(now).getDate() - 1);
    for (let day = 1; day <= days; day++)
      month.day_sign_in_datas[day] = gamedef.DaySignInData.create({ day, sign_type: SIGN_IN_TYPE_SIGN });
    // Yesterday, so that today is still open and the row unbroken.
    if (days) month.last_sign_time = now - DAY;
    data.sign_data.consecutive_sign_in_days = days;
    const cards = inBag(data, permanent(ITSignIn)[0].Id);
    if (cards) cards.count = NORMAL.cards;
  },

  // Tells nobody: the client knows by itself when a month is over.
  atMidnight({ data }, { clock: { now } }) {
    // Compares with the start of yesterday. As 11 June begins, a sign-in at any hour of 10 June
    // keeps the row, one of 9 June ends it.
    if (monthOf(data, now).last_sign_time < midnightOf(now, -1)) data.sign_data.consecutive_sign_in_days = 0;
  },

  CReqSignInList(_, session) {
    const { now } = session.world.clock;
    session.send('CRespSignInList', { month: dateOf(now).getMonth() + 1, datas: rewardsOf(now) });
  },

  CReqSignIn({ day, sign_in_type: sign_type }, { world, account }) {
    const { now } = world.clock;
    const { data, session } = account;
    const month = monthOf(data, now);
    const isMakeUp = sign_type === SIGN_IN_TYPE_MAKE_UP;
    const hasSignedToday = month.last_sign_time >= midnightOf(now);
    if (!isMakeUp && hasSignedToday) refuse(SIGNED_TODAY);
    // Holds for make-ups as well, and is what keeps the days free of gaps.
    if (day !== daysOf(month).length + 1) refuse(WRONG_DAY);
    // Today's own sign-in comes first, and days ahead of the date are not missed: on the 6th, day
    // 7 is refused.
    if (isMakeUp && (!hasSignedToday || day > dateOf(now).getDate())) refuse(NOT_MISSED);
    // Has to run before the day is entered, since the price depends on the make-ups already there.
    // A make-up does not lengthen the row.
    if (isMakeUp) pay(account, costOfMakeUp(month), NO_CARD);
    else data.sign_data.consecutive_sign_in_days++;

    // Belongs together with the next line: as long as this time lies in an old month, the next
    // look at the calendar would empty it again.
    month.last_sign_time = now;
    month.day_sign_in_datas[day] = gamedef.DaySignInData.create({ day, sign_type });
    const { consecutive_sign_in_days } = data.sign_data;
    const news = { LastSignTime: now, consecutive_sign_in_days, data: { day, sign_type } };
    session?.send('CNotifyUpdateDaySignInData', news);
    const packs = rewardsOf(now)[day - 1].Reward.map(({ Id, Count }) => ({
      Id,
      Count: Count + vipBonus(data, 'SignInBonus', Count),
    }));
    gain(world, account, packs, ICR_SIGN_IN);
  },

  CReqSignInCountReward({ sign_in_count }, { world, account }) {
    const month = monthOf(account.data, world.clock.now);
    const { TotalSignInReward = [] } = rows('global_conf', 'GlobalConf')[0];
    const rewards = TotalSignInReward.filter(({ SignInCount }) => SignInCount === sign_in_count);
    // A count that no reward is set for gets the same refusal as too few days.
    if (!rewards.length || daysOf(month).length < sign_in_count) refuse(TOO_FEW_DAYS);
    if (month.sign_in_count_rewards[sign_in_count]) refuse(REWARD_TAKEN);
    // Noted before the reward is given, so a second claim is refused.
    month.sign_in_count_rewards[sign_in_count] = sign_in_count;
    account.session?.send('CNotifyUpdateSignInCountReward', { sign_in_count });
    const packs = rewards.map(({ ItemId, ItemCount }) => ({ Id: ItemId, Count: ItemCount }));
    gain(world, account, packs, ICR_TOTAL_SIGN_IN);
  },
};

/** The last row serves all further ones. */
function costOfMakeUp(month: gamedef.MonthSignInData) {
  const { MakeUpSignInReq = [] } = rows('global_conf', 'GlobalConf')[0];
  const done = daysOf(month).filter(({ sign_type }) => sign_type === SIGN_IN_TYPE_MAKE_UP).length;
  // With three rows, the first make-up takes row 0, and the third and all later ones row 2. A row
  // without a count makes it free.
  const { ItemId, ItemCount } = MakeUpSignInReq[Math.min(done, MakeUpSignInReq.length - 1)];
  return ItemCount ? [{ Id: ItemId, Count: ItemCount }] : [];
}
