import { clock } from './clock.ts';
import { guarded } from './log.ts';
import { hold } from './ownership.ts';

type Callback = (elapsed: number) => void;
type Timer = {
  owner: object;
  callback: Callback;
  begun: number;
  interval: number;
  repeats: boolean;
  calls: number;
  last: number;
  live: boolean;
};

let timers: Timer[] = [];
let running = false;

const held = { release: (owner: object) => stopTimersOf(owner) };

function add(owner: object, callback: Callback, interval: number, repeats: boolean) {
  stopTimer(owner, callback);
  if (!hold(owner, held)) return;
  timers.push({ owner, callback, interval, repeats, begun: clock.step, calls: 0, last: clock.step, live: true });
}

/** Calls back once when the seconds have passed: 0 is the next step. The same function again starts anew. */
export const startOnce = (owner: object, callback: Callback, seconds: number) => add(owner, callback, seconds, false);

/** Calls back in rhythm, first after one interval, at most once a step. */
export const startRepeating = (owner: object, callback: Callback, interval: number) =>
  add(owner, callback, interval, true);

export const stopTimer = (owner: object, callback: Callback) =>
  stop((t) => t.owner === owner && t.callback === callback);
export const stopTimersOf = (owner: object) => stop((t) => t.owner === owner);

function stop(which: (t: Timer) => boolean) {
  let found = false;
  for (const t of timers) {
    if (!which(t)) continue;
    t.live = false;
    found = true;
  }
  if (found && !running) timers = timers.filter((t) => t.live);
}

/** One step of all timers, in the order in which they were started. */
export function stepTimers() {
  if (!timers.length) return;
  running = true;
  for (let i = 0; i < timers.length; i++) {
    const t = timers[i];
    if (!t.live || !clock.isOver(t.begun, t.interval * (t.calls + 1))) continue;
    const elapsed = clock.since(t.last);
    t.calls++;
    t.last = clock.step;
    if (!t.repeats) t.live = false;
    guarded('timer', t.callback, t.owner, elapsed);
  }
  running = false;
  timers = timers.filter((t) => t.live);
}
