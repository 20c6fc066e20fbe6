/*
 * Carries two accounts over a midnight at which a season changes, one signed in and one away, and
 * compares their ladders before and after.
 */
import { expect, test } from 'vitest';
import { currentLadders } from '../ladder.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

test('a new season begins at midnight, and for who is away with his sign-in: at the bottom, with the same decks', async () => {
  // Months count from zero, so this is noon on 30 June.
  const server = await serverForTest({ time: new Date(2026, 5, 30, 12) });
  const player = await TestPlayer.signIn(server, 'normal');
  const records = ['normal', 'normal away'].map((name) => server.world.account(name).data);
  const before = records.map(currentLadders);
  expect(before.flat().map(({ season_id }) => season_id)).toEqual([2, 2, 2, 2, 2, 2]);
  server.world.clock.turnDay();
  expect((await player.hear('CNotifyUpdateLadderData')).ladder_data).toMatchObject({ ladder_type: 1, season_id: 3 });
  // The second sign-in must add nothing: catching up twice would push the list past nine entries.
  for (const _ of [1, 2]) await TestPlayer.signIn(server, 'normal away');
  for (const [i, data] of records.entries()) {
    expect(data.ladder_datas).toHaveLength(9);
    expect(currentLadders(data)).toMatchObject(
      before[i].map(({ ladder_type, used_decks }) => ({ ladder_type, used_decks, season_id: 3, rank: 1, star: 0 })),
    );
  }
});
