import type { Picture } from '../assets/asset.ts';
import { type Color, rgb } from '../core/color.ts';
import { clamp } from '../core/geometry.ts';
import { Change } from '../tree/changes.ts';
import { Component } from '../tree/component.ts';

/** `own`: the node takes the picture's size. `free`: the picture fills the node. */
export type SpriteSize = 'own' | 'free';

/** A share of the picture, along a line or round a centre. */
export type SpriteFill = {
  kind: 'left' | 'right' | 'top' | 'bottom' | 'radial';
  /** 0 to 1. Radial: where it begins, counter-clockwise from the top. */
  start?: number;
  share: number;
};

/** Shows a picture in the node's box: stretched, with kept corners if the picture has them. */
export class Sprite extends Component {
  private shown: Picture | undefined;
  private mode: SpriteSize = 'free';
  private color: Color = 0xffffff;
  private isGrey = false;
  private isBurning = false;
  private isDissolving = false;
  private part: SpriteFill | undefined;

  get picture(): Picture | undefined {
    return this.shown;
  }
  set picture(value: Picture | undefined) {
    if (value === this.shown) return;
    this.shown = value;
    this.fitSize();
    this.redraw();
  }
  get sizeMode(): SpriteSize {
    return this.mode;
  }
  set sizeMode(value: SpriteSize) {
    this.mode = value;
    this.fitSize();
  }
  /** Multiplies the picture's colours. */
  get tint(): Color {
    return this.color;
  }
  set tint(value: Color) {
    if (value === this.color) return;
    this.color = value;
    this.redraw();
  }
  get red(): number {
    return this.color >> 16;
  }
  set red(value: number) {
    this.tint = rgb(channel(value), this.green, this.blue);
  }
  get green(): number {
    return (this.color >> 8) & 255;
  }
  set green(value: number) {
    this.tint = rgb(this.red, channel(value), this.blue);
  }
  get blue(): number {
    return this.color & 255;
  }
  set blue(value: number) {
    this.tint = rgb(this.red, this.green, channel(value));
  }
  /** Drawn without colour; the tint still applies. */
  get grey(): boolean {
    return this.isGrey;
  }
  set grey(value: boolean) {
    if (value === this.isGrey) return;
    this.isGrey = value;
    this.redraw();
  }
  /** While it burns, `red` is no tint but what is left of the picture: 255 is all, 0 nothing. */
  get burns(): boolean {
    return this.isBurning;
  }
  set burns(value: boolean) {
    if (value === this.isBurning) return;
    this.isBurning = value;
    this.redraw();
  }
  /** As `burns`, but the picture melts into light. */
  get dissolves(): boolean {
    return this.isDissolving;
  }
  set dissolves(value: boolean) {
    if (value === this.isDissolving) return;
    this.isDissolving = value;
    this.redraw();
  }
  get fill(): SpriteFill | undefined {
    return this.part;
  }
  set fill(value: SpriteFill | undefined) {
    this.part = value;
    this.redraw();
  }

  override onLoad() {
    this.fitSize();
  }

  private fitSize() {
    if (this.mode === 'own' && this.shown && this.node) this.node.setSize(this.shown.width, this.shown.height);
  }
  private redraw() {
    this.node?.touch(Change.look);
  }
}

const channel = (value: number) => Math.round(clamp(value, 0, 255));
