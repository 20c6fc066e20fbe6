import { type Blueprint, type Children, Component, elementsIn, type NodeAttributes } from '#engine';

/** Every element takes a place, and children for its node. */
export type ElementProps = NodeAttributes & { children?: Children };

/** Tells what belongs to a node itself from what lies in it. */
export function sortChildren(children: Children): { components: Blueprint[]; nodes: Blueprint[] } {
  const elements = [...elementsIn(children, 'a shared element')];
  const isComponent = ({ kind }: Blueprint) => typeof kind === 'function' && kind.prototype instanceof Component;
  return { components: elements.filter(isComponent), nodes: elements.filter((child) => !isComponent(child)) };
}
