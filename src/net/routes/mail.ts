/*
 * Hands the server's mail messages to the mail store. Answers that carry an error code leave the
 * store as it is, and news of single mails counts only once the store has been told that loading
 * is done.
 */
import { cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { Routes } from './route.ts';

export const mailRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYMAILNEW]: onNotifyMailNew,
  [ProtoBufId.CMSG_CRESPMAILGETLIST]: onMailList,
  [ProtoBufId.CMSG_CNOTIFYMAILUPDATESTATE]: onUpdateMailState,
  [ProtoBufId.CMSG_CRESPMAILDELETE]: onMailDeleted,
};

function onNotifyMailNew({ ntf_type, mail_id }: cmsg.CNotifyMailNew) {
  const { mailData } = UserDataMgr;
  // The flag is set before init() runs. A notice of another type that comes before LOAD_OK is
  // dropped.
  if (ntf_type === cmsg.CNotifyMailNew_NtfType.LOAD_OK) {
    mailData.loadOk = true;
    mailData.init();
  } else if (mailData.loadOk) mailData.handleMailNew(mail_id, ntf_type);
}

function onMailList({ error_code, mails }: cmsg.CRespMailGetList) {
  if (!error_code) UserDataMgr.mailData.addMails(mails);
}

function onUpdateMailState(message: cmsg.CNotifyMailUpdateState) {
  UserDataMgr.mailData.updateMailState(message);
}

function onMailDeleted({ error_code, mail_id }: cmsg.CRespMailDelete) {
  if (!error_code) UserDataMgr.mailData.deleteMail(mail_id);
}
