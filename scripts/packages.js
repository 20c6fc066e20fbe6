import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { withLock } from './lock.js';

/** @typedef {Record<string, { version: string, optional?: boolean, devOptional?: boolean }>} Packages */

/** @param {string} file @returns {Packages} */
const packagesIn = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});

/** Optional packages are those of other systems too, so they don't count. */
function somethingMissing() {
  const have = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).some(
    ([path, wanted]) => path && !wanted.optional && !wanted.devOptional && have[path]?.version !== wanted.version,
  );
}

/** Brings node_modules to what the lock file says; costs next to nothing when it is there already. */
export async function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    throw new Error(`Node ${process.versions.node} is too old: install Node 20.19 or newer from https://nodejs.org`);
  }
  if (!somethingMissing()) return;
  await withLock('.install-lock', () => {
    if (!somethingMissing()) return;
    console.log('Installing packages …');
    execSync('npm ci --include=dev --no-audit --no-fund --loglevel=warn', { stdio: 'inherit' });
    // Cut off from the network, npm 10 stops halfway and calls it a success.
    if (somethingMissing()) throw new Error('npm did not install all packages; what it says stands above.');
  });
}
