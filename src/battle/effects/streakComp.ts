import { Component, device, type Point, tween } from '#engine';

/** How far up and to the right a curve's control points lie at most. */
const PULL = 30;

type Path = (share: number) => Point;

const straight =
  (start: Point, end: Point): Path =>
  (u) => ({ x: start.x + (end.x - start.x) * u, y: start.y + (end.y - start.y) * u });

function curved(start: Point, end: Point): Path {
  const [x, y] = (['x', 'y'] as const).map((axis) => {
    const [from, to] = [start[axis], end[axis]];
    const control = () => from + device.random() * Math.min(to - from, PULL);
    const [first, second] = [control(), control()];
    return (u: number, v = 1 - u) => v ** 3 * from + 3 * v * v * u * first + 3 * v * u * u * second + u ** 3 * to;
  });
  return (u) => ({ x: x(u), y: y(u) });
}

/** Flies the trail that it is on. */
export class StreakComp extends Component {
  /** With `hasHead` the child "head", which points up, is turned into the direction of the flight. */
  startTween(
    start: Point,
    end: Point,
    seconds: number,
    delay: number,
    arrived: () => void,
    hasHead = false,
    isCurved = true,
  ) {
    const { node } = this;
    const path = (isCurved ? curved : straight)(start, end);
    const moveTo = ({ x, y }: Point) => node.setPosition(x, y);
    moveTo(start);
    const head = hasHead && node.child('head');
    if (head) {
      head.angle = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI - 90;
      head.active = true;
    }
    tween(node)
      .delay(delay)
      .to(seconds, {}, { easing: 'smooth', onStep: (share) => moveTo(path(share)) })
      .call(arrived)
      .start();
  }
}
