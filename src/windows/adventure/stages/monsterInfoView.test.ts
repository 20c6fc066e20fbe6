/*
 * Checks the battle panel of the map: what it shows, when opening has a price, and that a start
 * leads to one opening and one battle. The panel is filled directly through `open`, or reached by
 * a tap on the stage's icon. `requests` counts openings first and battle starts second, so [1, 1]
 * is a complete start and [0, 0] means that nothing was sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, receive, sent, server, tap, useGame } from '#src/testing.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP, openMap, stageIcon } from './testing.ts';

useGame();

const [FIRST, ELITE] = [10102, 10107];
const TEA = { stage: 10103, event: 101033 };
const panel = () => WinMgr.getWin(WinMgr.MapZoneWin)!.monsterView;
const requests = () => [sent('CReqOGExpelStartEvent').length, sent('CReqOGExpelStartBattle').length];
/**
 * Without an event given, the first one of the stage is taken.
 */
const open = (stage: number, event = WSQZDataMgr.getStageData(stage)!.Events![0]) => {
  panel().setData(MAP, stage, event);
  pass(0.5);
};

beforeEach(() => {
  beginRun();
  openMap();
  tap('skip');
});

test('it tells who fights, on which terms and for what; only what has not been opened costs something', () => {
  const heads = () => artOf(nodeNamed('monsterView')).filter((path) => path.includes('hero_head'));
  const rewards = () => panel().rewardList.items.map((node) => node.component(ItemComp)?.itemId);
  open(ELITE);
  expect(textsOf(nodeNamed('monsterView'))).toEqual(expect.arrayContaining(['槐安国主', '精英', '开始战斗']));
  expect(rewards()).toEqual([100099, 10044, 6000002, 6000130, 6000101, 10071]);
  // Two of the same kind.
  open(10105);
  expect(heads()).toHaveLength(1);

  const [row, cost] = [WSQZDataMgr.getEventData(101021)!, [{ Id: 6000001, Count: 3 }]];
  // Whatever id is asked for, the row now costs three of one item.
  vi.spyOn(WSQZDataMgr, 'getEventData').mockReturnValue({ ...row, ItemReq: cost });
  open(FIRST);
  expect(textsOf(nodeNamed('price'))).toContain('消耗：');
  tap('start');
  expect(textsOf(WinMgr.lastPopup).join()).toContain(`是否消耗${ItemDataMgr.getItemReqDesc(cost)}开启战斗`);
  tap('cancel');
  // The row still has its cost, but the event now has a record and counts as opened, so the price
  // must go.
  receive('CNotifyOGExpelUpdateEvent', { map_id: MAP, stage_id: FIRST, info: { cur_event_id: 101021, status: 1 } });
  open(FIRST);
  expect(() => nodeNamed('price')).toThrow();
});

test('the battle is opened and begun once, after its story, however often the button is tapped', () => {
  finger.tap(stageIcon(FIRST));
  pass(0.5);
  for (const _ of [1, 2]) tap('start', 0);
  pass(0.5);
  tap('skip', 0);
  // The story has just been skipped, yet the opening waits for the next step, so nothing is sent
  // so far.
  expect(requests()).toEqual([0, 0]);
  pass(0.5);
  expect([requests(), GameCore.isInGame]).toEqual([[1, 1], true]);
  expect(sent('CReqOGExpelStartBattle')).toMatchObject([{ map_id: MAP, stage_id: FIRST, root_event_id: 101021 }]);
});

test('a story that ends because all windows close starts nothing', () => {
  open(FIRST);
  tap('start');
  expect(WinMgr.isPopWin(WinMgr.StoryWin)).toBe(true);
  // Clearing ends the story as well and sets off its end handler, but the view that would go on is
  // gone.
  WinMgr.clear();
  pass(0.5);
  expect(requests()).toEqual([0, 0]);
});

test('without a living hero nothing begins, and a cure in the bag is named', () => {
  for (const { base_data } of UserDataMgr.wsqzData.getMapHeroes(MAP)) if (base_data) base_data.hp = 0;
  const told = () => {
    tap('start');
    const text = textsOf(WinMgr.lastPopup).join();
    tap('confirm');
    return text;
  };
  open(TEA.stage, TEA.event);
  expect(told()).toContain('无法开始战斗');
  // With this item in the bag, the same tap must bring up the cure in place of the plain refusal.
  receive('CNotifyOGExpelUpdateItem', { map_id: MAP, items: [{ id: 6000111, count: 1 }] });
  expect(told()).toContain('恢复生命值');
  expect([requests(), server.world.account('normal').room]).toEqual([[0, 0], undefined]);
});
