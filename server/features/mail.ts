/*
 * Fills the mailbox of a new account and answers the client's requests about mails. Letters become
 * mails through putInMailbox at the start and through deliver in play; from then on the handlers
 * work on the account's list of mails. Listing and claiming leave out what has expired at the
 * moment of the request, without removing it. Changes to the flags of a mail go through change,
 * which also tells the client.
 */
import { cmsg, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { writeToGuild } from '../guild/mail.ts';
import { deliver, type Letter, putInMailbox, senderOf } from '../mailbox.ts';
import { personOf, scriptedPerson } from '../people/people.ts';
import { inBag } from '../possessions.ts';
import { rows } from '../tables.ts';

const { MAIL_TYPE_SYS, MAIL_TYPE_USER, MAIL_TYPE_GUILD } = gamedef.MailType;

const NOT_OPEN_YET = 1003;
const BLOCKED = 20012;
const NO_SUCH_MAIL = 50000;
const ATTACHMENT_TAKEN = 50002;
const NO_ATTACHMENT = 50003;
const NO_SUCH_RECEIVER = 50004;
const TO_ONESELF = 50005;
const EMPTY = 50008;
const TOO_LONG = 50009;
const NO_MAIL_CARD = 50011;
const NO_FRIEND = 50014;

const MINUTE = 60;
const [GOLD, HERO_TICKET] = [100_099, 4_777_779];
const RICH_COUNT = 200;
const RICH_UNREAD = 3;
/** So that the last one is soon used up. */
const NORMAL_MAIL_CARDS = 2;

const WELCOME: Letter = {
  mail_type: MAIL_TYPE_SYS,
  subject: '欢迎回来',
  content: '众神已等候多时，祝您旗开得胜。',
};
const COMPENSATION: Letter = {
  mail_type: MAIL_TYPE_SYS,
  subject: '维护补偿',
  content: '服务器维护已经结束，感谢您的耐心等待，请收下这份<color=#FFC046>补偿</color>。',
  items: [{ Id: GOLD, Count: 500 }],
};
const TONIGHT: Letter = { mail_type: MAIL_TYPE_USER, content: '今晚一起打天梯吗？' };

/** What lies in the ordinary player's mailbox, and for how many minutes it has been there. */
const NORMAL_LETTERS: readonly (Letter & { age: number; left?: number })[] = [
  { ...WELCOME, age: 50 * 60, is_read: true },
  { ...TONIGHT, age: 26 * 60, is_read: true },
  {
    mail_type: MAIL_TYPE_GUILD,
    subject: '公会招新',
    content: '各位同袍：本周公会任务还差三个，打完对局记得回来领功勋。另外，群星阁正在招募新成员，欢迎推荐好友。',
    age: 22 * 60,
  },
  { ...COMPENSATION, age: 20 * 60 },
  {
    mail_type: MAIL_TYPE_SYS,
    subject: '奥林匹斯山巅的宴会请柬',
    content: '宙斯在云端设宴，蜜酒与竖琴都已备好。\n\n宴会很快就要散了，这封请柬会和云一起消失。',
    age: 10,
    left: 4,
  },
  { ...TONIGHT, content: '我新配了一套洛基的卡组，来切磋一局？', age: 6 },
  {
    mail_type: MAIL_TYPE_SYS,
    subject: '连胜嘉奖',
    content: '您在天梯上的表现，众神都看在眼里。\n\n请收下这份嘉奖，再接再厉！',
    items: [
      { Id: HERO_TICKET, Count: 1 },
      { Id: GOLD, Count: 1000 },
    ],
    age: 3,
  },
];

/**
 * Without an expire_time a mail stays for good. The comparison is strict, so a mail is gone in the
 * very second of its expire_time.
 */
const isAlive = (now: number) => (mail: gamedef.Mail) => !mail.expire_time || mail.expire_time > now;

/** The mailbox: system, friends and guild write into it, and friends write to each other. */
export const mail: Feature = {
  startAccount(account, profile, { clock: { now } }) {
    // A profile given as a number, such as the 0 of a debug client, starts with an empty mailbox.
    if (typeof profile === 'number') return;
    const letters = profile === 'normal' ? NORMAL_LETTERS : manyLetters();
    const friend = senderOf(scriptedPerson(0, now).info);
    for (const { age, left, ...letter } of letters) {
      // Letters of the system carry no sender; all the others come from the same scripted person.
      const sender = letter.mail_type === MAIL_TYPE_SYS ? undefined : friend;
      // Ages are in minutes and the clock in seconds: an age of 10 gives now - 600, and 4 minutes
      // left give now + 240. The lists run from old to new, so that later mails get higher ids.
      const send_time = now - age * MINUTE;
      const end = left === undefined ? {} : { expire_time: now + left * MINUTE };
      putInMailbox(account, { ...letter, sender, send_time, ...end }, now);
    }
    const cards = inBag(account.data, mailCard().Id);
    // Overwrites the stack in the bag; if there is none, none is added.
    if (profile === 'normal' && cards) cards.count = NORMAL_MAIL_CARDS;
  },

  afterSignIn(session) {
    session.send('CNotifyMailNew', { ntf_type: cmsg.CNotifyMailNew_NtfType.LOAD_OK });
  },

  CReqMailGetList({ client_max_mail_id }, session) {
    const { mails } = session.account;
    // The client names the highest id that it has, and gets only what came after it.
    const isNew = (mail: gamedef.Mail) => mail.mail_id > client_max_mail_id;
    session.send('CRespMailGetList', { mails: mails.filter(isNew).filter(isAlive(session.world.clock.now)) });
  },

  // A client that deletes many mails may mark one that is gone by now.
  CReqMailMarkAsRead({ mail_id }, { account }) {
    const mail = account.mails.find((mail) => mail.mail_id === mail_id);
    if (mail) change(account, mail, { is_read: true });
  },

  CReqMailGetAttachment({ mail_id }, { account, world }) {
    // An expired mail counts as missing here, so its items can no longer be claimed.
    const mail = account.mails.filter(isAlive(world.clock.now)).find((mail) => mail.mail_id === mail_id);
    if (!mail) refuse(NO_SUCH_MAIL);
    if (!mail.items.length) refuse(NO_ATTACHMENT);
    if (mail.is_get_item) refuse(ATTACHMENT_TAKEN);
    // First, as it throws for an unknown item: then the mail stays unclaimed.
    gain(world, account, mail.items, gamedef.ItemChangeReason.ICR_MAIL);
    change(account, mail, { is_get_item: true });
  },

  CReqMailDelete({ mail_id }, { account: { mails } }) {
    const place = mails.findIndex((mail) => mail.mail_id === mail_id);
    // Without the check, the -1 for a missing mail would make splice remove the last one.
    if (place >= 0) mails.splice(place, 1);
  },

  CReqMailSend(letter, { account, world }) {
    const { send_type, receiver_id, content } = letter;
    const { user } = account.data;
    if (!content.trim()) refuse(EMPTY);
    // Counts UTF-16 units, not visible characters. Without the setting the limit is 0, and every
    // letter is refused.
    if (content.length > (conf().MailContentMaxLength ?? 0)) refuse(TOO_LONG);
    // Guild letters branch off here, before the checks on the receiver and before this handler
    // takes a card.
    if (send_type === cmsg.CReqMailSend_SendType.GUILD) return writeToGuild(world, account, letter);
    if (send_type !== cmsg.CReqMailSend_SendType.FRIEND) refuse(NOT_OPEN_YET);
    if (receiver_id === user.user_id) refuse(TO_ONESELF);
    if (!personOf(world, receiver_id)) refuse(NO_SUCH_RECEIVER);
    // A known person need not have an account. Then there is no blacklist to ask, and the card is
    // paid though nothing is delivered.
    const receiver = world.accountOf(receiver_id);
    if (receiver?.blacklist.includes(user.user_id)) refuse(BLOCKED);
    if (!account.friends.includes(receiver_id)) refuse(NO_FRIEND);
    // Comes after all the checks, so a refused letter costs no card.
    pay(account, [mailCard()], NO_MAIL_CARD);
    if (receiver) deliver(world, receiver, { mail_type: MAIL_TYPE_USER, content, sender: senderOf(user) });
  },
};

const conf = () => rows('global_conf', 'GlobalConf')[0];
const mailCard = () => conf().SendMailConsumeItem ?? refuse(NO_MAIL_CARD);

/**
 * Writes into the stored mail itself, then sends both flags, so the client gets the whole state
 * though only one has changed. Without a session the change is just stored.
 */
function change(account: Account, mail: gamedef.Mail, news: Partial<Pick<gamedef.Mail, 'is_read' | 'is_get_item'>>) {
  const { mail_id, is_read, is_get_item } = Object.assign(mail, news);
  account.session?.send('CNotifyMailUpdateState', { mail_id, is_read, is_get_item });
}

/** One an hour until now; all but the last few are dealt with. */
function manyLetters(): (Letter & { age: number; left?: number })[] {
  const kinds = [WELCOME, COMPENSATION, TONIGHT];
  return Array.from({ length: RICH_COUNT }, (_, i) => {
    const letter = kinds[i % kinds.length];
    // The first letter is 200 hours old and the last one hour. Places 0 to 196 are done; 197, 198
    // and 199 stay unread and hold TONIGHT, WELCOME and COMPENSATION, so just one attachment is
    // left to claim.
    const isDone = i < RICH_COUNT - RICH_UNREAD;
    return { ...letter, age: (RICH_COUNT - i) * 60, is_read: isDone, is_get_item: isDone && !!letter.items };
  });
}
