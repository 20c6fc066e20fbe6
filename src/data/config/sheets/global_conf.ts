/*
 * Describes the table of general settings, error messages and announcements. Each exported
 * constant is a plain object of column kinds, which `sheet` returns unchanged, and the type of the
 * same name is computed from it by `Row`. Changing a kind therefore changes what readers of the
 * rows have to handle at compile time.
 */
import { type Row, sheet } from './sheet.ts';

/**
 * Shared by both address lists of `platform`. The port is text, so it can be joined to the host as
 * it is but isn't a number to calculate with.
 */
const address = sheet({ host: 't', port: 't' });

/** The settings that all parts of the game read; any may be missing. */
export const GlobalConf = sheet({
  UserNicknameMaxNum: 'n?',
  // Both are the number of cards in a deck.
  MaxDecksCount: 'n?',
  MaxCardCountInDeck: 'n?',
  MaxDeckCountPerHero: 'n?',
  DeckNameMaxLength: 'n?',
  DeckNameChangeInterval: 'n?',
  MatchConfirmTime: 'n?',
  MakeUpSignInShopItem: 'n?',
  HeroRefineMaxTimes: 'n?',
  HeroRefineLockStatMaxCount: 'n?',
  UserAgreement: 't?',
  PrivacyPolicy: 't?',
  ChirdrenAgreement: 't?',
  FriendRecommendInterval: 'n?',
  FriendRecommendCount: 'n?',
  SetShowDeckInterval: 'n?',
  FriendSearchInterval: 'n?',
  MaxTablePasswordLen: 'n?',
  InviteCD: 'n?',
  announceConf: 't?',
  FriendLimit: 'n?',
  BlacklistLimit: 'n?',
  FriendRequestLimit: 'n?',
  FriendMailTitle: 't?',
  MailTitleMaxLength: 'n?',
  MailContentMaxLength: 'n?',
  UserMailActiveTime: 'n?',
  LadderHeroDailyQuestFreeRefreshTimes: 'n?',
  WeekCardExpireDay: 'n?',
  MonthCardExpireDay: 'n?',
  SpecialShopQuestId: 'n?',
  ErrorReportUrl: 't?',
  OperatePromptMaxLevel: 'n?',
  MatchCancelPunish: [{ CancelTimes: 'n', Time: 'n' }],
  MakeUpSignInReq: [{ SignInDay: 'n', ItemId: 'n', ItemCount: 'n' }],
  TotalSignInReward: [{ SignInCount: 'n', ItemId: 'n', ItemCount: 'n' }],
  HeroRefineLockStatReqItem: 'pack[]',
  DefaultAvatarHeadItem: [{ Gender: 'n', ItemId: 'n' }],
  DefaultAvatarBorderItem: 'n[]',
  SendMailConsumeItem: 'pack?',
  PublicShopTypes: 'n[]',
  LadderHeroDailyQuestRefreshItem: 'pack?',
  HeroMainStatsSpell: [{ StatsType: 'n', SpellId: 'n' }],
  WeekCardDailyReward: 'pack[]',
  MonthCardDailyReward: 'pack[]',
  platform: { value: 'n', isDebug: 'f?', DebugAdds: [address], Adds: [address] },
});
/**
 * All columns here are optional, lists and records included, so even an empty object fits this
 * type. In `platform`, `value` is required once the record exists, while either address list may
 * still be missing.
 */
export type GlobalConf = Row<typeof GlobalConf>;

export const ErrorConf = sheet({ ErrorCode: 'key', Message: 't' });
export type ErrorConf = Row<typeof ErrorConf>;

export const AnnounceConfig = sheet({
  id: 'key',
  tabTitle: 't',
  tabSubTitle: 't?',
  contentTitle: 't?',
  content: 'rt',
  img: 't?',
  type: 'n',
  OpenTime: 'date',
  CloseTime: 'date',
  bannerId: 't?',
});
/**
 * Both times are required, but as text: they have to be parsed before they are compared with a
 * clock.
 */
export type AnnounceConfig = Row<typeof AnnounceConfig>;
