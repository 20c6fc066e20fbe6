/*
 * Describes the guild table: general limits and costs, levels, emblems, flags and the rights of
 * roles. The row types follow from the column constants, so a column is added or changed in the
 * constant alone.
 */
import { type Row, sheet } from './sheet.ts';

export const GuildGlobalConf = sheet({
  MaxNameLength: 'n',
  MaxGuildNoticeLength: 'n',
  CreateReqLevel: 'n',
  CreateReqItem: 'pack',
  RecommendInterval: 'n',
  SendMailConsumeItem: 'pack',
  GuildSignInQuestId: 'n',
  DailyQuestRefreshItem: 'pack',
  GuildChangeNameReqItem: 'pack',
  AutoDisbandMaxWaitDay: 'n',
  AutoDisbandPromptTimeDay: 'n',
  EmblemIds: 'n[]',
  FlagIds: 'n[]',
  SendMailFreeTimes: 'n',
  // Read by the game server only.
  JoinReqLevel: 'n',
  QuickJoinInterval: 'n',
  RecommendRecruitInterval: 'n',
  DailyQuestRefreshOpen: 'f',
  ToBeLeaderWaitTime: 'n',
});
/**
 * Only `EmblemIds` and `FlagIds` may be missing, since empty lists aren't written; the other
 * columns are required.
 */
export type GuildGlobalConf = Row<typeof GuildGlobalConf>;

export const GuildLevelConf = sheet({ Level: 'key', TotalExp: 'n', ViceLeaderCount: 'n', TotalMemberCount: 'n' });
export type GuildLevelConf = Row<typeof GuildLevelConf>;

export const GuildEmblems = sheet({ Id: 'key', Name: 't', ItemId: 'n' });
export type GuildEmblems = Row<typeof GuildEmblems>;

export const GuildFlags = sheet({ Id: 'key', Name: 't', ItemId: 'n' });
/**
 * Has the same shape as `GuildEmblems`, so the compiler doesn't notice if one is passed for the
 * other.
 */
export type GuildFlags = Row<typeof GuildFlags>;

export const GuildRoleRightsConf = sheet({ RoleType: 'key', RightsType: 'n[]' });
/**
 * A role without rights has no `RightsType` at all, not an empty list.
 */
export type GuildRoleRightsConf = Row<typeof GuildRoleRightsConf>;
