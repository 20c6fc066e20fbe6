/*
 * Tests the button of the sign-in scene under a mouse, and a launch in which a needed download
 * fails. Each check polls until the page gets there, because drawing and loading go on after a
 * step has returned. The launch test blocks one request at a time and lifts the block before the
 * step that needs the download.
 */
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

const HEROES = '**/config/heroes.json*';
const FIRST_SCENE = '**/assets/main-*.js';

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
  // The pointer leaves before the release, so the press ends off the button.
  await game.move({ x: 0, y: 0 });
  await game.release();
  await expect.poll(look).toEqual([0, false]);
  expect(await game.inGame(({ WebSocketMgr }) => WebSocketMgr.instance.Closed)).toBe(true);
});

test('without its first scene the page says what to do; without a table the player can try again', async () => {
  const size = { width: 667, height: 375 };
  const game = await openGame({ path: 'bench/empty.html', size, expected: [/heroes/, /\/main/] });
  // The empty page comes first so that the routes are in place before the game asks for anything.
  const start = () => game.page.goto(new URL('/', game.page.url()).href);
  /** Whether the page's own words are in front. */
  const isAdvised = () =>
    game.page.getByText('请刷新页面').evaluate((line) => {
      // A covering element would be found instead of the line. A transparent line would still be
      // found, hence the look at its opacity.
      const isInFront = document.elementFromPoint(innerWidth / 2, innerHeight / 2) === line;
      return isInFront && getComputedStyle(line).opacity === '1';
    });
  await game.page.route(FIRST_SCENE, (route) => route.abort());
  await start();
  await expect.poll(isAdvised).toBe(true);
  await game.screenshot('no picture');
  await game.page.unroute(FIRST_SCENE);

  // Does nothing until the request arrives; from then on it aborts that request, which is held
  // open so that loading stands at 46%.
  let fail = () => {};
  await game.page.route(HEROES, (route) => {
    fail = () => route.abort();
  });
  await start();
  await expect.poll(() => game.textsIn('hotUpdateView')).toContain('46%');
  await expect.poll(isAdvised).toBe(false);
  await game.screenshot('launch');
  fail();
  await game.middleOf('重试');
  await game.screenshot('retry');
  // With the route still there, the retry's request would be held as well.
  await game.page.unroute(HEROES);
  await game.tapOn('重试');
  await game.inScene('loginscene');
});
