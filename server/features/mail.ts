import { cmsg, gamedef } from '#proto';
import type { Feature } from '../feature.ts';
import { scriptedPerson } from '../people/people.ts';
import type { Profile } from '../startingData.ts';

const { MAIL_TYPE_SYS, MAIL_TYPE_USER } = gamedef.MailType;

const MAIL_COUNTS = { normal: 5, rich: 200 };
const UNREAD_COUNT = 3;
const HOUR = 3600;
const LIFETIME = 30 * 24 * HOUR;
const GOLD = 100_099;

/** The kinds of mail that a new mailbox holds in turn. */
const LETTERS = [
  { mail_type: MAIL_TYPE_SYS, subject: '欢迎回来', content: '众神已等候多时，祝您旗开得胜。' },
  {
    mail_type: MAIL_TYPE_SYS,
    subject: '维护补偿',
    content: '服务器维护已经结束，感谢您的耐心等待，请收下这份补偿。',
    items: [{ Id: GOLD, Count: 500 }],
  },
  { mail_type: MAIL_TYPE_USER, subject: '好友来信', content: '今晚一起打天梯吗？' },
];

export const mail: Feature = {
  startAccount({ mails }, profile, world) {
    mails.push(...startingMails(profile, world.clock.now));
  },

  afterSignIn(session) {
    session.send('CNotifyMailNew', { ntf_type: cmsg.CNotifyMailNew_NtfType.LOAD_OK });
  },

  CReqMailGetList({ client_max_mail_id }, session) {
    const mails = session.account.mails.filter(({ mail_id }) => mail_id > client_max_mail_id);
    session.send('CRespMailGetList', { mails });
  },
};

/** The mails of a new account, one an hour until now; all but the last few are dealt with. */
function startingMails(profile: Profile, now: number): gamedef.Mail[] {
  const count = typeof profile === 'number' ? 0 : MAIL_COUNTS[profile];
  const { user_id, nickname, avatar_data } = scriptedPerson(0, now).info;
  const friend = { user_id, nickname, head: avatar_data?.head_item_id, border: avatar_data?.head_border_item_id };
  return Array.from({ length: count }, (_, i) => {
    const letter = LETTERS[i % LETTERS.length];
    const send_time = now - (count - i) * HOUR;
    const isDone = i < count - UNREAD_COUNT;
    return gamedef.Mail.create({
      ...letter,
      mail_id: i + 1,
      sender: letter.mail_type === MAIL_TYPE_USER ? friend : undefined,
      send_time,
      expire_time: send_time + LIFETIME,
      is_read: isDone,
      is_get_item: isDone && !!letter.items,
    });
  });
}
