/*
 * Sends spirits on expeditions and sets them to guard the treasury, with a clock that the tests
 * push forward. The helper gives the player exactly the spirits a test needs and wraps each
 * request so that it returns its error code. Several tests overwrite the id of an offered
 * expedition in the server's own data, because the offers differ from player to player while the
 * expected times and rewards belong to certain rows. Time that passes with the client closed shows
 * that the work does not hang on the connection.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { inBag } from '../possessions.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const [ARTHUR, MULAN, ROBIN] = [1, 2, 8];
const [GOLD, FAST, FASTER, CARD] = [100099, 10040, 10042, 10046];
const { CURTGold } = gameconf.CurrencyType;
const { HeroSpiritStatus } = gamedef;
const [IDLE, AWAY, ON_GUARD] = [
  HeroSpiritStatus.HERO_SPIRIT_STATUS_NONE,
  HeroSpiritStatus.HERO_SPIRIT_STATUS_QUEST,
  HeroSpiritStatus.HERO_SPIRIT_STATUS_GUARD_TREASURY,
];

/** A player whose spirits 1, 2 … are of these kinds. */
async function owner(...kinds: number[]) {
  const server = await serverForTest({ timeStands: true, time: new Date('2026-06-10T12:00') });
  const { clock } = server.world;
  const { data } = server.world.account('normal');
  // Replaces the spirits before the client signs in. Their ids follow the order of the arguments,
  // so in the tests 1 is the first kind named and 2 the second.
  data.hero_spirits = kinds.map((hero_spirit_id, i) =>
    gamedef.HeroSpirit.create({ id: i + 1, hero_spirit_id, level: 1 }),
  );
  const client = await TestPlayer.signIn(server, 'normal');
  const quests = () => data.hero_spirit_quest_data.quests;
  const statuses = () => data.hero_spirits.map(({ status }) => status);
  const start = async (quest_id: number, ...spirit_ids: number[]) =>
    (await client.ask('CReqHeroSpiritQuestStart', { quest_id, spirit_ids })).error_code;
  const claim = async (quest_id: number) => (await client.ask('CReqHeroSpiritQuestReward', { quest_id })).error_code;
  const refresh = async (quest_id: number, is_free = false) =>
    (await client.ask('CReqHeroSpiritQuestRefresh', { quest_id, is_free })).error_code;
  const speedUp = async (quest_id: number, item_id: number, item_count: number) =>
    (await client.ask('CReqHeroSpiritQuestSpeedUp', { quest_id, item_id, item_count })).error_code;
  const guard = async (spirit_id: number) =>
    (await client.ask('CReqHeroSpiritTreasuryGuard', { spirit_id })).error_code;
  const collect = async () => (await client.ask('CReqHeroSpiritTreasuryReward')).error_code;
  return { clock, data, client, quests, statuses, start, claim, refresh, speedUp, guard, collect };
}

test('an expedition takes free spirits, ends by itself or faster, and is claimed once', async () => {
  const { clock, data, client, quests, statuses, start, claim, speedUp } = await owner(ARTHUR, MULAN);
  // These are the server's own objects, so the new id below counts for the requests, and later
  // changes of status show up in them.
  const [easy, , hard] = quests();
  // One that takes a single spirit, and that an SSR makes perfect.
  easy.quest_id = 1;
  expect(quests().map(({ pos }) => pos)).toEqual([1, 2, 3]);
  // In turn: an expedition that is not on offer, a party that is too small, and a party of the
  // right size with a spirit the player does not have.
  expect([await start(99, 1), await start(1), await start(1, 3)]).toEqual([11211, 11215, 11200]);
  // Three ids are the right number for this one, so the refusal is for the spirit named twice.
  expect(await start(hard.quest_id, 1, 1, 2)).toBe(11216);
  // Claiming fails in the same way before the start and on the way; only the second start is told
  // that it has begun.
  expect([await claim(1), await start(1, 1), await start(1, 2), await claim(1)]).toEqual([11213, 0, 11212, 11213]);
  // Arthur makes it 5 % shorter.
  expect([statuses(), easy.complete_time - clock.now]).toEqual([[AWAY, IDLE], 1710]);

  const before = inBag(data, FAST)!.count;
  // Gold is no item that saves time, and none of the right item saves nothing.
  expect([await speedUp(1, GOLD, 1), await speedUp(1, FAST, 0)]).toEqual([11219, 11219]);
  // One item takes off 600 seconds: 1710 becomes 1110.
  expect([await speedUp(1, FAST, 1), easy.complete_time - clock.now]).toEqual([0, 1110]);
  clock.advance(1110);
  await client.hear('CNotifyHeroSpiritQuestUpdate');
  // Exactly at its time the expedition is done and the spirit free again, before anything is
  // claimed.
  expect([easy.status, statuses(), await speedUp(1, FAST, 1)]).toEqual([2, [IDLE, IDLE], 11220]);
  const gold = data.user.currency[CURTGold];
  expect([await claim(1), await claim(1), data.user.currency[CURTGold] - gold]).toEqual([0, 11214, 80]);
  // The perfect expedition brings one such item back.
  expect(inBag(data, FAST)!.count).toBe(before);
});

