/*
 * Makes chat messages by pairing numbered speakers with a list of nine message templates. Message
 * i gets speaker i and template i % 9, so longer lists repeat the texts with other senders. The
 * template is spread last, which lets its own channel replace the world channel.
 */
import { gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';

const { ChatChannelWorld, ChatChannelPrivate, ChatChannelSystem } = gameconf.ChatChannelType;
const { GTMale, GTFemale } = gameconf.GenderType;

const HEADS = [900001, 900002, 900003, 900004];
/**
 * Speakers whose number ends in 5 get the player's user id, so 5, 15 and 25 are all the player;
 * number 12 becomes user 200012.
 */
const OWN = 5;

/** Somebody who speaks; the fifth is the player. */
const speaker = (n: number) => ({
  user_id: n % 10 === OWN ? (GameCore.myUserData?.userId ?? 1) : 200_000 + n,
  nickname: ['云游四海', '阿青', '雷霆之怒的信徒们都来这里', '月下独酌'][n % 4],
  gender: n % 2 ? GTMale : GTFemale,
  level: 3 + (n % 60),
  vip_level: n % 13,
  is_vip_active: n % 3 > 0,
  ladder_score: 100 * (n % 90),
  avatar_data: { head_item_id: HEADS[n % HEADS.length] },
});

/**
 * Template 5 falls to speaker 5, which makes the first private message the player's own.
 */
const said: Parameters<typeof gamedef.ChatMessage.create>[0][] = [
  { msg: '来两个人组队打天梯！' },
  { msg: '大家好，我是新来的，请问哪位神灵适合新手？构筑卡怎么搭配比较好' },
  { param: { mode_id: 7, team_id: 12 } },
  { msg: '<color=red>红字</color> <u click="gotoDrawCard">点我</u> 😀👍🏽', chat_bubble_item_id: 800012 },
  {
    channel: ChatChannelSystem,
    msg: '恭喜<color=#49a7ff>阿青</color>在神殿召唤中获得了传说神灵<color=#ffc046>【宙斯】</color>！',
  },
  { msg: '好', channel: ChatChannelPrivate },
  { param: { mode_id: 3, table_id: 5 } },
  { msg_type: gameconf.ChatMsgType.ChatMsgGuildInvite, param: { guild: { id: 3, name: '星河<b>公会', level: 5 } } },
  { msg: '一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十' },
];

/** So many messages of every kind. */
export const sampleMessages = (count = said.length): gamedef.ChatMessage[] =>
  Array.from({ length: count }, (_, i) =>
    gamedef.ChatMessage.create({ channel: ChatChannelWorld, sender: speaker(i), ...said[i % said.length] }),
  );
