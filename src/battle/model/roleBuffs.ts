import { logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { BattleMgr } from './battleMgr.ts';

export type RoleBuff = logicmsg.CNotifyRoleBuffEffect;

/** The buffs that one role carries. A kind can have several instances. */
export class RoleBuffs {
  /** By instance, in the order of arrival. */
  private readonly instances = new Map<number, RoleBuff>();

  constructor(private readonly roleId: number) {}

  get all(): RoleBuff[] {
    return [...this.instances.values()];
  }
  get(instanceId: number): RoleBuff | undefined {
    return this.instances.get(instanceId);
  }
  ofKind(buffId: number): RoleBuff[] {
    return this.all.filter(({ buff_id }) => buff_id === buffId);
  }
  clear() {
    this.instances.clear();
  }

  /** Runs the rule of the buff's kind, and then tells the views. */
  update(buff: RoleBuff) {
    const { roleId } = this;
    const { id, buff_id, from_spell_id } = buff;
    const isRemoved = buff.type === logicmsg.CNotifyRoleBuffEffect_UpdateType.REMOVE;
    if (isRemoved) {
      this.instances.delete(id);
      SpellMaps.handleRemoveBuff(roleId, buff_id);
    } else {
      const isNew = !this.instances.has(id);
      this.instances.set(id, buff);
      if (isNew) SpellMaps.handleAddBuff(roleId, buff_id);
    }
    if (from_spell_id) BattleMgr.emitSpellData(from_spell_id, buff.role_id);
    if (isRemoved || !SpellDataMgr.buffIsHidden(buff_id)) BattleMgr.emitUpdateBuff(roleId, buff);
    const uiHandle = SpellDataMgr.getBuff(buff_id)?.UIHandleId;
    if (uiHandle) BattleMgr.emitUpdateBuffSP(roleId, uiHandle, buff);
  }
}
