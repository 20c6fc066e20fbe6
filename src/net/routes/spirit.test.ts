/*
 * Sends hero spirit messages to a signed-in player and checks the store and the events that
 * result. No window is opened, so what is seen comes from the handlers and the store alone. Each
 * test starts from a fresh sign-in, and listens only after it, so the events of the login don't
 * count.
 */
import { beforeEach, expect, test } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { UserHeroSpiritData } from '#src/data/player/userHeroSpiritData.ts';
import { hearEvents, receive, signIn, useGame } from '#src/testing.ts';

useGame();

let spirits: UserHeroSpiritData;
// He has the spirits 1 to 4, idle at level 1.
beforeEach(() => {
  signIn();
  spirits = UserDataMgr.spiritData;
});

test('spirits rise, come and go', () => {
  const events = hearEvents();
  const update = {
    spirits: [
      { id: 1, hero_spirit_id: 1, level: 49 },
      { id: 5, hero_spirit_id: 1 },
    ],
  };
  // Sent twice on purpose: the repeat still emits, but with an empty map, as it brings nothing
  // new.
  receive('CNotifyHeroSpiritUpdate', update);
  receive('CNotifyHeroSpiritUpdate', update);
  expect(events.calls).toEqual([
    ['NOTIFY_UPDATESPIRIT', new Map([[1, 1]])],
    ['NOTIFY_UPDATESPIRIT', new Map()],
  ]);
  // Level 49 is previewed as 25 and level 1 as 1. Spirit 5 came without a level and 6 isn't held,
  // so neither has a preview level.
  expect([1, 2, 5, 6].map((id) => spirits.getSpiritPreviewData(id)?.ClientPreviewLevel)).toEqual([
    25,
    1,
    undefined,
    undefined,
  ]);
  expect([spirits.getSpiritSpells(1).length > 0, spirits.getSpiritSpells(6)]).toEqual([true, []]);
  // Counts by hero_spirit_id, not by id: the spirits 1 and 5 are both of kind 1.
  expect(spirits.getSpiritNumById(1)).toBe(2);

  // The unknown 6 is passed over, and 5 alone remains, still idle.
  receive('CNotifyHeroSpiritDelete', { spirit_id: [1, 2, 3, 4, 6] });
  expect([spirits.spiritCount, spirits.getSpiritNumById(1), spirits.hasIdleSpirit]).toEqual([1, 1, true]);
  const status = gamedef.HeroSpiritStatus.HERO_SPIRIT_STATUS_QUEST;
  // The same id with another hero_spirit_id replaces the entry, so the count moves from kind 1 to
  // kind 2. On a quest, the last spirit is no longer idle.
  receive('CNotifyHeroSpiritUpdate', { spirits: [{ id: 5, hero_spirit_id: 2, status }] });
  expect([spirits.getSpiritNumById(1), spirits.getSpiritNumById(2), spirits.hasIdleSpirit]).toEqual([0, 1, false]);
});

const reshaped = { id: 5, hero_spirit_id: 6, level: 1 };
// Each row gives a name, the answer, the ids held afterwards and the events in order. The answers
// are wrapped in functions because the rows are built before any sign-in. A reshape by itself only
// adds spirit 5; 4 stays in the list.
test.each<[string, () => void, number[], string[]]>([
  [
    'a reshape',
    () => receive('CRespHeroSpiritReshape', { spirit_id: 4, new_spirit: { spirit: reshaped } }),
    [1, 2, 3, 4, 5],
    ['NOTIFY_UPDATESPIRIT', 'NOTIFY_UPDATENEWSPIRIT'],
  ],
  [
    'a reshape into items',
    () => receive('CRespHeroSpiritReshape', { spirit_id: 4, new_spirit: { is_decompose: true } }),
    [1, 2, 3],
    ['NOTIFY_DELETESPIRIT'],
  ],
  ['a reshape of nothing', () => receive('CRespHeroSpiritReshape', { spirit_id: 4 }), [1, 2, 3, 4], []],
  ['a disbanding', () => receive('CRespHeroSpiritDisband', { spirit_id: 4 }), [1, 2, 3], ['NOTIFY_DELETESPIRIT']],
  ['a refusal', () => receive('CRespHeroSpiritDisband', { spirit_id: 4, error_code: 11201 }), [1, 2, 3, 4], []],
])('%s reaches the store without any window', (_, answer, ids, names) => {
  const events = hearEvents();
  answer();
  expect([spirits.spirit.map(({ id }) => id), events.names]).toEqual([ids, names]);
});

test('expeditions are merged, deletions first; the treasury is replaced', () => {
  const quests = (pos: number, ...ids: number[]) => ids.map((quest_id) => ({ quest_id, pos }));
  const events = hearEvents();
  receive('CNotifyHeroSpiritQuestUpdate', { quests: quests(1, 9) });
  // A full update drops what was there, so quest 9 is gone from here on.
  receive('CNotifyHeroSpiritQuestUpdate', { is_update_all: true, quests: quests(1, 1, 2, 3) });
  // Quest 1 is both deleted and sent. As deletions go first, it is added anew at the end, which
  // gives the order 2, 3, 1; quest 2 is changed in its place, and the unknown 7 does no harm.
  receive('CNotifyHeroSpiritQuestUpdate', { free_refresh_count: 2, delete_quest_ids: [1, 7], quests: quests(2, 1, 2) });
  expect(spirits.questData?.quests).toMatchObject([...quests(2, 2), ...quests(1, 3), ...quests(2, 1)]);
  expect([spirits.questFreeRefreshCount, spirits.getQuestById(3)?.pos]).toEqual([2, 1]);
  receive('CNotifyHeroSpiritTreasuryUpdate', { treasury: { spirit_id: 4 } });
  expect(spirits.treasuryData?.spirit_id).toBe(4);

  spirits.clear();
  // After clear() there are no quest data to merge into, so this fourth message emits nothing.
  receive('CNotifyHeroSpiritQuestUpdate', { quests: quests(1, 9) });
  expect(events.names).toEqual([...Array(3).fill('NOTIFY_SPIRITQUEST_UPDATE'), 'NOTIFY_UPDATETREASURY']);
});
