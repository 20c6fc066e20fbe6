// The client's vocabulary of small numbers. The server, the tables and the prefabs store them: none may ever change.

export * from './spare/gameEnum.ts';

// Platform and payment

export enum Platform {
  official = 1,
  steam = 2,
  taptap = 3,
}

export enum PayChannelType {
  None = 0,
  Alipay = 1,
  Wechatpay = 2,
}

// Battle rules

/** Seen from the player. */
export enum TargetSide {
  team = 1,
  enemy = 2,
  self = 3,
}

export enum PhaseType {
  PhaseTypeInvalid = 0,
  PhaseTypeBegin = 1,
  PhaseTypeJudge = 2,
  PhaseTypePlay = 3,
  PhaseTypeDealCard = 4,
  PhaseTypeEnd = 5,
}

/** What the player is answering in a battle. */
export enum OperateType {
  none = 0,
  duel = 1,
  afterDuel = 2,
  combo = 3,
}

/** An attack as the player sees it: he attacked, or he was the target. */
export enum PKResultType {
  Atk_win = 1,
  Atk_lose = 2,
  Defense_win = 3,
  Defense_lose = 4,
}

export enum MoveCardType {
  MoveCardTypeDeal = 1,
  MoveCardTypeDiscard = 2,
  MoveCardTypeGetCard = 3,
  MoveCardTypeUseCard = 4,
  MoveCardTypeUseCardDiscard = 5,
  MoveCardTypeShow = 6,
  MoveCardTypeDuelCard = 7,
  MoveCardTypeJudgeShow = 8,
}

/** The side of a role. `AllEnemy` counts as an enemy of everybody, also of his own number. */
export enum GameFigure {
  None = 0,
  figure1 = 1,
  figure2 = 2,
  figure3 = 3,
  figure4 = 4,
  AllEnemy = 100,
}

/** The roles of the identity mode: a king and his guards on either side, and those who stand alone. */
export enum FigureZSZB {
  ShenWang = 1,
  ShenWei = 2,
  MoWang = 3,
  MoWei = 4,
  Abandon = 100,
}

// Buffs, spells and heroes on screen

export enum BuffTag {
  Hidden = 1,
}

/** What the number on a buff icon shows. */
export enum BuffNumType {
  Node = 0,
  Turn = 1,
  Stack = 2,
}

/** Which view follows the special display of a buff. */
export enum BuffHandleUI {
  EQUIP = 1,
  SHIELD = 2,
  MY_HANDCARD = 3,
}

/** What flies from the caster to the target. */
export enum SpellAnimateType {
  Magic = 1,
  Common = 2,
  FireBall = 3,
  Hand = 4,
  Arcane = 5,
  BlackFire = 6,
}

/** The kind of a voice line. */
export enum DubType {
  none = 0,
  start = 1,
  atk = 2,
  dead = 3,
  spell = 4,
  card = 5,
}

// Cards, collection and filters

export enum BookFilterTag {
  None = 0,
  New = 1,
  Own = 2,
  notOwn = 3,
}

export enum PubCardFilterType {
  BASE = 1,
  ATTRI = 2,
  EFFECT = 3,
}

/** The groups in which modes are offered. */
export enum ModeFilterType {
  LADDER = 1,
  COMMMON = 2,
  ARENA = 3,
}

// Shop, quests, VIP and battle pass

/** Tags of shop items, and the tabs of the shop. */
export enum ShopTagType {
  first = 1,
  minor = 2,
  recommend = 3,
  common = 4,
  special = 5,
  secKill = 6,
  new = 7,
  hot = 8,
  exclusiveIcon = 9,
  hidden = 10,
  buildCard = 11,
  buyAndUse = 12,
  gold = 13,
  diamond = 14,
  itemRes = 15,
  levels = 16,
  recharge = 17,
  battlePass = 18,
  zsl = 19,
  dailyspecial = 999,
}

/** For which feature something is bought; the answer brings it back, and the feature goes on. */
export enum ShopBuyTag {
  buqian = 1,
  createGuild = 2,
  wsqzTicket = 3,
  wsqzShopItemUse = 4,
  unlockDeck = 5,
}

/** Where the button of a quest leads. */
export enum QuestLinkEnum {
  ladder = 1,
  recharge = 2,
  recruit = 3,
  userinfo = 4,
  pve = 5,
  herospirit = 6,
  recruitCard = 7,
  guild = 8,
  shop = 9,
}

/** `tick`: the client counts the progress, one a second. */
export enum QuestConditionTag {
  tick = 1,
}

export enum VipRewardType {
  Week = 0,
  Exclusive = 1,
  goto = 2,
  active = 3,
}

// Red dots and badges

