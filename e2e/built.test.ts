import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

/** How many colours a person sees; a page without a scene has a handful. */
async function colorsOf(page: Page) {
  const picture = (await page.screenshot()).toString('base64');
  return page.evaluate(async (data) => {
    const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob());
    const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d');
    if (!context) throw new Error('no canvas to look at the picture');
    context.drawImage(bitmap, 0, 0);
    const pixels = new Uint32Array(context.getImageData(0, 0, bitmap.width, bitmap.height).data.buffer);
    return new Set(pixels).size;
  }, picture);
}

test('the built page opens and draws its first scene', async () => {
  const game = await openGame({ host: 'desktop', paintsAlways: true });
  await expect.poll(() => colorsOf(game.page), { timeout: 20_000 }).toBeGreaterThan(1000);
  await game.screenshot('built');
});
