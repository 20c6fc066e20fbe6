/*
 * Builds lines of markup from chat messages by joining pieces: channel tag, speaker, invitation
 * and text. A piece that doesn't apply is an empty string, so the callers join them without
 * checks. Nicknames, guild names and the messages of players pass through `escapeMarkup` first, so
 * that they show as text and add no tags of their own.
 */
import { escapeMarkup } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { GameStyles, styleOf } from '../config/gameStyles.ts';
import { ModeDataMgr } from '../config/modeDataMgr.ts';

const { ChatChannelPrivate, ChatChannelSystem } = gameconf.ChatChannelType;
const LINK_COLOR = 'E4B97D';

/**
 * The check for a sender matters: without it, a message from nobody would count as the player's
 * own while `myUserData` is unset, since undefined equals undefined.
 */
export const isMine = ({ sender }: gamedef.ChatMessage): boolean =>
  !!sender && sender.user_id === GameCore.myUserData?.userId;

/** A message as rich text, with the links that `RichtextComp` follows. An empty one is the greeting of its channel. */
export function chatLine(message: gamedef.ChatMessage): string {
  const { channel, msg } = message;
  if (isEmpty(message)) return greeting(channel);
  const tag = `<color=${styleOf('hex_channel_', channel) ?? GameStyles.hex_channel_0}>【${nameOf(channel)}】</color>`;
  // Only the game itself speaks there, with its own markup.
  const text = channel === ChatChannelSystem ? msg : escapeMarkup(msg);
  return tag + speaker(message) + invitation(message) + text;
}

/** What somebody tells everybody by a speaker. */
export function broadcastLine(message: gamedef.ChatMessage): string {
  const { channel, sender, msg } = message;
  if (isEmpty(message)) return greeting(channel);
  const name = sender ? nameLink(sender, `[${escapeMarkup(sender.nickname)}]：`) : '';
  return name + escapeMarkup(msg) + invitation(message);
}

const nameOf = (channel: number) => findWord(`channel_${channel}`) ?? '';
/**
 * An invitation may come without text, so `param` alone is enough to make a line. Without it, both
 * a channel other than 0 and a text are needed.
 */
const isEmpty = ({ channel, msg, param }: gamedef.ChatMessage) => !(channel && msg) && !param;
const greeting = (channel: number) =>
  StringUtils.Format(words_ch.defalutChat, GameStyles.text_red.toString(16), nameOf(channel));

/** In the colour of the speaker, also where he names another. */
function nameLink({ user_id, gender }: gamedef.ChatMessage_User, text: string, userId = user_id): string {
  const color = styleOf('hex_text_gender_', gender) ?? GameStyles.hex_text_gender_0;
  return `<color=${color} click="nickHandler" param="${userId}">${text}</color>`;
}

function speaker(message: gamedef.ChatMessage): string {
  const { channel, sender, receiver } = message;
  if (!sender) return '';
  // The link leads to `user`, while the colour stays that of the sender.
  const link = (user: gamedef.ChatMessage_User) =>
    nameLink(sender, `<u>${escapeMarkup(user.nickname)}</u>：`, user.user_id);
  if (channel === ChatChannelSystem) return nameLink(sender, '');
  // The player's own private message names the one he wrote to, not himself.
  if (channel === ChatChannelPrivate && isMine(message) && receiver) return words_ch.SocialDataMgr3 + link(receiver);
  return link(sender);
}

function invitation(message: gamedef.ChatMessage): string {
  if (!message.param) return '';
  const { guild, mode_id, team_id, table_id } = message.param;
  // The player's own invitation gets no link. For others the ids are joined for the handler: mode
  // 7, team 12 and no table give "7|12|0".
  const link = (handler: string, ...ids: number[]) =>
    isMine(message)
      ? ''
      : `<color=${LINK_COLOR} click="${handler}" param="${ids.join('|')}"><u>${words_ch.chat_invite_go}</u></color>`;
  if (message.msg_type === gameconf.ChatMsgType.ChatMsgGuildInvite && guild)
    return StringUtils.Format(words_ch.chat_invite_guild, escapeMarkup(guild.name)) + link('guildJoinHander', guild.id);
  const mode = ModeDataMgr.getModeByid(mode_id);
  // A mode that isn't known drops the invitation, but the rest of the line still appears.
  if (!mode) return '';
  // The names of some modes already say that it is a room.
  const name = mode.Name.replace(/-?房间$/, '');
  return StringUtils.Format(words_ch.chat_invite_table, name) + link('joinHander', mode_id, team_id, table_id);
}
