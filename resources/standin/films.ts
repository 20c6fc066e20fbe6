/*
 * Builds the eight guide films out of still pictures that are moved by keys, and paints them at
 * any given second. Small helpers each return a Part whose times are seconds of the whole film,
 * and film() joins them into one figure with a single clip. paintFilm builds a film when it is
 * first asked for, keeps it, and then paints backdrop, figure and subtitle in that order. Places
 * are offsets from the middle of the picture, while the subtitle is placed from its corner.
 */
import type { SkeletonData } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { caption, type Look } from './draw/look.ts';
import { type Canvas, paintCoarsely, paintShared, slanted, write } from './draw/paint.ts';
import { scene } from './draw/scenes.ts';
import { card, hero } from './pictures/subjects.ts';
import { light } from './skeletons/lights.ts';
import { paintFigure } from './skeletons/paint.ts';
import { assemble, burst, edged, type Move, type Part, shown } from './skeletons/parts.ts';

/**
 * Length of every film and of its only clip, so all parts have to end before it. The last damage
 * number begins at 5.7 and is gone at 7.1.
 */
export const FILM_SECONDS = 8;
const WIDTH = 1280;
const HEIGHT = 720;
const backdrop = scene('dusk', WIDTH, HEIGHT);

const OWN = { x: -420, y: 10 };
const ENEMY = { x: 420, y: 70 };
const [HERO_WIDTH, HERO_HEIGHT] = [267, 372];
const NAME_Y = -132;
type Place = typeof OWN;

/** The same moves within a part of the film. */
function during(begin: number, seconds: number, { layers, moves }: Part): Part {
  // Plain numbers are spread evenly over the time given: five keys from 0.8 over 1.8 seconds fall
  // on 0.8, 1.25, 1.7, 2.15 and 2.6. Keys that already carry a time stay as they are. A single key
  // would divide zero by zero without the Math.max, and lands on the beginning.
  const timed = (move: Move): Move =>
    Object.fromEntries(
      Object.entries(move).map(([property, keys]) => [
        property,
        keys.map((key, i) =>
          typeof key === 'number' ? [begin + (seconds * i) / Math.max(1, keys.length - 1), key] : key,
        ),
      ]),
    );
  // Takes over the moves of the part's first clip only, so the part must have at least one.
  return { layers, moves: { '*': Object.values(moves)[0].map(timed) } };
}
/**
 * Moves the layers and leaves the keys alone, which can therefore count from 0 wherever the part
 * stands.
 */
const at = ({ x, y }: Place, { layers, moves }: Part): Part => ({
  layers: layers.map((layer) => ({ ...layer, x: (layer.x ?? 0) + x, y: (layer.y ?? 0) + y })),
  moves,
});

/** Somebody who stands there and is shaken at some moments. */
const standing = (skin: number, place: Place, ...hits: number[]): Part => {
  // Each hit is a shake of 0.3 seconds that ends at 0 again. Hits must be given in rising order
  // and at least that far apart, or the keys would get out of order.
  const x = [
    [0, 0] as const,
    ...hits.flatMap(
      (time) =>
        [
          [time, 0],
          [time + 0.07, -16],
          [time + 0.15, 13],
          [time + 0.23, -8],
          [time + 0.3, 0],
        ] as const,
    ),
  ];
  // A skin without data is taken for the number of a hero, and a hero without data gets an empty
  // name.
  const name = HeroDataMgr.getHeroCard(HeroDataMgr.getHeroSkinData(skin)?.HeroId ?? skin)?.Name ?? '';
  const captions = caption(name, NAME_Y, 38, { maxWidth: HERO_WIDTH * 0.8 });
  return at(place, shown({ ...hero(skin, HERO_WIDTH, HERO_HEIGHT), captions }, { '*': { x } }));
};

/** A card leaves its place, shows itself in the middle, and flies to its target. */
const played = (template: number, begin: number, from: Place, to: Place, lift = 0): Part =>
  during(
    begin,
    1.8,
    shown(card(template, 216, 294), {
      '*': {
        x: [from.x, from.x / 4, from.x / 4, from.x / 4, to.x],
        y: [from.y - 160, lift, lift, lift, to.y],
        scale: [0.4, 1.15, 1.15, 1.15, 0.3],
        opacity: [0, 1, 1, 1, 0],
      },
    }),
  );
/**
 * Timed by hand to the card that causes it: in the first film the card starts at 0.8 and has faded
 * at 2.6, while the burst begins at 2.5.
 */
const hit = (time: number, place: Place, tint = light.red) => at(place, during(time, 0.6, burst(tint, 400)));
const lost = (time: number, place: Place, points: number): Part =>
  at(
    place,
    during(
      time,
      1.4,
      shown(damage(points), { '*': { y: [40, 90, 110, 130], scale: [0.5, 1.2, 1, 1], opacity: [0, 1, 1, 0] } }),
    ),
  );
const damage = (points: number): Look => ({
  width: 100,
  height: 60,
  draw: (context) => write(context, `-${points}`, 50, 30, 54, '#FF6B6B', 3),
});
const glowOf = (place: Place, begin: number, seconds: number, tint: number): Part => {
  // Only the first layer is used, and its own moves give way to one fade. From 4.2 over 2.6
  // seconds it is full between 4.85 and 6.15 and gone at 6.8.
  const part = edged(tint, HERO_WIDTH, HERO_HEIGHT);
  const [edge] = part.layers;
  return at(place, during(begin, seconds, { layers: [edge], moves: { '*': [{ opacity: [0, 1, 1, 1, 0] }] } }));
};

