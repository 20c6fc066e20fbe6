/*
 * Steps groups of tasks and tagged queues by hand: helpers log each start in `ran`, and a test
 * ends a task by calling its `done` through `end`.
 */
import { expect, test } from 'vitest';
import { end, instant, ran, task, useTasks, warnings } from '../testing.ts';
import { TaskManager } from './taskManager.ts';
import { TaskQueueParallel } from './taskQueueParallel.ts';

useTasks();

test('tasks of one priority run together, and the next group follows the last of them', () => {
  const queue = new TaskQueueParallel();
  for (const name of ['2a', '1a', '2b', '1b', '1c']) queue.pushTask(task(name), Number(name[0]));
  queue.pushTask(instant('0'));
  expect(ran).toEqual([]);
  queue.executeNextTask();
  expect(ran).toEqual(['0', '1a', '1b', '1c']);
  end['1a']();
  end['1a']();
  end['1b']();
  queue.pushTask(task('1 late'), 1);
  end['1c']();
  expect(ran.slice(4)).toEqual(['1 late']);
  end['1 late']();
  expect(ran.slice(5)).toEqual(['2a', '2b']);
  queue.pushTask(task('3'), 3);
  queue.clearTask();
  end['2a']();
  end['2b']();
  // Seven starts, as the cleared '3' never ran; three warnings: the second end of '1a', and the
  // ends of '2a' and '2b' after the clearing.
  expect([ran.length, warnings.length]).toEqual([7, 3]);
});

test('the manager keeps a queue for each tag', () => {
  const manager = TaskManager.getInstance();
  manager.pushTask(task('a'));
  manager.pushTask(task('waits'));
  manager.pushTaskByTag(task('b'), 7);
  // The untagged 'a' still runs, so 'waits' is the one counted, while tag 7 starts 'b' regardless.
  expect([ran, manager.getTaskQueue().getTaskLength()]).toEqual([['a', 'b'], 1]);
  manager.clearTaskQueue(7);
  manager.clearTaskQueue(8);
  manager.pushTaskByTag(task('c'), 7);
  manager.clearAllTaskQueue();
  end.a();
  expect(ran).toEqual(['a', 'b', 'c']);
  TaskManager.destory();
  expect(TaskManager.getInstance()).not.toBe(manager);
});
