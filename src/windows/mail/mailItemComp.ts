/*
 * Draws one row of the mail list. Setting `mailId` fetches the record from `UserDataMgr.mailData`
 * and draws it; later calls of `updateView` and `updateRemainTime` read that same record. If the
 * store replaces its records, the id has to be set again.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { isUnrewarded } from '#src/data/player/userMailData.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { remainingOf } from './mailText.ts';

const TITLE_LENGTH = 9;

/** A mail of the system in the list. */
export class MailItemComp extends Component {
  selectedNode!: Node;
  bgSp!: Sprite;
  title!: Label;
  senderLabel!: Label;
  remainTimeLabel!: Label;
  receiveTimeLabel!: Label;
  newIcon!: Sprite;
  /** Tells of an attachment. */
  rewardNode!: Node;

  protected mail: gamedef.Mail | undefined;

  /**
   * 0 if the store had no mail with the id that was set.
   */
  get mailId(): number {
    return this.mail?.mail_id ?? 0;
  }
  set mailId(id: number) {
    this.mail = UserDataMgr.mailData.getMail(id);
    this.updateView();
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  updateView() {
    const { mail } = this;
    // Without a record the row keeps whatever it showed before.
    if (!mail) return;
    this.title.text = StringUtils.formatName(mail.subject, TITLE_LENGTH);
    this.receiveTimeLabel.text = DateUtils.formatDateStringFull(mail.send_time);
    this.senderLabel.text =
      mail.mail_type === gamedef.MailType.MAIL_TYPE_SYS ? words_ch.mail_send_sys : words_ch.mail_send_friend;
    // A read mail takes the picture ending in 02, an unread one that in 01.
    this.bgSp.picture = assets.get(`popup/mail/bg_diban_0${mail.is_read ? 2 : 1}`, 'picture');
    this.newIcon.picture = this.markOf(mail);
    this.rewardNode.active = mail.items.length > 0;
    this.updateRemainTime();
  }
  updateRemainTime() {
    this.remainTimeLabel.text = this.mail && remainingOf(this.mail);
  }

  /**
   * An unclaimed attachment outranks the mark for new mail, so a mail that is read but not claimed
   * still warns.
   */
  private markOf(mail: gamedef.Mail) {
    if (isUnrewarded(mail)) return GameCore.getWarningIcon();
    return mail.is_read ? undefined : GameCore.getNewIcon();
  }
}
