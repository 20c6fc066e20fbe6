import { ExtensionType, extensions, type GlTexture, Texture, TextureSource, type WebGLRenderer } from 'pixi.js';
import type { Drawing, Picture } from '../assets/asset.ts';
import { device } from '../core/device.ts';
import { log, reportError } from '../core/log.ts';

/** The longest side of a texture; few devices allow less. */
const LONGEST = 4096;
/** A picture that has not been seen for so many sweeps is given back. */
const KEPT_SWEEPS = 6;
/** Without a GPU, handing over more pixels than this at once takes fresh memory, which can cost more than painting them. */
const BAND_PIXELS = 200_000;
/** What draws where there is no GPU. */
const SOFTWARE = /swiftshader|llvmpipe|basic render|software/i;
/** Milliseconds of a frame after which a picture that can hardly be seen yet waits for the next one. */
const FRAME_TIME = 8;
/** Small pictures have a canvas of this size for themselves: before each, the browser may copy the whole canvas. */
const SMALL = 512;

const UPLOAD = 'bands';

let isSoftware: boolean | undefined;
function drawsInSoftware(gl: WebGL2RenderingContext): boolean {
  const info = gl.getExtension('WEBGL_debug_renderer_info');
  return !!info && SOFTWARE.test(gl.getParameter(info.UNMASKED_RENDERER_WEBGL));
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOAD },
  id: UPLOAD,
  upload({ resource, width, height }: TextureSource, texture: GlTexture, gl: WebGL2RenderingContext) {
    const { target, internalFormat, format, type } = texture;
    if (texture.width !== width || texture.height !== height) {
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      Object.assign(texture, { width, height });
    }
    isSoftware ??= drawsInSoftware(gl);
    const rows = isSoftware ? Math.ceil(BAND_PIXELS / width) : height;
    for (let y = 0; y < height; y += rows) {
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y);
      gl.texSubImage2D(target, 0, 0, y, width, Math.min(rows, height - y), format, type, resource);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  },
});

/** Milliseconds until a file that failed to load is asked for again; from then on always twice as long. */
const TRY_AGAIN = 5000;

type Kept = { seen: number; hasText: boolean; forget(): void };

/** Textures of pictures: made when first seen, at the density at which they are seen, and given back when unseen for long. */
export class PictureTextures {
  private bySize = new WeakMap<Picture, Map<number, Texture>>();
  private films = new WeakMap<object, Texture>();
  private kept = new Map<Texture, Kept>();
  private sweeps = 0;
  private files = new WeakMap<Picture, Drawing | 'awaited'>();
  // They serve all: what the GPU has needs no copy elsewhere. To grow costs as much as a large picture.
  private readonly small = newContext(SMALL, SMALL);
  private readonly large = newContext(2048, 1024);
  private readonly longest: number;
  private frameBegan = 0;
  private hasLeftOut = false;
  /** Whether the last picture has characters in it. */
  private hasText = false;
  /** Whether the next one is painted in any case, so that all come on a slow device too. */
  private isDue = false;

  constructor(
    private readonly renderer: WebGLRenderer,
    /** Called when a file has arrived, so that what waits for it is drawn. */
    private readonly onArrived: () => void,
  ) {
    this.longest = Math.min(LONGEST, renderer.gl.getParameter(renderer.gl.MAX_TEXTURE_SIZE));
    for (const context of [this.small, this.large]) {
      const { fillText } = context;
      context.fillText = (...line) => {
        this.hasText = true;
        fillText.apply(context, line);
      };
    }
  }

  /** Before all pictures of a frame, whose work began at that moment of `device.elapsed`. */
  beginFrame(began: number) {
    this.frameBegan = began;
    this.isDue = this.hasLeftOut;
    if (this.hasLeftOut) this.onArrived();
    this.hasLeftOut = false;
  }

  /**
   * The picture with so many pixels for each of its units; none while its file is on the way, or when it is missing. One
   * that `mayWait` may also come a few frames later.
   */
  get(picture: Picture, density: number, mayWait = false): Texture | undefined {
    const drawing = 'draw' in picture.source ? picture.source.draw : this.fileOf(picture, picture.source.url);
    if (typeof drawing !== 'function') return undefined;
    const sizes = this.bySize.get(picture) ?? new Map<number, Texture>();
    this.bySize.set(picture, sizes);
    const possible = Math.min(density, picture.sharpest, this.longest / Math.max(picture.width, picture.height));
    let texture = sizes.get(possible);
    if (!texture) {
      if (mayWait && !this.isDue && device.elapsed() - this.frameBegan > FRAME_TIME) {
        this.hasLeftOut = true;
        return undefined;
      }
      this.isDue = false;
      texture = this.paint(picture, drawing, possible);
      sizes.set(possible, texture);
      this.keep(texture, () => sizes.delete(possible), this.hasText);
    }
    this.see(texture);
    return texture;
  }

