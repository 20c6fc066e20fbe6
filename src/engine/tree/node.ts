import { Emitter, type EventName, type Handler } from '../core/emitter.ts';
import { type Box, clamp, type Point } from '../core/geometry.ts';
import { Change, markChanged, type Watcher } from './changes.ts';
import type { Component, ComponentClass } from './component.ts';
import { attachComponent, destroyNode, entered, left, moved } from './life.ts';
import { toLocal, toWorld, worldBox } from './space.ts';

let lastId = 0;

/**
 * A place in the scene tree: position, size and looks, children, components, and events.
 * Children and the node's own position count from its anchor point; y goes up, angles counter-clockwise in degrees.
 */
export class Node extends Emitter {
  /** Fit as a key of maps; never used twice. */
  readonly id = `node${++lastId}`;
  name: string;

  /** For the tree alone: what changed since the renderer last looked. */
  changed = 0;
  /** For the renderer alone: what shows this node. A map of its own would cost more than all else when thousands appear. */
  view: unknown;
  /** For the tree alone: the stage of this node's life. */
  readonly life = { active: false, destroyed: false, valid: true, startsBelow: false };

  private childList: readonly Node[] = [];
  private readonly componentList: Component[] = [];
  private parentNode: Node | undefined;
  private watchers: Watcher[] | undefined;
  private capturing: CaptureListeners | undefined;

  private px = 0;
  private py = 0;
  private sx = 1;
  private sy = 1;
  private turn = 0;
  private w = 0;
  private h = 0;
  private ax = 0.5;
  private ay = 0.5;
  private alpha = 255;
  private wanted = true;
  private ownLayer = 0;

  constructor(name = '') {
    super();
    this.name = name;
  }

  // ---- place, size, looks ----

  get x(): number {
    return this.px;
  }
  set x(value: number) {
    if (value === this.px) return;
    this.px = value;
    this.touch(Change.position);
  }
  get y(): number {
    return this.py;
  }
  set y(value: number) {
    if (value === this.py) return;
    this.py = value;
    this.touch(Change.position);
  }
  get scaleX(): number {
    return this.sx;
  }
  set scaleX(value: number) {
    if (value === this.sx) return;
    this.sx = value;
    this.touch(Change.turn);
  }
  get scaleY(): number {
    return this.sy;
  }
  set scaleY(value: number) {
    if (value === this.sy) return;
    this.sy = value;
    this.touch(Change.turn);
  }
  get angle(): number {
    return this.turn;
  }
  set angle(value: number) {
    if (value === this.turn) return;
    this.turn = value;
    this.touch(Change.turn);
  }
  get width(): number {
    return this.w;
  }
  set width(value: number) {
    if (value === this.w) return;
    this.w = value;
    this.touch(Change.size);
  }
  get height(): number {
    return this.h;
  }
  set height(value: number) {
    if (value === this.h) return;
    this.h = value;
    this.touch(Change.size);
  }
  get anchorX(): number {
    return this.ax;
  }
  set anchorX(value: number) {
    if (value === this.ax) return;
    this.ax = value;
    this.touch(Change.size);
  }
  get anchorY(): number {
    return this.ay;
  }
  set anchorY(value: number) {
    if (value === this.ay) return;
    this.ay = value;
    this.touch(Change.size);
  }
  /** 0 to 255; multiplies down the tree. An invisible node still takes touches. */
  get opacity(): number {
    return this.alpha;
  }
  set opacity(value: number) {
    const next = clamp(value, 0, 255);
    if (next === this.alpha) return;
    this.alpha = next;
    this.touch(Change.opacity);
  }
  /** One bit of the camera's mask, the parent's unless set; 0 follows the parent again. */
  get layer(): number {
    return this.ownLayer || this.parentNode?.layer || 0;
  }
  set layer(value: number) {
    if (value === this.ownLayer) return;
    this.ownLayer = value;
    this.touch(Change.layer);
  }
  setPosition(x: number, y: number) {
    this.x = x;
    this.y = y;
  }
  setScale(x: number, y = x) {
    this.scaleX = x;
    this.scaleY = y;
  }
  setSize(width: number, height: number) {
    if (width === this.w && height === this.h) return;
    this.w = width;
    this.h = height;
    this.touch(Change.size);
  }

  /** From the node's own space into the screen's design space: origin in the middle, y up. */
  toWorld(point: Point): Point {
    return toWorld(this, point);
  }
  /** From the screen's design space into the node's own; `other.toWorld` first converts between any two nodes. */
  toLocal(point: Point): Point {
    return toLocal(this, point);
  }
  /** The upright box round the node on the screen. */
  worldBox(): Box {
    return worldBox(this);
  }

  // ---- life ----

  /** The node's own wish to be shown; see `activeInTree`. */
  get active(): boolean {
    return this.wanted;
  }
  set active(value: boolean) {
    if (value === this.wanted) return;
    this.wanted = value;
    this.touch(Change.shown);
    if (value) entered(this);
    else left(this);
  }
  /** Whether the node is in the running tree and all its ancestors are active too. */
  get activeInTree(): boolean {
    return this.life.active;
  }
  /** False from the end of the frame in which the node was destroyed. */
  get isValid(): boolean {
    return this.life.valid;
  }
  /** Takes the node out at once and ends what its components own; their `onDestroy` follows at the end of the frame. */
  destroy() {
    destroyNode(this);
  }

  // ---- the tree ----

