import type { Component, Picture } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

/** Gives a view one of the pictures of this window, as soon as it is loaded. */
export function loadArt(view: Component & { picture?: Picture }, name: number) {
  GameCore.res.load(`guidescene/createrole/${name}`, 'picture', (_, picture) => {
    if (view.isValid) view.picture = picture;
  });
}
