/*
 * Offers the modes in which a room can be made, and sends the request for the chosen one with the
 * password typed in. A tap on a picture goes to select, which stores the mode and has the
 * conditions checked again. checkConditions alone decides whether the confirm button works, from
 * the mode, the deck and the heroes.
 */
import type { EditBox, Node, RichText } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { FuncOpenComponet } from '#src/ui/display/funcOpenComponet.ts';
import { createModePicture } from '#src/ui/display/modePicture.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

export const MODE_PICTURE = { width: 162, height: 205 };
const MODE_LOCK = { width: 158, height: 202 };

/** Makes a room of a mode, with or without a password. */
export class CreateTableWin extends BaseWindow {
  /** The row of the modes' pictures. */
  modes!: Node;
  selection!: Node;
  condition!: RichText;
  password!: EditBox;
  btnConfirm!: CommonBtn;

  override isBlur = true;

  /**
   * 0 stands for no choice yet and keeps the confirm button off.
   */
  private modeId = 0;

  override show() {
    AudioMgr.inst.playUIOpen();
    for (const mode of ModeDataMgr.Modes) if (mode.IsAllowCreateTable && !mode.IsHide) this.addMode(mode);
    // Restored data can change the deck or the heroes, so the conditions are checked again; the
    // pictures stay.
    GameCore.onDataRestored(this.checkConditions, this);
    this.checkConditions();
  }

  onClickConfirm() {
    WebSocketMgr.instance.ReqCreateTable(this.modeId, 0, '', this.password.text);
    // The window closes at once and doesn't wait for the answer.
    this.onClose();
  }

  private addMode(mode: ModeConf) {
    const { ModeId } = mode;
    const node = createModePicture(mode, MODE_PICTURE)?.node;
    if (!node) return;
    // A mode that isn't open gets the listener too, under its lock; select refuses it when it is
    // tapped.
    node.on('touchEnd', () => this.select(ModeId, node), this);
    this.modes.addChild(node);
    if (ModeDataMgr.modeIsOpen(ModeId)) return;
    const lock = ViewUtil.createPrefabNode('prefabs/common/functionMask')?.component(FuncOpenComponet);
    if (!lock) return;
    node.addChild(lock.node);
    lock.setData(ModeId, MODE_LOCK.width, MODE_LOCK.height);
  }

  private select(modeId: number, picture: Node) {
    // A second tap on the chosen mode does nothing, not even a sound.
    if (modeId === this.modeId || !ModeDataMgr.modeIsOpen(modeId)) return;
    AudioMgr.inst.playClick();
    this.modeId = modeId;
    // There is one selection mark for all pictures; adding it to this one takes it from the
    // former.
    picture.addChild(this.selection);
    this.selection.active = true;
    this.checkConditions();
  }

  private checkConditions() {
    // An incomplete deck is reported first, and the heroes are looked at only once it is complete.
    // So one reason is shown at a time.
    const lack = UserDataMgr.deckData.isCommonDeckComplete
      ? UserDataMgr.heroData.hasEnoughHeroInmode(this.modeId).prompt
      : words_ch.createTable_deck_error;
    this.condition.text = lack;
    this.condition.node.active = !!lack;
    // Before a choice there may be no reason to show, yet the button stays off because the mode is
    // still 0.
    this.btnConfirm.interactable = !!this.modeId && !lack;
  }
}
