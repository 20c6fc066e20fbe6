import { findWord } from '#src/shell/words.ts';

/** What the stand-ins must know of the game's tables. `nth` is a row's place among its like, by rising id, from 0 on. */
type Facts = {
  /** A card's template; quality 0 is a public card's. */
  card: { name: string; type: number; quality: number; spell: number; nth: number };
  /** A skin, or a hero that has none. */
  hero: { force: number; nth: number; quality: number; isSuperRare: boolean; gender: number };
  spirit: { rarity: number };
  /** By the id of its icon. `effect`: the hero, skin, card or spirit that it is; diamonds 1, gold 2. */
  item: { type: number; effect: number; quality: number };
  /** By the id of its icon. */
  buff: { type: number };
  /** By the id of the good: the icon of what it gives. */
  good: { icon: number };
  /** Names of rows that real art has painted in. */
  title: { name: string };
  mode: { name: string };
  banner: { name: string };
  land: { name: string };
  map: { name: string };
  ladderRank: { name: string };
  recruit: { name: string };
};

type Lookup = {
  readonly [K in keyof Facts]?: (id: number) => Facts[K] | undefined;
} & {
  /** What a voice says. */
  line?(key: string): string | undefined;
};
let lookup: Lookup = {};

/** For the data layer: answers from the tables, once they are read. Until then they follow from the ids. */
export const tellFacts = (answers: Lookup) => {
  lookup = answers;
};

/** The facts of a row. */
export function factsOf<K extends keyof Facts>(kind: K, id: number): Facts[K] {
  const answer = lookup[kind] as ((id: number) => Facts[K] | undefined) | undefined;
  return answer?.(id) ?? guesses[kind](id);
}
/** A text by a key that ends in a number. */
export const textOf = (key: string): string => findWord(key) ?? '';
export const lineOf = (key: string): string | undefined => lookup.line?.(key);

/** Skins that are no hero's first one have its id and two more digits. */
const heroOf = (skin: number) => (skin >= 100 && skin < 10_000 ? Math.floor(skin / 100) : skin);

const TYPES_BY_TEMPLATE: readonly [type: number, templates: readonly number[]][] = [
  [1, [1, 2, 3, 78, 79, 133]],
  [2, [7, 8, 9, 11, 12, 13, 167]],
  [3, [4, 5, 6]],
  [4, [10]],
  [5, [14, 15, 16, 17, 59, 77, 134, 136]],
  [6, [23, 79, 172]],
  [7, [27, 28, 29, 34, 35, 36, 63, 108]],
];

const guesses: { readonly [K in keyof Facts]: (id: number) => Facts[K] } = {
  card(id) {
    const type = TYPES_BY_TEMPLATE.find(([, templates]) => templates.includes(id))?.[0] ?? 8;
    const isPublic = type < 5;
    const spell = 100_000 + (id < 14 || id > 137 ? id - 1 : id);
    return {
      name: `卡牌${id}`,
      type,
      quality: isPublic ? 0 : 1 + (id % 4),
      spell,
      nth: id,
    };
  },
  hero(skin) {
    const hero = heroOf(skin);
    const quality = skin === hero ? 1 : 2 + (skin % 6);
    const [force, nth] = hero < 10_000 ? [Math.min(5, Math.ceil(hero / 6)), (hero - 1) % 6] : [5, hero];
    return { force, nth, quality, isSuperRare: hero % 5 === 0, gender: 1 + (hero % 2) };
  },
  spirit: (id) => ({ rarity: Math.max(1, 4 - Math.floor((id - 1) / 2)) }),
  item: (id) => {
    const currency = [100_088, 100_099].indexOf(id) + 1;
    return { type: currency ? 2 : id % 65, effect: currency || 1 + (id % 26), quality: 1 + (id % 4) };
  },
  buff: (id) => ({ type: id % 6 }),
  good: (id) => ({ icon: id }),
  title: () => ({ name: '诸神之友' }),
  mode: () => ({ name: '神灵对战' }),
  banner: () => ({ name: '最新公告' }),
  land: (id) => ({ name: ['', '华夏', '北欧', '希腊', '埃及'][id] }),
  map: (id) => ({ name: `第${id}图` }),
  ladderRank: (id) => ({ name: `${id}段` }),
  recruit: (id) => ({ name: ['', '招募神灵', '招募皮肤', '召唤卡牌', '召唤英灵'][id] ?? '' }),
};
