/*
 * Checks the launch from the step queue to the sign-in scene. The queue is tested alone; the other
 * tests enter the `main` scene and replace single loaders with failing ones. They show that lost
 * folders stop nothing, whereas a lost table, settings row or scene keeps the game at the launch
 * until a retry.
 */
import { expect, test, vi } from 'vitest';
import { assets, stage } from '#engine';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { AsyncQueue } from '#src/shell/asyncQueue.ts';
import { enter, expectError, finger, nodeNamed, pass, useGame } from '#src/testing.ts';
import { HotUpdateView } from './update/hotUpdateView.ts';

useGame();

/** Lets time pass, and with it what is read from the disk. */
const until = (isThere: () => unknown) =>
  vi.waitFor(() => {
    pass(0.1);
    expect(isThere()).toBeTruthy();
  }, 10_000);
const inSignInScene = () => stage.scene?.name === 'loginscene';

test('a queue runs one step at a time, however often a step says that it has finished', () => {
  const queue = new AsyncQueue();
  const begun: (() => void)[] = [];
  queue.complete = vi.fn();
  for (let i = 0; i < 3; i++) queue.push((next) => begun.push(next));
  queue.play();
  begun[0]();
  // The repeated call must not start the third step: two have begun and one still waits.
  begun[0]();
  queue.play();
  expect([begun.length, queue.size]).toEqual([2, 1]);
  begun[1]();
  expect(queue.complete).not.toHaveBeenCalled();
  begun[2]();
  expect(queue.complete).toHaveBeenCalledOnce();
});

test('the bar runs through its steps to the sign-in scene, even if no folder loads', async () => {
  vi.spyOn(assets, 'loadDir').mockImplementation((_, __, ___, done) => done?.(new Error('offline'), undefined));
  const shown = vi.spyOn(HotUpdateView.prototype, 'loadResProgress');
  enter('main');
  await until(inSignInScene);
  // There are 24 steps, so the first gives 1 / 24, rounded up to 5. The jump from 84 to 92 is step
  // 21, the table for which the bar stands still.
  expect(shown.mock.calls.map(([share]) => Math.ceil(100 * share)).join(' ')).toBe(
    '0 5 9 13 17 21 25 30 34 38 42 46 50 55 59 63 67 71 75 80 84 92 96 100',
  );
});

function loseTable() {
  // Dropped first, so that the table has to be loaded again and meets the failing loader.
  JsonUtil.release('heroes');
  // Kept before the spy takes its place; otherwise the other tables would call the mock without
  // end.
  const { load } = JsonUtil;
  const offline = vi.spyOn(JsonUtil, 'load');
  return offline.mockImplementation((name, done) => (name === 'heroes' ? done(undefined) : load(name, done)));
}
function loseScene() {
  const preload = stage.preloadScene.bind(stage);
  const offline = vi.spyOn(stage, 'preloadScene');
  return offline.mockImplementation((name, done) =>
    name === 'loginscene' ? done?.(new Error()) : preload(name, done),
  );
}
function emptySettings() {
  // The empty sheet makes the reading of the tables fail, and this report of it is expected.
  expectError(/reading the tables/);
  const { rows } = JsonUtil;
  return vi
    .spyOn(JsonUtil, 'rows')
    .mockImplementation((table, sheet) => (sheet === 'GlobalConf' ? [] : rows(table, sheet)));
}

test.each([
  ['a row of global settings', emptySettings],
  ['a table', loseTable],
  ['the sign-in scene', loseScene],
])('without %s the game does not start, until another try has loaded it', async (_, lose) => {
  const offline = lose();
  enter('main');
  await until(() => nodeNamed('重试'));
  pass(1);
  expect(stage.scene?.name).toBe('main');
  // The loader works again before the retry, which must then succeed without entering the scene
  // anew.
  offline.mockRestore();
  finger.tap(nodeNamed('重试'));
  await until(inSignInScene);
});
