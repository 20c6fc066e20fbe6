import { STEP_RATE } from '../core/clock.ts';
import { draw, frame, setRenderer, step } from '../loop.ts';
import { createRenderer } from '../render/renderer.ts';
import { stage } from '../tree/stage.ts';
import { loadFirstFont, loadGameFont } from './font.ts';
import { connectHost } from './host.ts';
import { listenToPointer } from './pointer.ts';
import { startSound } from './sound.ts';
import { startTextEntry } from './textEntry.ts';
import { startVideo } from './video.ts';

const MOST_HIDDEN_STEPS = 60;
/** Milliseconds that the launch scene waits before it is shown: one that only flashes by would hold up the start. */
const FLASH = 300;

/**
 * Runs the game in the page, which it fills: screen, sound, input, and the frames of the display. One that is told when
 * its start is over begins with the characters of the first screens, and loads all others then.
 */
export async function startPage(started?: Promise<unknown>): Promise<HTMLCanvasElement> {
  // The game's own page has one ready.
  const canvas = document.querySelector('canvas') ?? document.createElement('canvas');
  canvas.hidden = false;
  // In front of what the page itself shows, but not before there is a picture.
  canvas.style.cssText =
    'display: block; position: relative; visibility: hidden; width: 100%; height: 100%; touch-action: none';
  document.body.append(canvas);
  const [renderer] = await Promise.all([createRenderer(canvas), loadFirstFont(!started), connectHost()]);
  startSound();
  startVideo();
  listenToPointer(canvas);
  startTextEntry(canvas);

  watchSize(canvas, (width, height, density) => {
    stage.resize(width, height);
    renderer.resize(Math.round(width * density), Math.round(height * density), stage.scale * density);
    // A canvas that gets another size is empty until it is drawn.
    draw();
  });
  const show = () => {
    setRenderer(renderer);
    canvas.style.visibility = '';
  };
  stage.once('scene', () => {
    if (started) Promise.race([started, new Promise((over) => setTimeout(over, FLASH))]).then(show);
    else show();
  });
  started?.then(loadGameFont).then(() => renderer.renewTexts());
  runFrames();
  return canvas;
}

/** Calls back at once and after each change, with the size in the page's own pixels and those of the screen for one of them. */
function watchSize(canvas: HTMLCanvasElement, resized: (width: number, height: number, density: number) => void) {
  let before = '';
  const tell = () => {
    const { clientWidth, clientHeight } = canvas;
    const now = `${clientWidth} ${clientHeight} ${devicePixelRatio}`;
    if (now === before || !clientWidth || !clientHeight) return;
    before = now;
    resized(clientWidth, clientHeight, devicePixelRatio);
  };
  new ResizeObserver(tell).observe(canvas);
  // The same size on a screen of another density.
  addEventListener('resize', tell);
  tell();
}

function runFrames() {
  let last = performance.now();
  const passed = () => {
    const now = performance.now();
    const seconds = (now - last) / 1000;
    last = now;
    return seconds;
  };
  const onFrame = () => {
    // Asked for first, so that a frame that fails is not the last one.
    requestAnimationFrame(onFrame);
    if (!document.hidden) frame(passed());
  };
  requestAnimationFrame(onFrame);
  // A hidden page gets no frames, but what the server says must not wait.
  setInterval(() => {
    if (!document.hidden) return;
    const steps = Math.min(MOST_HIDDEN_STEPS, Math.floor(passed() * STEP_RATE));
    for (let i = 0; i < steps; i++) step();
  }, 1000);
}
