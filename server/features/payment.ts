/*
 * Takes orders for real money, answers them at once and delivers after a delay on the world's
 * clock. An order that passes the checks sets `account.isPaying`, which holds off further orders
 * until the timer clears it and calls `takePayment`. Each payment is appended to
 * `account.payments`, and both the purchase counts and the month's spending are summed from that
 * list when needed, at sign-in and midnight as well.
 */
import { gameconf, gamedef } from '#proto';
import type { ShopItemConf } from '#src/data/config/sheets/shop.ts';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, gainVipExp } from '../gains.ts';
import { writeMemberLog } from '../guild/guilds.ts';
import { countQuests } from '../quests/quests.ts';
import { checkPurchase, contentsOf } from '../shop/goods.ts';
import { countPurchase } from '../shop/limits.ts';
import { takeOffOffer } from '../shop/ownOffers.ts';
import type { World } from '../world.ts';

const ORDER_UNPAID = 10403;
const WRONG_PRICE = 10408;

/** Whatever the host's payment does. */
const SECONDS_TO_PAY = 1.5;

/** Sells what costs real money. */
export const payment: Feature = {
  afterSignIn(session) {
    // A good bought in several payments is listed once, as `buyRecord` already adds them up.
    const goods = new Set(session.account.payments.map(({ goodId }) => goodId));
    session.send('CNotifyShopItemBuyRecordUpdate', {
      data: [...goods].map((goodId) => buyRecord(session.account, goodId)),
    });
  },

  atMidnight({ data, session, payments }, world) {
    const spent = spentThisMonth(payments, world.clock.now);
    // On most nights the sum is unchanged and nothing is sent. Without a record yet, undefined
    // differs from 0, so one with 0 is created.
    if (data.user.pay_record?.monthly_consumption === spent) return;
    data.user.pay_record = gamedef.UserInfoForClient_PayRecord.create({ monthly_consumption: spent });
    session?.send('CNotifyUpdateUserBaseInfo', { user_info: data.user });
  },

  CReqPayCreateOrder(order, session) {
    const { account, world } = session;
    const { shop_item_id: goodId, count, price, total_price: total, pay_channel } = order;
    if (account.isPaying) refuse(ORDER_UNPAID);
    const priceType = gameconf.ShopBuyPriceType.SBTLegalTender;
    const good = checkPurchase(world, account, { goodId, count, price, priceType });
    if (total !== price * count) refuse(WRONG_PRICE);

    account.isPaying = true;
    // The callback holds the account and not the session, so the payment arrives even if the
    // player has left.
    world.clock.after(SECONDS_TO_PAY, () => {
      // Cleared first, so that an error during delivery can't leave the account barred from
      // ordering.
      account.isPaying = false;
      takePayment(world, account, good, count, total);
    });
    session.send('CRespPayCreateOrder', { pay_channel, result: `${good.Name} × ${count}` });
  },
};

/** Hands out what was paid for, whether the player is there or not. */
function takePayment(world: World, account: Account, good: ShopItemConf, count: number, fen: number) {
  const { data, payments, session } = account;
  const { now } = world.clock;
  // Has to be asked before the push below, or no payment would ever be the first.
  const isFirst = !payments.some(({ goodId }) => goodId === good.Id);
  payments.push({ goodId: good.Id, count, fen, time: now });
  data.user.pay_record = gamedef.UserInfoForClient_PayRecord.create({
    monthly_consumption: spentThisMonth(payments, now),
  });
  session?.send('CNotifyUpdateUserBaseInfo', { user_info: data.user });

  // Added once, whatever the count ordered.
  const presents = isFirst ? (good.FirstBuyPresented ?? []) : [];
  const { packs, buy_bonus_multi } = contentsOf(world, good, count);
  gain(world, account, [...packs, ...presents], gamedef.ItemChangeReason.ICR_PAY_BUY, { buy_bonus_multi });
  session?.send('CNotifyShopItemBuyRecordUpdate', { data: [buyRecord(account, good.Id)] });
  countPurchase(world, account, good, count);
  takeOffOffer(account, good, count);

  countQuests(world, account, gameconf.QuestConditionType.QCTRechargeTotal);
  if (!data.vip_info.active_time) {
    data.vip_info.active_time = now;
    writeMemberLog(world, data.user.user_id, { log_type: gameconf.GuildMemberLogType.GuildMemberLogVIPActivate });
  }
  // Keeps its first value even if `active_time` is emptied and set again.
  data.vip_info.first_active_time ||= now;
  gainVipExp(world, account, fen);
}

function buyRecord({ payments }: Account, goodId: number): gamedef.ShopItemBuyRecord {
  const counts = payments.filter((payment) => payment.goodId === goodId).map(({ count }) => count);
  return gamedef.ShopItemBuyRecord.create({ shop_item_id: goodId, buy_count: counts.reduce((a, b) => a + b, 0) });
}

function spentThisMonth(payments: Account['payments'], now: number): number {
  // The world's clock counts seconds, Date milliseconds.
  const today = new Date(now * 1000);
  // Midnight of the first, in local time. A payment at exactly that second belongs to the new
  // month: with 600 paid on 31 May and 300 on 1 June, June's sum is 300.
  const start = new Date(today.getFullYear(), today.getMonth()).getTime() / 1000;
  return payments.reduce((sum, { fen, time }) => (time < start ? sum : sum + fen), 0);
}
