import { gameconf, type logicmsg } from '#proto';
import { type SpellData, SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { SpareSpellMaps } from '#src/shell/spare/spellMaps.ts';
import type { Card } from '../model/card.ts';
import { CardFilter } from './cardFilter.ts';
import { RoleFilter } from './roleFilter.ts';
import { Spell } from './spell.ts';

export type SpellClass = new (data: SpellData | undefined, roleId?: number, cardId?: number) => Spell;
export type FilterClass<Filter> = new (spell: Spell) => Filter;

/** Writes the description of a buff as a role has it. */
export type BuffDescFunc = (buff: Pick<logicmsg.CNotifyRoleBuffEffect, 'buff_id' | 'stack' | 'caster_id'>) => string;

/** What the client itself knows of a kind of buff. */
export type BuffRule = {
  desc?: BuffDescFunc;
  isEffected?: (roleId: number, instanceId: number) => boolean;
  protects?: (card: Card) => boolean;
  onAdd?: (roleId: number) => void;
  onRemove?: (roleId: number) => void;
};

/** By spell id, the buffs by buff id. */
export type SpellRegistry = {
  spells: Partial<Record<number, SpellClass>>;
  /** For equipment without a class of its own. */
  equipment: SpellClass;
  cardFilters: Partial<Record<number, FilterClass<CardFilter>>>;
  roleFilters: Partial<Record<number, FilterClass<RoleFilter>>>;
  buffs: Partial<Record<number, BuffRule>>;
};

let registry: SpellRegistry;

/** Makes all spells and their filters, and knows the buffs for which the client has rules of its own. */
export class SpellMaps extends SpareSpellMaps {
  static readonly LEIDIAN = 100_009;
  static readonly ZHILIAO = 100_012;
  static readonly QIANYINGSHESHOU = 100_044;
  static readonly LINGHUNJIQU = 100_048;
  static readonly LEISHENZHICHUI = 100_077;
  static readonly JINGONG = 100_078;
  static readonly FANGYU = 100_079;
  static readonly POJIASHU = 100_123;
  static readonly JINZHI = 100_166;
  static readonly SHANGKOU = 100_185;
  static readonly KUANGNU = 200_024;
  static readonly HUANGJINPINGGUO_UNDEAD = 800_014;
  static readonly ATTACK = 900_002;
  static readonly DISCARD = 1_000_002;
  static readonly FACEUP = 1_000_003;

  static readonly BUFF_MWWG = 4;
  static readonly BUFF_HJPG = 17;
  static readonly BUFF_ZSLR = 18;
  static readonly BUFF_LSZC = 22;
  static readonly BUFF_YSLL = 25;
  static readonly BUFF_SHIELDALL = 26;
  static readonly BUFF_PFZY = 29;
  static readonly BUFF_LHZS = 30;
  static readonly BUFF_SHIELPHYCS = 36;
  static readonly BUFF_HUDUN = 36;
  static readonly BUFF_SILIENCE = 40;
  static readonly BUFF_FBTT = 44;
  static readonly BUFF_XURUO = 48;
  static readonly BUFF_MRXY = 51;
  static readonly BUFF_TU = 53;
  static readonly BUFF_SWLY = 64;
  static readonly BUFF_REVENGE = 67;
  static readonly BUFF_XURUO2 = 72;
  static readonly BUFF_ZUAI = 77;
  static readonly BUFF_HUICHAO = 85;
  static readonly BUFF_JINZHI = 103;
  static readonly BUFF_NSWG = 108;

  /** The classes extend `Spell`, which uses this class: `registry.ts` hands them in at start-up. */
  static init(filled: SpellRegistry) {
    registry = filled;
  }

  static get(spellId: number): SpellClass | undefined {
    return registry.spells[spellId];
  }
  /** An id that the table lacks gives a spell without a row. */
  static createSpell(spellId: number, roleId = 0, cardId = 0): Spell {
    const data = SpellDataMgr.getSpellData(spellId);
    const isEquipment = data?.SpellType === gameconf.SpellType.SpellTypeEquip;
    const Class = SpellMaps.get(spellId) ?? (isEquipment ? registry.equipment : Spell);
    return new Class(data, roleId, cardId);
  }
  static createCardFilter(spell: Spell): CardFilter {
    return new (registry.cardFilters[spell.id] ?? CardFilter)(spell);
  }
  static createRoleFilter(spell: Spell): RoleFilter {
    return new (registry.roleFilters[spell.id] ?? RoleFilter)(spell);
  }

  static handleAddBuff(roleId: number, buffId: number) {
    registry.buffs[buffId]?.onAdd?.(roleId);
  }
  static handleRemoveBuff(roleId: number, buffId: number) {
    registry.buffs[buffId]?.onRemove?.(roleId);
  }
  /** None for a buff whose `Desc` is shown as it stands. */
  static getBuffDescFunc(buffId: number): BuffDescFunc | undefined {
    return registry.buffs[buffId]?.desc;
  }
  /** None for a buff that is always in effect. */
  static getBuffIsEffectFunc(buffId: number): BuffRule['isEffected'] {
    return registry.buffs[buffId]?.isEffected;
  }
  /** Whether the buff keeps that card of its holder from being stolen or destroyed. */
  static buffIsEffectTarget(buffId: number, card: Card): boolean {
    return registry.buffs[buffId]?.protects?.(card) ?? false;
  }
}
