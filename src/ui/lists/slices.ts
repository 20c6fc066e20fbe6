import { device } from '#engine';

const MILLISECONDS = 1;

/** Each call of what this gives works on the next records for a millisecond, at least on one; it answers whether all are done. */
export function inSlices<T>(records: readonly T[], work: (record: T, index: number) => void): () => boolean {
  let next = 0;
  return () => {
    const end = device.elapsed() + MILLISECONDS;
    while (next < records.length) {
      work(records[next], next++);
      if (device.elapsed() > end) break;
    }
    return next === records.length;
  };
}
