import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';

const SOURCES = 'proto';
const GENERATED = 'proto/generated';

export const DIGEST_FILE = `${GENERATED}/digest.txt`;

/** Changes with every edit of the schema, of its settings or of the generated code. */
export function protoDigest() {
  const files = [SOURCES, GENERATED].flatMap((folder) =>
    readdirSync(folder)
      .filter((name) => (folder === SOURCES ? /\.(proto|yaml)$/ : /\.ts$/).test(name))
      .sort()
      .map((name) => `${folder}/${name}`),
  );
  const hash = createHash('sha256');
  // A checkout on Windows may have other line ends.
  for (const file of files) hash.update(file).update(readFileSync(file, 'utf8').replaceAll('\r\n', '\n'));
  return hash.digest('hex');
}
