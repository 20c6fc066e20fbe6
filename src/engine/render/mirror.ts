import type { Texture } from 'pixi.js';
import { type Box, transformBox } from '../core/geometry.ts';
import { Change, takeChanged } from '../tree/changes.ts';
import type { Node } from '../tree/node.ts';
import { localBox } from '../tree/space.ts';
import { stage } from '../tree/stage.ts';
import { Mask } from '../view/mask.ts';
import type { Artist } from './artist.ts';
import { Group } from './group.ts';
import { NodeView, type Place } from './view.ts';

/** All changes that can be seen. */
const EVERYTHING = 0xff;
/** Changes that concern all that lies below, too. */
const SPREADS = Change.position | Change.turn | Change.shown | Change.opacity | Change.children | Change.layer;
/** A change of what is shown builds the lists of its whole group anew, so groups of more views than this are split … */
const MOST_IN_GROUP = 500;
/** … but each costs a little in every picture, so that no small ones are made. */
const FEWEST_IN_GROUP = 50;

/** Keeps a view for each node that has been shown, and touches only those that changed. */
export class Mirror {
  private world = worldView();
  private noted: NodeView[] = [this.world];
  private orphans: NodeView[] = [];
  private cameraMask = 0;
  private base: Place = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1, clip: { x: 0, y: 0, width: 0, height: 0 } };

  constructor(private readonly artist: Artist) {}

  /** The size of the screen, and how many of its pixels make one design unit. */
  resize(width: number, height: number, density: number) {
    const clip: Box = { x: 0, y: 0, width, height };
    this.base = { a: density, b: 0, c: 0, d: -density, tx: width / 2, ty: height / 2, alpha: 1, clip };
    this.note(this.world, Change.position);
  }

  /** Everything is drawn anew. */
  redraw() {
    for (const view of viewsBelow(this.world)) view.todo |= Change.look;
    this.note(this.world, SPREADS);
    this.rebuild();
  }

  /** The same, a little in each frame: until then what was drawn stays. */
  renew() {
    this.artist.renew(viewsBelow(this.world));
  }

  /** For when textures have been given back: the lists of a group also name those that its views no longer use. */
  rebuild() {
    for (const { group } of viewsBelow(this.world)) group?.rebuild();
  }

  /** Tells all textures that are on screen. */
  forEachDrawn(tell: (texture: Texture) => void, view = this.world) {
    if (!view.visible) return;
    if (view.isDrawn) for (const { texture } of view.quads) tell(texture);
    for (const child of view.below) this.forEachDrawn(tell, child);
  }

  /** Draws all that is shown. */
  get screen(): Group {
    return this.world.drawnBy;
  }

  /** Brings the views of all that changed up to date; whether the picture has changed. */
  update(): boolean {
    const changed = takeChanged();
    if (stage.world !== this.world.node) {
      dispose(this.world);
      this.world = worldView();
      this.note(this.world, EVERYTHING);
    }
    if (stage.cameraMask !== this.cameraMask) {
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
      if (view.todo & SPREADS || view.cut || view.node.component(Mask)) {
        this.put(view, view.above ?? this.base, false);
      } else this.draw(view, 0);
    }
    for (const view of this.orphans) if (!view.above) dispose(view);
    this.orphans = [];
    return this.artist.settle() || touched;
  }

  /** Whether a view is hidden or taken out, or looked after together with one above it. */
  private isCovered(view: NodeView): boolean {
    let top = view;
    while (top.above) {
      top = top.above;
      if (!top.visible || top.todo & SPREADS) return true;
    }
    return top !== this.world;
  }

  private noteNode(node: Node) {
    const bits = node.changed & EVERYTHING;
    node.changed = 0;
    const view = viewOf(node);
    if (view && bits) this.note(view, bits);
    // One that is shown for the first time gets its view from the one above.
    const above = !view && bits & Change.shown && node.parent && viewOf(node.parent);
    if (above) this.note(above, Change.children);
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
    const visible = node.active && node.opacity > 0;
    if (visible !== view.visible) view.above?.drawnBy.rebuild();
    view.visible = visible;
    const layerChanged = relayer || !!(todo & Change.layer);
    if (!visible) {
      // The rest can wait until it is shown.
      view.todo = (todo & (Change.children | Change.look | Change.size)) | (layerChanged ? Change.layer : 0);
      return;
    }
    if (layerChanged) view.layer = node.layer;
    if (todo & Change.children) this.matchChildren(view);
    const changes = view.follow(above);
    if (todo & (Change.look | Change.size)) this.artist.cut(view);
    view.clip = view.cut && !node.component(Mask)?.inverted ? overlap(above.clip, screenBox(view)) : above.clip;
    this.draw(view, changes);
    for (const child of view.below) this.put(child, view, layerChanged);
    if (todo & Change.children) formGroups(view);
  }

  private draw(view: NodeView, changes: number) {
    const { todo } = view;
    view.todo = 0;
    this.artist.show(view, (view.layer & this.cameraMask) !== 0, changes | (todo & (Change.look | Change.size)));
  }

  /** Finds or makes the views of all children. */
  private matchChildren(view: NodeView) {
    const { node } = view;
    const group = view.drawnBy;
    const below: NodeView[] = [];
    for (const child of node.children) {
      const known = viewOf(child);
      // One that is hidden gets its view when it is shown.
      if (!known && !child.active) continue;
      const one = known ?? addView(child);
      below.push(one);
      if (one.above === view) continue;
      one.above = view;
      // One that comes from elsewhere may follow another layer now.
      one.todo |= Change.layer;
      if (known) group.adopt(one);
    }
    for (const old of view.below) {
      if (old.node.parent === node || old.above !== view) continue;
      old.above = undefined;
      this.orphans.push(old);
    }
    view.below = below;
    group.rebuild();
  }
}

/** The view at the top of all. */
function worldView(): NodeView {
  const view = addView(stage.world);
  view.group = new Group(view);
  return view;
}

function addView(node: Node): NodeView {
  const view = new NodeView(node);
  view.todo = EVERYTHING;
  node.view = view;
  return view;
}

function dispose(view: NodeView) {
  for (const one of viewsBelow(view)) {
    if (one.node.view === one) one.node.view = undefined;
    one.destroy();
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
  for (const child of view.below) view.weight += child.group ? 1 : child.weight;
  if (view.weight <= MOST_IN_GROUP) return;
  const heaviest = view.below.filter((child) => !child.group && child.weight >= FEWEST_IN_GROUP);
  for (const child of heaviest.sort((a, b) => b.weight - a.weight)) {
    if (view.weight <= MOST_IN_GROUP) return;
    child.separate();
    view.weight -= child.weight - 1;
  }
  if (view.weight > MOST_IN_GROUP) view.separate();
}

function viewsBelow(view: NodeView, found: NodeView[] = []): NodeView[] {
  found.push(view);
  // One that has gone elsewhere may still be in the list of a hidden view.
  for (const child of view.below) if (child.above === view) viewsBelow(child, found);
  return found;
}
