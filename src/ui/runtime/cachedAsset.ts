import type { AssetType, AssetTypes, Component, Progress } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

/** What a view takes from the scene's cache, one asset at a time. Only the last one asked for ever arrives. */
export class CachedAsset<Type extends AssetType> {
  /** The load whose answer is still wanted. */
  private wanted: object | undefined;
  /** The path on which this view took its latest reference. */
  private held: string | undefined;

  constructor(
    private readonly view: Component,
    private readonly type: Type,
  ) {}

  get isLoading(): boolean {
    return !!this.wanted;
  }

  /** Answers inside the call if the asset is cached, with none if it can't be loaded, never after the view's end. */
  ask(path: string, done: (asset: AssetTypes[Type] | undefined) => void, progress?: Progress) {
    this.cancel();
    if (GameCore.hasRef(path)) {
      this.held = path;
      return done(GameCore.getRes(path) as AssetTypes[Type]);
    }
    const load = {};
    this.wanted = load;
    const isWanted = () => this.wanted === load && !this.view.life.over;
    const onProgress: Progress = (finished, total) => isWanted() && progress?.(finished, total);
    GameCore.res.load<Type>(path, this.type, onProgress, (_: unknown, asset?: AssetTypes[Type]) => {
      if (!isWanted()) {
        // Only what has been counted is ever released.
        asset?.addRef();
        asset?.decRef();
        return;
      }
      this.cancel();
      if (asset) {
        this.held = path;
        GameCore.addResRef(path, asset);
      }
      done(asset);
    });
  }

  cancel() {
    this.wanted = undefined;
  }

  /** Gives the latest reference back now. Others stay until the scene empties its cache. */
  release() {
    if (this.held) GameCore.delResRef(this.held);
    this.held = undefined;
  }
}
