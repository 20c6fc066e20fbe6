import { device } from '../core/device.ts';
import { guarded, log } from '../core/log.ts';
import type { Asset, AssetType, AssetTypes } from './asset.ts';

export type AssetKey = { type: AssetType; path: string };

/** Finds and reads assets: the page's files, what a test supplies, stand-ins. The first source that has one serves it. */
export type AssetSource = {
  has(type: AssetType, path: string): boolean;
  /** What lies below a folder. */
  list(folder: string): AssetKey[];
  read(type: AssetType, path: string): Promise<Asset> | Asset;
};

type Progress = (finished: number, total: number) => void;
type Done<T> = (error: Error | undefined, asset: T | undefined) => void;

/** Everything loaded, by type and path. */
class AssetStore {
  private sources: AssetSource[] = [];
  private loaded = new Map<string, Asset>();

  addSource(source: AssetSource) {
    this.sources.push(source);
  }

  /** What is loaded, at once; never loads. "x" and "x/spriteFrame" are the same picture. */
  get<T extends AssetType>(path: string, type: T): AssetTypes[T] | undefined {
    return this.loaded.get(`${type}:${path}`) as AssetTypes[T] | undefined;
  }

  /** Loads one asset. `done` is never called inside the call and always comes. */
  load<T extends AssetType>(path: string, type: T, progress?: Progress, done?: Done<AssetTypes[T]>) {
    const answer = (error: Error | undefined, asset: Asset | undefined) =>
      device.setTimer(() => {
        progress?.(1, 1);
        if (done) guarded(`loaded "${path}"`, done, undefined, error, asset as AssetTypes[T] | undefined);
      }, 0);
    const there = this.get(path, type);
    if (there) return void answer(undefined, there);
    const source = this.sources.find((s) => s.has(type, path));
    if (!source) {
      log.error(`there is no ${type} "${path}"`);
      return void answer(new Error(`there is no ${type} "${path}"`), undefined);
    }
    Promise.resolve()
      .then(() => source.read(type, path))
      .then(
        (asset) => {
          this.loaded.set(`${type}:${path}`, asset);
          answer(undefined, asset);
        },
        (error) => answer(error instanceof Error ? error : new Error(String(error)), undefined),
      );
  }
}

export const assets = new AssetStore();
