// Nothing in the game uses this.
import { type Asset, log } from '#engine';
import { ResUtil } from '../res/resUtil.ts';

const COUNTED = ['addRef', 'decRef'] as const;

/** For developers: tells from where the references to some assets are taken and dropped. */
export class ResLeakChecker {
  resFilter: ((asset: Asset) => boolean) | undefined;

  private isChecking = false;
  /** By asset: how often each call stack has changed its count. */
  private readonly traces = new Map<Asset, Map<string, number>>();

  startCheck() {
    this.isChecking = true;
  }
  stopCheck() {
    this.isChecking = false;
  }
  checkFilter(asset: Asset): boolean {
    return this.isChecking && (this.resFilter?.(asset) ?? true);
  }
  getTraceAssets(): Set<Asset> {
    return new Set(this.traces.keys());
  }

  /** Keeps the asset loaded while it is traced. */
  traceAsset(asset: Asset) {
    if (!this.checkFilter(asset) || this.traces.has(asset)) return;
    asset.addRef();
    const counts = new Map<string, number>();
    this.traces.set(asset, counts);
    for (const name of COUNTED) {
      const original = asset[name];
      asset[name] = () => {
        const stack = ResUtil.getCallStack(1);
        counts.set(stack, (counts.get(stack) ?? 0) + 1);
        original.call(asset);
      };
    }
  }

  untraceAsset(asset: Asset) {
    if (!this.traces.delete(asset)) return;
    for (const name of COUNTED) Reflect.deleteProperty(asset, name);
    asset.decRef();
  }

  reset() {
    for (const asset of this.getTraceAssets()) this.untraceAsset(asset);
  }

  dump() {
    for (const counts of this.traces.values()) for (const [stack, count] of counts) log.info(`${count} : ${stack}`);
  }
}
