/*
 * Drives the sign-in calendar by taps and passing time against the test server, then checks the
 * days' states, the requests sent and the texts of the pop-ups. `take` taps a day and goes through
 * whatever follows, while `states` reads the outcome by day number. The tests mostly share that
 * path and differ in what happens around it: a lost or refused answer, a new day or month, too few
 * diamonds. The month they open lives in `UserDataMgr.signinData`, so it is reset before each
 * test.
 */
import { beforeEach, expect, test } from 'vitest';
import { host } from '#engine';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import {
  enterLobby,
  finger,
  hearEvents,
  nodeNamed,
  pass,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SignItemComp } from './signItemComp.ts';
import { stateOf } from './signSlot.ts';

useGame();
// The month's list outlives a log-out.
beforeEach(() => {
  // No month has the number 0, so `hasMonth` fails and the next opening has to ask for the list.
  UserDataMgr.signinData.currentMonth = 0;
});

const { CURTDiamond } = gameconf.CurrencyType;
const CARD = 4888889;
/**
 * Days count from 1 and the components from 0, so day 3 is read at index 2. The day must have been
 * built already, or `.node` fails.
 */
const day = (number: number) => nodeNamed('days').componentsBelow(SignItemComp)[number - 1].node;
const states = (...days: number[]) => days.map(stateOf);

/** Taps a day, and what follows: the question's first button, then the gain. */
function take(number: number) {
  finger.tap(day(number));
  pass(0.5);
  // Read before the tap that answers it, since `lastPopup` may be another window afterwards. A day
  // that raises no question skips that tap.
  const question = WinMgr.lastPopupName === 'confirmWin' ? textsOf(WinMgr.lastPopup).join(' ') : '';
  if (question) tap('confirm', 1);
  pass(0.5);
  if (WinMgr.isPopWin(WinMgr.GET_ITEM)) tap('take');
  return question;
}

test('today is signed, then missed days: for nothing, with a card, and with one that is bought for it', () => {
  const { data } = signIn();
  tap('签到', 1);
  // Days are filled in order: the third is open for today and the fourth waits. Once the third is
  // taken the fourth can be made up, so making up moves on by one day at a time.
  expect(states(2, 3, 4)).toEqual(['taken', 'canSign', 'waiting']);
  tapTwice(day(3), 1);
  tap('take');
  expect([sent('CReqSignIn').length, ...states(3, 4, 5)]).toEqual([1, 'taken', 'canMakeUp', 'waiting']);

  // Three make-ups pay in three ways: day 4 is free, day 5 takes a card, and day 6 costs 100
  // diamonds for a card that is bought on the way.
  expect(take(4)).toContain('本次补签免费');
  expect(take(5)).toContain('补签需要消耗补签卡x1');
  const before = data.user.currency[CURTDiamond];
  expect(take(6)).toContain('补签需要消耗钻石x100');
  expect([before - data.user.currency[CURTDiamond], ...states(6, 7)]).toEqual([100, 'taken', 'canMakeUp']);
  expect([sent('CReqBuyShopItem').length, WinMgr.isPopWin(WinMgr.SIGNIN)]).toEqual([1, true]);

  // The lowest chest asks for 4 sign-ins, which day 6 has passed. The second tap must not send a
  // second request.
  for (let taps = 0; taps < 2; taps++) finger.tap(nodeNamed('chests').children[0]);
  pass(1);
  expect(sent('CReqSignInCountReward')).toMatchObject([{ sign_in_count: 4 }]);
  expect(UserDataMgr.signinData.getSignCountReward(4)).toBe(4);
});

test('a calendar whose answer is lost with the line comes after the reconnect', () => {
  enterLobby();
  UserDataMgr.signinData.currentMonth = 0;
  // The line drops in place of an answer, so the days can come only through `refresh`, which asks
  // again after the reconnect because the month is still missing.
  server.answerNext('CReqSignInList', (_, session) => session.drop());
  tap('签到', 7);
  expect(nodeNamed('days').children).toHaveLength(30);
});

