/*
 * Checks that each red dot lights up for its cause and goes dark again, by feeding server messages
 * into the game's data managers and then asking for the warning. The switches at the top each put
 * one cause on or off, and first remove other causes that could light the same dot. The table
 * pairs them with categories, and one shared test runs every row through off, on, off. The tests
 * after it cover what does not fit that pattern: reading announcements one by one, a locked
 * ladder, categories that stay dark, and developer mode. Each test begins with a new sign-in, so
 * none relies on what another left behind.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType as Type } from '#src/shell/gameEnum.ts';
import { pass, receive, signIn, useGame } from '#src/testing.ts';
import { JsonUtil } from '../config/jsonUtil.ts';
import { ModeDataMgr } from '../config/modeDataMgr.ts';
import { SocialDataMgr } from '../social/socialDataMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';
import { ANY_VIP_LEVEL } from './warnings.ts';

useGame();
// A player who is just through the tutorial: he has no friends, no mail and hardly anything.
beforeEach(() => void signIn('guide:9'));

const { QUEST_STATUS_INCOMPLETE, QUEST_STATUS_COMPLETE } = gamedef.QuestStatus;
const { FRIEND_GROUP_TYPE_MY_FRIEND, FRIEND_GROUP_TYPE_REQUEST } = gamedef.FriendGroupType;
const { RCTHero, RCTHeroSpirit } = gameconf.RecruitCategoryType;
const SOLO = gameconf.LadderType.LT1V1;
/**
 * The player starts without friends, so this peer is a stranger until `friendWhispers` adds him.
 */
const PEER = 200_001;
/**
 * In seconds. Taken from the server's time, it gives the same hour of the day before.
 */
const DAY = 86_400;

const now = () => GameCore.serverTimeStamp;
const isLit = (category: Type, param?: number) => UserDataMgr.instance.userDataNeedwarning(category, param);
const social = () => SocialDataMgr.instance;

/** Lights a red dot, or makes it dark. */
type Switch = (on: boolean) => void;

const quest =
  (quest_id: number): Switch =>
  (on) => {
    // Removing all quests first ensures that no other completed quest keeps the dot lit. The keys
    // are copied into an array before the message is handled.
    receive('CNotifyRemoveQuest', { quests: [...UserDataMgr.questData.questMap.keys()] });
    // Off does not mean absent: the quest is there but incomplete, so the test also shows that
    // merely having it lights nothing.
    const status = on ? QUEST_STATUS_COMPLETE : QUEST_STATUS_INCOMPLETE;
    receive('CNotifyUpdateQuestData', { quest_datas: { quest_id, status } });
  };
/**
 * Off runs `see`, the same step that marks the item as looked at, so the item itself stays in the
 * bag.
 */
const item =
  (item_id: number, see: () => void): Switch =>
  (on) =>
    on ? receive('CNotifyUpdateItem', { items: [{ item_id, count: 1 }] }) : see();
const freeDraw =
  (category: gameconf.RecruitCategoryType): Switch =>
  (on) => {
    receive('CNotifyUpdateExp', { level: 30 });
    // Off sends an empty list with `is_update_all` set, so the draw given before does not linger.
    receive('CNotifyRecruitFreeData', { is_update_all: true, datas: on ? [{ category, total_times: 1 }] : [] });
  };
const whisper: Switch = (on) => {
  const channel = gameconf.ChatChannelType.ChatChannelPrivate;
  if (on) receive('CNotifyChatMessage', { chat_message: { channel, msg: '在吗', sender: { user_id: PEER } } });
  else social().clearUnRead(PEER);
};
const friendWhispers: Switch = (on) => {
  // The friendship comes before the message, so that the whisper is counted on the friends' side.
  receive('CNotifyAddFriendData', { datas: [{ user_id: PEER, group_type: FRIEND_GROUP_TYPE_MY_FRIEND }] });
  whisper(on);
};
const vipGift =
  (level: number): Switch =>
  (on) => {
    // Marks the gifts of levels 1 to 12 as taken, except the one under test. `vipGift(12)(true)`
    // gives level 12 a reward time of 0 and levels 1 to 11 a 1, so no other level can light the
    // dot.
    const taken = Array.from({ length: 12 }, (_, i) => [i + 1, { reward_time: on && i + 1 === level ? 0 : 1 }]);
    receive('CNotifyUserData', {
      data_types: [gamedef.UserDataType.UDTVip],
      vip_info: { level: 12, active_time: 1, rewards: Object.fromEntries(taken) },
    });
  };
