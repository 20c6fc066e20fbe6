/*
 * Describes game modes, the ladder with its seasons and rewards, arenas, and the cards and bosses
 * that go with modes. The sheets differ mainly in how a row is named: by one key, by several
 * together, or by none. The types come from the constants through `Row`, where a column marked
 * `?`, a list or a nested record becomes an optional property.
 */
import { type Row, sheet } from './sheet.ts';

export const ModeConf = sheet({
  ModeId: 'key',
  Name: 't',
  ResId: 'n?',
  RuleType: 'n',
  TurnType: 'n',
  ModeGameType: 'n',
  LadderType: 'n?',
  ShowLadderType: 'n?',
  ArenaType: 'n?',
  MinPlayerCount: 'n',
  MaxPlayerCount: 'n',
  ClientFilterType: 'n?',
  IsAllowCreateTable: 'f?',
  IsHide: '1?',
  IsOpenMVP: 'f?',
  // Without both a mode is never open.
  OpenTime: 'date?',
  CloseTime: 'date?',
  LevelReq: 'n?',
  HeroCountReq: 'n?',
  HeroFroceCountReq: [{ Force: 'n', Count: 'n' }],
  NotCheckCommonDeckCanUse: 'f?',
  // Read by the game server only.
  SelectHeroWaitTime: 'n',
  LadderHeroBanParam: { IsOpen: 'f', MinHeroCount: 'n', Rank: 'n', MinPlayerCount: 'n', WaitTime: 'n' },
});
/**
 * `IsHide` is 1 or missing, while the flags of kind `f` are booleans, so a comparison with `true`
 * fits only the latter.
 */
export type ModeConf = Row<typeof ModeConf>;

/** The ladder's ranks, lowest first. */
export const LadderScoreConf = sheet({
  Rank: 'key',
  Name: 't',
  MainRank: 'n',
  MainRankName: 't',
  TotalStar: 'n',
  NeedDeckCount: [{ LadderType: 'n', Count: 'n' }],
  TeamRankRange: { Min: 'n', Max: 'n' },
});
export type LadderScoreConf = Row<typeof LadderScoreConf>;

export const LadderSeasonConf = sheet({
  Id: 'n',
  SeasonId: 'key',
  LadderType: 'key',
  Name: 't',
  StartTime: 'date',
  EndTime: 'date',
  Hero: 'n[]',
  FreeHero: 'n[]',
  // Read by the game server only.
  ModeId: 'n',
});
/**
 * A season has a row for each ladder type it covers, so `SeasonId` alone doesn't name one. `Id` is
 * an ordinary number here, not part of the key.
 */
export type LadderSeasonConf = Row<typeof LadderSeasonConf>;

export const LadderSeasonRewardConf = sheet({
  Id: 'n',
  SeasonId: 'key',
  LadderType: 'key',
  Rank: 'key',
  Reward: 'pack[]',
});
/**
 * It takes season, ladder type and rank together to name a row; leaving one out can match several.
 */
export type LadderSeasonRewardConf = Row<typeof LadderSeasonRewardConf>;

export const ArenaConf = sheet({
  ArenaType: 'key',
  Name: 't',
  ModeId: 'n',
  MaxWin: 'n',
  BuildCardCount: 'n',
  SignUpItem: 'pack',
  // Read by the game server only.
  HealthPoint: 'n',
});
export type ArenaConf = Row<typeof ArenaConf>;

export const ArenaRewardConf = sheet({ ArenaType: 'key', TotalWin: 'key', Name: 't', Reward: 'pack[]' });
/**
 * The key is the arena type with the number of wins: 3 wins and 4 wins in the same arena are
 * separate rows.
 */
export type ArenaRewardConf = Row<typeof ArenaRewardConf>;

/** The public cards of each mode's battle deck. */
export const ModeCardBook = sheet({ ModeId: 'key', data: [{ TmplId: 'n', Count: 'n' }] });
export type ModeCardBook = Row<typeof ModeCardBook>;

export const FactionBattleConf = sheet({ Boss: [{ GroupId: 'n', HeroId: 'n' }] });
export type FactionBattleConf = Row<typeof FactionBattleConf>;
