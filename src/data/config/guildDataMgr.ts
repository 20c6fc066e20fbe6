/*
 * Keeps the guild sheets indexed by level, flag, emblem and role, so that lookups need no search.
 * The guild table must be loaded before init, which fills the maps once; they don't follow a table
 * that is loaded later. Unknown keys give undefined from the row lookups.
 */
import { JsonUtil } from './jsonUtil.ts';
import { expToNext, indexBy } from './maps.ts';
import type { GuildEmblems, GuildFlags, GuildGlobalConf, GuildLevelConf, GuildRoleRightsConf } from './sheets/guild.ts';

/** The rules of guilds. */
export class GuildDataMgr {
  static readonly ConfName = 'guild';

  /**
   * Undefined until init has run with a loaded table, so readers must allow for that.
   */
  static globalData: GuildGlobalConf | undefined;
  private static guildLevelMap = new Map<number, GuildLevelConf>();
  private static guildFlagMap = new Map<number, GuildFlags>();
  private static guildEmblemMap = new Map<number, GuildEmblems>();
  private static guildRightMap = new Map<number, GuildRoleRightsConf>();

  static init() {
    GuildDataMgr.globalData = JsonUtil.rows('guild', 'GuildGlobalConf')[0];
    GuildDataMgr.guildLevelMap = indexBy(JsonUtil.rows('guild', 'GuildLevelConf'), 'Level');
    GuildDataMgr.guildFlagMap = indexBy(GuildDataMgr.flags, 'Id');
    GuildDataMgr.guildEmblemMap = indexBy(GuildDataMgr.elblems, 'Id');
    GuildDataMgr.guildRightMap = indexBy(JsonUtil.rows('guild', 'GuildRoleRightsConf'), 'RoleType');
  }

  static getLevelData(level: number): GuildLevelConf | undefined {
    return GuildDataMgr.guildLevelMap.get(level);
  }
  static getNextLevelExp(level: number): number {
    return expToNext(GuildDataMgr.guildLevelMap, level);
  }
  /**
   * A level without a row counts as 0 members, not as an error.
   */
  static getGuildMemberCount(level: number): number {
    return GuildDataMgr.getLevelData(level)?.TotalMemberCount ?? 0;
  }

  /**
   * Reads the sheet anew at each call, so it works before init, while getFlagData answers from the
   * map that init built.
   */
  static get flags(): GuildFlags[] {
    return JsonUtil.rows('guild', 'GuildFlags');
  }
  static get elblems(): GuildEmblems[] {
    return JsonUtil.rows('guild', 'GuildEmblems');
  }
  static getFlagData(id: number): GuildFlags | undefined {
    return GuildDataMgr.guildFlagMap.get(id);
  }
  static getEmblemData(id: number): GuildEmblems | undefined {
    return GuildDataMgr.guildEmblemMap.get(id);
  }
  static getRightData(roleType: number): GuildRoleRightsConf | undefined {
    return GuildDataMgr.guildRightMap.get(roleType);
  }
}
