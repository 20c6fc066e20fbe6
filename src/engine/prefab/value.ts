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

/** Works out how to make what was written for a field. What it gives holds nothing but what an instance needs. */
export function makerOf(value: unknown, around: Surroundings): Make {
  if (value instanceof Ref) return madeAt(around.placeOf(value));
  // Fields hold lists of wired methods; a single one may be written without the list.
  if (value instanceof Call) return listOf([actionMaker(value, around)]);
  if (value instanceof AssetPath) return assetAt(value);
  if (typeof value === 'function') return always(around.prefabOf(value as () => Blueprint));
  if (typeof value !== 'object' || value === null || value instanceof Asset) return always(value);
  if (Array.isArray(value))
    return listOf(value.map((item) => (item instanceof Call ? actionMaker(item, around) : makerOf(item, around))));
  if (Object.getPrototypeOf(value) !== Object.prototype)
    throw new Error(`all instances would share this ${value.constructor.name}`);
  return recordOf(Object.entries(value).map(([key, item]) => [key, makerOf(item, around)]));
}

const always =
  (value: unknown): Make =>
  () =>
    value;

const madeAt =
  (place: number): Make =>
  (made) =>
    made[place];

const assetAt =
  (wanted: AssetPath<Asset>): Make =>
  (_, notLoaded) => {
    const asset = assets.get(wanted.path, wanted.type);
    if (!asset) notLoaded.push(wanted);
    return asset;
  };

const listOf =
  (items: Make[]): Make =>
  (made, notLoaded) =>
    items.map((make) => make(made, notLoaded));

const recordOf =
  (entries: [key: string, make: Make][]): Make =>
  (made, notLoaded) =>
    Object.fromEntries(entries.map(([key, make]) => [key, make(made, notLoaded)]));

const actionMaker = ({ target, method, text }: Call, around: Surroundings) =>
  actionAt(around.placeOf(target), method, text);

const actionAt =
  (place: number, method: string, text: Call['text']): Make =>
  (made) => {
    const component = made[place] as Component;
    if (!(method in component)) throw new Error(`${component.constructor.name} has no method "${method}"`);
    return new Action(component, method, text);
  };
