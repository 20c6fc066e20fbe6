import url from '../../../resources/fonts/gameSerif.woff2?url';
import firstUrl from '../../../resources/fonts/gameSerifFirst.woff2?url';
import { log } from '../core/log.ts';

/** The text fields of the page put their lines where the canvas has them: see `text/place.ts`. */
const METRICS = { ascentOverride: '88%', descentOverride: '12%', lineGapOverride: '0%' };
/** Milliseconds until a font that did not come is asked for again; then twice as long each time. */
const FIRST_PAUSE = 2000;

const load = async (url: string) =>
  document.fonts.add(await new FontFace('gameSerif', `url("${url}")`, METRICS).load());

/** The characters of the first screens, or all: the page waits for them before it draws a text. */
export const loadFirstFont = (hasAll: boolean): Promise<unknown> =>
  load(hasAll ? url : firstUrl).catch((error) =>
    log.error("the game's font can't be loaded; the system's own stands in", error),
  );

/** All characters that texts are measured for. On a bad line it is tried until they are there. */
export async function loadGameFont() {
  for (let pause = FIRST_PAUSE; ; pause *= 2) {
    try {
      return await load(url);
    } catch (error) {
      log.warn(`the whole font can't be loaded yet: ${error}`);
      await new Promise((over) => setTimeout(over, pause));
    }
  }
}
