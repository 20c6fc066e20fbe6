/*
 * Checks that the robot in the tutorial's mode spares only a player who is still being led through
 * it.
 */
import { expect, test } from 'vitest';
import { TUTORIAL_MODE } from '../../gathering/admission.ts';
import { serverForTest, TestPlayer } from '../../testing.ts';
import { cardOf } from '../testing.ts';

const ATTACK = cardOf(100078);

test.each([
  ['is led by it lets chances pass', 'guide:6', true],
  ['has finished it takes them', 'normal', false],
])("in the tutorial's mode the robot against a player who %s", async (_, name, isPassed) => {
  const server = await serverForTest({ seed: 1, timeStands: true });
  await TestPlayer.signIn(server, name);
  const { match } = server.startBattle(name, TUTORIAL_MODE, { heroes: [2, 2], hands: [[], [ATTACK]], firstSeat: 2 });
  // 0 is below the 0.6 of BLUNDERS, so a robot that plays badly tries to pass at every chance.
  server.world.random = () => 0;
  server.world.clock.advance(8);
  expect(match.snapshot().roles[102].hand.length > 0).toBe(isPassed);
});
