/*
 * Keeps one record per build card id in a map and, through the inherited marks, which of the cards
 * are new. Gains and losses change the map first, then the marks where needed, and end in one
 * event for the screens. Emptying the store sends no event and saves nothing.
 */
import { gameconf, type gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { CardDataMgr } from '../config/cardDataMgr.ts';
import { countByQuality } from './collecting.ts';
import { MarkedStore } from './markedStore.ts';
import { NewMarks } from './newMarks.ts';

const { BCQTCommon, BCQTRare, BCQTEpic, BCQTLegend, BCQTExclusive } = gameconf.BuildCardQualityType;

const QUALITIES = [BCQTCommon, BCQTRare, BCQTEpic, BCQTLegend, BCQTExclusive];

/** The build cards that the player owns. */
export class UserBuildCardData extends MarkedStore {
  private readonly cards = new Map<number, gamedef.BuildCard>();

  constructor() {
    super(new NewMarks(LocalDataMgr.NEW_BUILDCARD, UserDataWarningType.illustrated));
  }

  hasCard(id: number): boolean {
    return this.cards.has(id);
  }
  getCard(id: number): gamedef.BuildCard | undefined {
    return this.cards.get(id);
  }
  get buildCardCount(): number {
    return this.cards.size;
  }
  /** In the order of their arrival. */
  get buildCardIds(): number[] {
    // Replacing a held card keeps its place in the map; one deleted and gained again goes to the
    // end.
    return [...this.cards.keys()];
  }
  /** By quality, and under 0 in all. */
  getBuildCardCountByquality(): Record<number, number> {
    return countByQuality(this.cards, CardDataMgr.BuildCards, QUALITIES);
  }

  /** Silent, as at sign-in, nothing is marked. */
  addBuildcards(cards: readonly gamedef.BuildCard[], silent = false) {
    // Must come before the map is filled, or no card would count as new. With 5 held, a message of
    // 5 and 7 marks only 7, though the record of 5 is replaced too.
    const gained = silent ? [] : cards.filter((card) => !this.cards.has(card.card_id));
    for (const card of cards) this.cards.set(card.card_id, { ...card });
    for (const card of gained) this.marks.add(card.card_id);
    if (gained.length) this.marks.save();
    GameCore.emit(GameCore.NOTIFY_UPDATEBUILDCARD);
  }
  deleteBuildcards(ids: readonly number[]) {
    for (const id of ids) this.cards.delete(id);
    this.marks.remove(ids);
    this.marks.save();
    GameCore.emit(GameCore.NOTIFY_UPDATEBUILDCARD);
  }

  clear() {
    this.cards.clear();
    this.marks.clear();
  }
}
