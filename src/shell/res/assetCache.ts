import type { Asset } from '#engine';

const cached = new Map<string, Asset>();

/** What views have loaded on demand, for as long as one of them shows it and the scene lasts. */
export const assetCache = {
  has: (path: string) => cached.has(path),

  /** Counts one more user of what lies under the path, which is `loaded` if nothing did. */
  take(path: string, loaded?: Asset): Asset | undefined {
    const asset = cached.get(path) ?? loaded;
    if (!asset) return undefined;
    asset.addRef();
    cached.set(path, asset);
    return asset;
  },

  drop(path: string) {
    const asset = cached.get(path);
    asset?.decRef();
    if (!asset?.refCount) cached.delete(path);
  },

  /** Lets all go, whoever still counts it. */
  clear() {
    for (const asset of cached.values()) while (asset.refCount) asset.decRef();
    cached.clear();
  },
};
