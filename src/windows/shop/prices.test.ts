/*
 * Checks in many places that sell goods that the price sent is the price shown. All goods cost 5,
 * and 3 for the next minute; a place is opened, the clock moves beyond that minute, and the first
 * purchase must still send 3. The second one sends 5, or 3 again for a flash sale. Another table
 * cuts the line between a request and its answer, and checks that the same purchase isn't offered
 * afterwards.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { gameconf } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { enterLobby, isShown, pass, receive, sent, server, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SlotPurchase } from '../deck/slotPurchase.ts';
import { RecruitBroadcast } from '../guild/members/recruitBroadcast.ts';
import { openOwnGuild } from '../guild/testing.ts';
import { DaySigning } from '../signin/daySigning.ts';
import { at, openShop } from './testing.ts';

useGame();

/**
 * The two differ, so the number sent tells which price was used.
 */
const [FULL, SPECIAL] = [5, 3];
const [CALL, MAKE_UP_CARD] = [10038, 4888889];
const [SPEAKER, SPEAKER_IN_SHOP, LEVEL, ADVANCE_PASS] = [10011, 11, 60, 164];

/** For the next minute all goods are on sale at a special price. */
function reducePrices() {
  const times = { SellStartTime: undefined, SpecialPriceStartTime: at(-60), SpecialPriceEndTime: at(60) };
  // The copied rows also carry these times as numbers; set to 0, none from the old dates stays
  // beside the new ones.
  const unread = { SellStartTs: 0, SpecialStartTs: 0, SpecialEndTs: 0 };
  const rows = ShopDataMgr.shopItems.map((row) => ({
    ...row,
    ...times,
    ...unread,
    Price: FULL,
    SpecialPrice: SPECIAL,
  }));
  // The getter is replaced before `init`, which is to work from the reduced rows.
  vi.spyOn(ShopDataMgr, 'shopItems', 'get').mockReturnValue(rows);
  ShopDataMgr.init();
  // What `init` made of these rows would otherwise outlast the test.
  onTestFinished(() => ShopDataMgr.init());
}

/** The player may have everything, and lacks what there is to buy. */
function beInNeed() {
  Object.assign(GameCore.myUserData?.baseInfo ?? {}, { level: 99 });
  receive('CNotifyDeleteItem', { item_id: [CALL, MAKE_UP_CARD] });
  // While a deck is still empty there would be no need to buy a slot.
  vi.spyOn(UserDataMgr.deckData, 'hasEmptyDeck', 'get').mockReturnValue(false);
  vi.spyOn(UserDataMgr.signinData, 'buqianCount', 'get').mockReturnValue(2);
}

function openLevelGift() {
  const [first] = QuestDataMgr.getQuestIdsByType(gameconf.QuestType.QTExpLevel) ?? [];
  // With a single quest there is a single gift, so it is clear which button `buy` means.
  vi.spyOn(QuestDataMgr, 'getQuestIdsByType').mockReturnValue([first]);
  WinMgr.showWin(WinMgr.QUEST);
  pass(1);
  tap('等级礼包');
}
function openFounding() {
  WinMgr.showWin(WinMgr.GuildWin, WinMgr.None);
  pass(1);
  tap('create', 1);
  enterText(WinMgr.getWin(WinMgr.GuildCreaeWin)!.nameBox, '星夜');
}
function openPassShop() {
  WinMgr.showWin(WinMgr.BATTLEPASS);
  pass(1);
  tap('商城');
}

/** Presses a button, and says yes to the question that may follow. */
function press(button: string) {
  tap(button);
  // Without this window on top, the first tap was the purchase itself.
  if (WinMgr.lastPopupName === 'confirmWin') tap('confirm');
}
/**
 * Purchases in the shop and orders for money are different messages; joined, they can be checked
 * alike. Shop purchases come first here, whatever the order in which the two kinds were sent.
 */
const prices = () => [...sent('CReqBuyShopItem'), ...sent('CReqPayCreateOrder')].map(({ price }) => price);

/** What is opened, by which button it is bought, and the price thereafter: a flash sale has only its special one. */
test.each<[string, () => unknown, string, number?]>([
  ['a payment', () => GameCore.startRecharge(ShopDataMgr.getShopDataById(ADVANCE_PASS)), words_ch.btn_confirmPay],
  ['quick buy', () => WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, SPEAKER_IN_SHOP, SPEAKER), 'buy'],
  ['levels of the pass', () => WinMgr.showWin(WinMgr.BPBuyLevelWin, WinMgr.None, LEVEL), 'buy'],
  ["the season's gift", () => WinMgr.showWin(WinMgr.BPAdvanceRewardWin, WinMgr.None, false), 'buyGift'],
  ['the first page of the shop', () => openShop(), 'buy'],
  ['a grid of the shop', () => openShop('钻石道具'), 'buy'],
  ['a flash sale', () => openShop('限时秒杀'), 'buy', SPECIAL],
  ['a level gift', openLevelGift, 'buy'],
  ['a week card', () => WinMgr.showWin(WinMgr.ACTIVITYCENTER), 'buy'],
  ['a founding token', openFounding, 'found'],
  ['a recruiting token', () => new RecruitBroadcast().ask(), 'confirm'],
  ['a slot for a deck', () => new SlotPurchase().offerIfNeeded(), 'confirm'],
  ['a make-up card', () => new DaySigning(9, () => true, {}).offerMakeUp(), 'confirm'],
  ['merit goods', () => openOwnGuild('商店'), 'buy'],
  ['coin goods', openPassShop, 'buy'],
])('%s: when a special price ends, what is shown is sent', (_, open, button, then = FULL) => {
  enterLobby();
  reducePrices();
  beInNeed();
  // The place is opened while the special price has 60 s to go, so it shows 3.
  open();
  pass(1);
  // Server and client each keep a clock. Both move by 100 s, past the end at 60, or they would
  // disagree on the price that holds.
  server.world.clock.advance(100);
  GameCore.serverTimeStamp += 100;
  press(button);
  expect(prices()).toEqual([SPECIAL]);
  pass(1.5);
  // Some places close after the first attempt and are opened again; one that stays open must have
  // taken up the new price by itself.
  if (!isShown(button)) open();
  pass(0.3);
  press(button);
  expect(prices()).toEqual([SPECIAL, then]);
});

test.each<[string, () => unknown, string]>([
  ['what was lacking', () => WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, SPEAKER_IN_SHOP, SPEAKER), 'buy'],
  ['a level', () => WinMgr.showWin(WinMgr.BPBuyLevelWin, WinMgr.None, LEVEL), 'buy'],
  ["the season's gift", () => WinMgr.showWin(WinMgr.BPAdvanceRewardWin, WinMgr.None, false), 'buyGift'],
])('%s is not offered again when the line is lost before the answer', (_, open, button) => {
  const { session } = enterLobby('rich');
  open();
  pass(1);
  // Without an answer the window stays as it was: one request is out and the button is still
  // there.
  server.silent.add('CRespBuyShopItem');
  press(button);
  expect([prices().length, isShown(button)]).toEqual([1, true]);
  session?.drop();
  // The wait is long enough to sign in again. `isLogin` is checked along with the button, so that
  // its absence isn't merely the effect of a lost session.
  pass(8);
  expect([GameCore.isLogin, isShown(button)]).toEqual([true, false]);
});
