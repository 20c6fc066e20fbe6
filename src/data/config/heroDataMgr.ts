/*
 * Builds lookup maps over the hero and skin sheets and answers questions about heroes, skins,
 * voice lines and collection books from them. Both tables must be loaded before init, and
 * setDrawCardData must come after it, since drawn heroes are resolved through the map that init
 * fills. What the player owns or wears isn't kept here but asked of UserDataMgr. The sheet getters
 * return the table's own shared arrays, so sorting or changing them is felt by other readers.
 */
import { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { DubType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { UserDataMgr } from '../player/userDataMgr.ts';
import { CollectionBooks } from './collectionBooks.ts';
import { thingsOfDraw } from './draws.ts';
import { JsonUtil } from './jsonUtil.ts';
import { addTo, countUp, indexBy, sortDown } from './maps.ts';
import type { Dubbing, HeroSkinAnimate, HeroSkinCollectionConf, HeroSkinConf } from './sheets/hero_skin.ts';
import type { HeroCardConf, HeroCollectionConf } from './sheets/heroes.ts';
import type { ItemPack } from './sheets/sheet.ts';

const { HeroRarityType, HeroSkinQualityType, HeroStatType } = gameconf;

/** A hero as battles and hero views show it; they fill in the attributes and cards. */
export type HeroItem = {
  Id: number;
  Name: string;
  Force: number;
  Atk: number;
  Hp: number;
  Strength: number;
  Intellect: number;
  Speed: number;
  Tags: readonly number[] | undefined;
  OriginSkin: number;
  Gender: number;
  SpellIds: readonly number[];
  BuildCards: { CardId: number; Count: number }[];
  MainStat: number | undefined;
};

/** {0} is the skin, {1} the spell. */
const DUB_KEYS: Record<number, string> = {
  [DubType.start]: '{0}_start',
  [DubType.atk]: '{0}_atk',
  [DubType.dead]: '{0}_dead',
  [DubType.spell]: '{0}_spell_{1}',
  [DubType.card]: '{0}',
};

/**
 * A missing stat list and a list without the stat both give 0, so callers can't tell them from a
 * real 0.
 */
const statIn = (stats: HeroCardConf['DefaultStats'], stat: number) =>
  stats?.find((entry) => entry.Stat === stat)?.Value ?? 0;

/** Heroes, their skins and voice lines, and the books that collect them. */
export class HeroDataMgr {
  static readonly ConfName = 'heroes';
  static readonly SkinConfName = 'hero_skin';
  /** Athena: one spell treats her specially. */
  static readonly YADIANNA = 4;

  private static heroDataMap = new Map<number, HeroCardConf>();
  private static heroCountRare = new Map<number, number>();
  /**
   * Leads from an avatar head item back to the hero whose row names it.
   */
  private static avatarId2HeroIdMap = new Map<number, number>();
  /**
   * An empty set of books stands in until init, so the book getters can be called without a null
   * check. The callback tells which ids a book collects.
   */
  private static heroBooks = new CollectionBooks<HeroCollectionConf>([], (book) => book.HeroIds);
  private static _drawCard = new Map<number, HeroCardConf[]>();

  private static skinDataMap = new Map<number, HeroSkinConf>();
  private static heroSkinMap = new Map<number, number[]>();
  private static skinCountQuality = new Map<number, number>();
  private static dubMap = new Map<string, Dubbing>();
  private static skinAnimateMap = new Map<number, HeroSkinAnimate>();
  private static skinBooks = new CollectionBooks<HeroSkinCollectionConf>([], (book) => book.SkinIds);

  static init() {
    // Skins are indexed on their own, from their own table; the hero maps below don't depend on
    // them.
    HeroDataMgr.initSkins();
    // All who read the heroes see them in this order.
    const heroes = sortDown(HeroDataMgr.heroCards, (hero) => hero.Quality);
    HeroDataMgr.heroDataMap = indexBy(heroes, 'Id');
    // The counters and the avatar map start afresh, so a second init doesn't count heroes twice.
    HeroDataMgr.heroCountRare = new Map();
    HeroDataMgr.avatarId2HeroIdMap = new Map();
    for (const hero of heroes) {
      // Hidden heroes are left out of the count but can still be found by id and by avatar. A hero
      // without a rarity is counted under 0.
      if (!hero.HideInBook) countUp(HeroDataMgr.heroCountRare, hero.Rarity ?? 0);
      // Heroes without an avatar item are skipped, or they would share the key 0. If two heroes
      // name the same item, the later one in the sorted order wins.
      if (hero.AvatarHeadId) HeroDataMgr.avatarId2HeroIdMap.set(hero.AvatarHeadId, hero.Id);
    }
    HeroDataMgr.heroBooks = new CollectionBooks(HeroDataMgr.heroCollections, (book) => book.HeroIds);
  }

  private static initSkins() {
    const skins = HeroDataMgr.heroSkins;
    HeroDataMgr.skinDataMap = indexBy(skins, 'Id');
    // These two maps are filled by adding to them, so they must be emptied first; the indexed ones
    // are replaced as a whole.
    HeroDataMgr.heroSkinMap = new Map();
    HeroDataMgr.skinCountQuality = new Map();
    for (const skin of skins) {
      addTo(HeroDataMgr.heroSkinMap, skin.HeroId, skin.Id);
      countUp(HeroDataMgr.skinCountQuality, skin.Quality);
    }
    // Keyed by the line's name, which has to match what the DUB_KEYS patterns produce.
    HeroDataMgr.dubMap = indexBy(JsonUtil.rows('hero_skin', 'Dubbing'), 'Name');
    HeroDataMgr.skinAnimateMap = indexBy(JsonUtil.rows('hero_skin', 'HeroSkinAnimate'), 'SkinId');
    HeroDataMgr.skinBooks = new CollectionBooks(HeroDataMgr.skinCollections, (book) => book.SkinIds);
  }

  /** The heroes that can be drawn; needs the items. */
  static setDrawCardData() {
    // Starts from an empty map, so a repeated call doesn't list a hero twice. A hero without a
    // Force goes under 0.
    HeroDataMgr._drawCard = new Map();
    for (const hero of thingsOfDraw(0, HeroDataMgr.getHeroCard)) addTo(HeroDataMgr._drawCard, hero.Force ?? 0, hero);
  }
  /**
   * Undefined both for a force without drawable heroes and before setDrawCardData has run.
   */
  static GetDrawCardByType(force: number): HeroCardConf[] | undefined {
    return HeroDataMgr._drawCard.get(force);
  }
  static GetDrawCardAll(): HeroCardConf[] {
    // flat makes a new array, so sorting by rarity leaves the lists in the map as they are.
    return sortDown([...HeroDataMgr._drawCard.values()].flat(), (hero) => hero.Rarity);
  }

  // Heroes

  static get heroCards(): HeroCardConf[] {
    return JsonUtil.rows('heroes', 'HeroCardConf');
  }
  /**
   * Refers to the class by name and not by `this`, because setDrawCardData passes the method on as
   * a bare function.
   */
  static getHeroCard(id: number): HeroCardConf | undefined {
    return HeroDataMgr.heroDataMap.get(id);
  }
  static getHeroComposeItemPack(id: number): ItemPack[] | undefined {
    return HeroDataMgr.getHeroCard(id)?.ComposeReqItem;
  }
  /** Without those that books hide. */
  static getHeroCountByRare(rarity: number): number {
    return HeroDataMgr.heroCountRare.get(rarity) ?? 0;
  }
  static heroCanTokenFree(id: number): boolean {
    return HeroDataMgr.getHeroCard(id)?.GodsTokenFree ?? false;
  }
  static getHeroIdByHeadId(itemId: number): number | undefined {
    return HeroDataMgr.avatarId2HeroIdMap.get(itemId);
  }
  /**
   * Takes an id or a row already at hand, which saves the lookup. An unknown id gives false.
   */
  static isSuperRare(hero: number | HeroCardConf): boolean {
    const row = typeof hero === 'number' ? HeroDataMgr.getHeroCard(hero) : hero;
    return row?.Rarity === HeroRarityType.HRTSuperRare;
  }
  static isMainAttri(stat: number, hero: HeroCardConf): boolean {
    return hero.MainStat === stat;
  }
  /**
   * Looks through the sheet itself, so it needs the loaded table but not init.
   */
  static hasNewOnlineHero(): boolean {
    return HeroDataMgr.heroCards.some((hero) => hero.IsNewOnline);
  }

  /**
   * The value from the hero's DefaultStats, 0 for an unknown hero; the Max methods below read
   * MaxStats in the same way.
   */
  static getHeroStengthDefault(id: number): number {
    return statIn(HeroDataMgr.getHeroCard(id)?.DefaultStats, HeroStatType.HSTStrength);
  }
  static getHeroIntelelctDefault(id: number): number {
    return statIn(HeroDataMgr.getHeroCard(id)?.DefaultStats, HeroStatType.HSTIntellect);
  }
  /** The speed. */
  static getHeroSpellDefault(id: number): number {
    return statIn(HeroDataMgr.getHeroCard(id)?.DefaultStats, HeroStatType.HSTSpeed);
  }
  static getHeroStengthMax(id: number): number {
    return statIn(HeroDataMgr.getHeroCard(id)?.MaxStats, HeroStatType.HSTStrength);
  }
  static getHeroIntelelctMax(id: number): number {
    return statIn(HeroDataMgr.getHeroCard(id)?.MaxStats, HeroStatType.HSTIntellect);
  }
  /** The speed. */
  static getHeroSpellMax(id: number): number {
    return statIn(HeroDataMgr.getHeroCard(id)?.MaxStats, HeroStatType.HSTSpeed);
  }

  /** A new record to show a hero. Without an id it is the face-down one, and for an unknown hero too. */
  static createHeroItem(id: number | undefined): HeroItem {
    // An id of 0 is treated like a missing one: it gives the face-down record and doesn't ask for
    // a restart.
    const hero = id ? HeroDataMgr.getHeroCard(id) : undefined;
    // The server's tables are newer than ours.
    if (id && !hero) GameCore.restartConfirm();
    // Each call gives a new object with its own BuildCards, so the views can fill in their
    // attributes and cards without touching the table. Tags and a known hero's SpellIds still
    // belong to the shared row and must not be changed. MainStat is 0 for a face-down hero but
    // stays undefined for a known hero that has none.
    return {
      Id: hero?.Id ?? 0,
      Name: hero?.Name ?? words_ch.HeroDataMgr,
      Force: hero?.Force ?? 0,
      Atk: hero?.Atk ?? 0,
      Hp: hero?.Hp ?? 0,
      Strength: 0,
      Intellect: 0,
      Speed: 0,
      Tags: hero?.Tags,
      OriginSkin: hero?.OriginSkin ?? 0,
      Gender: hero?.Gender ?? 0,
      SpellIds: hero?.SpellIds ?? [],
      BuildCards: [],
      MainStat: hero ? hero.MainStat : 0,
    };
  }

  // Skins

  static get heroSkins(): HeroSkinConf[] {
    return JsonUtil.rows('hero_skin', 'HeroSkinConf');
  }
  static get skinCount(): number {
    // Counts distinct skin ids as init saw them, so it is 0 before init.
    return HeroDataMgr.skinDataMap.size;
  }
  static getHeroSkinData(id: number): HeroSkinConf | undefined {
    return HeroDataMgr.skinDataMap.get(id);
  }
  /**
   * Undefined, not an empty list, for a hero without skins.
   */
  static getHeroSkinIds(heroId: number): number[] | undefined {
    return HeroDataMgr.heroSkinMap.get(heroId);
  }
  static getSkinFirstHero(skinId: number): number | undefined {
    return HeroDataMgr.getHeroSkinData(skinId)?.HeroId;
  }
  /**
   * An unknown skin gives false, the same as a skin of another quality.
   */
  static skinIsOrigin(skinId: number): boolean {
    return HeroDataMgr.getHeroSkinData(skinId)?.Quality === HeroSkinQualityType.HSQTOriginal;
  }
  static getSkinAnimate(skinId: number): HeroSkinAnimate | undefined {
    return HeroDataMgr.skinAnimateMap.get(skinId);
  }
  static getSkinComposeItemPack(skinId: number): ItemPack[] | undefined {
    return HeroDataMgr.getHeroSkinData(skinId)?.ComposeReqItem;
  }
  static getSkinCountByQuality(quality: number): number {
    return HeroDataMgr.skinCountQuality.get(quality) ?? 0;
  }
  static getSkinQualityRes(quality: number): string {
    return `base/quality/skin_quality_${quality}`;
  }
  static hasNewOnlineSkin(): boolean {
    return HeroDataMgr.heroSkins.some((skin) => skin.IsNewOnline);
  }

  // Voice lines

  static heroSkinHasDub(skinId: number): boolean {
    // Tests for exactly 1, whereas getDubBySkinIdAndType takes any non-zero value as having lines.
    return HeroDataMgr.getHeroSkinData(skinId)?.hasDubbing === 1;
  }
  /**
   * Expects the finished name of a line, with skin and spell already filled in.
   */
  static hasDub(key: string): boolean {
    return HeroDataMgr.dubMap.has(key);
  }
  /** A skin without lines of its own speaks those of its hero's origin skin. */
  static getDubBySkinIdAndType(skinId: number, type: DubType, spellId = 0): Dubbing | undefined {
    const skin = HeroDataMgr.getHeroSkinData(skinId);
    if (!skin) return undefined;
    // With hasDubbing 0 the hero's OriginSkin takes the skin's place in the name. If skin 402 has
    // no lines and its hero's origin skin is 401, spell 7 is looked up as "401_spell_7".
    const voice = skin.hasDubbing ? skinId : (HeroDataMgr.getHeroCard(skin.HeroId)?.OriginSkin ?? 0);
    // The spell id is passed for every type, but of the patterns just the spell one has a place
    // for it. A name without a row gives undefined, so callers must cope with silence.
    return HeroDataMgr.dubMap.get(StringUtils.Format(DUB_KEYS[type], voice, spellId));
  }
  static getStartDubBySkinId(skinId: number): Dubbing | undefined {
    return HeroDataMgr.getDubBySkinIdAndType(skinId, DubType.start);
  }
  /** In the skin that the player has put on him. */
  static getStartDubByHeroId(heroId: number): Dubbing | undefined {
    // Despite its name, getDubHeroId has to give a skin id here, as its result goes straight in as
    // one.
    return HeroDataMgr.getStartDubBySkinId(UserDataMgr.heroData.getDubHeroId(heroId));
  }

  // Collection books

  static get heroCollections(): HeroCollectionConf[] {
    return JsonUtil.rows('heroes', 'HeroCollectionConf');
  }
  static getHeroCollectionData(bookId: number): HeroCollectionConf | undefined {
    return HeroDataMgr.heroBooks.get(bookId);
  }
  /**
   * The ids of the books that contain the hero, undefined if there are none.
   */
  static getCollectionByHero(heroId: number): number[] | undefined {
    return HeroDataMgr.heroBooks.booksWith(heroId);
  }
  static heroHasCollections(heroId: number): boolean {
    // Rests on booksWith giving undefined for a hero in no book; an empty list would count as
    // true.
    return !!HeroDataMgr.heroBooks.booksWith(heroId);
  }
  static getQuestHeroIds(questId: number): number[][] | undefined {
    return HeroDataMgr.heroBooks.listsOfQuest(questId);
  }
  /**
   * The count comes from the player's hero data, unlike getCollectionSkinOwnCount, which goes
   * through the book's skins itself.
   */
  static getCollectionheroOwnCount(bookId: number): number {
    return UserDataMgr.heroData.getHeroOwnCountInBook(bookId);
  }
  static get heroBookIds(): ReadonlySet<number> {
    return HeroDataMgr.heroBooks.members;
  }
  static get heroBookPageData(): ReadonlyMap<number, number[]> {
    return HeroDataMgr.heroBooks.pages;
  }

  static get skinCollections(): HeroSkinCollectionConf[] {
    return JsonUtil.rows('hero_skin', 'HeroSkinCollectionConf');
  }
  static getSkinCollectionData(bookId: number): HeroSkinCollectionConf | undefined {
    return HeroDataMgr.skinBooks.get(bookId);
  }
  static getCollectionBySkin(skinId: number): number[] | undefined {
    return HeroDataMgr.skinBooks.booksWith(skinId);
  }
  static skinHasCollections(skinId: number): boolean {
    return !!HeroDataMgr.skinBooks.booksWith(skinId);
  }
  static getQuestSkinIds(questId: number): number[][] | undefined {
    return HeroDataMgr.skinBooks.listsOfQuest(questId);
  }
  /** With the origin skins of owned heroes. */
  static getCollectionSkinOwnCount(bookId: number): number {
    // An unknown book is taken as an empty one and so counts 0.
    const skins = HeroDataMgr.getSkinCollectionData(bookId)?.SkinIds ?? [];
    // Asks the player's skin data about each id in the book; an id listed twice in SkinIds would
    // count twice.
    return skins.filter((id) => UserDataMgr.skinData.isOwnSkin(id)).length;
  }
  static get skinBookIds(): ReadonlySet<number> {
    return HeroDataMgr.skinBooks.members;
  }
  static get skinBookPageData(): ReadonlyMap<number, number[]> {
    return HeroDataMgr.skinBooks.pages;
  }
}
