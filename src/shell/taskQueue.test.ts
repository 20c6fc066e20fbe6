/*
 * Follows two queues that run one task at a time, one going on by itself and one stepped by its
 * owner. Each start is logged in `ran`; a plain task lasts until the test calls its `done` through
 * `end`, while an instant one is over before its start returns. `useTasks` empties these shared
 * records before each test, so names can be reused.
 */
import { expect, test } from 'vitest';
import { TaskQueueAuto, TaskQueueHand } from './taskQueue.ts';
import { end, instant, ran, task, useTasks, warnings } from './testing.ts';

useTasks();

test('an idle queue starts a task at once; the others wait for its end, by priority and then in their order', () => {
  const queue = new TaskQueueAuto();
  queue.pushTask(task('first'));
  queue.pushTask(task('5a'), 5);
  queue.pushTask(instant('1'), 1);
  queue.pushTask(task('5b'), 5);
  queue.pushTask(instant('0'));
  expect([ran, queue.getTaskLength(), queue.getCurTaskFinsh()]).toEqual([['first'], 4, false]);
  end.first();
  // One end sets off three starts: '0' and '1' finish within the call, and '5a' then holds up
  // '5b'.
  expect(ran).toEqual(['first', '0', '1', '5a']);
  end['5a']();
  end['5b']();
  expect([ran.at(-1), queue.getTaskLength(), queue.getCurTaskFinsh()]).toEqual(['5b', 0, true]);
});

test('what ends twice, or after the queue was cleared, only warns', () => {
  const queue = new TaskQueueAuto();
  queue.pushTask(task('a'));
  queue.pushTask(task('dropped'));
  queue.clearTask();
  queue.pushTask(task('b'));
  queue.pushTask(task('c'));
  // The clearing forgot 'a', so 'b' could start beside it; this late end must not start 'c'.
  end.a();
  expect(ran).toEqual(['a', 'b']);
  end.b();
  end.b();
  expect([ran, warnings]).toEqual([
    ['a', 'b', 'c'],
    ['your task finish twice!', 'your task finish twice!'],
  ]);
});

test('a pause lets the running task end and starts no other', () => {
  const queue = new TaskQueueAuto();
  for (const name of ['a', 'b', 'c']) queue.pushTask(task(name));
  queue.pauseTask();
  end.a();
  expect(ran).toEqual(['a']);
  queue.reuseTask();
  // No pause is left to end here; starting a task anyway would run 'c' beside 'b'.
  queue.reuseTask();
  expect(ran).toEqual(['a', 'b']);
  queue.setTaskState(true);
  end.b();
  queue.setTaskState(false);
  expect(ran).toEqual(['a', 'b']);
  queue.executeNextTask();
  expect(ran).toEqual(['a', 'b', 'c']);
});

test('a queue stepped by hand takes one step after another, and runs on once it may', () => {
  const queue = new TaskQueueHand();
  for (const [name, priority] of [
    ['5a', 5],
    ['1', 1],
    ['5b', 5],
    ['0', 0],
  ] as const)
    queue.pushTask(task(name), priority);
  queue.setAutoState(false);
  expect([ran, queue.getCurTaskFinsh()]).toEqual([[], true]);
  expect([queue.executeNextTask(), queue.executeNextTask(), ran]).toEqual([true, false, ['0']]);
  end['0']();
  expect([queue.getCurTaskFinsh(), queue.executeNextTask(), ran]).toEqual([true, true, ['0', '1']]);
  // '1' is still running, so this starts nothing; its end will.
  queue.setAutoState(true);
  expect(ran).toEqual(['0', '1']);
  end['1']();
  queue.setAutoState(false);
  end['5a']();
  expect(ran).toEqual(['0', '1', '5a']);
  // '5a' ended with the auto state off, so switching it on has to start '5b'.
  queue.setAutoState(true);
  expect(ran).toEqual(['0', '1', '5a', '5b']);
  end['5b']();
  expect([queue.executeNextTask(), queue.getCurTask()]).toEqual([false, undefined]);
});

test('steps can be left out, but none is taken in a pause', () => {
  const queue = new TaskQueueHand();
  for (const name of 'abcdef') queue.pushTask(instant(name));
  queue.setAutoState(false);
  queue.jumpForwardTask(0);
  queue.jumpForwardTaskAndExecute(1);
  // Leaves out 'b' and starts 'c': the count includes the task to start.
  queue.jumpForwardTaskAndExecute(2);
  queue.jumpForwardTask(1);
  expect(ran).toEqual(['a', 'c']);
  queue.pauseTask();
  queue.jumpForwardTask(1);
  expect([queue.executeNextTask(), queue.getTaskLength()]).toEqual([false, 2]);
  queue.reuseTask();
  expect(ran).toEqual(['a', 'c', 'e']);
});
