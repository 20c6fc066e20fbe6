import { type Asset, Component, hold } from '#engine';
import { ResLoader } from './resLoader.ts';

/** Keeps assets loaded for as long as its node lives. */
export class ResKeeper extends Component {
  readonly resCache = new Set<Asset>();

  get load(): ResLoader['load'] {
    return ResLoader.instance.load.bind(ResLoader.instance);
  }

  /** The same asset again counts once. */
  cacheAsset(asset: Asset) {
    // Not by `onDestroy`, which a node that was never shown doesn't get.
    if (this.resCache.has(asset) || !hold(this, { release: () => this.releaseAssets() })) return;
    asset.addRef();
    this.resCache.add(asset);
  }

  releaseAssets() {
    for (const asset of this.resCache) asset.decRef();
    this.resCache.clear();
  }
}
