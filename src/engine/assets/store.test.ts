/*
 * Tests the asset store and the bundles against a small source in memory. Each test gets a new
 * store, and the source and the log sink note what was read and logged, so the tests can tell a
 * shared or kept asset from one read again.
 */
import { beforeEach, expect, test } from 'vitest';
import { setLogSink } from '../core/log.ts';
import { type Asset, type AssetType, JsonAsset, Picture } from './asset.ts';
import { getBundle, loadBundle, offerBundle, removeBundle } from './bundles.ts';
import { AssetStore } from './store.ts';

const picture = (path: string) => new Picture(path, { url: '' }, 10, 10);

/**
 * "ui/close" is there as picture and as document, so a lookup has to respect the type.
 */
const FILES = ['json:config/cards', 'picture:ui/close', 'picture:ui/icons/new', 'json:ui/close', 'picture:ui/broken'];
let reads: string[];
let logged: string[];
let store: AssetStore;

const source = {
  has: (type: AssetType, path: string) => FILES.includes(`${type}:${path}`),
  list: (folder: string) =>
    FILES.map((file) => file.split(':') as [AssetType, string])
      .filter(([, path]) => path.startsWith(`${folder}/`))
      .map(([type, path]) => ({ type, path })),
  async read(type: AssetType, path: string) {
    reads.push(path);
    if (path === 'ui/broken') throw new Error('no pixels');
    return type === 'json' ? new JsonAsset(path, { rows: [] }) : picture(path);
  },
};

type Answer = [error: string | undefined, loaded: string | string[] | undefined];
/** Loads and gives the answer once it has come. */
const loading = (begin: (done: (error: Error | undefined, loaded: unknown) => void) => void): Promise<Answer> =>
  new Promise((resolve) => {
    // Turns false only after the call has returned, so an answer given inside the call fails the
    // expectation.
    let inside = true;
    begin((error, loaded) => {
      expect(inside).toBe(false);
      const name = (asset: Asset) => `${asset.type} ${asset.path}`;
      resolve([error?.message, Array.isArray(loaded) ? loaded.map(name) : (loaded as Asset) && name(loaded as Asset)]);
    });
    inside = false;
  });

/** Loads, counts and drops more pictures than are kept. */
async function useMany() {
  const paths = Array.from({ length: 300 }, (_, i) => `${i}drawn`);
  await loading((done) => store.load(paths, 'picture', undefined, done));
  for (const path of paths) useOnce(path);
}
/**
 * Brings the count from 0 to 1 and back, which reports the asset as unused.
 */
function useOnce(path: string) {
  const asset = store.get(path, 'picture');
  asset?.addRef();
  asset?.decRef();
  return asset;
}

beforeEach(() => {
  reads = [];
  logged = [];
  setLogSink((_, text) => logged.push(text));
  store = new AssetStore();
  store.addSource(source);
  store.standIn = (type, path) => (type === 'picture' && path.endsWith('drawn') ? picture(path) : undefined);
  return () => setLogSink();
});

test('loads files by path, type and list, each read once; get never loads', async () => {
  expect(store.get('ui/close')).toBeUndefined();
  // The second load begins before the first has read anything, so it must join that read. Its path
  // ends in "/spriteFrame" and names no type, yet means the same picture.
  const both = await Promise.all([
    loading((done) => store.load('ui/close', 'picture', undefined, done)),
    loading((done) => store.load('ui/close/spriteFrame', undefined, undefined, done)),
  ]);
  expect(both).toEqual([
    [undefined, 'picture ui/close'],
    [undefined, 'picture ui/close'],
  ]);
  expect(reads).toEqual(['ui/close']);
  expect(store.get('ui/close/spriteFrame')).toBe(store.get('ui/close', 'picture'));
  expect(store.get('ui/close', 'json')).toBeUndefined();
  expect(await loading((done) => store.load('ui/close', 'picture', undefined, done))).toEqual(both[0]);
  expect(reads).toHaveLength(1);
});

// Asking must not read: the list of reads stays empty.
test('a file is known before it is loaded; a stand-in is none', () => {
  const answers = [
    store.hasFile('ui/close', 'json'),
    store.hasFile('ui/close', 'sound'),
    store.hasFile('drawn', 'picture'),
  ];
  expect([answers, reads]).toEqual([[true, false, false], []]);
});

