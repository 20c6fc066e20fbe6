// Cards go from zone to zone only here.
import { gameconf } from '#proto';
import { MoveType, NUMBERS, SPELL } from './conf.ts';
import { type Battle, type Card, facesOf, type Role, type Said, type Zone } from './state.ts';

const { CardCategoryType, CardZoneType } = gameconf;

const HIDDEN = [CardZoneType.CZTPile, CardZoneType.CZTBuild, CardZoneType.CZTHand, CardZoneType.CZTDuel];

/** The spell that moves cards, and who takes or discards another's. */
export type Cause = { spellId?: number; caster?: Role };

/** A hand is known to its owner, and in some modes to his side; a pile to nobody, unless it is a boss's. */
export function sees(battle: Battle, role: Role, { type, owner }: Zone): boolean {
  if (type !== CardZoneType.CZTHand) return !HIDDEN.includes(type) || !!owner?.isBoss;
  return owner === role || (!!battle.mode.sharesHands && owner?.side === role.side);
}

function categoryCounts(cards: Card[]) {
  const publicCount = cards.filter((card) => card.isPublic).length;
  return { [CardCategoryType.CCATTPublic]: publicCount, [CardCategoryType.CCATTBuild]: cards.length - publicCount };
}

/** A zone's counts, and for those who see it its cards. */
export function zoneInfo(zone: Zone, isSeen = false): Said {
  const isOver = zone.type === CardZoneType.CZTDiscard || zone.type === CardZoneType.CZTRemove;
  const cards = isSeen && !isOver ? facesOf(zone.cards) : [];
  return {
    name: 'CNotifyCardZoneInfo',
    fields: { zone_id: zone.id, cards, count: zone.cards.length, category_card_count: categoryCounts(zone.cards) },
  };
}

function place(cards: Card[], to: Zone) {
  for (const card of cards) {
    card.zone.cards = card.zone.cards.filter((other) => other !== card);
    card.zone = to;
    to.cards.push(card);
  }
}

/** Moves cards as one batch, with a message for each zone that they come from. */
export function move(battle: Battle, cards: Card[], to: Zone, type: number, { spellId, caster }: Cause = {}) {
  const sources = [...new Set(cards.map((card) => card.zone))];
  const groups = sources.map((from) => ({ from, moved: cards.filter((card) => card.zone === from) }));
  for (const { from, moved } of groups) {
    place(moved, to);
    const knowing = battle.roles.filter((role) => sees(battle, role, from) || sees(battle, role, to));
    const counts = { category_card_count: categoryCounts(moved), total_card_count: moved.length };
    // The duel zone is shared, so a move tells whose card it is.
    const src_role_id = to === battle.duel.zone ? from.owner?.id : undefined;
    const notice = (shown: Card[]): Said => ({
      name: 'CNotifyMoveCard',
      fields: {
        data: { type, from_zone_id: from.id, to_zone_id: to.id, src_role_id, cards: facesOf(shown), ...counts },
        end_mark: from === sources.at(-1),
        from_spell: spellId,
        spell_caster: caster?.id,
      },
    });
    battle.tell(notice(moved), knowing);
    battle.tell(
      notice([]),
      battle.roles.filter((role) => !knowing.includes(role)),
    );
    battle.mode.cardsLeft?.(battle, moved, from);
  }
}

/** Wound cards burn in the remove zone. */
export function discard(battle: Battle, cards: Card[], cause?: Cause) {
  const wounds = cards.filter((card) => card.spellId === SPELL.wound);
  move(
    battle,
    cards.filter((card) => !wounds.includes(card)),
    battle.discard,
    MoveType.discarded,
    cause,
  );
  move(battle, wounds, battle.removed, MoveType.discarded, cause);
  if (wounds.length) battle.rowsRun.add(SPELL.wound);
}

/** Takes cards of a pile out of the game unseen. Its count has to be told anew. */
export const setAside = (battle: Battle, cards: Card[]) => place(cards, battle.removed);

export function refillPile(battle: Battle) {
  const spent = battle.discard.cards.filter((card) => card.isPublic);
  if (!spent.length) return;
  place(battle.shuffled(spent), battle.pile);
  battle.tell(zoneInfo(battle.pile));
}

/** The top cards of the pile, which takes back the public discards when it has too few. */
export function topCards(battle: Battle, count: number): Card[] {
  if (battle.pile.cards.length < count) refillPile(battle);
  return battle.pile.cards.slice(0, count);
}

export function draw(battle: Battle, role: Role, publicCount: number, buildCount: number, cause?: Cause) {
  const room = Math.max(0, NUMBERS.mostPublicCards - role.publicCards.length);
  const cards = [...topCards(battle, Math.min(publicCount, room)), ...role.buildPile.cards.slice(0, buildCount)];
  move(battle, cards, role.hand, MoveType.dealt, cause);
  if (publicCount <= room) return;
  const datas = [role.id, NUMBERS.mostPublicCards];
  battle.tell({ name: 'CNotifyUseSpell', fields: { src_role_id: role.id, spell_id: SPELL.publicLimit, datas } });
}
