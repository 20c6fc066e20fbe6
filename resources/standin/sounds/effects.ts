/*
 * Holds the scores of the short interface sounds, made from tones, noises and a few instruments
 * instead of recordings. Each recipe states its length and a function that lays its sounds into a
 * studio, with start times counted in seconds from the beginning. At the end the scores are keyed
 * by the paths under which they are requested.
 */
import type { Families } from '../families.ts';
import { evenNumbers } from '../numbers.ts';
import { bell, brass, drum, note, strings } from './instruments.ts';
import { type Recipe, recipe, type Studio } from './studio.ts';

/**
 * A rustle made of many tiny noises. They start at most 0.048 seconds apart and last 0.05, so each
 * runs into the next and no gap is heard. Stopping 0.05 before the end lets the last one finish in
 * time: for 0.4 seconds, none starts at 0.35 or later.
 */
const paper = (studio: Studio, at: number, seconds: number, volume: number) => {
  const next = evenNumbers(3);
  for (let t = 0; t < seconds - 0.05; t += 0.018 + next() * 0.03) {
    studio.noise({
      at: at + t,
      hz: 2500 + next() * 3500,
      seconds: 0.05,
      volume: volume * (0.4 + next() * 0.6),
      sharpness: 1.5,
    });
  }
};

const effects: { readonly [name: string]: Recipe } = {
  ui_click: recipe(0.06, 0, (studio) => {
    // Falling pitch and an attack of a millisecond make this a knock rather than a note.
    studio.tone({ hz: 1100, toHz: 620, seconds: 0.05, volume: 0.3, attack: 0.001 });
    studio.noise({ hz: 2600, seconds: 0.02, volume: 0.3, sharpness: 3, attack: 0.001 });
  }),
  ui_open: recipe(0.25, 0, (studio) =>
    studio.noise({ hz: 350, toHz: 2600, seconds: 0.25, volume: 0.85, attack: 0.12 }),
  ),
  ui_close: recipe(0.25, 0, (studio) =>
    studio.noise({ hz: 2200, toHz: 300, seconds: 0.25, volume: 0.8, attack: 0.06 }),
  ),
  ui_pick: recipe(0.15, 0, (studio) => {
    // 880 Hz, and a fifth above it about 1319 Hz, which enters slightly later.
    studio.tone({ hz: note(24), seconds: 0.15, volume: 0.22, wave: 'triangle' });
    studio.tone({ hz: note(31), seconds: 0.12, volume: 0.12, at: 0.02 });
  }),
  ui_cancel: recipe(0.2, 0, (studio) => {
    studio.tone({ hz: 210, toHz: 95, seconds: 0.19, volume: 0.5 });
    studio.noise({ hz: 420, seconds: 0.05, volume: 0.3 });
  }),
  ui_task: recipe(0.4, 0, (studio) => paper(studio, 0, 0.4, 0.9)),
  ui_mail: recipe(0.5, 0, (studio) => {
    paper(studio, 0, 0.2, 0.7);
    // Starts while the paper still rustles and ends exactly at 0.5, the length of the recipe.
    bell(studio, 0.14, note(27), 0.36, 0.13);
  }),
  ui_collect: recipe(0.5, 0, (studio) => {
    paper(studio, 0, 0.14, 0.7);
    bell(studio, 0.08, note(24), 0.4, 0.1);
    bell(studio, 0.17, note(31), 0.33, 0.1);
  }),
  ui_shop: recipe(0.5, 0, (studio) => {
    const next = evenNumbers(9);
    // Pitches lie between 2100 and 3800 Hz. `bell` leaves out overtones above 11,000 Hz, so each
    // coin keeps just its two lowest tones.
    for (const at of [0, 0.05, 0.11, 0.15, 0.23, 0.29]) bell(studio, at, 2100 + next() * 1700, 0.2, 0.16);
  }),
  ui_sendcard: recipe(0.2, 0, (studio) =>
    studio.noise({ hz: 3800, toHz: 900, seconds: 0.2, volume: 0.75, attack: 0.03 }),
  ),
  ui_equip: recipe(0.4, 0, (studio) => {
    studio.noise({ hz: 3200, seconds: 0.03, volume: 0.35, sharpness: 4 });
    bell(studio, 0.07, 860, 0.32, 0.15);
    // Shares its start with the bell, so that both are heard as one blow.
    studio.noise({ at: 0.07, hz: 1900, seconds: 0.04, volume: 0.45, sharpness: 3 });
  }),
  ui_match: recipe(1, 0.8, (studio) => {
    brass(studio, 0, note(-5), 0.9, 0.14);
    brass(studio, 0.12, note(2), 0.8, 0.13);
    for (const at of [0, 0.25, 0.5]) drum(studio, at, 70, 0.5, 0.32);
  }),
  ui_find: recipe(0.6, 0.5, (studio) => {
    brass(studio, 0, note(7), 0.2, 0.2);
    brass(studio, 0.19, note(14), 0.38, 0.2);
  }),
  ui_matchwait: recipe(15, 0, (studio) => {
    // Ticks every half second, and every quarter from 10 on. Both steps are exact in binary, so
    // the sum never drifts and `at % 1 === 0` reliably finds the full seconds, which get the
    // higher tick. The last one falls at 14.75.
    for (let at = 0; at < 14.9; at += at < 10 ? 0.5 : 0.25) {
      const isStrong = at % 1 === 0;
      studio.tone({ at, hz: isStrong ? 1250 : 980, seconds: 0.05, volume: 0.3, wave: 'triangle', attack: 0.001 });
      studio.noise({ at, hz: 3000, seconds: 0.02, volume: 0.2, sharpness: 4, attack: 0.001 });
    }
  }),
  ui_reward: recipe(1, 0.7, (studio) => {
    // A major chord broken upwards to its octave; the last bell starts at 0.27 and ends at 0.97,
    // just within the second.
    for (const [i, step] of [15, 19, 22, 27].entries()) bell(studio, i * 0.09, note(step), 0.7, 0.1);
  }),
  ui_win: recipe(2.5, 1.2, (studio) => {
    for (const [i, step] of [3, 7, 10].entries()) brass(studio, i * 0.22, note(step), 0.24, 0.14);
    for (const step of [3, 10, 15, 19]) brass(studio, 0.68, note(step), 1.5, 0.09);
    // These times repeat those of the three rising notes and of the final chord; move them
    // together.
    for (const at of [0, 0.22, 0.44, 0.68]) drum(studio, at, 70, 0.5, 0.26);
  }),
  ui_lose: recipe(2.5, 1.2, (studio) => {
    for (const [i, step] of [12, 8, 5, 3, 0].entries()) {
      // Notes overlap, as they start 0.36 apart but last 0.5. The fifth starts at 4 * 0.36 = 1.44
      // and is held, and the low string below joins it at that same time.
      strings(studio, i * 0.36, note(step), i === 4 ? 1.05 : 0.5, 0.17);
    }
    strings(studio, 1.44, note(-9), 1.05, 0.14);
  }),
  ui_MVP: recipe(3, 1.2, (studio) => {
    for (const at of [0, 0.16, 0.32]) brass(studio, at, note(3), 0.13, 0.14);
    brass(studio, 0.5, note(10), 0.38, 0.14);
    brass(studio, 0.9, note(7), 0.38, 0.14);
    for (const step of [3, 10, 15, 22]) brass(studio, 1.3, note(step), 1.4, 0.085);
    // Nine light strokes, the last near 1.28, lead into the heavy one at 1.3 that comes with the
    // chord.
    for (let at = 0; at < 1.3; at += 0.16) drum(studio, at, 90, 0.5, 0.13);
    drum(studio, 1.3, 60, 0.5, 0.36);
  }),
  ui_attack: recipe(0.35, 0, (studio) => {
    studio.noise({ hz: 900, toHz: 5200, seconds: 0.22, volume: 1.1, attack: 0.1, sharpness: 1.6 });
    bell(studio, 0.14, 2900, 0.2, 0.05);
  }),
  ui_attack_big: recipe(0.6, 0.4, (studio) => {
    studio.noise({ hz: 700, toHz: 3200, seconds: 0.16, volume: 0.45, attack: 0.1 });
    // The blow lands at 0.14, when the rising swish before it is nearly over.
    drum(studio, 0.14, 52, 0.5, 0.5);
    studio.noise({ at: 0.14, hz: 900, toHz: 200, seconds: 0.36, volume: 0.6 });
  }),
  ui_magicATK: recipe(0.4, 0, (studio) => {
    for (const at of [0, 0.05, 0.11])
      studio.tone({ at, hz: 2400, toHz: 180, seconds: 0.22, volume: 0.15, wave: 'sawtooth', below: 3500 });
    studio.noise({ hz: 5200, toHz: 1200, seconds: 0.36, volume: 0.6, sharpness: 2 });
  }),
  ui_magicATK_big: recipe(0.9, 0.6, (studio) => {
    studio.noise({ hz: 4200, toHz: 900, seconds: 0.12, volume: 0.6 });
    studio.noise({ at: 0.05, hz: 240, toHz: 70, seconds: 0.8, volume: 1.1, attack: 0.05 });
    studio.tone({ at: 0.04, hz: 85, toHz: 38, seconds: 0.8, volume: 0.5 });
  }),
};

/**
 * Each value is wrapped in a function because a family maps paths to builders; the recipe returned
 * is the same object each time.
 */
export const effectSounds: Families<Recipe> = Object.fromEntries(
  Object.entries(effects).map(([name, score]) => [`base/sound/${name}`, () => score]),
);
