/*
 * Plays the battle pass window and its dialogs against a simulated server, from claiming levels to
 * buying them, the advance passes and the goods of its shop. Most state is set by pushing server
 * messages, but some tests change the account on the server itself and let a reconnect bring it.
 * Time matters in several of them: the client's clock and the server's are separate and are moved
 * separately. Repeated clicks are tried without time between them, to show that one request is
 * sent.
 */
import { expect, test } from 'vitest';
import { host } from '#engine';
import { cmsg, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  enterLobby,
  finger,
  isShown,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { gain } from '../../../server/gains.ts';
import { buttonIn, countBought, own, wordsIn } from '../shop/testing.ts';
import { BattlepassLevelItem } from './battlepassLevelItem.ts';
import { BattlepassShopItem } from './battlepassShopItem.ts';
import { BattlepassShopView } from './battlepassShopView.ts';
import { BattlepassTaskItem } from './battlepassTaskItem.ts';
import { BattlepassTaskView } from './battlepassTaskView.ts';
import { BuyAdvanceItem } from './buyAdvanceItem.ts';

useGame();

const { ALL, COMMON } = cmsg.CReqBattlePassGetReward_GetType;
const { ICR_BUY } = gamedef.ItemChangeReason;
const { QUEST_STATUS_COMPLETE: COMPLETE, QUEST_STATUS_INCOMPLETE: INCOMPLETE } = gamedef.QuestStatus;
/**
 * Coins pay in the shop of the pass; holding the other item is what makes a player advanced.
 */
const [COIN, ADVANCE] = [10014, 10016];
const DAY = 86_400;

const win = () => WinMgr.getWin(WinMgr.BATTLEPASS)!;
/**
 * One row for each level from 1 on, so `rows()[7]` is level 8.
 */
const rows = () => win().track.ctrl.items.map((node) => node.component(BattlepassLevelItem)!);
const levelsOf = (items: BattlepassLevelItem[]) => items.map(({ levelData }) => levelData?.Level);
/**
 * A level counts once, whether its base reward, its advance reward or both are due.
 */
const claimable = () => levelsOf(rows().filter((row) => row.baseClaim.active || row.advanceClaim.active));
/**
 * The count is what the player holds afterwards, not what is added.
 */
const has = (item_id: number, count: number) => receive('CNotifyUpdateItem', { items: [{ item_id, count }] });
/**
 * Without its own value the experience is just enough for the level: 9000 for level 10.
 */
const reach = (level: number, exp = (level - 1) * 1000) => receive('CNotifyUpdateBattlePassLevelInfo', { level, exp });
const words = () => wordsIn(WinMgr.lastPopup!).join(' ');

function openPass(tab?: string) {
  enterLobby();
  WinMgr.showWin(WinMgr.BATTLEPASS);
  pass(2);
  // Looked up inside the tab container, so that a node of the same name elsewhere isn't hit.
  if (tab) finger.tap(nodeNamed(tab, win().tabGroup.container));
  pass(1);
}

test('a level is claimed once however often it is touched, and the advance pass makes more of them due', () => {
  openPass();
  expect(claimable()).toEqual([7, 8, 9]);
  // The second click comes before any time has passed, and must not send another request.
  for (const _ of [1, 2]) rows()[7].onClick();
  expect(sent('CReqBattlePassGetReward')).toMatchObject([{ level: 8, get_type: COMMON }]);
  pass(1);
  expect(words()).toContain('进阶通行证额外领取');
  WinMgr.closeWin(WinMgr.lastPopup!);
  expect(claimable()).toEqual([7, 9]);

  const { world } = server;
  // Given on the server, so that the client learns of the pass from messages, as after a real
  // purchase.
  gain(world, world.account('normal'), [{ Id: ADVANCE, Count: 1 }], ICR_BUY, { buy_param: 1 });
  pass(0.2);
  // The base rewards of the lower levels were taken before, but their advance rewards now fall
  // due, so all nine levels count again.
  expect([win().buyAdvanceBtn.active, claimable()]).toEqual([false, [1, 2, 3, 4, 5, 6, 7, 8, 9]]);
  // The first round claims everything in one request for level 9; the second finds nothing due and
  // only gives a toast.
  for (const _ of [1, 2]) {
    tap('getAll');
    // Without a reward popup the pass window itself is on top, and it must stay open.
    if (WinMgr.lastPopup !== win().node) WinMgr.closeWin(WinMgr.lastPopup!);
  }
  expect(sent('CReqBattlePassGetReward').slice(1)).toMatchObject([{ level: 9, get_type: ALL }]);
  expect([claimable(), toasts()]).toEqual([[], ['当前没有可领取的奖励']]);
});

test('on a phone a tap on a reward takes what is due, and shows what the others are', () => {
  host.profile = 'phone';
  openPass();
  // The reward of level 8 is due, so the tap claims it instead of opening its information.
  finger.tap(rows()[7].baseItem.node);
  expect([sent('CReqBattlePassGetReward').length, WinMgr.isPopWin(WinMgr.ItemInfoWin)]).toEqual([1, false]);
  pass(1);
  WinMgr.closeWin(WinMgr.lastPopup!);
  // Level 10 isn't reached yet, so the request count stays at one and the information opens.
  finger.tap(rows()[9].baseItem.node);
  expect([sent('CReqBattlePassGetReward').length, WinMgr.isPopWin(WinMgr.ItemInfoWin)]).toEqual([1, true]);
});

test('the showcase points beyond the great rewards in view, and stays with the last', () => {
  openPass();
  const { ctrl, showcase } = win().track;
  const shown = () => showcase.levelData?.Level;
  // The last visible row with a great reward. These come every five levels, so the showcase is
  // expected five further on, or at level 5 if none is in view.
  const next = rows().findLast(({ node, levelData }) => node.active && levelData?.ClientRewardType)?.levelData?.Level;
  expect(shown()).toBe((next ?? 0) + 5);
  ctrl.scrollToRight();
  pass(0.5);
  // At the right end there is nothing beyond level 50, so the showcase keeps it.
  expect(shown()).toBe(50);
});

// Each level costs 60 whatever experience has been gathered towards it: at 47,500 half of level 48
// is done, yet one more still costs 60 and two cost 120.
test.each([
  [48, 47_500, 1, 60],
  [48, 47_500, 2, 120],
  [9, 8350, 5, 300],
])('at level %i with %i, %i more cost %i diamonds', (level, exp, count, price) => {
  openPass();
  reach(level, exp);
  tap('buyLevel');
  const dialog = WinMgr.getWin(WinMgr.BPBuyLevelWin)!;
  // The selector cuts the number to the levels that are left: 2 at level 48, 41 at level 9.
  dialog.countSelector.num = 99;
  expect(dialog.countSelector.num).toBe(50 - level);
  dialog.countSelector.num = count;
  // One diamond short first, which must ask for more diamonds and send no order.
  own(price - 1);
  tap('buy');
  expect([words(), sent('CReqBuyShopItem')]).toEqual([expect.stringContaining('您的钻石不足'), []]);
  tap('cancel');
  own(price);
  for (const _ of [1, 2]) dialog.clickBuy();
  // The order carries the price of one level, not the sum.
  expect(sent('CReqBuyShopItem')).toMatchObject([{ shop_id: 60, count, price: 60, price_type: 1, currency_type: 1 }]);
});

test('the dialog stays after a refusal, and closes with the levels that were bought', () => {
  openPass();
  tap('buyLevel');
  // Only the first order is refused; the same dialog then sends the second, which raises level 9
  // to 10.
  server.answerNext('CReqBuyShopItem', 10417);
  tap('buy');
  expect(WinMgr.isPopWin(WinMgr.BPBuyLevelWin)).toBe(true);
  tap('buy');
  pass(1);
  expect([WinMgr.getWin(WinMgr.BPBuyLevelWin), UserDataMgr.bpData.currentLevel]).toEqual([undefined, 10]);
});

test('the shop takes coins, and sells more with a higher level', () => {
  openPass('商城');
  const detail = nodeNamed('itemInfo');
  // The tile is looked up again after the tap, so that the words come from the view as it is then.
  // The last entry tells whether the button for buying can be used.
  const choose = (good: string) => {
    const tiles = nodeNamed('bpShopView').componentsBelow(BattlepassShopItem);
    finger.tap(tiles.find((tile) => tile.shopItemName.text === good)!.node);
    pass(0.2);
    return [...wordsIn(tiles.find((tile) => tile.shopItemName.text === good)!.node), buttonIn(detail)];
  };
  has(COIN, 100);
  expect(choose('召唤券')).toEqual(['召唤券', '1', '通行证10级解锁', false]);
  // The level alone unlocks the good; the coins were there before.
  reach(10);
  expect(choose('召唤券')).toEqual(['召唤券', '1', '40', true]);
  const view = nodeNamed('bpShopView').component(BattlepassShopView)!;
  // Three would cost 120 of the 100 coins, so no order leaves. Two cost 80 and go through after a
  // confirmation.
  view.countSelect.num = 3;
  tap('buy');
  expect([toasts(), sent('CReqBuyShopItem')]).toEqual([['战令币数量不足'], []]);
  view.countSelect.num = 2;
  tap('buy');
  expect(words()).toContain('确定消耗80战令币购买召唤券* 2吗？');
  tap('confirm');
  const order = { shop_id: 59, count: 2, price: 40, price_type: 3, currency_type: 0, buy_param: COIN };
  expect(sent('CReqBuyShopItem')).toMatchObject([order]);

  // Seven of ten are bought, so at most three can be chosen. At ten the limit is 0 and the button
  // is off.
  countBought(63, 7);
  expect(choose('招募令')).toContain('限购7/10次');
  expect(view.countSelect.max).toBe(3);
  countBought(63, 10);
  expect([choose('招募令').at(-1), view.countSelect.max]).toEqual([false, 0]);
});

test('after a reconnect the open window shows what the server has now', () => {
  openPass();
  const account = server.world.account('normal');
  // Changed without any message to the client, so only the data of the new sign-in can show it.
  // Level 10 begins at 9000, hence 500 of 1000.
  account.data.battle_pass.exp = 9500;
  account.data.battle_pass.level = 10;
  account.session?.drop();
  pass(8);
  expect([claimable(), wordsIn(nodeNamed('levelPanel'))]).toEqual([
    [7, 8, 9, 10],
    expect.arrayContaining(['500/1000']),
  ]);
});

test('a season that begins while the window is open comes with the next sign-in', () => {
  openPass('任务');
  const { weekChildren } = win().taskNode.componentBelow(BattlepassTaskView)!;
  const currentWeek = () => weekChildren.filter(({ activeSp }) => activeSp.active).map(({ week }) => week);
  expect(currentWeek()).toEqual([5]);
  // Only the server's clock moves. A week after week 5 a new season has begun, so the window must
  // return to week 1 and level 1 instead of showing a sixth week.
  server.world.clock.advance(7 * DAY);
  server.world.account('normal').session?.drop();
  pass(8);
  finger.tap(nodeNamed('奖励', win().tabGroup.container));
  pass(1);
  expect([currentWeek(), claimable()]).toEqual([[1], [1]]);
});

test('tasks are listed by week and season: each once, those to be done before those that are taken', () => {
  openPass();
  const { currentWeek } = UserDataMgr.bpData;
  // Both quests leave the running ones, but only 110 is known as rewarded, so 111 is missing from
  // the list below.
  receive('CNotifyRemoveQuest', { quests: [110, 111] });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: 110, rewarded_count: 1 } });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: 112, rewarded_count: 1 } });
  // Rewarded once and yet running again, 112 must appear a single time, among the tasks to be
  // done.
  receive('CNotifyUpdateQuestData', { quest_datas: { quest_id: 112, status: INCOMPLETE } });
  finger.tap(nodeNamed('任务', win().tabGroup.container));
  pass(1);
  const tasks = () =>
    win()
      .taskNode.componentBelow(BattlepassTaskView)!
      .dailyCtrl.items.map((node) => node.component(BattlepassTaskItem)?.questId);
  expect([currentWeek, tasks()]).toEqual([5, [122, 123, 124]]);
  tap('week1');
  expect(tasks()).toEqual([112, 110]);
  expect(wordsIn(nodeNamed('bpPassTaskView')).join(' ')).toContain('(本周可完成上限1/3)');
  tap('赛季任务');
  expect(tasks()).toHaveLength(10);
  // A completed task moves to the top, as its reward waits to be taken.
  receive('CNotifyUpdateQuestStatus', { quest_id: 133, status: COMPLETE });
  expect(tasks()[0]).toBe(133);
  tap('每周任务');
  const { weekChildren } = win().taskNode.componentBelow(BattlepassTaskView)!;
  const dueWeeks = () => weekChildren.filter(({ dueSp }) => dueSp.active).map(({ week }) => week);
  // The mark of the week follows the status in both directions, while the window stays open.
  receive('CNotifyUpdateQuestStatus', { quest_id: 112, status: COMPLETE });
  expect(dueWeeks()).toEqual([1]);
  receive('CNotifyUpdateQuestStatus', { quest_id: 112, status: INCOMPLETE });
  expect(dueWeeks()).toEqual([]);
  receive('CNotifyUpdateUserCounter', { value: { 2: 900 } });
  expect(wordsIn(nodeNamed('weeks'))).toEqual(expect.arrayContaining(['第1周', '本周经验获取900/1600']));
});

