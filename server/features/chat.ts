/*
 * Takes a chat line from a player, finds out who may read it, charges for it if it is a speaker,
 * and posts it. A refusal leaves the handler at once, so the order of the steps matters: text,
 * level and readers are checked before payment, and payment comes before posting. A refused line
 * therefore costs nothing and reaches nobody. A private line to a scripted person also sets a
 * timer for his answer.
 */
import { type cmsg, gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { announceSoon, welcomeVip } from '../chat/broadcasts.ts';
import { lineOf, post, speakerOf } from '../chat/lines.ts';
import { countUse, usesOf } from '../counters.ts';
import { type Feature, refuse } from '../feature.ts';
import { pay } from '../gains.ts';
import { type Person, personOf } from '../people/people.ts';
import { vipRow } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { ChatChannelWorld, ChatChannelPrivate, ChatChannelTable, ChatChannelTeam } = gameconf.ChatChannelType;
const { ChatMsgChat, ChatMsgSpeaker, ChatMsgLittleSpeaker } = gameconf.ChatMsgType;
const { UCT_TODAY_FREE_SPEAKER_USED_TIMES } = gamedef.UserCounterType;

const NO_SUCH_PLAYER = 1014;
const EMPTY = 11051;
const TOO_LONG = 11054;
const WRONG_CHANNEL = 11055;
const LEVEL_TOO_LOW = 11057;
const IN_NO_ROOM = 11058;
const RECEIVER_OFFLINE = 11059;
const BLOCKED = 11061;
const NO_SPEAKER = 11062;
const CHANNEL_NOT_OPEN = 11064;
const NO_FREE_USE = 11065;
const IN_NO_TEAM = 30503;

const SECONDS_TO_ANSWER = 2;
const ANSWERS = ['你好呀！', '来一局？', '我正在整理卡组。', '稍等，马上回来。', '哈哈，说得好！', '今天手气不错。'];

type Request = cmsg.CReqSendChatMessage;

/** What players say to each other, and what the server announces. */
export const chat: Feature = {
  afterSignIn(session) {
    welcomeVip(session);
    const { broadcast } = session.world.options;
    if (broadcast) announceSoon(session, broadcast);
  },

  CReqSendChatMessage(request, { account, world }) {
    const { channel, msg, dest_user_id } = request;
    const conf = rows('user', 'ChatChannelConf').find((row) => row.ChatChannel === channel) ?? refuse(WRONG_CHANNEL);
    if (!msg.trim()) refuse(EMPTY);
    // Spreading the text counts code points, so an emoji of two UTF-16 units counts as one
    // character.
    if ([...msg].length > conf.MaxMessageLen) refuse(TOO_LONG);
    if (account.data.user.level < (conf.Level ?? 0)) refuse(LEVEL_TOO_LOW);
    const partner = channel === ChatChannelPrivate ? partnerOf(world, account, dest_user_id) : undefined;
    // A scripted partner has no account, so the second reader may be undefined. For other channels
    // dest_user_id is ignored.
    const readers = partner ? [account, world.accountOf(dest_user_id)] : readersOf(world, account, channel);
    // An unset type arrives as 0, which || turns into plain chat.
    const msg_type = request.msg_type || ChatMsgChat;
    // Must stay behind the search for readers, or a speaker would be used up by a line that is
    // then refused.
    if (msg_type !== ChatMsgChat) paySpeaker(account, request);

    post(readers, lineOf(world, account, { channel, msg_type, msg, receiver: partner && speakerOf(partner) }));
    if (partner && !world.accountOf(dest_user_id)) answer(world, account, partner);
  },
};

/**
 * The speaker is among the readers of his own room, team or world, so he needs no separate copy. A
 * private line never gets here.
 */
function readersOf(world: World, { room, team }: Account, channel: gameconf.ChatChannelType): (Account | undefined)[] {
  if (channel === ChatChannelWorld) return [...world.accounts.values()];
  if (channel === ChatChannelTable) return (room ?? refuse(IN_NO_ROOM)).players.map((player) => player.account);
  if (channel === ChatChannelTeam) return (team ?? refuse(IN_NO_TEAM)).members.map((member) => member.account);
  return refuse(CHANNEL_NOT_OPEN);
}

/**
 * The order decides which code is told: oneself or an unknown id first, then offline, then
 * blocked. The blacklist read is the receiver's; a scripted person has no account and so none to
 * check.
 */
function partnerOf(world: World, { data }: Account, userId: number): Person {
  const own = data.user.user_id;
  const partner = (userId !== own && personOf(world, userId)) || refuse(NO_SUCH_PLAYER);
  if (partner.status === gamedef.UserGameStatus.USER_GAME_STATUS_OFFLINE) refuse(RECEIVER_OFFLINE);
  if (world.accountOf(userId)?.blacklist.includes(own)) refuse(BLOCKED);
  return partner;
}

/**
 * Takes one item, or counts one free use, and refuses if neither is possible. Types other than the
 * two speakers are refused here too, so a client can't send a type meant for the server's own
 * announcements.
 */
function paySpeaker(account: Account, { channel, msg_type, is_free }: Request) {
  const conf = rows('user', 'ChatMsgTypeConf').find((row) => row.MsgType === msg_type);
  const isSpeaker = msg_type === ChatMsgSpeaker || msg_type === ChatMsgLittleSpeaker;
  if (!isSpeaker || !conf?.ItemReq || !conf.ChannelsSendLimit?.includes(channel)) return refuse(WRONG_CHANNEL);
  if (!is_free) return pay(account, [{ Id: conf.ItemReq, Count: 1 }], NO_SPEAKER);
  const vip = vipRow(account.data);
  // With two free uses a day, counts of 0 and 1 pass and 2 doesn't. Without a VIP row the
  // allowance is 0.
  const isLeft = usesOf(account, UCT_TODAY_FREE_SPEAKER_USED_TIMES) < (vip?.FreeSpeakerTimes ?? 0);
  if (msg_type !== ChatMsgLittleSpeaker || !isLeft) refuse(NO_FREE_USE);
  // Counted only after the refusal above, so a failed attempt uses up nothing.
  countUse(account, UCT_TODAY_FREE_SPEAKER_USED_TIMES);
}

/** A scripted partner has something to say to everything. */
function answer(world: World, account: Account, partner: Person) {
  // The words are picked when the player writes, but the blacklist is read when the timer fires,
  // so a block in between silences the answer.
  const line = { channel: ChatChannelPrivate, msg_type: ChatMsgChat, msg: world.pick(ANSWERS) };
  world.clock.after(SECONDS_TO_ANSWER, () => {
    if (account.blacklist.includes(partner.info.user_id)) return;
    post([account], lineOf(world, partner, { ...line, receiver: speakerOf(account) }));
  });
}
