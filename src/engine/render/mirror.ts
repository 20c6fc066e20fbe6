import { Container, type Texture } from 'pixi.js';
import { type Box, transformBox } from '../core/geometry.ts';
import { Change, takeChanged } from '../tree/changes.ts';
import type { Node } from '../tree/node.ts';
import { localBox } from '../tree/space.ts';
import { stage } from '../tree/stage.ts';
import { Mask } from '../view/mask.ts';
import type { Artist } from './artist.ts';
import { drawerOf } from './drawers.ts';
import { NodeView, type Place } from './view.ts';

/** All changes that can be seen. */
const EVERYTHING = 0xff;
/** Changes by which something new may come to be seen. */
const APPEARS = Change.shown | Change.children | Change.look;
/** Changes that concern all that lies below, too. */
const SPREADS = Change.position | Change.turn | Change.shown | Change.opacity | Change.children | Change.layer;
/** A change of what is shown builds the lists of its whole group anew, so groups of more views than this are split … */
const MOST_IN_GROUP = 500;
/** … but each costs a little in every picture, so that no small ones are made. */
const FEWEST_IN_GROUP = 50;

/** Keeps a view for each node that draws or has something drawn below it, and touches only those that changed. */
export class Mirror {
  /** Holds all views; its space is the design space. */
  readonly screen = new Container();

  private world: NodeView | undefined;
  private noted: NodeView[] = [];
  private orphans: NodeView[] = [];
  private cameraMask = 0;
  private base: Place = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, clip: { x: 0, y: 0, width: 0, height: 0 } };

  constructor(private readonly artist: Artist) {}

  /** The size of the screen, and how many of its pixels make one design unit. */
  resize(width: number, height: number, density: number) {
    const clip: Box = { x: 0, y: 0, width, height };
    this.base = { a: density, b: 0, c: 0, d: -density, tx: width / 2, ty: height / 2, clip };
    this.screen.position.set(width / 2, height / 2);
    this.screen.scale.set(density, -density);
    if (this.world) this.note(this.world, Change.position);
  }

  /** Everything is drawn anew. */
  redraw() {
    if (this.world) for (const view of viewsBelow(this.world)) view.todo |= Change.look;
    if (this.world) this.note(this.world, SPREADS);
  }

  /** Tells all textures that are on screen. */
  forEachDrawn(tell: (texture: Texture) => void, view = this.world) {
    if (!view?.visible) return;
    if (view.isDrawn) for (const { texture } of view.quads) tell(texture);
    for (const child of view.below) this.forEachDrawn(tell, child);
  }

  /** Brings the views of all that changed up to date; whether the picture has changed. */
  update(): boolean {
    const changed = takeChanged();
    if (stage.world !== this.world?.node) this.beginWorld();
    if (stage.cameraMask !== this.cameraMask && this.world) {
      this.cameraMask = stage.cameraMask;
      this.note(this.world, Change.layer);
    }
    for (const node of changed) this.noteNode(node);
    for (const view of this.artist.takeArrived()) this.note(view, Change.look);

    let touched = false;
    const { noted } = this;
    this.noted = [];
    for (const view of noted) {
      view.isNoted = false;
      if (!view.todo || this.isCovered(view)) continue;
      touched = true;
      if (view.todo === Change.opacity && view.visible === view.node.opacity > 0) {
        view.todo = 0;
        view.alpha = view.node.opacity / 255;
        continue;
      }
      if (view.todo & SPREADS || view.cut || view.node.component(Mask)) {
        this.put(view, view === this.world ? this.base : (view.parent as NodeView), false);
      } else this.draw(view, false);
    }
    for (const view of this.orphans) if (!view.parent) this.dispose(view);
    this.orphans = [];
    return this.artist.settle() || touched;
  }

  /** Whether a view is hidden or taken out, or looked after together with one above it. */
  private isCovered(view: NodeView): boolean {
    let above = view.parent;
    for (; above instanceof NodeView; above = above.parent) if (!above.visible || above.todo & SPREADS) return true;
    return above !== this.screen;
  }

  private beginWorld() {
    if (this.world) this.dispose(this.world);
    this.world = this.build(stage.world) ?? this.addView(stage.world, []);
    this.screen.addChild(this.world);
    this.note(this.world, EVERYTHING);
  }

  private noteNode(node: Node) {
    const bits = node.changed & EVERYTHING;
    node.changed = 0;
    if (!bits) return;
    const view = viewOf(node);
    if (view) return this.note(view, bits);
    if (!(bits & APPEARS)) return;
    // It may be seen now: the nearest one above that has a view looks after its children.
    for (let above = node.parent; above; above = above.parent) {
      const nearest = viewOf(above);
      if (nearest) return this.note(nearest, Change.children);
      if (!above.active) return;
    }
  }

  private note(view: NodeView, bits: number) {
    view.todo |= bits;
    if (view.isNoted) return;
    view.isNoted = true;
    this.noted.push(view);
  }

  /** Puts a view and all below it where they belong now. */
  private put(view: NodeView, above: Place, relayer: boolean) {
    const { node, todo } = view;
    if (todo & (Change.shown | Change.opacity)) {
      view.visible = node.active && node.opacity > 0;
      view.alpha = node.opacity / 255;
    }
    if (todo & Change.position) view.position.set(node.x, node.y);
    if (todo & Change.turn) {
      view.scale.set(node.scaleX, node.scaleY);
      view.angle = node.angle;
    }
    const layerChanged = relayer || !!(todo & Change.layer);
    if (!view.visible) {
      // The rest can wait until it is shown.
      view.todo = (todo & (Change.children | Change.look | Change.size)) | (layerChanged ? Change.layer : 0);
      return;
    }
    if (layerChanged) view.layer = node.layer;
    if (todo & Change.children) this.matchChildren(view);
    const moved = view.follow(above);
    if (todo & (Change.look | Change.size)) this.artist.cut(view);
    view.clip = view.cut && !node.component(Mask)?.inverted ? overlap(above.clip, screenBox(view)) : above.clip;
    this.draw(view, moved);
    for (const child of view.below) this.put(child, view, layerChanged);
  }

  private draw(view: NodeView, moved: boolean) {
    const { todo } = view;
    view.todo = 0;
    const onLayer = (view.layer & this.cameraMask) !== 0;
    this.artist.show(view, onLayer, moved, !!(todo & (Change.look | Change.size)));
  }

  /** The view of a node that draws or has something drawn below it. */
  private build(node: Node): NodeView | undefined {
    // One that is hidden gets its view when it is shown.
    if (!node.active) return undefined;
    const below: NodeView[] = [];
    for (const child of node.children) {
      const view = viewOf(child) ?? this.build(child);
      if (view) below.push(view);
    }
    return below.length || node.components.some(drawerOf) ? this.addView(node, below) : undefined;
  }

  private addView(node: Node, below: NodeView[]): NodeView {
    const view = new NodeView(node);
    view.todo = EVERYTHING & ~Change.children;
    // A display object is upright to begin with, and cheaper as long as nobody asks for its scale.
    if (node.scaleX === 1 && node.scaleY === 1 && node.angle === 0) view.todo &= ~Change.turn;
    node.view = view;
    view.setBelow(below);
    formGroups(view);
    return view;
  }

  private matchChildren(view: NodeView) {
    const { node } = view;
    const below: NodeView[] = [];
    for (const child of node.children) {
      const known = viewOf(child);
      const one = known ?? this.build(child);
      if (!one) continue;
      // One that comes from elsewhere may follow another layer now.
      if (known && known.parent !== view) known.todo |= Change.layer;
      below.push(one);
    }
    for (const old of view.below) {
      if (old.node.parent === node || old.parent !== view) continue;
      view.removeChild(old);
      this.orphans.push(old);
    }
    view.setBelow(below);
    formGroups(view);
  }

  private dispose(view: NodeView) {
    for (const one of viewsBelow(view)) if (one.node.view === one) one.node.view = undefined;
    view.destroy({ children: true, context: true });
  }
}

