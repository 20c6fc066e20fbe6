/*
 * Offers a picture for each mode in which a design can be tried, and sends the trial request for
 * the one picked. show() keeps the ids and locks the confirm button; a touch on a picture moves
 * the marker there, stores the mode and unlocks the button. The choice is also left in
 * TableDataMgr, where the workshop scene finds it on its next entry and puts the design on top
 * again.
 */
import type { Node } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { createModePicture } from '#src/ui/display/modePicture.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const PICTURE = { width: 224, height: 280 };

/** Asks in which mode a design is to be tried, and starts the battle. */
export class SelectModeWin extends BaseWindow {
  modeContainer!: Node;
  selectedNode!: Node;
  confirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private _selectModeId = 0;
  private _designId = 0;
  private _heroId = 0;

  override show(modeIds: readonly number[], designId: number, heroId: number) {
    this._designId = designId;
    this._heroId = heroId;
    this.confirmBtn.interactable = false;
    for (const id of modeIds) this.addMode(id);
  }
  private addMode(modeId: number) {
    const mode = ModeDataMgr.getModeByid(modeId);
    // A mode without a config or without a picture is left out, and the others still appear.
    const node = mode && createModePicture(mode, PICTURE)?.node;
    if (!node) return;
    node.on('touchEnd', () => this.onTouchMode(node, modeId), this);
    this.modeContainer.addChild(node);
  }

  private onTouchMode(node: Node, modeId: number) {
    AudioMgr.inst.playClick();
    node.addChild(this.selectedNode);
    this.selectedNode.active = true;
    this._selectModeId = modeId;
    this.confirmBtn.interactable = modeId > 0;
  }

  /** A second tap reaches nothing: the window is closing. */
  clickComfirn(withSound?: unknown) {
    const { _designId: designId, _heroId: heroId, _selectModeId: modeId } = this;
    // Set before the request goes out: a refusal clears it again, so it has to be there before the
    // answer can come.
    TableDataMgr.instance.lastGameData = { modeId, designId, heroId };
    const { activity_id = 0 } = WorkShopDataMgr.instance.baseInfo ?? {};
    WebSocketMgr.instance.ReqWorkShopHeroTrial(designId, modeId, activity_id);
    this.onClose(withSound);
  }
}
