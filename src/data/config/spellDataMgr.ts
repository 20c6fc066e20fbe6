/*
 * Answers lookups on the spell tables by id, or by path for animations. init reads four sheets
 * into maps that start out empty, so it has to run once the spell table is loaded, and again when
 * the table is replaced. The card and role filters and the spells of main attributes bypass these
 * maps: they are read at each call from another table and from the global data.
 */
import { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuffTag } from '#src/shell/gameEnum.ts';
import { JsonUtil } from './jsonUtil.ts';
import { indexBy } from './maps.ts';
import type { Buff, GameAnimateData, Spell, SpellPrompt } from './sheets/spell.ts';
import type { CardFilter, RoleFilter } from './sheets/spell_filter.ts';

/** `TagData` holds the tags again, for fast tests. */
export type SpellData = Spell & { readonly TagData: ReadonlySet<number> };

/** Spells, their texts and targets, and buffs. */
export class SpellDataMgr {
  static readonly ConfName = 'spell';

  private static spellMap = new Map<number, SpellData>();
  private static BuffMap = new Map<number, Buff>();
  private static PromptMap = new Map<number, SpellPrompt>();
  private static animateData = new Map<string, GameAnimateData>();

  static init() {
    // Object.assign adds the set to the row itself and returns that same row, so no second copy of
    // a spell arises. A row without Tags gets an empty set, and TagData can be tested without a
    // check. A later change to Tags doesn't reach the set.
    const spells = JsonUtil.rows('spell', 'Spell').map((row) => Object.assign(row, { TagData: new Set(row.Tags) }));
    SpellDataMgr.spellMap = indexBy(spells, 'SpellId');
    SpellDataMgr.BuffMap = indexBy(JsonUtil.rows('spell', 'Buff'), 'Id');
    // Keyed by the spell's id, so a prompt is found with the same id as its spell.
    SpellDataMgr.PromptMap = indexBy(JsonUtil.rows('spell', 'SpellPrompt'), 'SpellId');
    SpellDataMgr.animateData = indexBy(JsonUtil.rows('spell', 'GameAnimateData'), 'Path');
  }

  static getSpellData(id: number): SpellData | undefined {
    return SpellDataMgr.spellMap.get(id);
  }
  static isSpiritSpell(id: number): boolean {
    // An unknown spell gives undefined here, which equals no spell type, so the answer is false.
    return SpellDataMgr.getSpellData(id)?.SpellType === gameconf.SpellType.SpellTypeSpiritSpell;
  }
  static getSpellPromptData(id: number): SpellPrompt | undefined {
    return SpellDataMgr.PromptMap.get(id);
  }

  static getBuff(id: number): Buff | undefined {
    return SpellDataMgr.BuffMap.get(id);
  }
  static getBuffIconId(id: number): number | undefined {
    return SpellDataMgr.getBuff(id)?.IconId;
  }
  static buffIsHidden(id: number): boolean {
    // False for an unknown buff as well as for one without tags.
    return SpellDataMgr.getBuff(id)?.Tag?.includes(BuffTag.Hidden) ?? false;
  }

  static getAnimateData(path: string): GameAnimateData | undefined {
    return SpellDataMgr.animateData.get(path);
  }
  static getCardFilterData(spellId: number): CardFilter | undefined {
    // The sheet is itself keyed by spell id and needs no map. Each step may be missing, so a table
    // that isn't there yet gives undefined, as does a spell without a filter.
    return JsonUtil.get('spell_filter')?.CardFilter?.[spellId];
  }
  static getRoleFilterData(spellId: number): RoleFilter | undefined {
    return JsonUtil.get('spell_filter')?.RoleFilter?.[spellId];
  }
  /** The spell that a main attribute brings, else 0. */
  static getMainStatSpellId(stat: number): number {
    // A 0 also comes back while the global data is not set.
    return GameCore.globalData?.HeroMainStatsSpell?.find((entry) => entry.StatsType === stat)?.SpellId ?? 0;
  }
}
