import { type Sprite, tween } from '#engine';

const SECONDS = 0.36;

/** Melts a picture away, so that what lies behind it is seen. In the end it is whole again, for the next one. */
export function dissolve(sprite: Sprite, done: () => void) {
  sprite.dissolves = true;
  tween(sprite)
    .to(SECONDS, { red: 0 })
    .call(() => {
      done();
      sprite.dissolves = false;
      sprite.red = 255;
    })
    .start();
}
