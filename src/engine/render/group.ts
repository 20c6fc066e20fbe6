import { Container, type InstructionSet, type Renderer, type RenderLayer } from 'pixi.js';
import type { NodeView } from './view.ts';

let rounds = 0;

/** Draws a branch of views. A change of what is shown builds only the lists of its own group anew. */
export class Group extends Container {
  /** Another number each time the lists are built. */
  round = 0;

  constructor(private readonly top: NodeView) {
    super();
    this.enableRenderGroup();
    this.adopt(top);
  }

  /** Whether the lists will be built anew for the next picture. */
  get isOutdated(): boolean {
    return !!this.renderGroup?.structureDidChange;
  }
  rebuild() {
    if (this.renderGroup) this.renderGroup.structureDidChange = true;
  }

  /** Takes over what a branch shows besides quads. */
  adopt(view: NodeView) {
    if (view.group) return void this.addChild(view.group);
    for (const extra of view.extras) this.addChild(extra);
    for (const child of view.below) this.adopt(child);
  }

  override collectRenderablesSimple(set: InstructionSet, renderer: Renderer, layer: RenderLayer) {
    this.round = ++rounds;
    this.collect(this.top, set, renderer, layer);
  }

  private collect(view: NodeView, set: InstructionSet, renderer: Renderer, layer: RenderLayer) {
    view.collect(this.round, set, renderer, layer);
    for (const child of view.below) {
      if (!child.visible) continue;
      if (child.group) child.group.collectRenderables(set, renderer, layer);
      else this.collect(child, set, renderer, layer);
    }
  }
}
