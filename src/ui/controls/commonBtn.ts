import { assets, Button, type InputEvent, type Label, type Picture, parseColor, Sprite } from '#engine';
import { type ButtonStyle, GameStyles } from '#src/data/config/gameStyles.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';

/** A second tap within this time belongs to the first. */
export const DOUBLE_TAP_SECONDS = 0.3;

/** The game's button: it sounds, may carry a word, and is grey with its word while it can't be used. */
export class CommonBtn extends Button {
  label: Label | undefined;
  isPlayClick = true;
  /** When loaded, the button takes the size of its picture and its word turns white. */
  originSizeMode = true;

  /** What the owner has said last, which holds again after a rest. */
  private mayBeUsed = true;
  private isResting = false;
  /** While the word is grey: the colour that it gets back. */
  private ownColor: number | undefined;
  /** How far the present style has moved the word. */
  private shift = { x: 0, y: 0 };

  override get interactable(): boolean {
    return super.interactable;
  }
  override set interactable(value: boolean) {
    this.mayBeUsed = value;
    super.interactable = value && !this.isResting;
    this.greyLabel();
  }
  /** Can't be used for so long, or until a double tap is over. */
  rest(seconds = DOUBLE_TAP_SECONDS) {
    const turn = (isResting: boolean) => {
      this.isResting = isResting;
      this.interactable = this.mayBeUsed;
    };
    turn(true);
    this.scheduleOnce(() => turn(false), seconds);
  }
  set enableGrayScale(value: boolean) {
    this.greys = value;
  }
  set labelstring(text: string) {
    if (this.label) this.label.text = text;
    this.enlargeLabel();
  }
  /** "#rrggbb"; shows at once, also on a grey button. */
  set labelColor(text: string) {
    this.paintLabel(parseColor(text));
  }
  set labelSize(size: number) {
    if (this.label) this.label.size = size;
  }
  set labelActive(isShown: boolean) {
    if (this.label) this.label.node.active = isShown;
  }
  set normalSpriteFrame(picture: Picture | undefined) {
    if (this.ground) this.ground.picture = picture;
    this.normal = picture;
  }

  /** Takes on one of the looks of `GameStyles`. */
  init(style: ButtonStyle) {
    this.enableGrayScale = style.grayScale;
    this.normalSpriteFrame = assets.get(style.normal, 'picture');
    if (style.disabled) this.disabled = assets.get(style.disabled, 'picture');
    this.labelActive = style.enableLabel;

    const { label } = this;
    if (!label) return;
    if (style.enableLabel) {
      this.paintLabel(style.labelColor);
      label.size = style.fontSize;
      label.underline = !!style.isUnderline;
      label.bold = !!style.isBold;
      // The words of all styles are light, and so are some of their pictures.
      label.outline = 1.5;
    }
    const { labelOffsetX: x = 0, labelOffsetY: y = 0 } = style;
    label.node.setPosition(label.node.x + x - this.shift.x, label.node.y + y - this.shift.y);
    this.shift = { x, y };
    this.enlargeLabel();
  }

  override onLoad() {
    super.onLoad();
    if (this.originSizeMode && this.ground) {
      this.ground.sizeMode = 'own';
      this.paintLabel(GameStyles.color_white_pure);
    }
    this.greyLabel();
  }

  protected override click(event: InputEvent) {
    if (this.isPlayClick) AudioMgr.inst.playClick();
    super.click(event);
  }

  private get ground(): Sprite | undefined {
    return this.sprite ?? this.node.component(Sprite);
  }
  private paintLabel(color: number | undefined) {
    if (!this.label || color === undefined) return;
    this.label.color = color;
    if (this.ownColor !== undefined) this.ownColor = color;
  }
  private greyLabel() {
    const { label } = this;
    // A prefab fills the button before its word, which has no colour of its own yet.
    if (!label || !this.life.loaded) return;
    if (this.greys && !this.interactable) {
      this.ownColor ??= label.color;
      label.color = GameStyles.text_gray;
    } else {
      label.color = this.ownColor ?? label.color;
      this.ownColor = undefined;
    }
  }
  private enlargeLabel() {
    this.label?.node.component(LabelSizeChangeComponent)?.setFont();
  }
}
