import { gameconf, type gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { CardDataMgr } from '../config/cardDataMgr.ts';
import { HeroDataMgr } from '../config/heroDataMgr.ts';
import { ModeDataMgr } from '../config/modeDataMgr.ts';
import { checkBookQuests, countOwned } from './collecting.ts';
import { MarkedStore } from './markedStore.ts';
import { NewMarks } from './newMarks.ts';
import { UserDataMgr } from './userDataMgr.ts';

const { HFTHuaXia, HFTEgypt, HFTNorthernEurope, HFTGreece } = gameconf.HeroForceType;
const { HRTCommon, HRTSuperRare } = gameconf.HeroRarityType;

/** The forces of which a mode can ask for heroes. */
const FORCES: readonly number[] = [HFTHuaXia, HFTEgypt, HFTNorthernEurope, HFTGreece];

const originSkinOf = (heroId: number) => HeroDataMgr.getHeroCard(heroId)?.OriginSkin || heroId;

/** The heroes that the player owns; expired ones count until the server deletes them. */
export class UserHeroData extends MarkedStore {
  private readonly heroes = new Map<number, gamedef.HeroCard>();
  /** Quests of books, and quests for a hero's own cards, whose reward waits. */
  readonly collectionCompleteQuestIds = new Set<number>();
  readonly exclusiveCompleteQuestIds = new Set<number>();

  constructor() {
    super(new NewMarks(LocalDataMgr.NEW_HERO, UserDataWarningType.illustrated));
  }

  hasHero(id: number): boolean {
    return this.heroes.has(id);
  }
  getHeroById(id: number): gamedef.HeroCard | undefined {
    return this.heroes.get(id);
  }
  get heroCount(): number {
    return this.heroes.size;
  }
  /** By rarity, and under 0 in all. */
  getHeroCountByrare(): Record<number, number> {
    const rare = [...this.heroes.keys()].filter(HeroDataMgr.isSuperRare).length;
    return { 0: this.heroCount, [HRTCommon]: this.heroCount - rare, [HRTSuperRare]: rare };
  }

  /** The skin that a hero is shown in. */
  getHeroSkinId(heroId: number, ignoreOwned = false): number {
    return (!ignoreOwned && this.heroes.get(heroId)?.skin_id) || originSkinOf(heroId);
  }
  /** The skin whose lines a hero speaks. */
  getDubHeroId(heroId: number, ignoreOwned = false): number {
    const skin = this.getHeroSkinId(heroId, ignoreOwned);
    return HeroDataMgr.heroSkinHasDub(skin) ? skin : originSkinOf(heroId);
  }

  /** Whether the player may enter a mode; if not, `prompt` says what it takes. */
  hasEnoughHeroInmode(modeId: number): { result: boolean; prompt: string } {
    const prompt = UserDataMgr.itemData.hasGodsToken ? '' : this.lackFor(modeId);
    return { result: !prompt, prompt };
  }

  private lackFor(modeId: number): string {
    const { HeroFroceCountReq: needs, HeroCountReq = 0 } = ModeDataMgr.getModeByid(modeId) ?? {};
    if (!needs)
      return this.heroCount < HeroCountReq ? StringUtils.Format(words_ch.mode_heroreq_desc, HeroCountReq) : '';
    const forces = [...this.heroes.keys()].map((id) => HeroDataMgr.getHeroCard(id)?.Force);
    const countOf = (force: number) => forces.filter((other) => other === force).length;
    const lacks = needs.some(({ Force, Count }) => FORCES.includes(Force) && countOf(Force) < Count);
    return lacks ? StringUtils.Format(words_ch.mode_heroForcereq_desc, needs[0].Count) : '';
  }

  /** Whether a permanent one is among them. Silent, as at sign-in, nothing is marked. */
  addHeros(heroes: readonly gamedef.HeroCard[], silent = false): boolean {
    for (const hero of structuredClone(heroes)) {
      if (!silent && !this.heroes.has(hero.hero_id)) this.marks.add(hero.hero_id);
      this.heroes.set(hero.hero_id, hero);
    }
    if (!silent) this.marks.save();
    return heroes.some((hero) => !hero.expire_time);
  }
  deleteHero(ids: readonly number[]) {
    for (const id of ids) this.heroes.delete(id);
    this.marks.remove(ids);
    this.marks.save();
  }

  // Books

  getHeroOwnCountInBook(bookId: number): number {
    return countOwned(this.heroes, HeroDataMgr.getHeroCollectionData(bookId)?.HeroIds);
  }
  getBookIsActive(bookId: number): boolean {
    return this.heroesOfFullBook(bookId).length > 0;
  }
  /** When the last hero of a book came; 0 while one is missing. */
  getBookActiveTime(bookId: number): number {
    return Math.max(0, ...this.heroesOfFullBook(bookId).map((hero) => hero.create_time));
  }

  private heroesOfFullBook(bookId: number): gamedef.HeroCard[] {
    const heroes = HeroDataMgr.getHeroCollectionData(bookId)?.HeroIds?.map((id) => this.heroes.get(id));
    return heroes?.every((hero) => hero !== undefined) ? heroes : [];
  }

  // Quests. Those of books light a red dot for developers only.

  get hasHeroQuest(): boolean {
    return (GameCore.isDebug && this.collectionCompleteQuestIds.size > 0) || this.exclusiveCompleteQuestIds.size > 0;
  }
  collectionHasCompleteQuest(bookId: number): boolean {
    const quests = HeroDataMgr.getHeroCollectionData(bookId)?.QuestIds ?? [];
    return quests.some((id) => this.collectionCompleteQuestIds.has(id));
  }
  heroHasCollectionCompleteQuest(heroId: number): boolean {
    const books = HeroDataMgr.getCollectionByHero(heroId) ?? [];
    return GameCore.isDebug && books.some((id) => this.collectionHasCompleteQuest(id));
  }
  heroHasExclusiveCompleteQuest(heroId: number): boolean {
    const cards = CardDataMgr.getExclusiveBuildcard(heroId) ?? [];
    const quests = cards.flatMap((id) => CardDataMgr.GetBuildCardData(id)?.ExclusiveQuestIds ?? []);
    return quests.some((id) => this.exclusiveCompleteQuestIds.has(id));
  }

  /** The server doesn't count the progress of books: the client does. */
  checkHeroCollectionQuest() {
    for (const { Id, QuestIds } of HeroDataMgr.heroCollections)
      checkBookQuests(QuestIds, this.getHeroOwnCountInBook(Id), this.collectionCompleteQuestIds);
  }
  deleteCollectionQuest(questId: number) {
    this.collectionCompleteQuestIds.delete(questId);
    GameCore.emitWarning(UserDataWarningType.illustrated);
  }
  addExclusiveQuest(questId: number) {
    this.exclusiveCompleteQuestIds.add(questId);
  }
  deleteExclusiveQuest(questId: number) {
    this.exclusiveCompleteQuestIds.delete(questId);
    GameCore.emitWarning(UserDataWarningType.illustrated);
  }

  clear() {
    this.heroes.clear();
    this.marks.clear();
    this.collectionCompleteQuestIds.clear();
    this.exclusiveCompleteQuestIds.clear();
  }
}
