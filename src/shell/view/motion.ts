import { type Handler, type Node, type Point, type Tween, tween } from '#engine';
import { HandlerData } from '../handlerData.ts';
import { calculate2BezierControlPoint, calculateASpaceToBSpacePos } from './geometry.ts';
import { PrefabFactories } from './prefabFactories.ts';

/** Where the node stood, so that whoever stops the shake can put it back. */
export type Shake = { posx: number; posy: number; _tween: Tween<Node> };

const PULSE_SECONDS = 0.15;
const FLIGHT_SECONDS = 0.5;
const ORIGIN = { x: 0, y: 0 };

const calling = (done: Handler | undefined, owner: unknown, args?: readonly unknown[]) => () =>
  done && new HandlerData(done, owner, args).run();

/** From invisible to opaque. The scale is left alone unless the two differ. */
export function fadeIn(
  node: Node,
  delay = 0,
  seconds = 0.3,
  fromScale = 1,
  toScale = 1,
  done?: Handler,
  owner?: unknown,
  args?: readonly unknown[],
): Tween<Node> {
  const grows = fromScale !== toScale;
  node.opacity = 0;
  if (grows) node.setScale(fromScale);
  return tween(node)
    .delay(delay)
    .to(seconds, { opacity: 255, ...(grows && { scaleX: toScale, scaleY: toScale }) })
    .call(calling(done, owner, args))
    .start();
}

/** The node stays where it is, invisible. */
export function fadeOut(node: Node, delay = 0, seconds = 0.3, toScale = 1, done?: Handler, owner?: unknown) {
  const fromScale = node.scaleX;
  return tween(node)
    .delay(delay)
    .to(seconds, { opacity: 0 }, { onStep: (t) => node.setScale(fromScale + (toScale - fromScale) * t) })
    .call(calling(done, owner))
    .start();
}

/** A banner: slides in from the left, rests in the middle and slides out to the right. */
export function tweenFadeInOut(
  node: Node,
  distance: number,
  holdSeconds = 1,
  done?: Handler,
  owner?: unknown,
  y = 0,
  slideSeconds = 0.15,
): Tween<Node> {
  node.opacity = 0;
  node.setPosition(-distance, y);
  return tween(node)
    .to(slideSeconds, { x: 0, y, opacity: 255 })
    .delay(holdSeconds)
    .to(slideSeconds, { x: distance, y, opacity: 0 })
    .call(calling(done, owner))
    .start();
}

/** A pulse: to one scale, then to the other. */
export const tweenScale = (node: Node, first: number, second: number): Tween<Node> =>
  tween(node)
    .to(PULSE_SECONDS, { scaleX: first, scaleY: first })
    .to(PULSE_SECONDS, { scaleX: second, scaleY: second })
    .start();

/** Each round ends where the node stood. With 0 rounds it shakes until it is stopped. */
export function tweenShake(node: Node, amplitude = 0.5, stepSeconds = 0.03, rounds = 0): Shake {
  const { x, y } = node;
  const far = 1 + amplitude;
  const shake = tween(node)
    .to(stepSeconds, { x: x + far, y: y + far })
    .to(stepSeconds, { x: x + far, y: y - far })
    .to(stepSeconds, { x: x - far, y: y + far })
    .to(stepSeconds, { x: x - far, y: y - far })
    .to(stepSeconds, { x: x + amplitude, y: y + amplitude })
    .to(stepSeconds, { x, y });
  return { posx: x, posy: y, _tween: (rounds > 0 ? shake.repeat(rounds) : shake.repeatForever()).start() };
}

/** Will move a node in a bow from where it is now to a place in its parent. */
export function flyInBow(node: Node, end: Point, seconds: number): Tween<Node> {
  const start = { x: node.x, y: node.y };
  const control = calculate2BezierControlPoint(start, end);
  const along = (t: number, axis: 'x' | 'y') =>
    (1 - t) ** 2 * start[axis] + 2 * t * (1 - t) * control[axis] + t * t * end[axis];
  return tween(node).to(
    seconds,
    {},
    { easing: 'smooth', onStep: (t) => node.setPosition(along(t, 'x'), along(t, 'y')) },
  );
}

/** A trail of light flies in a bow from the parent's origin to the target, and is gone. */
export function flyFunction(parent: Node, target: Node, arrived?: () => void, secondTrail = false) {
  const trail = PrefabFactories.createPrefabNode(`base/animate/funOpen/${secondTrail ? 'tuowei' : 'tuowei02'}`);
  if (!trail) return arrived?.();
  parent.addChild(trail);
  flyInBow(trail, calculateASpaceToBSpacePos(target, parent, ORIGIN), FLIGHT_SECONDS)
    .call(() => arrived?.())
    .call(() => trail.destroy())
    .start();
}
