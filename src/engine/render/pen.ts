import type { Container, Texture } from 'pixi.js';
import type { Picture } from '../assets/asset.ts';
import type { Color } from '../core/color.ts';
import type { Box } from '../core/geometry.ts';
import type { Glyphs } from './glyphs.ts';
import type { PictureTextures } from './pictures.ts';
import { Quads, type TexturePart } from './quads.ts';
import { NONE, type NodeView } from './view.ts';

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
  private extras: readonly Container[] = NONE;
  private lacksPicture = false;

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
  }

  /** Whether a picture that isn't there yet was left out. */
  end(): boolean {
    const { view, used, extras } = this;
    this.clip = undefined;
    view.quads.length = used;
    view.setExtras(extras);
    view.redraw();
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
    const texture = this.pictures.get(picture, density);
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
    if (!clip) return this.quads(texture, effects).add(left, bottom, right, top, part, color);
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
    this.quads(texture, effects).add(l, b, r, t, cut, color);
  }

  /** A quad of any shape: x, y, u and v of each corner, in their order round it. */
  shape(texture: Texture, corners: readonly number[], color: number, effects = 0) {
    this.quads(texture, effects).addCorners(corners, color);
  }

  /** Something that quads can't draw. */
  put(extra: Container) {
    this.extras = [...this.extras, extra];
  }

  private quads(texture: Texture, effects: number): Quads {
    if (this.run && this.run.texture === texture && this.run.effects === effects) return this.run;
    const quads = this.view.quads[this.used] ?? new Quads(this.view, texture);
    this.view.quads[this.used++] = quads;
    quads.texture = texture;
    quads.effects = effects;
    quads.corners.length = 0;
    this.run = quads;
    return quads;
  }
}

/** The next of 0.5, 0.7, 1, 1.4, 2 …: few sizes of a picture serve all, none is stretched visibly. */
const halfSteps = (factor: number) => 2 ** (Math.ceil(Math.log2(factor) * 2 - 0.15) / 2);
