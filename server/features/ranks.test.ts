/*
 * Signs a player in on a seeded test server, sets his stars or sends him through the adventure,
 * and checks where the ranking lists put him among the scripted players. Each test gets its own
 * server from signedIn, whose list helper asks for one list, gathers its three pages and joins
 * them. The clock stands still unless a test advances it, so the durations of runs are exact.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { setStars } from '../ladder.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { RLTLadder, RLTOGExpelLandProgress: PROGRESS, RLTOGExpelMapSpeed: SPEED } = gameconf.RankingListType;

async function signedIn() {
  const server = await serverForTest({ seed: 1, timeStands: true });
  const player = await TestPlayer.signIn(server, 'normal');
  const { data } = server.world.account('normal');
  const list = async (ranking_list_type: number, ladder_type = 0, param1 = 0) => {
    // Answers to earlier requests stay in heard, so only what comes after this mark belongs to the
    // list. Two lists asked for at once would mix their pages, so callers await one before asking
    // for the next.
    const seen = player.heard.length;
    player.send('CReqRankList', { ranking_list_type, ladder_type, param1 });
    await player.until(() => player.heard.slice(seen).filter(({ name }) => name === 'CRespRankList').length === 3);
    const pages = player.heard.slice(seen).map(({ message }) => message as { rank_datas: never[]; is_finish: boolean });
    expect(pages.map(({ is_finish }) => is_finish)).toEqual([false, false, true]);
    return pages.flatMap(({ rank_datas }) => rank_datas) as { rank: number; user_id: number; score: number }[];
  };
  return { server, player, data, list };
}

test('a real player is ranked on the ladder among the others, and finds the same place by himself', async () => {
  const { player, data, list } = await signedIn();
  const { user_id } = data.user;
  const ask = () => player.ask('CReqUserRank', { user_id, ranking_type: RLTLadder, ladder_type: 1 });
  const ladder = data.ladder_datas.findLast(({ ladder_type }) => ladder_type === 1)!;
  setStars(ladder, 0);
  // Without stars he is not on the list at all: the lookup finds no row, and the missing rank and
  // score arrive as 0.
  expect(await ask()).toMatchObject({ user_id, rank: 0, score: 0 });
  setStars(ladder, 60);
  const players = await list(RLTLadder, 1);
  expect(players.length).toBeGreaterThan(90);
  expect(players.map(({ rank }) => rank)).toEqual(players.map((_, i) => i + 1));
  expect(players.map(({ score }) => score)).toEqual(players.map(({ score }) => score).toSorted((a, b) => b - a));
  const own = players.find((one) => one.user_id === user_id);
  expect(own?.score).toBe(6000);
  expect(await ask()).toMatchObject({ rank: own?.rank, score: 6000 });
});

test('the adventure ranks by progress in a land and by speed on a map; where all maps are closed is nobody', async () => {
  const { list } = await signedIn();
  const [progress, speed, closed] = [await list(PROGRESS, 0, 1), await list(SPEED, 0, 1), await list(PROGRESS, 0, 2)];
  // The score is the id of the map finished last: the leader has got to map 2, the last of the
  // list to map 1. Land 2 has no playable map, so nobody gets a row there.
  expect([progress[0].score, progress.at(-1)?.score, closed]).toEqual([2, 1, []]);
  expect(speed.map(({ score }) => score)).toEqual(speed.map(({ score }) => score).toSorted((a, b) => a - b));
});

test('the fastest run of a real player counts, with the party that he had', async () => {
  const { server, player, data, list } = await signedIn();
  const { user_id } = data.user;
  server.give('normal', [{ Id: 10018, Count: 2 }]);
  const run = async (seconds: number, hero_id: number) => {
    await player.ask('CReqOGExpelMapStart', { map_id: 1 });
    await player.ask('CReqOGExpelSetHero', { map_id: 1, hero_id, deck_id: 1 });
    server.world.clock.advance(seconds);
    for (const [stage_id, event_id] of [
      [10108, 101081],
      [10208, 102081],
    ])
      await player.ask('CReqOGExpelStartEvent', { map_id: 1, stage_id, event_id });
    await player.ask('CReqOGExpelMapEnd', { map_id: 1 });
  };
  // The fastest run is the middle one, so that keeping merely the first or the latest finish would
  // fail the test.
  const [slow, fast, lazy] = data.heros;
  await run(900, slow.hero_id);
  await run(600, fast.hero_id);
  await run(1200, lazy.hero_id);
  expect((await list(SPEED, 0, 1))[0]).toMatchObject({ user_id, score: 600 });
  expect((await list(PROGRESS, 0, 1)).find((one) => one.user_id === user_id)).toMatchObject({ score: 1 });
  const { info } = await player.ask('CReqUserOGExpelMapBestFinishInfo', { user_id, map_id: 1 });
  expect(info?.heroes).toMatchObject([{ id: fast.hero_id }]);
});
