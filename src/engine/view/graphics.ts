import type { Color } from '../core/color.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';

export type PathPart =
  | { kind: 'rect'; x: number; y: number; width: number; height: number; radius: number }
  | { kind: 'circle'; x: number; y: number; radius: number }
  | { kind: 'moveTo' | 'lineTo'; x: number; y: number }
  | { kind: 'close' };
export type GraphicsStep = { path: readonly PathPart[] } & (
  | { fill: Color; alpha: number }
  | { stroke: Color; alpha: number; lineWidth: number }
);

/** Vector drawing in the node's own space. Colours and line width stay when it is cleared. */
export class Graphics extends Component {
  fillColor: Color = 0xffffff;
  fillAlpha = 1;
  strokeColor: Color = 0x000000;
  strokeAlpha = 1;
  lineWidth = 1;

  private path: PathPart[] = [];
  private done: GraphicsStep[] = [];

  /** For the renderer: what has been filled and stroked so far. */
  get steps(): readonly GraphicsStep[] {
    return this.done;
  }

  clear() {
    this.path = [];
    this.done = [];
    this.node?.touch(Change.look);
  }
  rect(x: number, y: number, width: number, height: number, radius = 0) {
    this.add({ kind: 'rect', x, y, width, height, radius });
  }
  circle(x: number, y: number, radius: number) {
    this.add({ kind: 'circle', x, y, radius });
  }
  moveTo(x: number, y: number) {
    this.add({ kind: 'moveTo', x, y });
  }
  lineTo(x: number, y: number) {
    this.add({ kind: 'lineTo', x, y });
  }
  close() {
    this.add({ kind: 'close' });
  }
  /** Fills the shapes drawn last; `stroke` can draw the edge of the same ones. What follows is a new drawing. */
  fill() {
    this.finish({ path: this.path, fill: this.fillColor, alpha: this.fillAlpha });
  }
  stroke() {
    this.finish({ path: this.path, stroke: this.strokeColor, alpha: this.strokeAlpha, lineWidth: this.lineWidth });
  }
  private add(part: PathPart) {
    // What has been filled or stroked stays as it is.
    if (this.steps.at(-1)?.path === this.path) this.path = [];
    this.path.push(part);
  }
  private finish(step: GraphicsStep) {
    this.done.push(step);
    this.node?.touch(Change.look);
  }
}
