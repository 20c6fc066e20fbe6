import { expect, test } from 'vitest';
import { openGame } from './page.ts';

const HEROES = '**/config/heroes.json*';

test('a mouse lights what it is over, and a press that ends elsewhere does nothing', async () => {
  const game = await openGame({ host: 'desktop' });
  const enter = await game.middleOf('进入游戏');
  /** How far the button has sunk, and whether it is lit. */
  const look = () =>
    game.inGame(({ Button, stage }) => {
      const { face, light } = stage.scene?.root.componentBelow(Button) ?? {};
      return [face?.y, light?.active];
    });
  await game.move(enter);
  await expect.poll(look).toEqual([0, true]);
  await game.press(enter);
  await expect.poll(look).toEqual([-2, true]);
  await game.move({ x: 0, y: 0 });
  await game.release();
  await expect.poll(look).toEqual([0, false]);
  expect(await game.inGame(({ WebSocketMgr }) => WebSocketMgr.instance.Closed)).toBe(true);
});

test('the bar waits for a table; if that does not load, the player can try again', async () => {
  const game = await openGame({ path: 'bench/empty.html', expected: [/heroes/] });
  let fail = () => {};
  await game.page.route(HEROES, (route) => {
    fail = () => route.abort();
  });
  await game.page.goto(new URL('..', game.page.url()).href);
  await expect.poll(() => game.textsIn('hotUpdateView')).toContain('46%');
  await game.screenshot('launch');
  fail();
  await game.middleOf('重试');
  await game.screenshot('retry');
  await game.page.unroute(HEROES);
  await game.tapOn('重试');
  await game.inScene('loginscene');
});
