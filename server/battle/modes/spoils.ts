// Who fells a king draws cards, and may share them out.
import { logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import { cardsNamed, possibleTargets, rolesNamed } from '../checks.ts';
import { MoveType, NUMBERS, REFUSED, SPELL } from '../conf.ts';
import type { Move } from '../match.ts';
import { draw, move } from '../moves.ts';
import { ask, type Flow, isCancel } from '../questions.ts';
import { cancel, operate } from '../requests.ts';
import { weakest } from '../robot.ts';
import { isFriend } from '../sides.ts';
import { type Battle, type Card, idsOf, type Role, type Said } from '../state.ts';
import { tellUse } from '../triggers.ts';

const { CAskOperate_OperateType: OperateType, CNotifyOperateResult_OptType: ResultType } = logicmsg;

/** The kind of a result that the client hands to the spell. */
const FOR_THE_SPELL = 1;
const spell_id = SPELL.spoils;

type Gift = { to: Role; cards: Card[] };

/** One question with several answers: each gives cards to one role, and a refusal keeps the rest. */
export function* allotSpoils(battle: Battle, self: Role): Flow {
  // A copy, because the draw adds to the hand itself. Whatever is in the hand afterwards and not
  // in this list was drawn here.
  const had = [...self.hand.cards];
  draw(battle, self, NUMBERS.spoils, 0, { spellId: spell_id });
  const spoils = self.hand.cards.filter((card) => !had.includes(card));
  // Keeps the gifts by taker. The limit for each, the progress told and the final notice are all
  // worked out from it.
  const given = new Map<Role, Card[]>();
  // A card given away has another zone and so drops out by itself; nothing has to be crossed off.
  const left = () => spoils.filter((card) => card.zone === self.hand);
  const roomOf = (role: Role) => NUMBERS.spoilsEach - (given.get(role)?.length ?? 0);
  // A role with no room left gives 0, which the filter takes as false. With a limit of 2, somebody
  // who has had 2 can't be chosen again.
  const takers = () => possibleTargets(battle, self, spell_id).filter(roomOf);
  const isOpen = () => left().length > 0 && takers().length > 0;
  // With nobody to give to there is no question, and the cards drawn stay in the hand.
  if (!isOpen()) return;

  // Tells all the gifts so far, not just the latest, and 1 or 0 for whether the sharing is over.
  const progress = (isOver: boolean): Said => ({
    name: 'CNotifyOperateResult',
    fields: {
      opt_type: ResultType.SPELL,
      spell_opt_type: FOR_THE_SPELL,
      opt_role_id: self.id,
      spell_id,
      datas: [Number(isOver)],
      assign_card_result: [...given].map(([role, cards]) => ({ role_id: role.id, cards: idsOf(cards) })),
    },
  });
  const question = (wait_time: number, datas: number[]): Said => ({
    name: 'CAskOperate',
    fields: {
      wait_role: [self.id],
      wait_data: { wait_time },
      opt_type: OperateType.SPELL,
      spell_id,
      datas,
      can_cancel: true,
    },
  });

  yield* ask<Gift | undefined>(battle, self, {
    seconds: NUMBERS.playSeconds,
    say(wait_time, receiver) {
      // The others learn that he is being asked, but get no ids of the cards he drew.
      if (receiver !== self) return question(wait_time, []);
      // The full spoils are named each time, also those already given. The progress that follows
      // on a later asking says which have gone.
      const own = question(wait_time, [spoils.length, NUMBERS.spoilsEach, spoils.length, ...idsOf(spoils)]);
      return given.size ? [own, progress(false)] : own;
    },
    read(request: Move) {
      if (isCancel(request)) return;
      if (request.name !== 'CReqOperate') return refuse(REFUSED.wrongPhase);
      // Takers, cards and room are worked out afresh for each answer, so every gift is checked
      // against what the earlier ones left. A gift has at least one card.
      const [to] = rolesNamed([request.fields.target_id], takers(), spell_id);
      return { to, cards: cardsNamed(request.fields.datas, left(), 1, roomOf(to)) };
    },
    silent: () => undefined,
    robot() {
      // A robot gives once, to a friend, as many cards as one role may have. When asked again it
      // finds `given` filled and cancels.
      const friend = given.size ? undefined : weakest(takers().filter((role) => isFriend(battle, self, role)));
      return friend ? operate(self, idsOf(left().slice(0, NUMBERS.spoilsEach)), friend) : cancel(self);
    },
    // A true result asks again. The cards must have moved before `isOpen` is called, since what is
    // left is told by their zone. Cancelling or silence brings no gift and ends it.
    goesOn(gift) {
      if (gift) {
        given.set(gift.to, [...(given.get(gift.to) ?? []), ...gift.cards]);
        move(battle, gift.cards, gift.to.hand, MoveType.taken, { spellId: spell_id });
      }
      const isOver = !gift || !isOpen();
      battle.tell(progress(isOver), [self]);
      return !isOver;
    },
  });
  // Told once for all takers together, and not at all if he kept everything.
  if (given.size) tellUse(battle, self, spell_id, [...given.keys()]);
}