test.each([
  ['on the last day of a season it opens with the offer', DAY - 10, false, true],
  ['unless the player has the advance pass', DAY - 10, true, false],
  ['or the season is over', 0, false, false],
])('%s', (_, left, hasPass, isOffered) => {
  openPass();
  if (hasPass) has(ADVANCE, 1);
  // The offer comes with the opening, so the first window is removed before the clock is set.
  WinMgr.clear();
  // Counts back from the season's end: ten seconds less than a day is inside the last day, and 0
  // is the end itself.
  GameCore.serverTimeStamp = (UserDataMgr.bpData.currentSeasonData?.endTs ?? 0) - left;
  WinMgr.showWin(WinMgr.BATTLEPASS);
  pass(1);
  expect(WinMgr.isPopWin(WinMgr.BPAdvanceRewardWin)).toBe(isOffered);
});

test.each<[string, () => unknown, string]>([
  ['levels', () => WinMgr.showWin(WinMgr.BPBuyLevelWin, WinMgr.None, 60), 'buy'],
  ['advance passes', () => WinMgr.showWin(WinMgr.BPBuyAdvanceWin, WinMgr.None), 'buyPass'],
  ['gifts', () => WinMgr.showWin(WinMgr.BPAdvanceRewardWin, WinMgr.None, false), 'buyGift'],
])('%s are sold up to the end of the season, also while their window is open', (_, open, button) => {
  openPass();
  const { currentTimeRemain } = UserDataMgr.bpData;
  // Both clocks are set to five seconds before the end, as the windows go by the client's time and
  // the server keeps its own.
  server.world.clock.advance(currentTimeRemain - 5);
  GameCore.serverTimeStamp += currentTimeRemain - 5;
  open();
  pass(1);
  // Hidden or disabled both count as no longer sold, as the windows differ in this.
  const isSold = () => isShown(button) && canPress(button);
  expect(isSold()).toBe(true);
  // Six seconds cross the end, with the window left open.
  pass(6);
  expect(isSold()).toBe(false);
});

test('the advance passes cost real money, and nobody pays twice', () => {
  openPass();
  tap('buyAdvance');
  const offers = WinMgr.getWin(WinMgr.BPBuyAdvanceWin)!.itemContent.componentsBelow(BuyAdvanceItem);
  const buttons = () => offers.map(({ buyBtn }) => [buyBtn.label?.text, buyBtn.interactable]);
  expect(buttons()).toEqual([
    ['￥28', true],
    ['￥98', true],
  ]);
  // The item alone must close both offers, without the window being opened again.
  has(ADVANCE, 1);
  expect(buttons().every(([, isOpen]) => !isOpen)).toBe(true);
});

test('without a season the lobby says so instead of opening the pass', () => {
  enterLobby();
  // No season is configured under this id, which leaves the client without a current one.
  UserDataMgr.bpData.init(gamedef.BattlePass.create({ season_id: 999 }));
  tap('通行证');
  expect([toasts(), WinMgr.hasPopup]).toEqual([['通行证赛季已结束'], false]);
});
