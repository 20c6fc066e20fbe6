/** Something that an owner began and that must end with it: subscriptions, timers, motion. */
export type Held = { release(owner: object): void };

const heldBy = new WeakMap<object, Set<Held>>();

export function hold(owner: object, held: Held) {
  const all = heldBy.get(owner);
  if (all) all.add(held);
  else heldBy.set(owner, new Set([held]));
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
