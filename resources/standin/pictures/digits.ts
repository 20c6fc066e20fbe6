import type { Look } from '../draw/look.ts';
import { digit } from '../draw/words.ts';
import type { Families } from '../families.ts';

const colors = { w: '#ffffff', g: '#31F797', r: '#FF6B6B', y: '#FFC046', b: '#79c5ff' };
const { w, g, r, y, b } = colors;
/** "-" stands at the tenth place. */
const CHARACTERS = '0123456789-';

/** Numbers are made of one picture a character, whose boxes overlap. */
export const digitPictures: Families<Look> = {
  'battle/hero/{w,g,r,y}_{0-9,-}': (color, n) => digit(CHARACTERS[n], [w, g, r, y][color], 19, 26, 14),
  'base/card/attri_{w,g,r}_{0-9}': (color, n) => digit(CHARACTERS[n], [w, g, r][color], 19, 26, 12),
  'popup/match/{0-9}': (n) => digit(CHARACTERS[n], w, 98, 120, 72),
  'base/rank/{0-9}': (n) => digit(CHARACTERS[n], y, 25, 32, 20),
  'battle/ui/{y,b}_{0-9}': (color, n) => digit(CHARACTERS[n], [y, b][color], 45, 60, 41),
  // White-hot in a red edge, to stand out from the blow behind it.
  'battle/ui/hurt_{0-9,-}': (n) => digit(CHARACTERS[n], '#fff6d0', 46, 60, 23, '#d00c1c'),
  'popup/activity/tiggerGift/{0-9}': (n) => digit(CHARACTERS[n], y, 60, 76, 35),
  'popup/shop/{0-9}': (n) => digit(CHARACTERS[n], w, 26, 36, 24),
};
