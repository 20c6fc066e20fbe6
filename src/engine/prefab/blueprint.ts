import type { Asset, AssetType, AssetTypes } from '../assets/asset.ts';
import type { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';

/** What an element is until a prefab is instantiated: nothing has run yet. A group stands for its children. */
export type Blueprint = { kind: 'node' | 'group' | (new () => Component); props: Record<string, unknown> };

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

/** An asset named by its path. One that is not loaded yet comes into its field when it is. */
export class AssetPath<T extends Asset> {
  declare private readonly kind: T;
  constructor(
    readonly type: AssetType,
    readonly path: string,
  ) {}
}
export const asset = <T extends AssetType>(type: T, path: string): AssetPath<AssetTypes[T]> =>
  new AssetPath(type, path);
