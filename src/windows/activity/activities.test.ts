/*
 * Plays the pass cards, the first recharge and the limited gift through the real windows against
 * the test server. The tests tap nodes, feed in server messages or let time run, then compare what
 * the windows show and which requests went out. Times are in the server's seconds and mostly
 * counted from its midnight, because the rewards turn on calendar days.
 */
import { expect, test } from 'vitest';
import { host, stage } from '#engine';
import { gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { finger, nodeNamed, pass, receive, sent, server, signIn, tap, tapTwice, useGame } from '#src/testing.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ActPasscardView } from './actPasscardView.ts';

useGame();

const { QUEST_STATUS_COMPLETE: COMPLETE } = gamedef.QuestStatus;
const DAY = 86_400;
const MINUTE = 60;
/**
 * A function, since one test moves the server's clock and others let it run.
 */
const midnight = () => DateUtils.getDateZero(GameCore.serverTimeStamp);

function openCards() {
  signIn();
  tap(words_ch.lobby_activity);
  return nodeNamed('actPasscardView').component(ActPasscardView)!;
}

test('a card is bought, claimed and then waits; two quick taps are one request', () => {
  const { week } = openCards();
  // In order: the button's text, whether it can be pressed, whether the price shows, and the time
  // left.
  const look = () => [week.button.label?.text, week.button.interactable, week.price.node.active, week.leftTime.text];
  expect(look()).toEqual(['购买', true, true, '']);
  const press = () => {
    const button = nodeNamed('buy', week.node);
    tapTwice(button);
    // Buying and claiming both open the window of received things, which is closed before the card
    // is looked at again.
    WinMgr.getWin(WinMgr.GET_ITEM)!.onClose();
    pass(0.5);
  };
  press();
  // The two taps of press gave a single order. The price hides once the card runs, and the same
  // button now claims.
  expect([look(), sent('CReqBuyShopItem').length]).toEqual([['领取', true, false, '权益剩余：7天'], 1]);
  press();
  expect([look(), sent('CReqGetWeekCardReward').length]).toEqual([['已领取', false, false, '权益剩余：7天'], 1]);
});

test('the first payment ends the promise of its presents on both cards', () => {
  const { week, month } = openCards();
  const promises = () => [week, month].map(({ firstCharge }) => firstCharge.active);
  expect(promises()).toEqual([true, true]);
  // Pays for something directly over the socket, without pressing either card, so the promises
  // must react to the payment itself.
  WebSocketMgr.instance.ReqPayCreateOrder(202, 1, 600, 600, 1);
  pass(3);
  expect(promises()).toEqual([false, false]);
});

test.each([
  ['4 days left', { active_time: 1, days: 4 }, ['已领取', false, '权益剩余：4天']],
  ['3 days left', { active_time: 1, days: 3 }, ['续费', true, '权益剩余：3天']],
  ['never bought', { active_time: 0, days: 4 }, ['购买', true, '']],
  ['over, though the server has yet to say so', { active_time: 1, days: 0 }, ['购买', true, '']],
])('a card that was claimed today: %s', (_, { active_time, days }, look) => {
  const { month } = openCards();
  // Counted from midnight: 4 days ahead reads as 4 days left, and at 3 the button turns to
  // renewing. With 0 the end is today's midnight, already past, so the card can be bought although
  // active_time is still 1. The claim one second after midnight counts as today's.
  const month_card = { active_time, expire_time: midnight() + days * DAY, last_get_reward_time: midnight() + 1 };
  receive('CNotifyMonthCardUpdate', { month_card });
  expect([month.button.label?.text, month.button.interactable, month.leftTime.text]).toEqual(look);
});

test("the lobby's red dot comes with each new day of a card, and goes with its end", () => {
  signIn();
  const dots = nodeNamed(words_ch.lobby_activity).componentsBelow(WarningComponent);
  const isLit = () => dots.some(({ node }) => node.child('warning')?.active);
  const now = GameCore.serverTimeStamp;
  // Claimed just now, so there is no dot yet. The end lies two midnights ahead, so the card still
  // runs when the clock is set to the next one.
  const week_card = { active_time: 1, expire_time: midnight() + 2 * DAY, last_get_reward_time: now };
  receive('CNotifyWeekCardUpdate', { week_card });
  pass(1.1);
  const before = isLit();
  // Moves the clock without any message about the card, so the dot has to come from the change of
  // day.
  GameCore.serverTimeStamp = midnight() + DAY;
  pass(1.1);
  const after = isLit();
  // The expiry is still ahead here; active_time 0 alone must put the dot out.
  receive('CNotifyWeekCardUpdate', { week_card: { ...week_card, active_time: 0 } });
  pass(1.1);
  expect([before, after, isLit()]).toEqual([false, true, false]);
});

test('a card that ends while its window is open can be bought again, also after a reconnect', () => {
  const { month } = openCards();
  const expire_time = GameCore.serverTimeStamp + 3;
  // A last claim set to the moment of expiry makes today's reward count as taken, so the button
  // offers renewal rather than a claim.
  receive('CNotifyMonthCardUpdate', { month_card: { active_time: 1, expire_time, last_get_reward_time: expire_time } });
  expect(month.button.label?.text).toBe('续费');
  // Runs past the 3 seconds that were left, with no message from the server.
  pass(4.1);
  expect(month.button.label?.text).toBe('购买');
  const account = server.world.account('normal');
  // Given on the server just before the line drops, so the card's new state has to show once the
  // client is back.
  server.give('normal', [{ Id: 10057, Count: 1 }]);
  account.session?.drop();
  pass(7);
  expect(month.button.label?.text).toBe('领取');
});

function openFirstRecharge() {
  signIn();
  tap(words_ch.lobby_firstRecharge);
  return WinMgr.getWin(WinMgr.ACTIVITYFIRSTCHARGE)!;
}
/**
 * The time passed in is when the quest was earned, from which stateOfDay counts the delay.
 */
const earn = (quest_id: number, complete_status_set_time: number) =>
  receive('CNotifyUpdateQuestStatus', { quest_id, status: COMPLETE, complete_status_set_time });

test('each day of the first recharge is due from its own midnight on', () => {
  const win = openFirstRecharge();
  expect(win.btnCharge.active).toBe(true);
  // One minute before the end of a past day: 1 gives yesterday at 23:59, 2 the day before at
  // 23:59.
  const lateOn = (daysAgo: number) => midnight() - daysAgo * DAY + DAY - MINUTE;
  earn(178, lateOn(1));
  const due = () => win.firstChargeItem.map(({ isCanGet }) => isCanGet);
  // The third day waits for two midnights and has seen one. The charge button goes nonetheless, as
  // the recharge itself is done.
  expect([due(), win.btnCharge.active]).toEqual([[false, false, false], false]);
  earn(178, lateOn(2));
  earn(176, GameCore.serverTimeStamp);
  earn(177, GameCore.serverTimeStamp);
  // The third has now seen its second midnight. Of the two earned today, the first has no delay
  // and is due at once, while the second waits.
  expect(due()).toEqual([true, false, true]);
});

test('on a phone a tap on a thing, though not on a hero, claims its day once, or tells of the thing while the day waits', () => {
  host.profile = 'phone';
  const win = openFirstRecharge();
  const [first] = win.firstChargeItem;
  // The child at 0 is the hero, so 1 is a thing. Its day is not earned yet, and the tap therefore
  // tells of the thing.
  finger.tap(first.layoutItem.children[1]);
  pass(0.5);
  expect(WinMgr.isPopWin(WinMgr.ItemInfoWin)).toBe(true);
  WinMgr.closeWin(WinMgr.getWin(WinMgr.ItemInfoWin)!.node);

  earn(176, GameCore.serverTimeStamp);
  const [hero, ...others] = first.layoutItem.children;
  finger.tap(hero);
  expect(sent('CReqQuestReward')).toEqual([]);
  // Tapped one after another with no time between, so the single request below shows that repeated
  // taps are held back.
  for (const thing of others) finger.tap(thing);
  pass(0.5);
  expect(sent('CReqQuestReward')).toMatchObject([{ quest_id: 176 }]);
  expect(WinMgr.isPopWin(WinMgr.ItemInfoWin) || WinMgr.isPopWin(WinMgr.HEROINFO)).toBe(false);
});

test('a gift opens once by itself; paying for it closes it and takes its icon', () => {
  signIn('rich');
  pass(1);
  const win = WinMgr.getWin(WinMgr.ACTIVITYTIGGER)!;
  // Worth is a percentage of the price, so 1000 means ten times what is paid. The last digit of
  // the countdown is left open for the seconds that have run since signing in.
  expect([win.numLabel.num, win.btnBuy.label?.text, win.limitTime.text]).toEqual([
    1000,
    '￥10',
    expect.stringMatching(/^23:59:5\d后礼包消失$/),
  ]);
  tap('close');
  // Closing stores the offer's id, which is why the return to the lobby below opens no window.
  expect(LocalDataMgr.getStorageValue(LocalDataMgr.Tigger_Gift)).toBe(177);
  GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  pass(1);
  expect(WinMgr.hasPopup).toBe(false);

  // The icon still opens the offer after it was closed, and the purchase goes from there.
  tap(words_ch.lobby_gift);
  tap('buy');
  tap(words_ch.btn_confirmPay, 4);
  expect(WinMgr.isPopWin(WinMgr.ACTIVITYTIGGER)).toBe(false);
  WinMgr.clear();
  pass(0.5);
  // nodeNamed throws when it finds no such node, so the throw shows that the icon is gone.
  expect(() => nodeNamed(words_ch.lobby_gift, stage.world)).toThrow();
});

test('an offer whose time is over can no longer be bought', () => {
  signIn();
  // The first offer has nothing left, so the window has to take the second, which ends in 3
  // seconds.
  const shop_items = { 177: { left_count: 0 }, 178: { left_count: 1, end_time: GameCore.serverTimeStamp + 3 } };
  receive('CNotifyPersonalShopUpdate', { shop: { shop_type: 8, shop_items } });
  const win = WinMgr.showWin(WinMgr.ACTIVITYTIGGER)!;
  pass(0.5);
  expect([win.numLabel.num, win.btnBuy.label?.text]).toEqual([10000, '￥3']);
  // At exactly 0 seconds left the countdown still shows; expiry needs a tick after the end, hence
  // 4 seconds for an offer of 3.
  pass(4);
  expect([win.limitTime.text, win.btnBuy.interactable]).toEqual(['已过期', false]);
});

test('a gift that was paid for while the line was down closes its window afterwards', () => {
  const account = signIn('rich');
  pass(1);
  tap('buy');
  finger.tap(nodeNamed(words_ch.btn_confirmPay));
  pass(0.2);
  // Drops the line right after the payment is confirmed. The window then learns of the sale from
  // the whole shop sent after the reconnect, where onShop finds none of the offer left.
  account.session?.drop();
  pass(10);
  expect([GameCore.isLogin, WinMgr.isPopWin(WinMgr.ACTIVITYTIGGER)]).toEqual([true, false]);
});
