/*
 * Shows how an update goes and decides whether the game is entered, the app restarted or ended.
 * `init` starts the check through `Hot`; from then on the callbacks made in `options` drive the
 * labels, the bar and the dialog. When no check starts, `init` enters the game itself, so the
 * launch doesn't wait for an event that won't come. The same label and bar serve `loadResProgress`
 * afterwards.
 */
import { Component, host, type Label, type ProgressBar } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ConfirmHotWin } from './confirmHotWin.ts';
import { Hot, type HotOptions } from './hot.ts';

/**
 * A missing size counts as 0 and gives "0.0"; 1048576 bytes give "1.0".
 */
const megabytes = (bytes = 0) => (bytes / 1024 / 1024).toFixed(1);

/** The launch scene's display: first of a phone's update, then of the loading. */
export class HotUpdateView extends Component {
  /** Where the app's package has its manifest. */
  manifest = 'project.manifest';
  isHotUpdate = true;
  versionLabel!: Label;
  updateProgress!: ProgressBar;
  lbHotDesc!: Label;
  lbProgress!: Label;
  tipsDialog!: ConfirmHotWin;

  private readonly mHot = new Hot();
  /**
   * Replaced by the remote version during the check, and stored once the update has succeeded.
   */
  private _severVersion = '1.0.0.0';
  private mFinshHotUpdateCb: ((view: HotUpdateView) => void) | undefined;

  /** Looks for an update; `mayStart` comes unless the app has to end or to restart. */
  init(mayStart: (view: HotUpdateView) => void) {
    this.mFinshHotUpdateCb = mayStart;
    this.versionLabel.text = '';
    this.updateProgress.progress = 0;
    this.tipsDialog.node.active = false;
    // Has to precede `checkUpdate`, which needs the manager and the callbacks that are handed over
    // here.
    this.mHot.init(this.manifest, this.options());
    const isChecking = this.isHotUpdate && GameCore.isNative && this.manifest && this.mHot.checkUpdate();
    // An update that is switched off, a platform without one, an empty manifest path and a check
    // that can't start all end here. Otherwise the callbacks decide.
    if (!isChecking) this.enterGame();
  }

  /** How much of the game's own files is loaded, from 0 to 1. */
  loadResProgress(share: number) {
    this.lbHotDesc.text = words_ch.loadResDesc;
    this.updateProgress.progress = share;
    this.showPercent(share);
  }

  /** Ends the app. */
  btnRestart() {
    host.call('exit');
  }

  private options(): HotOptions {
    return {
      OnVersionInfo: (local, remote) => {
        this.versionLabel.text = `${words_ch.HotUpdateView5}${local}, ${words_ch.HotUpdateView8}${remote}`;
        this._severVersion = remote;
      },
      OnUpdateProgress: ({ downloadedBytes = 0, totalBytes }) => {
        // Without a total the share is 0, as a division would give NaN or Infinity.
        const share = totalBytes ? downloadedBytes / totalBytes : 0;
        const sizes = [megabytes(downloadedBytes), megabytes(totalBytes)];
        this.lbHotDesc.text = StringUtils.Format(words_ch.hotUpdateProgress, sizes);
        this.updateProgress.progress = Number(share.toFixed(2));
        this.showPercent(share);
      },
      OnNeedToUpdate: ({ totalBytes }) => {
        this.lbHotDesc.text = StringUtils.Format(words_ch.hotUpdateLab, megabytes(totalBytes));
        this.mHot.hotUpdate();
      },
      OnNoNeedToUpdate: () => {
        this.lbHotDesc.text = words_ch.hotNotUpdate;
        this.enterGame();
      },
      OnUpdateFailed: (_, mayEnter) => {
        this.lbHotDesc.text = words_ch.hotUpdateFaild;
        // Without permission to enter, the one answer ends the app.
        this.tell(words_ch.HotUpdateView6, () => (mayEnter ? this.enterGame() : this.btnRestart()));
      },
      OnUpdateSucceed: () => {
        this.lbHotDesc.text = words_ch.hotUpdateSuccess;
        this.showPercent(1);
        // Stored before the dialog opens, because the files are already installed and the restart
        // waits for the player.
        LocalDataMgr.setStrogeValueByKey(LocalDataMgr.VERSION, this._severVersion);
        this.tell(words_ch.HotUpdateView7, () => host.call('restart'));
      },
    };
  }

  private showPercent(share: number) {
    // Rounded up, so the first bytes already show 1%.
    this.lbProgress.text = `${Math.ceil(100 * share)}%`;
  }

  private tell(outcome: string, callback: () => void) {
    // No cancel answer is passed, so the dialog's cross has the same effect as its button.
    this.tipsDialog.show(outcome, { btnName: words_ch.confirm, callback });
  }

  private enterGame() {
    // Entering is followed by the loading, which reports on this bar.
    this.updateProgress.node.active = true;
    this.mFinshHotUpdateCb?.(this);
  }
}
