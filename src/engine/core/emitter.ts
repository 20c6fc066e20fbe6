import { reportError } from './log.ts';
import { type Held, hold, letGo } from './ownership.ts';

/** Texts and numbers are different names: 5 is not "5". */
export type EventName = string | number;
export type Handler = (...args: never[]) => unknown;

type Subscription = { handler: Handler; owner: unknown; once: boolean; live: boolean };

const isObject = (owner: unknown): owner is object =>
  (typeof owner === 'object' && !!owner) || typeof owner === 'function';

/** Event source with subscriptions by name, handler and owner. */
export class Emitter implements Held {
  /** Most nodes never have any, and there are thousands of them. */
  private subscriptions: Map<EventName, readonly Subscription[]> | undefined;

  /** Subscribes; the same name, handler and owner twice count once, in their first place. */
  on(name: EventName, handler: Handler, owner?: unknown) {
    this.subscribe(name, handler, owner, false);
  }

  /** Subscribes for one event only. */
  once(name: EventName, handler: Handler, owner?: unknown) {
    this.subscribe(name, handler, owner, true);
  }

  off(name: EventName, handler: Handler, owner?: unknown) {
    this.drop(name, (s) => s.handler === handler && s.owner === owner);
  }

  has(name: EventName, handler?: Handler, owner?: unknown): boolean {
    const list = this.subscriptions?.get(name);
    if (!list) return false;
    return !handler || list.some((s) => s.handler === handler && s.owner === owner);
  }

  /** Calls the handlers in the order of subscription and returns after the last one. */
  emit(name: EventName, ...args: unknown[]) {
    this.emitUntil(name, undefined, args);
  }

  /** An `emit` for later: who subscribes in the meantime doesn't hear it. */
  prepare(name: EventName): (...args: unknown[]) => void {
    const list = this.subscriptions?.get(name) ?? [];
    return (...args) => this.emitUntil(name, undefined, args, list);
  }

  /** Ends every subscription of one owner here. */
  removeAll(owner: unknown) {
    for (const name of [...(this.subscriptions?.keys() ?? [])]) this.drop(name, (s) => s.owner === owner);
  }

  release(owner: object) {
    this.removeAll(owner);
  }

  /** Ends every subscription here: by them, an owner that lives on keeps this emitter in memory. */
  dropListeners() {
    for (const list of this.subscriptions?.values() ?? []) {
      for (const s of list) {
        s.live = false;
        if (isObject(s.owner)) letGo(s.owner, this);
      }
    }
    this.subscriptions = undefined;
  }

  /** As `emit`, but asks before each further handler whether the delivery has been stopped. */
  protected emitUntil(
    name: EventName,
    stopped: (() => boolean) | undefined,
    args: unknown[],
    list = this.subscriptions?.get(name),
  ) {
    if (!list) return;
    for (const s of list) {
      if (!s.live) continue;
      if (s.once) this.drop(name, (other) => other === s);
      try {
        s.handler.apply(s.owner, args as never[]);
      } catch (error) {
        reportError(`handler of "${name}"`, error);
      }
      if (stopped?.()) return;
    }
  }

  private subscribe(name: EventName, handler: Handler, owner: unknown, once: boolean) {
    this.subscriptions ??= new Map();
    const list = this.subscriptions.get(name) ?? [];
    const same = list.find((s) => s.handler === handler && s.owner === owner);
    if (same) {
      same.once &&= once;
      return;
    }
    if (isObject(owner) && !hold(owner, this)) return;
    // Lists are replaced, never changed, so that a running emit keeps walking the one it began with.
    this.subscriptions.set(name, [...list, { handler, owner, once, live: true }]);
  }

  private drop(name: EventName, which: (s: Subscription) => boolean) {
    const list = this.subscriptions?.get(name);
    if (!list) return;
    const rest = list.filter((s) => {
      if (!which(s)) return true;
      s.live = false;
      return false;
    });
    if (rest.length === list.length) return;
    if (rest.length) this.subscriptions?.set(name, rest);
    else this.subscriptions?.delete(name);
  }
}
