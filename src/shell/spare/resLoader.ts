// The methods of `ResLoader` that nothing in the game calls.
import {
  type Asset,
  type AssetStore,
  type AssetType,
  assets,
  type Done,
  getBundle,
  loadBundle,
  loadRemote,
  log,
} from '#engine';
import { type Loaded, type Paths, ResLoader } from '../res/resLoader.ts';

export class SpareResLoader {
  /** What fails stands in the log, and gives nothing. */
  loadAsync<T extends AssetType, P extends Paths = string>(paths: P, type?: T): Promise<Loaded<P, T> | undefined>;
  loadAsync<T extends AssetType, P extends Paths = string>(
    bundle: string,
    paths: P,
    type?: T,
  ): Promise<Loaded<P, T> | undefined>;
  loadAsync(...args: unknown[]): Promise<unknown> {
    const { instance } = ResLoader;
    return new Promise((resolve) => {
      const done: Done<Asset> = (error, loaded) => resolve(error ? undefined : loaded);
      Reflect.apply(instance.load, instance, [...args, done]);
    });
  }

  /** Frees an asset at once, whoever still counts it. */
  release(path: string, bundle?: string) {
    getBundle(bundle)?.release(path);
  }

  /** What fails stands in the log, and gives nothing. */
  loadBundle(name: string, version?: string): Promise<AssetStore | undefined> {
    return new Promise((resolve) => loadBundle(name, (_, bundle) => resolve(bundle), version));
  }

  loadRemote(url: string, ...rest: [options: RequestInit, done: Done<Asset>] | [done: Done<Asset>]) {
    if (rest.length === 1) loadRemote(url, {}, ...rest);
    else loadRemote(url, ...rest);
  }

  /** Writes all that is loaded to the log. */
  dump() {
    const { all } = assets;
    for (const { type, path, refCount } of all) log.info(`${type} ${path} (${refCount})`);
    log.info(`当前资源总数:${all.length}`);
  }
}
