import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { Spell } from './spell.ts';

/** Writes the description of a buff as a role has it. */
export type BuffDescFunc = (buff: { buff_id: number; stack: number; caster_id: number }) => string;

const describe = (buffId: number, value: number | string) =>
  StringUtils.Format(SpellDataMgr.getBuff(buffId)?.Desc, value);

const buff_desc_stack: BuffDescFunc = ({ buff_id, stack }) => describe(buff_id, stack);
const buff_desc_mrxy: BuffDescFunc = ({ buff_id, stack }) => describe(buff_id, 2 * stack);
/** Its text names the caster's hero. */
const buff_desc_zslr: BuffDescFunc = ({ buff_id }) => {
  notBuilt('battleState');
  return describe(buff_id, '');
};

/** Makes all spells, and knows the buffs for which the client has rules of its own. */
export class SpellMaps {
  static readonly BUFF_MWWG = 4;
  static readonly BUFF_ZSLR = 18;
  static readonly BUFF_SHIELDALL = 26;
  static readonly BUFF_HUDUN = 36;
  static readonly BUFF_FBTT = 44;
  static readonly BUFF_MRXY = 51;

  private static readonly buffDescFunc = new Map<number, BuffDescFunc>([
    [SpellMaps.BUFF_MWWG, buff_desc_stack],
    [SpellMaps.BUFF_SHIELDALL, buff_desc_stack],
    [SpellMaps.BUFF_HUDUN, buff_desc_stack],
    [SpellMaps.BUFF_FBTT, buff_desc_stack],
    [SpellMaps.BUFF_MRXY, buff_desc_mrxy],
    [SpellMaps.BUFF_ZSLR, buff_desc_zslr],
  ]);

  /** An id that the table lacks gives a spell without a row. */
  static createSpell(spellId: number, roleId = 0, cardId = 0): Spell {
    // Views only read a spell's texts; in a battle it would have to be of its own class.
    if (roleId || cardId) notBuilt('spells');
    return new Spell(SpellDataMgr.getSpellData(spellId), roleId, cardId);
  }

  /** None for a buff whose `Desc` is shown as it stands. */
  static getBuffDescFunc(buffId: number): BuffDescFunc | undefined {
    return SpellMaps.buffDescFunc.get(buffId);
  }
}
