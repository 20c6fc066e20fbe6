import { cmsg, gamedef } from '#proto';
import type { Account } from './account.ts';
import { rows } from './tables.ts';
import type { World } from './world.ts';

const MINUTE = 60;

export type Letter = Omit<NonNullable<Parameters<typeof gamedef.Mail.create>[0]>, 'mail_id'>;

const conf = () => rows('global_conf', 'GlobalConf')[0];
/** The table counts in minutes. */
const lifetime = () => (conf().UserMailActiveTime ?? 0) * MINUTE;

/** Puts a letter into a mailbox. No id is used twice, as clients ask for what is newer than all that they have seen. */
export function putInMailbox(account: Account, letter: Letter, now: number): gamedef.Mail {
  const mail_id = ++account.lastMailId;
  const expire_time = (letter.send_time ?? now) + lifetime();
  // Friends write no subject.
  const subject = conf().FriendMailTitle;
  const mail = gamedef.Mail.create({ subject, send_time: now, expire_time, ...letter, mail_id });
  account.mails.push(mail);
  return mail;
}

/** The same, and tells the player that he has mail. */
export function deliver({ clock }: World, account: Account, letter: Letter) {
  const { mail_id } = putInMailbox(account, letter, clock.now);
  account.session?.send('CNotifyMailNew', { ntf_type: cmsg.CNotifyMailNew_NtfType.NEW_MAIL, mail_id });
}

type Writer = Pick<gamedef.UserSimpleInfo, 'user_id' | 'nickname' | 'avatar_data'>;

/** How a player signs his letters. */
export const senderOf = ({ user_id, nickname, avatar_data }: Writer): gamedef.MailSender =>
  gamedef.MailSender.create({
    user_id,
    nickname,
    head: avatar_data?.head_item_id,
    border: avatar_data?.head_border_item_id,
  });
