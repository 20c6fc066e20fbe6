import { type Asset, Prefab } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import { Node } from '../tree/node.ts';
import type { AssetPath, Blueprint } from './blueprint.ts';
import { type FieldPlan, type NodePlan, type Plan, planOf } from './plan.ts';
import type { Made } from './value.ts';

/** A complete, detached tree with all references wired; no life step has run. `name` stands in error messages. */
export const instantiate = (blueprint: Blueprint, name = ''): Node => create(planned(blueprint, name), name);

/** The prefab that a function describes. It keeps the plan alone: all blueprints together would weigh as much again. */
export const prefabOf = (path: string, describe: () => Blueprint): Prefab =>
  new Prefab(path, () => {
    const plan = planned(describe(), path);
    return () => create(plan, path);
  });

function planned(blueprint: Blueprint, name: string): Plan {
  try {
    return planOf(blueprint, (place, describe) => prefabOf(`${name} ${place}`, describe));
  } catch (error) {
    throw failure(name, '', error);
  }
}

function create(plan: Plan, name: string): Node {
  const made: Made = [];
  let field: FieldPlan | undefined;
  try {
    const root = build(plan.root, made);
    for (field of plan.fields) fill(field, made);
    return root;
  } catch (error) {
    const place = field ? `${plan.labels[field.owner]}.${field.name}` : plan.labels[made.length];
    throw failure(name, `${place}: `, error);
  }
}

const failure = (name: string, place: string, error: unknown) =>
  new Error(`prefab "${name}": ${place}${error instanceof Error ? error.message : error}`, { cause: error });

function build(plan: NodePlan, made: Made): Node {
  const node = new Node();
  made.push(node);
  for (const { put, value } of plan.attributes) put(node, value);
  for (const type of plan.components) made.push(node.addComponent(type));
  for (const child of plan.children) node.addChild(build(child, made));
  return node;
}

function fill(field: FieldPlan, made: Made) {
  const notLoaded: AssetPath<Asset>[] = [];
  const value = field.make(made, notLoaded);
  field.put(made[field.owner], value);
  if (notLoaded.length) fillLater(field, made, value, notLoaded);
}

/** Sets the field again when all that it lacks is loaded, unless code has put something else there meanwhile. */
function fillLater(field: FieldPlan, made: Made, value: unknown, notLoaded: AssetPath<Asset>[]) {
  const target = made[field.owner] as unknown as Record<string, unknown>;
  let left = notLoaded.length;
  for (const { path, type } of notLoaded) {
    assets.load(path, type, undefined, () => {
      left--;
      if (!left && target[field.name] === value) field.put(target, field.make(made, []));
    });
  }
}
