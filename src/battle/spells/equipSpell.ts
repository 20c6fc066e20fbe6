/*
 * Runs a piece of equipment in its two states, told apart by the zone its card lies in. The zone
 * is read afresh by each getter, so no flag has to be kept in step when the card moves. In the
 * hand the spell checks requirements and has no filters; once worn, it follows the rules of an
 * ordinary spell, with its own request to the server. Subclasses change the worn state through
 * `activatedEquiped` and `_enableCdView`.
 */
import { log } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import { RoleData } from '../model/roleData.ts';
import type { CardFilter } from './cardFilter.ts';
import type { RoleFilter } from './roleFilter.ts';
import { Spell } from './spell.ts';
import { forOwnHero } from './spellTexts.ts';

/**
 * Undefined without a card or without a row for it, which `operateWeight` keeps apart from a real
 * quality.
 */
const qualityOf = (card: Card | undefined) => card && CardDataMgr.GetBuildCardByTmplId(card.tmplId)?.Quality;

/** In the hand, using it puts its card on; in the equipment zone it is the card's ability. */
export class EquipSpell extends Spell {
  override isEquip = true;
  protected _enableCdView = false;

  get equiped(): boolean {
    return this.card?.zone?.type === gameconf.CardZoneType.CZTEquip;
  }

  override get activated(): boolean {
    if (this.equiped) return this.activatedEquiped;
    const { card, owner } = this;
    if (!card) {
      log.warn(`equipcard not exist:${this.cardId}`);
      return false;
    }
    // The bar concerns armour alone, and needs an owner to be checked.
    const isBarred = card.type === gameconf.CardType.CTArmor && owner && RoleData.hasYSLL(owner);
    return Spell.attriIsEnough(this, card.statReq ?? []) && !isBarred;
  }
  get activatedEquiped(): boolean {
    return super.activated;
  }
  override get cardFilter(): CardFilter | undefined {
    return this.equiped ? this._cardFilter : undefined;
  }
  override get roleFilter(): RoleFilter | undefined {
    return this.equiped ? this._roleFilter : undefined;
  }

  /**
   * From the hand the base request puts the card on. Worn, a triggered passive must be caught
   * before the last branch, or it would be sent as a fresh use of the spell.
   */
  override use() {
    const { selfRoleId, selectedCardIds, selectedRoleIds } = BattleMgr;
    if (!this.equiped) super.use();
    else if (this.isPassiveWhenTrigger) this.chooseTrigger();
    else WebSocketMgr.instance.ReqUseSpell(this.id, selfRoleId, selectedCardIds, selectedRoleIds, this.cardId);
  }

  override get promptOperating(): string {
    return this.equiped ? super.promptOperating : this.equipPrompt;
  }
  get equipPrompt(): string {
    return forOwnHero(this._spellPromptData?.equip, this.exclusiveHeroId);
  }
  /** No hint tells the player to replace a piece by one that is no better. */
  override get operateWeight(): number {
    // Worn quality 3 against 3 in the hand gives 0, against 4 the usual weight. If either quality
    // is unknown, the usual weight stands too.
    if (this.equiped) return 0;
    const { card } = this;
    const own = qualityOf(card);
    const worn = qualityOf(card && BattleMgr.selfRole?.getEquipCardByType(card.type));
    return own !== undefined && worn !== undefined && worn >= own ? 0 : super.operateWeight;
  }
  /**
   * Stays 0 unless a subclass turns the view on, even while turns are still to be waited.
   */
  override get cd(): number {
    return this._enableCdView ? (this.owner?.getSpellUseData(this.id)?.waitTurn ?? 0) : 0;
  }
  override get ballisticAnimateType(): number {
    return this.equiped ? super.ballisticAnimateType : 0;
  }
  override get usedDub(): string {
    return '';
  }
}
