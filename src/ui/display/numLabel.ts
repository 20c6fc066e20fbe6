import { Component, getBundle, Node, Sprite } from '#engine';
import { StringUtils } from '#src/shell/stringUtils.ts';

/** A number made of pictures, one for each character. */
export class NumLabel extends Component {
  static readonly WHITE = 'w';
  static readonly GREEN = 'g';
  static readonly RED = 'r';

  /** Numbers of one digit get a zero in front. */
  showZero = false;
  /** Path of a character's picture: {0} is the colour's key, {1} the character. */
  resPath = 'battle/hero/{0}_{1}';
  bundleName = '';
  /** How wide one character is drawn. */
  originfontW = 19;

  private spacing = -2;
  private color = NumLabel.WHITE;
  private shown: number | undefined;
  private digits: Node[] = [];

  get num(): number | undefined {
    return this.shown;
  }
  set num(value: number | undefined) {
    if (value === this.shown) return;
    this.shown = value;
    this.redrawSoon();
  }
  set numColor(key: string) {
    if (key === this.color) return;
    this.color = key;
    this.redrawSoon();
  }

  /** Which pictures to use; comes before the first number. */
  setOriginData(pattern: string, digitWidth = 0, bundle = '') {
    this.resPath = pattern;
    if (digitWidth) this.originfontW = digitWidth;
    this.bundleName = bundle;
  }
  /** Scales the label so that a character is so wide. */
  init(shownWidth: number, spacing = -2, colorKey = '') {
    if (shownWidth > 0) this.node.setScale(shownWidth / this.originfontW);
    if (colorKey) this.color = colorKey;
    this.spacing = spacing;
  }

  override onLoad() {
    this.redraw();
  }
  private redrawSoon() {
    // The same callback again counts once: however often the number changes, it is drawn once a step.
    if (this.life.loaded) this.scheduleOnce(this.redraw);
  }
  private redraw() {
    for (const digit of this.digits) digit.destroy();
    const text = this.shown === undefined || Number.isNaN(this.shown) ? '' : String(this.shown);
    const characters = [...(this.showZero && text.length === 1 ? `0${text}` : text)];
    const pitch = this.originfontW + this.spacing;
    const first = this.node.anchorX === 0.5 ? Math.floor((-(characters.length - 1) * pitch) / 2) : 0;
    this.digits = characters.map((character, i) => {
      const digit = new Node(character);
      digit.x = first + pitch * i;
      const sprite = digit.addComponent(Sprite);
      sprite.sizeMode = 'own';
      sprite.picture = getBundle(this.bundleName)?.get(
        StringUtils.Format(this.resPath, this.color, character),
        'picture',
      );
      this.node.addChild(digit);
      return digit;
    });
  }
}
