import type { Families } from '../families.ts';
import { factsOf, lineOf } from '../names.ts';
import { evenNumbers } from '../numbers.ts';
import { type Recipe, recipe, type Studio } from './studio.ts';

const SECONDS_A_CHARACTER = 0.12;
const MALE = 1;
const FEMALE = 2;

/** Who says what a key of the voices stands for, by gender. */
export const voices: Families<number> = {
  '{id}_{start,atk,dead}': (skin) => factsOf('hero', skin).gender,
  '{id}_spell_{id}': (skin) => factsOf('hero', skin).gender,
  'card_{id}_{1,2}': (_, gender) => gender,
  'guide_{id}': () => FEMALE,
  'guide_{id}_{1,2}': (_, gender) => gender,
  'mvp_title_{id}': () => MALE,
  'please_{ban,select}': () => FEMALE,
  'wait_{ban,select}_friendly': () => FEMALE,
  'wait_{ban,select}_{1-8}': () => FEMALE,
};

/** What the mouth does to a tone: the two loudest ranges of five vowels. */
const VOWELS = [
  [730, 1090],
  [530, 1840],
  [300, 2250],
  [570, 840],
  [330, 900],
];

/** A soft murmur, as long as the line would take. */
export function murmur(key: string, gender: number): Recipe {
  const line = lineOf(key);
  const seconds = line ? Math.min(4, Math.max(0.6, line.length * SECONDS_A_CHARACTER)) : 1.2;
  return recipe(seconds, 0.3, (studio) => speak(studio, key, seconds, gender === FEMALE ? 205 : 112));
}

function speak(studio: Studio, key: string, seconds: number, pitch: number) {
  const next = evenNumbers([...key].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) >>> 0);
  const own = pitch * (0.88 + next() * 0.24);
  const count = Math.max(3, Math.round(seconds / 0.19));
  const length = (seconds - 0.1) / count;
  for (let i = 0; i < count; i++) {
    const hz = own * (1.12 - (0.24 * i) / count + (next() - 0.5) * 0.14);
    const [low, high] = VOWELS[Math.floor(next() * VOWELS.length)];
    const how = { at: i * length, seconds: length * (0.8 + next() * 0.3), attack: length * 0.25, sustained: true };
    studio.vowel({ ...how, hz, toHz: hz * (0.9 + next() * 0.16), volume: 0.5 }, low, high);
    if (next() < 0.5) studio.noise({ at: i * length, hz: 4500, seconds: 0.05, volume: 0.035, attack: 0.02 });
  }
}
