/*
 * Plays a run on the zone map by feeding the window the server's notifications, and checks the
 * icons, the fog, the zone tabs and the windows that open. Before each test a run is begun, its
 * map is opened and the story told there is skipped, so the tests start on the bare map. The
 * helpers finish and hurt push updates of stages and heroes. Time has to be passed after most
 * steps, since windows, light and stamp take a while to settle.
 */
import { beforeEach, expect, test } from 'vitest';
import { Fog } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, receive, sent, shownBelow, tap, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP, openMap, stageIcon } from '../stages/testing.ts';

useGame();

const [BRIDGE, FIRST, TEA, SHOP] = [10101, 10102, 10103, 10104];
const win = () => WinMgr.getWin(WinMgr.MapZoneWin)!;
const onMap = (wanted: string) => shownBelow(win().zoneMap.zoneEventNode).filter(({ name }) => name === wanted).length;
/**
 * The finish time grows with the order (101, 102), so the two never contradict each other.
 */
const finish = (stage_id: number, order: number) =>
  receive('CNotifyOGExpelUpdateStage', {
    map_id: MAP,
    stage: { stage_id, finish_time: 100 + order, finish_order_idx: order },
  });
/**
 * Keeps the rest of each hero's data and sends one update per hero. With hp 0 every one of these
 * makes the window check for a lost run, which is how asking only once gets tested.
 */
const hurt = (hp: number) => {
  for (const { base_data } of UserDataMgr.wsqzData.getMapHeroes(MAP))
    receive('CNotifyOGExpelUpdateHeroBaseInfo', { map_id: MAP, data: { ...base_data, hp } });
  pass(0.5);
};

beforeEach(() => {
  beginRun();
  openMap();
  // The story of the zone opens over the map and would take the touches meant for it.
  tap('skip');
});

test('finished stages are joined by lines, and bring others to light', () => {
  expect(onMap('stage')).toBe(3);
  const { fogCtrl } = win().zoneMap;
  const first = fogCtrl.range;
  finish(FIRST, 1);
  pass(1);
  expect(onMap('stage')).toBe(4);
  expect(fogCtrl.range).toBeGreaterThan(first);
  // The first line joins the entrance to the stage just finished; the second finished stage adds
  // one more.
  expect(onMap('line')).toBe(1);
  finish(SHOP, 2);
  pass(1);
  expect(onMap('line')).toBe(2);
});

test('a drag that begins on a stage moves the map, and the light with it; only a tap selects', () => {
  const { zoneMap, monsterView } = win();
  const { x, y } = zoneMap.zoneEventNode;
  const entrance = stageIcon(BRIDGE);
  // Measured before the drag, because the icon moves along with the map.
  const place = stageIcon(FIRST).toWorld({ x: 0, y: 0 });
  finger.drag(place, { x: place.x - 200, y: place.y - 50 });
  pass(0.5);
  expect([zoneMap.zoneEventNode.x, zoneMap.zoneEventNode.y]).toEqual([x - 200, y - 50]);
  // The hole's centre is given in the fog's own space, so both points are turned into world space
  // before they are compared.
  const lit = zoneMap.fogCtrl.node.toWorld(zoneMap.fogCtrl.node.component(Fog)!.center);
  expect(lit).toEqual(entrance.toWorld({ x: 0, y: 0 }));
  expect(monsterView.node.active).toBe(false);
  finger.tap(stageIcon(FIRST));
  pass(0.5);
  expect(monsterView.node.active).toBe(true);
});

test('the battle of a stage is offered only as long as that stage is selected', () => {
  finger.drag({ x: 0, y: 0 }, { x: -300, y: 0 });
  finger.tap(stageIcon(FIRST));
  pass(0.5);
  expect(win().monsterView.node.active).toBe(true);
  finger.tap(stageIcon(TEA));
  pass(0.5);
  // Choosing the second stage hides the panel before anything of its own opens, so the first
  // stage's battle can't be started from there.
  expect([WinMgr.isPopWin(WinMgr.wsqzExploerWin), win().monsterView.node.active]).toEqual([true, false]);
});

