import { device } from '../core/device.ts';
import { guarded, log, reportError } from '../core/log.ts';
import { ASSET_TYPES, type Asset, type AssetType, type AssetTypes, Picture } from './asset.ts';
import { isBelow, keyOf } from './paths.ts';

export type AssetKey = { type: AssetType; path: string };

/** Finds and reads assets: the game's files, or what a test supplies. The first source that has one serves it. */
export type AssetSource = {
  has(type: AssetType, path: string): boolean;
  /** What lies below a folder. */
  list(folder: string): AssetKey[];
  read(type: AssetType, path: string): Promise<Asset> | Asset;
};

export type Progress = (finished: number, total: number) => void;
/** Gets the first error, if anything failed, and whatever has been loaded. */
export type Done<T> = (error: Error | undefined, loaded: T | undefined) => void;
type AssetRequest = { path: string; type?: AssetType };
type Settled = (error: Error | undefined, asset: Asset | undefined) => void;

/** How many assets that nobody counts any more stay at hand: cards and heroes come back often. */
const KEPT_UNUSED = 200;

const FRAME = '/spriteFrame';

/** "x/spriteFrame" names the picture "x"; without a type any type will do. */
function parse(path: string, type: AssetType | undefined): { path: string; types: readonly AssetType[] } {
  const isFrame = path.endsWith(FRAME);
  const plain = isFrame ? path.slice(0, -FRAME.length) : path;
  if (type) return { path: plain, types: [type] };
  return { path: plain, types: isFrame ? ['picture'] : ASSET_TYPES };
}

function firstOf<T>(types: readonly AssetType[], find: (type: AssetType) => T | undefined): T | undefined {
  for (const type of types) {
    const found = find(type);
    if (found) return found;
  }
  return undefined;
}

/** The assets of one bundle, by type and path. */
export class AssetStore {
  /** Supplies what has no file, or nothing. */
  standIn: ((type: AssetType, path: string) => Asset | undefined) | undefined;

  private sources: AssetSource[] = [];
  private loaded = new Map<string, Asset>();
  private reading = new Map<string, Settled[]>();
  private folders: { folder: string; type: AssetType | undefined }[] = [];
  private unused = new Map<Asset, string>();
  /** Paths that a stand-in must not bring back unasked. */
  private released = new Set<string>();
  private missing = new Set<string>();

  addSource(source: AssetSource) {
    this.sources.push(source);
  }

  /** Whether there is a file for it, loaded or not. */
  hasFile(path: string, type: AssetType): boolean {
    return this.sources.some((source) => source.has(type, path));
  }

  /** Whether a load would find anything, a file or a stand-in: for what may be missing without an error. */
  exists(path: string, type: AssetType): boolean {
    return this.hasFile(path, type) || !!this.askStandIn(type, path);
  }

  /** What is loaded, at once; never loads. Stand-ins below a loaded folder count as loaded. */
  get<T extends AssetType = AssetType>(path: string, type?: T): AssetTypes[T] | undefined {
    const wanted = parse(path, type);
    const found =
      firstOf(wanted.types, (type) => this.loaded.get(keyOf(type, wanted.path))) ??
      firstOf(wanted.types, (type) => this.standInOfFolder(type, wanted.path));
    return found as AssetTypes[T] | undefined;
  }

  /** Everything that is loaded. */
  get all(): Asset[] {
    return [...this.loaded.values()];
  }

  /** Loads one asset or a list. `done` always comes, never inside the call. What fails is logged and stops nothing else. */
  load<T extends AssetType = AssetType>(path: string, type?: T, progress?: Progress, done?: Done<AssetTypes[T]>): void;
  load<T extends AssetType = AssetType>(
    paths: readonly string[],
    type?: T,
    progress?: Progress,
    done?: Done<AssetTypes[T][]>,
  ): void;
  load(paths: string | readonly string[], type?: AssetType, progress?: Progress, done?: Done<never>) {
    const isList = typeof paths !== 'string';
    const wanted = isList ? [...paths] : [paths];
    device.setTimer(() => {
      const requests = wanted.map((path) => ({ path, type }));
      this.loadAll(requests, progress, (error, all) => {
        if (done) guarded(`loaded "${wanted}"`, done as Done<unknown>, undefined, error, isList ? all : all[0]);
      });
    }, 0);
  }

  /** Loads all below a folder. It stays for good, and `get` finds it from then on. */
  loadDir<T extends AssetType = AssetType>(
    folder: string,
    type?: T,
    progress?: Progress,
    done?: Done<AssetTypes[T][]>,
  ) {
    device.setTimer(() => {
      const files = this.sources.flatMap((source) => source.list(folder)).filter((key) => !type || key.type === type);
      this.loadAll(files, progress, (error, all) => {
        for (const asset of all) asset.pinned = true;
        for (const path of this.released) if (isBelow(folder, path)) this.released.delete(path);
        // Windows load theirs whenever they open.
        if (!this.folders.some((f) => f.folder === folder && f.type === type)) this.folders.push({ folder, type });
        if (done) guarded(`loaded folder "${folder}"`, done, undefined, error, all as AssetTypes[T][]);
      });
    }, 0);
  }

