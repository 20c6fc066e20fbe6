/*
 * Checks the built product in a browser: that it draws, that its page names early what the start
 * loads, and that a match and two further places work. The first two tests open the address
 * provided as product, which is served under a content security policy. The third goes through
 * Table and plays on from sign-in to the lobby.
 */
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { gameconf } from '#proto';
import { openGame } from './page.ts';
import { Table } from './table.ts';

/** 死亡一指 */
const DEADLY = 1009;

/** How many colours a person sees; a page without a scene has a handful. */
async function colorsOf(page: Page) {
  // The picture crosses into the page as a base64 string, because arguments of evaluate must be
  // serializable. There it is fetched as a data address, which the policy allows through data: in
  // connect-src.
  const picture = (await page.screenshot()).toString('base64');
  return page.evaluate(async (data) => {
    const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob());
    const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
    if (!context) throw new Error('no canvas to look at the picture');
    context.drawImage(bitmap, 0, 0);
    // Four bytes make one pixel, so a view of 32-bit numbers has one entry per pixel and the set
    // keeps one per distinct colour.
    const pixels = new Uint32Array(context.getImageData(0, 0, bitmap.width, bitmap.height).data.buffer);
    return new Set(pixels).size;
  }, picture);
}

test('the built page opens and draws its first scene', async () => {
  const game = await openGame({ host: 'desktop', path: inject('product'), paintsAlways: true });
  await expect.poll(() => colorsOf(game.page), { timeout: 20_000 }).toBeGreaterThan(1000);
  await game.screenshot('built');
});

test('all that the start needs is asked for by the page itself, not later by its code', async () => {
  const { page } = await openGame({ path: inject('product') });
  await page.waitForFunction(() => performance.getEntriesByName('loginscene').length);
  const late = await page.evaluate(async () => {
    // Begins after the sign-in scene is recorded, so the time filter below drops this request from
    // the list.
    const html = await (await fetch(location.href)).text();
    const [signIn] = performance.getEntriesByName('loginscene');
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return files
      .filter(({ name, startTime, initiatorType }) => {
        // Pictures appear when they come.
        if (startTime > signIn.startTime || initiatorType === 'img') return false;
        // Compares from the last slash on: a file ending in "/assets/a.js" is looked for as
        // "/a.js". Whatever the page does not mention was requested by code.
        return !html.includes(name.slice(name.lastIndexOf('/')));
      })
      .map(({ name }) => name);
  });
  expect(late).toEqual([]);
});

/** Each of these loads its folder when it is first entered. */
const PLACES = [
  ['奇遇征程', 'adventurescene', 'adventureWin'],
  ['工坊', 'workshopscene', 'workshopWin'],
] as const;

test('in the built page a match is played to its result, then adventure and workshop open', async () => {
  const table = await Table.open('built', 'desktop');
  const { game } = table;
  await table.signIn();
  await table.start({ heroes: [2, 5], hands: [[DEADLY], []], hp: [0, 1] });
  await table.catchUp();
  await table.play('死亡一指');
  expect(await table.result()).toBe(gameconf.GameResultType.GRTWin);
  await table.station('won');
  await game.tapOn('back');
  // The win has brought a level.
  await game.inWindow('levelUpgradeWin');
  // A tap in the middle of the screen closes the window; the lobby can be used once no popup is
  // left.
  await game.tap({ x: 0, y: 0 });
  await game.until(({ WinMgr }) => !WinMgr.hasPopup);
  for (const [entry, scene, window] of PLACES) {
    await game.inLobby();
    await game.tapOn(entry);
    await game.inScene(scene);
    await game.inWindow(window);
    await table.station(scene);
    await game.tapOn('back');
  }
  await game.inScene('lobbyscene');
});
