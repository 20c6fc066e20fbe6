import type { Box } from '../core/geometry.ts';
import type { Component, ComponentClass } from '../tree/component.ts';
import type { Pen } from './pen.ts';

/** How one kind of component is drawn. */
export type Drawer<T extends Component> = {
  type: ComponentClass<T>;
  /** A box that holds all of it, in the node's space; none when there is nothing to draw. */
  reach(component: T): Box | undefined;
  draw(component: T, pen: Pen): void;
};
