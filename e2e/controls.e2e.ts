import { expect, test } from 'vitest';
import { type GamePage, openGame, type PageOptions } from './page.ts';

const NAME = { x: -400, y: -120 };
const SLIDER = { x: -400, y: 0 };
const NOTHING = { x: 600, y: 0 };

async function openControls(options?: PageOptions): Promise<GamePage> {
  const game = await openGame({ path: 'dev/stage.html?show=pages/controls', ...options });
  await game.until(({ stage, Label }) => stage.scene?.root.componentBelow(Label));
  return game;
}
/** What the controls have reported last. */
const said = (game: GamePage) =>
  expect.poll(() => game.inGame(({ stage, Label }) => stage.scene?.root.componentBelow(Label)?.text));

test('a finger opens the keyboard inside its own event, and Chinese is typed in place at every size', async () => {
  const game = await openControls({ size: { width: 1000, height: 700 } });
  const { page } = game;
  await page.evaluate(() => {
    addEventListener('touchend', () => {
      document.title = document.activeElement?.tagName ?? '';
    });
  });
  await game.tap(NAME);
  expect(await page.title()).toBe('INPUT');

  const keys = await page.context().newCDPSession(page);
  await keys.send('Input.imeSetComposition', { text: 'zhou', selectionStart: 4, selectionEnd: 4 });
  await said(game).toBe('还没有操作');
  await keys.send('Input.insertText', { text: '宙斯' });
  await said(game).toBe('1: 输入 宙斯');
  await keys.send('Input.insertText', { text: '一二三四五六七八' });
  await said(game).toBe('2: 输入 宙斯一二三四五六');

  for (const width of [1000, 700]) {
    await page.setViewportSize({ width, height: 700 });
    const scale = width / 1600;
    const place = { x: (800 - 600) * scale, y: 350 + (120 - 28) * scale, width: 400 * scale, height: 56 * scale };
    await expect
      .poll(async () => Object.values((await page.locator('input').boundingBox()) ?? {}).map(Math.round))
      .toEqual([place.x, place.y, place.width, place.height].map(Math.round));
  }
  await game.tap(NOTHING);
  await said(game).toBe('3: 完成 宙斯一二三四五六');
  expect(await page.locator('input').count()).toBe(0);
});

test('a mouse presses, switches, drags beyond the window, and leaves a field by a press elsewhere', async () => {
  const game = await openControls({ host: 'desktop' });
  await game.tap({ x: -500, y: 250 });
  await said(game).toBe('1: 点击 确定');
  await game.tap({ x: -250, y: 120 });
  await said(game).toBe('2: 希腊 开');
  await game.drag(SLIDER, { x: -900, y: 500 }, 1);
  await said(game).toBe('4: 滑动 0');
  await game.tap(NAME);
  await game.page.keyboard.type('ab');
  await game.page.keyboard.press('Enter');
  await said(game).toBe('7: 完成 ab');
  await game.tap(NAME);
  await game.tap(NOTHING);
  await said(game).toBe('8: 完成 ab');
  await game.screenshot('controls');
});
