import {
  type Container,
  ExtensionType,
  extensions,
  type Graphics,
  type InstructionSet,
  type Renderer,
  type RenderLayer,
  type RenderPipe,
  ViewContainer,
} from 'pixi.js';
import type { Box, Matrix } from '../core/geometry.ts';
import type { Node } from '../tree/node.ts';
import type { Quads } from './quads.ts';

const PIPE = 'node';
/** Most views have nothing of a kind; thousands of empty lists would cost as much as the views. */
export const NONE: readonly never[] = [];

/** From a node's space to pixels of the screen, y down, and the part of the screen that masks leave. */
export type Place = Matrix & { clip: Box };

/** What the screen shows of one node: its own drawing, then the views of its children. */
export class NodeView extends ViewContainer implements Place {
  override readonly renderPipeId = PIPE;
  override allowChildren = true;
  readonly batched = true;

  // ---- the tree ----
  below: readonly NodeView[] = NONE;
  /** How many views the render group holds because of this one. */
  weight = 1;
  /** Changes that are still to be shown, as bits of `Change`. */
  todo = 0;
  isNoted = false;

  // ---- the place ----
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;
  clip!: Box;
  layer = 0;

  // ---- the node's own drawing ----
  quads: Quads[] = [];
  /** Drawings that quads can't make: in front of them, behind the children. */
  private extras: readonly Container[] = NONE;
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
  /** How many quads the render group took when it was last built; -1 for none. */
  private built = -1;

  constructor(readonly node: Node) {
    super({});
  }

  /** A render group applies the opacity of its root itself. */
  get drawnAlpha(): number {
    return this.renderGroup ? 1 : this.groupAlpha;
  }

  /** Takes the place that follows from the one above; whether it is another than before. */
  follow(above: Place): boolean {
    this.updateLocalTransform();
    const { a, b, c, d, tx, ty } = this.localTransform;
    const na = above.a * a + above.c * b;
    const nb = above.b * a + above.d * b;
    const nc = above.a * c + above.c * d;
    const nd = above.b * c + above.d * d;
    const nx = above.a * tx + above.c * ty + above.tx;
    const ny = above.b * tx + above.d * ty + above.ty;
    if (nx === this.tx && ny === this.ty && na === this.a && nb === this.b && nc === this.c && nd === this.d)
      return false;
    this.a = na;
    this.b = nb;
    this.c = nc;
    this.d = nd;
    this.tx = nx;
    this.ty = ny;
    return true;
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

  /** The views of the children, in their order; those that are gone have been taken out. */
  setBelow(below: readonly NodeView[]) {
    this.below = below;
    const first = this.extras.length + (this.cut ? 1 : 0);
    for (let i = 0; i < below.length; i++) {
      if (this.children[first + i] !== below[i]) this.addChildAt(below[i], first + i);
    }
  }

  setExtras(extras: readonly Container[]) {
    if (extras === this.extras) return;
    for (const old of this.extras) if (!extras.includes(old)) old.destroy({ children: true, context: true });
    this.extras = extras;
    extras.forEach((extra, i) => {
      if (this.children[i] !== extra) this.addChildAt(extra, i);
    });
  }

  /** Cuts all that the view shows to a shape, or cuts the shape out of it. */
  setCut(shape: Graphics | undefined, inverse = false) {
    if (shape !== this.cut) {
      this.mask = null;
      this.cut?.destroy();
      this.cut = shape;
      if (shape) this.addChildAt(shape, this.extras.length);
    }
    if (shape) this.setMask({ mask: shape, inverse });
  }

  get isDrawn(): boolean {
    return this.drawn;
  }
  /** Whether the node's own drawing takes part. */
  setDrawn(value: boolean) {
    if (value === this.drawn) return;
    this.drawn = value;
    if (this.quads.length) this.rebuildGroup();
    for (const extra of this.extras) extra.visible = value;
  }

  /** The quads, or how they are to be drawn, have changed. */
  redraw() {
    this.onViewUpdate();
  }

  private rebuildGroup() {
    const group = this.renderGroup ?? this.parentRenderGroup;
    if (group) group.structureDidChange = true;
  }

  override collectRenderablesSimple(set: InstructionSet, renderer: Renderer, layer: RenderLayer) {
    this.didViewUpdate = false;
    this.built = -1;
    if (this.drawn) {
      this.built = this.quads.length;
      for (const quads of this.quads) {
        // One that has outgrown its place may do so again, as a text that is being typed.
        quads.room = quads.room && quads.count > quads.room ? Math.ceil(quads.count * 1.5) : quads.count;
        if (quads.room) renderer.renderPipes.batch.addToBatch(quads, set);
      }
    }
    const { children } = this;
    for (let i = 0; i < children.length; i++) children[i].collectRenderables(set, renderer, layer);
  }

  /** Whether the batch can't take the changed quads in their old places. */
  needsRebuild(): boolean {
    if (!this.drawn) return this.built >= 0;
    return this.built !== this.quads.length || this.quads.some((quads) => quads.count > quads.room || !fits(quads));
  }

  /** Brings the quads up to date in the batch that holds them. */
  repack() {
    if (this.built < 0) return;
    for (const quads of this.quads) if (quads.room) quads._batcher.updateElement(quads);
  }

  protected override updateBounds() {}
}

const fits = (quads: Quads) => !quads.room || quads._batcher.checkAndUpdateTexture(quads, quads.texture);

class NodePipe implements RenderPipe<NodeView> {
  static extension = { type: [ExtensionType.WebGLPipes], name: PIPE } as const;

  // Views put themselves into the batch.
  addRenderable() {}
  updateRenderable(view: NodeView) {
    view.repack();
  }
  validateRenderable(view: NodeView): boolean {
    return view.needsRebuild();
  }
}

extensions.add(NodePipe);
