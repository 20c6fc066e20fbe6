import type { cmsg, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Potion } from './adventure/items.ts';
import { awaitEnds } from './expiry.ts';
import type { Room } from './gathering/room.ts';
import type { Team } from './gathering/team.ts';
import type { Penalty } from './matching/penalty.ts';
import type { Search } from './matching/search.ts';
import type { Finish } from './people/expeditions.ts';
import type { Session } from './session.ts';
import { type Profile, startingData } from './startingData.ts';
import { newWorkshop, type Workshop } from './workshop/designs.ts';
import type { World } from './world.ts';

type Batch = Omit<cmsg.CNotifyUserData, '$type' | 'data_types' | 'is_finished'>;
type Bought = 'week_card' | 'month_card';
/** What a player has, in the records in which it is told. */
export type UserData = { [Field in Exclude<keyof Batch, Bought>]-?: NonNullable<Batch[Field]> } & Pick<Batch, Bought>;

/** A player. Features change the records in place and tell the player of it. */
export type Account = {
  /** What it signs in with: eleven digits of a phone number, or any text of a debug client. */
  readonly name: string;
  readonly token: string;
  hasRealName: boolean;
  /** Under age, and the time to play is over. */
  isLockedOut?: boolean;
  readonly data: UserData;
  /** Oldest first. */
  readonly gameRecords: gamedef.UserGameRecord[];
  /** In the order of their ids. */
  readonly mails: gamedef.Mail[];
  lastMailId: number;
  /** The ids of his friends. */
  readonly friends: number[];
  /** Who asks to be his friend, in the order in which they asked. */
  readonly friendRequests: number[];
  /** Whom he has blocked: they can't ask, write or talk to him in private. */
  readonly blacklist: number[];
  /** Everything that he has paid for with real money, oldest first. */
  readonly payments: { goodId: number; count: number; fen: number; time: number }[];
  /** He has an order for which he hasn't paid yet. */
  isPaying: boolean;
  /** The shops whose goods are his own. */
  readonly personalShops: gamedef.PersonalShop[];
  /** By category of draws: when the next free one can be had. Before the first there is no time; spirits are counted. */
  readonly freeDraws: { [category: number]: number };
  /** By counter: how often he has used today what is free only so many times a day. */
  readonly usedToday: { [counter: number]: number };
  /** How many letters he has written to his guild in the week of the last one. */
  guildLetters?: { week: number; count: number };
  /** By the ids of those that have begun: who is on them, and what they will bring. */
  readonly expeditions: Map<number, { party: gamedef.HeroSpirit[]; rewards: ItemPack[] }>;
  /** Calls off the next find of the treasury's guard. */
  treasuryAlarm?: () => void;
  /** His best runs through the maps of the adventure, in the order of the maps. */
  readonly finishes: Finish[];
  /** What the heroes of his runs have taken for their next battles. */
  potions: Potion[];
  readonly workshop: Workshop;
  /** The midnight that ends the last day for which he has been renewed. */
  dayEnd: number;
  /** Up to when his seconds online have been counted; without it he isn't there. */
  onlineSince?: number;
  /** The connection on which the player is signed in. */
  session: Session | undefined;
  /** What those who know him have heard last of what he is doing. */
  toldStatus?: gamedef.UserGameStatus;
  /** The same of his name, head, level and whatever else their lists show. */
  toldLooks?: string;
  /** When he was last here, in seconds. */
  lastSeen?: number;
  /** The seconds from which he may search for players, have others recommended, and join any guild. */
  readonly nextLook: { search: number; recommendation: number; anyGuild: number };
  /** Where he sits; during a game also while he is away. */
  room?: Room;
  team?: Team;
  /** From the start of matching to the end of the ready check. */
  search?: Search;
  penalty?: Penalty;
  /** The wish for a battle that his page has had granted. */
  lastBattleWish?: string;
};

const TOKEN_PARTS = 4;

export function newAccount(world: World, name: string, userId: number, profile: Profile): Account {
  const parts = Array.from({ length: TOKEN_PARTS }, () => Math.floor(world.random() * 2 ** 32));
  const account: Account = {
    name,
    token: parts.map((part) => part.toString(16).padStart(8, '0')).join(''),
    hasRealName: !world.options.askRealName,
    data: startingData(world, profile, userId),
    gameRecords: [],
    mails: [],
    lastMailId: 0,
    friends: [],
    friendRequests: [],
    blacklist: [],
    payments: [],
    isPaying: false,
    personalShops: [],
    freeDraws: {},
    usedToday: {},
    expeditions: new Map(),
    finishes: [],
    potions: [],
    workshop: newWorkshop(world),
    dayEnd: world.clock.nextMidnight,
    session: undefined,
    nextLook: { search: 0, recommendation: 0, anyGuild: 0 },
  };
  for (const feature of world.features) feature.startAccount?.(account, profile, world);
  const { heros, skins, build_cards, title, items } = account.data;
  awaitEnds(world, account, [...heros, ...skins, ...build_cards, ...title, ...items]);
  return account;
}
