// The questions that come up while a card or a spell is carried out.
import { gameconf, logicmsg } from '#proto';
import { refuse } from '../feature.ts';
import { cardsNamed, possibleTargets, rolesNamed } from './checks.ts';
import { REFUSED, SPELL } from './conf.ts';
import type { Move } from './match.ts';
import { numberOf } from './numbers.ts';
import { ask, askAll, type Flow, isCancel, operated, timeBarOff } from './questions.ts';
import { cancel, chooseCards, operate, useCard } from './requests.ts';
import { highestFirst, weakest } from './robot.ts';
import { isFoe, isFriend } from './sides.ts';
import { type Battle, type Card, facesOf, idsOf, type Role, type Said } from './state.ts';

const { CAskOperate_OperateType: OperateType, CNotifyOperateResult_OptType: ResultType } = logicmsg;
const { CSTHeart, CSTDiamond, CSTSpade, CSTClub } = gameconf.CardSuitType;

/** Whose spell asks. */
export type Asker = { battle: Battle; self: Role; spellId: number };

/**
 * Spread last into the fields of a question, so whatever is named here is added to the common ones
 * and would win over a field of the same name.
 */
type Details = { datas?: number[]; target_id?: number; can_cancel?: boolean };

/**
 * Works in two steps: the asker and details are fixed first, and the resulting function is called
 * with the time left and the roles still waited for. It ignores the receiver, so everyone reads
 * the same fields; showHero and askToLay wrap it where receivers must see different things.
 */
const spellQuestion =
  ({ self, spellId }: Asker, details: Details = {}) =>
  (wait_time: number, _: Role, waited: Role[]): Said => ({
    name: 'CAskOperate',
    fields: {
      wait_role: waited.map((role) => role.id),
      wait_data: { wait_time },
      opt_type: OperateType.SPELL,
      spell_id: spellId,
      spell_caster_id: self.id,
      ...details,
    },
  });

/** A role may give so many public cards, of these spells if any are named; nothing if he declines. */
export function askToGive(asker: Asker, role: Role, count: number, spellIds?: number[]): Flow<Card[] | undefined> {
  // A function and not a list, so an answer is checked against the public cards held when it comes
  // in. Without `spellIds` each public card fits; an empty list would let none through.
  const cards = () => role.publicCards.filter((card) => spellIds?.includes(card.spellId) ?? true);
  return ask(asker.battle, role, {
    say: spellQuestion(asker, { datas: [count], can_cancel: true }),
    // Declining gives undefined rather than an empty list, and silence does the same. The defence
    // in an attack relies on this to tell a refusal from cards given.
    read: (move) => (isCancel(move) ? undefined : cardsNamed(operated(move), cards(), count)),
    silent: () => undefined,
    // Asked for 2 cards with only 1 that fits, a robot declines; with 3 that fit it gives the 2
    // highest.
    robot: () => (cards().length < count ? cancel(role) : operate(role, idsOf(highestFirst(cards()).slice(0, count)))),
  });
}

/** A robot would rather give what is asked than suffer. */
export const askToAgree = (asker: Asker, role: Role): Flow<boolean> =>
  ask(asker.battle, role, {
    say: spellQuestion(asker, { can_cancel: true }),
    // Cancelling is the only way to say no by a move; when time runs out that counts as no too.
    read: (move) => !isCancel(move) && !!operated(move),
    silent: () => false,
    robot: () => operate(role, [1]),
  });

/** The holder alone sees a role's hero and his numbers, for as long as he likes within his time. */
export function showHero(asker: Asker, role: Role): Flow {
  // The numbers are worked out once, before the question goes out, so the window shows them as
  // they stood when it was opened. Their order here is the order in which they are sent.
  const { battle, self } = asker;
  const numbers = (['attack', 'strength', 'intellect', 'speed'] as const).map((name) => numberOf(battle, role, name));
  // The window reads the hero, from the fourth on the four numbers, and last the sign and size of the hit points.
  const datas = [role.choice?.heroId ?? 0, 0, 0, ...numbers, 0, 1, role.hp];
  return ask(battle, self, {
    // The others get the same question without `datas`: they learn that the holder is being waited
    // for, but not what he reads.
    say: (time, receiver, waited) => spellQuestion(asker, receiver === self ? { datas } : {})(time, receiver, waited),
    // Nothing is decided here, so either answer merely ends the wait. A cancel is caught first and
    // so isn't handed to `operated`.
    read: (move) => void (isCancel(move) || operated(move)),
    silent: () => undefined,
    robot: () => operate(self, []),
  });
}

/** One of these numbers, chosen by the spell's holder; chance decides when his time is up. */
function askNumber(asker: Asker, numbers: number[], robotsChoice: () => number, details?: Details): Flow<number> {
  // Shared by the questions for an option and for a suit. The robot's choice is a function, so it
  // is made only when a robot has to answer.
  return ask(asker.battle, asker.self, {
    say: spellQuestion(asker, details),
    read: (move) => {
      const datas = operated(move);
      // Exactly one number from the list will do; an empty answer, two numbers or a foreign one is
      // refused.
      return datas.length === 1 && numbers.includes(datas[0]) ? datas[0] : refuse(REFUSED.option);
    },
    silent: () => asker.battle.pick(numbers),
    robot: (role) => operate(role, [robotsChoice()]),
  });
}