test('a card whose purchase lost the line pays for the next day that is made up', () => {
  const { data } = signIn();
  tap('签到', 1);
  for (const number of [3, 4, 5]) take(number);
  const cards = () => data.items.find(({ item_id }) => item_id === CARD)?.count;
  finger.tap(day(6));
  pass(0.5);
  // The server has sold it, and nobody hears of it.
  for (const name of ['CRespBuyShopItem', 'CNotifyGetItems'] as const) server.silent.add(name);
  // The purchase is carried out, but without its answer the client does not go on to the make-up,
  // so day 6 stays open while the server holds one card.
  tap('confirm', 1);
  server.silent.clear();
  server.world.account('normal').session?.drop();
  pass(7);
  expect([WinMgr.isPopWin(WinMgr.SIGNIN), cards(), ...states(5, 6)]).toEqual([true, 1, 'taken', 'canMakeUp']);
  expect(take(6)).toContain('补签需要消耗补签卡x1');
  // The spent card may be gone from the items or remain with a count of 0; both pass.
  expect([cards() ?? 0, ...states(6, 7)]).toEqual([0, 'taken', 'canMakeUp']);
});

test('a missed day ends the streak also for who stays in the game', () => {
  enterLobby();
  for (let day = 0; day < 2; day++) server.world.clock.turnDay();
  // The client keeps its own time, so it has to be moved along with the server's clock for the
  // tick to notice the new day.
  GameCore.serverTimeStamp = server.world.clock.now;
  pass(1);
  tap('签到', 1);
  expect(textsOf(WinMgr.lastPopup)).toContain('已连续签到0天');
});

test('after a lost line the streak counts the day whose answer got lost', () => {
  const account = signIn();
  tap('签到', 1);
  // Changed on the server alone, like a sign-in that counted without being heard of. The open
  // window learns of the 9 through the data restored after the reconnect.
  account.data.sign_data!.consecutive_sign_in_days = 9;
  account.session?.drop();
  pass(7);
  expect(textsOf(WinMgr.lastPopup)).toContain('已连续签到9天');
});

test('who has too few diamonds is led to more', () => {
  const { data } = signIn();
  tap('签到', 1);
  for (const number of [3, 4, 5]) take(number);
  // 60 is below the 100 that a card costs. Server and client are both set, since no message tells
  // the client of the change.
  data.user.currency[CURTDiamond] = 60;
  GameCore.myUserData!.baseInfo!.currency[CURTDiamond] = 60;
  finger.tap(day(6));
  pass(0.5);
  expect(textsOf(WinMgr.lastPopup).join(' ')).toContain('您的钻石不足');
});

test('a new month empties the open calendar, and asks for its own list once', () => {
  signIn();
  tap('签到', 1);
  expect(sent('CReqSignInList')).toHaveLength(1);
  take(3);
  // Months count from 0, so 6 is July; the division turns milliseconds into the seconds of the
  // clocks.
  const july = new Date(2026, 6, 1, 12).getTime() / 1000;
  server.world.clock.advance(july - server.world.clock.now);
  GameCore.serverTimeStamp = july;
  const { names } = hearEvents();
  // Two seconds bring more than one tick, yet the warning and the new request must come once, not
  // with every tick.
  pass(2);
  expect(names.filter((name) => name === GameCore.NOTIFY_WARNING_ + UserDataWarningType.signin)).toHaveLength(1);
  expect([sent('CReqSignInList').length, ...states(1, 2)]).toEqual([2, 'canSign', 'waiting']);
});

test('a list that was refused is asked for again by the next opening', () => {
  signIn();
  server.answerNext('CReqSignInList', 10507);
  tap('签到', 1);
  // The refusal leaves the calendar empty and the month unset, which is why the second opening
  // asks again.
  expect(nodeNamed('days').children).toEqual([]);
  tap('close', 1);
  tap('签到', 1);
  expect([sent('CReqSignInList').length, nodeNamed('days').children.length]).toEqual([2, 30]);
});

test('a day that brings nothing is signed like the others', () => {
  signIn();
  // These days carry a number and no reward. Three are enough, because the third is the one open
  // today.
  const datas = [1, 2, 3].map((Day) => ({ Day }));
  server.answerNext('CReqSignInList', (_, session) => session.send('CRespSignInList', { datas, month: 6 }));
  tap('签到', 1);
  finger.tap(day(3));
  pass(0.5);
  expect([sent('CReqSignIn').length, ...states(3)]).toEqual([1, 'taken']);
});

test.each([
  [14, WinMgr.ItemInfoWin],
  [15, WinMgr.ITEMPACK],
])('on a phone a tap on day %i tells what it will bring', (number, window) => {
  host.profile = 'phone';
  signIn();
  tap('签到', 1);
  finger.tap(day(number));
  pass(0.5);
  expect([WinMgr.lastPopupName, sent('CReqSignIn')]).toEqual([window, []]);
});
