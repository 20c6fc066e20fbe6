import { expect, test } from 'vitest';
import { openGame } from './page.ts';

const HEROES = '**/config/heroes.json*';

test('a table that does not load: the player can try again', async () => {
  const game = await openGame({ path: 'bench/empty.html', expected: [/heroes/] });
  await game.page.route(HEROES, (route) => route.abort());
  await game.page.goto(new URL('..', game.page.url()).href);
  await game.middleOf('重试');
  await game.screenshot('retry');
  await game.page.unroute(HEROES);
  await game.tapOn('重试');
  await expect.poll(() => game.inGame(({ stage }) => stage.scene?.name)).toBe('welcome');
});
