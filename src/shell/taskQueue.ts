import { log } from '#engine';

/** A step that takes its time: it calls `done` when it is over. */
export type Task = (done: () => void) => void;

/** A queued task. Lower priorities run first. */
export class TaskInfo {
  isFinshed = false;

  constructor(
    readonly task: Task,
    readonly priority: number,
  ) {}

  /** Runs the task; what follows happens once, and only while the task is still wanted. */
  run(isWanted: () => boolean, next: () => void) {
    this.task(() => {
      if (this.isFinshed || !isWanted()) return log.warn('your task finish twice!');
      this.isFinshed = true;
      next();
    });
  }
}

/** What both queues of single tasks share: tasks wait by priority, equal ones in the order in which they came. */
abstract class TaskQueue {
  protected _curTask: TaskInfo | undefined;
  protected _taskQueue: TaskInfo[] = [];
  protected mPauseTask = false;

  /** The waiting tasks; the running one doesn't count. */
  getTaskLength(): number {
    return this._taskQueue.length;
  }

  /** The running task goes on, but none starts after it. */
  pauseTask() {
    this.mPauseTask = true;
  }

  /** Forgets the running task and drops the waiting ones. */
  clearTask() {
    this._curTask = undefined;
    this._taskQueue = [];
  }

  /** Tells whether the task went to the front. */
  protected insert(task: Task, priority: number): boolean {
    const place = this._taskQueue.findLastIndex((other) => other.priority <= priority) + 1;
    this._taskQueue.splice(place, 0, new TaskInfo(task, priority));
    return place === 0;
  }

  /** Runs the next waiting task, if there is one. */
  protected step(next: () => void): boolean {
    const task = this._taskQueue.shift();
    this._curTask = task;
    task?.run(() => this._curTask === task, next);
    return !!task;
  }
}

/** Runs by itself: a task that finds the queue idle starts at once. */
export class TaskQueueAuto extends TaskQueue {
  pushTask(task: Task, priority = 0) {
    if (this.insert(task, priority) && !this._curTask) this.executeNextTask();
  }

  executeNextTask() {
    if (!this.mPauseTask) this.step(() => this.executeNextTask());
  }

  /** Whether the queue is idle. */
  getCurTaskFinsh(): boolean {
    return !this._curTask;
  }

  /** Ends a pause. */
  reuseTask() {
    if (!this.mPauseTask) return;
    this.mPauseTask = false;
    this.executeNextTask();
  }

  /** Pauses, or ends the pause without starting anything. */
  setTaskState(paused: boolean) {
    this.mPauseTask = paused;
  }
}

/** Is stepped by its owner, or runs on by itself while its auto state is on. */
export class TaskQueueHand extends TaskQueue {
  private mAuto = true;

  /** Never starts anything. */
  pushTask(task: Task, priority = 0) {
    this.insert(task, priority);
  }

  AutoExecuteNextTask() {
    if (!this.mPauseTask && this.mAuto) this.step(() => this.AutoExecuteNextTask());
  }

  /** Starts the next task unless one is running; false when none was started. */
  executeNextTask(): boolean {
    return !this.mPauseTask && this.getCurTaskFinsh() && this.step(() => this.AutoExecuteNextTask());
  }

  /** Switched on after a task is over, the queue goes on at once. */
  setAutoState(auto: boolean) {
    this.mAuto = auto;
    if (this._curTask?.isFinshed) this.AutoExecuteNextTask();
  }
  getAutoState(): boolean {
    return this.mAuto;
  }

  getCurTask(): TaskInfo | undefined {
    return this._curTask;
  }
  getCurTaskFinsh(): boolean {
    return !this._curTask || this._curTask.isFinshed;
  }

  /** Ends a pause. */
  reuseTask() {
    this.mPauseTask = false;
    this.executeNextTask();
  }

  /** Drops the first tasks that wait. */
  jumpForwardTask(count: number) {
    if (count > 0 && !this.mPauseTask) this._taskQueue.splice(0, count);
  }
  /** Drops all before the given one and starts that. */
  jumpForwardTaskAndExecute(count: number) {
    if (count <= 0 || this.mPauseTask) return;
    this.jumpForwardTask(count - 1);
    this.executeNextTask();
  }
}
