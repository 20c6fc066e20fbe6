/*
 * One window serves two edits, chosen by the flag that show receives: the guild's name, which is
 * paid for with an item, or its notice, which has no price here. The box starts with the current
 * text, and a change of the text, the bag or the guild's data runs one shared check that switches
 * the confirm button. Confirming sends the request that fits the flag and closes the window
 * without waiting for an answer.
 */
import type { EditBox, Label } from '#engine';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onGuildRestored } from '../onGuildRestored.ts';

const NOTICE_HEIGHT = 120;

/** Changes the guild's name, for a rename card, or its notice. */
export class GuildModifyNameWin extends BaseWindow {
  titleLabel!: Label;
  editBox!: EditBox;
  priceview!: PriceViewComp;
  confirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private _isName = true;

  override show(isName = true) {
    this._isName = isName;
    const { guildInfo } = UserDataMgr.guildData;
    const rules = GuildDataMgr.globalData;
    this.titleLabel.text = isName ? words_ch.l_guildmodifyname : words_ch.l_guildmodifynotice;
    this.editBox.maxLength = (isName ? rules?.MaxNameLength : rules?.MaxGuildNoticeLength) ?? 0;
    this.priceview.node.active = isName;
    if (isName) this.showPrice();
    else this.makeRoom();
    // The box starts with the current text, which the check doesn't count as new, so the button is
    // off until something is typed.
    this.editBox.text = (isName ? guildInfo?.name : guildInfo?.notice) ?? '';
    onGuildRestored(this.updateComfirmBtn, this);
    // The price view follows the bag, and so does whether the player can pay.
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updateComfirmBtn, this);
    this.updateComfirmBtn();
  }
  /** A notice takes several lines. */
  private makeRoom() {
    const { label, node } = this.editBox;
    node.height = NOTICE_HEIGHT;
    label.box = 'wrap';
    label.valign = 'top';
    label.align = 'left';
  }
  private showPrice() {
    const cost = GuildDataMgr.globalData?.GuildChangeNameReqItem;
    if (!cost) return;
    this.priceview.itemId = cost.Id;
    this.priceview.showOwnCount = true;
    this.priceview.price = cost.Count;
  }

  onTextChang() {
    this.updateComfirmBtn();
  }
  private updateComfirmBtn() {
    const { text } = this.editBox;
    const { guildInfo } = UserDataMgr.guildData;
    // A name must differ from the present one and also be affordable; a notice only has to differ.
    const isNew = this._isName ? text !== guildInfo?.name && this.priceview.isEnough : text !== guildInfo?.notice;
    // An empty text is refused even where it differs, so a notice can be replaced here but not
    // cleared.
    this.confirmBtn.interactable = !!text && isNew;
  }

  clickConfirm() {
    const { text } = this.editBox;
    if (this._isName) WebSocketMgr.instance.ReqGuildChangeName(text);
    else WebSocketMgr.instance.ReqGuildSetNotice(text);
    this.onClose();
  }
}
