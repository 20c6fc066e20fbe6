/*
 * Plays updates through in the page, where the `update` query chooses the kind. `agreeTo` waits
 * for the outcome's text and confirms the dialog, while `stored` reads the two entries that tell
 * whether an update has been installed.
 */
import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/** Waits until a text of the scene says so. */
const reads = (game: GamePage, text: string) =>
  game.until(({ stage, Label, RichText }, text) => {
    const boxes = [...stage.world.componentsBelow(Label), ...stage.world.componentsBelow(RichText)];
    return boxes.some((box) => box.node.activeInTree && box.text.includes(text));
  }, text);

async function agreeTo(game: GamePage, outcome: string, picture: string) {
  await reads(game, outcome);
  // The dialog must have come to rest for a steady picture and a sure tap. A dialog without an
  // animation counts as resting.
  await game.until(
    ({ stage, Animation }) => !stage.scene?.root.find('hotUpdateView/tipsDialog')?.componentBelow(Animation)?.playing,
  );
  await game.screenshot(`update ${picture}`);
  await game.tapOn('confirm');
}

const stored = (game: GamePage) =>
  game.inGame(({ storage }) => [storage.get('versioncode'), storage.get('HotUpdateSearchPaths')]);

test('a tampered update ends the app and changes nothing; the next try installs the true one', async () => {
  const game = await openGame({ path: '?update=tamperedPack' });
  const { page } = game;
  // Kept for the next try, since the page is at about:blank by then.
  const start = page.url();
  await reads(game, '更新失败');
  expect(await stored(game)).toEqual(['1.0.0', '']);
  await agreeTo(game, '更新失败', 'tampered');
  await page.waitForURL('about:blank');

  const download = { resolve: () => {} };
  // Until `download.resolve` is called the pack's request waits, so the progress stands at 1.4 of
  // 2.3 MB and can be photographed.
  const resumed = new Promise<void>((resolve) => Object.assign(download, { resolve }));
  await page.route('**/pack.json.gz', (route) => resumed.then(() => route.continue()));
  await page.goto(start.replace('tamperedPack', 'new'));
  await reads(game, '1.4 MB/2.3 MB');
  await game.screenshot('update under way');
  download.resolve();
  // The wait for the page's load begins before the dialog is confirmed; begun afterwards, it could
  // miss the event.
  await Promise.all([page.waitForEvent('load', { timeout: 40_000 }), agreeTo(game, '更新成功', 'done')]);

  await game.inScene('loginscene');
  expect(await stored(game)).toEqual(['1.0.1', '["/files/hotupdate_storage"]']);
  // Read through the game's own loader, which shows that the new file is really used and not just
  // noted in storage.
  const news = await game.inGame(async ({ GameCore }) => (await GameCore.res.loadAsync('news/pack', 'json'))?.json);
  expect(news).toEqual({ text: 'new' });
});

test('without an update server the player is told, and let in', async () => {
  const game = await openGame({ path: '?update=offline', size: { width: 2000, height: 900 }, expected: [/404/] });
  await agreeTo(game, '更新失败', 'offline');
  await game.inScene('loginscene');
});
