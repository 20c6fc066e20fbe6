import { Container, Graphics, WebGLRenderer } from 'pixi.js';
// With it, a web server's policy needn't allow `eval`.
import 'pixi.js/unsafe-eval';
import type { Renderer } from '../loop.ts';
import { Artist } from './artist.ts';
import { Glyphs } from './glyphs.ts';
import { Mirror } from './mirror.ts';
import { Pen } from './pen.ts';
import { PictureTextures } from './pictures.ts';

/** Between two looks at which pictures are still in use. */
const SWEEP_FRAMES = 600;

export type ScreenRenderer = Renderer & {
  /** Sizes in pixels of the screen; the density is how many of them make one design unit. */
  resize(width: number, height: number, density: number): void;
  /** Draws all characters anew, a few in each frame, for a font that has come late. */
  renewTexts(): void;
};

/** Has the program for masks compiled now: otherwise the first list to be shown would stall for that. */
function warmUp(gpu: WebGLRenderer) {
  const mask = new Graphics().rect(0, 0, 1, 1).fill();
  const container = new Container({ children: [new Container({ children: [mask], mask })] });
  gpu.render({ container });
  container.destroy({ children: true });
}

/** Draws the scene tree into a canvas. */
export async function createRenderer(canvas: HTMLCanvasElement): Promise<ScreenRenderer> {
  const gpu = new WebGLRenderer();
  await gpu.init({
    canvas,
    // A later change of size would cost a second buffer.
    width: Math.round(canvas.clientWidth * devicePixelRatio),
    height: Math.round(canvas.clientHeight * devicePixelRatio),
    antialias: true,
    backgroundColor: 0x10131c,
    skipExtensionImports: true,
    // Pictures are given back by what has been seen, drawings with their nodes.
    gcMaxUnusedTime: Number.POSITIVE_INFINITY,
  });

  warmUp(gpu);

  const glyphs = new Glyphs(gpu);
  const pictures = new PictureTextures(gpu, () => artist.arrive());
  const pen = new Pen(pictures, glyphs);
  const artist = new Artist(pen);
  const mirror = new Mirror(artist);
  let drawn = 0;
  let isOutdated = true;

  canvas.addEventListener('webglcontextrestored', () => {
    pictures.clear();
    glyphs.clear();
    mirror.redraw();
    isOutdated = true;
  });

  return {
    renewTexts() {
      pictures.forgetTexts();
      glyphs.forget();
      mirror.renew();
    },

    draw(began) {
      if (gpu.context.isLost) return;
      pictures.beginFrame(began);
      if (glyphs.isFull) {
        glyphs.clear();
        mirror.redraw();
      }
      if (!mirror.update() && !isOutdated) return;
      isOutdated = false;
      glyphs.upload();
      gpu.render({ container: mirror.screen });
      if (++drawn % SWEEP_FRAMES) return;
      mirror.forEachDrawn((texture) => pictures.see(texture));
      if (pictures.sweep()) mirror.rebuild();
    },

    resize(width, height, density) {
      gpu.resize(width, height);
      pen.screenDensity = density;
      mirror.resize(width, height, density);
      isOutdated = true;
    },
  };
}
