/*
 * Sends the requests for friends, chat and mail. Friend requests, searches, recommendations and
 * ordinary chat first ask SocialDataMgr whether they may go out; the others are sent as they come.
 * A refusal ends here without a message to the server, and the player gets a hint just for an
 * already added friend or a running chat pause.
 */
import { type cmsg, gameconf, type gamedef, ProtoBufId } from '#proto';
import { userIdIn } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { send } from './send.ts';

/**
 * The channel's entry in sendInterval is the server time at which its pause ends. With an entry of
 * 1005 and a server time of 1000.4 the hint says 4 seconds. A missing entry counts as 0, so a
 * refusal for another reason, or with less than a second left, shows nothing.
 */
function tellCooldown(channel: gameconf.ChatChannelType) {
  const seconds = Math.floor((SocialDataMgr.instance.sendInterval.get(channel) ?? 0) - GameCore.serverTimeStamp);
  if (seconds > 0) GameCore.addActionInfo(StringUtils.Format(words_ch.WebSocketMgr, seconds));
}

export const socialRequests = {
  // Friends
  ReqFriendAdd: (user_id: number) => {
    if (SocialDataMgr.instance.hasAdded(user_id)) GameCore.addActionInfo(words_ch.social_add);
    else send(ProtoBufId.CMSG_CREQFRIENDREQUEST, { user_id });
  },
  ReqFriendApplyOpt: (agree: boolean, user_id: number) =>
    send(ProtoBufId.CMSG_CREQFRIENDREQUESTREPLY, { agree, user_id }),
  ReqFriendBlacklistAdd: (user_id: number) => send(ProtoBufId.CMSG_CREQFRIENDBLACKLISTADD, { user_id }),
  ReqSocialListRemove: (user_id: number, group_type: gamedef.FriendGroupType) =>
    send(ProtoBufId.CMSG_CREQFRIENDREMOVE, { user_id, group_type }),
  ReqFriendSearch: (text: string, type: cmsg.CReqFriendSearch_SearchType) => {
    if (!SocialDataMgr.instance.isCanSearch()) return;
    // The same text goes out both as a nickname and as the id that userIdIn reads in it, with type
    // alongside.
    send(ProtoBufId.CMSG_CREQFRIENDSEARCH, { user_id: userIdIn(text), nickname: text, type });
  },
  ReqFriendRecommendList: () => {
    if (SocialDataMgr.instance.isCanRecommon()) send(ProtoBufId.CMSG_CREQFRIENDRECOMMENDLIST);
  },

  // Chat
  /** Tells whether it was sent: a channel asks for a level, and for a pause after each message. */
  ReqSendChatMsg: (channel: gameconf.ChatChannelType, msg: string, dest_user_id = 0, client_param = 0): boolean => {
    // Asked once before sending, so the branch taken and the returned value agree even if sending
    // starts a new pause.
    const canSend = SocialDataMgr.instance.isCanSend(channel);
    if (canSend) send(ProtoBufId.CMSG_CREQSENDCHATMESSAGE, { channel, msg, dest_user_id, client_param });
    else tellCooldown(channel);
    return canSend;
  },
  /** The speaker knows no pause. */
  ReqSendTrumpetMsg: (msg_type: gameconf.ChatMsgType, dest_user_id = 0, msg = '', is_free = false): boolean => {
    const channel = gameconf.ChatChannelType.ChatChannelWorld;
    // Shares its message id with ordinary chat; msg_type and is_free are what it adds. isCanSend
    // isn't asked, hence the constant true.
    send(ProtoBufId.CMSG_CREQSENDCHATMESSAGE, { channel, msg_type, dest_user_id, msg, is_free });
    return true;
  },

  // Mail
  ReqMail: (client_max_mail_id: number) => send(ProtoBufId.CMSG_CREQMAILGETLIST, { client_max_mail_id }),
  ReqWriteMail: (
    content: string,
    receiver_id: number | undefined,
    send_type: cmsg.CReqMailSend_SendType,
    subject = '',
  ) => send(ProtoBufId.CMSG_CREQMAILSEND, { content, receiver_id, send_type, subject }),
  ReqMailRead: (mail_id: number) => send(ProtoBufId.CMSG_CREQMAILMARKASREAD, { mail_id }),
  ReqDeleteMail: (mail_id: number) => send(ProtoBufId.CMSG_CREQMAILDELETE, { mail_id }),
  ReqMailGetReward: (mail_id: number) => send(ProtoBufId.CMSG_CREQMAILGETATTACHMENT, { mail_id }),
};