  /** What an element shows now: films, which change by themselves. None until there is a first picture. */
  live(element: HTMLCanvasElement | HTMLVideoElement): Texture | undefined {
    const isFilm = element instanceof HTMLVideoElement;
    if (isFilm && element.readyState < HTMLMediaElement.HAVE_CURRENT_DATA) return undefined;
    const known = this.films.get(element);
    if (known) {
      known.source.update();
      this.see(known);
      return known;
    }
    const texture = isFilm
      ? textureFrom(element, element.videoWidth, element.videoHeight)
      : textureFrom(element, element.width, element.height);
    this.films.set(element, texture);
    this.keep(texture, () => this.films.delete(element));
    return texture;
  }

  /** Notes that a texture is on screen. */
  see(texture: Texture) {
    const kept = this.kept.get(texture);
    if (kept) kept.seen = this.sweeps;
  }

  /** Gives back what has not been seen for long; whether there was any. Whoever calls this has noted all that is on screen. */
  sweep(): boolean {
    const unseen = [...this.kept].filter(([, { seen }]) => this.sweeps - seen >= KEPT_SWEEPS);
    for (const [texture] of unseen) this.drop(texture);
    this.sweeps++;
    return unseen.length > 0;
  }

  /** Pictures with characters in them are painted anew when they are next drawn. What shows the old ones keeps them. */
  forgetTexts() {
    for (const kept of this.kept.values()) {
      if (!kept.hasText) continue;
      kept.forget();
      // By the time it is given back there is another in its place.
      kept.forget = () => {};
    }
  }

  /** Everything is made anew when next seen. */
  clear() {
    for (const texture of this.kept.keys()) this.drop(texture);
  }

  private keep(texture: Texture, forget: () => void, hasText = false) {
    this.kept.set(texture, { seen: this.sweeps, hasText, forget });
  }
  private drop(texture: Texture) {
    this.kept.get(texture)?.forget();
    this.kept.delete(texture);
    texture.destroy(true);
  }

  private paint(picture: Picture, draw: Drawing, density: number): Texture {
    const width = Math.max(1, Math.round(picture.width * density));
    const height = Math.max(1, Math.round(picture.height * density));
    const context = width > SMALL || height > SMALL ? this.large : this.small;
    const { canvas } = context;
    if (canvas.width < width || canvas.height < height) {
      canvas.width = Math.max(canvas.width, width);
      canvas.height = Math.max(canvas.height, height);
    } else context.clearRect(0, 0, width, height);
    this.hasText = false;
    context.save();
    context.beginPath();
    context.rect(0, 0, width, height);
    context.clip();
    context.scale(width / picture.width, height / picture.height);
    try {
      draw(context, picture.width, picture.height);
    } catch (error) {
      reportError(`drawing "${picture.path}"`, error);
    }
    context.restore();
    const texture = textureFrom(canvas, width, height);
    // At once: the canvas is about to hold the next picture.
    this.renderer.texture.initSource(texture.source);
    return texture;
  }

  private fileOf(picture: Picture, url: string): Drawing | 'awaited' {
    const known = this.files.get(picture);
    if (known) return known;
    this.files.set(picture, 'awaited');
    this.load(picture, url, TRY_AGAIN);
    return 'awaited';
  }
  private load(picture: Picture, url: string, wait: number) {
    const image = new Image();
    image.src = url;
    image.decode().then(
      () => {
        this.files.set(picture, (context, width, height) => {
          context.imageSmoothingQuality = 'high';
          context.drawImage(image, 0, 0, width, height);
        });
        this.onArrived();
      },
      () => {
        log.error(`picture "${picture.path}" can't be loaded from ${url}`);
        // The line may be back by then, or the file missing for good.
        setTimeout(() => this.load(picture, url, 2 * wait), wait);
      },
    );
  }
}

function newContext(width: number, height: number) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  return canvas.getContext('2d') as CanvasRenderingContext2D;
}

function textureFrom(resource: HTMLCanvasElement | HTMLVideoElement, width: number, height: number): Texture {
  const source = new TextureSource({ resource, width, height, alphaMode: 'premultiply-alpha-on-upload' });
  source.uploadMethodId = resource instanceof HTMLVideoElement ? 'image' : UPLOAD;
  return new Texture({ source });
}
