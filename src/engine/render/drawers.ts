/*
 * Picks the drawer for a component by testing it against the listed types in order, and remembers
 * the answer by class, so that later components of that class skip the search.
 */
import type { Component } from '../tree/component.ts';
import type { Drawer } from './drawer.ts';
import { fogDrawer } from './drawers/fog.ts';
import { graphicsDrawer } from './drawers/graphics.ts';
import { meshDrawer } from './drawers/mesh.ts';
import { skeletonDrawer } from './drawers/skeleton.ts';
import { spriteDrawer } from './drawers/sprite.ts';
import { textDrawer } from './drawers/text.ts';
import { videoDrawer } from './drawers/video.ts';

const drawers = [
  fogDrawer,
  graphicsDrawer,
  meshDrawer,
  skeletonDrawer,
  spriteDrawer,
  textDrawer,
  videoDrawer,
] as readonly Drawer<Component>[];

const byClass = new Map<unknown, Drawer<Component> | undefined>();

/** How a component is drawn; none for those that only act. */
export function drawerOf(component: Component): Drawer<Component> | undefined {
  const known = byClass.get(component.constructor);
  // An undefined that was stored means nothing draws this class; only asking the map whether it
  // has the key tells that from a class not yet looked up.
  if (known || byClass.has(component.constructor)) return known;
  const drawer = drawers.find(({ type }) => component instanceof type);
  byClass.set(component.constructor, drawer);
  return drawer;
}
