/*
 * Takes a subject and a letter, sends them to the whole guild and shows whether the next letter is
 * free or costs tickets. `onSendClick` notes the number of tickets and sends; `onAnswer` compares
 * it with the number held by then and sets `letterCosts`, from which `updateNum` picks the label
 * to show. That flag lies in the shared guild data, not in the window, so it is still there when
 * the window is opened again.
 */
import type { EditBox, Label, Node } from '#engine';
import { cmsg, ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onGuildRestored } from '../onGuildRestored.ts';

const MAX_CONTENT = 300;
const NO_TICKET = 60028;

/** Where an officer writes to all members of the guild. */
export class GuildWriteMailWin extends BaseWindow {
  editMessageTitle!: EditBox;
  editMessageContent!: EditBox;
  wordNum!: Label;
  sendBtn!: CommonBtn;
  /** How many tickets he has. */
  myItemLb!: Label;
  myItemSp!: RuntimeImg;
  freeCount!: Label;
  /** What a letter costs, instead of that. */
  consumeNode!: Node;
  consumeLb!: Label;
  consumeSp!: RuntimeImg;

  override isBlur = true;
  override hideBanner = true;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPMAILSEND);
  /**
   * Tickets held just before the latest letter was sent. While it is 0, no count can be lower, so
   * nothing passes for paid.
   */
  private ticketsBefore = 0;

  override show() {
    AudioMgr.inst.playUIOpen();
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM, GameCore.UER_COUTER])
      GameCore.on(event, this.updateNum, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPMAILSEND, this.onAnswer, this);
    onGuildRestored(this.updateNum, this);
    this.editMessageContent.maxLength = MAX_CONTENT;
    // Called by hand once, so that the number of characters left shows before he has typed
    // anything.
    this.onTextChange();
    this.updateNum();
  }

  updateNum() {
    const { SendMailConsumeItem: cost, SendMailFreeTimes = 0 } = GuildDataMgr.globalData ?? {};
    this.freeCount.text = StringUtils.Format(words_ch.guildMailFree, StringUtils.digitToChinese(SendMailFreeTimes));
    this.consumeNode.active = UserDataMgr.guildData.letterCosts;
    // Just one of the two shows: the free letters or the price.
    this.freeCount.node.active = !this.consumeNode.active;
    // Without a price in the config the choice above still holds, but the ticket counts and icons
    // stay untouched.
    if (!cost) return;
    const icon = ItemDataMgr.getItemIconRes(cost.Id);
    this.myItemLb.text = String(UserDataMgr.getItemCount(cost.Id));
    this.myItemSp.load(icon);
    this.consumeLb.text = String(cost.Count);
    this.consumeSp.load(icon);
  }

  onTextChange() {
    const { length } = this.editMessageContent.text;
    // 120 characters leave 180. `length` counts UTF-16 units, so many an emoji takes two.
    this.wordNum.text = StringUtils.Format(words_ch.wordsremain, MAX_CONTENT - length);
  }

  onSendClick() {
    const content = this.editMessageContent.text.trim();
    const subject = this.editMessageTitle.text.trim();
    const cost = GuildDataMgr.globalData?.SendMailConsumeItem;
    // Both texts are trimmed first, so one of spaces alone counts as empty. Without a configured
    // price nothing is sent either, even if the letter would be free.
    if (!content || !subject || !cost) return;
    this.request.send(() => {
      // Counted inside the callback, right before the request, so that the number belongs to the
      // letter that goes out.
      this.ticketsBefore = UserDataMgr.getItemCount(cost.Id);
      WebSocketMgr.instance.ReqWriteMail(content, undefined, cmsg.CReqMailSend_SendType.GUILD, subject);
    });
    // The letter stays as it is, and the answer may be faster than the second tap of a double tap.
    this.sendBtn.rest();
  }

  private onAnswer({ error_code }: cmsg.CRespMailSend) {
    const { SendMailConsumeItem: cost, SendMailFreeTimes = 0 } = GuildDataMgr.globalData ?? {};
    if (!cost) return;
    const isShort = error_code === NO_TICKET;
    // With 3 tickets before and 2 now, the letter was paid for. This holds only if the new count
    // has come in before the answer.
    const isPaid = UserDataMgr.getItemCount(cost.Id) < this.ticketsBefore;
    // One free letter is used up by any that went out. Of several, only the server knows how many are left.
    if (isShort || !error_code) UserDataMgr.guildData.letterCosts = isShort || isPaid || SendMailFreeTimes < 2;
    // Comes after the flag is set, so the label already tells what the next letter costs. An
    // answer with some other error leaves the flag as it was.
    this.updateNum();
    if (isShort) hasOrOffers(cost);
  }
}
