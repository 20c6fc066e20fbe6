import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { DIGEST_FILE, protoDigest } from '../scripts/proto/digest.js';

test('the generated code fits the schema: if not, run "npm run proto"', () => {
  expect(readFileSync(DIGEST_FILE, 'utf8').trim()).toBe(protoDigest());
});
