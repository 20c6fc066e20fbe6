/*
 * Gives certain buffs their own text, effect check, card protection and reactions to being added
 * or removed, in one table keyed by buff id. The table is built by a function because it refers to
 * constants defined further down: it may be called only once this module has finished loading. Its
 * handlers get ids and look up the role or hero node at that moment, so they must cope with a role
 * that has no hero on show.
 */
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { Card } from '../model/card.ts';
import { type BuffDescFunc, SpellMaps, type SpellRegistry } from './spellMaps.ts';
import { nameOfRole } from './spellTexts.ts';
import { heroNodeOf } from './spellUtil.ts';

/** The buffs for which the client has rules of its own. */
export const buffRules = (): SpellRegistry['buffs'] => ({
  [SpellMaps.BUFF_MWWG]: { desc: buff_desc_stack, onAdd: onAddMWWG, onRemove: onRemoveMWWG },
  [SpellMaps.BUFF_ZSLR]: { desc: buff_desc_zslr, isEffected: zslrIsEffected },
  [SpellMaps.BUFF_LSZC]: { protects: (card) => card.spellId === SpellMaps.LEISHENZHICHUI },
  [SpellMaps.BUFF_SHIELDALL]: { desc: buff_desc_stack },
  [SpellMaps.BUFF_HUDUN]: { desc: buff_desc_stack },
  [SpellMaps.BUFF_FBTT]: { desc: buff_desc_stack },
  [SpellMaps.BUFF_MRXY]: { desc: buff_desc_mrxy },
  [SpellMaps.BUFF_SWLY]: { protects: (card) => card.isEquip },
  [SpellMaps.BUFF_REVENGE]: { onAdd: onAddFuchou, onRemove: onRemoveFuchou },
});

const describe = (buffId: number, value: number | string) =>
  StringUtils.Format(SpellDataMgr.getBuff(buffId)?.Desc, value);

const buff_desc_stack: BuffDescFunc = ({ buff_id, stack }) => describe(buff_id, stack);
/**
 * The text shows twice the stack: a stack of 3 reads as 6.
 */
const buff_desc_mrxy: BuffDescFunc = ({ buff_id, stack }) => describe(buff_id, 2 * stack);
const buff_desc_zslr: BuffDescFunc = ({ buff_id, caster_id }) => describe(buff_id, nameOfRole(caster_id));

/** It binds only a role that is less clever than its caster. */
function zslrIsEffected(roleId: number, instanceId: number): boolean {
  // Intellect is compared at the time of the call, so a later change can switch the result. Equal
  // values, 5 against 5, don't bind, nor does a buff whose caster can't be found.
  const role = BattleMgr.getRoleById(roleId);
  const buff = role?.getBuffData(instanceId);
  const caster = buff && BattleMgr.getRoleById(buff.caster_id);
  return !!role && !!caster && role.intellect < caster.intellect;
}

/** The card has left its mark already, unless the player comes back to it. */
function onAddMWWG(roleId: number) {
  BattleMgr.animateMgr?.addCardAnimate(Card.MWWG_TMPL, heroNodeOf(roleId));
}

function onRemoveMWWG(roleId: number) {
  const node = heroNodeOf(roleId);
  if (node) BattleMgr.animateMgr?.removeCardAnimate(Card.MWWG_TMPL, node);
}

function onAddFuchou(roleId: number) {
  const role = BattleMgr.getRoleById(roleId);
  // The figure is attached to this node of the hero card; without it nothing is drawn.
  const node = role?.heroCard?.forceSp?.node;
  if (role && node) BattleMgr.animateMgr?.playRevengeFigure(role.figure, node, roleId);
}

function onRemoveFuchou(roleId: number) {
  const role = BattleMgr.getRoleById(roleId);
  // The event needs the role for its figure, while the removal below goes by id alone and so runs
  // even if the role is gone.
  if (role) BattleMgr.instance?.emit('NOTIFY_BUFF_REVENGE', role.figure);
  BattleMgr.animateMgr?.removeRevengeFigure(roleId);
}
