import { expect, test } from 'vitest';
import { checkFiles } from '#src/data/config/check/check.ts';
import { readTables } from '#src/data/config/check/files.ts';

test('the tables fit together', () => {
  expect(checkFiles(readTables())).toEqual([]);
});
