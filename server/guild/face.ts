// What a guild shows to the world, from its founding on.
import { gameconf, type gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { pay } from '../gains.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import {
  enrol,
  forgetApplications,
  guildConf,
  guildOf,
  newGuild,
  newMember,
  requireRight,
  tellFeatures,
  tellMembers,
  writeLog,
} from './guilds.ts';
import { callForMembers } from './recruiting.ts';
import * as refusals from './refusals.ts';

const { GuildJoinPolicyOpen, GuildJoinPolicyValidate } = gameconf.GuildJoinPolicyType;
const { GuildRoleRightsModifyEmblem, GuildRoleRightsModifyName, GuildRoleRightsSetNotice } =
  gameconf.GuildRoleRightsType;

const BAD_REQUEST = 1001;

/** The name as it is kept: nobody sees blanks around it. */
function checkedName(world: World, text: string): string {
  // Trimming comes before the three checks, so a name of mere blanks counts as empty, and " Sky "
  // clashes with a guild called "Sky". The length is counted in UTF-16 units.
  const name = text.trim();
  if (!name) refuse(refusals.NAME_EMPTY);
  if (name.length > guildConf().MaxNameLength) refuse(refusals.NAME_TOO_LONG);
  // The search covers the asking guild too, so a new name equal to its present one is refused
  // before the card is spent. Upper and lower case count as different.
  if ([...world.guilds.values()].some(({ info }) => info.name === name)) refuse(refusals.NAME_TAKEN);
  return name;
}

function checkNotice(notice: string) {
  if (notice.length > guildConf().MaxGuildNoticeLength) refuse(refusals.NOTICE_TOO_LONG);
}

type Look = Pick<gamedef.GuildInfo, 'flag_id' | 'emblem_id' | 'join_policy_type'>;

/** No guild is closed by its members, but one that is may stay so. */
function checkLook({ flag_id, emblem_id, join_policy_type }: Look, present?: Look) {
  if (!rows('guild', 'GuildFlags').some(({ Id }) => Id === flag_id)) refuse(refusals.NO_SUCH_FLAG);
  if (!rows('guild', 'GuildEmblems').some(({ Id }) => Id === emblem_id)) refuse(refusals.NO_SUCH_EMBLEM);
  // At the founding there is no present look, which leaves open and validating. A closed guild
  // that changes its flag sends its closed policy along, and that passes because it is the present
  // one.
  const policies = [GuildJoinPolicyOpen, GuildJoinPolicyValidate, present?.join_policy_type];
  if (!policies.includes(join_policy_type)) refuse(BAD_REQUEST);
}

/** Founding a guild, and changing what others see of it. */
export const face: Feature = {
  CReqGuildCreate({ name: text, notice, flag_id, emblem_id, join_policy_type, send_invite_to_all }, session) {
    const { account, world } = session;
    const { user } = account.data;
    const { CreateReqLevel, CreateReqItem } = guildConf();
    if (guildOf(world, user.user_id)) refuse(refusals.IN_A_GUILD);
    if (user.level < CreateReqLevel) refuse(refusals.LEVEL_TOO_LOW_TO_FOUND);
    const name = checkedName(world, text);
    checkNotice(notice);
    checkLook({ flag_id, emblem_id, join_policy_type });
    // Paying stands last among the steps that can refuse, so that a bad name or flag costs no
    // token.
    pay(account, [CreateReqItem], refusals.NO_FOUNDING_TOKEN);

    // From here the guild is in the world but has no members. Enrolling comes before the log line,
    // which goes to members, and before the features, which look up the founder's guild.
    const guild = newGuild(world, { name, notice, flag_id, emblem_id, join_policy_type });
    // joinGuild does this for others, but a founder is enrolled directly. Without it he would
    // still stand among the applicants of other guilds, and accepting him there would make
    // joinGuild throw.
    forgetApplications(world, user.user_id);
    enrol(guild, newMember(world, user, gameconf.GuildRoleType.GuildRoleLeader));
    writeLog(world, guild, { log_type: gameconf.GuildLogType.GuildLogCreate, user_id_1: user.user_id });
    tellFeatures(world, account);
    session.send('CRespGuildCreate', { info: guild.info, members: [...guild.members.values()] });
    if (send_invite_to_all) callForMembers(world, guild, user.user_id, world.accounts.values());
  },

  CReqGuildModifyBaseInfo({ flag_id, emblem_id, join_policy_type }, { account, world }) {
    const guild = requireRight(account, GuildRoleRightsModifyEmblem);
    checkLook({ flag_id, emblem_id, join_policy_type }, guild.info);
    // Applications already waiting stay as they are, even if the policy becomes open; those
    // players can get in by asking again.
    Object.assign(guild.info, { flag_id, emblem_id, join_policy_type });
    tellMembers(world, guild, 'CNotifyGuildUpdateBaseInfo', guild.info);
  },

  CReqGuildChangeName({ name: text }, { account, world }) {
    const guild = requireRight(account, GuildRoleRightsModifyName);
    const name = checkedName(world, text);
    pay(account, [guildConf().GuildChangeNameReqItem], refusals.NO_RENAME_CARD);
    guild.info.name = name;
    tellMembers(world, guild, 'CNotifyGuildUpdateBaseInfo', guild.info);
  },

  CReqGuildSetNotice({ notice }, { account, world }) {
    const guild = requireRight(account, GuildRoleRightsSetNotice);
    checkNotice(notice);
    guild.info.notice = notice;
    tellMembers(world, guild, 'CNotifyGuildUpdateNotice', { notice });
  },
};
