import { setTimeout } from 'node:timers/promises';
import { expect, inject, test } from 'vitest';
import { openGame } from './page.ts';

const gameWindow = () => `import('${inject('inside')}').then(({ host, Label, stage }) =>
  [innerWidth, innerHeight, host.profile, stage.scene?.root.componentBelow(Label)?.text])`;

test('the development page shows what its address names, in the chosen window', async () => {
  const { page } = await openGame({
    paintsAlways: true,
    host: 'phone',
    path: 'dev/?show=prefabs/common/gameTitle&shape=2000&size=50',
  });
  // A window that is being replaced has nothing to say.
  const shown = () =>
    page
      .frame({ url: /stage\.html/ })
      ?.evaluate(gameWindow())
      .catch(() => undefined);
  await expect.poll(shown).toEqual([1000, 450, 'phone', '众神的殿堂']);

  await page.getByLabel('size').fill('80');
  await expect.poll(shown).toEqual([1600, 720, 'phone', '众神的殿堂']);

  // A link loads the page anew; a choice that is made while its script is on the way must not get lost.
  await page.route('**/dev/index.ts*', async (script) => {
    await setTimeout(1000);
    await script.continue();
  });
  await page.getByText('lobbyscene', { exact: true }).click();
  await page.getByLabel('desktop').check();
  await expect.poll(shown).toEqual([1600, 720, 'desktop', '宙斯']);
});
