import { guarded, log } from '../core/log.ts';
import { type AssetSource, AssetStore, assets } from './store.ts';

type Opened = (error: Error | undefined, bundle: AssetStore | undefined) => void;

/** Gets the version that was asked for, if any. */
type Offer = (version?: string) => AssetSource | Promise<AssetSource>;

const MAIN = 'resources';
const bundles = new Map([[MAIN, assets]]);
const offers = new Map<string, Offer>();
const opening = new Map<string, Promise<AssetStore>>();

/** Says where a further bundle comes from; it is opened when first asked for. */
export const offerBundle = (name: string, open: Offer) => void offers.set(name, open);

/** A bundle that is loaded. "resources" always is, and an empty name means it. */
export const getBundle = (name = MAIN): AssetStore | undefined => bundles.get(name || MAIN);

/** Loads a bundle by name; `done` always comes, never inside the call. */
export function loadBundle(name: string, done?: Opened, version?: string) {
  const answer: Opened = (error, bundle) => {
    opening.delete(name);
    if (error) log.error(`bundle "${name}" can't be loaded: ${error.message}`);
    if (done) guarded(`loaded bundle "${name}"`, done, undefined, error, bundle);
  };
  const store = opening.get(name) ?? open(name, version);
  opening.set(name, store);
  store.then(
    (bundle) => answer(undefined, bundle),
    (error) => answer(error instanceof Error ? error : new Error(String(error)), undefined),
  );
}

async function open(name: string, version?: string): Promise<AssetStore> {
  const there = getBundle(name);
  if (there) return there;
  const source = offers.get(name);
  if (!source) throw new Error('nobody offers it');
  const store = new AssetStore();
  store.addSource(await source(version));
  bundles.set(name, store);
  return store;
}

/** Lets a bundle go with all its assets; "resources" stays. */
export function removeBundle(name: string) {
  if (name !== MAIN) bundles.delete(name);
}
