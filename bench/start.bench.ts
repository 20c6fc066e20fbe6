/*
 * Compares first visits to the built game with first visits to a nearly bare page, and reports the
 * middle time of both.
 */
import type { Bench } from './bench.ts';
import { firstVisit, middleOf } from './firstVisit.ts';
import { serveBuilt } from './product.ts';

const ROUNDS = 5;

export const bench: Bench = {
  name: 'Milliseconds from the first byte to the sign-in screen',
  aim: 'at most twice that of an empty PixiJS page, plus 1000',
  async run() {
    const [game, empty] = [await serveBuilt(), await serveBuilt('bench/pixi.html')];
    const times = { game: [] as number[], empty: [] as number[] };
    // The two take turns, so that a machine that grows slower or busier meanwhile affects both
    // alike.
    for (let round = 0; round < ROUNDS; round++) {
      times.game.push((await firstVisit(game.address, 'loginscene')).sinceFirstByte);
      times.empty.push((await firstVisit(empty.address, 'shown')).sinceFirstByte);
    }
    await Promise.all([game.server.close(), empty.server.close()]);
    return `${middleOf(times.game)}, the empty page ${middleOf(times.empty)}`;
  },
};