/** At rank 3, with the rewards of the ranks below taken. */
const rankReward: Switch = (on) => {
  // The ladder has to be open first: a locked one stays dark whatever rewards are waiting.
  receive('CNotifyUpdateExp', { level: ModeDataMgr.getLadderModeByType(SOLO)?.LevelReq });
  const ladder = { ladder_type: SOLO, season_id: 2, rank: 3 };
  const data_types = [gamedef.UserDataType.UDTLadder];
  // With 1 and 2 taken, rank 3 is the one reward within reach that is unclaimed, so it alone
  // lights the dot.
  receive('CNotifyUserData', { data_types, ladder_datas: [{ ...ladder, rank_rewards: { 1: 1, 2: 1 } }] });
  // The answer to claiming rank 3 puts the dot out, as no reward up to the player's rank is left.
  if (!on) receive('CRespLadderRankReward', ladder);
};
const ladderTask: Switch = (on) => {
  // Leaves the ladder open with its rank rewards claimed, so `ladderTotal` can be lit by the task
  // alone.
  rankReward(false);
  const Status = gamedef.LadderHeroQuestStatus;
  // Off uses a task whose reward was already collected, which must not count as complete.
  const status = on ? Status.LADDER_HERO_QUEST_STATUS_COMPLETE : Status.LADDER_HERO_QUEST_STATUS_REWARD;
  receive('CNotifyLadderHeroDailyQuestUpdate', { ladder_type: SOLO, quests: [{ hero_id: 1, status }] });
};
/**
 * The card is active either way; what changes is whether its last reward was taken yesterday or
 * just now.
 */
const card = (on: boolean) => ({ active_time: 1, last_get_reward_time: on ? now() - DAY : now() });
const passLevel: Switch = (on) => {
  // Reaching level 2 brings an unclaimed reward; off marks the reward of the current level as
  // taken.
  if (on) receive('CNotifyUpdateBattlePassLevelInfo', { level: 2 });
  else receive('CRespBattlePassGetReward', { rewards: { [UserDataMgr.bpData.currentLevel]: { reward_time: 1 } } });
};
const passQuest =
  (id: number): Switch =>
  (on) => {
    // The pass also lights up for a level reward, so that one is claimed before the quest is set.
    passLevel(false);
    quest(id)(on);
  };
const newHero: Switch = (on) => {
  const heroes = UserDataMgr.heroData;
  // Picks a hero that the player lacks, since one already owned would not be new.
  const missing = JsonUtil.rows('heroes', 'HeroCardConf').find(({ Id }) => !heroes.hasHero(Id));
  if (on) return receive('CNotifyUpdateHeroCard', { hero: [{ hero_id: missing?.Id }] });
  for (const id of heroes.newGet) heroes.consumeNewGet(id);
  heroes.updateNewGet();
};

/**
 * A category has several rows where several causes can light it. The number given to `quest` is a
 * quest id, and the last entry is the parameter of the warning, such as a peer, a VIP level or a
 * ladder type.
 */