test('an unlocked zone comes by itself, a locked one not at all', () => {
  const title = () => textsOf(nodeNamed('zones'));
  tap('zoneTab');
  const tabs = win().zoneTabNode.children;
  // The wider tab, 310 against 280, is the selected one. The second zone is still locked here.
  expect([title(), tabs.map(({ width }) => width)]).toEqual([
    ['槐荫古道', '黑水泽'],
    [310, 280],
  ]);
  finish(FIRST, 1);
  receive('CNotifyOGExpelUpdateMapZone', {
    map_id: MAP,
    zones: [
      { zone_id: 101, status: 2 },
      { zone_id: 102, status: 1 },
    ],
  });
  pass(0.5);
  // The other zone is on show now, and nothing in it has been finished, so the line of the first
  // zone must be gone.
  expect([tabs.map(({ width }) => width), onMap('line')]).toEqual([[280, 310], 0]);
  expect(WinMgr.isPopWin(WinMgr.StoryWin)).toBe(true);
  // Going back is allowed because zone 101 is still unlocked.
  GameCore.emit(GameCore.WSQZ_MAPZONE_Id, 101);
  expect(tabs.map(({ width }) => width)).toEqual([310, 280]);
});

test('when all heroes have fallen the player is asked once, and may heal them', () => {
  hurt(0);
  expect(textsOf(WinMgr.lastPopup).join()).toContain('是否结束本次战争');
  // Refusing closes the question but not the run, so a later update may ask again.
  tap('cancel');
  expect(WinMgr.isPopWin(WinMgr.MapZoneWin)).toBe(true);
  // With something that heals in the bag, confirm leads to the items instead of ending the run;
  // that is why no end request may be found below.
  receive('CNotifyOGExpelUpdateItem', { map_id: MAP, items: [{ id: 6000112, count: 1 }] });
  hurt(0);
  tap('confirm');
  expect(WinMgr.isPopWin(WinMgr.MapInfoWin)).toBe(true);
  expect(nodeNamed('items').active).toBe(true);
  expect(sent('CReqOGExpelMapEnd')).toEqual([]);
});

test('the reward of an event is shown once', () => {
  const reward = { change_reason: 23, get_items: [{ Id: 100099, Count: 5 }], items: [{ item_id: 100099, count: 5 }] };
  receive('CNotifyGetItems', reward);
  pass(0.5);
  // The stored reward is cleared as it is handed on, so raising the event again finds nothing to
  // show.
  expect([UserDataMgr.wsqzData.itemDataRewardInfo, WinMgr.isPopWin(WinMgr.MapZoneWin)]).toEqual([undefined, false]);
});

test('after the battle that ends a map its stamp is seen before the reward', () => {
  // The reward and the end arrive while no map window is there to handle them; both wait in the
  // player's data until the map opens again.
  WinMgr.closeWin();
  pass(0.5);
  const reward = { change_reason: 23, get_items: [{ Id: 100099, Count: 5 }], items: [{ item_id: 100099, count: 5 }] };
  receive('CNotifyGetItems', reward);
  receive('CNotifyOGExpelMapFinished', { map_id: MAP, finish_time: 9 });
  openMap();
  // The stamp is fully visible, but its half second alone isn't over, so the reward is still held
  // back.
  expect([win().finishedIcon.opacity, WinMgr.isPopWin(WinMgr.MapZoneWin)]).toEqual([255, true]);
  pass(0.5);
  expect(WinMgr.isPopWin(WinMgr.GET_ITEM)).toBe(true);
});

test('a finished map is stamped and its end is sent once; then the window goes', () => {
  receive('CNotifyOGExpelMapFinished', { map_id: MAP, finish_time: 9 });
  // This touch comes before the stamp has been seen, so it must not close the window.
  tap('leave', 0.1);
  expect([win().finishedNode.active, sent('CReqOGExpelMapEnd')]).toEqual([true, []]);
  pass(1);
  expect(sent('CReqOGExpelMapEnd')).toMatchObject([{ map_id: MAP }]);
  // The same notice again finds the stamp already up, so neither the fade nor the request is
  // repeated.
  receive('CNotifyOGExpelMapFinished', { map_id: MAP, finish_time: 9 });
  tap('leave', 1);
  expect([WinMgr.getWin(WinMgr.MapZoneWin), sent('CReqOGExpelMapEnd').length]).toEqual([undefined, 1]);
  expect(UserDataMgr.wsqzData.currentMapId).toBe(0);
});
