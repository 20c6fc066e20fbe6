import url from '../../../resources/fonts/gameSerif.woff2?url';
import { log } from '../core/log.ts';

/** The text fields of the page put their lines where the canvas has them: see `text/place.ts`. */
const METRICS = { ascentOverride: '88%', descentOverride: '12%', lineGapOverride: '0%' };

/** Loads the font that all texts are measured for; the page waits for it before it draws the first one. */
export async function loadGameFont() {
  try {
    document.fonts.add(await new FontFace('gameSerif', `url("${url}")`, METRICS).load());
  } catch (error) {
    log.error("the game's font can't be loaded; the system's own stands in", error);
  }
}
