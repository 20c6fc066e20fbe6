/*
 * Indexes the spirits with their levels, skills, expeditions and treasury drops, and works out
 * which skill steps a spirit has at a given level. The herospirit table must be loaded before
 * init, which also writes a sorted index of steps onto the shared spirit rows. The skill queries
 * read that index and depend on its order, highest required level first. setDrawCardData comes
 * after init, because it finds the drawn spirits through the map built there.
 */
import { SpiritQuestPerfectRate } from '#src/shell/gameEnum.ts';
import { thingsOfDraw } from './draws.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, expToNext, groupBy, indexBy, sortDown } from './maps.ts';
import type {
  HeroSpiritConf,
  HeroSpiritGlobalConf,
  HeroSpiritLevelConf,
  HeroSpiritQuestConf,
  HeroSpiritRareConf,
  HeroSpiritSpellConf,
  HeroSpiritSpellPrompt,
  HeroSpiritTreasuryGuardDropConf,
  SpiritTreasuryPreview,
} from './sheets/herospirit.ts';

/** `SpellIndexedData` holds the steps of each skill, highest level first. */
export type HeroSpirit = HeroSpiritConf & { readonly SpellIndexedData: ReadonlyMap<number, readonly number[]> };

/** Spirits that go with the heroes: their skills, expeditions and treasury. */
export class HeroSpiritDataMgr {
  static readonly ConfName = 'herospirit';
  /** A step's id is its skill's × this + its number. */
  static readonly stride = 1000;

  static globalData: HeroSpiritGlobalConf | undefined;
  private static spiritMap = new Map<number, HeroSpirit>();
  /**
   * Two levels deep: first the rarity, then the level, as spirits of the same rarity share one
   * level table.
   */
  private static spiritLevelMap = new Map<number, Map<number, HeroSpiritLevelConf>>();
  private static spiritSpellMap = new Map<number, HeroSpiritSpellConf>();
  private static spiritSpellPromptMap = new Map<number, HeroSpiritSpellPrompt>();
  private static spritiRareMap = new Map<number, HeroSpiritRareConf>();
  private static spiritQuestMap = new Map<number, HeroSpiritQuestConf>();
  private static spiritDropData = new Map<number, HeroSpiritTreasuryGuardDropConf>();
  private static treasuryPreviewData = new Map<number, SpiritTreasuryPreview>();
  private static _drawCard = new Map<number, HeroSpirit[]>();

  static init() {
    HeroSpiritDataMgr.globalData = JsonUtil.rows('herospirit', 'HeroSpiritGlobalConf')[0];
    const levels = groupBy(JsonUtil.rows('herospirit', 'HeroSpiritLevelConf'), 'Rare');
    HeroSpiritDataMgr.spiritLevelMap = new Map([...levels].map(([rare, rows]) => [rare, indexBy(rows, 'Level')]));
    // Has to be filled before the loop over the spirits below, since the sorting of the steps
    // reads LevelReq from it.
    HeroSpiritDataMgr.spiritSpellMap = indexBy(JsonUtil.rows('herospirit', 'HeroSpiritSpellConf'), 'SpellId');
    HeroSpiritDataMgr.spiritSpellPromptMap = indexBy(JsonUtil.rows('herospirit', 'HeroSpiritSpellPrompt'), 'SpellId');
    HeroSpiritDataMgr.spritiRareMap = indexBy(JsonUtil.rows('herospirit', 'HeroSpiritRareConf'), 'RareType');
    HeroSpiritDataMgr.spiritQuestMap = indexBy(JsonUtil.rows('herospirit', 'HeroSpiritQuestConf'), 'QuestId');
    const drops = JsonUtil.rows('herospirit', 'HeroSpiritTreasuryGuardDropConf');
    HeroSpiritDataMgr.spiritDropData = indexBy(drops, 'Id');
    HeroSpiritDataMgr.treasuryPreviewData = indexBy(JsonUtil.rows('herospirit', 'SpiritTreasuryPreview'), 'Id');
    // Adds the index to the rows themselves, so whoever reads the spirits from the table gets it
    // too. Running init again simply replaces it.
    for (const spirit of HeroSpiritDataMgr.heroSpirits)
      Object.assign(spirit, { SpellIndexedData: HeroSpiritDataMgr.stepsBySkill(spirit.Spells ?? []) });
    HeroSpiritDataMgr.spiritMap = indexBy(HeroSpiritDataMgr.heroSpirits, 'Id');
  }

