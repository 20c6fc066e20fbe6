/** Creates what lives for the whole run, in its order; the same in the game, on development pages and in tests. */
export function startServices() {}
