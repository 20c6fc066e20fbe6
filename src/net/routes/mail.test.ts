/*
 * Feeds mail messages to a player and checks his mailbox, the events and the requests sent in
 * return. It follows the mailbox from loading at sign-in through the mark for new mail and expiry
 * by the clock to the counts of unread mails and untaken attachments. Where events are compared,
 * listening starts only after sign-in, so that those of the sign-in itself are not among them.
 */
import { expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { connect, hearEvents, pass, receive, sent, signIn, toasts, useGame } from '#src/testing.ts';

useGame();

const { MAIL_TYPE_SYS, MAIL_TYPE_USER } = gamedef.MailType;
const { SERVER } = cmsg.CNotifyMailNew_NtfType;
const items = [{ Id: GameCore.goldID, Count: 1 }];
const idsOf = (type: gamedef.MailType) => UserDataMgr.mailData.getMailByType(type).map(({ mail_id }) => mail_id);

test('signing in brings the whole mailbox and all friends, and no complaint', () => {
  signIn('rich');
  // Exactly one request is expected, and it starts from 0 because no mail is known yet.
  expect(sent('CReqMailGetList')).toMatchObject([{ client_max_mail_id: 0 }]);
  expect(idsOf(MAIL_TYPE_SYS).length + idsOf(MAIL_TYPE_USER).length).toBe(200);
  expect([SocialDataMgr.instance.getSocialDataArr().length, SocialDataMgr.instance.isFinshed]).toEqual([100, true]);
  expect(toasts()).toEqual([]);
});

test('news before the mailbox is loaded are ignored', () => {
  // Connects without signing in, so there is no loaded mailbox that the news could refer to.
  connect();
  receive('CNotifyMailNew', { mail_id: 3 });
  expect(UserDataMgr.mailData.hasNewMail).toBe(false);
});

test('a mail is new until a list has reached it, a mail to all until the list is asked for', () => {
  signIn('normal');
  const box = UserDataMgr.mailData;
  const { names } = hearEvents();
  receive('CNotifyMailNew', { mail_id: 120 });
  expect(names).toEqual(['NOTIFY_NEWMAIL', 'NOTIFY_WARNING_8']);
  // This list reaches only 100, short of the announced 120, and the next one is refused, so the
  // mark has to outlast both.
  receive('CRespMailGetList', { mails: [{ mail_id: 100 }] });
  receive('CRespMailGetList', { mails: [{ mail_id: 120 }], error_code: 1000 });
  expect(box.hasNewMail).toBe(true);
  receive('CRespMailGetList', { mails: [{ mail_id: 120 }] });
  expect(box.hasNewMail).toBe(false);

  // This news names no mail id that a list could reach, so asking for the list already clears the
  // mark. The request goes on from 120, the highest id received.
  receive('CNotifyMailNew', { ntf_type: SERVER });
  expect(box.hasNewMail).toBe(true);
  box.reqMailList();
  expect([box.hasNewMail, sent('CReqMailGetList').at(-1)?.client_max_mail_id]).toEqual([false, 120]);

  receive('CNotifyMailNew', { mail_id: 130 });
  UserDataMgr.instance.forgetAccount();
  expect(box.hasNewMail).toBe(false);
});

test('mails expire, each with its own event', () => {
  signIn('guide:9');
  const now = GameCore.serverTimeStamp;
  const { calls } = hearEvents();
  // Mail 1 ends at the moment it arrives and is not taken in, 2 and 3 end together ten seconds
  // later, and 4 with time 0 stays.
  const mails = [now, now + 10, now + 10, 0].map((expire_time, i) => ({
    mail_id: i + 1,
    mail_type: MAIL_TYPE_SYS,
    expire_time,
  }));
  receive('CRespMailGetList', { mails });
  expect(calls[0]).toEqual(['NOTIFY_UPDATEMAIL', 0, [2, 3, 4]]);
  pass(10);
  // At the very second of their expire_time mails 2 and 3 are still there; they go one second
  // later.
  expect([GameCore.serverTimeStamp - now, idsOf(MAIL_TYPE_SYS)]).toEqual([10, [2, 3, 4]]);
  pass(1);
  expect(idsOf(MAIL_TYPE_SYS)).toEqual([4]);
  expect(calls.filter(([name]) => name === 'NOTIFY_DELETEMAIL').map(([, id]) => id)).toEqual([2, 3]);
});

test('mails are counted until they are read and their attachments taken', () => {
  signIn('guide:9');
  const box = UserDataMgr.mailData;
  const counts = () => [box.unReadCount, box.unUserReadCount, box.unRewardCount];
  // The send times make mail 2 the oldest, then 3, then 1, so that order by time can be told from
  // order by id.
  const system = [30, 10, 20].map((send_time, i) => ({ mail_id: i + 1, mail_type: MAIL_TYPE_SYS, send_time, items }));
  receive('CRespMailGetList', { mails: [...system, { mail_id: 4, mail_type: MAIL_TYPE_USER, items }] });
  // Three unread system mails, one unread user mail, and four mails with attachments across both
  // types.
  expect(counts()).toEqual([3, 1, 4]);
  expect([box.hasRewardByType(MAIL_TYPE_SYS), box.hasRewardByType(MAIL_TYPE_USER)]).toEqual([true, false]);

  const { calls } = hearEvents();
  // Mail 9 is not in the box, so only mail 3 leads to events.
  for (const mail_id of [3, 9]) receive('CNotifyMailUpdateState', { mail_id, is_read: true, is_get_item: true });
  expect(calls).toEqual([['NOTIFY_UPDATEMAIL', 3], ['NOTIFY_WARNING_8']]);
  // The same list again shows mail 3 as unread, yet the counts stay at 2, 1 and 3: what is known
  // of a mail is not reset.
  receive('CRespMailGetList', { mails: system });
  expect(counts()).toEqual([2, 1, 3]);
  expect(box.getAllRewardByType(MAIL_TYPE_SYS)).toBe(true);
  // Mail 3 has been taken already; the others are asked for by send time, 10 before 30.
  expect(sent('CReqMailGetAttachment').map(({ mail_id }) => mail_id)).toEqual([2, 1]);
});
