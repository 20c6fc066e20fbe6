// The two decks of a hero on a run: cards of the player's own, and those that the map has given.
import { gamedef } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { fullDeckSize } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';

const { CARD_DECK_TYPE_WAR: WAR, CARD_DECK_TYPE_NORMAL: NORMAL } = gamedef.OGExpelCardDeckType;

export type DeckKind = typeof WAR | typeof NORMAL;
/** The cards of each deck. */
export type RunDecks = Record<DeckKind, number[]>;

export function decksOf(hero: gamedef.OGExpelMapHero | undefined): RunDecks {
  const cardsOf = (kind: DeckKind) => [...(hero?.decks[kind]?.card_ids ?? [])];
  return { [WAR]: cardsOf(WAR), [NORMAL]: cardsOf(NORMAL) };
}

/** As a request tells them. */
export const packed = (decks: RunDecks) => ({ [WAR]: { card_ids: decks[WAR] }, [NORMAL]: { card_ids: decks[NORMAL] } });

/** Another order of the cards is no change. */
const isSame = (a: readonly number[], b: readonly number[]) => a.length === b.length && a.every((id) => b.includes(id));

/** Only with a full deck of his own does a hero go on. */
export function canSave(decks: RunDecks, saved: RunDecks): boolean {
  const isChanged = !isSame(decks[WAR], saved[WAR]) || !isSame(decks[NORMAL], saved[NORMAL]);
  return isChanged && decks[NORMAL].length === fullDeckSize();
}

/** A line for each buff that works in the battles of a run. */
export function buffLines(mapId: number): string[] {
  const spells = UserDataMgr.wsqzData.getMapInfo(mapId)?.active_info?.spell ?? [];
  return spells.flatMap(({ spell_id, used_times: used, max_used_times: most }) => {
    const row = SpellDataMgr.getSpellPromptData(spell_id);
    return row?.OGExpelMapDesc ? StringUtils.Format(row.OGExpelMapDesc, row.Name, used, most, most - used) : [];
  });
}
