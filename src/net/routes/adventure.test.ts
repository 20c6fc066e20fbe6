/*
 * Checks how the server's messages change the stored state of an adventure map, by passing them in
 * through receive and reading UserDataMgr.wsqzData afterwards. A table of updates is played
 * against one common starting run: a row gives a message, its fields, the parts of the run that
 * should differ and the events it should raise. A second test then leads one map through a won run
 * and a lost one, to see what outlives a run.
 */
import { beforeEach, expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { connect, hearEvents, receive, useGame } from '#src/testing.ts';

useGame();
beforeEach(connect);

const { UNLOCKED, FINISHED } = gamedef.OGExpelMapZoneInfo_Status;
const map_id = 1;

const hero = (hero_id: number, hp = 9) => ({ base_data: { hero_id, hp } });
const RUN = {
  heroes: [hero(1)],
  items: [{ id: 1 }, { id: 2 }],
  zones: [{ zone_id: 101, status: UNLOCKED }, { zone_id: 102 }],
  stages: [{ stage_id: 1 }],
  shops: [{ event_id: 1, shop_id: 5, shop_items: { 1: { left_count: 1 }, 2: { left_count: 1 } } }],
  spell: [{ spell_id: 1 }, { spell_id: 2 }],
};
const decks = { 0: { card_ids: [1001] } };
const run = () => UserDataMgr.wsqzData.getMapInfo(map_id)?.active_info;

/**
 * The required parameters of receive give the name and the fields, so a row is a message followed
 * by its expected change and events. An empty change means that the run must still equal RUN.
 */
type Case = [...Required<Parameters<typeof receive>>, after: object, events: unknown[][]];
/**
 * Hero 1 arrives after hero 2 in the first row, yet keeps its first place, while 2 is appended.
 * Decks, base info, events and shop items for an unknown target are dropped instead. Deletions
 * come before additions, so item 1, deleted and sent again in one message, ends up behind item 2.
 * In the zone row just 102 raises an event, as a known zone that turns to UNLOCKED; 101 turns to
 * FINISHED and 103 is new.
 */
const UPDATES: Case[] = [
  ['CNotifyOGExpelUpdateHero', { hero: [hero(2), hero(1, 3)] }, { heroes: [hero(1, 3), hero(2)] }, []],
  [
    'CNotifyOGExpelUpdateHeroDeck',
    {
      data: [
        { hero_id: 1, decks },
        { hero_id: 2, decks },
      ],
    },
    { heroes: [{ ...hero(1), decks }] },
    [],
  ],
  [
    'CNotifyOGExpelUpdateHeroBaseInfo',
    { data: hero(1, 0).base_data },
    { heroes: [hero(1, 0)] },
    [['WSQZ_MAPHERO_BASEINFO', hero(1, 0)]],
  ],
  ['CNotifyOGExpelUpdateHeroBaseInfo', { data: hero(2).base_data }, {}, []],
  [
    'CNotifyOGExpelUpdateItem',
    { delete_item_ids: [1, 7], items: [{ id: 1 }, { id: 2, count: 4 }] },
    { items: [{ id: 2, count: 4 }, { id: 1 }] },
    [['UPDATE_ITEM']],
  ],
  [
    'CNotifyOGExpelUpdateMapZone',
    {
      zones: [
        { zone_id: 101, status: FINISHED },
        { zone_id: 102, status: UNLOCKED },
        { zone_id: 103, status: UNLOCKED },
      ],
    },
    { zones: [FINISHED, UNLOCKED, UNLOCKED].map((status, i) => ({ zone_id: 101 + i, status })) },
    [['WSQZ_GOTO_ZONE', { zone_id: 102 }]],
  ],
  ['CNotifyOGExpelUpdateMapZone', { zones: RUN.zones }, {}, []],
  [
    'CNotifyOGExpelUpdateStage',
    { stage: { stage_id: 1, finish_time: 5 } },
    { stages: [{ stage_id: 1, finish_time: 5 }] },
    [['NOTIFY_WSQZ_STAGEINFO']],
  ],
  [
    'CNotifyOGExpelUpdateEvent',
    { stage_id: 1, info: { cur_event_id: 4 } },
    { stages: [{ stage_id: 1, events: { 4: { cur_event_id: 4 } } }] },
    [['NOTIFY_WSQZ_STAGEEVENT', 1, { cur_event_id: 4 }]],
  ],
  ['CNotifyOGExpelUpdateEvent', { stage_id: 2, info: { cur_event_id: 4 } }, {}, []],
  [
    'CNotifyOGExpelUpdateShop',
    { shop: { event_id: 1, shop_id: 5 } },
    { shops: [{ event_id: 1, shop_id: 5 }] },
    [['NOTIFY_SHOPITEMINFO']],
  ],
  [
    'CNotifyOGExpelUpdateShop',
    { shop: { event_id: 1, shop_id: 6 } },
    { shops: [...RUN.shops, { event_id: 1, shop_id: 6 }] },
    [['NOTIFY_SHOPITEMINFO']],
  ],
  [
    'CNotifyOGExpelUpdateShopItemInfo',
    { shop_id: 5, shop_items: { 2: {} } },
    { shops: [{ ...RUN.shops[0], shop_items: { 1: { left_count: 1 }, 2: {} } }] },
    [['NOTIFY_SHOPITEMINFO']],
  ],
  ['CNotifyOGExpelUpdateShopItemInfo', { shop_id: 6, shop_items: { 2: {} } }, {}, []],
  [
    'CNotifyOGExpelUpdateSpell',
    { delete_spell_ids: [1], spells: [{ spell_id: 1 }] },
    { spell: [{ spell_id: 2 }, { spell_id: 1 }] },
    [],
  ],
  ['CNotifyOGExpelUpdateHeroSpirit', { spirit: { spirit_id: 3 } }, { hero_spirit: { spirit_id: 3 } }, []],
  ['CNotifyOGExpelMapFinished', { finish_time: 77 }, { finished_time: 77 }, []],
];

test.each(UPDATES)('%s %# changes and raises just its own, and only during a run', (name, fields, after, events) => {
  receive('CNotifyOGExpelMapStart', { map_id, map_info: RUN });
  // Map 2 is known but has no run, and map 3 is not known at all. Both must come out of the loop
  // below as they went in, without an error.
  UserDataMgr.wsqzData.mapInfo.set(2, gamedef.OGExpelMapInfo.create());
  const heard = hearEvents();
  for (const id of [2, 3, map_id]) receive(name, { ...fields, map_id: id });
  // Spreading replaces whole fields, so a row has to give the full list for a field it changes,
  // and the fields it leaves out are held to their starting values.
  expect(run()).toEqual(gamedef.OGExpelActiveMapInfo.create({ ...RUN, ...after }));
  // For arrays toMatchObject compares the length too, so a surplus event, say from map 2 or 3,
  // fails the row.
  expect(heard.calls).toMatchObject(events);
  expect([2, 3].map((id) => UserDataMgr.wsqzData.getMapInfo(id))).toEqual([gamedef.OGExpelMapInfo.create(), undefined]);
});

test('a map is active during its runs, and remembers only a success', () => {
  const adventure = UserDataMgr.wsqzData;
  const { SUCCESS, FAILED } = cmsg.CNotifyOGExpelMapEnd_Result;
  const end = (result: cmsg.CNotifyOGExpelMapEnd_Result, last_finish_time: number) =>
    receive('CNotifyOGExpelMapEnd', { map_id, result, info: { last_finish_time } });
  const state = () => [
    !!adventure.getActiveMapByLand(1),
    adventure.mapIsOpen(map_id),
    adventure.getMapFinisheTimes(map_id),
  ];
  const events = hearEvents();

  receive('CNotifyOGExpelMapStart', { map_id, map_info: RUN });
  expect([...state(), adventure.getFinshMapIdByLand(1)]).toEqual([true, true, 0, undefined]);
  // The finish time counts at once, though the run stays active until the end message.
  receive('CNotifyOGExpelMapFinished', { map_id, finish_time: 5 });
  expect(state()).toEqual([true, true, 5]);
  end(SUCCESS, 6);
  expect(state()).toEqual([false, false, 6]);
  // Gives the next start something to wipe.
  adventure.addReadedStory(1);
  receive('CNotifyOGExpelMapStart', { map_id, map_info: RUN });
  // Each run tells its stories anew.
  expect([...state(), LocalDataMgr.readArrayValue(LocalDataMgr.WSQZ_Story)]).toEqual([true, true, 6, []]);
  // The lost run brings the time 7, but the 6 of the earlier success stays, and the map still
  // counts as finished in its land.
  end(FAILED, 7);
  expect([...state(), adventure.getFinshMapIdByLand(1), adventure.getFinshMapIdByLand(2)]).toEqual([
    false,
    false,
    6,
    map_id,
    undefined,
  ]);
  // Two starts, one finish and two ends raise just these two events between them.
  expect(events.calls).toEqual(Array(2).fill(['NOTIFY_WSQZ_UPDATE_MAPINFO', map_id]));
});
