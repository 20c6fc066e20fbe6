// Nothing in the game uses this.
import { type Asset, type AssetStore, type AssetType, type Done, getBundle, loadBundle, removeBundle } from '#engine';

/** A bundle that can't be loaded is named in the log, and the work is left undone. */
const inBundle = (name: string, work: (bundle: AssetStore) => void) =>
  loadBundle(name, (_, bundle) => bundle && work(bundle));

/** Works with further bundles by their names. */
export class ABMgr {
  private static made: ABMgr | undefined;
  static getInstance(): ABMgr {
    ABMgr.made ??= new ABMgr();
    return ABMgr.made;
  }

  readonly getBundle = getBundle;
  readonly removeBundle = removeBundle;
  readonly loadBundle = loadBundle;
  loadBundleByHash(name: string, hash: string, done?: Done<AssetStore>) {
    loadBundle(name, done, hash);
  }

  loadRes(name: string, paths: string | readonly string[], type?: AssetType, done?: Done<Asset | Asset[]>) {
    inBundle(name, (bundle) => bundle.load(paths as string, type, undefined, done));
  }
  loadDirRes(name: string, folder: string, type?: AssetType, done?: Done<Asset[]>) {
    inBundle(name, (bundle) => bundle.loadDir(folder, type, undefined, done));
  }
  loadScene(name: string, scene: string, done?: Done<Asset | Asset[]>) {
    this.loadRes(name, `scenes/${scene}`, 'prefab', done);
  }
  // Loading does nothing that could be left for later.
  readonly preloadRes = this.loadRes;
  readonly preloadDirRes = this.loadDirRes;
  readonly preloadDir = this.loadDirRes;

  relaseAllBundle(name: string) {
    getBundle(name)?.releaseDir('');
  }
  relaseBundleRes(name: string, path: string, type?: AssetType) {
    getBundle(name)?.release(path, type);
  }
}
