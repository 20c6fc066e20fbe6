import { Component, Fog, type Point, type Tween, tween } from '#engine';

const FIRST_RANGE = 100;
const SECONDS = 0.3;

/** The light in the fog of a zone: it follows the entrance, and only widens. */
export class FogCtrl extends Component {
  static override readonly requires = [Fog];

  /** What is lit; while the light widens, `shown` is still on its way there. */
  private _range = FIRST_RANGE;
  private shown = FIRST_RANGE;
  private _pos: Point = { x: 0, y: 0 };
  private widening: Tween<object> | undefined;

  get range(): number {
    return this._range;
  }

  /** For another zone: the light begins anew. */
  reset() {
    this.widening?.stop();
    this._range = this.shown = FIRST_RANGE;
    this.draw();
  }
  /** A smaller range changes nothing. */
  widenTo(range: number) {
    if (range <= this._range) return;
    const [from, way] = [this.shown, range - this.shown];
    this._range = range;
    this.widening?.stop();
    const onStep = (t: number) => {
      this.shown = from + way * t;
      this.draw();
    };
    this.widening = tween(this.node).to(SECONDS, {}, { easing: 'sineOut', onStep }).start();
  }
  /** In the screen's design space. */
  moveTo(pos: Point) {
    this._pos = this.node.toLocal(pos);
    this.draw();
  }

  private draw() {
    this.node.component(Fog)?.setHole(this._pos, this.shown);
  }
}
