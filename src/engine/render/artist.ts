import { Graphics } from 'pixi.js';
import { device } from '../core/device.ts';
import type { Box } from '../core/geometry.ts';
import { reportError } from '../core/log.ts';
import { Change } from '../tree/changes.ts';
import type { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import { localBox } from '../tree/space.ts';
import { Mask } from '../view/mask.ts';
import { drawerOf } from './drawers.ts';
import type { Pen } from './pen.ts';
import { trace } from './vectors.ts';
import type { NodeView } from './view.ts';

/** What has not moved for so many frames has come to rest. */
const REST_FRAMES = 6;
/** Milliseconds of a frame for making things sharp; the rest waits for the next. */
const SETTLE_TIME = 5;

/** Draws what nodes show as soon as it is seen, and makes it sharp when it has come to rest. */
export class Artist {
  private frame = 0;
  private readonly moving = new Set<NodeView>();
  private waiting = new Set<NodeView>();
  private outdated = new Set<NodeView>();
  private hasArrived = false;

  constructor(private readonly pen: Pen) {}

  /** A picture's file has been loaded. */
  arrive() {
    this.hasArrived = true;
  }

  /** The views that lacked a picture, if one has arrived since the last call. */
  takeArrived(): Iterable<NodeView> {
    if (!this.hasArrived) return [];
    this.hasArrived = false;
    const { waiting } = this;
    this.waiting = new Set();
    return waiting;
  }

  /** Brings the shape of the node's mask up to date. */
  cut(view: NodeView) {
    const mask = view.node.component(Mask);
    if (!mask?.enabled) {
      view.setCut(undefined);
      return;
    }
    const shape = view.cut ?? new Graphics();
    if (!mask.inverted) {
      const { x, y, width, height } = localBox(view.node);
      shape.clear().rect(x, y, width, height).fill(0xffffff);
    } else if (mask.hole) trace(shape, mask.hole, true);
    else shape.clear();
    view.setCut(shape, mask.inverted);
  }

  /** Shows a view's own drawing, or leaves it out where nobody can see it. `changes` are bits of `Change`. */
  show(view: NodeView, onLayer: boolean, changes: number) {
    if (changes & (Change.look | Change.size)) {
      view.reach = reachOf(view.node);
      view.stale = true;
    }
    const { reach } = view;
    const hasMoved = changes & Change.position;
    if (reach && (hasMoved || !view.density)) this.unsettle(view);
    // What moves while it shows nothing begins anew: the screen may have grown.
    else if (hasMoved) view.density = 0;
    const seen = onLayer && !!reach && view.sees(reach);
    const isOutdated = seen && (view.stale || view.quads.some((quads) => quads.texture.destroyed));
    if (isOutdated) this.draw(view);
    if (seen !== view.isDrawn || isOutdated || (seen && changes)) view.show(seen);
  }

  /** Has views drawn anew, a few in each frame. */
  renew(views: Iterable<NodeView>) {
    this.outdated = new Set(views);
  }

  /** Makes sharp what has come to rest, and draws anew what is outdated; whether there was any. */
  settle(): boolean {
    this.frame++;
    const end = device.elapsed() + SETTLE_TIME;
    let found = false;
    for (const view of this.moving) {
      if (this.frame - view.movedAt < REST_FRAMES) continue;
      this.moving.delete(view);
      if (view.node.view !== view) continue;
      found = true;
      view.snaps = view.b === 0 && view.c === 0;
      const density = densityOf(view);
      if (density > 0 && Math.abs(view.density / density - 1) > 0.01) {
        view.density = density;
        view.stale = true;
      }
      if (!view.isDrawn) continue;
      const { stale } = view;
      if (stale) this.draw(view);
      view.show(true);
      if (stale && device.elapsed() > end) break;
    }
    for (const view of this.outdated) {
      this.outdated.delete(view);
      view.stale = true;
      if (!view.isDrawn || view.node.view !== view) continue;
      found = true;
      this.draw(view);
      view.show(true);
      if (device.elapsed() > end) break;
    }
    return found;
  }

  private unsettle(view: NodeView) {
    const density = densityOf(view);
    const isNew = !view.density;
    if (density > view.density * 1.2 || isNew) {
      // What grows is drawn for a size that it is likely to reach.
      view.density = this.pen.likelyDensity(density);
      view.stale = true;
    }
    if (isNew) {
      // A view begins at rest.
      view.snaps = view.b === 0 && view.c === 0;
      if (Math.abs(view.density / density - 1) <= 0.01) return;
    }
    view.movedAt = this.frame;
    this.moving.add(view);
    view.snaps = false;
  }

  private draw(view: NodeView) {
    const { pen } = this;
    view.stale = false;
    pen.begin(view, view.density);
    for (const component of view.node.components) {
      if (!component.enabled) continue;
      try {
        drawerOf(component)?.draw(component, pen);
      } catch (error) {
        reportError(`drawing of ${component.constructor.name}`, error);
      }
    }
    if (pen.end()) this.waiting.add(view);
  }
}

/** Pixels of the screen for one unit of the node. */
const densityOf = ({ a, b, c, d }: NodeView) => Math.sqrt(Math.max(a * a + b * b, c * c + d * d));

function boxOf(component: Component): Box | undefined {
  try {
    return drawerOf(component)?.reach(component);
  } catch (error) {
    reportError(`drawing of ${component.constructor.name}`, error);
    return undefined;
  }
}

function reachOf(node: Node): Box | undefined {
  let all: Box | undefined;
  for (const component of node.components) {
    const box = component.enabled ? boxOf(component) : undefined;
    if (!box || !all) {
      all ??= box;
      continue;
    }
    const x = Math.min(all.x, box.x);
    const y = Math.min(all.y, box.y);
    const right = Math.max(all.x + all.width, box.x + box.width);
    const top = Math.max(all.y + all.height, box.y + box.height);
    all = { x, y, width: right - x, height: top - y };
  }
  return all;
}
