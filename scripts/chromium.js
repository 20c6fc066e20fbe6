/*
 * Searches the disk for a browser and, on Linux with apt-get at hand, installs one if the search
 * fails. The search gives undefined when it finds nothing, so installChromium repeats it before
 * taking the lock, once inside, and at the end. That last search, not the exit code of apt-get,
 * decides whether it returns or throws.
 */
import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { withLock } from './lock.js';

const onPath = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'microsoft-edge',
  'msedge',
];

/**
 * The list for win32 is built on every system, and join would throw on an unset variable.
 */
const { LOCALAPPDATA = '', PROGRAMFILES = '', 'PROGRAMFILES(X86)': PROGRAMFILES_X86 = '' } = process.env;
const usualPlaces = {
  darwin: ['Google Chrome', 'Chromium', 'Microsoft Edge'].map(
    (app) => `/Applications/${app}.app/Contents/MacOS/${app}`,
  ),
  win32: [PROGRAMFILES, PROGRAMFILES_X86, LOCALAPPDATA].flatMap((folder) =>
    [
      'Google/Chrome/Application/chrome.exe',
      'Chromium/Application/chrome.exe',
      'Microsoft/Edge/Application/msedge.exe',
    ].map((program) => join(folder, program)),
  ),
};

/** Full path of a browser that the page tests can drive; the setting CHROMIUM goes first. */
export function findChromium() {
  const { CHROMIUM, PATH = '' } = process.env;
  if (CHROMIUM) {
    // A wrong setting stops the search instead of falling back to another browser.
    if (!existsSync(CHROMIUM)) throw new Error(`CHROMIUM names ${CHROMIUM}, and there is no such file`);
    return CHROMIUM;
  }
  const { platform } = process;
  const places = platform === 'darwin' || platform === 'win32' ? usualPlaces[platform] : [];
  const ending = platform === 'win32' ? '.exe' : '';
  // Names outrank folders: chromium in the last folder of PATH comes before google-chrome in the
  // first.
  const candidates = onPath.flatMap((name) => PATH.split(delimiter).map((folder) => join(folder, name + ending)));
  return [...candidates, ...places].find((file) => existsSync(file));
}

/** @param {string} command */
function succeeds(command) {
  try {
    execSync(command, { stdio: 'ignore' });
    return true;
  } catch {
    return false;
  }
}

/** Finds a browser for the page tests, or installs Debian's. */
export async function installChromium() {
  if (findChromium()) return;
  // With -n sudo fails instead of asking for a password, so nothing waits for an answer.
  const asRoot = process.getuid?.() === 0 ? '' : 'sudo -n ';
  if (process.platform === 'linux' && succeeds(`${asRoot}apt-get --version`)) {
    await withLock(join(tmpdir(), 'chromium-install-lock'), () => {
      // Another process may have installed it while this one waited for the lock.
      if (findChromium()) return;
      console.log('Installing Chromium …');
      const apt = `${asRoot}env DEBIAN_FRONTEND=noninteractive apt-get -qq -o DPkg::Lock::Timeout=600`;
      try {
        // After the semicolon the installation is tried even if the update failed.
        execSync(`${apt} update; ${apt} install -y --no-install-recommends chromium`, {
          stdio: ['ignore', 'ignore', 'inherit'],
        });
      } catch (error) {
        console.error(error instanceof Error ? error.message : error);
      }
    });
  }
  if (findChromium()) return;
  throw new Error(
    'The page tests need a browser, and none was found: install Chromium, Google Chrome or Microsoft Edge, or name one ' +
      'with CHROMIUM=/full/path. Until then "npm run check" and "npm run unit" work without.',
  );
}
