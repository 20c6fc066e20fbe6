import { BufferImageSource, Texture } from 'pixi.js';
import type { TexturePart } from './quads.ts';

const PAGE = 1024;
/** More pages than this are a sign that most of what they hold is not shown any more. */
const MOST_PAGES = 12;

/** A drawn character, white, to be tinted: its place on a page, and from the pen's place on the base line, in pixels. */
export type Glyph = TexturePart & {
  texture: Texture;
  left: number;
  top: number;
  width: number;
  height: number;
  /** A sign with colours of its own. */
  colored: boolean;
};

/** All in pixels. */
export type GlyphStyle = {
  size: number;
  italic: boolean;
  isFilled: boolean;
  /** Width of a line round the character's edge. */
  stroke: number;
};

/** The cut font, and the system's own serif for what it lacks. */
const FAMILY = 'gameSerif, serif';

/** Near sizes share their glyphs; a number as key costs nothing. */
const keyOf = ({ size, italic, isFilled, stroke }: GlyphStyle): number =>
  (Math.round(size * 10) * 4096 + Math.round(stroke * 10)) * 4 + (italic ? 2 : 0) + (isFilled ? 1 : 0);

type Page = {
  texture: Texture;
  source: BufferImageSource;
  pixels: Uint8ClampedArray;
  x: number;
  y: number;
  rowHeight: number;
  /** Rows that have changed since the last upload. */
  from: number;
  to: number;
};

/** Characters, each drawn once at its size on the screen, side by side on shared pages. */
export class Glyphs {
  private pages: Page[] = [];
  private styles = new Map<number, Map<string, Glyph>>();
  private canvas = document.createElement('canvas');
  private context = this.canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;

  /** The characters drawn so far in a style; `draw` adds one. */
  styled(style: GlyphStyle): Map<string, Glyph> {
    const key = keyOf(style);
    const known = this.styles.get(key);
    if (known) return known;
    const glyphs = new Map<string, Glyph>();
    this.styles.set(key, glyphs);
    return glyphs;
  }

  draw(character: string, style: GlyphStyle): Glyph {
    const { size, italic, isFilled, stroke } = style;
    const { context, canvas } = this;
    const font = `${italic ? 'italic ' : ''}${size}px ${FAMILY}`;
    context.font = font;
    const box = context.measureText(character);
    const margin = 1 + Math.ceil(stroke / 2);
    const left = Math.floor(-box.actualBoundingBoxLeft) - margin;
    const top = Math.ceil(box.actualBoundingBoxAscent) + margin;
    const width = Math.min(PAGE, Math.ceil(box.actualBoundingBoxRight) + margin - left);
    const height = Math.min(PAGE, Math.ceil(box.actualBoundingBoxDescent) + margin + top);
    if (canvas.width < width || canvas.height < height) {
      canvas.width = Math.max(canvas.width, width);
      canvas.height = Math.max(canvas.height, height);
      context.font = font;
    } else context.clearRect(0, 0, width, height);
    context.fillStyle = '#fff';
    context.strokeStyle = '#fff';
    context.lineWidth = stroke;
    context.lineJoin = 'round';
    if (stroke) context.strokeText(character, -left, top);
    if (isFilled) context.fillText(character, -left, top);
    const { data } = context.getImageData(0, 0, width, height);
    const glyph = { ...this.place(data, width, height), left, top, width, height };
    this.styled(style).set(character, glyph);
    return glyph;
  }

  /** Somewhere all white, for lines. */
  solid(): TexturePart & { texture: Texture } {
    const page = this.pages[0] ?? this.addPage();
    return { texture: page.texture, u0: 1 / PAGE, v0: 1 / PAGE, u1: 1 / PAGE, v1: 1 / PAGE };
  }

  /** Hands new characters to the GPU. */
  upload() {
    for (const page of this.pages) {
      if (page.from >= page.to) continue;
      page.source.update(page.from * PAGE, page.to * PAGE);
      page.from = PAGE;
      page.to = 0;
    }
  }

  /** Whether it's time to begin anew. */
  get isFull(): boolean {
    return this.pages.length > MOST_PAGES;
  }

  clear() {
    for (const page of this.pages) page.texture.destroy(true);
    this.pages = [];
    this.styles.clear();
  }

  private place(data: Uint8ClampedArray, width: number, height: number) {
    let page = this.pages.at(-1) ?? this.addPage();
    if (page.x + width > PAGE) {
      page.x = 0;
      page.y += page.rowHeight;
      page.rowHeight = 0;
    }
    if (page.y + height > PAGE) page = this.addPage();
    const { x, y, pixels } = page;
    let colored = false;
    for (let row = 0; row < height; row++) {
      let to = ((y + row) * PAGE + x) * 4;
      for (let from = row * width * 4; from < (row + 1) * width * 4; from += 4, to += 4) {
        const alpha = data[from + 3];
        if (!alpha) continue;
        if (alpha > 128 && Math.min(data[from], data[from + 1], data[from + 2]) < 128) colored = true;
        // Textures hold colours already multiplied by their opacity; white is only that.
        pixels[to] = (data[from] * alpha) / 255;
        pixels[to + 1] = (data[from + 1] * alpha) / 255;
        pixels[to + 2] = (data[from + 2] * alpha) / 255;
        pixels[to + 3] = alpha;
      }
    }
    page.x += width;
    page.rowHeight = Math.max(page.rowHeight, height);
    page.from = Math.min(page.from, y);
    page.to = Math.max(page.to, y + height);
    return {
      colored,
      texture: page.texture,
      u0: x / PAGE,
      v0: y / PAGE,
      u1: (x + width) / PAGE,
      v1: (y + height) / PAGE,
    };
  }

  private addPage(): Page {
    const pixels = new Uint8ClampedArray(PAGE * PAGE * 4);
    // The first corner is white, for lines.
    for (let y = 0; y < 3; y++) pixels.fill(255, y * PAGE * 4, y * PAGE * 4 + 12);
    const source = new BufferImageSource({
      resource: pixels,
      width: PAGE,
      height: PAGE,
      format: 'rgba8unorm',
      alphaMode: 'premultiplied-alpha',
    });
    const page = { texture: new Texture({ source }), source, pixels, x: 4, y: 0, rowHeight: 4, from: PAGE, to: 0 };
    this.pages.push(page);
    return page;
  }
}
