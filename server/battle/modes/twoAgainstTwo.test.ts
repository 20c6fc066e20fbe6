/*
 * Checks what partners in `modeId` 7 may know and ask of each other's hands. A single test follows
 * one wish from the asking, through a resume and some refused requests, to the moment the card is
 * played. At each step it compares what the holder, the asker and a foe get to hear or see.
 */
import { expect, test } from 'vitest';
import { logicmsg } from '#proto';
import { REFUSED } from '../conf.ts';
import { useCard } from '../requests.ts';
import type { Role } from '../state.ts';
import { cardOf, Table } from '../testing.ts';

const [STRENGTH, DESTROY] = [100003, 100006];
const { SET, ADD, DELETE } = logicmsg.CNotifyUpdateNeedCard_UpdateType;

const wish = (role: Role, partner: Role, card_id: number, is_cancel = false) => ({
  name: 'CReqSetNeedCard' as const,
  fields: logicmsg.CReqSetNeedCard.create({ src_role_id: role.id, dest_role_id: partner.id, card_id, is_cancel }),
});

test('a partner is asked for attribute cards, and only the two hear of it', () => {
  const hand = [cardOf(STRENGTH), cardOf(DESTROY)];
  const table = new Table([{ hand }, {}, { hand }, {}], { modeId: 7 });
  // The first two are partners. The foe has the same two spells in his hand, so a wish to him
  // isn't refused for want of a suitable card.
  const [holder, asker, foe] = table.roles;
  const [strength, other] = [STRENGTH, DESTROY].map((spellId) => holder.held(spellId)[0].face.id);
  const heard = (role: Role) =>
    table.heard(role, 'CNotifyUpdateNeedCard').map(({ fields }) => 'update_type' in fields && fields.update_type);

  expect(table.send(asker, wish(asker, holder, strength))).toBe(0);
  expect([asker, holder, foe].map(heard)).toEqual([[ADD], [ADD], []]);
  // Whoever comes back gets the wishes as one full list, marked `SET`, where a new wish is told as
  // `ADD`.
  const resumed = table.match.resume(holder.id).filter(({ name }) => name === 'CNotifyUpdateNeedCard');
  expect(resumed).toMatchObject([{ fields: { role_id: asker.id, update_type: SET, cards: [{ id: strength }] } }]);

  // The first card is in the partner's hand but may not be requested. The other two wishes go to
  // the asker himself and to a foe, and neither counts as a partner, so no card is found.
  const refusals = [
    wish(asker, holder, other),
    wish(asker, asker, strength),
    wish(asker, foe, foe.hand.cards[0].face.id),
  ];
  expect(refusals.map((move) => table.send(asker, move))).toEqual([
    REFUSED.wrongCard,
    REFUSED.notInHand,
    REFUSED.notInHand,
  ]);
  expect(() => table.match.handFor(foe.id, holder.id)).toThrow();
  // Both cards are still there, as the holder plays one of them further down.
  expect(table.match.handFor(asker.id, holder.id)).toHaveLength(2);

  // Once he plays it the wish is over.
  table.send(holder, useCard(holder, holder.held(STRENGTH)[0], [holder]));
  expect([heard(asker), heard(holder), table.state(asker).neededCardIds]).toEqual([[DELETE], [DELETE], []]);
});
