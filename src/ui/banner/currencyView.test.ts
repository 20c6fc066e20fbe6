/*
 * Tests the banner inside a whole running game, signed in afresh for each test. `ask` requests
 * further amounts as a window would, `score` replaces the workshop's data, and `amounts` reads
 * back what the labels show. The tests follow the amounts through changes from the server, then
 * the two plus signs to their windows, and last the explanation of a score on both kinds of
 * device.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host, Label } from '#engine';
import { gamedef } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { finger, mouse, nodeNamed, pass, receive, server, signIn, useGame, windows } from '#src/testing.ts';
import { ConfirmWin } from '../feedback/confirmWin.ts';
import { CommonTips } from '../tips/commonTips.ts';
import type { BaseWindow } from '../window/baseWindow.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';

useGame();
// Has to be registered after `useGame`, whose own hook creates the server and the fake clock that
// signing in needs.
beforeEach(() => void signIn());

const [TICKET, TICKET_IN_SHOP, SHARD] = [4777779, 24, 100101];
const { workshopScoreDesign, workshopScoreVip } = BannerItemType;

/**
 * In the order of the tree: CurrencyView inserts further amounts in front, so diamonds and gold
 * are the last two.
 */
const amounts = () =>
  nodeNamed('currencyview')
    .componentsBelow(Label)
    .map(({ text }) => Number(text));
function ask(itemIds: number[], scores: BannerItemType[] = []) {
  GameCore.currentScene!.updteCurrencyView(itemIds, scores);
  pass(0.1);
}
function score(design_score: number, score: number) {
  WorkShopDataMgr.instance.baseInfo = gamedef.UserWorkshopBaseInfo.create({ design_score, score });
}

test('all amounts follow the server, and those of a window go with it', () => {
  const bag = WinMgr.showWin(WinMgr.BAG, WinMgr.None)!;
  ask([TICKET, SHARD], [workshopScoreDesign, workshopScoreVip]);
  server.give('normal', [
    { Id: TICKET, Count: 2 },
    { Id: GameCore.goldID, Count: 5 },
  ]);
  score(30, 7);
  pass(0.2);
  // Two items, two scores, then the currencies. The gifts of 2 and 5 turn 10 into 12 and 100000
  // into 100005.
  expect(amounts()).toEqual([12, 10, 30, 7, 100005, 100000]);
  receive('CNotifyDeleteItem', { item_id: [SHARD] });
  expect(amounts()[1]).toBe(0);

  WinMgr.closeAllToTarget(WinMgr.BAG, false);
  bag.onClose();
  pass(1);
  expect(amounts()).toEqual([100005, 100000]);
});

test('the plus sign beside the diamonds leads to the one recharge window, also from a dialog above it', () => {
  // The first round opens the window and leaves a dialog above it. The second taps from under that
  // dialog and must end with the same single window.
  for (const _ of [1, 2]) {
    mouse.tap(nodeNamed('btn_add'));
    pass(0.5);
    expect(windows()).toEqual(['rechargeWin']);
    WinMgr.showConfirm('');
  }
  // What hides it may hold unsaved work.
  WinMgr.closeWin();
  WinMgr.showWin(WinMgr.BAG, WinMgr.Hide);
  mouse.tap(nodeNamed('btn_add'));
  pass(0.5);
  // The bag hides the first recharge window, so `showRecharge` opens another on top instead of
  // closing the bag.
  expect(windows()).toEqual(['rechargeWin', 'bagWin', 'rechargeWin']);
});

test('that of an item leads to quick buying, unless the player is there already', () => {
  const opened = { mapId: 0 };
  const showWin = vi.spyOn(WinMgr, 'showWin').mockReturnValue(opened as unknown as BaseWindow);
  // Without a value of its own the spy passes the real name through, so the first tap goes ahead;
  // the second is told that quick buying is on top.
  const onTop = vi.spyOn(WinMgr, 'lastPopupName', 'get');
  UserDataMgr.wsqzData.currentMapId = 3;
  ask([SHARD]);
  // `nodeNamed` throws for what isn't shown: this item has no `TargetShopItemId`, so its button is
  // inactive.
  expect(() => nodeNamed('btnAdd')).toThrow();
  ask([TICKET]);

  mouse.tap(nodeNamed('btnAdd'));
  onTop.mockReturnValue(WinMgr.QUICKBUY);
  mouse.tap(nodeNamed('btnAdd'));
  expect(showWin.mock.calls).toEqual([[WinMgr.QUICKBUY, WinMgr.None, TICKET_IN_SHOP, TICKET, 1]]);
  expect(opened.mapId).toBe(3);
});

test('a score is explained by a tooltip on a desktop, by a dialog on a phone', () => {
  JsonUtil.load('workshop', WorkShopConfMgr.init);
  score(30, 7);
  ask([], [workshopScoreDesign]);
  // Taken from the loaded table, so the test holds when the cost changes.
  const cost = WorkShopConfMgr.heroDesignData?.DesignHeroNeedScore;
  const explanation = `积分为30，每设计1个神灵\n消耗${cost}积分`;
  mouse.move(nodeNamed('banneritemview'));
  pass(0.5);
  expect(TipsMgr.currentTip?.component(CommonTips)?.content.text).toContain(explanation);

  mouse.leave();
  // Must come before `ask`: an entry decides in `onLoad` whether it listens for touches, so only a
  // new one notices the phone.
  host.profile = 'phone';
  ask([], [workshopScoreDesign]);
  finger.tap(nodeNamed('banneritemview'));
  expect(WinMgr.lastPopup?.component(ConfirmWin)?.content.text).toContain(explanation);
});
