// What the lines of a guild's logs say. They are rich text: names are escaped, and a "{2}" in one stays as it is.
import { colorText, escapeMarkup } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord } from '#src/shell/words.ts';

type Named = { nickname: string; gender: gameconf.GenderType };

const { GuildLogLevelUp } = gameconf.GuildLogType;
const LEVEL_COLOR = '#ffc046';

const colorOf = ({ gender }: Named) => colorText(UserDataMgr.instance.getUserNameColor(gender));

/** How long ago something happened, followed by a word. */
export const agoText = (time: number, word: string): string =>
  time ? DateUtils.secondFormat(1000 * (GameCore.serverTimeStamp - time)) + word : '';

/** What has happened to the guild. Only its level says so without a player. */
export function guildLogText({ log_type, param1 }: gamedef.GuildLog, user: Named | undefined): string | undefined {
  const text = findWord(gameconf.GuildLogType[log_type]) ?? '';
  if (log_type === GuildLogLevelUp) return StringUtils.Format(text, LEVEL_COLOR, param1);
  if (!user) return undefined;
  return StringUtils.Format(text, colorOf(user), escapeMarkup(user.nickname), findWord(`role_type${param1}`) ?? '');
}

/** What a member has done. */
export function memberLogText(log: gamedef.GuildMemberLog, user: Named): string {
  const text = findWord(gameconf.GuildMemberLogType[log.log_type]) ?? '';
  return StringUtils.Format(text, colorOf(user), escapeMarkup(user.nickname), feat(log));
}

function feat({ log_type, hero_ids, build_cards, game_mode_id }: gamedef.GuildMemberLog): string {
  const names = (rows: ({ Name?: string } | undefined)[]) => rows.map((row) => row?.Name ?? '').join(',');
  const { GuildMemberLogGetHero, GuildMemberLogGetBuildCard, GuildMemberLogMVP } = gameconf.GuildMemberLogType;
  if (log_type === GuildMemberLogGetHero) return names(hero_ids.map(HeroDataMgr.getHeroCard));
  if (log_type === GuildMemberLogGetBuildCard) return names(build_cards.map(CardDataMgr.GetBuildCardData));
  return log_type === GuildMemberLogMVP ? names([ModeDataMgr.getModeByid(game_mode_id)]) : '';
}
