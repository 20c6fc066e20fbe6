import { device, type Node, type Point, Sprite, tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';

const LINE = 'resruntime/animate/UI/heroCollection/herocollection_line';
const EASINGS = ['sineIn', 'sineOut', 'sineInOut', 'sineOutIn'] as const;
/** What a line takes to grow; the next of a chain begins as much later. */
export const LINE_SECONDS = 0.3;

/** Joins two points of a node by a line that grows from the first; `index` is its place among the node's children. */
export function growLine(parent: Node, from: Point, to: Point, index: number, delay = 0, color?: number) {
  GameCore.res.load(LINE, 'prefab', (_, prefab) => {
    if (!prefab || !parent.isValid) return;
    const line = prefab.instantiate();
    const sprite = line.component(Sprite);
    if (sprite && color !== undefined) sprite.tint = color;
    const [x, y] = [to.x - from.x, to.y - from.y];
    parent.insertChild(line, index);
    line.setPosition(from.x, from.y);
    line.angle = (Math.atan2(y, x) * 180) / Math.PI;
    line.setScale(0);
    const scale = Math.hypot(x, y) / line.width;
    const easing = EASINGS[Math.floor(device.random() * EASINGS.length)];
    tween(line).delay(delay).to(LINE_SECONDS, { scaleX: scale, scaleY: scale }, { easing }).start();
  });
}
