/*
 * Lets the player pick a friend, write a letter and send it for a price. `show` resets the page
 * and fills the friend list in slices, marking one row in `choice`, and `onSend` takes the
 * recipient from there. `onSend` runs its checks, sends through `request` and keeps the text in
 * `sent`, with which `onAnswer` later decides whether the box may be emptied. The send button
 * depends on both the text and the pending request, so a change of either has to be followed by
 * `updateSendBtnStatus`.
 */
import { Component, type EditBox, type Label, type Node } from '#engine';
import { cmsg, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { SocialData } from '#src/data/social/friendData.ts';
import { SocialViewType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { MailFriendItemComp } from './mailFriendItemComp.ts';

/** Where a letter to a friend is written. */
export class MailWriteContent extends Component {
  ctrl!: ListViewCtrl;
  editMessage!: EditBox;
  btnSend!: CommonBtn;
  /** What a letter costs. */
  icon!: RuntimeImg;
  lbConsume!: Label;
  lbRemainWord!: Label;
  /** In the middle of the list: says so to who has no friends. */
  noneNode!: Node;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPMAILSEND);
  private readonly choice = new Choice<MailFriendItemComp>();
  /** What is on its way. */
  private sent = '';

  override onLoad() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPMAILSEND, this.onAnswer, this);
    // The button reads `request.isUnderWay`, so it is worked out again when the data is restored,
    // and not only when an answer comes.
    GameCore.onDataRestored(this.updateSendBtnStatus, this);
  }

  get isShown(): boolean {
    return this.node.active;
  }

  /** With one friend chosen, or the first. */
  show(friendId = 0) {
    this.node.active = true;
    AudioMgr.inst.playUIEffect('ui_mail');
    const friends = SocialDataMgr.instance.getSocialDataArr(SocialViewType.Friend) as SocialData[];
    // The old choice goes before its rows do, so that `choice` does not hold on to a row that has
    // left the list.
    this.choice.switchTo(undefined);
    this.ctrl.removeAllItems();
    // With `friendId` 0 the row at index 0 is chosen; with 42, the row whose `userId` is 42. If no
    // friend has that id, no row is chosen and `onSend` stops without sending until one is
    // touched.
    this.ctrl.fillInSlices(friends, (friend, i) => {
      this.addFriend(friend, friendId ? friend.userId === friendId : !i);
      // By the next step the list is as long as it gets.
      if (friendId && friend === friends.at(-1)) this.scheduleOnce(this.scrollToSelected);
    });
    // Set before the placeholder and before `updateMailContent`, since both read the limit back
    // from the box. Until the global data is there the limit is 0.
    this.editMessage.maxLength = GameCore.globalData?.MailContentMaxLength ?? 0;
    this.editMessage.placeholder.text = StringUtils.Format(words_ch.editMail, this.editMessage.maxLength);
    this.editMessage.enabled = friends.length > 0;
    ViewUtil.markEmpty(this.noneNode, !friends.length, words_ch.FriendWin2);
    this.updateMailContent();
    // Comes after `updateMailContent`, as the button has to see the emptied text.
    this.updateSendBtnStatus();
    this.updateConsumeItem();
  }
  hide() {
    this.node.active = false;
    this.choice.switchTo(undefined);
    this.ctrl.removeAllItems();
  }

  updateMailContent() {
    this.editMessage.text = '';
    this.countWords();
  }
  updateSendBtnStatus() {
    // Only tests that there is some text; the recipient and the price are checked in `onSend`.
    this.btnSend.interactable = !!this.editMessage.text && !this.request.isUnderWay;
  }
  updateConsumeItem() {
    const cost = GameCore.globalData?.SendMailConsumeItem;
    if (cost) this.icon.load(ItemDataMgr.getItemIconRes(cost.Id));
    this.lbConsume.text = String(cost?.Count ?? 0);
  }

  onTextChanged() {
    this.countWords();
    this.updateSendBtnStatus();
  }

  onSend() {
    const cost = GameCore.globalData?.SendMailConsumeItem;
    // Without a configured cost the letter goes out unchecked. Otherwise a false result from
    // `hasOrOffers` ends the attempt, and what has been written stays in the box.
    if (cost && !hasOrOffers(cost)) return;
    const text = this.editMessage.text.trim();
    const friendId = this.choice.view?.mid;
    if (!text || !friendId) return;
    // The list was filled when the page opened, so the friendship is checked again against the
    // present data.
    if (!SocialDataMgr.instance.isFriend(friendId)) return GameCore.addActionInfo(words_ch.mailNoSend);
    // The server gets the trimmed text, but `sent` keeps the text as it stands in the box, because
    // `onAnswer` compares it with the box. With the trimmed text, a letter ending in a space would
    // not be cleared after sending.
    this.request.send(() => {
      this.sent = this.editMessage.text;
      WebSocketMgr.instance.ReqWriteMail(text, friendId, cmsg.CReqMailSend_SendType.FRIEND);
    });
    this.updateSendBtnStatus();
  }

  private onAnswer({ error_code }: cmsg.CRespMailSend) {
    // After an error the text stays for another try. While the page is hidden nothing needs
    // clearing, as `show` empties the box anyway.
    if (!error_code && this.isShown) {
      GameCore.addActionInfo(words_ch.MailWin2);
      // What has been written meanwhile is the next letter.
      if (this.editMessage.text === this.sent) this.updateMailContent();
    }
    this.updateSendBtnStatus();
  }

  private countWords() {
    const { maxLength, text } = this.editMessage;
    // With a limit of 200 and 50 characters written, 150 remain. The floor of 0 keeps the count
    // from going negative when the text is longer than the limit, as with a limit of 0.
    this.lbRemainWord.text = StringUtils.Format(words_ch.wordsremain, Math.max(0, maxLength - text.length));
  }

  private addFriend(friend: SocialData, isChosen: boolean) {
    const row = ViewUtil.createPrefabNode('prefabs/win/mail/mailFriendItemView')?.component(MailFriendItemComp);
    if (!row) return;
    row.setData(friend);
    row.node.on('touchEnd', () => this.onTouchFriend(row), this);
    this.ctrl.addItem(row.node);
    if (isChosen) this.choice.switchTo(row);
  }
  private scrollToSelected() {
    // There may be no chosen row, since the friend asked for can be absent from the list.
    if (this.choice.view) this.ctrl.scrollToItem(this.choice.view.node);
  }
  private onTouchFriend(row: MailFriendItemComp) {
    AudioMgr.inst.playClick();
    this.choice.switchTo(row);
  }
}
