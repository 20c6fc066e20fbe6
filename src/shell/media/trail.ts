import { Change, Component, Node, type Picture, type Point, Sprite } from '#engine';

/** For so many steps a place stays part of the trail. */
const LENGTH = 16;
/** Each piece is so much longer than its way, so that soft ones melt into a band. */
const OVERLAP = 3;

/** A band behind a moving node, which catches up while the node rests. */
export class Trail extends Component {
  /** A soft spot. */
  picture!: Picture;
  tint = 0xffffff;
  thickness = 40;

  /** Where the node has been in its parent, the latest place first. */
  private places: Point[] = [];
  private pieces: Node[] = [];

  override onLoad() {
    this.pieces = Array.from({ length: LENGTH }, (_, age) => this.addPiece(age));
    // Motion comes after `update`, and would carry the pieces along.
    this.node.watch(Change.position, () => this.layOut());
  }
  override onDisable() {
    this.places = [];
  }
  override update() {
    this.places = [{ x: this.node.x, y: this.node.y }, ...this.places.slice(0, LENGTH - 1)];
    this.layOut();
  }

  private addPiece(age: number): Node {
    const piece = new Node('piece');
    const left = 1 - age / LENGTH;
    Object.assign(piece.addComponent(Sprite), { picture: this.picture, tint: this.tint });
    Object.assign(piece, { height: this.thickness * left, opacity: 255 * left, active: false });
    this.node.insertChild(piece, 0);
    return piece;
  }

  private layOut() {
    const { node, places } = this;
    for (const [age, piece] of this.pieces.entries()) {
      const [to, from] = [age ? places[age - 1] : node, places[age]];
      piece.active = !!from && (from.x !== to.x || from.y !== to.y);
      if (!piece.active) continue;
      const [dx, dy] = [to.x - from.x, to.y - from.y];
      piece.setPosition(from.x - node.x, from.y - node.y);
      piece.angle = (Math.atan2(dy, dx) * 180) / Math.PI;
      piece.width = Math.hypot(dx, dy) * OVERLAP + piece.height;
    }
  }
}