type Film = { text: string; figure: SkeletonData };
/**
 * The clip's name must be the one that paintFilm asks for.
 */
const film = (text: string, ...parts: Part[]): Film => ({ text, figure: assemble({ film: FILM_SECONDS }, ...parts) });

/** Two films each on attack, combo, skills and attributes; they begin and end at rest, as they follow one another. */
const films: readonly (() => Film)[] = [
  () =>
    film(
      '打出进攻牌，对敌人造成伤害',
      standing(1, OWN),
      standing(19, ENEMY, 2.5, 5.7),
      played(78, 0.8, OWN, ENEMY),
      hit(2.5, ENEMY),
      lost(2.5, ENEMY, 2),
      played(78, 4, OWN, ENEMY),
      hit(5.7, ENEMY),
      lost(5.7, ENEMY, 2),
    ),
  () =>
    film(
      '受到攻击时，打出防守牌抵挡伤害',
      standing(1, OWN),
      standing(19, ENEMY),
      played(78, 0.8, ENEMY, OWN, 90),
      played(79, 2.6, OWN, OWN, -60),
      glowOf(OWN, 4.2, 2.6, light.blue),
      hit(4.4, OWN, light.blue),
    ),
  () =>
    film(
      '进攻得手后连续出牌，形成连击',
      standing(7, OWN),
      standing(14, ENEMY, 2.3),
      played(78, 0.6, OWN, ENEMY),
      hit(2.3, ENEMY),
      ...[79, 4].flatMap((template, i) => [
        played(template, 2.4 + i * 1.7, OWN, OWN),
        hit(4.1 + i * 1.7, OWN, light.gold),
      ]),
    ),
  () =>
    film(
      '每张牌使攻击力+1，连击结束时一并命中',
      standing(7, OWN),
      standing(14, ENEMY, 5.4),
      ...[79, 4].flatMap((template, i) => [
        played(template, 0.5 + i * 1.7, OWN, OWN),
        hit(2.2 + i * 1.7, OWN, light.gold),
      ]),
      hit(5.4, ENEMY),
      lost(5.4, ENEMY, 4),
    ),
  () =>
    film(
      '主动技能：在自己的回合点击使用',
      standing(8, OWN),
      standing(20, ENEMY, 3.6),
      glowOf(OWN, 0.8, 2.6, light.gold),
      played(38, 1.8, OWN, ENEMY),
      hit(3.5, ENEMY, light.violet),
      lost(3.6, ENEMY, 2),
    ),
  () =>
    film(
      '被动技能：满足条件时自动生效',
      standing(8, OWN, 2.5),
      standing(20, ENEMY),
      played(78, 0.8, ENEMY, OWN, 60),
      hit(2.5, OWN),
      glowOf(OWN, 3, 3.4, light.green),
      played(12, 3.4, OWN, OWN),
      hit(5.1, OWN, light.green),
    ),
  () =>
    film(
      '使用属性牌，提升力量、智力与速度',
      standing(13, OWN),
      standing(2, ENEMY),
      ...[4, 5, 6].flatMap((template, i) => [
        played(template, 0.5 + i * 1.7, OWN, OWN),
        hit(2.2 + i * 1.7, OWN, [light.red, light.blue, light.green][i]),
      ]),
    ),
  () =>
    film(
      '从第三轮起，主属性技能觉醒',
      standing(13, OWN),
      standing(2, ENEMY),
      glowOf(OWN, 2.6, 4.4, light.gold),
      hit(3.4, OWN, light.gold),
      hit(4.4, OWN, light.orange),
    ),
];

/**
 * Films by their number, built once and kept, because paintFilm runs anew for each moment. Names
 * of heroes are therefore looked up at the first painting, not on import.
 */
const shot = new Map<number, Film>();

/** Paints a moment of a film. */
export function paintFilm(context: Canvas, number: number, seconds: number) {
  // Numbers count from 1, and one without a film would throw here.
  const film = shot.get(number) ?? films[number - 1]();
  shot.set(number, film);
  // The key has no film number in it, since all films share this backdrop.
  paintShared(context, 'film', WIDTH, HEIGHT, (shared) =>
    paintCoarsely(shared, WIDTH, HEIGHT, (small) => backdrop.draw(small, WIDTH, HEIGHT)),
  );
  context.save();
  // Puts the origin of all places in the middle. It is undone before the subtitle, which counts
  // from the upper left corner.
  context.translate(WIDTH / 2, HEIGHT / 2);
  paintFigure(context, film.figure, 'film', seconds);
  context.restore();
  context.fillStyle = slanted(context, 0, 0, WIDTH, 0, '#050a1600', '#050a16d0', '#050a16d0', '#050a1600');
  // The band reaches from 624 to 688, so the text at 656 sits in its middle.
  context.fillRect(0, HEIGHT - 96, WIDTH, 64);
  write(context, film.text, WIDTH / 2, HEIGHT - 64, 32, '#fff4d8', 2);
}
