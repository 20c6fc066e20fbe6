import { cmsg, gamedef, ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { ArgumentsOf } from '#src/shell/clientEvents.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';

const { MAIL_TYPE_USER } = gamedef.MailType;
const NtfType = cmsg.CNotifyMailNew_NtfType;

export const isUnrewarded = (mail: gamedef.Mail) => mail.items.length > 0 && !mail.is_get_item;

function announce<Name extends string>(event: Name, ...args: ArgumentsOf<Name>) {
  GameCore.emit(event, ...args);
  GameCore.emitWarning(UserDataWarningType.mail);
}

/** The mailbox. */
export class UserMailData {
  /** The server has said that the mailbox can be asked for. */
  loadOk = false;
  readonly request = new OneRequest(ProtoBufId.CMSG_CRESPMAILGETLIST);
  private readonly mailMap = new Map<number, gamedef.Mail>();
  private maxMailId = 0;
  /** Announced, but not fetched yet. */
  private newMailId = 0;
  private nftType = NtfType.NEW_MAIL;

  init() {
    this.reqMailList();
  }

  clear() {
    this.loadOk = false;
    this.mailMap.clear();
    this.maxMailId = 0;
  }
  forgetAccount() {
    this.newMailId = 0;
    this.nftType = NtfType.NEW_MAIL;
  }

  /** Asks for the mails that are newer than all held ones. */
  reqMailList() {
    this.nftType = NtfType.NEW_MAIL;
    // What is new since the last question needs another.
    this.request.free();
    this.request.send(() => WebSocketMgr.instance.ReqMail(this.maxMailId));
  }

  handleMailNew(mailId: number, kind: cmsg.CNotifyMailNew_NtfType) {
    this.newMailId = mailId;
    this.nftType = kind;
    announce(GameCore.NOTIFY_NEWMAIL);
  }

  /** Mails that have run out are skipped, and a held one isn't replaced. */
  addMails(mails: gamedef.Mail[]) {
    const added: number[] = [];
    for (const mail of mails) {
      const isExpired = mail.expire_time > 0 && mail.expire_time <= GameCore.serverTimeStamp;
      if (isExpired || this.mailMap.has(mail.mail_id)) continue;
      this.mailMap.set(mail.mail_id, gamedef.Mail.create(mail));
      this.maxMailId = Math.max(this.maxMailId, mail.mail_id);
      added.push(mail.mail_id);
    }
    if (this.newMailId <= this.maxMailId) this.newMailId = 0;
    announce(GameCore.NOTIFY_UPDATEMAIL, 0, added);
  }

  updateMailState({ mail_id, is_read, is_get_item }: cmsg.CNotifyMailUpdateState) {
    const mail = this.getMail(mail_id);
    if (!mail) return;
    Object.assign(mail, { is_read, is_get_item });
    announce(GameCore.NOTIFY_UPDATEMAIL, mail_id);
  }

  deleteMail(mailId: number) {
    this.mailMap.delete(mailId);
    announce(GameCore.NOTIFY_DELETEMAIL, mailId);
  }

  /** A held mail lives through the second that its expiry names. */
  onTick() {
    for (const { mail_id, expire_time } of this.mailMap.values())
      if (expire_time > 0 && expire_time < GameCore.serverTimeStamp) this.deleteMail(mail_id);
  }

  getMail(mailId: number): gamedef.Mail | undefined {
    return this.mailMap.get(mailId);
  }
  /** Oldest first. */
  getMailByType(type: gamedef.MailType): gamedef.Mail[] {
    return this.mailsWhere((mail) => mail.mail_type === type).sort((a, b) => a.send_time - b.send_time);
  }
  private mailsWhere(test: (mail: gamedef.Mail) => boolean): gamedef.Mail[] {
    return [...this.mailMap.values()].filter(test);
  }

  /** Unread mails of the system and the guild. */
  get unReadCount(): number {
    return this.mailsWhere((mail) => !mail.is_read && mail.mail_type !== MAIL_TYPE_USER).length;
  }
  get unUserReadCount(): number {
    return this.mailsWhere((mail) => !mail.is_read && mail.mail_type === MAIL_TYPE_USER).length;
  }
  get unRewardCount(): number {
    return this.mailsWhere(isUnrewarded).length;
  }
  get hasNewMail(): boolean {
    return this.newMailId > 0 || this.nftType === NtfType.SERVER;
  }
  get needWarning(): boolean {
    return this.hasNewMail || this.mailsWhere((mail) => !mail.is_read || isUnrewarded(mail)).length > 0;
  }

  hasRewardByType(type: gamedef.MailType): boolean {
    return type !== MAIL_TYPE_USER && this.getMailByType(type).some(isUnrewarded);
  }
  /** Asks for all attachments of a kind of mail; false if there are none. */
  getAllRewardByType(type: gamedef.MailType): boolean {
    const mails = this.getMailByType(type).filter(isUnrewarded);
    for (const { mail_id } of mails) WebSocketMgr.instance.ReqMailGetReward(mail_id);
    return mails.length > 0;
  }
}
