import { expect } from 'vitest';
import { serverForTest, TestPlayer } from '../testing.ts';
import type { MatchingPace } from './search.ts';

/** Players who are signed in at a server whose time stands. */
export async function queueForTest(accounts: string[], matching?: MatchingPace) {
  const log = (_: string, error: unknown) => expect(error).toBeUndefined();
  const server = await serverForTest({ seed: 1, timeStands: true, matching, log });
  const players: TestPlayer[] = [];
  for (const account of accounts) players.push(await TestPlayer.signIn(server, account));

  /** Lets seconds pass, and everybody hear all that has been sent. */
  async function pass(seconds: number) {
    server.world.clock.advance(seconds);
    for (const player of players) if (!player.isClosed) await player.catchUp();
  }
  return { server, players, pass };
}
