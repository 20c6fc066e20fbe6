/*
 * Plays the choice of heroes through the server's own requests and notices, two tests at a table
 * of pairs and one on the ladder. The tests of pairs share a helper that signs a person in, starts
 * the battle with idle robots and gathers each role's offer from what the person heard. Time is
 * moved by hand through the clock, so a test decides when a robot's patience or a countdown ends.
 */
import { expect, test } from 'vitest';
import { serverForTest, TestPlayer } from '../../testing.ts';

const [PAIRS, LADDER, ME, PARTNER, FOE] = [7, 6, 101, 102, 103];
const [WRONG_HERO, HERO_TAKEN] = [30253, 30255];

async function seated() {
  const server = await serverForTest({ seed: 1, timeStands: true, robots: 'idle' });
  const player = await TestPlayer.signIn(server, 'normal');
  const battle = server.startBattle('normal', PAIRS);
  await player.catchUp();
  const offers = player.heard.flatMap(({ name, message }) =>
    name === 'CAskSelectHero'
      ? [message as { role_id: number; heroes: { id: number }[]; decks: { id: number }[] }]
      : [],
  );
  const heroesOf = (roleId: number) => offers.find((ask) => ask.role_id === roleId)?.heroes.map(({ id }) => id) ?? [];
  const deckId = offers
    .find((ask) => ask.role_id === ME)
    ?.decks.find((deck) => 'is_common' in deck && deck.is_common)?.id;
  return { server, player, battle, heroesOf, deckId, clock: server.world.clock };
}

test('wishes are told until the choice is made, and only what was offered can be wished or recommended', async () => {
  const { player, heroesOf, deckId } = await seated();
  const [hero_id, other] = heroesOf(ME);
  expect((await player.ask('CReqPreSelectHero', { hero_id: 10_000 })).error_code).toBe(WRONG_HERO);
  expect((await player.ask('CReqPreSelectHero', { hero_id, deck_id: deckId })).error_code).toBe(0);
  expect(await player.hear('CNotifyPreSelectHero')).toMatchObject({ src_role_id: ME, hero_id, is_confirmed: false });
  const recommend = async (dest_role_id: number, hero_id: number) =>
    (await player.ask('CReqSelectHeroRecommend', { dest_role_id, hero_id })).error_code;
  // The hero does come from the foe's own offer, so the refusal is due to the side: the partner is
  // 102, not 103.
  expect(await recommend(FOE, heroesOf(FOE)[0])).toBe(WRONG_HERO);
  expect(await recommend(PARTNER, heroesOf(PARTNER)[0])).toBe(0);

  await player.ask('CReqSelectHero', { src_role_id: ME, hero_id, deck_id: deckId });
  expect(await player.hear('CNotifyPreSelectHero')).toMatchObject({ hero_id, deck_id: deckId, is_confirmed: true });
  // This hero is on offer and not taken, so the request passes the check; no notice follows
  // because the choice is already made.
  await player.ask('CReqPreSelectHero', { hero_id: other, deck_id: deckId });
  await player.catchUp();
  expect(player.names).not.toContain('CNotifyPreSelectHero');
});

test('a partner never gets the hero that the other has, not even when the server chooses', async () => {
  const { server, player, battle, heroesOf, deckId, clock } = await seated();
  const shared = heroesOf(ME).find((id) => heroesOf(PARTNER).includes(id)) ?? 0;
  await player.ask('CReqSelectHeroRecommend', { dest_role_id: PARTNER, hero_id: shared });
  // The wish beats the recommendation: nextWord strikes the partner's wish from the robot's free
  // heroes, so it picks another one than it was advised.
  await player.ask('CReqPreSelectHero', { hero_id: shared, deck_id: deckId });
  server.setRobots('fast');
  // The person doesn't confirm, so robotPause holds his partner back for 15 seconds; 20 cover that
  // and the short delays of the fast pace.
  clock.advance(20);
  expect(battle.contestants[1].choice?.heroId).not.toBe(shared);
  const theirs = battle.contestants[1].choice?.heroId ?? 0;
  // The offer is checked before the partner's choice, so a taken hero that was never offered here
  // counts as wrong, not as taken.
  const refusal = heroesOf(ME).includes(theirs) ? HERO_TAKEN : WRONG_HERO;
  expect((await player.ask('CReqPreSelectHero', { hero_id: theirs })).error_code).toBe(refusal);
  clock.advance(60);
  // Whoever hasn't confirmed gets whom he wanted.
  expect(battle.contestants[0].choice?.heroId).toBe(shared);
});

test('on the ladder the heroes come once for all, and each chooses in his turn, before its countdown ends', async () => {
  const server = await serverForTest({ seed: 1, timeStands: true });
  await TestPlayer.signIn(server, 'normal');
  const battle = server.startBattle('normal', LADDER, { bans: true });
  const { clock } = server.world;
  const frames = server.record();
  const told = (wanted: string) => frames.filter(({ name }) => name === wanted).map(({ message }) => message);
  while (!told('CAskSelectHero').length) clock.advance(0.5);
  expect(told('CAskBanHero').map((ask) => 'role_id' in ask && ask.role_id)).toEqual([PARTNER, FOE, FOE + 1]);
  // Empty objects match any entry: this checks for a single message with four lists, not what is
  // in them.
  expect(told('CNotifyRoleSelectHeroList')).toMatchObject([{ role_hero_list: Array(4).fill({}) }]);
  expect(told('CAskSelectHero')).toMatchObject([{ role_id: ME, wait_time: 60, heroes: [], hero_list_is_send: true }]);
  // The question may be half a second old.
  clock.advance(57.5);
  expect(battle.contestants[0].choice).toBeUndefined();
  clock.advance(2);
  // The question is now between 59.5 and 60 seconds old, so the choice fell before the announced
  // 60 were over.
  expect(battle.contestants[0].choice).toBeDefined();
  clock.advance(30);
  expect(battle.match.waiting).toBeDefined();
});
