/*
 * Makes a page fail in four ways and expects each to be noted, since the other tests rely on that
 * to notice trouble.
 */
import { expect, test } from 'vitest';
import { complaintsOf, openGame } from './page.ts';

test('whatever a page complains about is noticed', async () => {
  const { page } = await openGame({ expected: [/on-purpose/] });
  const complaints = complaintsOf(page);
  await page.evaluate(() => {
    console.error('said on-purpose');
    void Promise.reject(new Error('rejected on-purpose'));
    // Thrown from a timer, the error stays uncaught instead of failing the call to `evaluate`.
    setTimeout(() => {
      throw new Error('thrown on-purpose');
    });
    void fetch('/resources/missing-on-purpose.png');
  });
  const awaited = [/^console: said/, /^uncaught: .*rejected/, /^uncaught: .*thrown/, /^console: .*404.*missing/];
  await expect.poll(() => awaited.filter((pattern) => !complaints.some((text) => pattern.test(text)))).toEqual([]);
});