test('more time than is left costs nothing, and the end comes also while the player is away', async () => {
  const { clock, data, client, quests, start, speedUp, claim } = await owner(MULAN, ARTHUR);
  Object.assign(quests()[0], { quest_id: 1 });
  Object.assign(quests()[1], { quest_id: 11 });
  const before = inBag(data, FASTER)!.count;
  // Offers the whole stock, though a single item covers the time that is left. The expedition then
  // ends within the request, without the clock moving.
  expect([await start(1, 1), await speedUp(1, FASTER, before)]).toEqual([0, 0]);
  expect([quests()[0].status, inBag(data, FASTER)!.count]).toEqual([2, before - 1]);
  const gold = data.user.currency[CURTGold];
  // The same expedition brought 80 with Arthur.
  expect([await claim(1), data.user.currency[CURTGold] - gold]).toEqual([0, 88]);

  expect(await start(11, 1, 2)).toBe(0);
  client.close();
  // Nobody is connected now; the end comes from the server's clock alone.
  clock.advance(3600);
  expect([quests()[1].status, data.hero_spirits.map(({ status }) => status)]).toEqual([2, [IDLE, IDLE]]);
});

test('what is not under way can be exchanged, once a day for nothing', async () => {
  const { clock, data, quests, start, refresh } = await owner(ARTHUR);
  quests()[0].quest_id = 1;
  const levelOf = (id: number) =>
    rows('herospirit', 'HeroSpiritQuestConf').find(({ QuestId }) => QuestId === id)?.ClientDiffType;
  // The refusal does not use up the free exchange, which still works below.
  expect([await start(1, 1), await refresh(1, true)]).toEqual([0, 11212]);
  const [, second] = quests();
  const cards = inBag(data, CARD)!.count;
  expect([await refresh(second.quest_id, true), inBag(data, CARD)!.count]).toEqual([0, cards]);
  // The exchange puts a new object in the list, so it has to be read again; the old variable still
  // holds the former offer.
  const [, third] = quests();
  expect([third.pos, levelOf(third.quest_id), third.quest_id === second.quest_id]).toEqual([2, 2, false]);
  // The refused exchange left the offer in place, so the same id can be exchanged for a card right
  // after.
  expect([await refresh(third.quest_id, true), await refresh(third.quest_id)]).toEqual([11217, 0]);
  expect(inBag(data, CARD)!.count).toBe(cards - 1);
  clock.turnDay();
  expect(await refresh(quests()[1].quest_id, true)).toBe(0);
});

test('the treasury fills up to its cap under a guard, whoever is online, and begins anew when emptied', async () => {
  const { clock, data, client, statuses, guard, collect } = await owner(ROBIN, ARTHUR);
  const treasury = () => data.hero_spirit_treasury;
  // Without a guard there is nothing to collect from and nobody to call off.
  expect([await collect(), await guard(0), await guard(1)]).toEqual([11224, 11224, 0]);
  expect([await collect(), statuses()]).toEqual([11223, [ON_GUARD, IDLE]]);
  clock.advance(1800);
  await client.hear('CNotifyHeroSpiritTreasuryUpdate');
  expect(treasury()).toMatchObject({ rewards: [{ Id: GOLD, Count: 15 }], is_reach_reward_accum_time: false });
  client.close();
  clock.advance(28800);
  // 30600 seconds have passed, which at 15 per 1800 would make 255. The cap lies at 28800 seconds,
  // hence 240.
  expect(treasury()).toMatchObject({ rewards: [{ Id: GOLD, Count: 240 }], is_reach_reward_accum_time: true });
});

test('a new guard goes on with what the last one has gathered', async () => {
  const { clock, data, statuses, guard, collect } = await owner(ROBIN, ARTHUR);
  await guard(1);
  clock.advance(1800);
  // The spirit on guard is busy and cannot be set there again; the second one relieves it and
  // makes it idle.
  expect([await guard(1), await guard(2), statuses()]).toEqual([11202, 0, [IDLE, ON_GUARD]]);
  clock.advance(14400);
  // Robin's 15 gold stay as they were, and what Arthur gathers is added as another item.
  expect(data.hero_spirit_treasury).toMatchObject({ rewards: [{ Count: 15 }, { Id: 100088, Count: 2 }] });
  const gold = data.user.currency[CURTGold];
  expect([await collect(), data.hero_spirit_treasury.rewards]).toEqual([0, []]);
  expect(data.user.currency[CURTGold] - gold).toBe(15);
  // Spirit 0 calls the guard off, after which the time that passes brings nothing.
  expect([await guard(0), statuses()]).toEqual([0, [IDLE, IDLE]]);
  clock.advance(14400);
  expect(data.hero_spirit_treasury.rewards).toEqual([]);
});
