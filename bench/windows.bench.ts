/*
 * Visits every window under a trace and ranks the windows by their longest frame of script. The
 * paths serve as the stage names under which the trace sorts its frames.
 */
import { longestFrames } from './battlePage.ts';
import type { Bench } from './bench.ts';
import { PATHS, visitEveryWindow } from './everyWindow.ts';
import { scriptOfFrames } from './scriptTime.ts';

const [LONG, SHORT] = [40, 16];

export const bench: Bench = {
  name: 'Milliseconds of script in the longest frame of each window, as it opens and shows its tabs: the three longest',
  aim: `none above ${LONG}, fewer than 30 above ${SHORT}`,
  async run() {
    const longest = await longestFrames(
      (browser, page, server) =>
        scriptOfFrames(browser, page, ['between', ...PATHS], () => visitEveryWindow(page, server)),
      1,
    );
    // Only the paths are looked up, so script that ran under "between" stays out.
    const times = PATHS.map((path) => ({ path, time: Number(longest(path)) })).sort((a, b) => b.time - a.time);
    // A window of 45 ms counts for both limits; one of exactly 16 for neither.
    const count = (limit: number) => times.filter(({ time }) => time > limit).length;
    const first = times.slice(0, 3).map(({ path, time }) => `${time} ${path.split('/').at(-1)}`);
    return `${first.join(', ')}; of ${times.length} windows ${count(LONG)} above ${LONG}, ${count(SHORT)} above ${SHORT}`;
  },
};