  get parent(): Node | undefined {
    return this.parentNode;
  }
  /** In drawing order, the last one in front. A list once taken stays as it was, so nodes may come and go in a loop over it. */
  get children(): readonly Node[] {
    return this.childList;
  }
  /** The place among the parent's children. */
  get siblingIndex(): number {
    return this.parentNode ? this.parentNode.childList.indexOf(this) : 0;
  }
  set siblingIndex(index: number) {
    this.parentNode?.insertChild(this, index);
  }

  addChild(child: Node) {
    this.insertChild(child, this.childList.length);
  }

  /** Puts a child at a place, counted without the child itself; too large means last. Its local values stay. */
  insertChild(child: Node, index: number) {
    if (child.life.destroyed) return;
    for (let n: Node | undefined = this; n; n = n.parentNode)
      if (n === child) throw new Error(`"${child.name}" can't go below itself`);
    const before = child.parentNode;
    if (before) before.unlink(child);
    child.parentNode = this;
    const list = this.childList.slice();
    list.splice(clamp(index, 0, list.length), 0, child);
    this.childList = list;
    this.touch(Change.children);
    if (before !== this) moved(child);
  }

  /** Takes the node out of its parent; nothing is destroyed, it can be attached again. */
  detach() {
    if (!this.parentNode) return;
    this.parentNode.unlink(this);
    this.parentNode = undefined;
    moved(this);
  }
  destroyChildren() {
    for (const child of this.childList) child.destroy();
  }

  private unlink(child: Node) {
    const list = this.childList.slice();
    list.splice(list.indexOf(child), 1);
    this.childList = list;
    this.touch(Change.children);
  }

  /** The first child of that name. */
  child(name: string): Node | undefined {
    return this.childList.find((c) => c.name === name);
  }
  /** Follows a path of names: "header/title". */
  find(path: string): Node | undefined {
    let node: Node | undefined = this;
    for (const name of path.split('/')) node = node?.child(name);
    return node;
  }

  // ---- components ----

  get components(): readonly Component[] {
    return this.componentList;
  }
  /** The first component of that class or a subclass. */
  component<T extends Component>(type: ComponentClass<T>): T | undefined {
    for (const c of this.componentList) if (c instanceof type) return c as T;
    return undefined;
  }
  /** All of a class here and below: own node first, parents before children, inactive ones too. */
  componentsBelow<T extends Component>(type: ComponentClass<T>, found: T[] = []): T[] {
    for (const c of this.componentList) if (c instanceof type) found.push(c as T);
    for (const child of this.childList) child.componentsBelow(type, found);
    return found;
  }
  /** The first of a class here or below. */
  componentBelow<T extends Component>(type: ComponentClass<T>): T | undefined {
    let found = this.component(type);
    for (let i = 0; !found && i < this.childList.length; i++) found = this.childList[i].componentBelow(type);
    return found;
  }
  /** Adds a component, those that it requires first. On an active node it is loaded and enabled inside the call. */
  addComponent<T extends Component>(type: new () => T): T {
    for (const required of (type as unknown as typeof Component).requires) {
      if (!this.component(required)) this.addComponent(required);
    }
    const component = new type();
    this.componentList.push(component);
    // Some draw without being told anything: masks.
    this.touch(Change.look);
    attachComponent(this, component);
    return component;
  }

  // ---- events ----

  /** Capture handlers hear input on its way from the root to the target, the others on its way back. */
  override on(name: EventName, handler: Handler, owner?: unknown, capture = false) {
    if (!capture) return super.on(name, handler, owner);
    this.capturing ??= new CaptureListeners();
    this.capturing.on(name, handler, owner);
  }
  override off(name: EventName, handler: Handler, owner?: unknown, capture = false) {
    if (!capture) return super.off(name, handler, owner);
    this.capturing?.off(name, handler, owner);
  }
  override removeAll(owner: unknown) {
    super.removeAll(owner);
    this.capturing?.removeAll(owner);
  }
  override dropListeners() {
    super.dropListeners();
    this.capturing?.dropListeners();
  }
  /** Whether anybody listens, in either phase. */
  listens(name: EventName): boolean {
    return this.has(name) || !!this.capturing?.has(name);
  }
  /** Delivers an input event to one phase of this node, until a handler has stopped it. */
  deliver(name: EventName, capture: boolean, stopped: () => boolean, event: unknown) {
    if (!capture) this.emitUntil(name, stopped, [event]);
    else this.capturing?.emitStoppable(name, stopped, event);
  }

  // ---- changes ----

  /** Calls back at each of these changes until the returned function is called. */
  watch(changes: number, callback: (changes: number) => void): () => void {
    const watcher = { changes, callback };
    this.watchers = [...(this.watchers ?? []), watcher];
    return () => {
      this.watchers = this.watchers?.filter((w) => w !== watcher);
      if (!this.watchers?.length) this.watchers = undefined;
    };
  }
  /** Notes what changed, for the renderer, for watchers and for whoever is laid out by it. */
  touch(changes: number) {
    markChanged(this, changes);
    if (this.watchers) for (const w of this.watchers) if (w.changes & changes) w.callback(changes);
    const parent = this.parentNode;
    if (parent?.watchers && changes & (Change.size | Change.shown)) parent.touch(Change.childSize);
    if (parent?.watchers && changes & Change.turn) parent.touch(Change.childTurn);
    if (changes & Change.size) for (const child of this.childList) if (child.watchers) child.touch(Change.parentSize);
  }
}

class CaptureListeners extends Emitter {
  emitStoppable(name: EventName, stopped: () => boolean, event: unknown) {
    this.emitUntil(name, stopped, [event]);
  }
}
