import { type Sprite, tween } from '#engine';

/** Burns a picture away. Those that are lit in the same step burn in step. */
export function burnAway(sprite: Sprite, seconds: number, done?: () => void) {
  sprite.tint = 0xffffff;
  sprite.burns = true;
  tween(sprite)
    .delay(0.016)
    .to(seconds, { red: 0 })
    .call(() => done?.())
    .start();
}
