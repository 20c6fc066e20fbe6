/*
 * Shows a tab's description and its two films, and plays them in an endless turn. A change of tab
 * empties the queue, gives both items their new films and queues a round; pressing an item's
 * button empties the queue for good, until another tab is opened.
 */
import type { Label } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { VideoPlayerCtrl } from '#src/shell/media/videoPlayerCtrl.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';
import { findWord } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { GuideBookItem } from './guideBookItem.ts';

const TABS = [1, 2, 3, 4];

/** The handbook: two films about each part of the game, which play in turn until the player chooses one. */
export class GuideBookWin extends BaseWindow {
  tabGroup!: TabGroup;
  lbContent!: Label;
  guideBookItem!: GuideBookItem;
  guideBookItem1!: GuideBookItem;
  ctrl!: VideoPlayerCtrl;

  override isFullScreen = true;
  override isBlur = true;
  override hideBanner = true;

  private _selectedIndex = -1;
  private readonly taskAuto = new TaskQueueAuto();

  override show() {
    AudioMgr.inst.playUIOpen();
  }
  override start() {
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(TABS.map((value) => ({ label: findWord(`guide_tab_${value}`) ?? '', value })));
  }
  override onDestroy() {
    super.onDestroy();
    this.taskAuto.clearTask();
  }

  clickPlay(_event: unknown, item: string) {
    this.taskAuto.clearTask();
    const [chosen, other] =
      item === '1' ? [this.guideBookItem, this.guideBookItem1] : [this.guideBookItem1, this.guideBookItem];
    // Comes first because both items share one player: stopping the other afterwards would stop
    // the chosen film as well.
    other.stop();
    chosen.clickPlay();
  }

  private onTabChanged(value: number) {
    // Tapping the open tab again must not restart its films.
    if (value === this._selectedIndex) return;
    this._selectedIndex = value;
    this.lbContent.text = findWord(`guide_desc_${value}`);
    this.taskAuto.clearTask();
    for (const [i, item] of [this.guideBookItem, this.guideBookItem1].entries()) {
      // Tab 1 has films 1 and 2, tab 4 has films 7 and 8.
      item.init(2 * value - 1 + i, this.ctrl);
      item.stop();
    }
    this.playMedia();
  }

  /** One after the other, again and again. */
  private playMedia() {
    this.taskAuto.pushTask((done) => this.guideBookItem.play(done));
    this.taskAuto.pushTask((done) => this.guideBookItem1.play(done));
    // Queues the next round only once both films are over, so the queue grows by one round at a
    // time.
    this.taskAuto.pushTask((done) => {
      this.playMedia();
      done();
    });
  }
}
