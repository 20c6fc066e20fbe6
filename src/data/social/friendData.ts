import { gamedef } from '#proto';

export enum SocialViewType {
  Friend = 0,
  Recent = 1,
  Stranger = 2,
  StrangerRecommon = 3,
  Nearby = 4,
  Black = 5,
  Accept = 6,
  /** In an event: any list may have changed. */
  All = 7,
}

/** The panes of the phone's chat window. */
export enum ChatMobieWinType {
  Channel = 0,
  Friend = 1,
  Stranger = 2,
}

/** The id that a text names; 0 if it can't be one, and so must be a name. */
export const userIdIn = (text: string): number => (/^\s*\d{1,15}\s*$/.test(text) ? Number(text) : 0);

/** Any record of a player; what it doesn't carry stays as it was. */
export type UserNews = Partial<Omit<gamedef.FriendUserInfo, '$type'>>;

const {
  USER_GAME_STATUS_OFFLINE: OFFLINE,
  USER_GAME_STATUS_FREE: FREE,
  USER_GAME_STATUS_MATCH: MATCH,
  USER_GAME_STATUS_IN_TABLE: IN_TABLE,
  USER_GAME_STATUS_IN_GAME: IN_GAME,
} = gamedef.UserGameStatus;

const isCarried = (value: unknown) => (Array.isArray(value) ? value.length > 0 : value !== undefined);

/** A player's record with the fields that a newer one carries. */
export const withNews = <Info extends object>(held: Info, news: Info): Info => ({
  ...held,
  ...Object.fromEntries(Object.entries(news).filter(([, value]) => isCarried(value))),
});

/** A player in one of the lists. Windows keep the entry, which changes in place. */
export class UserEntry {
  userInfo = gamedef.FriendUserInfo.create();
  private status: gamedef.UserGameStatus | undefined;

  constructor(readonly userId: number) {}

  /** Free, offline, in a game (also while matching or in a room), or unknown. */
  get onlineInfo(): gamedef.UserGameStatus | undefined {
    return this.status === MATCH || this.status === IN_TABLE ? IN_GAME : this.status;
  }
  set onlineInfo(status: gamedef.UserGameStatus | undefined) {
    this.status = status;
  }

  /** Takes over what is told of the player and of what he is doing. */
  updateInfo(info: UserNews | undefined, status?: gamedef.UserGameStatus) {
    this.status = status ?? this.status;
    if (info) this.userInfo = withNews(this.userInfo, gamedef.FriendUserInfo.create(info));
  }
}

/** An entry of the friends, the recent players, the strangers or the recommended ones. */
export class SocialData extends UserEntry {
  /** The server's second before which no further friend request goes to this player. */
  nextAcceptTime = 0;

  constructor(
    userId: number,
    readonly isFriend: boolean,
  ) {
    super(userId);
  }
}

/** Somebody who asks to be a friend. */
export class AccpetUserData extends UserEntry {}

/** Somebody on the blacklist. */
export class BlackUserData extends UserEntry {}

const groupOf = ({ onlineInfo }: UserEntry) => (onlineInfo === FREE ? 0 : onlineInfo === IN_GAME ? 1 : 2);
const lastSeen = ({ userInfo }: UserEntry) => userInfo.last_offline_time ?? 0;

/** Free players first, then those in a game, then the others from the one seen last. */
export const byPresence = (a: UserEntry, b: UserEntry): number =>
  groupOf(a) - groupOf(b) || (groupOf(a) === 2 ? lastSeen(b) - lastSeen(a) : 0);

export const isOffline = ({ onlineInfo }: UserEntry): boolean => onlineInfo === OFFLINE;

/** Whether the server has told who it is. */
export const hasDetails = ({ userInfo }: UserEntry): boolean => userInfo.nickname !== undefined;