  private static stepsBySkill(spellIds: readonly number[]): Map<number, number[]> {
    const steps = new Map<number, number[]>();
    // Groups the ids by skill: 12001, 12002 and 13001 give skill 12 two steps and skill 13 one.
    for (const id of spellIds) addTo(steps, HeroSpiritDataMgr.getSpellIndexId(id), id);
    // Sorts the lists in place, highest LevelReq first. getSpiritSpells takes the first match and
    // getSpiritMinReqSpells the last entry, so both would pick wrong steps in another order.
    for (const ids of steps.values()) sortDown(ids, (id) => HeroSpiritDataMgr.getSpiritSpellData(id)?.LevelReq);
    return steps;
  }

  /** The spirits that can be drawn; needs the items. */
  static setDrawCardData() {
    // The set drops repeats, so a spirit that several drawn things lead to is listed once.
    const spirits = new Set(thingsOfDraw(2, HeroSpiritDataMgr.getHeroSpiritData));
    HeroSpiritDataMgr._drawCard = groupBy([...spirits], 'Rare');
  }
  static GetDrawCardByType(rare: number): HeroSpirit[] | undefined {
    return HeroSpiritDataMgr._drawCard.get(rare);
  }
  static GetDrawCardAll(): HeroSpirit[] {
    // Works on a new array, so the groups by rarity keep their own order.
    return sortDown([...HeroSpiritDataMgr._drawCard.values()].flat(), (spirit) => spirit.Rare);
  }

  // Spirits and their levels

  static get heroSpirits(): HeroSpirit[] {
    // The cast holds once init has run; before that the rows lack SpellIndexedData.
    return JsonUtil.rows('herospirit', 'HeroSpiritConf') as HeroSpirit[];
  }
  /**
   * Uses the class name instead of `this`, as setDrawCardData hands the method over without its
   * class.
   */
  static getHeroSpiritData(id: number): HeroSpirit | undefined {
    return HeroSpiritDataMgr.spiritMap.get(id);
  }
  static hasNewOnlineHero(): boolean {
    return HeroSpiritDataMgr.heroSpirits.some((spirit) => spirit.IsNewOnline);
  }
  static getRareData(rare: number): HeroSpiritRareConf | undefined {
    return HeroSpiritDataMgr.spritiRareMap.get(rare);
  }
  static getLevelData(rare: number, level: number): HeroSpiritLevelConf | undefined {
    return HeroSpiritDataMgr.spiritLevelMap.get(rare)?.get(level);
  }
  static getMaxLevel(rare: number): number {
    // Takes the number of rows as the highest level, which is right as long as the levels run from
    // 1 without gaps. An unknown rarity gives 0.
    return HeroSpiritDataMgr.spiritLevelMap.get(rare)?.size ?? 0;
  }
  static getNextLevelExp(rare: number, level: number): number {
    // An unknown rarity is passed on as an empty map, so expToNext treats it as one without
    // levels.
    return expToNext(HeroSpiritDataMgr.spiritLevelMap.get(rare) ?? new Map(), level);
  }

  // Expeditions and the treasury