const viewOf = (node: Node) => node.view as NodeView | undefined;

const screenBox = (view: NodeView) => transformBox(view, localBox(view.node));

function overlap(one: Box, other: Box): Box {
  const x = Math.max(one.x, other.x);
  const y = Math.max(one.y, other.y);
  const width = Math.min(one.x + one.width, other.x + other.width) - x;
  const height = Math.min(one.y + one.height, other.y + other.height) - y;
  return { x, y, width: Math.max(0, width), height: Math.max(0, height) };
}

/** Keeps the render groups small enough. */
function formGroups(view: NodeView) {
  view.weight = 1;
  for (const child of view.below) view.weight += child.renderGroup ? 1 : child.weight;
  if (view.weight <= MOST_IN_GROUP) return;
  const heaviest = view.below.filter((child) => !child.renderGroup && child.weight >= FEWEST_IN_GROUP);
  for (const child of heaviest.sort((a, b) => b.weight - a.weight)) {
    if (view.weight <= MOST_IN_GROUP) return;
    child.enableRenderGroup();
    view.weight -= child.weight - 1;
  }
  if (view.weight > MOST_IN_GROUP) view.enableRenderGroup();
}

function viewsBelow(view: NodeView, found: NodeView[] = []): NodeView[] {
  found.push(view);
  for (const child of view.below) viewsBelow(child, found);
  return found;
}
