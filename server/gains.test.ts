/*
 * Checks what gains and payments leave in an account and which messages they send. Each test takes
 * a fresh server with a standing clock; `heardOf` runs a change directly on the server and
 * collects what the player hears of it, without the news of quests. Where a change must fail, the
 * account is compared with a copy made before, to show that nothing was taken or given.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { Refusal } from './feature.ts';
import { pay } from './gains.ts';
import { inBag } from './possessions.ts';
import { serverForTest, TestPlayer } from './testing.ts';

const [GOLD, DIAMONDS, EXP, SPEAKER] = [100099, 100088, 10001, 10011];
const [ZEUS, ZEUS_ON_TRIAL, HEAD_OF_ZEUS, HERO_PIECES] = [300001, 310001, 900001, 4444449];
/** Heals a hero on a run. */
const HERB_SOUP = 6000111;
const DAY = 86400;

const packs = (...ids: number[]) => ids.map((Id) => ({ Id, Count: 1 }));

async function newPlayer(name: string) {
  const server = await serverForTest({ timeStands: true });
  const player = await TestPlayer.signIn(server, name);
  /** What the player hears of something that the server does. */
  const heardOf = async (deed: () => void) => {
    const before = player.heard.length;
    deed();
    // When the heartbeat is answered, the messages sent before it have arrived too, as a
    // connection keeps their order. The slice leaves out that answer itself.
    await player.ask('CReqHeartBeat');
    const heard = player.heard.slice(before, -1).filter(({ name }) => !name.includes('Quest'));
    // A name heard twice keeps its first place but its last content.
    return Object.fromEntries(heard.map(({ name, message }) => [name, message]));
  };
  return { server, account: server.world.account(name), heardOf };
}

test('a gain tells the changed records first, experience before the base record, and itself last', async () => {
  const { server, heardOf } = await newPlayer('anna');
  const gained = [
    ...packs(SPEAKER, ZEUS, 400101, 200001, 500001, 1, GOLD, 10013, 10015, 10058),
    { Id: EXP, Count: 500 },
  ];
  const heard = await heardOf(() => server.give('anna', gained, gamedef.ItemChangeReason.ICR_MAIL));
  const expected = {
    CNotifyUpdateExp: { why: 15, total_exp: 500, change_exp: 500, level: server.world.account('anna').data.user.level },
    CNotifyUpdateHeroCard: { hero: [{ hero_id: 1, expire_time: 0 }] },
    CNotifyUpdateSkin: { skins: [{ skin_id: 101 }] },
    CNotifyUpdateBuildCard: { build_cards: [{ card_id: 1001, count: 1 }] },
    CNotifyHeroSpiritUpdate: { spirits: [{ id: 1, hero_spirit_id: 1, level: 1 }] },
    CNotifyUpdateTitle: { title: [{ id: 1 }] },
    CNotifyUpdateUserBaseInfo: { user_info: { exp: 500, currency: { 2: 1 } } },
    CNotifyUpdateVipLevelInfo: { exp: 1 },
    CNotifyUpdateBattlePassLevelInfo: { exp: 1 },
    CNotifyDeckMaxCount: { max_deck_count: 7 },
    CNotifyGetItems: {
      change_reason: 15,
      get_items: gained,
      replace_items: [],
      items: [
        { item_id: SPEAKER, count: 1 },
        { item_id: HEAD_OF_ZEUS, count: 1 },
      ],
    },
  };
  // `toMatchObject` ignores the order of keys, so the order of the messages is compared apart.
  expect(Object.keys(heard)).toEqual(Object.keys(expected));
  expect(heard).toMatchObject(expected);
});

test('a trial grows longer, the hero himself ends it, and duplicates turn into pieces', async () => {
  const { server, account, heardOf } = await newPlayer('anna');
  server.give('anna', packs(ZEUS_ON_TRIAL, ZEUS_ON_TRIAL));
  // Two trials of three days each: the second is added to the end of the first.
  const expire_time = server.world.clock.now + 6 * DAY;
  expect(account.data).toMatchObject({ heros: [{ expire_time }], items: [{ item_id: ZEUS_ON_TRIAL, expire_time }] });

  // The hero is held only for a time, so one of the three is kept and lifts the limit. The other
  // two become pieces, 125 for each.
  expect(await heardOf(() => server.give('anna', [{ Id: ZEUS, Count: 3 }]))).toMatchObject({
    CNotifyUpdateHeroCard: { hero: [{ hero_id: 1, expire_time: 0 }] },
    CNotifyGetItems: {
      get_items: packs(ZEUS),
      replace_items: [{ source_item: { Id: ZEUS, Count: 2 }, new_items: [{ Id: HERO_PIECES, Count: 250 }] }],
      items: [
        { item_id: HEAD_OF_ZEUS, count: 1 },
        { item_id: HERO_PIECES, count: 250 },
      ],
    },
  });
  // A trial must not put an end on a hero who is owned for good.
  server.give('anna', packs(ZEUS_ON_TRIAL));
  expect(account.data.heros).toMatchObject([{ expire_time: 0 }]);
});

test("a run's thing without a run gives nothing at all, also not what comes with it", async () => {
  const { server, account } = await newPlayer('anna');
  const before = structuredClone(account.data);
  // Zeus stands first, so he would be given already if the things were checked one by one.
  expect(() => server.give('anna', packs(ZEUS, HERB_SOUP))).toThrow('on a run');
  expect(account.data).toEqual(before);
});

test('costs are taken whole or not at all', async () => {
  const { account, heardOf } = await newPlayer('normal');
  // A deep copy, since gains and payments change the records in place.
  const before = structuredClone(account.data);
  const tooMuch: [id: number, count: number, code: number][] = [
    [GOLD, 100_001, 10418],
    [DIAMONDS, 100_001, 10417],
    [SPEAKER, 10, 10419],
  ];
  // The speaker in front can be paid, so a payment taken piece by piece would show. In the last
  // case the two entries together ask for 11 of the 10 he has, though each alone could be paid.
  for (const [Id, Count, code] of tooMuch)
    expect(() => pay(account, [...packs(SPEAKER), { Id, Count }])).toThrow(new Refusal(code));
  expect(account.data).toEqual(before);

  const pieces = inBag(before, HERO_PIECES)?.count ?? 0;
  expect(await heardOf(() => pay(account, [...packs(GOLD, HERO_PIECES), { Id: SPEAKER, Count: 10 }]))).toMatchObject({
    CNotifyUpdateUserBaseInfo: { user_info: { currency: { 1: 100_000, 2: 99_999 } } },
    CNotifyUpdateItem: {
      items: expect.arrayContaining([expect.objectContaining({ item_id: HERO_PIECES, count: pieces - 1 })]),
    },
    CNotifyDeleteItem: { item_id: [SPEAKER] },
  });
  // The speakers are used up and their record goes; the pieces keep theirs.
  expect(account.data.items).toHaveLength(before.items.length - 1);
});
