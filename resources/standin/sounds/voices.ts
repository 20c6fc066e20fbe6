import { GuideConf } from '#src/data/config/guideConf.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { finder } from '../families.ts';
import { evenNumbers, numberOf } from '../numbers.ts';
import { type Recipe, recipe, type Studio } from './studio.ts';

const SECONDS_A_CHARACTER = 0.12;
const MALE = 1;
const FEMALE = 2;

/** Who speaks by gender, where no hero does. */
const findSpeaker = finder<number>({
  'card_{id}_{1,2}': (_, gender) => gender,
  'guide_{id}': () => FEMALE,
  'guide_{id}_{1,2}': (_, gender) => gender,
  'mvp_title_{id}': () => MALE,
  'please_{ban,select}': () => FEMALE,
  'wait_{ban,select}_friendly': () => FEMALE,
  'wait_{ban,select}_{1-8}': () => FEMALE,
});
/** Keys of heroes begin with the skin. */
const genderOfHero = (key: string) =>
  HeroDataMgr.getHeroCard(HeroDataMgr.getSkinFirstHero(Number.parseInt(key, 10)) ?? 0)?.Gender;

/** What the tutorial says at a step. */
const guideLine = (key: string) => GuideConf.getGuideDataByIndexedId(Number(/^guide_(\d+)/.exec(key)?.[1]))?.dialog;

/** A voice by its key. Heroes have those lines that their table lists as recorded. */
export function voiceOf(key: string): Recipe | undefined {
  const listed = JsonUtil.rows('hero_skin', 'Dubbing').find((row) => row.Name === key);
  if (listed && !listed.isExist) return undefined;
  const gender = findSpeaker(key) ?? (listed && genderOfHero(key));
  return gender ? murmur(key, listed?.line ?? guideLine(key), gender) : undefined;
}

/** What the mouth does to a tone: the two loudest ranges of five vowels. */
const VOWELS = [
  [730, 1090],
  [530, 1840],
  [300, 2250],
  [570, 840],
  [330, 900],
];

/** A soft murmur, as long as the line would take. */
function murmur(key: string, line: string | undefined, gender: number): Recipe {
  const seconds = line ? Math.min(4, Math.max(0.6, line.length * SECONDS_A_CHARACTER)) : 1.2;
  return recipe(seconds, 0.3, (studio) => speak(studio, key, seconds, gender === FEMALE ? 205 : 112));
}

function speak(studio: Studio, key: string, seconds: number, pitch: number) {
  const next = evenNumbers(numberOf(key));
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
