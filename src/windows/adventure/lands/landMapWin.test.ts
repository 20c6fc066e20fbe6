/*
 * Checks the map window of a land by opening it in the simulated game, touching tiles and buttons,
 * and reading what is shown, sent or queued. The cases cover which map is chosen, locks and
 * rewards, and the ways into a run: with a ticket, by buying one, without a spirit, and going on
 * with a run begun before.
 */
import { expect, test, vi } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { finger, pass, receive, sent, shownBelow, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP } from '../stages/testing.ts';
import { MapItemComp } from './mapItemComp.ts';

useGame();

const SECOND = 2;
const open = (land = 1) => {
  WinMgr.showWin(WinMgr.LandWin, WinMgr.Hide);
  WinMgr.showWin(WinMgr.LandMapWin, WinMgr.Hide, land);
  pass(0.5);
};
const win = () => WinMgr.getWin(WinMgr.LandMapWin)!;
const tiles = () => win().mapContainer.componentsBelow(MapItemComp);
const chosen = () => tiles().find(({ selected }) => selected)?.mapId;
const finishFirst = () => {
  const finish_info = gamedef.OGExpelFinishedMapInfo.create({ last_finish_time: 5, finish_times: 1 });
  const map = gamedef.OGExpelMapInfo.create({ base_data: { map_id: MAP }, finish_info });
  UserDataMgr.wsqzData.mapInfo.set(MAP, map);
};
/**
 * Looks among the nodes that are shown, so a hidden button counts as absent.
 */
const hasGoto = () => shownBelow(win().node).some(({ name }) => name === 'goto');

test('the first map that was never finished is chosen; finishing one unlocks the next and takes its first reward', () => {
  signIn();
  open();
  const rewards = () => win().priceListCtrl.items.map((node) => node.component(ItemComp)?.itemId);
  expect([chosen(), rewards()]).toEqual([1, [100088, 4777779, 100099, 10044, 10071, 10041, 4222229]]);
  finger.tap(tiles()[1].node);
  expect([hasGoto(), win().promptLabel.text]).toEqual([false, '通关槐安旧道解锁']);
  finger.tap(tiles()[0].node);
  // The store is changed while the window is inactive; switching it on again runs `onEnable`,
  // which has to renew locks and rewards. The first two of the seven rewards are for the first
  // pass and go, while the choice stays.
  win().node.active = false;
  finishFirst();
  win().node.active = true;
  expect([chosen(), rewards()]).toEqual([1, [100099, 10044, 10071, 10041, 4222229]]);
  finger.tap(tiles()[1].node);
  expect([hasGoto(), chosen()]).toEqual([true, SECOND]);
});

test('a land whose maps are all closed says so', () => {
  signIn();
  open(2);
  // No tile qualifies as open, so the fallback to the first one supplies the prompt.
  expect([hasGoto(), win().promptLabel.text]).toEqual([false, words_ch.map_closed]);
});

test('the ticket is asked for, the run begins once, and its story comes before the choice of a spirit', () => {
  signIn();
  open();
  tap('goto');
  expect(textsOf(WinMgr.lastPopup).join()).toContain('*1开启槐安旧道');
  tap('confirm', 1);
  // `toMatchObject` also compares the length of the array, so a second request would fail this.
  expect(sent('CReqOGExpelMapStart')).toMatchObject([{ map_id: MAP }]);
  expect(WinMgr.isPopWin(WinMgr.StoryWin)).toBe(true);
  tap('skip', 1);
  expect(WinMgr.isPopWin(WinMgr.SelectSpiritWin)).toBe(true);
});

test('tickets that are bought begin the run for which they were missing, when the shop has gone', () => {
  const account = signIn();
  receive('CNotifyDeleteItem', { item_id: [10018] });
  // The item leaves both the client and the account's own data, so the two agree that no ticket is
  // left.
  account.data.items = account.data.items.filter(({ item_id }) => item_id !== 10018);
  open();
  tap('goto');
  expect(WinMgr.isPopWin(WinMgr.QUICKBUY)).toBe(true);
  tap('buy', 1);
  // No further tap on the map window is made: the purchase alone starts the run.
  expect(sent('CReqOGExpelMapStart')).toMatchObject([{ map_id: MAP }]);
  expect(WinMgr.isPopWin(WinMgr.StoryWin)).toBe(true);
});

test('without an idle spirit no run begins', () => {
  signIn();
  UserDataMgr.spiritData.clear();
  open();
  tap('goto');
  expect([toasts(), WinMgr.isPopWin(WinMgr.LandMapWin)]).toEqual([[words_ch.wsqz_map_nospirit], true]);
});

test.each([
  ['the hero picker', 2, () => WinMgr.EDITHEROWIN],
  ['the map', 3, () => WinMgr.MapZoneWin],
])('a run goes on with %s', (_, heroes, path) => {
  beginRun(heroes);
  const queue = vi.spyOn(WinMgr, 'showWinInQueue');
  // Both stories count as read, so the queue receives nothing but the next step.
  for (const id of [1, 2]) UserDataMgr.wsqzData.addReadedStory(id);
  open();
  tap('goto', 1);
  expect(queue.mock.calls).toEqual([[path(), WinMgr.Hide, MAP]]);
});
