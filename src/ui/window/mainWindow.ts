import { assets } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { WindowPaths } from './windowPaths.ts';
import { WinMgr } from './winMgr.ts';

type Hub = typeof WindowPaths.AdventureWin | typeof WindowPaths.WorkshopWin;

/** The window that all of a scene is reached from, and the only way out of it. */
export class MainWindow {
  private isShown = false;
  private wasEmpty = false;

  constructor(private readonly path: Hub) {}

  open() {
    if (!assets.get(this.path, 'prefab')) return GameCore.sendToLobby(words_ch.scene_loadFailed);
    this.isShown = true;
    WinMgr.showWin(this.path, WinMgr.Hide);
  }

  /** For each step of the scene: whoever joins a team loses all windows. */
  keepOpen() {
    const isEmpty = this.isShown && !WinMgr.hasPopup && !GameCore.isLoadingScene;
    if (isEmpty && this.wasEmpty) this.open();
    this.wasEmpty = isEmpty;
  }
}
