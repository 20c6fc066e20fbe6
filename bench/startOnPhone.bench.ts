/*
 * Visits the built game several times over a slowed line and reports the middle time and the
 * middle weight.
 */
import type { Bench } from './bench.ts';
import { firstVisit, middleOf } from './firstVisit.ts';
import { serveBuilt } from './product.ts';

const ROUNDS = 7;
const LINE = { megabits: 10, latency: 60 };

export const bench: Bench = {
  name: "Milliseconds from opening the page to the sign-in screen on a phone's line, 10 Mbit/s and 60 ms",
  aim: 'at most 2500, with 1200 kB',
  async run() {
    const { server, address } = await serveBuilt();
    const visits: Awaited<ReturnType<typeof firstVisit>>[] = [];
    for (let round = 0; round < ROUNDS; round++) visits.push(await firstVisit(address, 'loginscene', LINE));
    await server.close();
    // Each middle is taken by itself, so the kilobytes and the milliseconds may come from
    // different visits.
    const kilobytes = middleOf(visits.map(({ kilobytes }) => kilobytes));
    return `${middleOf(visits.map(({ sinceOpening }) => sinceOpening))}, with ${kilobytes} kB`;
  },
};
