/*
 * Maps path patterns of interface animations to functions that build their skeletons. A builder
 * names its clips with their lengths and hands them to assemble, together with parts that pair
 * layers with moves for those clips, so a clip name has to be spelled alike in both. What stands
 * in the braces of a path reaches the builder as its argument and picks a colour, an icon or a
 * text. The tables for the lobby, for rewards and for matches are joined with the hall's at the
 * end, and small helpers between them hold the combinations that several entries share.
 */
import type { SkeletonData } from '#engine';
import { button, panel, plate } from '../draw/controls.ts';
import { medal, thing } from '../draw/figures.ts';
import { cell, framed, ring } from '../draw/frames.ts';
import { bladeWing } from '../draw/heraldry.ts';
import { type IconName, iconList } from '../draw/icon.ts';
import { type Look, labelled, soft } from '../draw/look.ts';
import { byLand, type Palette, palettes } from '../draw/palette.ts';
import { namedTile, tile } from '../draw/scenes.ts';
import { sign } from '../draw/signs.ts';
import { word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { landName } from '../names.ts';
import { firstRechargeGround } from '../pictures/activity.ts';
import { bookCover, vipBadge, vipPalette } from '../pictures/special.ts';
import { title } from '../pictures/subjects.ts';
import { heroOf, landEmblems } from '../subjects.ts';
import { hall } from './hall.ts';
import { light, tintOf } from './lights.ts';
import {
  arriving,
  assemble,
  burst,
  edged,
  floating,
  glowing,
  leaving,
  type Part,
  shining,
  shown,
  swept,
} from './parts.ts';
import { starrySky } from './sky.ts';

const { grey, blue, orange, crimson, violet, gold } = palettes;

/** The adventure's tiles rest in the clip that the others arrive with. */
function adventureTile(icon: IconName, palette: Palette): SkeletonData {
  // Both tiles, the sweep and the edge take this one size, so the light keeps to the tile's
  // outline when it changes. The coloured tile is given moves for `enter`, `animation` and
  // `hover`, the grey one only for `lock`, where the padlock floats on it. An empty move stands
  // for a clip in which the tile is present but still.
  const [width, height] = [270, 330];
  return assemble(
    { enter: 0.8, animation: 4, hover: 1.5, lock: 3 },
    shown(tile({ icon, palette }, width, height), { enter: arriving, animation: {}, hover: {} }),
    swept(width, height, 'animation'),
    edged(light.gold, width, height, 'hover'),
    shown(tile({ icon, palette: grey }, width, height), { lock: {} }),
    shown(sign('padlock', 90), { lock: floating }),
  );
}

/**
 * Entries are functions, so they may use constants that are declared further down, such as
 * `signsOfStars` and `calling`. Calling one of these builders while the module is still loading
 * would throw, because those constants have no value yet.
 */
const lobby: Families<SkeletonData> = {
  'UI/click_spine/click': () => assemble({ animation: 0.4 }, burst(light.gold, 110)),
  'UI/ydts/=': () => assemble({ animation: 1.2 }, pulsing(light.gold, 150)),
  'UI/login_enter/=': () =>
    assemble(
      { loop: 3, animation: 1.2 },
      shown(labelled(button('gold', 300, 90), '进入游戏', 34, { color: '#3b2208', outlineWidth: 0, y: 4 })),
      swept(300, 90, 'loop'),
      edged(light.gold, 300, 90, 'animation'),
    ),
  'UI/adventure/wsqz': () => adventureTile('tentacles-skull', palettes.abyss),
  'UI/adventure/yld': () => adventureTile('greek-temple', violet),
  'UI/adventure/ylyz': () => adventureTile('compass', blue),
  'UI/adventure/baoku': () => adventureTile('locked-chest', orange),
  'UI/huiheguangxiao/huihe/=': () =>
    assemble(
      { '12jieduan': 2, '3jieduan': 2 },
      glowing(light.blue, 420, '12jieduan', 90),
      glowing(light.red, 420, '3jieduan', 90),
    ),
  'UI/huiheguangxiao/huihexingxing/=': () => assemble({ huihexingxing: 2 }, burst(light.white, 140, 'huihexingxing')),
  'UI/xitongbobao/guangbo/=': () => calling('ringing-bell'),
  'UI/xitongbobao/laba/=': () => calling('megaphone'),
  'UI/shoucangce_bg/{shoucangce_bg,shoucangce_star1}': starrySky,
  'UI/heroCollection/heroCollection_{id}': (book) =>
    assemble(
      { loop: 3, lock: 3, hover: 1.2, click: 0.5 },
      glowing(light.blue, 200, 'loop hover click'),
      shown(medal({ icon: signsOfStars[book % signsOfStars.length], palette: blue }, 160), {
        loop: floating,
        hover: { scale: [1, 1.06, 1] },
        click: { scale: [1, 0.92, 1] },
      }),
      shown(medal({ icon: 'padlock', palette: grey }, 160), { lock: {} }),
    ),
  'UI/{shenlingshoucangce,pifushoucangce}/=': (isSkins) =>
    assemble(
      { loop: 3, hover: 1.6 },
      glowing(isSkins ? light.violet : light.blue, 620, 'hover'),
      shown(bookCover(isSkins ? 2 : 1), { loop: {}, hover: { scale: [1.04, 1.07, 1.04] } }),
      swept(300, 380),
    ),
};
/**
 * The book's number is taken modulo the length of this list, so any number of books gets a sign:
 * with six names, book 6 shows the same one as book 0. Changing the order gives the books other
 * signs.
 */
const signsOfStars = iconList('lyre centaur swan sea-dragon eagle-emblem wolf-head');

/** The tutorial's pointer lies over the words of a button, so its middle hardly glows. */
function pulsing(tint: number, size: number): Part {
  // Only the third layer of the burst is borrowed, by its position, and the burst's own moves are
  // left behind. The two moves below belong to the layers in order: the first dims the glow to
  // between 0.1 and 0.25, the second widens the ripple while it fades. This holds only as long as
  // `glowing` yields a single layer; a second one would take the ripple's move.
  const ripple = burst(tint, size).layers[2];
  return {
    layers: [...glowing(tint, size).layers, ripple],
    moves: { '*': [{ opacity: [0.1, 0.25, 0.1] }, { scale: [0.7, 1.05], opacity: [1, 0] }] },
  };
}

/**
 * The swings shrink from 14 degrees to 8, and the zeros at the end let the sign hang still for a
 * moment. First and last angle are equal, so a repeat starts without a jump.
 */
const calling = (icon: IconName): SkeletonData =>
  assemble(
    { animation: 1.5 },
    glowing(light.gold, 70),
    shown(sign(icon, 48), { '*': { angle: [0, 14, -14, 10, -8, 0, 0, 0] } }),
  );

/**
 * Numbers in the braces arrive as numbers and are used directly as levels, qualities or ids. Where
 * a piece has several states, as in `UI/shouchong/lingqu`, each state is a clip of its own with
 * its own cell, and the edge of light is given only to `kelingqu`.
 */
const rewards: Families<SkeletonData> = {
  'UI/gameresult/{1-3}/gameresult{1-3}': (result) => {
    // Results count from 1 and the list from 0, hence the subtraction: result 2 takes index 1, the
    // grey word for defeat with white light. `as const` keeps each row a tuple, so that text,
    // palette and tint keep their separate types when they are taken apart.
    const [text, palette, tint] = (
      [
        ['胜利', gold, light.gold],
        ['失败', grey, light.white],
        ['平局', blue, light.blue],
      ] as const
    )[result - 1];
    // Rays are added for a victory alone. The word starts at 2.2 times its size and unseen,
    // shrinks a little too far to 0.94, and then settles at 1.
    return assemble(
      { animation: 1.2 },
      ...(result === 1 ? [shining(tint, 900)] : []),
      shown(word(text, 760, 200, palette), { animation: { scale: [2.2, 0.94, 1, 1], opacity: [0, 1, 1, 1] } }),
      burst(tint, 600),
    );
  },
  'UI/VIPbg/effect_vipbg1': () => strip(gold, light.gold, 609, 88),
  'UI/VIPbg/effect_vipbg2': () => strip(violet, light.violet, 609, 96),
  'UI/vip_namecard/vip_namecard_{1,2}': (n) => lively(panel(954, 478, n === 1 ? gold : violet)),
  'UI/vip_personalbg/effect_vip_bg': () => lively(panel(721, 400)),
  'UI/vip_title/{90007,90008}': (id) =>
    assemble({ animation: 3 }, glowing(light.gold, 460, '*', 170), shown(title(id, 422, 147))),
  'battle/kapaikuang/100138': () => liveRing(orange, light.orange, 264, 360),
  'battle/kapaikuang/100139': () => liveRing(violet, light.violet, 255, 349),
  'UI/vip/vip{1-12}': (level) =>
    assemble(
      { enter: 0.6, loop: 2, exit: 0.5 },
      shining(tintOf(vipPalette(level)[1]), 420, 'loop'),
      shown(vipBadge(level), { enter: arriving, loop: floating, exit: leaving }, { width: 220, height: 220 }),
      burst(light.gold, 300, 'enter'),
    ),
  'UI/newGet/shanguang{1-4}_1': (quality) => assemble({ animation: 0.8 }, burst(lightOf(quality), 420)),
  'UI/newGet/shanguang{1-4}_2': (quality) =>
    assemble({ animation: 0.8, loop: 3 }, shining(lightOf(quality), 460, 'loop'), burst(lightOf(quality), 420)),
  'UI/shouchong/=': () =>
    assemble(
      { animation: 4 },
      shown(soft(firstRechargeGround, 0.7)),
      placed(shining(light.gold, 560), -560, 0),
      shown(framed({ ...heroOf(FIRST_RECHARGE_SKIN), width: 286, height: 400, grand: true }), { '*': {} }, { x: -560 }),
      swept(1500, 600),
    ),
  'UI/shouchong/lingqu': () =>
    assemble(
      { weilingqu: 2, kelingqu: 2, yilingqu: 2 },
      shown(cell(blue, 216, 440), { weilingqu: {} }),
      shown(cell(orange, 216, 440), { kelingqu: {} }),
      shown(cell(grey, 216, 440), { yilingqu: {} }),
      edged(light.gold, 216, 440, 'kelingqu'),
    ),
  'UI/daily_reward/=': () => assemble({ animation: 2 }, edged(light.gold, 130, 150)),
  'UI/actSeven/dlfl/{7rilingqu,kelingqu}': () =>
    assemble({ animation: 2 }, edged(light.gold, 150, 220), swept(150, 220)),
  'UI/illustratedbook/=': () => assemble({ animation: 2.4 }, edged(light.gold, 420, 590), swept(420, 590)),
  'UI/xilian/=': () => assemble({ animation: 1 }, burst(light.violet, 320)),
  'UI/{ttrw,ylcs}/=': () => assemble({ animation: 0.6 }, burst(light.gold, 240)),
  'UI/ylsj/xgx': () => assemble({ animation: 0.3 }, burst(light.blue, 120)),
  'UI/ylsj/sjgx': () => assemble({ animation: 0.5 }, burst(light.gold, 300)),
};

/** Of the hero whom the first day brings. */
const FIRST_RECHARGE_SKIN = 1701;
/**
 * Replaces the position of every layer, so offsets that the layers had among themselves are lost;
 * it suits parts whose layers share one centre. The part passed in stays unchanged, as each layer
 * is copied. The first recharge uses it to bring the rays to x -560, where the framed hero stands.
 */
const placed = (part: Part, x: number, y: number): Part => ({
  ...part,
  layers: part.layers.map((layer) => ({ ...layer, x, y })),
});

/**
 * Quality is the index itself: 3 gives violet. The paths above ask for 1 to 4, so white at 0 only
 * fills the place, and a number beyond 4 would give no tint at all.
 */
const lightOf = (quality: number) => [light.white, light.green, light.blue, light.violet, light.orange][quality];

/** A light runs over it again and again. */
const lively = (look: Look): SkeletonData => assemble({ animation: 3 }, shown(look), swept(look.width, look.height));

/**
 * The light runs 10 less than the frame in both directions, so a ring of 264 by 360 gets an edge
 * of 254 by 350 that lies on the frame instead of outside it.
 */
const liveRing = (palette: Palette, tint: number, width: number, height: number): SkeletonData =>
  assemble({ animation: 3 }, shown(ring(palette, width, height)), edged(tint, width - 10, height - 10));

/** A banner that unfolds between wings, with a crown over its words. */
function strip(palette: Palette, tint: number, width: number, height: number): SkeletonData {
  // `side` is -1 for the left wing and 1 for the right, and mirrors everything that has a
  // direction. At a width of 609 the left one sits at x -264.5 with a width of -300, which flips
  // the picture, and turns from 30 degrees past -6 to 0. Height and y stay the same for both.
  const wing = (side: number) =>
    shown(
      bladeWing(gold, 5),
      {
        animation: { scale: [0.2, 1.08, 1], opacity: [0, 1, 1], angle: [-30 * side, 6 * side, 0] },
        loop: { angle: [0, 4 * side, 0] },
      },
      { x: side * (width / 2 - 40), y: -14, width: side * 300, height: 214 },
    );
  // `animation` unfolds the banner and `loop` carries on from there. Wings, plate and crown must
  // therefore end the first clip in the pose in which the second begins, at full size and
  // unturned, or the change would show as a jump.
  return assemble(
    { animation: 1.6, loop: 2 },
    glowing(tint, width * 1.3, '*', height * 2.4),
    wing(-1),
    wing(1),
    shown(plate(palette, width, height), { animation: { scaleX: [0, 1.03, 1], opacity: [0, 1, 1] }, loop: {} }),
    edged(tint, width - 6, height - 6),
    swept(width, height),
    shown(thing({ icon: 'crown', palette: gold }, 50), { animation: arriving, loop: {} }, { y: 21 }),
    burst(tint, 300),
  );
}

/**
 * Where the braces hold two words, the builder treats its argument as a yes or no, the second word
 * being the yes. Swapping `wsqz_monster` and `wsqz_explorer` in the path would thus swap compass
 * and skull along with their colours.
 */
const matches: Families<SkeletonData> = {
  'UI/arenaupgradwin/jjc_cup_shine': () =>
    assemble({ animation: 0.8, loop: 6 }, shining(light.gold, 640, 'loop'), burst(light.gold, 520)),
  'UI/arena/arena_life/=': () =>
    assemble(
      { animation: 1 },
      shown(sign('heart-plus', 60, '#ff5a75'), { animation: { scale: [1, 1.4, 0.6, 0], opacity: [1, 1, 0.6, 0] } }),
      burst(light.red, 110),
    ),
  'UI/wsqz/LandId_{1-4}/skeleton': (land) => {
    // One land number picks the name, the emblem and the palette, so these three sources have to
    // count the lands alike, from 1 to 4.
    const look = namedTile(landName(land), { icon: landEmblems[land], palette: byLand[land] }, 435, 766);
    return assemble({ animation: 3 }, shown(look), edged(light.gold, 435, 766), swept(435, 766));
  },
  'wsqz/{wsqz_monster,wsqz_explorer}/=': (isExplorer) =>
    assemble(
      { animation: 1.5 },
      glowing(isExplorer ? light.blue : light.red, 110),
      shown(thing({ icon: isExplorer ? 'compass' : 'daemon-skull', palette: isExplorer ? blue : crimson }, 84), {
        '*': { y: [0, 12, 0] },
      }),
    ),
  // The flag and its emblem hang before it.
  'UI/guild/=': () =>
    assemble(
      { animation: 1, loop: 3 },
      shining(light.gold, 900, 'animation loop'),
      burst(light.gold, 760),
      swept(260, 400, 'loop'),
    ),
  'UI/guildSign/=': () =>
    assemble(
      { idle: 3, effected: 1 },
      shown(medal({ icon: 'castle', palette: gold }, 180), { idle: floating, effected: { scale: [1.5, 0.95, 1, 1] } }),
      burst(light.gold, 300, 'effected'),
    ),
};

/**
 * If two tables hold the very same pattern, the later one wins without a warning. Patterns that
 * are written differently but cover the same path both stay in.
 */
export const uiSkeletons: Families<SkeletonData> = { ...hall, ...lobby, ...rewards, ...matches };