test('what fails is named once, and everybody gets an answer', async () => {
  const steps: string[] = [];
  const progress = (finished: number, total: number) => steps.push(`${finished}/${total}`);
  const list = ['ui/broken', 'ui/nowhere', 'config/cards', 'ui/drawn'];
  // One error is given although two paths fail, and the assets that did load come with it, in the
  // order asked for. The missing path is reported ahead of the broken file, which stands before it
  // in the list.
  expect(await loading((done) => store.load(list, undefined, progress, done))).toEqual([
    'there is no asset "ui/nowhere"',
    ['json config/cards', 'picture ui/drawn'],
  ]);
  // Failures count as finished too, so the progress reaches 4 of 4.
  expect(steps).toEqual(['1/4', '2/4', '3/4', '4/4']);
  await loading((done) => store.load('ui/nowhere', undefined, undefined, done));
  // "ui/nowhere" was asked for twice but is logged once.
  expect(logged).toEqual(['there is no asset "ui/nowhere"', `picture "ui/broken" can't be loaded: no pixels`]);
});

test('a loaded folder is there at once, with its stand-ins, and stays whatever is counted', async () => {
  expect(store.get('ui/drawn', 'picture')).toBeUndefined();
  const [error, loaded] = await loading((done) => store.loadDir('ui', 'picture', undefined, done));
  expect([error, loaded]).toEqual(['no pixels', ['picture ui/close', 'picture ui/icons/new']]);

  const drawn = store.get('ui/deep/drawn', 'picture');
  expect(drawn).toMatchObject({ width: 10, path: 'ui/deep/drawn' });
  expect(store.get('ui/deep/drawn')).toBe(drawn);
  // A broken file is not covered up, and neither another folder nor another type has been loaded.
  expect([store.get('ui/broken'), store.get('card/drawn'), store.get('ui/close', 'json')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // Both counts fall to 0 and 300 other pictures follow, which would push out an asset loaded
  // singly, as the next test but one shows.
  const close = useOnce('ui/close');
  useOnce('ui/deep/drawn');
  await useMany();
  expect([store.get('ui/close'), store.get('ui/deep/drawn')]).toEqual([close, drawn]);

  store.release('ui/deep/drawn');
  expect(store.get('ui/deep/drawn')).toBeUndefined();
  store.releaseDir('ui');
  expect(store.get('ui/close')).toBeUndefined();
});

test('what nobody counts any more goes in time; dropping a count again does no harm to what came after', async () => {
  await loading((done) => store.load('drawn', 'picture', undefined, done));
  const old = useOnce('drawn');
  expect(store.get('drawn')).toBe(old);
  // A count of 0 alone doesn't remove the asset, as the line above shows; the 300 that fall unused
  // after it do.
  await useMany();
  expect(store.get('drawn')).toBeUndefined();

  await loading((done) => store.load('drawn', 'picture', undefined, done));
  const fresh = store.get('drawn');
  fresh?.addRef();
  // The old object shares its path with the fresh one. Its count is 0 already, so decRef returns
  // before it calls onUnused, and the fresh one keeps its place.
  old?.decRef();
  expect([old?.refCount, fresh?.refCount, store.get('drawn') === fresh]).toEqual([0, 1, true]);
});

test('further bundles are opened once, by name, and can be removed', async () => {
  let opened = 0;
  const load = () =>
    new Promise((resolve) => loadBundle('extra', (error, bundle) => resolve(bundle ?? error?.message)));
  // A failed opening isn't remembered, so the same name can be loaded once it is offered.
  expect(await load()).toBe('nobody offers it');
  offerBundle('extra', async () => {
    opened++;
    return source;
  });
  // Both calls come before the bundle is open and share one opening.
  const [first, second] = await Promise.all([load(), load()]);
  expect(opened).toBe(1);
  expect([first, second]).toEqual([getBundle('extra'), getBundle('extra')]);
  removeBundle('extra');
  // Has no effect: the main bundle can't be removed, and an empty name still finds it.
  removeBundle('resources');
  expect([getBundle('extra'), getBundle('') === getBundle('resources')]).toEqual([undefined, true]);
});

test('a picture from a file takes size and corners from the stand-in of its path', async () => {
  const corners = { left: 24, right: 24, top: 20, bottom: 20 };
  store.standIn = (_, path) =>
    Object.assign(new Picture(path, { url: '' }, 5, 4), path === 'ui/close' && { slice: corners });
  await loading((done) => store.load(['ui/close', 'ui/icons/new'], 'picture', undefined, done));
  expect(reads).toEqual(['ui/close', 'ui/icons/new']);
  expect(store.get('ui/close', 'picture')).toMatchObject({ width: 5, height: 5, slice: corners });
  expect(store.get('ui/icons/new', 'picture')?.slice).toBeUndefined();
});
