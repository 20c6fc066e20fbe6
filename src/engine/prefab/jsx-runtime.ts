import type { Asset, Prefab } from '../assets/asset.ts';
import type { Action } from '../core/action.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import type { AssetPath, Blueprint, Call, Ref } from './blueprint.ts';

// Components stand inside the <node> that they belong to. A function's element is whatever the function returns.

type Method = (...args: never[]) => unknown;
type Class = abstract new (...args: never[]) => unknown;

type Same<A, B> = (<G>() => G extends A ? 1 : 2) extends <G>() => G extends B ? 1 : 2 ? true : false;
type IsWritable<T, K extends keyof T> = Same<{ [P in K]: T[K] }, { -readonly [P in K]: T[K] }>;
/** The fields that a prefab may set: writable ones that hold data. */
type Settable<T> = {
  [K in keyof T]-?: NonNullable<T[K]> extends Method | Class ? never : IsWritable<T, K> extends true ? K : never;
}[keyof T];

/** What a prefab writes for a field of a type. */
type Value<V> = V extends Component | Node
  ? Ref<V>
  : V extends Prefab
    ? (() => Blueprint) | AssetPath<Prefab>
    : V extends Asset
      ? V | AssetPath<V>
      : V extends readonly Action[]
        ? Call | readonly Call[]
        : V extends object
          ? { readonly [K in keyof V]: Value<V[K]> }
          : V;
/** What a component's element takes. */
export type Attributes<T extends Component> = { [K in Settable<T>]?: Value<T[K]> } & { ref?: Ref<T> };

/** What may stand inside an element. */
export type Children = Blueprint | false | undefined | readonly Children[];

/** Place, size and looks of a `<node>`, for functions that hand them on. */
export type NodeAttributes = Partial<
  Pick<
    Node,
    | 'name'
    | 'x'
    | 'y'
    | 'scaleX'
    | 'scaleY'
    | 'angle'
    | 'width'
    | 'height'
    | 'anchorX'
    | 'anchorY'
    | 'opacity'
    | 'active'
    | 'layer'
  >
>;

export declare namespace JSX {
  type Element = Blueprint;
  type ElementType = 'node' | (new () => Component) | ((props: never) => Blueprint);
  interface ElementChildrenAttribute {
    children: unknown;
  }
  interface IntrinsicElements {
    node: NodeAttributes & { ref?: Ref<Node>; children?: Children };
  }
  type LibraryManagedAttributes<C, P> = C extends new () => Component ? Attributes<InstanceType<C>> : P;
}

type Props = Record<string, unknown>;
type Kind = Blueprint['kind'] | ((props: Props) => Blueprint);

const isFunction = (kind: Kind): kind is (props: Props) => Blueprint =>
  typeof kind === 'function' && !(kind.prototype instanceof Component);

/** For compiled TSX only. */
export const jsx = (kind: Kind, props: Props): Blueprint => (isFunction(kind) ? kind(props) : { kind, props });
export const jsxs = jsx;
export const jsxDEV = jsx;
/** Several elements as one: `<>…</>`. */
export const Fragment = (props: { children?: Children }): Blueprint => ({ kind: 'group', props });
