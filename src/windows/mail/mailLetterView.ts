import { Component, escapeMarkup, type Label, type Node, type RichText, type ScrollView, type Widget } from '#engine';
import { gamedef } from '#proto';
import { isUnrewarded } from '#src/data/player/userMailData.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ClaimLight } from '#src/ui/feedback/claimLight.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { remainingOf } from './mailText.ts';

const { MAIL_TYPE_SYS, MAIL_TYPE_USER } = gamedef.MailType;

const ITEM_SCALE = 0.8;
/** What lies below the text: the buttons, and for most kinds of mail a row of attachments. */
const BELOW_TEXT = { attachments: 234, buttons: 114 };

/** The selected mail: what it says, and what came with it. */
export class MailLetterView extends Component {
  title!: Label;
  sender!: Label;
  receiver!: Label;
  content!: RichText;
  receiveTime!: Label;
  remainTime!: Label;
  scroll!: ScrollView;
  textPlace!: Widget;
  /** With the place of the attachments. */
  rewardNode!: Node;
  rewards!: ListViewCtrl;
  getBtn!: CommonBtn;

  private light: ClaimLight | undefined;
  private mail: gamedef.Mail | undefined;

  show(mail: gamedef.Mail, isOther: boolean) {
    this.mail = mail;
    const { mail_type, subject, sender, content, send_time } = mail;
    const isSystem = mail_type === MAIL_TYPE_SYS;
    this.title.text = subject;
    this.sender.text = words_ch.mail_sender + (isSystem ? words_ch.mail_send_sys : (sender?.nickname ?? ''));
    this.receiver.text = StringUtils.Format(words_ch.mail_receiver, GameCore.myUserData?.baseInfo?.nickname ?? '');
    // The system may write markup; what players write stays as it is.
    this.content.text = StringUtils.Format(words_ch.mail_content, isSystem ? content : escapeMarkup(content));
    this.receiveTime.text = DateUtils.formatDateStringFull(send_time);
    this.showRewards(mail);
    this.updateRemainTime();
    this.textPlace.bottom = mail_type === MAIL_TYPE_USER ? BELOW_TEXT.buttons : BELOW_TEXT.attachments;
    if (isOther) this.scroll.scrollTo(0, 1);
  }

  updateRemainTime() {
    this.remainTime.text = this.mail && remainingOf(this.mail);
  }

  private showRewards(mail: gamedef.Mail) {
    const { items, is_get_item } = mail;
    this.rewardNode.active = items.length > 0;
    this.getBtn.node.active = items.length > 0;
    this.getBtn.interactable = !is_get_item;
    // Not made in `onLoad`: the window may fill it while another one hides them both.
    this.light ??= new ClaimLight(this.getBtn.node);
    this.light.active = isUnrewarded(mail);
    this.rewards.removeAllItems();
    for (const view of createPackItems(items, ITEM_SCALE)) {
      view.isRewarded = is_get_item;
      this.rewards.addItem(view.node);
    }
    this.rewards.resizeContent();
  }
}
