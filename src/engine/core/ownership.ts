/** Something that an owner began and that must end with it: subscriptions, timers, motion. */
export type Held = { release(owner: object): void };

const heldBy = new WeakMap<object, Set<Held>>();
const ended = new WeakSet<object>();

/** Ties something to its owner; false if the owner has ended, and then nothing may begin. */
export function hold(owner: object, held: Held): boolean {
  if (ended.has(owner)) return false;
  const all = heldBy.get(owner);
  if (all) all.add(held);
  else heldBy.set(owner, new Set([held]));
  return true;
}

/** What was held has ended by itself. */
export const letGo = (owner: object, held: Held) => void heldBy.get(owner)?.delete(held);

/** Ends all that an owner began, wherever. */
export function releaseOwner(owner: object) {
  const all = heldBy.get(owner);
  if (!all) return;
  heldBy.delete(owner);
  for (const held of all) held.release(owner);
}

/** Ends all that an owner began, and all that it would still begin: an answer may come after its destruction. */
export function endOwner(owner: object) {
  ended.add(owner);
  releaseOwner(owner);
}

export const hasEnded = (owner: object): boolean => ended.has(owner);
