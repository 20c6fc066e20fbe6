/*
 * Takes a phone app from the question whether there is a newer version to the installed files, and
 * turns the update manager's events into the callbacks of `HotOptions`. `init` creates the
 * manager, so it has to come before `checkUpdate` and `hotUpdate`; both attach `onEvent` and note
 * in `_state` which phase is running. While checking, the manager hands both versions to
 * `onVersions`, whose result tells it which one is newer. A failure or "finished" detaches the
 * listener, so that nothing is reported after the outcome.
 */
import { host, log, md5, reportError, storage } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import {
  type ManifestEntry,
  staysInFolder,
  type UpdateCode,
  type UpdateEvent,
  type UpdateManager,
  type UpdateSetup,
} from './updateManager.ts';

export type HotOptions = {
  OnVersionInfo(local: string, remote: string): void;
  OnNeedToUpdate(event: UpdateEvent): void;
  OnNoNeedToUpdate(code: UpdateCode): void;
  OnUpdateFailed(code: UpdateCode, mayEnter: boolean): void;
  OnUpdateSucceed(): void;
  OnUpdateProgress(event: UpdateEvent): void;
};

enum State {
  None,
  Check,
  Update,
}

/** The app reads this key at its start, so that it looks into the downloaded folder first. */
const SEARCH_PATHS = 'HotUpdateSearchPaths';

const searchPaths = () => (host.call('getSearchPaths') as string[] | undefined) ?? [];

/** Below 0 when the second is newer. */
export function compareVersions(a: string, b: string): number {
  // Parts are compared as numbers: "1.2" against "1.10" gives 2 - 10 = -8, where a comparison of
  // strings would put "1.10" first. `parseInt` reads "2rc" as 2, and a part without leading digits
  // counts as 0.
  const [ours, theirs] = [a, b].map((version) => version.split('.').map((part) => Number.parseInt(part, 10) || 0));
  const difference = ours.map((part, i) => part - (theirs[i] ?? 0)).find(Boolean);
  // Reached without a difference when all of our parts match. A longer remote version then counts
  // as newer: "1.0" against "1.0.1" gives -1.
  return difference ?? (theirs.length > ours.length ? -1 : 0);
}

/**
 * The path is judged first, so a refused one costs no digest. For a compressed file the content
 * has to be the compressed bytes, since the manifest's digest is taken of those.
 */
const verify = (content: Uint8Array, entry: ManifestEntry) => staysInFolder(entry.path) && md5(content) === entry.md5;

/** Drives the phone app's update manager, and tells what comes of it. */
export class Hot {
  static readonly State = State;

  private _assetsMgr: UpdateManager | undefined;
  private _options: HotOptions | undefined;
  private _state = State.None;
  private storagePath = '';

  init(manifestUrl: string, options: HotOptions) {
    if (!GameCore.isNative) return;
    this._options = options;
    // A second call replaces the callbacks but keeps the manager, along with any listener it has.
    if (this._assetsMgr) return;
    this.showSearchPath();
    // The folder's name is appended as it is, so the writable path has to end with its own slash.
    this.storagePath = `${host.call('getWritablePath') ?? '/'}hotupdate_storage`;
    log.info(`[HotUpdate] manifest 内容 ${JSON.stringify(manifestUrl)}`);
    const setup: UpdateSetup = {
      manifestUrl,
      storagePath: this.storagePath,
      compareVersions: (local, remote) => this.onVersions(local, remote),
      verify,
    };
    this._assetsMgr = host.call('createUpdateManager', setup) as UpdateManager | undefined;
  }

  /** Asks whether there is a newer version. False when the check can't start: then no outcome follows. */
  checkUpdate(): boolean {
    if (this._assetsMgr && !this._assetsMgr.isReady) {
      log.info('加载本地 manifest 失败 ...');
      return false;
    }
    // The listener and the state are set before the call, so an event sent from within
    // `checkUpdate` is not lost.
    const manager = this.listenIn(State.Check);
    try {
      manager?.checkUpdate();
      return !!manager;
    } catch (error) {
      reportError('check for an update', error);
      return false;
    }
  }

  hotUpdate() {
    const manager = this.listenIn(State.Update);
    if (!manager) return;
    log.info('HotUpdate 开始热更');
    try {
      manager.update();
    } catch (error) {
      reportError('start of the update', error);
      // A start that throws takes the same way as a failure that the manager reports, so the
      // caller gets its `OnUpdateFailed` here too.
      this.onEvent({ code: 'updateBroken' }, manager);
    }
  }

  showSearchPath() {
    log.info('========================搜索路径========================');
    for (const [i, path] of searchPaths().entries()) log.info(`[${i}]: ${path}`);
    log.info('======================================================');
  }

  clearHotUpdateStorage() {
    if (this.storagePath) host.call('removeDirectory', this.storagePath);
  }

  private listenIn(state: State): UpdateManager | undefined {
    const manager = this._assetsMgr;
    if (!manager) return void log.info('请先初始化');
    manager.onEvent = (event) => this.onEvent(event, manager);
    this._state = state;
    return manager;
  }

  private onVersions(local: string, remote: string): number {
    log.info(`客户端版本: ${local}, 当前最新版本: ${remote}`);
    // Notes the version in use. After a successful update the view overwrites it with the remote
    // one.
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.VERSION, local);
    this._options?.OnVersionInfo(local, remote);
    return compareVersions(local, remote);
  }

  private onEvent(event: UpdateEvent, manager: UpdateManager) {
    const { code, message = '' } = event;
    log.info(`HotUpdate Code: ${code} ${message}`.trim());
    switch (code) {
      case 'upToDate':
        return this._options?.OnNoNeedToUpdate(code);
      case 'newVersion':
        return this._options?.OnNeedToUpdate(event);
      case 'progress':
        // Progress that arrives during the check is dropped, as it doesn't belong to the download
        // that the player is shown.
        if (this._state === State.Update) this._options?.OnUpdateProgress(event);
        return;
      case 'fileUpdated':
        return;
      case 'finished':
        return this.finish(manager);
      default:
        manager.onEvent = undefined;
        // Without a manifest to compare, the installed files are as good as any.
        this._options?.OnUpdateFailed(code, code === 'manifestNotDownloaded' || code === 'noLocalManifest');
    }
  }

  private finish(manager: UpdateManager) {
    manager.onEvent = undefined;
    const paths = [...searchPaths()];
    // Each new folder goes to the front, so the manager's last one is searched first: "old" with
    // "a", "old", "b" becomes "b", "a", "old". Known folders keep their place and are not doubled.
    for (const path of manager.searchPaths) if (!paths.includes(path)) paths.unshift(path);
    storage.set(SEARCH_PATHS, JSON.stringify(paths));
    host.call('setSearchPaths', paths);
    this._options?.OnUpdateSucceed();
  }
}
