import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';

/** @param {string} file */
function holderLives(file) {
  try {
    const holder = Number(readFileSync(file, 'utf8'));
    if (holder) process.kill(holder, 0);
    return true;
  } catch (error) {
    // Another user's process can't be signalled, and a file that has just gone may be the next one's by now.
    return /** @type {NodeJS.ErrnoException} */ (error).code !== 'ESRCH';
  }
}

/**
 * Runs work that two processes must not do at once; a lock whose holder died is taken over.
 * @param {string} file @param {() => void} work
 */
export async function withLock(file, work) {
  for (let told = false; ; told = true) {
    try {
      writeFileSync(file, String(process.pid), { flag: 'wx' });
      break;
    } catch (error) {
      if (/** @type {NodeJS.ErrnoException} */ (error).code !== 'EEXIST') throw error;
    }
    if (!holderLives(file)) rmSync(file, { force: true });
    else {
      if (!told) console.log(`Waiting for another start to finish installing (if there is none, delete ${file}) …`);
      await wait(300);
    }
  }
  try {
    work();
  } finally {
    rmSync(file, { force: true });
  }
}
