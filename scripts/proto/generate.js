// Run by `npm run proto`, which brings the generator along: nobody else needs its 130 MB.
import { execSync } from 'node:child_process';
import { rmSync, writeFileSync } from 'node:fs';
import { DIGEST_FILE, protoDigest } from './digest.js';

rmSync('proto/generated', { recursive: true, force: true });
execSync('buf generate --template proto/buf.gen.yaml', { stdio: 'inherit' });
writeFileSync(DIGEST_FILE, `${protoDigest()}\n`);
