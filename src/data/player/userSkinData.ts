import { gameconf, type gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { HeroDataMgr } from '../config/heroDataMgr.ts';
import { checkBookQuests, countByQuality, countOwned } from './collecting.ts';
import { MarkedStore } from './markedStore.ts';
import { NewMarks } from './newMarks.ts';
import { UserDataMgr } from './userDataMgr.ts';

const { HSQTCommon, HSQTRare, HSQTEpic, HSQTLegend, HSQTFnatic, HSQTOutOfPrint } = gameconf.HeroSkinQualityType;

/** Origin skins count in the total only. */
const QUALITIES = [HSQTCommon, HSQTRare, HSQTEpic, HSQTLegend, HSQTFnatic, HSQTOutOfPrint];

const heroOf = (skinId: number) => HeroDataMgr.getSkinFirstHero(skinId) ?? 0;
const comesWithOwnedHero = (skinId: number) =>
  HeroDataMgr.skinIsOrigin(skinId) && UserDataMgr.heroData.hasHero(heroOf(skinId));

/** The skins that the player owns. */
export class UserSkinData extends MarkedStore {
  private readonly skins = new Map<number, gamedef.Skin>();
  /** Quests of books whose reward waits. */
  readonly collectionCompleteQuestIds = new Set<number>();

  constructor() {
    super(new NewMarks(LocalDataMgr.NEW_SKIN, UserDataWarningType.illustrated));
  }

  /** Whether the server has a record of it; an origin skin needs none. */
  hasSkin(id: number): boolean {
    return this.skins.has(id);
  }
  /** Whether the player can put it on. */
  isOwnSkin(id: number): boolean {
    return this.skins.has(id) || comesWithOwnedHero(id);
  }
  getSkin(id: number): gamedef.Skin | undefined {
    return this.skins.get(id);
  }
  get skinCount(): number {
    return this.skins.size;
  }
  /** By quality, and under 0 in all. */
  getSkinCountByquality(): Record<number, number> {
    return countByQuality(this.skins, HeroDataMgr.heroSkins, QUALITIES);
  }
  /** Whether an owned hero, by default the skin's own, wears it. */
  skinIsUsing(skinId: number, heroId = 0): boolean {
    const hero = UserDataMgr.heroData.getHeroById(heroId || heroOf(skinId));
    if (!hero) return false;
    return hero.skin_id ? hero.skin_id === skinId : comesWithOwnedHero(skinId);
  }

  /** Whether a permanent one is among them. Silent, as at sign-in, nothing is marked. */
  addSkins(skins: readonly gamedef.Skin[], silent = false): boolean {
    for (const skin of skins) {
      if (!silent && !this.skins.has(skin.skin_id)) this.marks.add(skin.skin_id);
      this.skins.set(skin.skin_id, { ...skin });
    }
    if (!silent) this.marks.save();
    return skins.some((skin) => !skin.expire_time);
  }
  deleteSkins(ids: readonly number[]) {
    for (const id of ids) this.skins.delete(id);
    this.marks.remove(ids);
    this.marks.save();
  }

  // Books and their quests

  getHeroOwnCountInBook(bookId: number): number {
    return countOwned(this.skins, HeroDataMgr.getSkinCollectionData(bookId)?.SkinIds);
  }
  get hasCollectionQuest(): boolean {
    return this.collectionCompleteQuestIds.size > 0;
  }
  collectionHasCompleteQuest(bookId: number): boolean {
    const quests = HeroDataMgr.getSkinCollectionData(bookId)?.QuestIds ?? [];
    return quests.some((id) => this.collectionCompleteQuestIds.has(id));
  }
  skinHasCompleteQuest(skinId: number): boolean {
    return HeroDataMgr.getCollectionBySkin(skinId)?.some((id) => this.collectionHasCompleteQuest(id)) ?? false;
  }

  /** The server doesn't count the progress of books: the client does. */
  checkSkinCollectionQuest() {
    for (const { Id, QuestIds } of HeroDataMgr.skinCollections)
      checkBookQuests(QuestIds, this.getHeroOwnCountInBook(Id), this.collectionCompleteQuestIds);
  }
  deleteRewardedQuest(questId: number) {
    this.collectionCompleteQuestIds.delete(questId);
    GameCore.emitWarning(UserDataWarningType.illustrated);
  }

  clear() {
    this.skins.clear();
    this.marks.clear();
    this.collectionCompleteQuestIds.clear();
  }
}
