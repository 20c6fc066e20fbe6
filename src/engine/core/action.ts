import type { Component } from '../tree/component.ts';
import { reportError } from './log.ts';

/** A method that a prefab has wired to a control: it gets the event (or the control) first, then the text. */
export class Action {
  constructor(
    readonly target: Component,
    readonly method: string,
    readonly text?: string,
  ) {}
  run(event: unknown) {
    const method = (this.target as unknown as Record<string, (event: unknown, text?: string) => unknown>)[this.method];
    try {
      method.call(this.target, event, this.text);
    } catch (error) {
      reportError(`${this.target.constructor.name}.${this.method}`, error);
    }
  }
}

/** Runs wired methods in their order. */
export function runActions(actions: readonly Action[], event: unknown) {
  for (const action of [...actions]) action.run(event);
}
