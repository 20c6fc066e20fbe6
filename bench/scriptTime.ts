import type { Browser, Page } from 'playwright-core';

/** Times are microseconds; `tdur` is what the thread has really worked of `dur`. */
type TraceEvent = {
  name: string;
  ts: number;
  dur?: number;
  tdur?: number;
  pid: number;
  tid: number;
  args?: { data?: { functionName?: string } };
};

const SCRIPT = ['FunctionCall', 'RunMicrotasks'];

/**
 * Milliseconds of script in each frame, with the messages and timers up to the next one, under the name of the last
 * `performance.mark` among `stages` before it. It is the processor's time: other programs and drawing in software don't count.
 */
export async function scriptOfFrames(browser: Browser, page: Page, stages: string[], run: () => Promise<void>) {
  await browser.startTracing(page, { categories: ['devtools.timeline', 'v8.execute', 'blink.user_timing'] });
  await run();
  const events: TraceEvent[] = JSON.parse(`${await browser.stopTracing()}`).traceEvents;
  const mark = events.find(({ name }) => stages.includes(name));
  const ofPage = events.filter(({ pid, tid }) => pid === mark?.pid && tid === mark.tid).sort((a, b) => a.ts - b.ts);

  const frames = new Map<string, number[]>(stages.map((stage) => [stage, []]));
  let times: number[] = [];
  let stage = times;
  let countedUntil = 0;
  let frameEnd = 0;
  for (const { name, ts, dur = 0, tdur = 0, args } of ofPage) {
    stage = frames.get(name) ?? stage;
    // A mark that is set inside a frame leaves that frame whole, with the timers that follow it.
    if (frames.has(name) && ts >= frameEnd) times = stage;
    if (!SCRIPT.includes(name) || ts < countedUntil) continue;
    const isFrame = args?.data?.functionName === 'onFrame';
    if (isFrame) [times, frameEnd] = [stage, ts + dur];
    if (isFrame || !times.length) times.push(0);
    countedUntil = ts + dur;
    times[times.length - 1] += tdur / 1000;
  }
  return frames;
}
