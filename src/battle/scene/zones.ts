// Where the cards lie, and how many.
import { gameconf, type logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { Card } from '../model/card.ts';
import { tellUnknown } from './battleStage.ts';

const { CCATTPublic, CCATTBuild } = gameconf.CardCategoryType;

/** Every message that reveals cards passes them through here before anything reads them. */
export function updateGameCards(records: readonly (logicmsg.GameCard | undefined)[]): Card[] {
  return records.flatMap((record) => {
    // A card that the server does not reveal has no id and is left out, so the result can be
    // shorter than the records.
    if (!record?.id) return [];
    const { id, template_id, is_dynamic, suit, num } = record;
    if (!CardDataMgr.GetCardTmplData(template_id)) tellUnknown('template', template_id);
    const known = BattleMgr.getGamecardById(id);
    // A known card is updated in place: whoever already holds the object sees the new data.
    known?.updateData(id, template_id);
    const card = known ?? Card.create(id, template_id, true);
    BattleMgr.instance?.gamecards.set(id, card);
    return Object.assign(card, { is_dynamic, suit, num });
  });
}

/**
 * On a move this has to run before addCards. Afterwards it would wipe the zone that addCards has
 * just set on the same card.
 */
export function removeCards({ cards, from_zone_id }: logicmsg.MoveCard) {
  const ids = BattleMgr.getCardIdsByZone(from_zone_id) ?? [];
  // A card that leaves another's hand unseen may be any of those that the player knew there.
  const isUnseen = !cards.length && !BattleMgr.isSelf(BattleMgr.getRoleIdByZone(from_zone_id));
  // The filter makes a copy to loop over, so taking ids out of the list meanwhile skips none.
  for (const id of ids.filter((known) => isUnseen || cards.some((card) => card.id === known))) {
    ids.splice(ids.indexOf(id), 1);
    const card = BattleMgr.getGamecardById(id);
    if (card) card.zone = undefined;
  }
}

export function addCards({ cards, to_zone_id }: logicmsg.MoveCard) {
  const ids = BattleMgr.getCardIdsByZone(to_zone_id) ?? [];
  // Puts the list into the map before it is filled, so that a zone without one keeps the new list
  // and the pushes below reach the model.
  BattleMgr.instance?.cards.set(to_zone_id, ids);
  for (const card of updateGameCards(cards)) {
    ids.push(card.id);
    card.zone = BattleMgr.getZoneData(to_zone_id);
  }
}

/**
 * A category that the message leaves out counts as 0.
 */
export function countsOf({ category_card_count }: Pick<logicmsg.MoveCard, 'category_card_count'>) {
  return { publics: category_card_count[CCATTPublic] ?? 0, builds: category_card_count[CCATTBuild] ?? 0 };
}
