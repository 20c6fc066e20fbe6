import { guarded, reportError } from '../core/log.ts';
import { endOwner } from '../core/ownership.ts';
import type { Component } from './component.ts';
import type { Node } from './node.ts';

type Step = 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy';

const run = (component: Component, step: Step) => {
  const fn = component[step];
  if (fn) guarded(`${component.constructor.name}.${step}`, fn, component);
};

// ---- becoming active and ceasing to be ----

let activations = 0;
let loadedCallbacks: (() => void)[] = [];

/** Calls back when the running activation has loaded everything, before `onEnable`: places and sizes are settled there. */
export const whenLoaded = (callback: () => void) => void loadedCallbacks.push(callback);

function runLoadedCallbacks() {
  while (loadedCallbacks.length) {
    const callbacks = loadedCallbacks;
    loadedCallbacks = [];
    for (const callback of callbacks) guarded('layout', callback, undefined);
  }
}

/** The node at the top of everything that runs. */
export function activateRoot(root: Node) {
  activate(root);
}

/** `active` has become true. */
export function entered(node: Node) {
  if (node.parent?.life.active && !node.life.active) activate(node);
}

/** `active` has become false. */
export function left(node: Node) {
  if (node.life.active) deactivate(node);
}

/** The node has another parent, or none. */
export function moved(node: Node) {
  const active = node.active && !!node.parent?.life.active;
  if (active === node.life.active) {
    // Between two active parents no life step runs; only the order of what is to come depends on the place.
    if (active) {
      updatersInOrder = false;
      if (node.life.startsBelow) noteStartBelow(node);
    }
  } else if (active) activate(node);
  else deactivate(node);
}

function activate(node: Node) {
  activations++;
  updatersInOrder = false;
  // The line is fixed before the first step runs: whatever is moved, added or shown meanwhile finds its place by itself.
  const line = mark(node, true);
  for (const c of line) if (c.node.life.active) loadComponent(c);
  runLoadedCallbacks();
  for (const c of line) enableComponent(c);
  activations--;
  if (!activations) runLoadedCallbacks();
}

function deactivate(node: Node) {
  for (const c of mark(node, false)) if (!c.node.life.active) disableComponent(c);
}

/** Says of a node and all below it whether they run. Answers their components: parents before children, siblings in order. */
function mark(node: Node, active: boolean, found: Component[] = []): readonly Component[] {
  node.life.active = active;
  node.life.startsBelow = false;
  found.push(...node.components);
  for (const child of node.children) if (child.active) mark(child, active, found);
  return found;
}

function loadComponent(c: Component) {
  if (c.life.loaded || c.life.over) return;
  c.life.loaded = true;
  run(c, 'onLoad');
}

function enableComponent(c: Component) {
  if (!c.node.life.active || !c.life.loaded || c.life.over || !c.enabled) return;
  if (!c.life.started) noteStartBelow(c.node);
  if (c.life.active) return;
  c.life.active = true;
  if (c.update) {
    updaters.push(c);
    updatersInOrder = false;
  }
  run(c, 'onEnable');
}

function disableComponent(c: Component) {
  if (!c.life.active) return;
  c.life.active = false;
  updatersInOrder = false;
  run(c, 'onDisable');
}

/** `enabled` has changed. */
export function changeEnabled(c: Component) {
  if (!c.enabled) disableComponent(c);
  else if (c.node) enableComponent(c);
}

/** A new component joins its node. */
export function attachComponent(node: Node, c: Component) {
  (c as { node: Node }).node = node;
  if (!node.life.active) return;
  loadComponent(c);
  runLoadedCallbacks();
  enableComponent(c);
}

// ---- start and update ----

function noteStartBelow(node: Node) {
  node.life.startsBelow = true;
  for (let n = node.parent; n && !n.life.startsBelow; n = n.parent) n.life.startsBelow = true;
}

/** Children before parents, siblings in order; what becomes active meanwhile starts too. */
export function runStarts(node: Node) {
  while (node.life.startsBelow) {
    node.life.startsBelow = false;
    for (const child of node.children) if (child.life.startsBelow && child.life.active) runStarts(child);
    if (node.life.startsBelow) continue;
    for (const c of [...node.components]) {
      if (c.life.started || !c.life.active) continue;
      c.life.started = true;
      run(c, 'start');
    }
  }
}

let updaters: Component[] = [];
let updatersInOrder = true;

export const depth = (node: Node) => {
  let d = 0;
  for (let n = node.parent; n; n = n.parent) d++;
  return d;
};

/** Parents before children. */
export function runUpdates(seconds: number) {
  if (!updatersInOrder) {
    const ranked = [...new Set(updaters)].filter((c) => c.life.active).map((c) => ({ c, depth: depth(c.node) }));
    updaters = ranked.sort((a, b) => a.depth - b.depth).map((r) => r.c);
    updatersInOrder = true;
  }
  // Whoever joins or leaves meanwhile puts a new list in place next time; this one stays whole.
  const list = updaters;
  const count = list.length;
  for (let i = 0; i < count; i++) {
    const c = list[i];
    if (!c.life.active || !c.life.started) continue;
    try {
      c.update?.(seconds);
    } catch (error) {
      // Sixty times a second the same complaint would drown the log.
      if (String(error) !== c.life.complaint) reportError(`${c.constructor.name}.update`, error);
      c.life.complaint = String(error);
    }
  }
}

// ---- the end ----

let dying: Node[] = [];

/** Out of the tree at once; `onDestroy` waits for `finishDestroyed`. */
export function destroyNode(node: Node) {
  if (node.life.destroyed) return;
  node.life.destroyed = true;
  node.detach();
  if (node.life.active) left(node);
  endBelow(node);
  dying.push(node);
}

function endBelow(node: Node) {
  for (const c of node.components) {
    c.life.over = true;
    endOwner(c);
  }
  endOwner(node);
  for (const child of node.children) endBelow(child);
}

/** `onDestroy` of all that was destroyed, parents before children, each while its subtree is whole. */
export function finishDestroyed() {
  for (let i = 0; i < dying.length; i++) {
    const node = dying[i];
    sayGoodbye(node);
    endBelow(node);
    invalidate(node);
  }
  dying = [];
}

function sayGoodbye(node: Node) {
  for (const c of node.components) {
    if (!c.life.loaded) continue;
    // Another one's goodbye may destroy this node once more.
    c.life.loaded = false;
    run(c, 'onDestroy');
  }
  for (const child of node.children) sayGoodbye(child);
}

function invalidate(node: Node) {
  node.life.valid = false;
  node.dropListeners();
  for (const child of node.children) invalidate(child);
}
