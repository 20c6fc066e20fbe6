import type { Page } from 'playwright-core';

declare global {
  interface Window {
    isLookedAt?: boolean;
  }
}

/**
 * Without a GPU a picture costs a fifth of a second, and the game's time would crawl. So the renderer does all its
 * work in each frame, but pixels are filled only for a screenshot. `engine` is the address of a module that exports it.
 */
export async function paintOnlyForScreenshots(page: Page, engine = '/src/engine/index.ts') {
  await page.addInitScript(() => {
    const gl = WebGL2RenderingContext.prototype;
    for (const name of ['clear', 'drawArrays', 'drawElements'] as const) {
      const paint = gl[name] as (...settings: number[]) => void;
      gl[name] = function (this: WebGL2RenderingContext, ...settings: number[]) {
        if (window.isLookedAt) paint.apply(this, settings);
      };
    }
  });
  const screenshot = page.screenshot.bind(page);
  page.screenshot = async (options) => {
    await page.evaluate(`import('${engine}').then(({ Change, draw, stage }) => {
      window.isLookedAt = true;
      stage.world.touch(Change.look);
      draw();
      window.isLookedAt = false;
    })`);
    return screenshot(options);
  };
}

/**
 * What is drawn at once may hold 16 pictures, and without a GPU each pixel pays for all of them. With four the same is
 * seen sooner.
 */
export const drawFewPicturesAtOnce = (page: Page) =>
  page.addInitScript(() => {
    for (const gl of [WebGLRenderingContext.prototype, WebGL2RenderingContext.prototype]) {
      const { getParameter } = gl;
      gl.getParameter = function (this: WebGLRenderingContext | WebGL2RenderingContext, name: number) {
        return name === gl.MAX_TEXTURE_IMAGE_UNITS ? 4 : getParameter.call(this, name);
      };
    }
  });