/**
 * A count of 3 offers 0, 1 and 2. A robot takes 0, while a player whose time runs out gets any of
 * the three by chance.
 */
export const askOption = (asker: Asker, count: number) => askNumber(asker, [...Array(count).keys()], () => 0);

/**
 * The holder of the spell answers, not the target, whose id is only sent along with the question.
 * A robot picks by chance as well.
 */
export function askSuit(asker: Asker, target: Role) {
  const suits = [CSTHeart, CSTDiamond, CSTSpade, CSTClub];
  return askNumber(asker, suits, () => asker.battle.pick(suits), { target_id: target.id });
}

export function* askRole(asker: Asker): Flow<Role | undefined> {
  const { battle, self, spellId } = asker;
  // Fixed before the question, so the answer is checked against the same targets that the default
  // was taken from.
  const targets = possibleTargets(battle, self, spellId);
  // The default for robots and for silence: the weakest foe, or the first possible target if no
  // foe is among them. With no targets at all the question is skipped and the result is undefined,
  // which callers must expect.
  const enemy = weakest(targets.filter((role) => isFoe(battle, self, role))) ?? targets.at(0);
  if (!enemy) return;
  return yield* ask(battle, self, {
    say: spellQuestion(asker),
    read: (move) => rolesNamed(operated(move), targets, spellId)[0],
    silent: () => enemy,
    robot: () => operate(self, [enemy.id]),
  });
}

/** Both lay public cards at the same time, unseen by the other; who has none lays none. */
export function* askToLay(asker: Asker, target: Role, most: number): Flow<Card[][]> {
  const { battle, self } = asker;
  // A role without public cards is left out here, since an answer needs at least one card and he
  // could not give it.
  const roles = [self, target].filter((role) => role.publicCards.length);
  const best = (role: Role, count: number) => highestFirst(role.publicCards).slice(0, count);
  const question = spellQuestion(asker, { datas: [target.id] });
  // Filled only when a single card is asked for; with more it stays empty, and the replay in `say`
  // adds nothing.
  const laid = new Map<Role, Card>();
  // The real card id goes only to the one who laid it. Everyone else gets 0, so they see that a
  // card lies there but not which.
  const laidNotice = (role: Role, card: Card, receiver: Role): Said => {
    const datas = [role.id, receiver === role ? card.face.id : 0];
    const fields = { opt_type: ResultType.JUE_DOU_CARD_SELECT_CARD, opt_role_id: role.id, datas };
    return { name: 'CNotifyOperateResult', fields };
  };
  const answers = yield* askAll(battle, {
    roles,
    // Only who is asked sees the duel. Who comes back with his card laid is asked again, and then hears of it.
    say: (time, receiver, waited) => [
      question(time, receiver, laid.has(receiver) ? roles : waited),
      ...[...laid].flatMap(([role, card]) => [timeBarOff(role), laidNotice(role, card, receiver)]),
    ],
    // From 1 to `most` cards must be named; there is no cancelling.
    read: (move, role) => cardsNamed(operated(move), role.publicCards, 1, most),
    silent: (role) => best(role, 1),
    // With `most` at 3 a robot lays its 2 highest cards, with `most` at 1 only the highest, like a
    // player who stays silent.
    robot: (role) => operate(role, idsOf(best(role, Math.min(most, 2)))),
    answered(role: Role, cards: Card[]) {
      if (most > 1) return;
      laid.set(role, cards[0]);
      // Told to one receiver at a time because the notice differs between the layer and the rest.
      for (const receiver of battle.roles) battle.tell(laidNotice(role, cards[0], receiver), [receiver]);
    },
  });
  // Brings the answers back to the order holder, target. If only the target had cards, `roles` is
  // [target]: the holder's index is -1, which finds no answer and gives an empty list, and the
  // target gets answers[0].
  return [self, target].map((role) => answers[roles.indexOf(role)] ?? []);
}

