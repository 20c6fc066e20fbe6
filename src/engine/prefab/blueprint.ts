import type { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';

/** What an element is until a prefab is instantiated: nothing has run yet. */
export type Blueprint = { kind: 'node' | (new () => Component); props: Record<string, unknown> };

/** A node or component of the same prefab that fields can point at; each instance gets its own. */
export class Ref<T extends Component | Node> {
  declare private readonly kind: T;
}
export const ref = <T extends Component | Node>(_: abstract new () => T): Ref<T> => new Ref<T>();

type Methods<T> = { [K in keyof T]: T[K] extends (...args: never[]) => unknown ? K : never }[keyof T];

/** A method to be called by a control: becomes an `Action` in each instance. */
export class Call {
  constructor(
    readonly target: Ref<Component>,
    readonly method: string,
    readonly text?: string,
  ) {}
}
export const call = <T extends Component>(target: Ref<T>, method: Methods<T> & string, text?: string): Call =>
  new Call(target, method, text);
