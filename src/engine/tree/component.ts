import { startOnce, startRepeating, stopTimer, stopTimersOf } from '../core/timers.ts';
import { Change } from './changes.ts';
import { changeEnabled } from './life.ts';
import type { Node } from './node.ts';

// biome-ignore lint/suspicious/noExplicitAny: only so does an abstract class count as a class of components too
export type ComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T;

/**
 * Behaviour of a node. A class defines the life steps that it needs.
 * Setters and methods must work before `onLoad` too: they keep the value, `onLoad` shows it.
 */
export abstract class Component {
  /** Classes that must be on the same node; missing ones are added. */
  static readonly requires: readonly (new () => Component)[] = [];
  /** Methods that links in a text on the same node may call, with the event and the link's text. */
  static readonly linkTargets: readonly string[] = [];

  /** The node that this component belongs to; set before anything of the component runs. */
  readonly node!: Node;

  /** Once, before the component is first used on screen: parents before children. */
  onLoad?(): void;
  /** Each time the component begins to be active. */
  onEnable?(): void;
  /** Once, before the first `update`: children before parents. */
  start?(): void;
  /** Each step while active. */
  update?(seconds: number): void;
  /** Each time the component stops being active. */
  onDisable?(): void;
  /** Once, at the end of the frame in which the node was destroyed, if `onLoad` has run. */
  onDestroy?(): void;

  private wanted = true;
  /** For the tree alone: how far this component's life has gone. */
  readonly life = { loaded: false, active: false, started: false, over: false, complaint: '' };

  get enabled(): boolean {
    return this.wanted;
  }
  set enabled(value: boolean) {
    if (value === this.wanted) return;
    this.wanted = value;
    // What a component draws goes and comes with it, also while its node is hidden.
    this.node?.touch(Change.look);
    changeEnabled(this);
  }

  /** False from the end of the frame in which the node was destroyed. */
  get isValid(): boolean {
    return this.node.isValid;
  }

  /** Calls back after some seconds, also while inactive; 0 is the next step, when layout is final. */
  scheduleOnce(callback: (elapsed: number) => void, seconds = 0) {
    startOnce(this, callback, seconds);
  }
  /** Calls back in rhythm, also while inactive. */
  schedule(callback: (elapsed: number) => void, interval: number) {
    startRepeating(this, callback, interval);
  }
  unschedule(callback: (elapsed: number) => void) {
    stopTimer(this, callback);
  }
  unscheduleAll() {
    stopTimersOf(this);
  }
}
