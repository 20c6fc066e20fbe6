import { log } from '#engine';

/**
 * What finished code already calls for, and nobody has built yet. Who builds one takes its line out; the compiler then
 * names the places that wait for it. Windows aren't listed here: those that lack a prefab are missing.
 */
export const NOT_BUILT = {
  workshopDesigns: "the workshop's list of designs",
} as const;

const told = new Set<string>();

/** Stands where something is missing, and says so in the log, once a run. */
export function notBuilt(what: keyof typeof NOT_BUILT) {
  if (!told.has(what)) log.warn(`not built yet: ${NOT_BUILT[what]}`);
  told.add(what);
}
