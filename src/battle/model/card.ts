import { Emitter } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import type { AnimationParam, Spell, StatReqs } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { BattleMgr } from './battleMgr.ts';

const { CardType } = gameconf;

const EQUIPMENT = [CardType.CTWeapon, CardType.CTArmor, CardType.CTTreasure];
const STREAK_COLORS: Partial<Record<gameconf.CardType, number>> = {
  [CardType.CTMagic]: 0xffffff,
  [CardType.CTEnhance]: 0x00ff00,
  [CardType.CTSkill]: 0xff0000,
};

/** A card whose face is known. It emits "selectedChanged" and "activatedChanged". */
export class Card extends Emitter {
  // The templates that have effects of their own.
  static readonly ARSZN_TMPL = 37;
  static readonly SDFB_TMPL = 38;
  static readonly MWWG_TMPL = 40;
  static readonly QYSS_TMPL = 44;
  static readonly LJJL_TMPL = 45;
  static readonly GJDD_TMPL = 46;
  static readonly ZSZF_TMPL = 49;
  static readonly RSJD_TMPL = 51;
  static readonly JGB_TMPL = 134;

  /** The server's, unique in a battle; 0 outside one. */
  id = 0;
  tmplId = 0;
  name = '';
  category: gameconf.CardCategoryType = 0;
  type: gameconf.CardType = 0;
  spellId = 0;
  /** The template's own; see `requirements`. */
  statReq: StatReqs | undefined;
  suit: gameconf.CardSuitType = 0;
  num = 0;
  is_dynamic = false;
  /** Turns until it can be used again. */
  banRemain = 0;

  private _zone: logicmsg.CardZone | undefined;
  private _spell: Spell | undefined;
  private _selected = false;
  private _activated = true;

  /** A template that the table lacks gives a card without name, type and texts. */
  static create(id: number, tmplId: number, withSpell = false): Card {
    const card = new Card();
    card.takeFace(id, tmplId);
    if (withSpell) card.initSpell();
    return card;
  }

  /** The server may name another template for a card: its spell is always made anew. */
  updateData(id: number, tmplId: number) {
    this.takeFace(id, tmplId);
    this.initSpell();
  }
  initSpell() {
    this.clearSpell();
    this._spell = SpellMaps.createSpell(this.spellId, this._zone?.owner, this.id);
  }
  clearSpell() {
    this._spell?.clear();
    this._spell = undefined;
  }
  clear() {
    this.clearSpell();
    this._zone = undefined;
  }

  get spell(): Spell | undefined {
    return this._spell;
  }
  get zone(): logicmsg.CardZone | undefined {
    return this._zone;
  }
  /** The card's spell acts for the role in whose zone it lies. */
  set zone(zone: logicmsg.CardZone | undefined) {
    this._zone = zone;
    if (zone && this._spell) this._spell.roleId = zone.owner;
  }
  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    if (isSelected === this._selected) return;
    this._selected = isSelected;
    this.emit('selectedChanged');
  }
  /** Whether it can be used now. */
  get activated(): boolean {
    return this._activated;
  }
  set activated(isActivated: boolean) {
    if (isActivated === this._activated) return;
    this._activated = isActivated;
    this.emit('activatedChanged');
  }

  get isMyCard(): boolean {
    return BattleMgr.isSelf(this._zone?.owner ?? 0);
  }
  get isEquip(): boolean {
    return EQUIPMENT.includes(this.type);
  }
  get descTmpl(): string | undefined {
    return SpellDataMgr.getSpellPromptData(this.spellId)?.Desc;
  }
  /** What a hero needs to use it: what its spell asks for, or else its template. */
  get requirements(): StatReqs {
    return this._spell?.StatReq ?? this.statReq ?? [];
  }
  get streakColor(): number | undefined {
    return STREAK_COLORS[this.type];
  }
  getAnimationParam(type: gameconf.ClientAnimationType): AnimationParam | undefined {
    return CardDataMgr.GetCardTmplData(this.tmplId)?.Animation?.find(({ AnimType }) => AnimType === type);
  }

  private takeFace(id: number, tmplId: number) {
    const template = CardDataMgr.GetCardTmplData(tmplId);
    this.id = id;
    this.tmplId = tmplId;
    this.name = template?.Name ?? '';
    this.category = template?.Category ?? 0;
    this.type = template?.Type ?? 0;
    this.spellId = template?.SpellId ?? 0;
    this.statReq = template?.StatReq;
  }
}
