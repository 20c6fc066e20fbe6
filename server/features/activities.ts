/*
 * Hands out the daily rewards of two cards on request and ends the cards at midnight. A card runs
 * as long as its `active_time` isn't 0. The requests look at that field and not at `expire_time`,
 * so they rely on `atMidnight` to have cleared it.
 */
import { gameconf, gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { midnightOf } from '../quests/periods.ts';
import { offerLevelGifts } from '../shop/ownOffers.ts';
import { rows } from '../tables.ts';

const { ICR_WEEK_CARD_DAILY_REWARD, ICR_MONTH_CARD_DAILY_REWARD } = gamedef.ItemChangeReason;

const NO_WEEK_CARD = 11010;
const WEEK_REWARD_TAKEN = 11011;
const NO_MONTH_CARD = 11012;
const MONTH_REWARD_TAKEN = 11013;

type Card = gamedef.WeekCard | gamedef.MonthCard | undefined;

/** The daily rewards of the week card and the month card, and the gifts for certain levels. */
export const activities: Feature = {
  startAccount(account, profile, world) {
    account.personalShops.push(gamedef.PersonalShop.create({ shop_type: gameconf.ShopType.STTriggerGift }));
    // He won't reach a level that brings one.
    if (profile === 'rich') offerLevelGifts(world, account, 0, 10);
  },

  atMidnight({ data: { week_card, month_card }, session }, { clock }) {
    // `endIfOver` changes the card as well as answering, so it has to be called even when there is
    // no session to tell.
    if (endIfOver(week_card, clock.now)) session?.send('CNotifyWeekCardUpdate', { week_card });
    if (endIfOver(month_card, clock.now)) session?.send('CNotifyMonthCardUpdate', { month_card });
  },

  CReqGetWeekCardReward(_, { world, account, account: { data, session } }) {
    // A refusal throws, so nothing is sent or given after it. The day is marked as taken before
    // the reward is given.
    takeToday(data.week_card, world.clock.now, NO_WEEK_CARD, WEEK_REWARD_TAKEN);
    session?.send('CNotifyWeekCardUpdate', { week_card: data.week_card });
    gain(world, account, rows('global_conf', 'GlobalConf')[0].WeekCardDailyReward ?? [], ICR_WEEK_CARD_DAILY_REWARD);
  },

  CReqGetMonthCardReward(_, { world, account, account: { data, session } }) {
    takeToday(data.month_card, world.clock.now, NO_MONTH_CARD, MONTH_REWARD_TAKEN);
    session?.send('CNotifyMonthCardUpdate', { month_card: data.month_card });
    gain(world, account, rows('global_conf', 'GlobalConf')[0].MonthCardDailyReward ?? [], ICR_MONTH_CARD_DAILY_REWARD);
  },
};

function endIfOver(card: Card, now: number): boolean {
  // The end itself no longer belongs to the card: one with an end at 00:00 is over at that very
  // midnight. A card that has ended already gives false, so its end is told once.
  if (!card?.active_time || card.expire_time > now) return false;
  card.active_time = 0;
  return true;
}

function takeToday(card: Card, now: number, codeWithout: number, codeIfTaken: number) {
  if (!card?.active_time) refuse(codeWithout);
  // Compares with the start of today: a reward taken at 12:00 bars another at 18:00, but one taken
  // yesterday at 23:59 does not.
  if (card.last_get_reward_time >= midnightOf(now)) refuse(codeIfTaken);
  card.last_get_reward_time = now;
}
