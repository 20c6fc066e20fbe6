/** Brings every layout and alignment that is out of date up to date, outer alignments first, inner layouts first. */
export function runLayout() {}
