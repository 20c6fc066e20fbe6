import { expect, test } from 'vitest';
import { currentLadders } from '../ladder.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

test('a new season begins with the next sign-in: at the bottom, with the same decks', async () => {
  const server = await serverForTest({ time: new Date(2026, 5, 30, 12) });
  await TestPlayer.signIn(server, 'normal');
  const { data } = server.world.account('normal');
  const before = currentLadders(data);
  expect(before.map(({ season_id }) => season_id)).toEqual([2, 2, 2]);
  server.world.clock.advance(24 * 60 * 60);
  for (const _ of [1, 2]) await TestPlayer.signIn(server, 'normal');
  expect(data.ladder_datas).toHaveLength(9);
  expect(currentLadders(data)).toMatchObject(
    before.map(({ ladder_type, used_decks }) => ({ ladder_type, used_decks, season_id: 3, rank: 1, star: 0 })),
  );
});
