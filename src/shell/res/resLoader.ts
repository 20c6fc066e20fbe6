import {
  ASSET_TYPES,
  type AssetStore,
  type AssetType,
  type AssetTypes,
  type Done,
  getBundle,
  loadBundle,
  type Progress,
  removeBundle,
} from '#engine';
import { SpareResLoader } from '../spare/resLoader.ts';

export type Paths = string | readonly string[];
export type Loaded<P, T extends AssetType> = P extends string ? AssetTypes[T] : AssetTypes[T][];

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
export class ResLoader extends SpareResLoader {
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

  /** What is loaded, at once; never loads. */
  get<T extends AssetType = AssetType>(path: string, type?: T, bundle?: string): AssetTypes[T] | undefined {
    return getBundle(bundle)?.get(path, type);
  }

  /** A piece of a card's face: suit, number, mask. */
  getCardRes<T extends AssetType = 'picture'>(name: string, type?: T, bundle?: string): AssetTypes[T] | undefined {
    return this.get(`base/card/${name}`, type, bundle);
  }

  /** Frees all below a folder at once. With all its assets a bundle goes too, unless it is the game's own. */
  releaseDir(folder: string, bundle?: string) {
    getBundle(bundle)?.releaseDir(folder);
    if (!folder && bundle) removeBundle(bundle);
  }
}
