/*
 * Shows the places of one ladder and season in a list on a sliding panel. `show` stores the two
 * ids and subscribes to changes; `start`, which needs the window's sizes, slides the panel in and
 * fills the list from slotsOf. A change rebuilds the list at once when the window is visible, else
 * it leaves a flag that onEnable acts on. Closing slides the panel out and calls handleClose at
 * the end.
 */
import { Change, type Node, stopTweensOf, tween } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { LadderBuildItem } from './ladderBuildItem.ts';
import { slotsOf } from './ladderSlots.ts';

const SLIDE_SECONDS = 0.3;

/** The decks of one ladder and season, on a panel that slides in from the right. */
export class LadderDecksWin extends BaseWindow {
  /** The screen beside a notch. */
  panel!: Node;
  /** Hangs at its left edge. */
  content!: Node;
  ctrl!: ListViewCtrl;

  override isBlur = true;
  override hideBanner = true;

  private seasonId = 0;
  private ladderType = 0;
  /** The decks have changed while an editor covered them. */
  private isOutdated = false;
  /**
   * Set by onClose and not taken back: from then on a change of size or decks no longer moves the
   * panel.
   */
  private isSlidingOut = false;

  override show(seasonId: number, ladderType: number) {
    this.seasonId = seasonId;
    this.ladderType = ladderType;
    AudioMgr.inst.playUIOpen();
    GameCore.on(GameCore.NOTIFY_UPDATE_LADDER_DECK, this.onDecksChange, this);
    GameCore.onDataRestored(this.onDecksChange, this);
  }

  // Not in `show`: the panel's places follow from the window's size.
  override start() {
    this.content.x = this.outside;
    tween(this.content).to(SLIDE_SECONDS, { x: this.inside }, { easing: 'sineOut' }).start();
    // A phone that is unfolded would lose its right side.
    this.panel.watch(Change.size, () => this.isSlidingOut || this.settle());
    this.initView();
  }
  override onEnable() {
    super.onEnable();
    if (this.isOutdated) this.initView();
  }
  override onDestroy() {
    stopTweensOf(this.content);
    super.onDestroy();
  }

  override onClose(withSound?: unknown) {
    if (this.isSlidingOut) return;
    this.isSlidingOut = true;
    this.refuseInput();
    if (withSound) AudioMgr.inst.playClick();
    // A slide in that still runs would go on writing x against the slide out.
    stopTweensOf(this.content);
    tween(this.content)
      .to(SLIDE_SECONDS, { x: this.outside }, { easing: 'sineOut' })
      .call(() => {
        this.content.active = false;
        this.handleClose();
      })
      .start();
  }

  showHeroes() {
    WinMgr.showWin(WinMgr.LadderHeroWin, WinMgr.None, this.ladderType, this.seasonId);
  }

  /**
   * x counts from the middle and the content hangs at its left edge: in a window 1000 wide it
   * starts at 500, just out of sight.
   */
  private get outside(): number {
    return Math.floor(this.node.width / 2);
  }
  /**
   * With a panel of 900 and a content of 400 this gives 50, so the content's right edge meets the
   * panel's at 450.
   */
  private get inside(): number {
    return Math.floor(this.panel.width / 2) - this.content.width;
  }

  private onDecksChange() {
    // Noted before the check, so that a covered window still catches up in onEnable.
    this.isOutdated = true;
    if (!this.node.activeInTree || this.isSlidingOut) return;
    this.settle();
    this.initView();
  }

  private settle() {
    stopTweensOf(this.content);
    this.content.x = this.inside;
  }

  private initView() {
    this.isOutdated = false;
    this.ctrl.removeAllItems(false);
    const record = UserDataMgr.ladderData.getLadderData(this.seasonId, this.ladderType);
    // The list has been cleared by now, so without a record it stays empty.
    if (!record) return;
    this.ctrl.fillInSlices(slotsOf(record), ({ deck, isLocked, rank }) => {
      const slot = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderBuildItem')?.component(LadderBuildItem);
      if (!slot) return;
      this.ctrl.addItem(slot.node);
      slot.init(deck, record, isLocked, rank);
    });
  }
}
