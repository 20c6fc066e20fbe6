import { type Asset, Prefab } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import { Node } from '../tree/node.ts';
import type { AssetPath, Blueprint } from './blueprint.ts';
import { type FieldPlan, type NodePlan, type Plan, planOf } from './plan.ts';
import type { Made } from './value.ts';

const plans = new WeakMap<Blueprint, Plan>();

/** A complete, detached tree with all references wired; no life step has run. `name` stands in error messages. */
export function instantiate(blueprint: Blueprint, name = ''): Node {
  const made: Made = [];
  let plan = plans.get(blueprint);
  let field: FieldPlan | undefined;
  try {
    if (!plan) {
      plan = planOf(blueprint, (place, describe) => prefabOf(`${name} ${place}`, describe));
      plans.set(blueprint, plan);
    }
    const root = build(plan.root, made);
    for (field of plan.fields) fill(field, made);
    return root;
  } catch (error) {
    const place = field ? `${plan?.labels[field.owner]}.${field.name}: ` : plan ? `${plan.labels[made.length]}: ` : '';
    throw new Error(`prefab "${name}": ${place}${error instanceof Error ? error.message : error}`, { cause: error });
  }
}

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

/** The prefab that a function describes. */
export const prefabOf = (path: string, describe: () => Blueprint): Prefab =>
  new Prefab(path, describe, (blueprint) => instantiate(blueprint, path));
