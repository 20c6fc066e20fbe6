/**
 * An empty class, with no members of its own.
 */
export class ViewUtil {}
