/*
 * Describes the player's progress and the limits tied to it: levels, titles, VIP levels, battle
 * pass seasons, lobby buttons and chat. The constants name the columns and `Row` turns them into
 * the row types; reading the table happens elsewhere.
 */
import { type Row, sheet } from './sheet.ts';

export const LevelConf = sheet({ Level: 'key', TotalExp: 'n' });
export type LevelConf = Row<typeof LevelConf>;

export const TitleConf = sheet({ Id: 'key', Name: 't', Desc: 't?', SourceDesc: 't?' });
export type TitleConf = Row<typeof TitleConf>;

/** The order of a record's columns is the order of the level's privileges. */
export const VipLevelConf = sheet({
  Level: 'key',
  TotalExp: 'n',
  GiftQuestId: 'n?',
  Reward: 'pack[]',
  HideReward: 'n[]',
  FreeSpeakerTimes: 'n?',
  CoinBonus: 'n?',
  ExtraDeckCount: 'n?',
  SignInBonus: 'n?',
  SkinReturnBonus: 'n?',
  BuildCardReturnBonus: 'n?',
  HeroReturnBonus: 'n?',
  FriendLimit: 'n?',
  BlackListLimit: 'n?',
  FreeChangeHandCardTimes: 'n?',
  FreeRecruitSpiritTimes: 'n?',
});
/**
 * Apart from `Level` and `TotalExp` any column may be missing, so code that adds up bonuses needs
 * a default: undefined plus a number is NaN.
 */
export type VipLevelConf = Row<typeof VipLevelConf>;

export const BattlePassSeasonConf = sheet({
  SeasonId: 'key',
  StartTime: 'date',
  EndTime: 'date',
  CurrencyItem: 'n',
  WeekMaxExp: 'n',
  LevelGroupId: 'n',
  LevelUpShopId: 'n',
  GiftShopId: 'n',
});
export type BattlePassSeasonConf = Row<typeof BattlePassSeasonConf>;

export const BattlePassLevelConf = sheet({
  GroupId: 'key',
  Level: 'key',
  TotalExp: 'n',
  Reward: 'pack[]',
  AdvanceReward: 'pack[]',
  ClientRewardType: 'n?',
});
/**
 * A level number repeats from group to group, so level 5 is found only together with its
 * `GroupId`. Either reward list is missing when it is empty.
 */
export type BattlePassLevelConf = Row<typeof BattlePassLevelConf>;

/** The buttons of the lobby and the levels that unlock them. */
export const LevelFunctionOpen = sheet({
  BtnId: 'key',
  Name: 't',
  Area: 'n',
  LevelOpen: 'n?',
  isHiden: 'f?',
  isPopWin: 'f?',
});
/**
 * A button may have no `LevelOpen`; comparing a level with undefined gives false either way round.
 */
export type LevelFunctionOpen = Row<typeof LevelFunctionOpen>;

export const ChatChannelConf = sheet({ ChatChannel: 'key', Level: 'n?', MaxMessageLen: 'n', Interval: 'n' });
export type ChatChannelConf = Row<typeof ChatChannelConf>;

export const ChatMsgTypeConf = sheet({
  MsgType: 'key',
  ItemReq: 'n?',
  // Read by the game server only.
  ChannelsSendLimit: 'n[]',
});
/**
 * `ItemReq` is a single number, not a pack, so it carries no count.
 */
export type ChatMsgTypeConf = Row<typeof ChatMsgTypeConf>;
