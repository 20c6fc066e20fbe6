/*
 * Tests the world's clock on a running server whose time moves only when the test moves it: the
 * renewal of accounts at midnight, and appointments that are called off.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { Feature } from './feature.ts';
import { recruit } from './features/recruit.ts';
import { serverForTest, TestPlayer } from './testing.ts';

test('midnight renews who is connected at once, and who is away once at his sign-in', async () => {
  const renewed: string[] = [];
  const hook: Feature = { atMidnight: ({ name, session }) => renewed.push(`${name} ${session ? 'told' : 'silently'}`) };
  const { atMidnight } = recruit;
  // The features are shared objects, so the hook is put into recruit itself and must be taken out
  // again for later tests.
  Object.assign(recruit, hook);
  onTestFinished(() => void Object.assign(recruit, { atMidnight }));
  const server = await serverForTest({ timeStands: true });
  server.world.account('away');
  await TestPlayer.signIn(server, 'here');
  server.world.clock.turnDay();
  server.world.clock.turnDay();
  // Two midnights have passed, but one renewal sets the account's day end to the next midnight;
  // the second sign-in finds nothing due.
  await TestPlayer.signIn(server, 'away');
  await TestPlayer.signIn(server, 'away');
  expect(renewed).toEqual(['here told', 'here told', 'away silently']);
});

test('an appointment that is called off leaves the others alone', async () => {
  const { clock } = (await serverForTest({ timeStands: true })).world;
  const [first, second] = [vi.fn(), vi.fn()];
  const callOff = clock.after(1, first);
  clock.after(1, second);
  callOff();
  // Calling off twice must not hit the appointment that is left.
  callOff();
  clock.advance(1);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
});
