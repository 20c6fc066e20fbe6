/*
 * Composes five pieces of background music as recipes in which no note is placed until `record()`
 * is called. `piece` walks through the bars, gives each its chord and start time, and lets a bar
 * player put notes into a `Band`, which is recorded once all bars are in. The players draw on the
 * same chord tables, on the string `pad` and on a seeded `melody`; they differ in bar length,
 * rhythm and instruments.
 */
import type { Families } from '../families.ts';
import { evenNumbers } from '../numbers.ts';
import { Band } from './band.ts';
import { choir, drum, flute, harp, note, strings } from './instruments.ts';
import type { Recipe } from './studio.ts';

const SECONDS = 96;
/** Tones in half-tones, from the lowest up. */
type Chord = readonly number[];

/**
 * Tones count from A as 0, and the fourth is the first an octave higher, like -4 and 8 in F. `pad`
 * needs only three, but the harp in `login` and `duel` also reads index 3.
 */
const A_MINOR = [0, 3, 7, 12];
const F_MAJOR = [-4, 0, 3, 8];
const C_MAJOR = [3, 7, 10, 15];
const G_MAJOR = [-2, 2, 5, 10];
const D_MINOR = [5, 8, 12, 17];
const E_MINOR = [-5, -2, 2, 7];
/** Five tones that fit all of these. */
const SCALE = [0, 3, 5, 7, 10];

/** A line that wanders up and down the scale and comes home. */
function melody(seed: number) {
  const next = evenNumbers(seed);
  let step = 5;
  return () => {
    // A quarter of the distance to 6 pulls the line back: from step 10, with `next()` at 0.5, it
    // moves by 0 - 1 to 9. Without the lower bound, a negative step would index outside the scale.
    step = Math.max(0, step + Math.round((next() - 0.5) * 5 - (step - 6) * 0.25));
    // Step 9 is the last tone of the second octave: 10 + 12 + 12 = 34.
    return note(SCALE[step % 5] + 12 * Math.floor(step / 5) + 12);
  };
}

const pad = (band: Band, at: number, chord: Chord, seconds: number, volume: number) => {
  for (const tone of chord.slice(0, 3)) band.play(strings, at, note(tone - 12), seconds, volume);
};

type Bar = (band: Band, at: number, chord: Chord, bar: number) => void;

/** Bars of so many seconds over chords that come round again. */
const piece = (length: number, chords: readonly Chord[], newBar: () => Bar) => (): Recipe => ({
  seconds: SECONDS,
  record() {
    const band = new Band();
    // A new player for each recording restarts the melody from its seed and first step.
    const play = newBar();
    // Only whole bars are played: 6 seconds give 16 bars, twice through eight chords, and 1.92
    // seconds give 50.
    for (let bar = 0; (bar + 1) * length <= SECONDS; bar++) play(band, bar * length, chords[bar % chords.length], bar);
    return band.record(SECONDS);
  },
});

const login = piece(6, [A_MINOR, F_MAJOR, C_MAJOR, G_MAJOR, A_MINOR, D_MINOR, F_MAJOR, E_MINOR], () => {
  const next = melody(4);
  return (band, at, chord) => {
    pad(band, at, chord, 7, 0.012);
    for (const [i, tone] of [0, 1, 2, 3, 2, 1].entries()) {
      band.play(harp, at + i * 0.75, note(chord[tone]), 3, 0.085, (i - 2.5) / 6);
    }
    band.play(harp, at + 4.5, next(), 3, 0.05);
  };
});

const RHYTHMS = [
  [0, 1.5, 2, 3, 4],
  [0, 2, 2.5, 4],
  [0.5, 1, 2, 3, 4],
];
const lobby = piece(4, [C_MAJOR, A_MINOR, F_MAJOR, G_MAJOR, A_MINOR, F_MAJOR, D_MINOR, G_MAJOR], () => {
  const next = melody(12);
  return (band, at, chord, bar) => {
    pad(band, at, chord, 5, 0.016);
    band.play(harp, at, note(chord[0] - 12), 2.6, 0.07);
    band.play(harp, at + 2, note(chord[2]), 2.6, 0.04);
    // Every fourth bar the flute takes breath.
    const beats = RHYTHMS[bar % 4] ?? [];
    // The last number of a rhythm ends the bar and starts no note: [0, 2, 2.5, 4] gives three
    // notes of 1.9, 0.475 and 1.425 seconds.
    for (let i = 1; i < beats.length; i++) {
      band.play(flute, at + beats[i - 1], next(), (beats[i] - beats[i - 1]) * 0.95, 0.05);
    }
  };
});

