/*
 * Plays arena runs from the client's side: a test player sends the requests, and the checks read
 * both the answers and the run kept in the account's data. One helper signs the player in and
 * wraps his requests. A second one builds on it and goes on until the deck is full. The tests
 * start from one of these two states and follow the run through offers, matches, its end and the
 * reward.
 */
import { expect, test } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import { queueForTest } from '../matching/testing.ts';
import { inBag } from '../possessions.ts';
import { rows } from '../tables.ts';
import { TestPlayer } from '../testing.ts';

const { HERO, BUILD_CARD } = cmsg.CNotifyArenaSelectData_SelectType;
const { ARENA_STATUS_CHALLENGE, ARENA_STATUS_END, ARENA_STATUS_REWARD } = gamedef.ArenaStatus;
const { GRTWin, GRTLose } = gameconf.GameResultType;
const arena_type = gameconf.GameArenaType.GAT1v1;
const [ARENA, TICKET, REFRESH] = [4, 10010, 10053];
const DECK = 8;

/**
 * The offer, pick and join helpers send or await messages when they are called. base is a function
 * too, so that it reads the run as it stands at that moment and not as it was on arrival.
 */
async function arrive() {
  const { server, players, pass } = await queueForTest(['normal'], 'atOnce');
  const [player] = players;
  const { data } = server.world.account('normal');
  const offer = () => player.hear('CNotifyArenaSelectData');
  const pick = (select_type: cmsg.CNotifyArenaSelectData_SelectType, id: number) =>
    player.ask('CReqArenaSelect', { arena_type, select_type, id });
  const join = () => player.ask('CReqArenaJoin', { arena_type });
  return { server, player, pass, data, offer, pick, join, base: () => data.arena_data[0].base_data };
}

/** With a deck of the first of each offer. */
async function begin() {
  const run = await arrive();
  await run.join();
  // Nine turns for a deck of eight: turn 0 takes the hero, turns 1 to 8 take cards. Each turn
  // waits for the offer that the join or the pick before it has sent, so the two calls can't
  // change places.
  for (let i = 0; i <= DECK; i++) await run.pick(i ? BUILD_CARD : HERO, (await run.offer()).datas[0]);
  return run;
}

test('a ticket buys three heroes, who can be changed, and then eight picks of three still cards', async () => {
  const { player, data, offer, pick, join, base } = await arrive();
  await join();
  const heroes = (await offer()).datas;
  // The array is evaluated from left to right, so the 9 is read before the second join, which is
  // refused because the run has only just begun.
  expect([heroes.length, inBag(data, TICKET)?.count, (await join()).error_code]).toEqual([3, 9, 10902]);

  // A ticket is a real item in the bag, but not of the kind that refreshes heroes.
  expect((await player.ask('CReqArenaRefreshHeroList', { arena_type, item_id: TICKET })).error_code).toBe(10917);
  await player.ask('CReqArenaRefreshHeroList', { arena_type, item_id: REFRESH });
  const others = (await offer()).datas;
  expect([others.some((id) => heroes.includes(id)), inBag(data, REFRESH)?.count]).toEqual([false, 9]);
  // The first hero belongs to the offer that the refresh replaced, and a card can't come before
  // the hero. Both refusals leave the run as it was, so the pick after them still succeeds.
  expect([(await pick(HERO, heroes[0])).error_code, (await pick(BUILD_CARD, 1001)).error_code]).toEqual([10911, 10914]);

  await pick(HERO, others[1]);
  const seen: number[] = [];
  for (let i = 0; i < DECK; i++) {
    const { select_type, datas } = await offer();
    expect([select_type, datas.length, seen.some((id) => datas.includes(id))]).toEqual([BUILD_CARD, 3, false]);
    // The index runs 0, 1, 2, 0 and so on, so that picks from every place of the offer are
    // accepted.
    seen.push(datas[i % 3]);
    await pick(BUILD_CARD, datas[i % 3]);
  }
  expect(rows('cards', 'BuildCardConf').some((row) => seen.includes(row.Id) && row.IsDynamic)).toBe(false);
  expect(base()).toMatchObject({ status: ARENA_STATUS_CHALLENGE, hero: others[1], build_cards: seen });
  // No further offer is among the messages, because the eighth card fills the deck.
  expect(player.names).toEqual(['CNotifyUpdateArenaData', 'CRespArenaSelect']);
});

