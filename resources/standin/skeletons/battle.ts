/*
 * Draws in code the animations of a battle: heroes acting, targets being picked, shields, spells
 * and cards taking effect. Three tables tie path patterns to functions, and the last line merges
 * them into the one table that is exported. A function called for a path may get a number out of
 * it, such as a skin or a card's template, and returns what assemble makes from clip lengths in
 * seconds and a list of parts. A part holds layers and, by clip name, their moves, so a name used
 * in a part has to agree with the lengths given beside it. Pictures and colours come from the card
 * or hero behind the number.
 */
import type { Point, SkeletonData } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { plate } from '../draw/controls.ts';
import { figure, medal, thing } from '../draw/figures.ts';
import { framed } from '../draw/frames.ts';
import { type Look, soft } from '../draw/look.ts';
import { circle, faint, glow, outline } from '../draw/paint.ts';
import { type Palette, palettes } from '../draw/palette.ts';
import { sign } from '../draw/signs.ts';
import { word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { borderOf } from '../pictures/special.ts';
import { card, hero } from '../pictures/subjects.ts';
import { cardOf, heroOf } from '../subjects.ts';
import { aimedAt, cornered, cracking, flushed, haloed, lightning, shaded } from './heroLights.ts';
import { column, light, streak, tintOf } from './lights.ts';
import { arriving, assemble, burst, edged, glowing, leaving, type Part, shown, turning } from './parts.ts';

const { grey, green, blue, purple, orange, red, crimson, gold } = palettes;

/** What the heroes' own figures do in battle. */
const heroes: Families<SkeletonData> = {
  'battle/hero/{id}/start': (skin) =>
    assemble(
      { animation: 1.4 },
      shown(hero(skin), { '*': { y: [-60, 14, 0, 0], opacity: [0, 1, 1, 1] } }),
      burst(light.gold, 420),
    ),
  'battle/hero/{id}/attack': (skin) =>
    assemble(
      { animation: 0.8 },
      shown(hero(skin), { '*': { y: [0, -18, 60, 0], scale: [1, 0.96, 1.12, 1] } }),
      burst(light.red, 300),
    ),
  'battle/hero/{id}/hurt': (skin) =>
    assemble(
      { animation: 0.5 },
      shown(hero(skin), { '*': { x: [0, -14, 12, -9, 6, 0], angle: [0, -3, 3, 0] } }),
      glowing(light.red, 360),
    ),
  'battle/hero/{id}/spell_{id}': (skin) =>
    assemble(
      { animation: 1.2 },
      shown(hero(skin), { '*': { scale: [1, 1.1, 1.1, 1] } }),
      edged(light.blue, 191, 266),
      burst(light.blue, 460),
    ),
  'battle/hero_born/=': () => assemble({ animation: 0.8 }, columnOfLight(light.gold), burst(light.gold, 360)),
  'battle/boss/{id}': (boss) =>
    assemble(
      { animation: 2 },
      shown(figure(heroOf(boss), 560, 780), { '*': { scale: [0.5, 1, 1.02, 1.3], opacity: [0, 1, 1, 0] } }),
      burst(light.red, 900),
      shown(
        word(HeroDataMgr.getHeroCard(boss)?.Name ?? '', 720, 150, crimson),
        { '*': { scale: [1.4, 1, 1, 1, 1], opacity: [0, 1, 1, 1, 0] } },
        { y: -290 },
      ),
    ),
  'battle/select/selected': () =>
    assemble(
      { animation: 1.6, animation2: 1.6 },
      cornered(light.green, 'animation'),
      aimedAt(light.green, 'animation'),
      cornered(0xff3a30, 'animation2'),
      aimedAt(0xff3a30, 'animation2'),
    ),
  'battle/select/selectable': () =>
    assemble({ animation: 1 }, haloed(light.green, '*', { opacity: [0.3, 0.8, 0.3] }), cornered(light.green)),
  'battle/skill_ready/=': () =>
    assemble(
      { animation: 1.2, animation2: 1.2 },
      edged(light.gold, 170, 60, 'animation'),
      edged(light.blue, 170, 60, 'animation2'),
    ),
  'battle/combo/xhgx': () =>
    assemble(
      { animation: 1.2, animation2: 1.2, animation3: 1.2 },
      glowing(light.gold, 260, 'animation'),
      glowing(light.orange, 330, 'animation2'),
      glowing(light.red, 400, 'animation3'),
    ),
  'battle/card_prompt/=': () => assemble({ animation: 1.2 }, hintGem()),
  'battle/hero_frame/=': heroFrames,
};

/**
 * The path runs from 5 to 43 across and from 4 to 52 down, which leaves a margin within the 48 by
 * 56 of the picture for the dark stroke round it.
 */
const gem: Look = {
  width: 48,
  height: 56,
  draw(context) {
    const shape = new Path2D('M24 4L43 28L24 52L5 28Z');
    // Stroked before the fill, which then covers the inner half of the line. Of its 7 units about
    // 3.5 stay visible, outside the stone.
    outline(context, shape, '#2a1602', 7);
    context.fillStyle = glow(context, 20, 20, 28, [0, '#fffbe6'], [0.45, '#ffd566'], [1, '#f08a12']);
    context.fill(shape);
    outline(context, new Path2D('M24 12L37 28L24 44L11 28Z'), '#fff6cfa0', 2);
  },
};
/**
 * Over the card's left edge, which is all that a full hand shows: a light round it would seem its neighbours' too. No
 * arrow, as the tutorial adds its own.
 */
const hintGem = (): Part => {
  // The single x holds the gem 50 left of the middle, while y and scale end on the values they
  // began with, so the clip can repeat without a jump. At scale 0.9 the gem is about 43 wide and
  // reaches from -72 to -28.
  const beat = { x: [-50], y: [126, 131, 126], scale: [0.75, 0.9, 0.75] };
  return shown(gem, { '*': beat });
};

/** The clips of a hero's frame go by its border, 0 without one. */
function heroFrames(): SkeletonData {
  // Without a list of border items only 0 is left below, and the frame still gets its clips
  // active_0 and boss. The map on the next line calls getItemEffectId unbound and also passes it
  // an index and the array, so it must need neither `this` nor a meaning for further arguments.
  const items = ItemDataMgr.gameBorderItemIds ?? [];
  // Several items may share an effect, and the Set keeps each id once, so that a clip doesn't get
  // the same edge twice.
  const borders = [0, ...new Set(items.map(ItemDataMgr.getItemEffectId))];
  // Effects 3 and 5 would give active_0, active_3, active_5 and boss, each 2 seconds long. Every
  // edge is bound to one clip by the same name that the lengths use, so both templates have to
  // change together.
  return assemble(
    { ...Object.fromEntries(borders.map((id) => [`active_${id}`, 2])), boss: 2 },
    haloed(0xffb42a),
    ...borders.map((id) => edged(tintOf(borderOf(id)[1]), 191, 266, `active_${id}`)),
    edged(light.red, 191, 266, 'boss'),
  );
}

/**
 * Opens from a tenth of its width, then closes to nothing while it fades. Its moves are bound to
 * the clip called animation, so a skeleton that uses it must have that clip, as both callers do.
 */
const columnOfLight = (tint: number): Part => ({
  layers: [{ picture: column, tint, additive: true, y: 110 }],
  moves: { animation: [{ scaleX: [0.1, 1, 1.2, 0], opacity: [0, 1, 0.8, 0] }] },
});

/** A shell of cells round somebody. */
const dome = (color: string): Look => ({
  width: 250,
  height: 310,
  draw(context, width, height) {
    // Everything after this is laid out in a square of 250. The factor 310 / 250 = 1.24 stretches
    // it to the full height, so the circle becomes an oval and the cells grow taller with it.
    context.scale(1, height / width);
    const shell = circle(125, 125, 121);
    // Clear in the middle, still only 0.12 at four fifths of the way, and 0.65 at the rim, so that
    // whoever stands inside stays visible.
    context.fillStyle = glow(
      context,
      125,
      125,
      121,
      [0, faint(color, 0)],
      [0.8, faint(color, 0.12)],
      [1, faint(color, 0.65)],
    );
    context.fill(shell);
    // Keeps the clip to the cells. Without the matching restore it would also cut off the outer
    // half of the rim that is stroked last.
    context.save();
    context.clip(shell);
    for (let row = 0; row < 10; row++) {
      // Inside this loop column is the counter and hides the imported picture of the same name.
      for (let column = 0; column < 9; column++) {
        const hexagon = new Path2D();
        // Odd rows shift by half a cell: row 1 begins at 16, 28. The last centres lie at 252 down
        // and at least 256 across, so the grid covers the whole square, and the clip trims what
        // sticks out.
        const [x, y] = [column * 32 + (row % 2) * 16, row * 28];
        // Starts with the corner straight below the centre, where the sine is 0 and the cosine 1.
        // On an empty path the first lineTo only sets the starting point. A cell is 2 * 17 * sin
        // 60° = 29.4 wide, so a narrow gap stays between neighbours 32 apart.
        for (let i = 0; i < 6; i++)
          hexagon.lineTo(x + 17 * Math.sin((i * Math.PI) / 3), y + 17 * Math.cos((i * Math.PI) / 3));
        hexagon.closePath();
        outline(context, hexagon, '#ffffff2c');
      }
    }
    context.restore();
    outline(context, shell, '#ffffffa0', 2);
  },
});

/**
 * One dome serves the whole life of a shield, with a move for each of the four clips. The white
 * burst names only hit and die, so it doesn't flash when the shield appears or waits.
 */
const shield = (color: string): SkeletonData =>
  assemble(
    { born: 0.4, idle: 2, hit: 0.4, die: 0.5 },
    shown(dome(color), {
      born: arriving,
      idle: { opacity: [0.85, 1, 0.85] },
      hit: { scale: [1, 0.94, 1.03, 1] },
      die: leaving,
    }),
    burst(light.white, 260, 'hit die'),
  );

const cut = (angle: number): Part => {
  // The way of the cut as a vector 70 long. At 38 degrees it is about 55, 43, so the streak
  // travels from -55, -43 to 28, 22. The layer is turned by the same angle, which keeps the motion
  // along its length. It vanishes by thinning to a scaleY of 0, not by fading.
  const [x, y] = [70 * Math.cos((angle * Math.PI) / 180), 70 * Math.sin((angle * Math.PI) / 180)];
  return {
    layers: [{ picture: streak, width: 400, height: 56, angle, tint: 0xfff0dc }],
    moves: { '*': [{ scaleX: [0.2, 1.1, 1.2, 1.2], scaleY: [1, 1, 0.4, 0], x: [-x, x / 2], y: [-y, y / 2] }] },
  };
};

const effects: Families<SkeletonData> = {
  'battle/shield_physical/=': () => shield('#5a9cff'),
  'battle/shield_total/=': () => shield('#ffc060'),
  'battle/magic_hit/=': () => assemble({ animation: 0.5 }, flushed(0x3a2cff), burst(light.blue, 360)),
  'battle/slash/=': () => assemble({ animation: 0.4 }, flushed(0xe01020), cut(38), cut(-52), burst(light.red, 320)),
  'battle/broken/=': () => assemble({ animation: 1 }, flushed(0xffffff), ...cracking()),
  'battle/sxjx/=': () => assemble({ animation: 0.8 }, columnOfLight(light.gold), burst(light.gold, 320)),
  'battle/herospirit_spell/=': () =>
    assemble(
      { animation: 1.5 },
      turning(light.blue, 480),
      shown(thing({ icon: 'spark-spirit', palette: blue }, 260), {
        '*': { scale: [0.5, 1.05, 1.05, 1.4], opacity: [0, 1, 1, 0] },
      }),
      burst(light.blue, 520),
    ),
  'battle/skill_common/=': () =>
    assemble(
      { animation: 1.5, animation2: 1.5, animation3: 1.5, animation4: 1.5 },
      ...spellKinds.map((palette, i) => banner(palette, i ? `animation${i + 1}` : 'animation')),
    ),
  'battle/buildcard_common/card_{1-8}/=': (type) => assemble({ animation: 1.5 }, banner(typeColors[type], 'animation')),
  'battle/revenge/revengeanimation_{1-4}/=': () =>
    assemble(
      { animation: 1.5 },
      glowing(light.red, 420),
      shown(soft(thing({ icon: 'daemon-skull', palette: crimson }, 260)), {
        '*': { scale: [2.4, 0.95, 1, 0.4], opacity: [0, 1, 1, 0] },
      }),
    ),
  'battle/revenge/revengeeffect_{1-4}/=': () =>
    assemble(
      { animation: 2 },
      glowing(light.red, 90),
      shown(medal({ icon: 'daemon-skull', palette: crimson }, 48), { '*': { scale: [1, 1.08, 1] } }),
    ),
  'battle/revenge/shenfenzhuanhuan/=': () =>
    assemble(
      { animation: 1 },
      shown(thing({ icon: 'duality-mask', palette: purple }, 180), { '*': { scaleX: [1, 0, -1, 0, 1] } }),
      burst(light.violet, 300),
    ),
};
/**
 * The position picks the clip in battle/skill_common: blue plays in animation, red in animation2,
 * purple in animation3 and teal in animation4. Another palette needs another clip length there.
 */
const spellKinds = [blue, red, purple, palettes.teal];
/**
 * Read with the number from buildcard_common/card_{1-8}, so 1 is red and 8 is purple. The grey at
 * 0 keeps the others at their numbers.
 */
const typeColors = [grey, red, blue, green, purple, orange, blue, gold, purple];

/** The ground of a name that is called out. It fits between a hero's hit points and his attack. */
const banner = (palette: Palette, clip: string): Part =>
  shown(plate(palette, 232, 58), {
    [clip]: {
      scaleX: [
        [0, 0.2],
        [0.15, 1],
      ],
      opacity: [
        [0, 0],
        [0.1, 1],
      ],
    },
  });

/** The card's own icon comes down on its target. */
const strike = (template: number, seconds: { readonly [clip: string]: number }, size = 170): SkeletonData =>
  assemble(
    seconds,
    shaded(size * 1.9),
    shown(thing(cardOf(template), size), {
      '*': { scale: [2, 0.92, 1, 1.1], opacity: [0, 1, 1, 0], y: [60, 0, 0, 0] },
    }),
    burst(lightOfCard(template), size * 1.7, '*'),
  );
/**
 * Takes the second colour of the card's palette, so that the bursts of a card match its icon.
 */
const lightOfCard = (template: number) => tintOf(cardOf(template).palette[1]);

/**
 * Cards with an entry of their own stand before card_{id}, whose pattern would fit their numbers
 * too. Card 51 passes 260 in place of the default 170, which widens its shade from 323 to 494 and
 * its burst from 289 to 442.
 */
const cards: Families<SkeletonData> = {
  'card/{id}/=': (template) => animatedCard(template),
  'battle/card_generate/=': () =>
    assemble(
      { success: 1, fail: 1 },
      shown(card(1), {
        success: { scale: [0.3, 1.05, 1], opacity: [0, 1, 1] },
        fail: { y: [0, 0, -60], scale: [0.8, 1, 0.5], opacity: [0, 0.8, 0] },
      }),
      shown(sign('card-burn', 120, '#9aa4bb'), { fail: { opacity: [0, 0.4, 0], y: [0, -70] } }),
      burst(light.gold, 320, 'success'),
    ),
  'battle/card/card_38/{=,card_38big}': () =>
    assemble(
      { animation: 0.7 },
      shaded(1500),
      ...[-260, 0, 260].map((x) => lightning(x, x ? 340 : 440)),
      burst(light.blue, 520),
    ),
  'battle/card/card_38/card_38small': () =>
    assemble({ animation: 0.5 }, flushed(0x141060), lightning(0, 340), burst(light.blue, 260)),
  'battle/card/card_40/=': () =>
    assemble({ animation: 2 }, haloed(0x7a3ad0), shown(medal(cardOf(40), 54), { '*': { y: [0, 6, 0] } }, { y: 104 })),
  'battle/card/card_{15,16,17,28,36}/card_{id}_equiped': (template) => worn(template),
  'battle/card/card_44/=': () => strike(44, { animation: 0.6, self: 0.3, target: 0.3, targetCard: 0.5 }),
  'battle/card/card_51/=': () => strike(51, { animation: 1.2 }, 260),
  'battle/card/card_{id}/=': (template) => strike(template, { animation: 0.6 }),
  'battle/card/card_{id}/card_{id}_{2,equiped,effected,effected2,trail}': (template) =>
    assemble(
      { equiped: 0.8, equiped1: 0.6, equiped2: 2, effected: 0.6, animation: 0.6 },
      shaded(260),
      shown(thing(cardOf(template), 110), {
        equiped: { scale: [1.8, 0.95, 1, 1], opacity: [0, 1, 1, 0] },
        '*': { scale: [1, 1.25, 1], opacity: [1, 1, 0] },
      }),
      burst(lightOfCard(template), 220, 'equiped effected animation'),
    ),
};

/** Where the marks of equipment lie on a hero's card; that of 17 counts from his attack. */
const WORN_AT: { readonly [template: number]: Point } = {
  15: { x: -84, y: 6 },
  16: { x: -84, y: 6 },
  17: { x: 0, y: 50 },
  28: { x: 38, y: -38 },
  36: { x: 38, y: -38 },
};

/** A small mark that stays while the equipment is worn, and flares when it acts. */
function worn(template: number): SkeletonData {
  // Copies the part and puts the card's x and y into every layer, in place of any they had; the
  // moves stay as they are. A template without an entry in WORN_AT would add nothing and leave its
  // mark where it was built, so a new number in the path pattern needs a place there.
  const moved = (part: Part): Part => ({
    ...part,
    layers: part.layers.map((layer) => ({ ...layer, ...WORN_AT[template] })),
  });
  // All are built round the middle and moved together at the end, so glow, medal and burst can't
  // drift apart. The medal drops from three times its size in equiped1 and swells to 1.8 in
  // effected.
  const parts = [
    glowing(lightOfCard(template), 90),
    shown(medal(cardOf(template), 42), {
      equiped1: { scale: [3, 0.9, 1], opacity: [0, 1, 1] },
      effected: { scale: [1, 1.8, 1] },
      '*': { scale: [1, 1.06, 1] },
    }),
    burst(lightOfCard(template), 170, 'equiped1 effected'),
  ];
  return assemble({ equiped: 0.8, equiped1: 0.6, equiped2: 2, effected: 0.6 }, ...parts.map(moved));
}

/** A card whose figure floats before its frame. */
function animatedCard(template: number): SkeletonData {
  const { palette } = cardOf(template);
  const [width, height] = [257, 350];
  const whole = card(template, width, height);
  // The whole card is made only for its captions. The frame is drawn without the figure, which has
  // to be a part of its own to float. The foot keeps the proportion 56 to 154, which is about 93
  // at a width of 257.
  const frame: Look = { ...framed({ palette, width, height, foot: (56 / 154) * width }), captions: whole.captions };
  const tint = tintOf(palette[0]);
  const halo = glowing(tint, 210);
  // The halo's layers are copied to the figure's height of 44 and set to half opacity, and they
  // come between frame and figure. The figure ends each round where it began, so the 4 seconds can
  // repeat smoothly.
  return assemble(
    { animation: 4 },
    shown(frame),
    { ...halo, layers: halo.layers.map((layer) => ({ ...layer, y: 44, opacity: 0.5 })) },
    shown(thing(cardOf(template), 180), { '*': { y: [0, 8, 0], scale: [1, 1.03, 1] } }, { y: 44 }),
    edged(tint, width - 4, height - 4),
  );
}

/**
 * With equal keys the later table would win without a word, so a pattern should stand in only one
 * of the three.
 */
export const battleSkeletons: Families<SkeletonData> = { ...heroes, ...effects, ...cards };
