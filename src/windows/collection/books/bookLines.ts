import { device, type Node, type Point, tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

const LINE = 'resruntime/animate/UI/heroCollection/herocollection_line';
const EASINGS = ['sineIn', 'sineOut', 'sineInOut', 'sineOutIn'] as const;
const SECONDS = 0.3;

/** Joins points behind all else in `sky`, one line after the other. */
export function joinStars(sky: Node, points: readonly Point[]) {
  if (points.length < 2) return;
  GameCore.res.load(LINE, 'prefab', (_, prefab) => {
    if (!prefab || !sky.isValid) return;
    for (const [i, to] of points.slice(1).entries()) {
      const line = prefab.instantiate();
      const from = points[i];
      const [x, y] = [to.x - from.x, to.y - from.y];
      sky.addChild(line);
      line.siblingIndex = 0;
      line.setPosition(from.x, from.y);
      line.angle = (Math.atan2(y, x) * 180) / Math.PI;
      line.setScale(0);
      const scale = Math.hypot(x, y) / line.width;
      const easing = EASINGS[Math.floor(device.random() * EASINGS.length)];
      tween(line)
        .delay(SECONDS * i)
        .to(SECONDS, { scaleX: scale, scaleY: scale }, { easing })
        .start();
    }
  });
}
