/*
 * Holds the owned spirits in a map by their own id, next to the quest data and the treasury.
 * Assigning `spirit` or `treasuryData` stores a copy and then emits an event, while `deleteSpirit`
 * and `clear` emit nothing themselves. Lookups start from a held record and use its
 * `hero_spirit_id` and level to find rows in the config tables. Records that are read out are the
 * held objects, so changing one changes the store.
 */
import { type cmsg, gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { MarkedStore } from './markedStore.ts';
import { NewMarks } from './newMarks.ts';

/** The spirits that the player owns, their expeditions and their treasury. */
export class UserHeroSpiritData extends MarkedStore {
  /**
   * Undefined after `clear`; the quest getters then answer undefined or 0.
   */
  questData: cmsg.CNotifyUserData_HeroSpiritQuestData | undefined;
  private treasury: gamedef.HeroSpiritTreasury | undefined;
  private readonly spirits = new Map<number, gamedef.HeroSpirit>();

  constructor() {
    super(new NewMarks(LocalDataMgr.NEW_SPIRIT, UserDataWarningType.spiritData));
  }

  clear() {
    this.spirits.clear();
    this.questData = undefined;
    this.treasury = undefined;
    this.marks.clear();
  }

  get spirit(): gamedef.HeroSpirit[] {
    return [...this.spirits.values()];
  }
  /** Merges records into those that are held. The event tells the former level of each spirit that rose, by its id. */
  set spirit(spirits: readonly gamedef.HeroSpirit[]) {
    // A spirit held at level 3 that arrives at level 5 is entered with 3. New spirits and
    // unchanged levels get no entry, so the map may be empty.
    const levelled = new Map<number, number>();
    for (const spirit of spirits) {
      const held = this.spirits.get(spirit.id);
      if (held && held.level < spirit.level) levelled.set(spirit.id, held.level);
      // Must follow the comparison above, which needs the former record. Spirits that aren't in
      // the list stay held.
      this.spirits.set(spirit.id, structuredClone(spirit));
    }
    GameCore.emit(GameCore.NOTIFY_UPDATESPIRIT, levelled);
  }
  deleteSpirit(id: number) {
    this.spirits.delete(id);
  }

  get spiritCount(): number {
    return this.spirits.size;
  }
  getSpiritById(id: number): gamedef.HeroSpirit | undefined {
    return this.spirits.get(id);
  }
  getSpiritTmplIdById(id: number): number {
    return this.spirits.get(id)?.hero_spirit_id ?? 0;
  }
  /** How many of a kind. */
  getSpiritNumById(templateId: number): number {
    return this.spirit.filter((spirit) => spirit.hero_spirit_id === templateId).length;
  }
  spiritIsIdle(id: number): boolean {
    // An id that isn't held gives undefined here, so it doesn't count as idle.
    return this.spirits.get(id)?.status === gamedef.HeroSpiritStatus.HERO_SPIRIT_STATUS_NONE;
  }
  get hasIdleSpirit(): boolean {
    return this.spirit.some(({ id }) => this.spiritIsIdle(id));
  }

  /** The skills that a spirit has reached; type 0 means all. */
  getSpiritSpells(id: number, spellType = 0): number[] {
    const spirit = this.spirits.get(id);
    return spirit ? HeroSpiritDataMgr.getSpiritSpells(spirit.hero_spirit_id, spirit.level, spellType) : [];
  }
  /** What a spirit of its level finds as the treasury's guard. */
  getSpiritPreviewData(id: number) {
    const spirit = this.spirits.get(id);
    if (!spirit) return;
    const previews = HeroSpiritDataMgr.getHeroSpiritData(spirit.hero_spirit_id)?.TreasurePeview;
    // Relies on rows in ascending order of level: with rows for 1, 10 and 20, a spirit of level 15
    // gets the row for 10. Undefined if even the first is too high.
    return previews?.findLast((row) => row.ClientPreviewLevel <= spirit.level);
  }

  getQuestById(questId: number): gamedef.HeroSpiritQuest | undefined {
    return this.questData?.quests.find((quest) => quest.quest_id === questId);
  }
  get questFreeRefreshCount(): number {
    return this.questData?.free_refresh_count ?? 0;
  }

  get treasuryData(): gamedef.HeroSpiritTreasury | undefined {
    return this.treasury;
  }
  set treasuryData(treasury: gamedef.HeroSpiritTreasury | undefined) {
    // Undefined is accepted too, and is announced like any other value.
    this.treasury = structuredClone(treasury);
    GameCore.emit(GameCore.NOTIFY_UPDATETREASURY);
  }
}