const CASES: [category: keyof typeof Type, cause: string, set: Switch, param?: number][] = [
  ['quest_win_lobby', 'a daily quest', quest(31)],
  ['quest_win_lobby', 'a gift for a level', quest(61)],
  ['item', 'a new item', item(10017, () => UserDataMgr.itemData.clearItemNew())],
  ['signin', 'a new day', (on) => receive('CNotifyUpdateDaySignInData', { LastSignTime: on ? now() - DAY : now() })],
  ['recruit', 'a free draw', freeDraw(RCTHero)],
  ['heroSpiritRecruit', 'a free draw', freeDraw(RCTHeroSpirit)],
  ['illustrated', 'a new hero', newHero],
  [
    'mail',
    'an unread mail',
    (on) => {
      if (on) receive('CRespMailGetList', { mails: [{ mail_id: 1 }] });
      else receive('CNotifyMailUpdateState', { mail_id: 1, is_read: true });
    },
  ],
  [
    'friend',
    'a request',
    (on) => {
      if (on) receive('CNotifyAddFriendData', { datas: [{ user_id: PEER, group_type: FRIEND_GROUP_TYPE_REQUEST }] });
      else social().clearAcceptFriendFlag();
    },
  ],
  ['privatemessage', 'any friend', friendWhispers],
  ['privatemessage', 'one friend', friendWhispers, PEER],
  ['privateOthermessage', 'any stranger', whisper],
  ['privateOthermessage', 'one stranger', whisper, PEER],
  ['vipReward', 'the highest level alone', vipGift(12), ANY_VIP_LEVEL],
  ['vipReward', 'level 1 in the place of 0', vipGift(1), 0],
  ['vipReward', 'a weekly gift', quest(96), 2],
  ['ladderTotal', 'a rank', rankReward, SOLO],
  ['ladderTotal', 'a task', ladderTask, SOLO],
  ['ladderReward', 'a rank', rankReward, SOLO],
  ['ladderTask', 'a task', ladderTask, SOLO],
  ['actWeekCard', "today's reward", (on) => receive('CNotifyWeekCardUpdate', { week_card: card(on) })],
  ['actMonthCard', "today's reward", (on) => receive('CNotifyMonthCardUpdate', { month_card: card(on) })],
  ['sevenDay', 'a sign-in', quest(180)],
  ['sevenDay', "the first day's task", quest(187)],
  ['sevenDay', 'a chest', quest(257)],
  ['pbpass', 'a level', passLevel],
  ['pbpass', "a week's quest", passQuest(110)],
  ['pbpass', "a season's quest", passQuest(130)],
  ['pbPassWeek', 'a quest', quest(110)],
  ['pbPassSeason', 'a quest', quest(130)],
  ['avatar', 'a new border', item(800008, () => UserDataMgr.itemData.clearAvatarItem())],
  ['shopDailySign', "the shop's gift", quest(179)],
  // Only the adventure's windows set this mark.
  ['wsqz_new_get_card', 'a card found', (on) => Object.assign(UserDataMgr.wsqzData, { newBuildRed: on })],
];

test.each(CASES)('%s is lit by %s', (category, _, set, param) => {
  // The first off shows that the dot was dark beforehand, the last that it goes out again; a dot
  // that is stuck either way fails.
  const answers = [false, true, false].map((on) => {
    set(on);
    pass(0.1);
    return isLit(Type[category], param);
  });
  expect(answers).toEqual([false, true, false]);
});

test('announce is lit until the last announcement has been read', () => {
  // Asks before each reading, so with two announcements the answers are true, true, and false
  // follows once both are read. An empty list fails, as its set would not contain true.
  const answers = GameCore.getAnnounceArr().map(({ id }) => {
    const before = isLit(Type.announce);
    UserDataMgr.instance.addAnnounce(id);
    return before;
  });
  expect([new Set(answers), isLit(Type.announce)]).toEqual([new Set([true]), false]);
});

test('the reward of the first rank lights up only once the ladder is open', () => {
  // The first rank's reward is already waiting here; raising the level to the ladder's requirement
  // is the one change between the two questions.
  const before = isLit(Type.ladderTotal, SOLO);
  receive('CNotifyUpdateExp', { level: ModeDataMgr.getLadderModeByType(SOLO)?.LevelReq });
  expect([before, isLit(Type.ladderTotal, SOLO)]).toEqual([false, true]);
});

test('a message lights only its own side and peer, and some categories never light up', () => {
  whisper(true);
  quest(187)(true);
  // The message came from a stranger, so the friends' side stays dark, and so does the
  // neighbouring peer id on the strangers' side.
  expect([isLit(Type.privatemessage), isLit(Type.privateOthermessage, PEER + 1)]).toEqual([false, false]);
  // The quest set above lights `sevenDay` in the table, yet `sevenDayReward` must stay dark.
  const never = [Type.None, Type.message, Type.spiritData, Type.sevenDayReward];
  expect(never.filter((category) => isLit(category))).toEqual([]);
});

test('a new skin lights the collection only for developers, as nobody else finds it there', () => {
  receive('CNotifyUpdateSkin', { skins: [{ skin_id: 2 }] });
  // The skin stays new throughout; only the developer flag differs between the two answers.
  const answers = [false, true].map((isDebug) => {
    GameCore.isDebug = isDebug;
    return isLit(Type.illustrated);
  });
  expect(answers).toEqual([false, true]);
});
