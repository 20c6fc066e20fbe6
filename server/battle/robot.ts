// What a robot plays in its turn. Its answers to other questions stand with those.
import { gameconf } from '#proto';
import { checkAttack, checkCard, checkSpell, isEquipment, possiblePayment, possibleTargets } from './checks.ts';
import { cardFilterOf, roleFilterOf, SPELL } from './conf.ts';
import type { Move } from './match.ts';
import { holds, sourcesOf } from './numbers.ts';
import { cancel, useCard, useSpell } from './requests.ts';
import { ROWS } from './rows/index.ts';
import { isFoe, isFriend } from './sides.ts';
import type { Battle, Card, Role } from './state.ts';

export const highestFirst = (cards: Card[]) => [...cards].sort((a, b) => b.face.num - a.face.num);

/** Of a hero who lies face down a robot knows only what he has lost. */
const USUAL_HP = 15;
const seenHp = ({ isFaceDown, hp, base }: Role) => (isFaceDown ? USUAL_HP - ((base.maxHp ?? 0) - hp) : hp);
export const weakest = (roles: Role[]): Role | undefined => [...roles].sort((a, b) => seenHp(a) - seenHp(b))[0];

/** What is discarded first: wounds, then the highest numbers. */
export const leastWanted = (role: Role) => [...new Set([...role.held(SPELL.wound), ...highestFirst(role.hand.cards)])];

/** A spell that hits all others is worth it only where they are more foes than friends. */
function hitsOwnSide(battle: Battle, self: Role, spellId: number): boolean {
  if (!ROWS[spellId]?.steps?.some((step) => step.do === 'each' && step.of === 'others')) return false;
  const count = (is: typeof isFoe) => battle.others(self).filter((role) => is(battle, self, role)).length;
  return count(isFriend) >= count(isFoe);
}

/** Whom to aim a spell at: harmful ones at enemies, helpful ones at the own side. Nothing if it isn't worth using. */
function aim(battle: Battle, self: Role, spellId: number): Role[] | undefined {
  const { helps = false, wiseIf } = ROWS[spellId] ?? {};
  if (hitsOwnSide(battle, self, spellId)) return;
  const isWise = (target: Role) => holds({ battle, self, target }, wiseIf);
  if (!roleFilterOf(spellId).targetCntMin) return isWise(self) ? [] : undefined;
  const target = weakest(
    possibleTargets(battle, self, spellId).filter(
      (role) => (helps ? isFriend : isFoe)(battle, self, role) && isWise(role),
    ),
  );
  return target && [target];
}

export function* cardMoves(battle: Battle, role: Role, cards: Card[]): Generator<Move> {
  for (const card of cards) {
    if (checkCard(battle, role, card)) continue;
    const targets = isEquipment(card) || card.type === gameconf.CardType.CTJudge ? [] : aim(battle, role, card.spellId);
    if (targets) yield useCard(role, card, targets);
  }
}

/** A robot keeps so many public cards when a spell costs some. */
const RESERVE = 1;

function* spellMoves(battle: Battle, role: Role): Generator<Move> {
  for (const source of sourcesOf(battle, role)) {
    if (checkSpell(battle, role, source)) continue;
    const { targetCntMin: price = 0 } = cardFilterOf(source.spellId);
    const cards = highestFirst(possiblePayment(role, source.spellId)).slice(0, price);
    const isAffordable = !price || (cards.length === price && role.publicCards.length >= price + RESERVE);
    const targets = aim(battle, role, source.spellId);
    if (isAffordable && targets) yield useSpell(role, source.spellId, cards, targets);
  }
}

function* moves(battle: Battle, role: Role): Generator<Move> {
  yield* cardMoves(battle, role, role.hand.cards.filter(isEquipment));
  // A combo would use up the cards that pay for them.
  if (role.combo) yield* spellMoves(battle, role);
  yield* cardMoves(battle, role, highestFirst(role.hand.cards).reverse());
  yield* spellMoves(battle, role);
  const attacks = role.held(SPELL.attackCard);
  const cards = [...new Set([...attacks, ...possiblePayment(role, SPELL.attack)])];
  // Who has no foe to attack tries for a build card of the boss.
  const boss = possibleTargets(battle, role, SPELL.attack).find((one) => one.isBoss && one.buildPile.cards.length);
  const targets = aim(battle, role, SPELL.attack) ?? (boss && [boss]);
  if (attacks.length && targets && !checkAttack(battle, role))
    yield useSpell(role, SPELL.attack, cards.slice(0, Math.ceil(cards.length / 2)), targets);
}

/** The first that fits: equipment, cards from the lowest number up, spells, the attack, the end. */
export function robotPlay(battle: Battle, role: Role): Move {
  const [move = cancel(role)] = moves(battle, role);
  return move;
}
