/*
 * Tests the adventure data of a signed-in player from the outside: server messages go in through
 * receive, and the checks look at the lookups, the windows asked for, the events emitted and the
 * requests sent. A fresh sign-in precedes each test, and begin starts a run on map 1 with just the
 * parts that the test needs. Expected ids come from the game's config rows, so a change to those
 * can break a test as well.
 */
import { assert, beforeEach, expect, test, vi } from 'vitest';
import { type Fields, gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { WSQZStoryTimeType } from '#src/shell/gameEnum.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { hearEvents, receive, sent, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';
import { UserWSQZData } from './userWSQZData.ts';

useGame();

const MAP = 1;
const [SANITY, DISCOUNT, OTHER_DISCOUNT, CARD_1001] = [6000001, 6000100, 6000101, 6011001];
const [BATTLE_EVENT, SHOP_EVENT, OTHER_EVENT] = [101021, 101041, 101031];
const FULL = [1, 2, 3, 4, 5, 6, 7, 8];

let adventure: UserWSQZData;
beforeEach(() => {
  signIn();
  adventure = UserDataMgr.wsqzData;
});

const begin = (map_info: Fields<gamedef.OGExpelActiveMapInfo>) =>
  receive('CNotifyOGExpelMapStart', { map_id: MAP, map_info });
const hero = (hero_id: number, hp: number, decks = {}) => ({ base_data: { hero_id, hp }, decks });

test('zones, stages and items are found by their rows; without a map named, on the current one', () => {
  begin({
    zones: [2, 1, 0].map((status, i) => ({ zone_id: 101 + i, status })),
    stages: [{ stage_id: 10201 }, { stage_id: 10101, events: { 4: { root_event_id: 3 } } }],
    items: [{ id: SANITY, count: 30 }, { id: DISCOUNT }, { id: OTHER_DISCOUNT, in_use: true }, { id: CARD_1001 }],
  });
  // Of the statuses 2, 1 and 0 for zones 101 to 103, only 1 marks the active zone, while both 1
  // and 2 count as unlocked.
  expect(adventure.getActiveMapZoneId(MAP)).toBe(102);
  expect([101, 102, 103].map((zone) => adventure.getMapZoneIsUnlock(MAP, zone))).toEqual([true, true, false]);
  expect(adventure.getZoneStages(MAP, 101)).toMatchObject([{ stage_id: 10101 }]);
  // Both discounts are held, but only the second has in_use set.
  expect(adventure.getItemsInUse(MAP, gameconf.OGExpelItemType.OGEITShopDiscount)?.id).toBe(OTHER_DISCOUNT);
  expect(adventure.getMapItemsByTag(MAP, gameconf.ItemTagType.ItemTagTypeOGExpelBag)).toHaveLength(2);
  expect(adventure.getMapBuildCards(MAP)).toMatchObject([{ Id: 1001 }]);

  // A function, so that the same two lookups run again once the current map is set; before that
  // they find nothing.
  const here = () => [UserDataMgr.getItemCount(SANITY), adventure.getStageEvent(4, 10101)?.root_event_id];
  expect(here()).toEqual([0, undefined]);
  adventure.currentMapId = MAP;
  expect(here()).toEqual([30, 3]);
});

// Three full decks pass. The others fail for a missing third hero, for a deck of seven cards and
// for a hero without any deck.
test.each([
  [[FULL, FULL, FULL], true],
  [[FULL, FULL], false],
  [[FULL, FULL, FULL.slice(1)], false],
  [[FULL, FULL, undefined], false],
])('a run needs all its heroes with full decks (%#)', (decks, isReady) => {
  begin({ heroes: decks.map((card_ids, i) => hero(i + 1, 9, card_ids && { 1: { card_ids } })) });
  expect(adventure.mapHeroDeckIsSatisfy(MAP)).toBe(isReady);
});

test('a found card is offered to living heroes who lack it and have room', () => {
  const war = (card_ids: number[]) => ({ 0: { card_ids } });
  // Hero 1 has no deck yet and so has room, 2 is dead, 3 already holds eight cards, 4 has card
  // 1001 and 5 holds one other card. That leaves 1 and 5.
  const heroes = [hero(1, 9), hero(2, 0), hero(3, 9, war(FULL)), hero(4, 9, war([1001])), hero(5, 9, war([1]))];
  begin({ heroes, items: [{ id: CARD_1001 }] });
  expect(adventure.getHeroHasNewBattleCard(MAP)).toEqual([1, 5]);
});

test('a story is told once a run, also after a new sign-in', () => {
  const { zone, battle } = WSQZStoryTimeType;
  adventure.currentMapId = MAP;
  const stories = () =>
    [
      adventure.getStory(zone),
      adventure.getStory(zone, MAP, 102),
      adventure.getStory(zone, MAP, 102, 0, true),
      adventure.getStory(battle, 2),
      adventure.getBattleFinishStory(10207),
      adventure.getNarrationStory(10207),
      adventure.getNarrationStory(7),
    ].map((story) => story?.Id ?? 0);
  // In the order of the calls above; 0 stands for no story.
  expect(stories()).toEqual([2, 5, 0, 10, 7, 8, 0]);
  for (const id of [2, 7]) adventure.addReadedStory(id);
  // Empties only the set in memory, as a new sign-in would find it. Stories 2 and 7 can stay
  // silent afterwards only if addReadedStory also stored them where initReadedStory looks.
  adventure.readedStory.clear();
  adventure.initReadedStory();
  expect(stories()).toEqual([0, 5, 0, 10, 0, 8, 0]);
  adventure.resetReadedStory();
  // Reading the store again proves that the reset emptied it too, and not just the set.
  adventure.initReadedStory();
  expect(stories()).toEqual([2, 5, 0, 10, 7, 8, 0]);
});

test('a narration hides the windows below it and a drama does not; either can wait in the queue', () => {
  // The same stage, 10207, has one story of each kind. The assert also narrows both types, since
  // either lookup may return undefined.
  const [drama, narration] = [adventure.getBattleFinishStory(10207), adventure.getNarrationStory(10207)];
  assert(drama && narration);
  const onEnd = new HandlerData(() => {});
  const shown = vi.spyOn(WinMgr, 'showWin');
  adventure.showStory(narration);
  expect(shown.mock.calls).toEqual([[WinMgr.StoryWin, WinMgr.Hide, narration, false, undefined]]);
  const queued = vi.spyOn(WinMgr, 'showWinInQueue');
  // The third argument chooses the queue; the flag after the callback is handed on to the window
  // ahead of it.
  adventure.showStory(drama, true, onEnd, true);
  expect(queued.mock.calls).toEqual([[WinMgr.StoryWin, WinMgr.None, drama, true, onEnd]]);
});

test('sanity is bought for the current map', () => {
  const quickBuy = { mapId: 0 };
  const shown = vi.spyOn(WinMgr, 'showWin').mockReturnValueOnce(quickBuy as never);
  adventure.currentMapId = MAP;
  adventure.quickBuySan();
  expect(shown.mock.calls).toEqual([[WinMgr.QUICKBUY, WinMgr.None, 25, SANITY, 1, 'SAN值耗尽，是否立即购买。']]);
  expect(quickBuy.mapId).toBe(MAP);
});

test('an open battle is offered, and a shop opens also when finished', () => {
  begin({ shops: [{ event_id: SHOP_EVENT }] });
  const shown = vi.spyOn(WinMgr, 'showWin');
  const events = hearEvents();
  // Nine calls in all, of which three may have an effect: the battle at status 1 and the shop at 1
  // and 2. The array matches below also compare lengths, so one window or battle too many fails.
  for (const cur_event_id of [BATTLE_EVENT, SHOP_EVENT, OTHER_EVENT])
    for (const status of [0, 1, 2])
      adventure.handleEvent(gamedef.OGExpelMapEventInfo.create({ cur_event_id, status }), MAP);
  expect(events.calls.filter(([name]) => name === 'WSQZ_START_BATTLE')).toMatchObject([
    [expect.anything(), { status: 1 }],
  ]);
  expect(shown.mock.calls).toMatchObject(
    [1, 2].map((status) => [WinMgr.wsqzShopWin, WinMgr.None, MAP, { status }, { event_id: SHOP_EVENT }]),
  );
});

test('a battle remembers its map, and a log-out leaves nothing', () => {
  begin({ heroes: [hero(1, 9)] });
  adventure.startBattle(MAP, 10102, BATTLE_EVENT);
  expect(sent('CReqOGExpelStartBattle')).toMatchObject([{ map_id: MAP, stage_id: 10102, root_event_id: BATTLE_EVENT }]);
  // No current map has been set here, so the hero can be found only through the map that
  // startBattle remembered.
  expect(adventure.getHeroByLastMapInfo(1)?.base_data?.hp).toBe(9);

  // Fills fields that would otherwise still have their first values, which would let the
  // comparison after the log-out pass without anything being reset.
  Object.assign(adventure, { newBuildRed: true, currentMapId: MAP });
  adventure.addReadedStory(1);
  receive('CNotifyGetItems', { change_reason: gamedef.ItemChangeReason.ICR_OG_EXPEL_MAP_EVENT_REWARD });
  expect(adventure.itemDataRewardInfo).toBeDefined();
  GameCore.onLogout();
  // Comparing with a new instance covers all fields at once, including ones added later, provided
  // that the test has filled them first.
  expect(adventure).toEqual(new UserWSQZData());
});
