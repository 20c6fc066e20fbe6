import { Component, device, Node, type Picture, type Point, tween } from '#engine';
import { lineCutPolygon, type Polygon } from './helper.ts';
import { SplitRender } from './splitRender.ts';

/** So many across, and so many down. */
const CUTS = 10;
/** Cuts begin and end so far outside the picture. */
const MARGIN = 10;
const FLIGHT_SECONDS = 0.4;
const REACH = 500;
/** From this share of the flight on the pieces vanish. */
const SHRINKS_FROM = 0.8;

const within = (length: number) => device.random() * length - length / 2;

/** Cuts a picture into pieces that fly apart. It begins when it starts. */
export class ToolsSplit extends Component {
  /** Its children are the pieces. */
  rootNode: Node | undefined;
  spriteFrame: Picture | undefined;
  /** Called when the pieces have flown, unless they are cleared before. */
  cb: (() => void) | undefined;
  textures: SplitRender[] = [];

  private wasCleared = false;

  static getPolygonCenter(polygon: Polygon): Point {
    const average = (axis: 'x' | 'y') => polygon.reduce((sum, point) => sum + point[axis], 0) / polygon.length;
    return { x: average('x'), y: average('y') };
  }

  override start() {
    if (!this.wasCleared) this.init();
  }

  init() {
    this.addPiece();
    if (!this.spriteFrame) return;
    const { width, height } = this.spriteFrame;
    const [x, y] = [width / 2 + MARGIN, height / 2 + MARGIN];
    for (let i = 0; i < CUTS; i++) this.cut({ x: -x, y: within(height) }, { x, y: within(height) });
    for (let i = 0; i < CUTS; i++) this.cut({ x: within(width), y: -y }, { x: within(width), y });
    for (const piece of this.textures) this.fly(piece, piece === this.textures.at(-1));
  }

  /** Shatters once more. */
  reset() {
    this.clear();
    this.init();
  }

  clear() {
    this.wasCleared = true;
    this.rootNode?.destroyChildren();
    this.textures = [];
  }

  private addPiece(): SplitRender {
    const node = new Node('piece');
    const piece = node.addComponent(SplitRender);
    piece.spriteFrame = this.spriteFrame;
    this.rootNode?.addChild(node);
    this.textures.push(piece);
    return piece;
  }

  private cut(from: Point, to: Point) {
    for (const piece of this.textures.toReversed()) {
      const [kept, ...others] = lineCutPolygon(from, to, piece.polygon);
      if (kept) piece.polygon = kept;
      for (const polygon of others) this.addPiece().polygon = polygon;
    }
  }

  private fly({ node, polygon }: SplitRender, isLast: boolean) {
    const { x, y } = ToolsSplit.getPolygonCenter(polygon);
    const length = Math.hypot(x, y) || 1;
    const way = { x: (x / length) * device.random() * REACH, y: (y / length) * device.random() * REACH };
    const shrink = (share: number) => share > SHRINKS_FROM && node.setScale(1 - share);
    const flight = tween(node, this).by(FLIGHT_SECONDS, way, { easing: 'sineIn', onStep: shrink });
    if (isLast) flight.call(() => this.finish());
    flight.start();
  }

  private finish() {
    this.clear();
    this.cb?.();
  }
}
