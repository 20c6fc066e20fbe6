import type { Color } from '../core/color.ts';
import { clamp, type Point } from '../core/geometry.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';

/**
 * Darkens the screen but for a round hole with a soft edge. Its node is as large as the screen and doesn't move: the
 * hole does, in the node's own space.
 */
export class Fog extends Component {
  /** How far the light fades out, half of it on each side of the radius. */
  softness = 420;
  private hue: Color = 0x000000;
  private depth = 0.85;
  private hole = { x: 0, y: 0, radius: 0 };

  get color(): Color {
    return this.hue;
  }
  set color(value: Color) {
    this.hue = value;
    this.node?.touch(Change.look);
  }
  /** From 0, clear, to 1, black. */
  get density(): number {
    return this.depth;
  }
  set density(value: number) {
    this.depth = clamp(value, 0, 1);
    this.node?.touch(Change.look);
  }

  get center(): Readonly<Point> {
    return this.hole;
  }
  get radius(): number {
    return this.hole.radius;
  }
  setHole({ x, y }: Point, radius: number) {
    const { hole } = this;
    if (x === hole.x && y === hole.y && radius === hole.radius) return;
    this.hole = { x, y, radius };
    this.node?.touch(Change.look);
  }
}
