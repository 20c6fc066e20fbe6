/*
 * Tests refinement, skins and win counting through a signed-in client, and checks the server's own
 * records beside the answers. The helper player() builds a fresh server for each test, with plenty
 * of stones and pieces, and returns functions that read the hero's present values and send a
 * refinement. The maxima come from the game's tables, while costs and error codes are written out
 * as numbers.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { inBag } from '../possessions.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const [THOR, MONKEY] = [7, 14];
const WINS_WITH_MONKEY = 322;
const LADDER = 2;
const [STONES, PIECES] = [10_017, 4_444_449];
const { HSTStrength, HSTIntellect, HSTSpeed } = gameconf.HeroStatType;
const MAXIMA = rows('heroes', 'HeroCardConf').find(({ Id }) => Id === MONKEY)!.MaxStats!;

async function player() {
  // The seed makes the rolls repeatable from run to run.
  const server = await serverForTest({ seed: 4 });
  const client = await TestPlayer.signIn(server, 'normal');
  const { data } = server.world.account('normal');
  for (const id of [STONES, PIECES]) inBag(data, id)!.count = 10_000;
  const hero = data.heros.find(({ hero_id }) => hero_id === MONKEY)!;
  // Reads the hero anew at each call. The tests index this array by stat number, so its order has
  // to follow HeroStatType.
  const values = () => [hero.strength, hero.intellect, hero.speed];
  const refine = (lock_stats: gameconf.HeroStatType[] = [], save = true, hero_id = MONKEY) =>
    client.ask('CReqRefineHeroCard', { hero_id, lock_stats, save });
  return { server, client, data, hero, values, refine };
}

test('rolls stay within the range, and every tenth raises an attribute, until all are at their maximum', async () => {
  const { hero, values, refine } = await player();
  // The loop ends by the refusal at the maximum; the limit only keeps a failing server from
  // rolling for ever.
  for (let roll = 1; roll < 1000; roll++) {
    const before = values();
    const { error_code } = await refine();
    if (error_code) {
      // The one refusal allowed here is that all attributes are full, so a lack of stones would
      // fail the test too.
      expect([error_code, values()]).toEqual([10717, MAXIMA.map(({ Value }) => Value)]);
      return;
    }
    const after = values();
    for (const { Stat, Value } of MAXIMA) expect(after[Stat] >= 0 && after[Stat] <= Value).toBe(true);
    expect(after).not.toEqual(before);
    // No roll has been refused up to here, so the hero's own count must equal the loop's.
    expect(hero.refine?.total_times).toBe(roll);
    if (roll % 10 === 0) expect(after.some((value, stat) => value > before[stat])).toBe(true);
  }
  throw new Error('the maximum is out of reach');
});

test('locks keep attributes and cost pieces, and a result waits to be kept or thrown away', async () => {
  const { client, data, hero, values, refine } = await player();
  const owned = () => [STONES, PIECES].map((id) => inBag(data, id)?.count);
  const save = async (isKept: boolean) =>
    (await client.ask('CReqRefineHeroSave', { hero_id: MONKEY, save: isKept })).error_code;
  const before = values();
  // Three locks are over the limit, and the refusal must come before anything is paid.
  expect((await refine([HSTStrength, HSTIntellect, HSTSpeed])).error_code).toBe(10713);
  expect(owned()).toEqual([10_000, 10_000]);

  const { stats } = await refine([HSTStrength, HSTSpeed], false);
  // Two locks cost 400 pieces, which leaves 9600 of 10,000, and the roll itself one stone. Only
  // the unlocked attribute has a change, and the hero's values stay as they were because save was
  // false.
  expect([Object.keys(stats), owned(), values()]).toEqual([[`${HSTIntellect}`], [9999, 9600], before]);
  expect(client.names.slice(-2)).toEqual(['CNotifyUpdateHeroCard', 'CRespRefineHeroCard']);
  // The entries are awaited in order: a new roll is refused while a result waits, throwing it away
  // succeeds and changes nothing, and after that there is nothing left to keep.
  expect([(await refine()).error_code, await save(false), values(), await save(true)]).toEqual([
    10716,
    0,
    before,
    10715,
  ]);

  // This time the result is kept, so exactly the announced change is added and the waiting stats
  // are emptied.
  const change = (await refine([HSTStrength, HSTSpeed], false)).stats[HSTIntellect];
  expect([await save(true), values(), hero.refine?.stats]).toEqual([0, [before[0], before[1] + change, before[2]], {}]);
});

test('what the player lacks is refused, and nothing is taken', async () => {
  const { data, refine } = await player();
  // A copy, as the comparison at the end would otherwise hold the same object against itself.
  const gold = { ...data.user.currency };
  // One piece short of the 400 that two locks cost, so the refusal must name the pieces although a
  // stone is there.
  inBag(data, PIECES)!.count = 399;
  inBag(data, STONES)!.count = 1;
  const codes = [await refine([0, 1]), await refine([], true, THOR)];
  // With the stones gone altogether, even a roll without locks is refused.
  data.items = data.items.filter(({ item_id }) => item_id !== STONES);
  codes.push(await refine());
  expect(codes.map(({ error_code }) => error_code)).toEqual([10714, 10701, 10711]);
  expect([data.user.currency, inBag(data, PIECES)?.count]).toEqual([gold, 399]);
});

test('a hero wears his own skins, as far as the player has them', async () => {
  const { client, data, hero } = await player();
  const skins = rows('hero_skin', 'HeroSkinConf');
  const own = skins.filter((skin) => skin.HeroId === MONKEY);
  const foreign = skins.find((skin) => skin.HeroId === THOR)!;
  const wear = async (skin_id: number) =>
    (await client.ask('CReqSetHeroSkin', { hero_id: MONKEY, skin_id })).error_code;
  const outcomes = [];
  for (const { Id } of own) outcomes.push([Id, await wear(Id)]);
  // The skin whose id equals the hero's own counts as owned without a record, since he comes with
  // it.
  const isOwned = (id: number) => id === MONKEY || data.skins.some(({ skin_id }) => skin_id === id);
  expect(outcomes).toEqual(own.map(({ Id }) => [Id, isOwned(Id) ? 0 : 10751]));
  // The first skin exists but belongs to another hero; the second has no row at all.
  expect([await wear(foreign.Id), await wear(987_654)]).toEqual([10753, 10750]);
  // A refused skin must leave the hero in the last one that was accepted.
  expect(hero.skin_id).toBe(own.findLast(({ Id }) => isOwned(Id))?.Id);
  expect([await wear(0), hero.skin_id]).toEqual([0, 0]);
});

test('wins with a hero bring his own card nearer', async () => {
  const { server, data } = await player();
  const wins = () => data.quests.find(({ quest_id }) => quest_id === WINS_WITH_MONKEY)?.progress[0]?.count ?? 0;
  // Starts at 18, so that one win and one defeat must end at 19: the defeat may not count.
  server.setHeroWins('normal', 18);
  for (const result of [gameconf.GameResultType.GRTWin, gameconf.GameResultType.GRTLose]) {
    server.startBattle('normal', LADDER, { heroes: [MONKEY] });
    server.endBattle('normal', result);
  }
  expect(wins()).toBe(19);
});
