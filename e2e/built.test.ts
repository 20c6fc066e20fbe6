import { expect, test } from 'vitest';
import { openGame } from './page.ts';

test('the built page opens and shows something', async () => {
  const { page } = await openGame({ host: 'desktop' });
  await expect.poll(() => page.locator('body > *:visible').count()).toBeGreaterThan(0);
});