  /** Lets an asset go at once, whoever still counts it. */
  release(path: string, type?: AssetType) {
    const wanted = parse(path, type);
    for (const type of wanted.types) this.loaded.delete(keyOf(type, wanted.path));
    this.released.add(wanted.path);
  }

  /** Lets all below a folder go at once. */
  releaseDir(folder: string) {
    this.folders = this.folders.filter((f) => f.folder !== folder && !isBelow(folder, f.folder));
    for (const [key, { type }] of [...this.loaded]) {
      const path = key.slice(type.length + 1);
      if (isBelow(folder, path)) this.release(path, type);
    }
  }

  /** For tests: a store without sources, in which nothing was ever loaded. */
  reset() {
    Object.assign(this, new AssetStore());
  }

  private loadAll(
    requests: AssetRequest[],
    progress: Progress | undefined,
    done: (error: Error | undefined, all: Asset[]) => void,
  ) {
    const all: (Asset | undefined)[] = [];
    let firstError: Error | undefined;
    let finished = 0;
    const finish = () =>
      done(
        firstError,
        all.filter((asset) => asset !== undefined),
      );
    if (!requests.length) return finish();
    requests.forEach((request, i) => {
      this.loadOne(request, (error, asset) => {
        firstError ??= error;
        all[i] = asset;
        finished++;
        if (progress) guarded('progress of loading', progress, undefined, finished, requests.length);
        if (finished === requests.length) finish();
      });
    });
  }

  private loadOne(request: AssetRequest, settled: Settled) {
    const there = this.get(request.path, request.type);
    if (there) return settled(undefined, there);
    const { path, types } = parse(request.path, request.type);
    for (const type of types) {
      const source = this.sources.find((s) => s.has(type, path));
      if (source) return this.read(source, type, path, settled);
    }
    const standIn = firstOf(types, (type) => this.makeStandIn(type, path));
    if (standIn) return settled(undefined, standIn);
    const message = `there is no ${request.type ?? 'asset'} "${request.path}"`;
    if (!this.missing.has(message)) log.error(message);
    this.missing.add(message);
    settled(new Error(message), undefined);
  }

  /** Those who ask for the same asset meanwhile wait for the same reading. */
  private read(source: AssetSource, type: AssetType, path: string, settled: Settled) {
    const key = keyOf(type, path);
    const underWay = this.reading.get(key);
    if (underWay) return void underWay.push(settled);
    const waiting = [settled];
    this.reading.set(key, waiting);
    const finish: Settled = (error, asset) => {
      this.reading.delete(key);
      if (asset instanceof Picture) this.measureByStandIn(asset);
      if (asset) this.keep(key, asset);
      else log.error(`${type} "${path}" can't be loaded: ${error?.message}`, error);
      for (const tell of waiting) tell(error, asset);
    };
    const fail = (error: unknown) => finish(error instanceof Error ? error : new Error(String(error)), undefined);
    try {
      const asset = source.read(type, path);
      if (asset instanceof Promise) asset.then((asset) => finish(undefined, asset), fail);
      else finish(undefined, asset);
    } catch (error) {
      fail(error);
    }
  }

  private standInOfFolder(type: AssetType, path: string): Asset | undefined {
    if (!this.standIn || this.released.has(path)) return undefined;
    if (!this.folders.some((f) => (!f.type || f.type === type) && isBelow(f.folder, path))) return undefined;
    if (this.hasFile(path, type)) return undefined;
    const asset = this.makeStandIn(type, path);
    if (asset) asset.pinned = true;
    return asset;
  }

  /**
   * A file doesn't say how large it is meant, nor which corners keep their size when it is stretched: its stand-in knows.
   * So it may have more pixels, for screens that show them.
   */
  private measureByStandIn(picture: Picture) {
    const drawn = this.askStandIn('picture', picture.path);
    if (!(drawn instanceof Picture)) return;
    picture.slice ??= drawn.slice;
    picture.height *= drawn.width / picture.width;
    picture.width = drawn.width;
  }

  private makeStandIn(type: AssetType, path: string): Asset | undefined {
    const asset = this.askStandIn(type, path);
    if (asset) this.keep(keyOf(type, path), asset);
    return asset;
  }

  private askStandIn(type: AssetType, path: string): Asset | undefined {
    try {
      return this.standIn?.(type, path);
    } catch (error) {
      reportError(`stand-in for ${type} "${path}"`, error);
      return undefined;
    }
  }

  private keep(key: string, asset: Asset) {
    this.loaded.set(key, asset);
    asset.onUnused = () => this.noteUnused(key, asset);
  }

  /** When too many are unused, the one that has been so for longest goes. */
  private noteUnused(key: string, asset: Asset) {
    this.unused.delete(asset);
    this.unused.set(asset, key);
    if (this.unused.size <= KEPT_UNUSED) return;
    const [[oldest, oldestKey]] = this.unused;
    this.unused.delete(oldest);
    if (!oldest.refCount && !oldest.pinned && this.loaded.get(oldestKey) === oldest) this.loaded.delete(oldestKey);
  }
}

/** The bundle "resources": what the game itself brings. */
export const assets = new AssetStore();
