import { afterEach, beforeEach } from 'vitest';
import { setLogSink } from '#engine';

export const utc = (text: string) => Date.parse(`${text}Z`) / 1000;
const SUMMER = [utc('2024-03-10T07:00'), utc('2024-11-03T06:00')];
/** Minutes to add to UTC: one zone without and one with summer time. */
export const ZONES = {
  Shanghai: () => 480,
  'New York': (at: number) => (at >= SUMMER[0] * 1000 && at < SUMMER[1] * 1000 ? -240 : -300),
};

// Tasks for queues, which tell when they run

export const ran: string[] = [];
export const warnings: string[] = [];
/** Ends the running task of that name. */
export const end: Record<string, () => void> = {};

export const task = (name: string) => (done: () => void) => {
  ran.push(name);
  end[name] = done;
};
export const instant = (name: string) => (done: () => void) => {
  ran.push(name);
  done();
};

export function useTasks() {
  beforeEach(() => {
    ran.length = warnings.length = 0;
    for (const name of Object.keys(end)) delete end[name];
    setLogSink((_, text) => warnings.push(text));
  });
  afterEach(() => setLogSink());
}
