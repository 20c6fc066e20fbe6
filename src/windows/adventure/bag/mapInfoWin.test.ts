/*
 * Plays through the window of a run: its zones, the bag, the loot, giving up and using something
 * on a hero. The helpers change the test server's account and then send the client the matching
 * notification, so that both agree before the window opens. Each case starts from a fresh run with
 * the map open.
 */
import { beforeEach, expect, test } from 'vitest';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WSQZMapTab } from '#src/shell/gameEnum.ts';
import { finger, nodeNamed, pass, receive, sent, server, tap, toasts, useGame } from '#src/testing.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP, openMap } from '../stages/testing.ts';

useGame();

const [FRUIT, SOUP, BELL] = [6000110, 6000111, 6000130];
/**
 * With no tab given, the window's own default applies, which is the list of zones.
 */
const show = (tab?: WSQZMapTab) => {
  WinMgr.showWin(WinMgr.MapInfoWin, WinMgr.Hide, MAP, tab);
  pass(0.5);
};
const win = () => WinMgr.getWin(WinMgr.MapInfoWin)!;
/**
 * Nodes without an item drop out, so the result holds just the records in the order shown.
 */
const items = () => win().itemListCtrl.items.flatMap((node) => node.component(ItemComp)?.item ?? []);
/** Puts things into the bag of the run, on both sides. */
const give = (...ids: number[]) => {
  const bag = server.world.account('normal').data.og_expel_map_infos.find(({ base_data }) => base_data?.map_id === MAP);
  const things = ids.map((id) => ({ id, count: 2, in_use: false, $type: 'gamedef.OGExpelMapItem' as const }));
  bag?.active_info?.items.push(...things);
  receive('CNotifyOGExpelUpdateItem', { map_id: MAP, items: things });
};
/**
 * Sets the same hp for the heroes on the server and tells the client of each, so that healing has
 * something to restore.
 */
const hurt = (hp: number) => {
  const { data } = server.world.account('normal');
  for (const { base_data } of data.og_expel_map_infos[0].active_info?.heroes ?? []) {
    if (!base_data) continue;
    base_data.hp = hp;
    receive('CNotifyOGExpelUpdateHeroBaseInfo', { map_id: MAP, data: base_data });
  }
};

beforeEach(() => {
  beginRun();
  openMap();
  tap('skip');
});

test('each zone tells its state and its stages, and an unlocked one leads there', () => {
  show();
  expect(textsOf(nodeNamed('zones'))).toEqual(
    expect.arrayContaining(['槐荫古道', '驱逐中', '黑水泽', '未解锁', '0/3', '0/2', '0/1']),
  );
  // This tap meets a locked row, whose button does nothing, so the window has to stay. The first
  // row is the unlocked one and is tapped directly below.
  tap('goto');
  expect(WinMgr.isPopWin(WinMgr.MapInfoWin)).toBe(true);
  finger.tap(win().zoneListCtrl.items[0].find('goto')!);
  pass(0.5);
  expect(WinMgr.isPopWin(WinMgr.MapZoneWin)).toBe(true);
});

test('the bag holds supplies only; what is used up goes', () => {
  give(SOUP, BELL);
  hurt(1);
  show(WSQZMapTab.ITEM_PVE);
  expect(items().map(({ item_id }) => item_id)).toEqual([SOUP, BELL]);
  const use = () => {
    finger.tap(win().itemListCtrl.items[0]);
    // Two taps with no time between them may use up only one piece.
    for (const _ of [1, 2]) tap('use', 0);
    pass(0.5);
  };
  use();
  // One request was sent and 2 pieces became 1. The details are hidden because the refilled list
  // has dropped the choice.
  expect([sent('CReqUseItem').length, items()[0].count, win().itemInfo.node.active]).toEqual([1, 1, false]);
  expect(toasts().at(-1)).toContain('百草汤</color> *1使用成功');
  // Takes the second and last soup, after which only the bell is listed.
  use();
  expect(items().map(({ item_id }) => item_id)).toEqual([BELL]);
});

test('the loot adds up what finished events have given', () => {
  const stage = { stage_id: 1, finish_time: 1, events: {} as Record<number, object> };
  // Two events get a finish_time and 101071 keeps 0, so the sum has one event to leave out.
  for (const id of [101021, 101051, 101071])
    stage.events[id] = { cur_event_id: id, finish_time: id === 101071 ? 0 : 5 };
  receive('CNotifyOGExpelUpdateStage', { map_id: MAP, stage });
  show(WSQZMapTab.ITEM);
  // Rewards of the same item are joined into a single entry, here with a count of 220.
  expect(items()).toMatchObject([{ item_id: 100099, count: 220 }]);
});

test('a run that is given up asks first, and ends', () => {
  show();
  tap('giveUp');
  expect(textsOf(WinMgr.lastPopup).join()).toContain('不返还冒险门票');
  tap('confirm');
  expect(sent('CReqOGExpelMapEnd')).toMatchObject([{ map_id: MAP }]);
});

test('what is aimed at a hero is used on him, and its window goes with the last piece', () => {
  give(FRUIT);
  hurt(1);
  show(WSQZMapTab.ITEM_PVE);
  finger.tap(win().itemListCtrl.items[0]);
  tap('use');
  expect(WinMgr.isPopWin(WinMgr.USEITEMFORHEROWIN)).toBe(true);
  tap('use');
  // The window is open but no hero is chosen, so the press must send nothing.
  expect(sent('CReqUseItem')).toEqual([]);
  tap('heroItem');
  tap('use');
  // Index 2 is the hero that the tap on heroItem has chosen.
  const hero = UserDataMgr.wsqzData.getMapHeroes(MAP)[2].base_data;
  expect(sent('CReqUseItem')).toMatchObject([{ param: { target_hero: [hero?.hero_id] }, expel_map_id: MAP }]);
  // One fruit has raised his hp from 1 to 5. A second piece is left, so the window stays open.
  expect([hero?.hp, WinMgr.isPopWin(WinMgr.USEITEMFORHEROWIN)]).toEqual([5, true]);
  tap('use', 1);
  // Any message that doesn't tell of a success would show up here as a refusal.
  const refusals = toasts().filter((text) => !text.endsWith('使用成功'));
  expect([WinMgr.isPopWin(WinMgr.USEITEMFORHEROWIN), refusals]).toEqual([false, []]);
});
