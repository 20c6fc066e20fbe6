// Nothing in the game uses this.
import { type Task, TaskInfo } from '../taskQueue.ts';

/** Tasks of the same priority, which run together. */
class TaskGroup {
  private readonly taskQueue: TaskInfo[] = [];
  /** The tasks that aren't over. */
  private _taskSteps = 0;
  private start: ((task: TaskInfo) => void) | undefined;

  constructor(readonly priority: number) {}

  /** A task that joins the running group starts at once. */
  add(task: Task) {
    const info = new TaskInfo(task, this.priority);
    this._taskSteps++;
    if (this.start) this.start(info);
    else this.taskQueue.push(info);
  }

  run(isWanted: () => boolean, finish: () => void) {
    this.start = (info) => {
      info.run(isWanted, () => {
        if (--this._taskSteps === 0) finish();
      });
    };
    for (const info of this.taskQueue) this.start(info);
  }
}

/** Runs its tasks in groups of equal priority, the lowest first. */
export class TaskQueueParallel {
  private _curTask: TaskGroup | undefined;
  private _taskQueue: TaskGroup[] = [];

  /** Never starts the queue. */
  pushTask(task: Task, priority = 0) {
    const queue = this._taskQueue;
    const higherWait = queue.length > 0 && queue[queue.length - 1].priority > priority;
    if (higherWait && this._curTask?.priority === priority) return this._curTask.add(task);
    const place = queue.findLastIndex((group) => group.priority <= priority);
    if (queue[place]?.priority === priority) return queue[place].add(task);
    const group = new TaskGroup(priority);
    group.add(task);
    queue.splice(place + 1, 0, group);
  }

  /** Starts the next group; when all of its tasks are over, the one after it follows. */
  executeNextTask() {
    const group = this._taskQueue.shift();
    this._curTask = group;
    group?.run(
      () => this._curTask === group,
      () => this.executeNextTask(),
    );
  }

  clearTask() {
    this._curTask = undefined;
    this._taskQueue = [];
  }
}
