/*
 * Runs the workshop window as four tabs over two views that are never shown together: the first
 * three share the row of heroes, the last shows the permission. Opening the window subscribes to
 * its events and then fills the tabs; from there each tab change picks the view. The permission
 * text is built from the shared base info whenever its tab is chosen, or when the design score
 * item calls back while it is open.
 */
import type { Label, Node } from '#engine';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The workshop itself: the heroes who can be designed, what the player has designed and voted for, and his permission. */
export class WorkShopWin extends BaseWindow {
  tabGroup!: TabGroup;
  /** The frame through which the row of heroes is seen. */
  heroNode!: Node;
  heroContent!: Node;
  tabImg!: RuntimeImg;
  btnPrev!: Node;
  btnNext!: Node;
  btnVote!: Node;
  noflagNode!: Node;
  promptLabel!: Label;
  applyNode!: Node;
  applyLabel!: Label;
  applyPromptNode!: Node;
  applyBtn!: Node;

  readonly TAB_1 = 1;
  readonly TAB_2 = 2;
  readonly TAB_3 = 3;
  readonly TAB_4 = 4;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemTypes = [BannerItemType.workshopScoreDesign, BannerItemType.workshopScoreVip];

  override show() {
    GameCore.onBannerItem(BannerItemType.workshopScoreDesign, this.onBaseInfo, this);
    // Subscribed before init, so that a change raised while the tabs are being filled would not be
    // missed.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    const { workshop_tab_1, workshop_tab_2, workshop_tab_3, workshop_tab_4 } = words_ch;
    const labels = [workshop_tab_1, workshop_tab_2, workshop_tab_3, workshop_tab_4];
    // Values start at 1 to match the TAB constants: index 3 gives 4, which is TAB_4. Reordering
    // the labels would therefore move the permission view to another label.
    this.tabGroup.init(labels.map((label, i) => ({ label, value: i + 1 })));
  }

  clickShowVote() {
    WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide);
  }
  clickHelp() {
    WinMgr.showWin(WinMgr.workhelpWin, WinMgr.Hide);
  }
  clickPrev() {}
  clickNext() {}

  /** The only way out of the scene. */
  override onClose(withSound?: unknown) {
    super.onClose(withSound);
    GameCore.gotoLobby();
  }

  private onTabChanged(tab: number) {
    this.noflagNode.active = false;
    const isPermission = tab === this.TAB_4;
    this.applyNode.active = isPermission;
    this.heroNode.active = !isPermission;
    // The permission tab stops here and loads no image; tab 2, say, goes on to load
    // workshop/workshop_tab_2.
    if (isPermission) return this.showPermission();
    this.btnVote.active = true;
    this.tabImg.load(`workshop/workshop_tab_${tab}`);
  }

  private onBaseInfo() {
    // Other tabs can ignore the call, as showPermission reads the base info afresh when its tab is
    // chosen.
    if (this.tabGroup.selectedValue === this.TAB_4) this.showPermission();
  }
  private showPermission() {
    // Without base info the status counts as 0, which hides the label below.
    const status = WorkShopDataMgr.instance.baseInfo?.permission_status ?? 0;
    this.applyBtn.active = false;
    this.applyPromptNode.active = true;
    this.applyLabel.node.active = status > 0;
    this.applyLabel.text = findWord(`herodesign_permission_statu${status}`);
  }
}
