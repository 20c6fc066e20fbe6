// Reads the state: what a role's spells are, what his numbers come to, whether a condition holds.
import { gameconf } from '#proto';
import { NUMBERS, SPELL, spellConf } from './conf.ts';
import { BUFF_ROWS, ROWS } from './rows/index.ts';
import type { Amount, Condition, FactName, NumberName, Row } from './rows/vocabulary.ts';
import type { Battle, Buff, Card, Role } from './state.ts';

const { CardType, GameStatisticsDataType, SpellTagType } = gameconf;

/** A row, and through what its holder has it. */
export type Source = { spellId: number; row: Row; card?: Card; buff?: Buff };

/** What the words of a row refer to. */
export type Scope = {
  battle: Battle;
  self: Role;
  target: Role;
  /**
   * Optional: a row that reads `count` or one of the four fields below it gets 0 where the caller
   * set nothing.
   */
  count?: number;
  paidSuit?: number;
  earlierUses?: number;
  spellDamage?: number;
  strikeDamage?: number;
};

export const isAwakening = (spellId: number) => !!spellConf(spellId).Tags?.includes(SpellTagType.SpellTagTypeJueXing);

/** The rows that work for a role now: those of his hero, his equipment, his buffs and his judge zone. */
export function sourcesOf(battle: Battle, role: Role): Source[] {
  const sources: Source[] = [];
  const add = (spellId: number, row?: Row, card?: Card, buff?: Buff) =>
    row && sources.push({ spellId, row, card, buff });
  // A hero who lies face down lends no spells, but his equipment, judge zone and buffs still work
  // below. Awakening spells join from `awakeningRound` on.
  for (const id of role.isFaceDown ? [] : role.spellIds)
    if (battle.round >= NUMBERS.awakeningRound || !isAwakening(id)) add(id, ROWS[id]);
  for (const card of [...role.equipment.cards, ...role.judge.cards]) add(card.spellId, ROWS[card.spellId], card);
  // The row is found by buffId but filed under the buff's spellId, so a buff and a hero's spell
  // can share one id. Who looks for a spell to use has to leave out sources with a buff.
  for (const buff of role.buffs) add(buff.spellId, BUFF_ROWS[buff.buffId], undefined, buff);
  return sources;
}

/** The standing rows that change this number of a role, against that other one. */
export function sharesOf(battle: Battle, self: Role, name: NumberName, target = self) {
  // An amount must not depend on the same number of the same role, or `numberOf` and this would
  // call each other without end. Shares of 0 drop out, so `numberOf` doesn't mark their rows as
  // run.
  return sourcesOf(battle, self)
    .filter(({ row }) => row.standing?.[name])
    .map((source) => ({ source, amount: amountOf({ battle, self, target }, source.row.standing?.[name] ?? 0) }))
    .filter(({ amount }) => amount !== 0);
}

/** These are added to something else, so they may be below 0. */
const ADDED: NumberName[] = ['spellDealt', 'spellTaken', 'physicalTaken', 'defenceDemanded', 'defenceNeeded'];

/**
 * Adds the base, what is passing and the standing shares. With base 2, passing 1 and a share of -5
 * the sum is -2, which gives 0, or stays -2 for a name in ADDED. Reading a number also writes: the
 * rows that had a share go into `rowsRun`.
 */
export function numberOf(battle: Battle, role: Role, name: NumberName, other = role): number {
  let value = role.base[name] ?? 0;
  for (const numbers of Object.values(role.passing)) value += numbers[name] ?? 0;
  for (const { source, amount } of sharesOf(battle, role, name, other)) {
    value += amount;
    battle.rowsRun.add(source.spellId);
  }
  return ADDED.includes(name) ? value : Math.max(0, value);
}

export const lostHpOf = (battle: Battle, role: Role) => Math.max(0, numberOf(battle, role, 'maxHp') - role.hp);

const FACTS: Record<FactName, (role: Role, battle: Battle) => number> = {
  hero: (role) => role.choice?.heroId ?? 0,
  shownFigure: (role) => (role.isFigureShown ? role.figure : 0),
  hp: (role) => role.hp,
  lostHp: (role, battle) => lostHpOf(battle, role),
  faceDown: (role) => Number(role.isFaceDown),
  buildPile: (role) => role.buildPile.cards.length,
  baseStrength: (role) => role.base.strength ?? 0,
  baseSpeed: (role) => role.base.speed ?? 0,
  publicCards: (role) => role.publicCards.length,
  wounds: (role) => role.held(SPELL.wound).length,
  equipment: (role) => role.equipment.cards.length,
  weapons: (role) => role.worn(CardType.CTWeapon).length,
  armours: (role) => role.worn(CardType.CTArmor).length,
  treasures: (role) => role.worn(CardType.CTTreasure).length,
  attacksMade: (role) => role.attacksMade,
  attacksWon: (role) => role.statistics[GameStatisticsDataType.GSDTPKWin] ?? 0,
  combos: (role) => (role.combo?.isOpen ? 1 : 0),
  // A combo of 3 cards gives 2, and no combo gives 0.
  comboCards: (role) => (role.combo ? role.combo.cards.length - 1 : 0),
};

function named(scope: Scope, word: Extract<Amount, string>): number {
  const { battle, self, target } = scope;
  switch (word) {
    case 'count':
    case 'paidSuit':
    case 'earlierUses':
    case 'spellDamage':
    case 'strikeDamage':
      return scope[word] ?? 0;
    case 'lowestIntellect':
      // Who lies face down counts as 0, and since `intellect` can't come out below 0, one such
      // role settles the result.
      return Math.min(
        ...battle.roles
          .filter((role) => role !== self)
          .map((role) => (role.isFaceDown ? 0 : numberOf(battle, role, 'intellect'))),
      );
  }
  // For 'target.baseSpeed' or any other word of the target the two swap: his number is worked out
  // against self, so his standing rows see self as their target.
  const [role, other] = word.startsWith('self.') ? [self, target] : [target, self];
  const name = word.slice(word.indexOf('.') + 1) as NumberName | FactName;
  return isFact(name) ? FACTS[name](role, battle) : numberOf(battle, role, name, other);
}

const isFact = (name: string): name is FactName => name in FACTS;

export function amountOf(scope: Scope, amount: Amount): number {
  if (typeof amount === 'number') return amount;
  if (typeof amount === 'string') return named(scope, amount);
  if ('stack' in amount) return scope[amount.of ?? 'self'].buff(amount.stack)?.stack ?? 0;
  if ('sum' in amount) return amount.sum.reduce((sum: number, part) => sum + amountOf(scope, part), 0);
  if ('least' in amount) return Math.min(...amount.least.map((part) => amountOf(scope, part)));
  if ('times' in amount) return amount.times * amountOf(scope, amount.of);
  // Rounds down: 7 with a `per` of 2 gives 3, and -1 gives -1.
  if ('per' in amount) return Math.floor(amountOf(scope, amount.of) / amount.per);
  // What is left by now is the form with `if`; without a `no` it gives 0 when the condition fails.
  return amountOf(scope, holds(scope, amount.if) ? amount.yes : (amount.no ?? 0));
}

/**
 * With 4 hp, ['self.hp', '<', 5] leaves a difference of -1, so it holds. A missing condition holds
 * too.
 */
export function holds(scope: Scope, condition: Condition | undefined): boolean {
  if (!condition) return true;
  const [left, sign, right] = condition;
  const difference = amountOf(scope, left) - amountOf(scope, right);
  return { '<': difference < 0, '=': difference === 0, '>': difference > 0 }[sign];
}
