import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

/** Runs code in an empty page, with the engine and its page modules at hand. */
const run = (page: Page, code: string): Promise<unknown> =>
  page.evaluate(`(async () => {
    const engine = await import('/src/engine/index.ts');
    const { connectHost } = await import('/src/engine/browser/host.ts');
    const { openVault } = await import('/src/engine/browser/vault.ts');
    const { startSound } = await import('/src/engine/browser/sound.ts');
    ${code}
  })()`);

test('a secret outlives the page, and nobody else can read it', async () => {
  const { page } = await openGame({ path: 'bench/empty.html' });
  await run(page, `await connectHost(); engine.secrets.set('token', 'open sesame');`);
  await expect.poll(() => run(page, 'return (await openVault()).read()')).toEqual({ token: 'open sesame' });
  await page.reload();
  expect(await run(page, `await connectHost(); return [engine.secrets.get('token'), engine.host.profile]`)).toEqual([
    'open sesame',
    'phone',
  ]);
  const stored = await run(
    page,
    `const answer = (request) => new Promise((resolve) => { request.onsuccess = () => resolve(request.result); });
    const database = await answer(indexedDB.open('secrets'));
    const kept = await answer(database.transaction('vault').objectStore('vault').getAll());
    return kept.map((each) => (each instanceof CryptoKey ? each.extractable : new TextDecoder().decode(each.data)))`,
  );
  expect(stored).toEqual([false, expect.not.stringContaining('sesame')]);
});

test('music is heard from the first touch on, and ends a full length later', async () => {
  const game = await openGame({ path: 'bench/empty.html' });
  await run(
    game.page,
    `startSound();
    window.heard = [];
    const source = new engine.Node().addComponent(engine.SoundSource);
    source.node.on('ended', () => heard.push(performance.now()));
    const render = (context) => context.createBuffer(1, context.sampleRate / 2, context.sampleRate);
    source.clip = new engine.SoundAsset('music', 0.5, { render });
    source.play();
    setInterval(engine.step, 1000 / 60);
    await new Promise((resolve) => setTimeout(resolve, 800));`,
  );
  expect(await game.page.evaluate('heard')).toEqual([]);
  const touched = await game.page.evaluate('performance.now()');
  await game.tap({ x: 0, y: 0 });
  await expect.poll(() => game.page.evaluate('heard.length')).toBe(1);
  expect(await game.page.evaluate('heard[0]')).toBeGreaterThan(Number(touched) + 450);
});
