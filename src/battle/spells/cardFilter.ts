import type { gameconf } from '#proto';
import type { CardFilter as Row } from '#src/data/config/sheets/spell_filter.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import type { Spell } from './spell.ts';
import { isAmong, SpellFilter } from './spellFilter.ts';

/** Which cards the player may select for a spell, by its row in "spell_filter". */
export class CardFilter<Owner extends Spell = Spell> extends SpellFilter<Owner> {
  /** 0 for any. */
  categoryType: gameconf.CardCategoryType;
  private readonly row: Row;

  constructor(spell: Owner) {
    const row = SpellDataMgr.getCardFilterData(spell.id) ?? {};
    super(spell, row);
    this.row = row;
    this.categoryType = row.categoryType ?? 0;
  }

  isAllow(card: Card): boolean {
    const { cardTypes, suits, targetZones, isCombo } = this.row;
    return (
      (!this.categoryType || this.categoryType === card.category) &&
      isAmong(cardTypes, card.type) &&
      isAmong(suits, card.suit) &&
      isAmong(this._spell.targetSpellIds, card.spellId) &&
      isAmong(targetZones, card.zone?.type ?? 0) &&
      (!isCombo || fitsCombo(card))
    );
  }
}

/** The numbers of a combo rise; a card without a number always fits. */
function fitsCombo({ num }: Card): boolean {
  const combo = BattleMgr.selfRole?.comboData;
  return !combo?.can_combo || combo.no_limit || !num || num > combo.card_num;
}
