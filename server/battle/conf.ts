import { rows, spellFilters } from '../tables.ts';

export const NUMBERS = {
  firstPublicCards: 4,
  firstBuildCards: 1,
  publicDraw: 2,
  buildDraw: 1,
  handLimit: 6,
  mostPublicCards: 10,
  attacks: 1,
  playSeconds: 30,
  answerSeconds: 15,
  awakeningRound: 3,
  lastRound: 30,
  /** The public cards for felling a king, and how many of them one role may be given. */
  spoils: 4,
  spoilsEach: 2,
  /** A role's id is its seat and this, so that a seat mistaken for a role shows up. */
  roleIdOffset: 100,
};

/** The spells that the flow of a turn names. */
export const SPELL = {
  duel: 10001,
  publicLimit: 10004,
  askFaceUp: 10007,
  inherit: 10008,
  spoils: 10011,
  heal: 100012,
  hammer: 100077,
  attackCard: 100078,
  defenceCard: 100079,
  duelCard: 100133,
  forbid: 100166,
  wound: 100185,
  strike: 900000,
  attack: 900002,
  faceUp: 1000003,
};

/** In public turns they take the place of attack and defence cards. Each beats the next, the last the first. */
export const DUEL_CARDS = [100000, 100001, 100002];

export const BUFF = {
  petrified: 2,
  frozen: 3,
  dirge: 4,
  ambush: 6,
  poisoned: 8,
  charmed: 9,
  apple: 17,
  outwitted: 18,
  hammer: 22,
  primal: 25,
  shield: 26,
  noSkillCards: 29,
  noHeroSpells: 30,
  physicalShield: 36,
  noBuildCards: 40,
  totem: 44,
  weak: 48,
  stoneGuard: 53,
  sanctuary: 64,
  revenge: 67,
  obstructed: 77,
  withdrawn: 85,
  defenceAttacks: 108,
  warBlessing: 109,
};

/** The codes of `ErrorConf` with which the rules refuse. */
export const REFUSED = {
  notNow: 900000,
  notYourTurn: 900001,
  dead: 900003,
  wrongPhase: 900005,
  notInHand: 900050,
  cardNotUsable: 900051,
  cardCount: 900052,
  targetCount: 900101,
  target: 900102,
  noSuchSpell: 900150,
  spellNotUsable: 900151,
  coolingDown: 900152,
  usedUp: 900153,
  tooWeak: 900154,
  tooWeakToWear: 900201,
  slotLocked: 900202,
  noAttackLeft: 901010,
  comboNumber: 901018,
  mustDiscard: 901050,
  wrongCard: 901054,
  chosenCount: 901055,
  option: 901056,
  noSuchHero: 901058,
  barred: 901059,
  noSwap: 901068,
};

export const MoveType = { dealt: 1, discarded: 2, taken: 3, used: 4, putAway: 5, duel: 7, judged: 8 };
export const Phase = { begin: 1, judge: 2, play: 3, draw: 4, end: 5 };
export const WOUND_TEMPLATE = 186;
/** The attributes in the order of `HeroStatType`. */
export const STATS = ['strength', 'intellect', 'speed'] as const;

/** Looks up what the tables' own test guarantees to be there. */
function lookup<Row>(what: string, list: Row[], keyOf: (row: Row) => number) {
  const byKey = new Map(list.map((row) => [keyOf(row), row]));
  return (key: number): Row => {
    const row = byKey.get(key);
    if (!row) throw new Error(`There is no ${what} ${key}`);
    return row;
  };
}

export const spellConf = lookup('spell', rows('spell', 'Spell'), (row) => row.SpellId);
export const templateConf = lookup('card template', rows('cards', 'CardTemplate'), (row) => row.Id);
export const heroConf = lookup('hero', rows('heroes', 'HeroCardConf'), (row) => row.Id);
export const isHero = (id: number) => rows('heroes', 'HeroCardConf').some((row) => row.Id === id);
export const cardFilterOf = (spellId: number) => spellFilters.CardFilter?.[spellId] ?? {};
export const roleFilterOf = (spellId: number) => spellFilters.RoleFilter?.[spellId] ?? {};

/** What a card is made from. */
export type CardConf = { TemplateId: number; Suit?: number; Number?: number; IsDynamic?: boolean };

export const cardConf = (id: number): CardConf | undefined =>
  [...rows('cards', 'Card'), ...rows('cards', 'BuildCardConf')].find((row) => row.Id === id);

/** A mode without a card book, like the adventure, plays with that of this one. */
const COMMON_MODE = 3;

export function publicDeck(modeId: number): CardConf[] {
  const bookOf = (id: number) => rows('mode', 'ModeCardBook').find((row) => row.ModeId === id)?.data;
  return (bookOf(modeId) ?? bookOf(COMMON_MODE) ?? []).flatMap(({ TmplId, Count }) =>
    rows('cards', 'Card')
      .filter((row) => row.TemplateId === TmplId)
      .slice(0, Count),
  );
}
