import { gameconf } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import type { Spell } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import type { RoleData } from './roleData.ts';

/** The spell objects of one role. It keeps the role's spell bar in step, if there is one. */
export class RoleSpells {
  private _heroSpell: Spell[] = [];
  /** Those that the role uses without owning them. */
  private readonly _optSpellMap = new Map<number, Spell>();

  constructor(private readonly role: RoleData) {}

  /** In the order of the hero's row, then those that were added. */
  get ofHero(): readonly Spell[] {
    return this._heroSpell;
  }

  reset(spellIds: readonly number[]) {
    this._heroSpell = spellIds.map((id) => this.create(id));
    this.role.spellArea?.initSpell([...this._heroSpell]);
  }

  add(spellId: number) {
    if (this.role.hasHeroSpell(spellId)) return;
    const spell = this.create(spellId);
    this._heroSpell.push(spell);
    if (SpellDataMgr.isSpiritSpell(spellId)) return;
    this.role.spellArea?.addSpell(spell);
    this.role.spellArea?.layoutSpells(true);
  }

  remove(spellIds: readonly number[]) {
    for (const spell of this._heroSpell.filter(({ id }) => spellIds.includes(id))) {
      this._heroSpell.splice(this._heroSpell.indexOf(spell), 1);
      // A cleared spell has no id by which its button could be found.
      this.role.spellArea?.removeSpell(spell.id);
      spell.clear();
    }
    this.role.spellArea?.layoutSpells(true);
  }

  /** That of the role's equipment or hero, or else one that is made for it and kept. */
  get(spellId: number): Spell {
    const isEquip = SpellDataMgr.getSpellData(spellId)?.SpellType === gameconf.SpellType.SpellTypeEquip;
    const owned = isEquip
      ? this.role.getCardsByZoneType(gameconf.CardZoneType.CZTEquip).find((card) => card.spellId === spellId)?.spell
      : this._heroSpell.find(({ id }) => id === spellId);
    if (owned) return owned;
    const spell = this._optSpellMap.get(spellId) ?? this.create(spellId);
    this._optSpellMap.set(spellId, spell);
    return spell;
  }

  clear() {
    for (const spell of [...this._heroSpell, ...this._optSpellMap.values()]) spell.clear();
    this._heroSpell = [];
    this._optSpellMap.clear();
  }

  private create(spellId: number): Spell {
    return SpellMaps.createSpell(spellId, this.role.id);
  }
}
