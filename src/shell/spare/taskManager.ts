// Nothing in the game uses this.
import { type Task, TaskQueueAuto } from '../taskQueue.ts';

/** Queues that run by themselves, each known by a tag. */
export class TaskManager {
  private static instance: TaskManager | undefined;
  private readonly _taskQueues = new Map<number, TaskQueueAuto>();

  static getInstance(): TaskManager {
    TaskManager.instance ??= new TaskManager();
    return TaskManager.instance;
  }
  /**
   * Clears no queue of the old manager; the next `getInstance` starts with an empty map.
   */
  static destory() {
    TaskManager.instance = undefined;
  }

  /**
   * A new queue is stored at once, so later calls with the same tag get the same one.
   */
  getTaskQueue(tag = 0): TaskQueueAuto {
    const queue = this._taskQueues.get(tag) ?? new TaskQueueAuto();
    this._taskQueues.set(tag, queue);
    return queue;
  }

  pushTask(task: Task, priority = 0) {
    this.pushTaskByTag(task, 0, priority);
  }
  pushTaskByTag(task: Task, tag: number, priority = 0) {
    this.getTaskQueue(tag).pushTask(task, priority);
  }

  /**
   * Makes no queue for an unknown tag, and keeps a known one in the map for further tasks.
   */
  clearTaskQueue(tag = 0) {
    this._taskQueues.get(tag)?.clearTask();
  }
  /**
   * A queue that somebody still holds is emptied, but its tag leads to a new one afterwards.
   */
  clearAllTaskQueue() {
    for (const queue of this._taskQueues.values()) queue.clearTask();
    this._taskQueues.clear();
  }
}
