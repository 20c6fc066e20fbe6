/*
 * Turns the ids of cards, heroes, spirits and titles into pictures. The first three look up icon
 * and palette and hand them to framed, with a foot that grows with the width; only cards put
 * captions on it. Titles are drawn as words alone.
 */
import { framed } from '../draw/frames.ts';
import { caption, type Look } from '../draw/look.ts';
import { word } from '../draw/words.ts';
import { textOf, titleName } from '../names.ts';
import { cardOf, heroOf, skinOf, spiritOf } from '../subjects.ts';

/** A card with its name and type at its foot. */
export function card(template: number, width = 154, height = 210): Look {
  const { name, type, icon, palette } = cardOf(template);
  // Foot, offsets and letters follow the width alone: at 308 the unit is 2 and the name sits 134
  // below the middle. Another proportion than 154 to 210 would move the captions off the foot.
  const unit = width / 154;
  return {
    ...framed({ icon, palette, width, height, foot: 56 * unit }),
    captions: [
      ...caption(name, -67 * unit, 21 * unit, { maxWidth: 134 * unit }),
      ...caption(textOf(`cardtypeName_${type}`), -88 * unit, 14 * unit, { color: palette[0], outlineWidth: 0 }),
    ],
  };
}

/** A hero; its foot stays free for name and numbers. */
export function hero(skin: number, width = 191, height = 266): Look {
  const { icon, palette, edge, isSuperRare } = heroOf(skin);
  const { accent } = skinOf(skin);
  const foot = (72 / 191) * width;
  return framed({ icon, palette, accent, width, height, foot, grand: true, inner: edge, jewelled: isSuperRare });
}

export function spirit(id: number, width = 216, height = 338): Look {
  const { icon, palette } = spiritOf(id);
  return framed({ icon, palette, width, height, foot: (84 / 216) * width, grand: true, jewelled: true });
}

export const title = (id: number, width: number, height: number): Look => word(titleName(id), width, height);
