import type { Studio } from './studio.ts';

/** Pitches by half-tones above the A below middle C. */
export const note = (halfTones: number) => 220 * 2 ** (halfTones / 12);

export type Instrument = (studio: Studio, at: number, hz: number, seconds: number, volume: number) => void;

const OVERTONES = [1, 2.76, 5.4, 8.9];
/** Struck metal: its overtones are no whole multiples. */
export const bell: Instrument = (studio, at, hz, seconds, volume) => {
  for (const [i, multiple] of OVERTONES.entries()) {
    if (hz * multiple > 11_000) break;
    studio.tone({ at, hz: hz * multiple, seconds: seconds / Math.sqrt(multiple), volume: volume / 2 ** i });
  }
};

/** A stretched skin, with the knock of the stick. */
export const drum: Instrument = (studio, at, hz, seconds, volume) => {
  studio.tone({ at, hz: hz * 2.1, toHz: hz, seconds, volume });
  studio.noise({ at, hz: hz * 9, seconds: 0.06, volume: volume * 0.7 });
};

/** Two players that are never quite in tune, one on each side. */
const PAIR = [
  { detune: 0.996, pan: -0.45 },
  { detune: 1.004, pan: 0.45 },
];

/** Horns and trumpets. */
export const brass: Instrument = (studio, at, hz, seconds, volume) => {
  for (const { detune, pan } of PAIR) {
    const how = { at, seconds, volume, pan, attack: 0.05, sustained: true };
    studio.tone({ ...how, hz: hz * detune, wave: 'sawtooth', below: hz * 4 });
  }
};

/** Bowed strings. */
export const strings: Instrument = (studio, at, hz, seconds, volume) => {
  for (const { detune, pan } of PAIR) {
    const how = { at, seconds, volume, pan, attack: Math.min(1.6, seconds / 3), sustained: true };
    studio.tone({ ...how, hz: hz * detune, wave: 'sawtooth', below: Math.min(1500, hz * 3) });
  }
};

/** A string that is plucked and rings on. */
export const harp: Instrument = (studio, at, hz, seconds, volume) => {
  studio.tone({ at, hz, seconds, volume, wave: 'triangle', below: hz * 5 });
  studio.tone({ at, hz: hz * 2.003, seconds: seconds / 2.5, volume: volume * 0.25 });
};

/** A wooden flute with its breath. */
export const flute: Instrument = (studio, at, hz, seconds, volume) => {
  const how = { at, seconds, attack: 0.12, sustained: true };
  studio.tone({ ...how, hz, volume, vibrato: 14 });
  studio.tone({ ...how, hz: hz * 2, volume: volume * 0.16 });
  studio.noise({ ...how, hz: hz * 2, volume: volume * 0.22, sharpness: 6 });
};

/** Voices that hold a vowel. */
export const choir: Instrument = (studio, at, hz, seconds, volume) => {
  for (const { detune, pan } of PAIR) {
    const how = { at, seconds, volume, pan, attack: seconds / 3, sustained: true };
    studio.vowel({ ...how, hz: hz * detune }, 520, 900);
  }
};
