import { type Blueprint, type Children, Component, type NodeAttributes } from '#engine';

/** Every element takes a place, and children for its node. */
export type ElementProps = NodeAttributes & { children?: Children };

function elementsIn(children: Children): Blueprint[] {
  if (!children) return [];
  if (!('kind' in children)) return children.flatMap(elementsIn);
  return children.kind === 'group' ? elementsIn(children.props.children as Children) : [children];
}

/** Tells what belongs to a node itself from what lies in it. */
export function sortChildren(children: Children): { components: Blueprint[]; nodes: Blueprint[] } {
  const elements = elementsIn(children);
  const isComponent = ({ kind }: Blueprint) => typeof kind === 'function' && kind.prototype instanceof Component;
  return { components: elements.filter(isComponent), nodes: elements.filter((child) => !isComponent(child)) };
}
