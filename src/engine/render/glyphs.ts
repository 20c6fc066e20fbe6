import { ExtensionType, extensions, type GlTexture, Texture, TextureSource, type WebGLRenderer } from 'pixi.js';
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

/** The cut font, then those of all systems for what it lacks: the browser's own search takes long for each character. */
const FAMILY = 'gameSerif, "Songti SC", SimSun, "Noto Serif CJK SC", "Noto Sans CJK SC", "Droid Sans Fallback", serif';
/** What may have colours of its own. */
const PICTOGRAM = /\p{Extended_Pictographic}|\p{Regional_Indicator}|\ufe0f/u;

/** Near sizes share their glyphs; a number as key costs nothing. */
const keyOf = ({ size, italic, isFilled, stroke }: GlyphStyle): number =>
  (Math.round(size * 10) * 4096 + Math.round(stroke * 10)) * 4 + (italic ? 2 : 0) + (isFilled ? 1 : 0);

const UPLOAD = 'glyphs';

/** Characters in rows, which only the GPU holds. */
class Page extends TextureSource {
  readonly texture = new Texture({ source: this });
  /** The place for the next character. */
  x = 0;
  y = 0;
  rowHeight = 0;
  /** How much of the row the GPU has. */
  sent = 0;
  /** What comes next in the row, from the upper left corner on. */
  canvas: HTMLCanvasElement | undefined;

  constructor() {
    super({ width: PAGE, height: PAGE });
    this.uploadMethodId = UPLOAD;
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOAD },
  id: UPLOAD,
  upload(page: Page, { target, internalFormat, format, type }: GlTexture, gl: WebGL2RenderingContext) {
    const { canvas, sent, x, y, rowHeight } = page;
    if (canvas) gl.texSubImage2D(target, 0, sent, y, x - sent, rowHeight, format, type, canvas);
    else gl.texImage2D(target, 0, internalFormat, PAGE, PAGE, 0, format, type, null);
  },
});

/** Characters, each drawn once at its size on the screen, side by side on shared pages. */
export class Glyphs {
  private pages: Page[] = [];
  private styles = new Map<number, Map<string, Glyph>>();
  private canvas = Object.assign(document.createElement('canvas'), { width: PAGE, height: 64 });
  private context = this.canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;

  constructor(private readonly renderer: WebGLRenderer) {}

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
    const { context } = this;
    const font = `${italic ? 'italic ' : ''}${size}px ${FAMILY}`;
    context.font = font;
    const box = context.measureText(character);
    const margin = 1 + Math.ceil(stroke / 2);
    const left = Math.floor(-box.actualBoundingBoxLeft) - margin;
    const top = Math.ceil(box.actualBoundingBoxAscent) + margin;
    const width = Math.min(PAGE, Math.ceil(box.actualBoundingBoxRight) + margin - left);
    const height = Math.min(PAGE, Math.ceil(box.actualBoundingBoxDescent) + margin + top);
    const page = this.pageFor(width, height);
    const { x, y, sent, texture } = page;
    context.font = font;
    context.fillStyle = '#fff';
    context.strokeStyle = '#fff';
    context.lineWidth = stroke;
    context.lineJoin = 'round';
    if (stroke) context.strokeText(character, x - sent - left, top);
    if (isFilled) context.fillText(character, x - sent - left, top);
    const colored = PICTOGRAM.test(character) && hasColors(context.getImageData(x - sent, 0, width, height));
    page.x += width;
    page.rowHeight = Math.max(page.rowHeight, height);
    const place = { u0: x / PAGE, v0: y / PAGE, u1: (x + width) / PAGE, v1: (y + height) / PAGE };
    const glyph = { ...place, texture, left, top, width, height, colored };
    this.styled(style).set(character, glyph);
    return glyph;
  }

  /** Somewhere all white, for lines. */
  solid(): TexturePart & { texture: Texture } {
    const { texture } = this.pages[0] ?? this.addPage();
    return { texture, u0: 1 / PAGE, v0: 1 / PAGE, u1: 1 / PAGE, v1: 1 / PAGE };
  }

  /** Hands new characters to the GPU. */
  upload() {
    const page = this.pages.at(-1);
    if (!page || page.x === page.sent) return;
    page.canvas = this.canvas;
    page.update();
    page.canvas = undefined;
    page.sent = page.x;
    this.context.clearRect(0, 0, PAGE, this.canvas.height);
  }

  /** Whether it's time to begin anew. */
  get isFull(): boolean {
    return this.pages.length > MOST_PAGES;
  }

  /** Characters are drawn anew when they are next written. What shows the old ones keeps them. */
  forget() {
    this.styles.clear();
  }

  clear() {
    this.upload();
    for (const page of this.pages) page.texture.destroy(true);
    this.pages = [];
    this.styles.clear();
  }

  /** The last page, ready to take one more character. */
  private pageFor(width: number, height: number): Page {
    const page = this.pages.at(-1) ?? this.addPage();
    if (page.x + width > PAGE) {
      this.upload();
      page.y += page.rowHeight;
      page.x = page.sent = page.rowHeight = 0;
    }
    if (height > this.canvas.height) {
      this.upload();
      this.canvas.height = height;
    }
    return page.y + height > PAGE ? this.addPage() : page;
  }

  private addPage(): Page {
    this.upload();
    const page = new Page();
    this.pages.push(page);
    this.renderer.texture.initSource(page);
    // The first corner is white, for lines.
    this.context.fillStyle = '#fff';
    this.context.fillRect(0, 0, 3, 3);
    page.x = page.rowHeight = 4;
    return page;
  }
}

function hasColors({ data }: ImageData): boolean {
  for (let i = 0; i < data.length; i += 4)
    if (data[i + 3] > 128 && Math.min(data[i], data[i + 1], data[i + 2]) < 128) return true;
  return false;
}