const STEADY = [
  { beat: 0, volume: 0.3 },
  { beat: 1.125, volume: 0.16 },
  { beat: 1.5, volume: 0.24 },
  { beat: 2.25, volume: 0.2 },
  { beat: 2.625, volume: 0.12 },
];
const battle = piece(3, [A_MINOR, A_MINOR, F_MAJOR, G_MAJOR, A_MINOR, D_MINOR, F_MAJOR, E_MINOR], () => {
  return (band, at, chord, bar) => {
    pad(band, at, chord, 3.6, 0.014);
    for (const { beat, volume } of STEADY) band.play(drum, at + beat, 62, 0.5, volume, (beat - 1.5) / 5);
    for (let i = 0; i < 8; i++) {
      band.play(harp, at + i * 0.375, note(chord[[0, 2, 1, 2][i % 4]] - 12), 0.6, i % 4 ? 0.035 : 0.055);
    }
    if (bar % 8 > 3) band.play(choir, at, note(chord[0]), 3.2, 0.05);
  };
});

const FAST = [0.26, 0.07, 0.13, 0.07, 0.22, 0.07, 0.13, 0.11];
const duel = piece(1.92, [A_MINOR, A_MINOR, C_MAJOR, G_MAJOR, F_MAJOR, F_MAJOR, D_MINOR, E_MINOR], () => {
  const next = melody(31);
  return (band, at, chord, bar) => {
    for (const [i, volume] of FAST.entries()) {
      const side = i % 2 ? 0.3 : -0.3;
      band.play(drum, at + i * 0.24, i % 4 ? 105 : 66, 0.5, volume, side);
      band.play(harp, at + i * 0.24, note(chord[[0, 2, 3, 2, 1, 2, 3, 1][i]]), 0.5, 0.045, -side);
    }
    // At 4.2 seconds a pad outlasts two bars (3.84), so only even bars start one.
    if (bar % 2 === 0) pad(band, at, chord, 4.2, 0.009);
    if (bar % 8 > 3) for (const beat of [0, 0.72, 1.44]) band.play(harp, at + beat, next(), 0.9, 0.05);
  };
});

const MARCH = [
  { beat: 0, hz: 48, volume: 0.34 },
  { beat: 0.5, hz: 70, volume: 0.14 },
  { beat: 1, hz: 70, volume: 0.2 },
  { beat: 2, hz: 48, volume: 0.32 },
  { beat: 2.75, hz: 70, volume: 0.14 },
  { beat: 3, hz: 70, volume: 0.2 },
];
const war = piece(4, [A_MINOR, F_MAJOR, A_MINOR, E_MINOR, D_MINOR, A_MINOR, F_MAJOR, E_MINOR], () => {
  return (band, at, chord, bar) => {
    for (const tone of chord.slice(0, 3)) band.play(choir, at, note(tone - 12), 4.6, 0.055);
    band.play(strings, at, note(chord[0] - 24), 4.4, 0.03);
    for (const { beat, hz, volume } of MARCH) band.play(drum, at + beat, hz, 0.5, volume, (beat - 2) / 6);
    // Five quickening-in-loudness beats, from 0.06 to 0.14, lead out of every fourth bar; the last
    // falls at 3.75, before the next bar's first beat.
    if (bar % 4 === 3) for (let i = 0; i < 5; i++) band.play(drum, at + 3.25 + i * 0.125, 90, 0.5, 0.06 + i * 0.02);
  };
});

/** Quiet loops, one a place: they can be borne for an hour. */
export const music: Families<Recipe> = {
  'resruntime/music/login': login,
  'resruntime/music/lobby': lobby,
  'resruntime/music/battle': battle,
  'resruntime/music/1v1fight': duel,
  'resruntime/music/fight_force': war,
};
