import { reportError } from './log.ts';
import { type Held, hold } from './ownership.ts';

/** Texts and numbers are different names: 5 is not "5". */
export type EventName = string | number;
export type Handler = (...args: never[]) => unknown;

type Subscription = { handler: Handler; owner: unknown; live: boolean };

/** Event source with subscriptions by name, handler and owner. */
export class Emitter implements Held {
  private subscriptions = new Map<EventName, readonly Subscription[]>();

  /** Subscribes; the same name, handler and owner twice count once, in their first place. */
  on(name: EventName, handler: Handler, owner?: unknown) {
    const list = this.subscriptions.get(name) ?? [];
    if (list.some((s) => s.handler === handler && s.owner === owner)) return;
    // Lists are replaced, never changed, so that a running emit keeps walking the one it began with.
    this.subscriptions.set(name, [...list, { handler, owner, live: true }]);
    if ((typeof owner === 'object' && owner) || typeof owner === 'function') hold(owner, this);
  }

  /** Subscribes for one event only. */
  once(name: EventName, handler: Handler, owner?: unknown) {
    const first = (...args: never[]) => {
      this.off(name, first, owner);
      return handler.apply(owner, args);
    };
    this.on(name, first, owner);
  }

  off(name: EventName, handler: Handler, owner?: unknown) {
    this.drop(name, (s) => s.handler === handler && s.owner === owner);
  }

  has(name: EventName, handler?: Handler, owner?: unknown): boolean {
    const list = this.subscriptions.get(name);
    if (!list) return false;
    return !handler || list.some((s) => s.handler === handler && s.owner === owner);
  }

  /** Calls the handlers in the order of subscription and returns after the last one. */
  emit(name: EventName, ...args: unknown[]) {
    this.emitUntil(name, undefined, args);
  }

  /** An `emit` for later: who subscribes in the meantime doesn't hear it. */
  prepare(name: EventName): (...args: unknown[]) => void {
    const list = this.subscriptions.get(name) ?? [];
    return (...args) => this.emitUntil(name, undefined, args, list);
  }

  /** Ends every subscription of one owner here. */
  removeAll(owner: unknown) {
    for (const name of [...this.subscriptions.keys()]) this.drop(name, (s) => s.owner === owner);
  }

  release(owner: object) {
    this.removeAll(owner);
  }

  /** As `emit`, but asks before each further handler whether the delivery has been stopped. */
  protected emitUntil(
    name: EventName,
    stopped: (() => boolean) | undefined,
    args: unknown[],
    list = this.subscriptions.get(name),
  ) {
    if (!list) return;
    for (const s of list) {
      if (!s.live) continue;
      try {
        s.handler.apply(s.owner, args as never[]);
      } catch (error) {
        reportError(`handler of "${name}"`, error);
      }
      if (stopped?.()) return;
    }
  }

  private drop(name: EventName, which: (s: Subscription) => boolean) {
    const list = this.subscriptions.get(name);
    if (!list) return;
    const rest = list.filter((s) => {
      if (!which(s)) return true;
      s.live = false;
      return false;
    });
    if (rest.length === list.length) return;
    if (rest.length) this.subscriptions.set(name, rest);
    else this.subscriptions.delete(name);
  }
}
