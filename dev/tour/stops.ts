import type { WindowTypes } from '#src/ui/window/windowTypes.ts';

/**
 * How a window opens with something in it. A text names what a player taps on his way from the scene, each time the
 * first of that name in the window on top: "备战 > edit". A function gives what the opener hands over: for a window that
 * only time, chance or another player brings.
 */
type Stop<Path extends keyof WindowTypes> = string | (() => Parameters<WindowTypes[Path]['show']>);

/** Windows that open from one scene, in the order of the visit. */
export type Stops = { readonly [Path in keyof WindowTypes]?: Stop<Path> };

/** For a window that is handed nothing. */
export const nothing = (): [] => [];
