import type { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';

/** A place for a ladder deck: filled, empty, or locked until a rank that no table row may name. */
export type LadderSlot = { deck?: gamedef.LadderDeck; isLocked?: boolean; rank?: number };

/** After a fall in rank there can be more decks than open places: all of them stay shown. */
export function slotsOf({ ladder_type, rank, used_decks }: gamedef.LadderData): LadderSlot[] {
  const open = ModeDataMgr.getUnlockDeckCount(ladder_type, rank);
  const need = ModeDataMgr.getNeedDeckCountData(ladder_type);
  const most = need?.maxDeckCount ?? 0;
  const list = <T>(length: number, slot: (index: number) => T) =>
    Array.from({ length: Math.max(0, length) }, (_, i) => slot(i));
  return [
    ...used_decks.map((deck) => ({ deck })),
    ...list(open - used_decks.length, () => ({})),
    ...list(most - Math.max(open, used_decks.length), (i) => ({
      isLocked: true,
      rank: need?.CountNeedRankMap.get(open + i + 1),
    })),
  ];
}
