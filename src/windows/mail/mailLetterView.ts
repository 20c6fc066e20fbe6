import { Component, escapeMarkup, type Label, type Node, type RichText, type ScrollView } from '#engine';
import { gamedef } from '#proto';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ClaimLight } from '#src/ui/feedback/claimLight.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { createPackItem } from '../shop/packItems.ts';
import { remainingOf } from './mailText.ts';

const { MAIL_TYPE_SYS, MAIL_TYPE_USER } = gamedef.MailType;

const ITEM_SCALE = 0.8;
/** The height that the text has beside a row of attachments, and where there never is one. */
const TEXT_HEIGHT = { beside: 300, alone: 420 };

/** The selected mail: what it says, and what came with it. */
export class MailLetterView extends Component {
  title!: Label;
  sender!: Label;
  receiver!: Label;
  content!: RichText;
  receiveTime!: Label;
  remainTime!: Label;
  scroll!: ScrollView;
  /** With the place of the attachments. */
  rewardNode!: Node;
  rewards!: Node;
  getBtn!: CommonBtn;

  private light!: ClaimLight;
  private mail: gamedef.Mail | undefined;

  override onLoad() {
    this.light = new ClaimLight(this.getBtn.node);
  }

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
    this.scroll.node.height = mail_type === MAIL_TYPE_USER ? TEXT_HEIGHT.alone : TEXT_HEIGHT.beside;
    if (isOther) this.scroll.scrollTo(0, 1);
  }

  updateRemainTime() {
    this.remainTime.text = this.mail && remainingOf(this.mail);
  }

  private showRewards({ items, is_get_item }: gamedef.Mail) {
    this.rewardNode.active = items.length > 0;
    this.getBtn.node.active = items.length > 0;
    this.getBtn.interactable = !is_get_item;
    this.light.active = items.length > 0 && !is_get_item;
    this.rewards.destroyChildren();
    for (const pack of items) {
      const view = createPackItem(pack)?.component(ItemComp);
      if (!view) continue;
      view.isRewarded = is_get_item;
      view.node.setScale(ITEM_SCALE);
      this.rewards.addChild(view.node);
    }
  }
}
