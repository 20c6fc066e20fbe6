/*
 * Checks how bundles, remote documents and the leak checker treat assets, using a made-up bundle
 * and a mocked `fetch` in place of real sources. Requests through `GameCore.res` and `ABMgr` meet
 * in the same bundle. Loading moves on only when a test advances the clock.
 */
import { expect, test, vi } from 'vitest';
import { getBundle, JsonAsset, offerBundle } from '#engine';
import { expectError, logged, useGame } from '#src/testing.ts';
import { GameCore } from '../gameCore.ts';
import { ABMgr } from './abMgr.ts';
import { ResLeakChecker } from './resLeakChecker.ts';

useGame();

test('opens another bundle when first asked, and removes it with its last folder', async () => {
  const open = vi.fn(() => ({
    has: () => true,
    list: () => [],
    read: (_: unknown, path: string) => new JsonAsset(path, 1),
  }));
  offerBundle('spare', open);
  // Not awaited yet: the second request has to arrive while the bundle is still being opened, to
  // show that `open` runs once for both.
  const loading = GameCore.res.loadAsync('spare', 'first', 'json');
  const done = vi.fn();
  ABMgr.getInstance().loadRes('spare', 'second', 'json', done);
  await vi.advanceTimersByTimeAsync(10);
  expect([(await loading)?.path, done.mock.lastCall?.[1].path, open.mock.calls.length]).toEqual(['first', 'second', 1]);
  expect(GameCore.res.get('first', 'picture', 'spare')).toBeUndefined();
  GameCore.res.releaseDir('', 'spare');
  expect(getBundle('spare')).toBeUndefined();
});

test('a bundle that nobody offers ends the request', async () => {
  expectError(/nowhere/);
  expect(await GameCore.res.loadAsync('nowhere', 'first')).toBeUndefined();
});

test('a remote document is an asset, a refusal an error', async () => {
  const load = (answer: Response) => {
    vi.spyOn(globalThis, 'fetch').mockResolvedValue(answer);
    // Resolves with the message or the asset, so one helper serves both outcomes.
    return new Promise((told) => GameCore.res.loadRemote('far', (error, asset) => told(error?.message ?? asset)));
  };
  expect(await load(Response.json([1]))).toMatchObject({ json: [1] });
  expect(await load(new Response('', { status: 404 }))).toContain('404');
});

test('the leak checker names who counts, and leaves the asset as it was', () => {
  const asset = new JsonAsset('x', 1);
  const checker = new ResLeakChecker();
  checker.startCheck();
  checker.traceAsset(asset);
  const forgetful = () => asset.addRef();
  // Both calls come from the same place in the loop and so share one stack text, counted 2; two
  // separate lines would give two entries of 1.
  for (let i = 0; i < 2; i++) forgetful();
  checker.dump();
  expect(logged.at(-1)).toMatch(/^2 : .*forgetful/s);
  checker.reset();
  // Tracing adds one reference and `reset` drops it, which leaves the 2 of `forgetful`. The
  // prototype's `addRef` shows again once the asset's own is deleted.
  expect([asset.refCount, Object.hasOwn(asset, 'addRef')]).toEqual([2, false]);
});
