import { Asset, type Prefab } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import { Action } from '../core/action.ts';
import type { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import { AssetPath, type Blueprint, Call, Ref } from './blueprint.ts';

/** The nodes and components of one instance, each at its place. */
export type Made = (Node | Component)[];

/** Gives a field's value for one instance: what may change is fresh, references stay inside the instance. */
export type Make = (made: Made, notLoaded: AssetPath<Asset>[]) => unknown;

/** What a value may need of the prefab around it. */
export type Surroundings = {
  /** Where a node or component stands in each instance. */
  placeOf(ref: unknown): number;
  /** The prefab that a function describes. */
  prefabOf(describe: () => Blueprint): Prefab;
};

/** Works out how to make what was written for a field. */
export function makerOf(value: unknown, around: Surroundings): Make {
  if (value instanceof Ref) {
    const place = around.placeOf(value);
    return (made) => made[place];
  }
  // Fields hold lists of wired methods; a single one may be written without the list.
  if (value instanceof Call) {
    const make = actionMaker(value, around);
    return (made, notLoaded) => [make(made, notLoaded)];
  }
  if (value instanceof AssetPath) {
    return (_, notLoaded) => {
      const asset = assets.get(value.path, value.type);
      if (!asset) notLoaded.push(value);
      return asset;
    };
  }
  if (typeof value === 'function') {
    const prefab = around.prefabOf(value as () => Blueprint);
    return () => prefab;
  }
  if (typeof value !== 'object' || value === null || value instanceof Asset) return () => value;
  if (Array.isArray(value)) {
    const items = value.map((item) => (item instanceof Call ? actionMaker(item, around) : makerOf(item, around)));
    return (made, notLoaded) => items.map((make) => make(made, notLoaded));
  }
  if (Object.getPrototypeOf(value) !== Object.prototype)
    throw new Error(`all instances would share this ${value.constructor.name}`);
  const entries = Object.entries(value).map(([key, item]) => [key, makerOf(item, around)] as const);
  return (made, notLoaded) => Object.fromEntries(entries.map(([key, make]) => [key, make(made, notLoaded)]));
}

function actionMaker({ target, method, text }: Call, around: Surroundings): Make {
  const place = around.placeOf(target);
  return (made) => {
    const component = made[place] as Component;
    if (!(method in component)) throw new Error(`${component.constructor.name} has no method "${method}"`);
    return new Action(component, method, text);
  };
}
