import { Change, type Node } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { slideIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ModeCard } from './modeCard.ts';

/** The first step to a matched game: a picture for each mode of a filter, and the ways into custom rooms. */
export class ModeSelectWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  createNode!: Node;
  findNode!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  /** The cards in the list's order, each with the place at which it rests. */
  private readonly modeItems: { node: Node; x: number }[] = [];

  override show(filter: ModeFilterType) {
    AudioMgr.inst.playUIOpen();
    this.createNode.active = this.findNode.active = filter === ModeFilterType.COMMMON;
    this.initModesView(filter);
  }

  override onLoad() {
    // The cards stay in the middle of a screen that changes its size.
    this.ctrl.scrollView.node.watch(Change.size, () => this.ctrl.resizeContent());
  }

  override onEnable() {
    super.onEnable();
    for (const { node } of this.modeItems) node.opacity = 0;
    this.scheduleOnce(this.playEntryAnimation);
  }

  onCreateTable() {
    WinMgr.showWin(WinMgr.CREATE_TABLE, WinMgr.None);
  }
  onFindTable() {
    WinMgr.showTableSearch();
  }

  private initModesView(filter: ModeFilterType) {
    for (const modeId of ModeDataMgr.getModeIdsByFilter(filter)) {
      const mode = ModeDataMgr.getModeByid(modeId);
      if (!mode || mode.IsHide || mode.IsAllowCreateTable) continue;
      const card = ViewUtil.createPrefabNode('prefabs/win/ladder/modeCard')?.component(ModeCard);
      if (!card) continue;
      const { node } = card;
      node.opacity = 0;
      this.ctrl.addItem(node);
      card.setMode(mode);
      this.modeItems.push({ node, x: node.x });
    }
  }

  /** The cards come from the right, each from further away than the one before. */
  private playEntryAnimation() {
    this.ctrl.resizeContent();
    for (const [index, { node, x }] of this.modeItems.entries()) slideIn(node, index + 1, x);
  }
}