/** The holder chooses so many of a role's cards; those in another's hand he takes blind. */
export function askToChoose(
  asker: Asker & { card?: Card },
  offered: Card[],
  count: number,
  action: 'take' | 'discard',
): Flow<Card[]> {
  // `offered` must hold at least `count` cards. With fewer, even the choice made for a silent
  // player would fail the check of the total in `read`.
  const { battle, self, spellId, card } = asker;
  const zones = [...new Set(offered.map((one) => one.zone))];
  const offers = zones.map((zone) => ({ zone, cards: offered.filter((one) => one.zone === zone) }));
  // Cards outside a hand are open to all. Cards in a hand are open only if it is the holder's own
  // and he is the one looking, so the owner of another hand sees just a number too. The result
  // depends on the zone alone, so the cards of one zone are all open or all hidden to a given
  // viewer.
  const isOpen = ({ zone }: Card, to: Role) => zone !== zone.owner?.hand || (to === self && zone.owner === self);
  const describe = (cards: Card[], to: Role) => ({
    open: cards.filter((one) => isOpen(one, to)),
    card_count: cards.filter((one) => !isOpen(one, to)).length,
  });
  // Hidden cards sort as 0 and so come before open ones; the sort is stable, which keeps the
  // highest first within each group.
  const preferred = () =>
    highestFirst(offered)
      .sort((a, b) => Number(isOpen(a, self)) - Number(isOpen(b, self)))
      .slice(0, count);
  const read = (move: Move) => {
    if (move.name !== 'CReqChooseCard') return refuse(REFUSED.wrongPhase);
    const { datas } = move.fields;
    // Named and blind cards count together: 2 named and 1 blind make 3.
    const total = datas.reduce((sum, data) => sum + data.cards.length + data.card_count, 0);
    // A zone may appear only once, or its cards could be counted and drawn twice.
    if (total !== count || new Set(datas.map((data) => data.zone_id)).size < datas.length) refuse(REFUSED.chosenCount);
    const parts = datas.map(({ zone_id, cards: ids, card_count }) => {
      const { cards } = offers.find(({ zone }) => zone.id === zone_id) ?? refuse(REFUSED.wrongCard);
      const { open, card_count: hidden } = describe(cards, self);
      // With 3 hidden cards in a zone, a demand for 4 is refused here, as the slice below would
      // quietly give fewer than `count`.
      if (card_count > hidden) refuse(REFUSED.chosenCount);
      return { named: cardsNamed(ids, open, 0, count), cards, card_count };
    });
    // Blind cards are drawn by chance from their zone. As a zone is wholly open or wholly hidden
    // to the holder, the draw can't hit a card that was also named.
    return parts.flatMap(({ named, cards, card_count }) => [...named, ...battle.shuffled(cards).slice(0, card_count)]);
  };
  // Puts the choice in the form of a player's request. Hidden cards go in only as a number, so
  // which of them are taken is left to the shuffle in `read`.
  const robot = () => {
    const chosen = preferred();
    const parts = zones.map((zone) => ({
      zone,
      ...describe(
        chosen.filter((one) => one.zone === zone),
        self,
      ),
    }));
    return chooseCards(
      self,
      parts.map(({ zone, open, card_count }) => ({ zone_id: zone.id, cards: idsOf(open), card_count })),
    );
  };
  const say = (wait_time: number, receiver: Role): Said => ({
    name: 'CAskChooseCard',
    fields: {
      wait_role: self.id,
      wait_time: { wait_time },
      datas: offers.map(({ zone, cards }) => {
        // Described anew for each receiver, so the holder's own hand reaches the others as a mere
        // number.
        const { open, card_count } = describe(cards, receiver);
        return { zone_id: zone.id, cards: facesOf(open), card_count };
      }),
      move_type: action === 'take' ? 1 : 2,
      spell_id: spellId,
      spell_caster_id: self.id,
      src_card_ids: card ? [card.face.id] : [],
      min_count: count,
      max_count: count,
    },
  });
  // Silence runs the robot's request through the same reading, so it yields a full and valid
  // choice.
  return ask(battle, self, { say, read, robot, silent: () => read(robot()) });
}

/** A role may answer with a card of this spell. A robot does if it suits him. */
function askForCard(
  battle: Battle,
  role: Role,
  spellId: number,
  targets: Role[],
  suitsHim: boolean,
  say: (wait_time: number) => Said,
) {
  // Serves the robot only; a player's answer is checked against what he holds at that moment. A
  // robot whom it suits plays the first of these, so it must hold one.
  const cards = role.held(spellId);
  return ask(battle, role, {
    say,
    read: (move) => {
      if (isCancel(move)) return;
      if (move.name !== 'CReqUseCard') return refuse(REFUSED.wrongPhase);
      // Without targets any named target is refused. With one, a named target must be that role,
      // but naming none passes.
      if (move.fields.targets.some((one) => one.target_id !== targets.at(0)?.id)) refuse(REFUSED.target);
      return cardsNamed([move.fields.card_id], role.held(spellId), 1)[0];
    },
    silent: () => undefined,
    robot: () => (suitsHim ? useCard(role, cards[0], targets) : cancel(role)),
  });
}

/**
 * Has no targets; a robot forbids only the cards of its foes.
 */
export const askToForbid = (battle: Battle, role: Role, user: Role, card: Card) =>
  askForCard(battle, role, SPELL.forbid, [], isFoe(battle, role, user), (wait_time) => ({
    name: 'CAskCancelCardEffect',
    fields: { waits: [{ role_id: role.id }], wait_time, caster_id: user.id, card_template_id: card.face.template_id },
  }));

/**
 * The dying role is the one target, and a robot helps only its friends.
 */
export const askToHelp = (battle: Battle, role: Role, dying: Role, is_first: boolean) =>
  askForCard(battle, role, SPELL.heal, [dying], isFriend(battle, role, dying), (wait_time) => ({
    name: 'CAskDyingHelp',
    fields: { wait_role_id: role.id, wait_time, card_spell: [SPELL.heal], target_id: dying.id, is_first },
  }));