test('who comes back finds the offer that he left', async () => {
  const { server, player, offer, join } = await arrive();
  await join();
  const { datas } = await offer();
  player.close();
  const back = await TestPlayer.signIn(server, 'normal');
  const batches = back.heard.flatMap(({ name, message }) =>
    name === 'CNotifyUserData' ? (message as cmsg.CNotifyUserData).arena_data : [],
  );
  // The offer is stored in the run, so the data sent at sign-in carries it without a new draw.
  expect(batches[0].wait_select_hero?.hero_ids).toEqual(datas);
});

test('matches are played with what was picked, and the third defeat ends the run with the cup of its wins', async () => {
  const { server, player, pass, data, base, join } = await begin();
  const { hero = 0, build_cards = [] } = base() ?? {};
  const heroesOwned = data.heros.length;
  // Each row holds the result, the total that the game-over message tells, and the wins and losses
  // kept afterwards. The message tells the wins from before the match: after the first win it says
  // 0 while the run has 1.
  for (const [result, before, after] of [
    [GRTWin, 0, [1, 0]],
    [GRTLose, 1, [1, 1]],
    [GRTLose, 1, [1, 2]],
    [GRTLose, 1, [1, 3]],
  ] as const) {
    await player.ask('CReqStartMatch', { mode_id: ARENA });
    await player.ask('CReqMatchConfirm', { is_ready: true });
    await pass(4);
    const [own, robot] = server.world.account('normal').room?.battle?.contestants ?? [];
    expect(own.choice).toMatchObject({ heroId: hero, deck: build_cards });
    expect(robot.choice?.deck).toHaveLength(DECK);
    expect((await player.ask('CReqArenaGiveUp', { arena_type })).error_code).toBe(10922);
    server.endBattle('normal', result);
    const { results } = await player.hear('CNotifyGameOver');
    expect(results[0].total_win_count).toBe(before);
    expect([base()?.win_count, base()?.lose_count]).toEqual(after);
  }
  expect(base()?.status).toBe(ARENA_STATUS_END);
  expect((await player.ask('CReqStartMatch', { mode_id: ARENA })).error_code).toBe(10904);

  await player.ask('CReqArenaReward', { arena_type });
  const { change_reason, get_items } = await player.hear('CNotifyGetItems');
  expect([change_reason, get_items]).toMatchObject([gamedef.ItemChangeReason.ICR_ARENA_REWARD, [{ Count: 250 }]]);
  expect((await player.ask('CReqArenaReward', { arena_type })).error_code).toBe(10918);
  // The hero of the run was only lent, so the number of owned heroes is the same as before.
  expect([base()?.status, data.heros.length]).toEqual([ARENA_STATUS_REWARD, heroesOwned]);
  expect((await join()).error_code).toBe(0);
});

test('the twelfth win ends a run too', async () => {
  const { server, player, pass, base } = await begin();
  // Written into the live run to spare eleven matches: 11 and the one win below make 12.
  Object.assign(base() ?? {}, { win_count: 11 });
  await player.ask('CReqStartMatch', { mode_id: ARENA });
  await player.ask('CReqMatchConfirm', { is_ready: true });
  await pass(4);
  server.endBattle('normal', GRTWin);
  await player.catchUp();
  expect(base()).toMatchObject({ status: ARENA_STATUS_END, win_count: 12 });
});

test('who gives up keeps the cup of his wins', async () => {
  const { player, data, base } = await begin();
  Object.assign(base() ?? {}, { win_count: 2 });
  await player.ask('CReqArenaGiveUp', { arena_type });
  expect([base()?.status, data.arena_data[0].wait_select_build_card]).toEqual([ARENA_STATUS_END, undefined]);
  await player.ask('CReqArenaReward', { arena_type });
  // Two wins find another reward row than the single win above: two items instead of one.
  expect((await player.hear('CNotifyGetItems')).get_items).toMatchObject([{ Count: 400 }, { Count: 10 }]);
});
