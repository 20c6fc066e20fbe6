/*
 * Describes a campaign as nested places: lands hold maps, maps hold zones and zones hold stages.
 * The link runs upwards, each row naming its parent by `LandId`, `MapId` or `ZoneId`, so finding
 * the children means searching or grouping the lower sheet. Stages also list their events, and
 * separate sheets cover battles, stories and dialogs.
 */
import { type Row, sheet } from './sheet.ts';

export const OuterGodsExpelGlobalConf = sheet({
  TicketItemId: 'n',
  SanItemId: 'n',
  CurrencyItemId: 'n',
  // Margins of a zone's view: top, right, bottom, left.
  ClientMapRectView: 'n[]',
  // Read by the game server only.
  EverydayTicket: 'n',
  GameModeId: 'n',
});
/**
 * The type promises neither that `ClientMapRectView` exists nor that it has four numbers, and its
 * order differs from CSS only in name: 10, 20, 30, 40 means 10 at the top and 40 at the left.
 */
export type OuterGodsExpelGlobalConf = Row<typeof OuterGodsExpelGlobalConf>;

export const OuterGodsExpelLandConf = sheet({
  LandId: 'key',
  Name: 't',
  Desc: 't?',
  FirstForce: 'n',
  SceneSpells: 'n[]',
  SceneSpellsDesc: 'rt?',
  IsLock: '1?',
});
export type OuterGodsExpelLandConf = Row<typeof OuterGodsExpelLandConf>;

export const OuterGodsExpelMapConf = sheet({
  MapId: 'key',
  LandId: 'n',
  Name: 't',
  Desc: 't?',
  PreMapId: 'n?',
  Ticket: 'n',
  HeroCount: 'n',
  IsOpen: '1?',
  Hide: '1?',
  HotPos: 'n[]',
  MonsterIds: 'n[]',
  SceneSpellIds: 'n[]',
  FirstPassReward: 'pack[]',
  PassReward: 'pack[]',
  ShowItem: 'pack[]',
});
/**
 * `IsOpen` and `Hide` are 1 or missing, so test them for truth and not against `true`. The two
 * pass rewards are separate lists, and either may be missing.
 */
export type OuterGodsExpelMapConf = Row<typeof OuterGodsExpelMapConf>;

export const OuterGodsExpelZoneConf = sheet({
  ZoneId: 'key',
  MapId: 'n',
  PreZoneId: 'n?',
  Name: 't',
  UnlockEventCount: 'n?',
  ShowMonsterIds: 'n[]',
});
/**
 * A zone without `PreZoneId` has undefined there, not 0.
 */
export type OuterGodsExpelZoneConf = Row<typeof OuterGodsExpelZoneConf>;

export const OuterGodsExpelStageConf = sheet({
  StageId: 'key',
  ZoneId: 'n',
  StageType: 'n[]',
  Position: 'n[]',
  Events: 'n[]',
  Name: 't?',
  Desc: 't?',
  IconType: 'n?',
  RequestStageCount: 'n?',
  ChildStageIds: 'n[]',
  DialogId: 'n?',
  DialogContent: 't?',
  // Read by the game server only.
  CompleteEventCount: 'n?',
});
/**
 * `StageType` is a list in spite of its singular name, so a test for one type has to search it.
 */
export type OuterGodsExpelStageConf = Row<typeof OuterGodsExpelStageConf>;

export const OuterGodsExpelEventConf = sheet({
  EventId: 'key',
  EventType: 'n',
  BattleId: 'n?',
  Title: 't?',
  Desc: 't?',
  ItemReq: 'pack[]',
  ShowItem: 'pack[]',
  FinishReward: 'pack[]',
  FinishRewardForMap: 'pack[]',
  ShowIconId: 'n?',
  DialogId: 'n?',
  DialogContent: 't?',
  ShopRefreshItemReq: 'pack[]',
  ShopMaxRefreshTimes: 'n?',
});
export type OuterGodsExpelEventConf = Row<typeof OuterGodsExpelEventConf>;

export const OuterGodsExpelBattleConf = sheet({ BattleId: 'key', ConditionDesc: 'rt?' });
export type OuterGodsExpelBattleConf = Row<typeof OuterGodsExpelBattleConf>;

/** Who fights in a battle; several rows a battle. */
export const OuterGodsExpelBattleSeatConf = sheet({ BattleId: 'n', IsRobot: 'n', Figure: 'n', Hero: 'n[]' });
/**
 * `BattleId` isn't a key here, so an index by it that keeps one row would lose the other seats;
 * group the rows instead. `IsRobot` is a plain number, not a flag.
 */
export type OuterGodsExpelBattleSeatConf = Row<typeof OuterGodsExpelBattleSeatConf>;

export const OuterGodsExpelLandSpellConf = sheet({ Id: 'key' });
export type OuterGodsExpelLandSpellConf = Row<typeof OuterGodsExpelLandSpellConf>;

export const WSQZ_Story = sheet({
  Id: 'key',
  StoryTimeType: 'n',
  StoryType: 'n',
  MapId: 'n',
  ZoneId: 'n?',
  StageId: 'n?',
  StartDialogIds: 'n[]',
  EndDialogIds: 'n[]',
  CanSkip: '1?',
  TargetMonsterId: 'n?',
});
/**
 * `MapId` is required, while the zone and the stage may be missing.
 */
export type WSQZ_Story = Row<typeof WSQZ_Story>;

export const WSQZ_Dialog = sheet({
  Id: 'key',
  content: 't',
  AvatarType: 'n?',
  DialogAvatarId: 'n?',
  AvatarPosType: 'n?',
  TargetStageId: 'n?',
});
export type WSQZ_Dialog = Row<typeof WSQZ_Dialog>;
