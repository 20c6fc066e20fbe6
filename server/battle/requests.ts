// The requests that robots send, as a client would.
import { logicmsg } from '#proto';
import type { Fields } from '../messages.ts';
import type { Move } from './match.ts';
import { type Card, idsOf, type Role, targetsOf } from './state.ts';

/**
 * The referee takes a cancel without an error even from a role it isn't waiting for, so this also
 * serves a robot that has nothing to answer.
 */
export const cancel = (role: Role): Move => ({
  name: 'CReqCancel',
  fields: logicmsg.CReqCancel.create({ src_role_id: role.id }),
});

export const operate = (role: Role, datas: number[], target?: Role): Move => ({
  name: 'CReqOperate',
  fields: logicmsg.CReqOperate.create({ role_id: role.id, datas, target_id: target?.id }),
});

export const faceUp = (role: Role): Move => ({
  name: 'CReqFaceUpHero',
  fields: logicmsg.CReqFaceUpHero.create({ role_id: role.id }),
});

export const prepare = (role: Role, spell_id: number, is_cancel = false): Move => ({
  name: 'CReqPreviewSpell',
  fields: logicmsg.CReqPreviewSpell.create({ role_id: role.id, spell_id, is_cancel }),
});

/**
 * No option is named, so the message's own default stands for `effect_idx`. Play goes by `card_id`
 * and looks the spell up from the card in hand.
 */
export const useCard = (role: Role, card: Card, targets: Role[] = []): Move => ({
  name: 'CReqUseCard',
  fields: logicmsg.CReqUseCard.create({
    src_role_id: role.id,
    card_id: card.face.id,
    spell_id: card.spellId,
    targets: targetsOf(targets),
  }),
});

/**
 * `cards` are what he pays with. Where a spell needs no targets and none are given, the caster
 * himself stands in as target.
 */
export const useSpell = (role: Role, spell_id: number, cards: Card[], targets: Role[]): Move => ({
  name: 'CReqUseSpell',
  fields: logicmsg.CReqUseSpell.create({
    src_role_id: role.id,
    spell_id,
    cardIds: idsOf(cards),
    targets: targetsOf(targets),
  }),
});

/**
 * Copies each list of cards, and sends an empty one where `data` has none.
 */
export const chooseCards = (role: Role, datas: Fields<logicmsg.CReqChooseCard_Data>[]): Move => ({
  name: 'CReqChooseCard',
  fields: logicmsg.CReqChooseCard.create({
    src_role_id: role.id,
    datas: datas.map((data) => ({ ...data, cards: [...(data.cards ?? [])] })),
  }),
});
