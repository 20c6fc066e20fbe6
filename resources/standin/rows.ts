/*
 * Works out which picture paths the configuration tables ask for. Each entry of patterns names a
 * table with a sheet and the paths its rows need, and picturesOfRows fills the column names in
 * braces with the values of each row. The tables are read when the function is called, so they
 * must be loaded by then; a table or sheet that isn't there adds no paths and raises no error.
 */
import { JsonUtil } from '#src/data/config/jsonUtil.ts';

const R = 'resruntime';
/** By table and sheet: the pictures that stand for a row, with the names of columns. */
const patterns: { readonly [sheet: string]: string } = {
  'cards CardTemplate': `${R}/card/{Id} battle/equip/{SpellId}`,
  'cards BuildCardConf': 'base/quality/card_quailty_{Quality}',
  'heroes HeroCardConf': `${R}/hero/{Id} ${R}/avatar/{Id} base/baseui/force_{Force} base/baseui/head_rare_{Rarity}`,
  'hero_skin HeroSkinConf': `${R}/hero/{Id} base/quality/skin_quality_{Quality}`,
  'hero_skin HeroSkinCollectionConf': `${R}/hero_skinbook/skinbook_{Id}`,
  'herospirit HeroSpiritConf': `${R}/herospirit/{Id} adventure/spiritborder_{Rare} base/quality/rare_{Rare}`,
  'herospirit HeroSpiritQuestConf': 'adventure/spirit_questbg_{ClientDiffType}',
  'item ItemConf': `${R}/item/{IconId} base/item/quality_{QualityType}`,
  'shop ShopItemConf': 'base/shopitem/{Id}',
  'spell Buff': 'battle/hero/buff_{IconId}',
  'spell Spell': 'battle/hero/buff_{ShowIconId}',
  'mode ModeConf': `${R}/mode/mode_{ResId}`,
  'mode LadderScoreConf': `popup/ladder/rank_{Rank} popup/ladder/ladder_s_{MainRank} ${R}/laddericon/ladder_{MainRank}`,
  'mode ArenaRewardConf': `${R}/arena_cup/{TotalWin}`,
  'user TitleConf': `${R}/title/{Id} base/title/{Id}`,
  'user VipLevelConf': `${R}/vip/viplv/V{Level} ${R}/vip/viplv2/V{Level}`,
  'user LevelFunctionOpen': 'lobby/ui/{BtnId}',
  'recruit RecruitConf': 'popup/recruit/tab_normal_{Id}',
  'global_conf AnnounceConfig': `${R}/lobby/banner_{bannerId} ${R}/announce/{img}`,
  'guild GuildFlags': 'guild/flag_{Id}',
  'guild GuildEmblems': 'guild/emblem_{Id}',
  'guild GuildRoleRightsConf': 'guild/icon_{RoleType}',
  'wsqz OuterGodsExpelLandConf': `${R}/wsqz/land_{LandId} ${R}/wsqz/land_name_{LandId} base/baseui/land_spell_{LandId}`,
  'wsqz OuterGodsExpelMapConf': `${R}/wsqz/landMap/map_bg_{MapId}`,
  'wsqz OuterGodsExpelZoneConf': `${R}/wsqz/mapZone/zone_{MapId}_{ZoneId}`,
  'wsqz OuterGodsExpelStageConf': 'adventure/wsqz/stageicon_{IconType}',
};

/** Every picture that stands for a row of the tables. An empty cell asks for none. */
export function picturesOfRows(): string[] {
  // Spaces part the table from the sheet and one pattern from the next, so none of them may
  // contain one. Each pattern is judged by itself: a card with Id 7 and no SpellId still gives
  // resruntime/card/7 but no battle/equip path. What counts is whether the row has the column, so
  // a 0 is filled in like any other value.
  const paths = Object.entries(patterns).flatMap(([place, ofSheet]) => {
    const [table, sheet] = place.split(' ');
    const sheets = JsonUtil.get(table as 'item') as { [sheet: string]: readonly object[] } | undefined;
    const rows = (sheets?.[sheet] ?? []).map((row) => new Map(Object.entries(row)));
    return ofSheet.split(' ').flatMap((pattern) => {
      const columns = [...pattern.matchAll(/\{(\w+)\}/g)].map(([, column]) => column);
      return rows
        .filter((row) => columns.every((column) => row.has(column)))
        .map((row) => pattern.replace(/\{(\w+)\}/g, (_, column) => row.get(column)));
    });
  });
  // Many rows share a picture, such as all cards of one quality. The set keeps each path once, in
  // the order of its first appearance.
  return [...new Set(paths)];
}
