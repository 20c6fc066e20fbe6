import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';

const ALWAYS = 3;

/** The previews of a guard that still say something new after so many seconds; the last ones always do. */
export function previewsAhead(ids: readonly number[], elapsed: number): number[] {
  const isAhead = (id: number) => (HeroSpiritDataMgr.getTreasuryPreviewData(id)?.TimeStamp ?? 0) > elapsed;
  return ids.filter((id, i) => i >= ids.length - ALWAYS || isAhead(id));
}
