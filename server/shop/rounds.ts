const DAYS = 28;
const DAY_MS = 86_400_000;

/**
 * What the shop's table sells in June 2026 comes back every four weeks: so there is always something to look forward to.
 * Moves these dates into the present round, also in the text of the whole table.
 */
export function inPresentRound(text: string, now: number): string {
  const rounds = Math.floor((now * 1000 - new Date(2026, 5, 1).getTime()) / (DAYS * DAY_MS));
  return text.replace(/2026-06-(\d\d)/g, (_, day) =>
    new Date(Date.UTC(2026, 5, Number(day) + rounds * DAYS)).toISOString().slice(0, 10),
  );
}
