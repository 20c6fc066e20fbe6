import { type Container, type Graphics, type InstructionSet, Matrix, type Renderer, type RenderLayer } from 'pixi.js';
import { type Box, multiply, type Matrix as Way } from '../core/geometry.ts';
import { Change } from '../tree/changes.ts';
import type { Node } from '../tree/node.ts';
import { localMatrix } from '../tree/space.ts';
import { Group } from './group.ts';
import type { Quads } from './quads.ts';

/** Most views have nothing of a kind; thousands of empty lists would cost as much as the views. */
export const NONE: readonly never[] = [];

/** From a node's space to pixels of the screen, y down; the part of the screen that masks leave; the opacity, 0 to 1. */
export type Place = Way & { clip: Box; alpha: number };

/** What the screen shows of one node: its own drawing, then the views of its children. */
export class NodeView implements Place {
  // ---- the tree ----
  above: NodeView | undefined;
  below: readonly NodeView[] = NONE;
  /** Draws this branch; none where the one above does. */
  group: Group | undefined;
  /** How many views the group holds because of this one. */
  weight = 1;
  /** Changes that are still to be shown, as bits of `Change`. */
  todo = 0;
  isNoted = false;

  // ---- the place ----
  a = 0;
  b = 0;
  c = 0;
  d = 0;
  tx = 0;
  ty = 0;
  alpha = 1;
  clip!: Box;
  layer = 0;
  visible = true;

  // ---- the node's own drawing ----
  quads: readonly Quads[] = NONE;
  /** Drawings that quads can't make: in front of them, behind the children. */
  extras: readonly Container[] = NONE;
  /** The shape of the node's mask. */
  cut: Graphics | undefined;
  /** A box that holds all of the drawing, in the node's space. */
  reach: Box | undefined;
  /** The drawing shows a former state. */
  stale = true;
  /** Pixels for one unit that the drawing was made for; 0 before the first. */
  density = 0;
  /** The frame in which the view last moved. */
  movedAt = 0;
  /** At rest and upright: then edges lie on whole pixels. */
  snaps = true;
  private drawn = false;
  /** The round in which the group last took the quads, and how many; -1 for none. */
  private round = 0;
  private taken = -1;

  constructor(readonly node: Node) {}

  /** Takes the place that follows from the one above; answers by bits of `Change` what is another than before. */
  follow(above: Place): number {
    const { a, b, c, d, tx, ty } = multiply(above, localMatrix(this.node));
    const alpha = (above.alpha * this.node.opacity) / 255;
    let changes = alpha === this.alpha ? 0 : Change.opacity;
    if (tx !== this.tx || ty !== this.ty || a !== this.a || b !== this.b || c !== this.c || d !== this.d)
      changes |= Change.position;
    if (!changes) return 0;
    this.a = a;
    this.b = b;
    this.c = c;
    this.d = d;
    this.tx = tx;
    this.ty = ty;
    this.alpha = alpha;
    if (this.cut) this.place(this.cut);
    for (const extra of this.extras) this.place(extra);
    return changes;
  }

  /** Whether a box in the node's space lies on the screen, at least partly, and within all masks. */
  sees({ x, y, width, height }: Box): boolean {
    const { a, b, c, d, tx, ty, clip } = this;
    const halfWidth = (Math.abs(a) * width + Math.abs(c) * height) / 2;
    const halfHeight = (Math.abs(b) * width + Math.abs(d) * height) / 2;
    const middleX = a * (x + width / 2) + c * (y + height / 2) + tx;
    const middleY = b * (x + width / 2) + d * (y + height / 2) + ty;
    return (
      middleX + halfWidth > clip.x &&
      middleX - halfWidth < clip.x + clip.width &&
      middleY + halfHeight > clip.y &&
      middleY - halfHeight < clip.y + clip.height
    );
  }

  /** The group that draws this view. */
  get drawnBy(): Group {
    let view: NodeView = this;
    while (!view.group && view.above) view = view.above;
    return view.group as Group;
  }

  /** Gives the branch a group of its own. */
  separate(): Group {
    if (this.group) return this.group;
    const around = this.drawnBy;
    this.group = new Group(this);
    around.addChild(this.group);
    return this.group;
  }

  setExtras(extras: readonly Container[]) {
    if (extras === this.extras) return;
    // The group of a view above may have taken them along.
    for (const old of this.extras)
      if (!old.destroyed && !extras.includes(old)) old.destroy({ children: true, context: true });
    this.extras = extras;
    for (const extra of extras) {
      this.place(extra);
      this.drawnBy.addChild(extra);
    }
  }

  /** Cuts all that the view shows to a shape, or cuts the shape out of it. */
  setCut(shape: Graphics | undefined, inverse = false) {
    if (!shape && !this.cut) return;
    const group = this.separate();
    if (shape !== this.cut) {
      group.mask = null;
      this.cut?.destroy();
      this.cut = shape;
    }
    if (!shape) return;
    this.place(shape);
    group.addChild(shape);
    group.setMask({ mask: shape, inverse });
  }

  private place(drawing: Container) {
    const { a, b, c, d, tx, ty, alpha } = this;
    drawing.setFromMatrix(new Matrix(a, b, c, d, tx, ty));
    drawing.alpha = alpha;
  }

  get isDrawn(): boolean {
    return this.drawn;
  }
  /** Shows the drawing as it is now, or leaves it out. */
  show(drawn: boolean) {
    const isSame = drawn === this.drawn && this.taken === this.quads.length;
    this.drawn = drawn;
    const group = this.drawnBy;
    // One that is hidden along with others has lost its places in the batch; it gets new ones when they are shown.
    if (group.isOutdated || this.round !== group.round) return;
    if (!isSame || !this.quads.every(fitsBatch)) group.rebuild();
    else for (const quads of this.quads) if (quads.room) quads._batcher.updateElement(quads);
  }

  /** Puts the drawing into the lists of its group. */
  collect(round: number, set: InstructionSet, renderer: Renderer, layer: RenderLayer) {
    this.round = round;
    this.taken = this.drawn ? this.quads.length : -1;
    if (!this.drawn) return;
    for (const quads of this.quads) {
      // A hidden branch may have lost its pictures; it gets new ones when it is shown.
      const count = quads.texture.destroyed ? 0 : quads.count;
      // One that has outgrown its place may do so again, as a text that is being typed.
      quads.room = quads.room && count > quads.room ? Math.ceil(count * 1.5) : count;
      if (quads.room) renderer.renderPipes.batch.addToBatch(quads, set);
    }
    for (const extra of this.extras) extra.collectRenderables(set, renderer, layer);
  }

  /** Gives back what the GPU holds for this view. */
  destroy() {
    this.setExtras(NONE);
    this.group?.destroy({ children: true, context: true });
  }
}

const fitsBatch = (quads: Quads): boolean =>
  quads.count <= quads.room && (!quads.room || quads._batcher.checkAndUpdateTexture(quads, quads.texture));
