/*
 * Starts the game as a process of its own three times, and times the way to the sign-in screen.
 * `addressIn` waits for the address in the output, and `firstVisit` then opens it. The time until
 * the address is printed is told apart from the time since its opening.
 */
import { spawn } from 'node:child_process';
import type { Readable } from 'node:stream';
import { stripVTControlCharacters } from 'node:util';
import type { Bench } from './bench.ts';
import { firstVisit, middleOf } from './firstVisit.ts';

const ROUNDS = 3;

async function addressIn(output: Readable): Promise<string> {
  let text = '';
  // Closed, it would stop the server at its next line.
  for await (const part of output.iterator({ destroyOnReturn: false })) {
    text += stripVTControlCharacters(String(part));
    const address = /http:\S+(?=\s)/.exec(text)?.[0];
    if (address) return address;
  }
  throw new Error(`no address was printed: ${text}`);
}

/** Each round is a start of its own. */
async function start() {
  const begin = performance.now();
  const server = spawn(process.execPath, ['scripts/start.js', '--port=0', '--no-open'], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  try {
    const address = await addressIn(server.stdout);
    const printed = performance.now() - begin;
    const { sinceOpening } = await firstVisit(address, 'loginscene');
    return { printed, sinceOpening };
  } finally {
    // Asked kindly, it would complain that its game server is not ready yet.
    server.kill('SIGKILL');
  }
}

export const bench: Bench = {
  name: 'Milliseconds from opening the address of "npm start" to the sign-in screen',
  aim: 'at most 5000',
  async run() {
    const starts: Awaited<ReturnType<typeof start>>[] = [];
    // One after the other, so that two starts never compete for the machine.
    for (let round = 0; round < ROUNDS; round++) starts.push(await start());
    // The two middles are taken separately and may come from different rounds.
    const printed = middleOf(starts.map(({ printed }) => printed));
    return `${middleOf(starts.map(({ sinceOpening }) => sinceOpening))}, the address came after ${printed}`;
  },
};
