import type { Picture } from '../assets/asset.ts';
import { type Action, runActions } from '../core/action.ts';
import { type Color, tinted } from '../core/color.ts';
import type { InputEvent } from '../input/event.ts';
import { covers } from '../input/hit.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import { Sprite } from '../view/sprite.ts';

/** How far the face of a pressed button sinks. */
const DEPTH = 2;
const darker = (color: Color): Color => tinted(color, 0xcccccc);

/**
 * A touch that ends on the button runs the wired methods, then the node's event "click"; both get the input event.
 * It keeps its touches from what it lies in, also while it can't be used.
 */
export class Button extends Component {
  clicks: Action[] = [];
  /** Shows the state; without one the sprite of the button's own node does. */
  sprite: Sprite | undefined;
  /** Sinks under a press: a child that holds what is seen of the button. */
  face: Node | undefined;
  /** Seen only while the mouse is over the button. */
  light: Node | undefined;
  /** Whether the sprite darkens under a press that has no picture. */
  darkens = true;
  /** Whether the sprite of a disabled button without a picture for that is grey. */
  greys = true;

  private pictures: { normal?: Picture; hover?: Picture; pressed?: Picture; disabled?: Picture } = {};
  private usable = true;
  private isPressed = false;
  private isHovered = false;
  private isGrey = false;
  /** What the button itself has put on the sprite last. */
  private shown: Picture | undefined;
  private liftFace: (() => void) | undefined;

  get normal(): Picture | undefined {
    return this.pictures.normal;
  }
  set normal(picture: Picture | undefined) {
    this.pictures.normal = picture;
    this.show();
  }
  get hover(): Picture | undefined {
    return this.pictures.hover;
  }
  set hover(picture: Picture | undefined) {
    this.pictures.hover = picture;
    this.show();
  }
  get pressed(): Picture | undefined {
    return this.pictures.pressed;
  }
  set pressed(picture: Picture | undefined) {
    this.pictures.pressed = picture;
    this.show();
  }
  get disabled(): Picture | undefined {
    return this.pictures.disabled;
  }
  set disabled(picture: Picture | undefined) {
    this.pictures.disabled = picture;
    this.show();
  }
  /** Whether a touch makes a click. */
  get interactable(): boolean {
    return this.usable;
  }
  set interactable(value: boolean) {
    this.usable = value;
    this.show();
  }

  override onLoad() {
    this.node.on('touchStart', this.onTouchStart, this);
    this.node.on('touchMove', this.onTouchMove, this);
    this.node.on('touchEnd', this.onTouchEnd, this);
    this.node.on('touchCancel', this.onTouchCancel, this);
    this.node.on('mouseEnter', this.onMouseEnter, this);
    this.node.on('mouseLeave', this.onMouseLeave, this);
    this.show();
  }
  override onDisable() {
    this.press(false);
  }

  protected onTouchStart(event: InputEvent) {
    event.stop();
    this.press(true);
  }
  protected onTouchMove(event: InputEvent) {
    event.stop();
    this.press(covers(this.node, event.location));
  }
  /** Runs for each touch that ends here, also while the button can't be used. */
  protected onTouchEnd(event: InputEvent) {
    event.stop();
    this.press(false);
    if (this.usable && this.enabled) this.click(event);
  }
  protected onTouchCancel(event: InputEvent) {
    event.stop();
    this.press(false);
  }
  protected click(event: InputEvent) {
    runActions(this.clicks, event);
    this.node.emit('click', event);
  }

  private onMouseEnter() {
    this.isHovered = true;
    this.show();
  }
  private onMouseLeave() {
    this.isHovered = false;
    this.show();
  }
  private press(isPressed: boolean) {
    this.isPressed = isPressed;
    this.show();
  }

  private show() {
    if (!this.life.loaded) return;
    const { pictures, usable } = this;
    const isDown = usable && this.isPressed;
    const isLit = usable && this.isHovered;
    if (this.light) this.light.active = isLit;

    const sprite = this.sprite ?? this.node.component(Sprite);
    const ofState = usable ? (isDown && pictures.pressed) || (isLit && pictures.hover) : pictures.disabled;
    // A state without a picture leaves alone what the game has put there.
    const isNormal = (usable && !isDown && !isLit) || sprite?.picture === this.shown;
    const picture = ofState || (isNormal && pictures.normal);
    if (sprite && picture) this.shown = sprite.picture = picture;
    const isGrey = !usable && this.greys && !pictures.disabled;
    // The game greys usable buttons too: that stays.
    if (sprite && isGrey !== this.isGrey) sprite.grey = isGrey;
    this.isGrey = isGrey;

    if (isDown === !!this.liftFace) return;
    this.liftFace?.();
    this.liftFace = isDown ? this.sink(sprite) : undefined;
  }

  /** Answers how to undo it. */
  private sink(sprite: Sprite | undefined): () => void {
    const { face } = this;
    if (face) face.y -= DEPTH;
    const before = sprite?.tint ?? 0;
    const dark = this.darkens && !this.pictures.pressed ? darker(before) : before;
    if (sprite) sprite.tint = dark;
    return () => {
      if (face) face.y += DEPTH;
      // Whoever has coloured it in the meantime wins.
      if (sprite?.tint === dark) sprite.tint = before;
    };
  }
}
