import { spawn } from 'node:child_process';
import { installChromium } from './chromium.js';
import { installPackages } from './packages.js';

const withBuild = process.argv.includes('--built');
/** Without what Vitest adds later: it would make the build one for development. */
const env = { ...process.env };
let passed = 0;
let failed = 0;

/** Runs a program to its end and gives what it printed if it failed. @param {string} command @returns {Promise<string>} */
const complaintOf = (command) =>
  new Promise((resolve) => {
    const run = spawn(command, { env, shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
    let printed = '';
    for (const stream of [run.stdout, run.stderr])
      stream.setEncoding('utf8').on('data', (text) => {
        printed += text;
      });
    run.on('error', (error) => resolve(String(error)));
    run.on('close', (code) => {
      // So Windows ends a program that misses a library. A new machine lacks one that Biome needs.
      if (code === 0xc0000135)
        printed = `"${command}" needs the Visual C++ Redistributable: https://learn.microsoft.com/cpp/windows/latest-supported-vc-redist`;
      resolve(code === 0 ? '' : printed || `${command} ended with ${code}`);
    });
  });

/** @param {string[]} projects */
async function runTests(...projects) {
  // In a folder that was entered as "c:" on Windows, tests would meet a second Vitest, that of "C:", and all fail.
  const place = import.meta.resolve('vitest/node').replace(/\/[a-z]:/, (drive) => drive.toUpperCase());
  /** @type {typeof import('vitest/node')} */
  const { startVitest } = await import(place);
  const vitest = await startVitest('test', [], { watch: false, project: projects });
  failed += vitest.state.getUnhandledErrors().length;
  for (const file of vitest.state.getTestModules()) {
    const before = failed;
    for (const test of file.children.allTests()) {
      const { state } = test.result();
      if (state === 'passed') passed++;
      if (state === 'failed') failed++;
    }
    // A file that can't be loaded has no tests to fail.
    if (!file.ok() && failed === before) failed++;
  }
  await vitest.close();
}

try {
  await installPackages();
  await installChromium();
  const checks = ['tsc', 'biome check --error-on-warnings'].map(complaintOf);
  await runTests('unit', 'e2e');
  for (const complaint of await Promise.all(checks)) {
    if (!complaint) continue;
    failed++;
    console.error(complaint);
  }
  if (withBuild) {
    const complaint = await complaintOf('npm run build');
    if (complaint) throw new Error(complaint);
    await runTests('built');
  }
} catch (error) {
  failed++;
  console.error(error instanceof Error ? error.message : error);
}
console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed || !passed ? 1 : 0);
