import {
  ASSET_TYPES,
  type Asset,
  type AssetStore,
  type AssetType,
  type AssetTypes,
  assets,
  type Done,
  getBundle,
  loadBundle,
  loadRemote,
  log,
  type Progress,
  removeBundle,
} from '#engine';

type Paths = string | readonly string[];
type Loaded<P, T extends AssetType> = P extends string ? AssetTypes[T] : AssetTypes[T][];

/** All that may follow the paths of a request. */
type Rest<T, Result> =
  | [type?: T, progress?: Progress, done?: Done<Result>]
  | [typeOrProgress: T | Progress, done: Done<Result>]
  | [done: Done<Result>];

type Request = { bundle: string; paths: string; type?: AssetType; progress?: Progress; done?: Done<unknown> };

const isType = (value: unknown): value is AssetType => ASSET_TYPES.includes(value as AssetType);

function parseLoadResArgs(args: unknown[]): Request {
  const namesBundle = Array.isArray(args[1]) || (typeof args[1] === 'string' && !isType(args[1]));
  const [bundle, paths, ...rest] = namesBundle ? args : ['', ...args];
  const callbacks = rest.length === 3 ? rest.slice(1) : rest.filter((arg) => typeof arg === 'function');
  return { bundle, paths, type: rest.find(isType), progress: callbacks.at(-2), done: callbacks.at(-1) } as Request;
}

/** At once if the bundle is there. One that can't be loaded is the request's error. */
function inBundle({ bundle, done }: Request, run: (store: AssetStore) => void) {
  const there = getBundle(bundle);
  if (there) run(there);
  else loadBundle(bundle, (error, store) => (store ? run(store) : done?.(error, undefined)));
}

/** Loads assets and finds loaded ones. Without the name of a bundle, "resources" is meant. */
export class ResLoader {
  private static made: ResLoader | undefined;
  static get instance(): ResLoader {
    ResLoader.made ??= new ResLoader();
    return ResLoader.made;
  }

  /** `done` always comes, never inside the call. The first two forms are the usual ones, and type their callbacks. */
  load<T extends AssetType, P extends Paths = string>(paths: P, type: T, done: Done<Loaded<P, T>>): void;
  load<T extends AssetType, P extends Paths = string>(
    paths: P,
    type?: T,
    progress?: Progress,
    done?: Done<Loaded<P, T>>,
  ): void;
  load<T extends AssetType, P extends Paths = string>(paths: P, ...rest: Rest<T, Loaded<P, T>>): void;
  load<T extends AssetType, P extends Paths = string>(bundle: string, paths: P, ...rest: Rest<T, Loaded<P, T>>): void;
  load(...args: unknown[]) {
    const request = parseLoadResArgs(args);
    inBundle(request, (store) => store.load(request.paths, request.type, request.progress, request.done));
  }

  loadDir<T extends AssetType>(folder: string, ...rest: Rest<T, AssetTypes[T][]>): void;
  loadDir<T extends AssetType>(bundle: string, folder: string, ...rest: Rest<T, AssetTypes[T][]>): void;
  loadDir(...args: unknown[]) {
    const request = parseLoadResArgs(args);
    inBundle(request, (store) => store.loadDir(request.paths, request.type, request.progress, request.done));
  }

  /** What fails stands in the log, and gives nothing. */
  loadAsync<T extends AssetType, P extends Paths = string>(paths: P, type?: T): Promise<Loaded<P, T> | undefined>;
  loadAsync<T extends AssetType, P extends Paths = string>(
    bundle: string,
    paths: P,
    type?: T,
  ): Promise<Loaded<P, T> | undefined>;
  loadAsync(...args: unknown[]): Promise<unknown> {
    const { bundle, paths, type } = parseLoadResArgs(args);
    return new Promise((resolve) => {
      const done: Done<Asset> = (error, loaded) => resolve(error ? undefined : loaded);
      this.load(bundle, paths, type, undefined, done);
    });
  }

  /** What is loaded, at once; never loads. */
  get<T extends AssetType = AssetType>(path: string, type?: T, bundle?: string): AssetTypes[T] | undefined {
    return getBundle(bundle)?.get(path, type);
  }

  /** A piece of a card's face: suit, number, mask. */
  getCardRes<T extends AssetType = 'picture'>(name: string, type?: T, bundle?: string): AssetTypes[T] | undefined {
    return this.get(`base/card/${name}`, type, bundle);
  }

  /** Frees an asset at once, whoever still counts it. */
  release(path: string, bundle?: string) {
    getBundle(bundle)?.release(path);
  }

  /** Frees all below a folder at once. With all its assets a bundle goes too, unless it is the game's own. */
  releaseDir(folder: string, bundle?: string) {
    getBundle(bundle)?.releaseDir(folder);
    if (!folder && bundle) removeBundle(bundle);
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