  static getSpiritQuest(questId: number): HeroSpiritQuestConf | undefined {
    return HeroSpiritDataMgr.spiritQuestMap.get(questId);
  }
  /** What a spirit adds to an expedition. */
  static getSpiritQuestValue(id: number): number {
    // Depends on the spirit's rarity alone. An unknown spirit or a rarity without a row adds 0.
    return HeroSpiritDataMgr.getRareData(HeroSpiritDataMgr.getHeroSpiritData(id)?.Rare ?? 0)?.QuestValue ?? 0;
  }
  static getQuestPerfectRateRes(questId: number, value: number): string {
    // An unknown expedition or a difficulty of 0 ends as 0 percent, and so as the low rate, rather
    // than dividing by zero.
    const difficulty = HeroSpiritDataMgr.getSpiritQuest(questId)?.DifficultyValue ?? 0;
    // Multiplied first: 29 of 100 are 29 percent, not 28.999 …
    const percent = difficulty ? Math.trunc((value * 100) / difficulty) : 0;
    let rate = SpiritQuestPerfectRate.Low;
    // The percentage is already cut to a whole number, so perfect needs the full difficulty. A
    // value of 200 against 300 gives 66 and stays medium; 201 gives 67 and is high.
    if (percent > 99) rate = SpiritQuestPerfectRate.Perfect;
    else if (percent > 66) rate = SpiritQuestPerfectRate.High;
    else if (percent > 33) rate = SpiritQuestPerfectRate.Medium;
    return `adventure/herospirit/quest_rate_${rate}`;
  }
  static getDropData(id: number): HeroSpiritTreasuryGuardDropConf | undefined {
    return HeroSpiritDataMgr.spiritDropData.get(id);
  }
  static getTreasuryPreviewData(id: number): SpiritTreasuryPreview | undefined {
    return HeroSpiritDataMgr.treasuryPreviewData.get(id);
  }

  // Skills and their steps

  static getSpiritSpellData(spellId: number): HeroSpiritSpellConf | undefined {
    return HeroSpiritDataMgr.spiritSpellMap.get(spellId);
  }
  /** The skill to which a step belongs. */
  static getSpellIndexId(spellId: number): number {
    // Drops the step number: 12003 / 1000 is cut to 12. Step numbers must therefore stay below
    // 1000.
    return Math.trunc(spellId / HeroSpiritDataMgr.stride);
  }
  static getSpiritSpellPrompt(spellId: number): HeroSpiritSpellPrompt | undefined {
    // Prompts are kept per skill, not per step, so the step's id is reduced first; 12001 and 12003
    // share the prompt with SpellId 12.
    return HeroSpiritDataMgr.spiritSpellPromptMap.get(HeroSpiritDataMgr.getSpellIndexId(spellId));
  }
  /** All steps that a spirit has of a step's skill, highest first. */
  static getSpiritSpellDataList(spellId: number, spiritId: number): readonly number[] | undefined {
    const steps = HeroSpiritDataMgr.getHeroSpiritData(spiritId)?.SpellIndexedData;
    return steps?.get(HeroSpiritDataMgr.getSpellIndexId(spellId));
  }
  /** The step of each skill that a spirit has reached; type 0 means all skills. */
  static getSpiritSpells(spiritId: number, level: number, type: number): number[] {
    // An unknown spirit gives no steps, and so an empty result.
    const steps = HeroSpiritDataMgr.getHeroSpiritData(spiritId)?.SpellIndexedData.values() ?? [];
    // The steps stand highest first, so the first one within reach is the best one. With required
    // levels 10, 5 and 1, a spirit at level 7 gets the step of level 5. A skill with no step in
    // reach adds nothing, because flatMap flattens the empty array away.
    return [...steps].flatMap((ids) => ids.find((id) => HeroSpiritDataMgr.isStep(id, type, level)) ?? []);
  }
  /** The first step of each skill. */
  static getSpiritMinReqSpells(spiritId: number, type = 0): number[] {
    const steps = HeroSpiritDataMgr.getHeroSpiritData(spiritId)?.SpellIndexedData.values() ?? [];
    // The last entry has the lowest required level. The type is checked afterwards on that step
    // alone, without regard to the spirit's level.
    return [...steps].flatMap((ids) => ids.at(-1) ?? []).filter((id) => HeroSpiritDataMgr.isStep(id, type));
  }
  /**
   * The infinite default lifts the level condition, for callers that ask about the type alone.
   */
  private static isStep(spellId: number, type: number, level = Number.POSITIVE_INFINITY): boolean {
    const step = HeroSpiritDataMgr.getSpiritSpellData(spellId);
    // A step without a row never matches, so ids in a spirit's Spells that the skill sheet lacks
    // are left out.
    return !!step && step.LevelReq <= level && (!type || step.SpellType === type);
  }
}
