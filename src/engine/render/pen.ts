import type { Container, Texture } from 'pixi.js';
import type { Picture } from '../assets/asset.ts';
import type { Color } from '../core/color.ts';
import type { Box } from '../core/geometry.ts';
import type { Glyphs } from './glyphs.ts';
import type { PictureTextures } from './pictures.ts';
import { Quads, type TexturePart } from './quads.ts';
import { NONE, type NodeView } from './view.ts';

/** What is fainter can hardly be seen, like a window that has just begun to open. */
const FAINT = 0.5;

/** What the GPU takes: 0xaabbggrr. */
export const ink = (color: Color, opacity = 1): number =>
  (((color & 0xff) << 16) | (color & 0xff00) | (color >> 16) | (Math.round(opacity * 255) << 24)) >>> 0;

/** Draws one node: what components show becomes quads in the node's own space, y up. */
export class Pen {
  /** How many pixels of the screen one unit of the design takes. */
  screenDensity = 1;
  /** How many of them one unit of the node takes. */
  density = 1;
  /** What lies outside is cut off. */
  clip: Box | undefined;

  private view!: NodeView;
  private used = 0;
  private run: Quads | undefined;
  /** What describes the quads of the run. One list serves all: thousands that grow would cost more than all else. */
  private readonly numbers: number[] = [];
  private count = 0;
  private extras: readonly Container[] = NONE;
  private lacksPicture = false;
  private mayWait = false;

  constructor(
    readonly pictures: PictureTextures,
    readonly glyphs: Glyphs,
  ) {}

  begin(view: NodeView, density: number) {
    this.view = view;
    this.density = density;
    this.used = 0;
    this.run = undefined;
    this.extras = NONE;
    this.lacksPicture = false;
    // What has been seen would vanish for a moment.
    this.mayWait = view.alpha < FAINT && !view.quads.length;
  }

  /** Whether a picture that isn't there yet was left out. */
  end(): boolean {
    const { view, used } = this;
    this.clip = undefined;
    this.finishRun();
    if (used < view.quads.length) view.quads = view.quads.slice(0, used);
    view.setExtras(this.extras);
    return this.lacksPicture;
  }

  /** The density to draw for while something may still be growing. */
  likelyDensity(density: number): number {
    return this.screenDensity * Math.max(1, halfSteps(density / this.screenDensity));
  }

  /** The texture of a picture that is shown so large. */
  picture(picture: Picture, width = picture.width, height = picture.height): Texture | undefined {
    const stretch = Math.max(width / picture.width, height / picture.height);
    const density = this.screenDensity * halfSteps((this.density / this.screenDensity) * stretch);
    const texture = this.pictures.get(picture, density, this.mayWait);
    if (!texture) this.lacksPicture = true;
    return texture;
  }

  /** A part of a texture in a box along the node's axes. */
  rect(texture: Texture, { x, y, width, height }: Box, part: TexturePart, color: number, effects = 0) {
    this.quad(texture, x, y, x + width, y + height, part, color, effects);
  }

  /** The same by its sides. */
  quad(
    texture: Texture,
    left: number,
    bottom: number,
    right: number,
    top: number,
    part: TexturePart,
    color: number,
    effects: number,
  ) {
    const { clip } = this;
    if (!clip) return this.add(texture, left, bottom, right, top, part, color, effects);
    const l = Math.max(left, clip.x);
    const b = Math.max(bottom, clip.y);
    const r = Math.min(right, clip.x + clip.width);
    const t = Math.min(top, clip.y + clip.height);
    if (l >= r || b >= t) return;
    const du = (part.u1 - part.u0) / (right - left);
    const dv = (part.v1 - part.v0) / (top - bottom);
    const cut = {
      u0: part.u0 + (l - left) * du,
      u1: part.u1 - (right - r) * du,
      v0: part.v0 + (top - t) * dv,
      v1: part.v1 - (b - bottom) * dv,
    };
    this.add(texture, l, b, r, t, cut, color, effects);
  }

  /** A quad of any shape: x, y, u and v of each corner, in their order round it. */
  shape(texture: Texture, corners: readonly number[], color: number, effects = 0) {
    this.beginQuad(texture, color, effects);
    for (let i = 0; i < 16; i += 4) this.corner(corners[i], corners[i + 1], corners[i + 2], corners[i + 3]);
  }

  /** Something that quads can't draw. */
  put(extra: Container) {
    this.extras = [...this.extras, extra];
  }

  private add(
    texture: Texture,
    left: number,
    bottom: number,
    right: number,
    top: number,
    { u0, v0, u1, v1 }: TexturePart,
    color: number,
    effects: number,
  ) {
    this.beginQuad(texture, color, effects);
    this.corner(left, top, u0, v0);
    this.corner(right, top, u1, v0);
    this.corner(right, bottom, u1, v1);
    this.corner(left, bottom, u0, v1);
  }

  private corner(x: number, y: number, u: number, v: number) {
    const { numbers, count } = this;
    numbers[count] = x;
    numbers[count + 1] = y;
    numbers[count + 2] = u;
    numbers[count + 3] = v;
    this.count = count + 4;
  }

  private beginQuad(texture: Texture, color: number, effects: number) {
    if (this.run?.texture !== texture || this.run.effects !== effects) {
      this.finishRun();
      const { view } = this;
      if (this.used === view.quads.length) view.quads = [...view.quads, new Quads(view, texture)];
      this.run = view.quads[this.used++];
      this.run.texture = texture;
      this.run.effects = effects;
    }
    this.numbers[this.count++] = color;
  }

  private finishRun() {
    if (this.run) this.run.numbers = this.numbers.slice(0, this.count);
    this.run = undefined;
    this.count = 0;
  }
}

/** The next of 0.5, 0.7, 1, 1.4, 2 …: few sizes of a picture serve all, none is stretched visibly. */
const halfSteps = (factor: number) => 2 ** (Math.ceil(Math.log2(factor) * 2 - 0.15) / 2);
