import type { Prefab } from '../assets/asset.ts';
import type { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { type Blueprint, Call } from './blueprint.ts';
import { type Make, makerOf } from './value.ts';

type Put = (target: object, value: unknown) => void;
type ComponentClass = new () => Component;

export type NodePlan = {
  attributes: { put: Put; value: unknown }[];
  components: ComponentClass[];
  children: NodePlan[];
};
export type FieldPlan = {
  owner: number;
  name: string;
  put: Put;
  make: Make;
};
/**
 * A blueprint worked out once, so that an instance costs little more than its objects.
 * Nodes and components have places: a node, its components, then its children.
 */
export type Plan = {
  root: NodePlan;
  /** Set once all nodes and components exist. */
  fields: FieldPlan[];
  /** What messages call the node or component at a place. */
  labels: string[];
};

/** `prefabOf` makes the prefabs that fields hold. */
export function planOf(blueprint: Blueprint, prefabOf: (field: string, describe: () => Blueprint) => Prefab): Plan {
  const labels: string[] = [];
  const places = new Map<unknown, number>();
  const written: { owner: number; kind: ComponentClass; name: string; value: unknown }[] = [];

  function takePlace(label: string, ref: unknown): number {
    const other = places.get(ref);
    if (other !== undefined) throw new Error(`${label} and ${labels[other]} have the same ref`);
    const place = labels.push(label) - 1;
    if (ref) places.set(ref, place);
    return place;
  }

  function planNode({ props }: Blueprint, above: string): NodePlan {
    const label = `${above}${props.name || 'node'}`;
    takePlace(label, props.ref);
    const inside = [...elementsIn(props.children, label)];
    const components = requiredFirst(inside.filter(isComponent));
    for (const { kind, props: values } of components) {
      const owner = takePlace(`${label}:${kind.name}`, values.ref);
      for (const [name, value] of given(values)) written.push({ owner, kind, name, value });
    }
    return {
      attributes: given(props).map(([name, value]) => ({ put: putterOf(Node, name), value })),
      components: components.map((c) => c.kind),
      children: inside.filter((b) => !isComponent(b)).map((b) => planNode(b, `${label}/`)),
    };
  }

  const placeOf = (ref: unknown) => {
    const place = places.get(ref);
    if (place === undefined) throw new Error('points at an element that is not there');
    return place;
  };
  function planField({ owner, kind, name, value }: (typeof written)[number]): FieldPlan {
    const field = `${labels[owner]}.${name}`;
    try {
      const make = makerOf(value, { placeOf, prefabOf: (describe) => prefabOf(field, describe) });
      return { owner, name, put: putterOf(kind, name), make };
    } catch (error) {
      throw new Error(`${field}: ${(error as Error).message}`);
    }
  }

  const top = [...elementsIn(blueprint, 'the top')];
  if (top.length !== 1 || isComponent(top[0])) throw new Error('the top must be one <node>');
  const root = planNode(top[0], '');
  // Wired last, so that no setter calls a method while other fields are still to be set.
  const callsBack = ({ value }: (typeof written)[number]) => Number([value].flat().some((v) => v instanceof Call));
  const fields = written.sort((a, b) => callsBack(a) - callsBack(b)).map(planField);
  return { root, fields, labels };
}

type ComponentBlueprint = Blueprint & { kind: ComponentClass };
const isComponent = (b: Blueprint): b is ComponentBlueprint => typeof b.kind === 'function';

/** An attribute without a value leaves the field as its class made it. */
const given = (props: Blueprint['props']) =>
  Object.entries(props).filter(([name, value]) => name !== 'ref' && name !== 'children' && value !== undefined);

/** The elements among children, those of groups in their places. */
export function* elementsIn(children: unknown, place: string): Generator<Blueprint> {
  if (children === undefined || children === false) return;
  if (Array.isArray(children)) for (const child of children) yield* elementsIn(child, place);
  else if (typeof children !== 'object' || !children || !('kind' in children))
    throw new Error(`${place} has "${children}" inside, which is no element`);
  else if (children.kind === 'group') yield* elementsIn((children as Blueprint).props.children, place);
  else yield children as Blueprint;
}

/** A component that others on its node require comes before them; else each would add one of its own. */
function requiredFirst(elements: ComponentBlueprint[]): ComponentBlueprint[] {
  const ordered = new Set<ComponentBlueprint>();
  const add = (element: ComponentBlueprint) => {
    for (const required of (element.kind as unknown as typeof Component).requires) {
      const own = elements.find((e) => e.kind === required || e.kind.prototype instanceof required);
      if (own && own !== element) add(own);
    }
    ordered.add(element);
  };
  elements.forEach(add);
  return [...ordered];
}

const putters = new Map<abstract new () => unknown, Map<string, Put>>();

/** Sets a field; all prefabs share it. */
function putterOf(kind: abstract new () => unknown, name: string): Put {
  const known = putters.get(kind) ?? new Map<string, Put>();
  const put = known.get(name) ?? newPutter(kind, name);
  putters.set(kind, known.set(name, put));
  return put;
}

/** Called by itself, a setter is ten times as fast as an assignment by a name in a variable. */
function newPutter(kind: abstract new () => unknown, name: string): Put {
  for (let owner = kind.prototype; owner; owner = Object.getPrototypeOf(owner)) {
    const set = Object.getOwnPropertyDescriptor(owner, name)?.set;
    if (set) return (target, value) => set.call(target, value);
  }
  return (target, value) => {
    (target as Record<string, unknown>)[name] = value;
  };
}
