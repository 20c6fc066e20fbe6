// What a robot plays in its turn. Its answers to other questions stand with those.
import { gameconf } from '#proto';
import { checkAttack, checkCard, checkSpell, isEquipment, possiblePayment, possibleTargets } from './checks.ts';
import { BUFF, cardFilterOf, REFUSED, roleFilterOf, SPELL } from './conf.ts';
import type { Move } from './match.ts';
import { holds, numberOf, type Source, sourcesOf } from './numbers.ts';
import { cancel, useCard, useSpell } from './requests.ts';
import { ROWS } from './rows/index.ts';
import { isFoe, isFriend } from './sides.ts';
import type { Battle, Card, Role } from './state.ts';

export const highestFirst = (cards: Card[]) => [...cards].sort((a, b) => b.face.num - a.face.num);

/** Of a hero who lies face down a robot knows only what he has lost. */
const USUAL_HP = 15;
const seenHp = ({ isFaceDown, hp, base }: Role) => (isFaceDown ? USUAL_HP - ((base.maxHp ?? 0) - hp) : hp);
export const weakest = (roles: Role[]): Role | undefined => [...roles].sort((a, b) => seenHp(a) - seenHp(b))[0];

/** A build card that this hero can't wear, or that is against those who lie face down when nobody does. */
const isUseless = (battle: Battle, role: Role, card: Card) =>
  checkCard(battle, role, card) === REFUSED.slotLocked ||
  (ROWS[card.spellId]?.targetIf?.[0] === 'target.faceDown' && !battle.roles.some((one) => one.isFaceDown));

/** What is discarded first: wounds, then what is of no use, then the highest numbers. */
export function leastWanted(battle: Battle, role: Role): Card[] {
  const cards = highestFirst(role.hand.cards);
  return [...new Set([...role.held(SPELL.wound), ...cards.filter((card) => isUseless(battle, role, card)), ...cards])];
}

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

/** These may save a life, so a spell is paid with them last. */
const savesLives = ({ spellId }: Card) => [SPELL.heal, SPELL.forbid].includes(spellId);

const priceOf = ({ spellId }: Source) => cardFilterOf(spellId).targetCntMin ?? 0;

function* spellMoves(battle: Battle, role: Role, isMeant: (source: Source) => boolean = () => true): Generator<Move> {
  for (const source of sourcesOf(battle, role).filter(isMeant)) {
    if (checkSpell(battle, role, source)) continue;
    const price = priceOf(source);
    const most = Math.max(price, Math.min(source.row.spends ?? 0, role.publicCards.length - RESERVE));
    const payment = highestFirst(possiblePayment(role, source.spellId));
    const cards = payment.sort((a, b) => Number(savesLives(a)) - Number(savesLives(b))).slice(0, most);
    const isAffordable = !price || (cards.length >= price && role.publicCards.length >= price + RESERVE);
    const targets = aim(battle, role, source.spellId);
    if (isAffordable && targets) yield useSpell(role, source.spellId, cards, targets);
  }
}

function* attackMoves(battle: Battle, role: Role): Generator<Move> {
  const attacks = role.held(SPELL.attackCard);
  const cards = [...new Set([...attacks, ...possiblePayment(role, SPELL.attack)])];
  // Who has no foe to attack tries for a build card of the boss.
  const boss = possibleTargets(battle, role, SPELL.attack).find((one) => one.isBoss && one.buildPile.cards.length);
  const targets = aim(battle, role, SPELL.attack) ?? (boss && [boss]);
  // A single card is easily blocked, but who may attack twice saves the other for that.
  const least = numberOf(battle, role, 'attacks') - role.attacksMade > 1 ? 1 : 2;
  const count = Math.max(least, Math.ceil(cards.length / 2));
  if (attacks.length && targets && !checkAttack(battle, role))
    yield useSpell(role, SPELL.attack, cards.slice(0, count), targets);
}

/** Would he have to discard, with what he draws as his turn ends? */
function hasFullHand(battle: Battle, role: Role): boolean {
  const [publicDraw, buildDraw, limit] = (['publicDraw', 'buildDraw', 'handLimit'] as const).map((name) =>
    numberOf(battle, role, name),
  );
  return role.hand.cards.length + publicDraw + buildDraw > limit;
}

/** A foe whom a card or two would fell. */
const LAST_HP = 3;

/**
 * What is public makes a combo stronger. So it waits for one as long as there is room, unless it helps him at once, a
 * foe is nearly dead, or he can win no combo.
 */
function savesForCombo(battle: Battle, role: Role): (card: Card) => boolean {
  const isNearlyOver = battle.others(role).some((one) => isFoe(battle, role, one) && seenHp(one) <= LAST_HP);
  const hasCombos = !role.buff(BUFF.primal) && !role.buff(BUFF.frozen) && numberOf(battle, role, 'attacks') > 0;
  return ({ isPublic, spellId }) => isPublic && hasCombos && !isNearlyOver && !ROWS[spellId]?.helps;
}

function* moves(battle: Battle, role: Role): Generator<Move> {
  const cards = highestFirst(role.hand.cards).reverse();
  yield* cardMoves(battle, role, cards.filter(isEquipment));
  if (role.combo) {
    // The cards that pay for these would be used up.
    yield* spellMoves(battle, role, ({ row }) => !!row.paidWith);
    yield* cardMoves(battle, role, cards);
  }
  const isSaved = savesForCombo(battle, role);
  yield* cardMoves(
    battle,
    role,
    cards.filter((card) => !isSaved(card)),
  );
  yield* spellMoves(battle, role, (source) => !priceOf(source));
  yield* attackMoves(battle, role);
  yield* spellMoves(battle, role);
  if (hasFullHand(battle, role)) yield* cardMoves(battle, role, cards);
}

/** The first that fits. */
export function robotPlay(battle: Battle, role: Role): Move {
  const [move = cancel(role)] = moves(battle, role);
  return move;
}
