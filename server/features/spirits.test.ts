/*
 * Feeds, reshapes and disbands spirits through a test client, and compares the spirits and the bag
 * on the server with what each request should leave. Every test begins with a new server and the
 * same normal player, whose bag holds ten of each item used here, so the expected counts are all
 * reckoned from 10.
 */
import { beforeEach, expect, test } from 'vitest';
import { gamedef } from '#proto';
import type { UserData } from '../account.ts';
import { inBag } from '../possessions.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { HERO_SPIRIT_STATUS_QUEST, HERO_SPIRIT_STATUS_GUARD_TREASURY, HERO_SPIRIT_STATUS_OG_EXPEL } =
  gamedef.HeroSpiritStatus;
const [SMALL, MEDIUM, LARGE, SHAPER] = [10043, 10044, 10045, 10047];

let player: TestPlayer;
let data: UserData;
beforeEach(async () => {
  // The fixed seed makes the random choices, such as the kind a reshaped spirit turns into, come
  // out alike in each run.
  const server = await serverForTest({ seed: 1 });
  player = await TestPlayer.signIn(server, 'normal');
  data = server.world.account('normal').data;
});

const spiritOf = (kind: number) => data.hero_spirits.find((spirit) => spirit.hero_spirit_id === kind)!;
const foods = () => [SMALL, MEDIUM, LARGE, SHAPER].map((id) => inBag(data, id)?.count ?? 0);
const feed = async (spirit_id: number, item_id: number, item_count: number) =>
  (await player.ask('CReqHeroSpiritAddExp', { spirit_id, item_id, item_count })).error_code;

test('a normal player has one spirit of each rarity, and can feed the plainest to the top and reshape it', async () => {
  expect(data.hero_spirits.map((spirit) => spirit.hero_spirit_id)).toEqual([1, 3, 5, 7]);
  const spirit = spiritOf(7);
  expect(await feed(spirit.id, SMALL, 5)).toBe(0);
  // The whole list is compared, so this also settles the order: changes are told before the
  // answer.
  expect(player.names).toEqual(['CNotifyUpdateItem', 'CNotifyHeroSpiritUpdate', 'CRespHeroSpiritAddExp']);
  expect([spirit.exp, spirit.level]).toEqual([5, 2]);
  // Reshaping needs the top level, and the spirit is only at level 2.
  expect((await player.ask('CReqHeroSpiritReshape', { spirit_id: spirit.id })).error_code).toBe(11207);

  await feed(spirit.id, LARGE, 10);
  // Of ten only two are needed.
  await feed(spirit.id, MEDIUM, 10);
  // Experience stops at 516 with level 25. Five small ones, two medium ones and all ten large ones
  // are gone.
  expect([spirit.exp, spirit.level, foods()]).toEqual([516, 25, [5, 8, 0, 10]]);
  // At the top even a single piece is refused, and not just wasted.
  expect(await feed(spirit.id, SMALL, 1)).toBe(11203);

  const answer = await player.ask('CReqHeroSpiritReshape', { spirit_id: spirit.id });
  expect(player.names).toEqual(['CNotifyUpdateItem', 'CNotifyHeroSpiritDelete', 'CRespHeroSpiritReshape']);
  const reshaped = answer.new_spirit?.spirit;
  expect(reshaped).toMatchObject({ id: 5, level: 1, exp: 0 });
  // The kind it had before, 7, is not among the possible ones.
  expect([5, 6, 8, 9, 10]).toContain(reshaped?.hero_spirit_id);
  // The new spirit stands at the end of the list, the old one is gone, and one item was used up.
  expect([data.hero_spirits.at(-1), data.hero_spirits.length, foods()[3]]).toEqual([reshaped, 4, 9]);
});

test.each([
  [1, 0, [10, 10, 22, 12]],
  // Half of it, in pieces worth 1.
  [5, 1001, [510, 10, 12, 10]],
])('a disbanded spirit of kind %i with %i experience returns what it is worth', async (kind, exp, bag) => {
  // Sets the experience on the server's own spirit, and takes the id from the same object. Half of
  // 1001 is rounded down to 500, which with the 10 in the bag makes 510.
  const { id } = Object.assign(spiritOf(kind), { exp });
  const { spirit_id } = await player.ask('CReqHeroSpiritDisband', { spirit_id: id });
  expect(player.names).toEqual(['CNotifyHeroSpiritDelete', 'CNotifyGetItems', 'CRespHeroSpiritDisband']);
  expect([spirit_id, spiritOf(kind), foods()]).toEqual([id, undefined, bag]);
});

test('a busy spirit eats, and is neither reshaped nor disbanded', async () => {
  const spirit = spiritOf(7);
  // Brought to the top first, so that reshaping is refused for the job and not for the level.
  await feed(spirit.id, LARGE, 10);
  await feed(spirit.id, MEDIUM, 2);
  const before = structuredClone(data);
  for (const [status, code] of [
    [HERO_SPIRIT_STATUS_QUEST, 11201],
    [HERO_SPIRIT_STATUS_GUARD_TREASURY, 11202],
    [HERO_SPIRIT_STATUS_OG_EXPEL, 11205],
  ]) {
    spirit.status = status;
    expect((await player.ask('CReqHeroSpiritReshape', { spirit_id: spirit.id })).error_code).toBe(code);
    expect((await player.ask('CReqHeroSpiritDisband', { spirit_id: spirit.id })).error_code).toBe(code);
  }
  // Undoes the test's own change, so that the comparison shows whether a refused request has
  // changed anything.
  spirit.status = 0;
  expect(data).toEqual(before);
  Object.assign(spiritOf(5), { status: HERO_SPIRIT_STATUS_QUEST });
  expect(await feed(spiritOf(5).id, SMALL, 1)).toBe(0);
});

test.each([
  ['food that is none', SHAPER, 1, 11204],
  ['no food at all', SMALL, 0, 11204],
  ['more than there is', SMALL, 11, 11204],
])('%s is refused', async (_, item, count, code) => {
  expect(await feed(1, item, count)).toBe(code);
  expect([spiritOf(1).exp, foods()]).toEqual([0, [10, 10, 10, 10]]);
  // No item is named here either, yet the answer is about the spirit: it is looked for first.
  for (const request of ['CReqHeroSpiritAddExp', 'CReqHeroSpiritReshape', 'CReqHeroSpiritDisband'] as const)
    expect((await player.ask(request, { spirit_id: 99 })).error_code).toBe(11200);
});
