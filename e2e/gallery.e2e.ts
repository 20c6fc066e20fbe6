/*
 * Tries lists and texts on pages of the development gallery. A label on the page counts what was
 * pressed, and the tests wait for its line.
 */
import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

const openGallery = (page: string, options = {}) => openGame({ path: `dev/stage.html?show=pages/${page}`, ...options });

/** Waits for a text that ends so, somewhere on the page. */
const reads = (game: GamePage, line: string) =>
  game.until(
    ({ Label, stage }, line) => stage.scene?.root.componentsBelow(Label).some(({ text }) => text.endsWith(line)),
    line,
  );

test('a drag that begins on the button of an entry scrolls the list and presses nothing; a tap presses it', async () => {
  const game = await openGallery('kitPanels');
  const entry = await game.middleOf('entry4');
  await game.drag(entry, { x: entry.x, y: entry.y + 250 });
  // The list need not follow the finger for the whole 250, but for more than 200.
  await expect.poll(async () => (await game.middleOf('entry4')).y).toBeGreaterThan(entry.y + 200);
  await game.tapOn('entry6');
  // The count of 1 proves that the drag before has pressed nothing.
  await reads(game, '1: 点击 第 6 名');
  await game.screenshot('panels');
});

test('a link in a text calls the method that it names', async () => {
  const game = await openGallery('texts', { host: 'desktop' });
  await game.tapOn('link');
  await reads(game, '链接“神灵”点击了 1 次');
});
