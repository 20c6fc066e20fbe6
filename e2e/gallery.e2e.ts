import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

const openGallery = (page: string, options = {}) => openGame({ path: `dev/stage.html?show=pages/${page}`, ...options });

/** Waits for a line somewhere on the page. */
const reads = (game: GamePage, line: string) =>
  game.until(
    ({ Label, stage }, line) => stage.scene?.root.componentsBelow(Label).some(({ text }) => text === line),
    line,
  );

test('a drag that begins on the button of an entry scrolls the list and presses nothing; a tap presses it', async () => {
  const game = await openGallery('kitPanels');
  const entry = await game.middleOf('entry4');
  await game.drag(entry, { x: entry.x, y: entry.y + 250 });
  await expect.poll(async () => (await game.middleOf('entry4')).y).toBeGreaterThan(entry.y + 200);
  await reads(game, '还没有操作');
  await game.tapOn('entry6');
  await reads(game, '点击 第 6 名');
  await game.screenshot('panels');
});

test('what is written, slid and chosen by the shared elements is reported', async () => {
  const game = await openGallery('kitControls');
  await game.tapOn('nickname');
  const keys = await game.page.context().newCDPSession(game.page);
  await keys.send('Input.insertText', { text: '宙斯' });
  await reads(game, '输入 宙斯');
  await game.drag(await game.middleOf('slider'), { x: 2000, y: 0 }, 2);
  await reads(game, '滑动 100');
  await game.tapOn('皮肤');
  await reads(game, '皮肤 开');
  await game.tapOn('已领取');
  await game.tapOn('确定');
  await reads(game, '点击 确定');
  await game.screenshot('elements');
});

test('a link in a text calls the method that it names', async () => {
  const game = await openGallery('texts', { host: 'desktop' });
  await game.tapOn('link');
  await reads(game, '链接“神灵”点击了 1 次');
});
