// Partners look at each other's hand and ask for cards in it. Their foes hear nothing of that.
import { logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import { REFUSED, templateConf } from '../conf.ts';
import type { Battle, Card, Role, Said, Zone } from '../state.ts';

const { SET, ADD, DELETE } = logicmsg.CNotifyUpdateNeedCard_UpdateType;

const notice = ({ id }: Role, update_type: logicmsg.CNotifyUpdateNeedCard_UpdateType, cardIds: number[]): Said => ({
  name: 'CNotifyUpdateNeedCard',
  fields: { role_id: id, update_type, cards: cardIds.map((id) => ({ id })) },
});

const pairOf = (battle: Battle, { side }: Role) => battle.roles.filter((role) => role.side === side);

function change(battle: Battle, role: Role, cardId: number, isNeeded: boolean) {
  if (isNeeded) role.neededCardIds.add(cardId);
  else role.neededCardIds.delete(cardId);
  battle.tell(notice(role, isNeeded ? ADD : DELETE, [cardId]), pairOf(battle, role));
}

/** A repeated wish changes nothing, and is told again all the same. */
export function askForCard(battle: Battle, role: Role, request: logicmsg.CReqSetNeedCard) {
  const partner = pairOf(battle, role).find(({ id }) => id === request.dest_role_id && id !== role.id);
  const card = partner?.hand.cards.find(({ face }) => face.id === request.card_id);
  if (!card) refuse(REFUSED.notInHand);
  if (!templateConf(card.face.template_id).ClientCanRequest) refuse(REFUSED.wrongCard);
  change(battle, role, card.face.id, !request.is_cancel);
}

/** A card that has left the partner's hand is no longer wished for: it may come back to anybody. */
export function forgetWishes(battle: Battle, cards: Card[], { owner }: Zone) {
  for (const role of owner ? pairOf(battle, owner) : [])
    for (const { face } of cards) if (role.neededCardIds.has(face.id)) change(battle, role, face.id, false);
}

export const wishesKnownTo = (battle: Battle, viewer: Role): Said[] =>
  pairOf(battle, viewer).flatMap((role) =>
    role.neededCardIds.size ? [notice(role, SET, [...role.neededCardIds])] : [],
  );
