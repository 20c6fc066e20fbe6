/*
 * Tests the way into the workshop scene: which parts of the player's data are asked for and in
 * what order, what a refusal or silence does, and how a finished trial puts its design on top.
 * enterWorkshop() waits half a second, less than the second the scene lets pass before a retry, so
 * a refused request can be looked at before it is repeated.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { enter, pass, receive, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const askedFor = () => sent('CReqWorkshopUserData').map(({ data_type }) => data_type);
const enterWorkshop = () => {
  enter('workshopscene');
  pass(0.5);
};

test("asks once for what it lacks of the player's data, and again after a refusal", () => {
  signIn();
  server.answerNext('CReqWorkshopUserData', 1);
  enterWorkshop();
  // The request for 2 was refused, so no window is open yet; 3 is asked for only once 2 has come.
  expect([askedFor(), WinMgr.hasPopup]).toEqual([[1, 2], false]);
  pass(1);
  expect([askedFor(), WinMgr.isPopWin(WinMgr.WorkshopWin)]).toEqual([[1, 2, 2, 3], true]);
  enter('lobbyscene');
  enterWorkshop();
  // The second entry finds everything in the store, so the count stays at 4.
  expect([askedFor().length, WinMgr.isPopWin(WinMgr.WorkshopWin)]).toEqual([4, true]);
});

test('gives up after ten seconds without an answer', () => {
  signIn();
  server.silent.add('CRespWorkshopUserData');
  enterWorkshop();
  pass(11);
  expect(stage.scene?.name).toBe('lobbyscene');
});

test('its window comes back when all are cleared, and leads to the lobby', () => {
  signIn();
  enterWorkshop();
  WinMgr.clear();
  // The scene calls keepOpen() in each update, so a moment is enough.
  pass(0.1);
  expect([WinMgr.isPopWin(WinMgr.WorkshopWin), WinMgr.hasOnePop]).toEqual([true, true]);
  tap('back', 1);
  expect([stage.scene?.name, WinMgr.hasPopup]).toEqual(['lobbyscene', false]);
});

test('after a trial its design lies on top, and fills when the list comes', () => {
  signIn();
  // A reconnect during the trial has emptied the store.
  WorkShopDataMgr.instance.clear();
  TableDataMgr.instance.lastGameData = { modeId: 3, designId: 4, heroId: 200005 };
  server.silent.add('CRespWorkshopHeroList');
  enterWorkshop();
  const way = [WinMgr.WorkshopWin, WinMgr.HeroVote, WinMgr.HeroVotingInfo];
  // Each window was opened with Hide over the one before, so only the last is active.
  expect(way.map((name) => WinMgr.getWin(name)?.node.active)).toEqual([false, false, true]);
  expect(TableDataMgr.instance.lastGameData).toBeUndefined();
  const attack = () => WinMgr.getWin(WinMgr.HeroVotingInfo)?.attriComp.atkLabel.text;
  expect(attack()).toBeFalsy();
  receive('CRespWorkshopHeroList', { hero_infos: server.world.designs });
  expect(attack()).toBe('攻击：2');
});

test('a refused trial, and the lobby, leave nothing that leads a later match here', () => {
  signIn();
  enterWorkshop();
  const begin = () => {
    TableDataMgr.instance.lastGameData = { modeId: 3, designId: 4, heroId: 200005 };
  };
  // The scene is open already and startShow() won't run again, so the refusal itself has to clear
  // this.
  begin();
  receive('CRespWorkshopHeroTrial', { error_code: 1 });
  expect(TableDataMgr.instance.lastGameData).toBeUndefined();
  begin();
  enter('lobbyscene');
  expect(TableDataMgr.instance.lastGameData).toBeUndefined();
});
