import { assets, Component, Node, Sprite, stopTweensOf, tween } from '#engine';

const FADE_SECONDS = 0.3;
/** A star lands from so large, and leaves growing to it. */
const FAR_SCALE = 2;

/** The stars of one rank, on the lower arc of a circle. Its node emits "starTweenComplete" when a change has ended. */
export class LadderStars extends Component {
  container!: Node;
  radius = 0;
  /** Degrees between two slots. */
  perAngle = 24;
  starSize = 30;

  /** The empty slots and the lit stars, from left to right. */
  private maxStars: Node[] = [];
  private readonly currentStars: Node[] = [];
  /** Stars that are fading out. */
  private readonly _needRemoveNode: Node[] = [];

  get maxCount(): number {
    return this.maxStars.length;
  }
  /** Lit stars stay where they are. */
  set maxCount(count: number) {
    this.stopFades();
    for (const slot of this.maxStars) remove(slot);
    this.maxStars = Array.from({ length: count }, (_, index) => {
      const angle = (this.perAngle * (index - (count - 1) / 2) * Math.PI) / 180;
      const slot = this.createStar('bg_start', this.radius * Math.sin(angle), -this.radius * Math.cos(angle));
      this.container.insertChild(slot, index);
      return slot;
    });
  }

  get count(): number {
    return this.currentStars.length;
  }
  set count(count: number) {
    this.stopFades();
    for (const star of this.currentStars.splice(0)) remove(star);
    for (const slot of this.maxStars.slice(0, count)) this.light(slot);
  }

  /** Stars come from the left, or go from the right, one after the other. */
  updateCurrentCount(count: number) {
    this.stopFades();
    const coming = this.maxStars.slice(this.count, count).map((slot) => this.light(slot));
    const going = this.currentStars.splice(count).reverse();
    this._needRemoveNode.push(...going);
    for (const star of coming) Object.assign(star, { opacity: 0, scaleX: FAR_SCALE, scaleY: FAR_SCALE });
    this.fade(coming, 255, 1);
    this.fade(going, 0, FAR_SCALE);
  }

  private fade(stars: Node[], opacity: number, scale: number) {
    for (const [index, star] of stars.entries())
      tween(star)
        .delay(FADE_SECONDS * index)
        .to(FADE_SECONDS, { opacity, scaleX: scale, scaleY: scale })
        .call(() => {
          if (!opacity) remove(star);
          if (star === stars.at(-1)) this.node.emit('starTweenComplete');
        })
        .start();
  }

  /** A star that was on its way in is fully lit, one on its way out is gone. */
  private stopFades() {
    for (const star of this._needRemoveNode.splice(0)) remove(star);
    for (const star of this.currentStars) {
      stopTweensOf(star);
      star.opacity = 255;
      star.setScale(1);
    }
  }

  private light({ x, y }: Node): Node {
    const star = this.createStar('start', x, y);
    this.container.addChild(star);
    this.currentStars.push(star);
    return star;
  }

  private createStar(picture: string, x: number, y: number): Node {
    const star = new Node(picture);
    star.addComponent(Sprite).picture = assets.get(`popup/ladder/${picture}`, 'picture');
    star.setSize(this.starSize, this.starSize);
    star.setPosition(x, y);
    return star;
  }
}

function remove(star: Node) {
  star.active = false;
  star.destroy();
}