/** The categories of red dots. */
export enum UserDataWarningType {
  None = 0,
  quest_win_lobby = 1,
  item = 2,
  signin = 3,
  recruit = 4,
  heroSpiritRecruit = 5,
  illustrated = 6,
  spiritData = 7,
  mail = 8,
  friend = 9,
  message = 10,
  privatemessage = 11,
  privateOthermessage = 12,
  vipReward = 13,
  ladderTotal = 14,
  ladderReward = 15,
  ladderTask = 16,
  actWeekCard = 17,
  actMonthCard = 18,
  sevenDay = 19,
  sevenDayReward = 20,
  pbpass = 21,
  pbPassWeek = 22,
  pbPassSeason = 23,
  avatar = 24,
  announce = 25,
  shopDailySign = 26,
  wsqz_new_get_card = 1000,
}

export enum WarningIconType {
  None = 0,
  Warning = 1,
  New = 2,
}

// Tutorial

/** How a step of the tutorial ends: by a touch on its target, or after a time. */
export enum GuideType {
  force = 0,
  time = 1,
}

/** The shape of the target. */
export enum GuideClickType {
  rect = 0,
  circle = 1,
  node = 2,
}

/** Who speaks. */
export enum GuideDialogType {
  none = 0,
  self = 1,
  enemy = 2,
}

export enum GuideAnimateType {
  CIRCLE = 1,
  CARD = 2,
}

export enum GuideId {
  none = 0,
  battle1 = 1,
  battle2 = 2,
  battle3 = 3,
}

/** Steps that the code singles out: guide × 1000 + step. */
export enum GuideIndexedId {
  battle1_1 = 1001,
  battle1_8 = 1008,
  battle2_5 = 2005,
  battle2_6 = 2006,
  battle2_7 = 2007,
  battle2_8 = 2008,
  battle2_10 = 2010,
  battle2_11 = 2011,
  battle2_12 = 2012,
  battle2_13 = 2013,
  battle2_14 = 2014,
  battle2_15 = 2015,
  battle2_16 = 2016,
  eb3_1 = 3001,
  eb3_2 = 3002,
  eb3_3 = 3003,
  eb3_4 = 3004,
  eb3_5 = 3005,
  match4_1 = 4001,
  match4_2 = 4002,
  match4_3 = 4003,
  match4_4 = 4004,
  recruitcard1 = 5001,
  recruitcard2 = 5002,
  recruitcard3 = 5003,
  recruitcard4 = 5004,
  recruitcard5 = 5005,
  eb6_1 = 6001,
  eb6_2 = 6002,
  eb6_3 = 6003,
  eb6_4 = 6004,
  eb6_5 = 6005,
  match7_1 = 7001,
  match7_2 = 7002,
  match7_3 = 7003,
  match7_4 = 7004,
  recruithero1 = 8001,
  recruithero2 = 8002,
  recruithero3 = 8003,
  recruithero4 = 8004,
  recruithero5 = 8005,
  end = 9001,
}

/** A direction. */
export enum DirectorType {
  left = 1,
  right = 2,
  top = 3,
  bottom = 4,
}

// Guild

export enum GuildMemberViewType {
  MEMBER = 1,
  APPLYLIST = 2,
  RECOMMON = 3,
  All = 4,
}

export enum SortType {
  UP = 0,
  Down = 1,
}

export enum GuildSortType {
  RoleType = 0,
  State = 1,
}

// Adventure and hero spirits

export enum WSQZMonsterType {
  NORMAL = 100,
  JINGYING = 101,
  BOSS = 102,
}

export enum WSQZMapTab {
  ZONE_INFO = 0,
  ITEM_PVE = 1,
  ITEM = 2,
}

/** Whose portrait a story shows when it names none. */
export enum WSQZDialogAvatarType {
  hero = 1,
  spirit = 2,
  monster = 3,
}

export enum WSQZStoryType {
  narration = 1,
  drama = 2,
}

/** When a story plays. */
export enum WSQZStoryTimeType {
  none = 0,
  map = 1,
  zone = 2,
  firstBattle = 3,
  battle = 4,
  mapFinish = 5,
}

/** How likely an expedition succeeds fully. */
export enum SpiritQuestPerfectRate {
  Low = 1,
  Medium = 2,
  High = 3,
  Perfect = 4,
}

// Workshop

/** The parts of a designed spell. */
export enum WorkShopECAType {
  None = 0,
  Event = 1,
  Condition = 2,
  Action = 3,
}

export enum WorkShopSpellType {
  Active = 1,
  Lock = 2,
  Trigger = 3,
  ActiveLimit = 4,
  LockLimit = 5,
  TriggerLimit = 6,
}

/** The counters of the workshop. */
export enum BannerItemType {
  workshopScoreDesign = 1,
  workshopScoreVip = 2,
}

// Screens and views

/** Where a button of the lobby stands. */
export enum LobbyArea {
  UP = 1,
  DOWN = 2,
  LEFT = 3,
  RIGHT = 4,
  POPUP = 5,
}

/** How a picture is scaled into its box. */
export enum NodeFit {
  fitHeigth = 0,
  fitWidth = 1,
  fitAll = 2,
  fitAuto = 3,
}

/** The result of a hero in a best-of-N match. */
export enum AliveState {
  Lost = 0,
  Win = 1,
  None = 2,
}

export enum ActionInfoType {
  SEVER = 0,
  CLIENT = 1,
  ERROR = 2,
}
