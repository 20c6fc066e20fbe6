// A battle without scene and views, for the tests of spells: roles 1 to 5 on their seats, of whom the player is the first.
import { afterEach, beforeEach } from 'vitest';
import { gameconf, logicmsg } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { signIn, useGame } from '#src/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { Card } from '../model/card.ts';
import { RoleData } from '../model/roleData.ts';
import type { Spell } from './spell.ts';

export const { CZTHand: HAND, CZTEquip: EQUIP, CZTJudge: JUDGE } = gameconf.CardZoneType;
export const MODE = { publicTurns: 1, oneOnOne: 3, factions: 5, twoOnTwo: 7 };

let lastId = 0;

/** Each test begins in the player's free play. Role N plays hero N, unhurt, with 10 hit points and attributes of 5. */
export function useTable() {
  useGame();
  beforeEach(() => {
    signIn();
    setTable(MODE.oneOnOne);
  });
  afterEach(() => BattleMgr.clear());
}

export function setTable(mode: number) {
  BattleMgr.clear();
  TableDataMgr.instance.gameMode = mode;
  lastId = 100;
  Object.assign(BattleMgr.init(), { selfRoleId: 1 });
  for (const id of [1, 2, 3, 4, 5]) {
    const zones = [HAND, EQUIP, JUDGE].map((type) => logicmsg.CardZone.create({ id: 10 * id + type, type, owner: id }));
    const user_id = id === 1 ? (GameCore.myUserData?.userId ?? 0) : id;
    const seated = RoleData.create({ id, user_id, seat: id, zones });
    BattleMgr.roleIds.push(id);
    BattleMgr.roleMap.set(id, seated);
    Object.assign(seated, { hero_id: id, hp: 10, maxHp: 10, strength: 5, intellect: 5, speed: 5 });
  }
  BattleMgr.isActive = true;
}

export function role(id = 1): RoleData {
  const found = BattleMgr.getRoleById(id);
  if (!found) throw new Error(`no role ${id}`);
  return found;
}

export const set = (values: Partial<RoleData>, roleId = 1) => Object.assign(role(roleId), values);

/** Lays a card of that spell into a zone; their ids count from 101. */
export function give(spellId: number, zoneType = HAND, roleId = 1, face: Partial<Card> = {}): Card {
  const template = JsonUtil.rows('cards', 'CardTemplate').find(({ SpellId }) => SpellId === spellId);
  if (!template) throw new Error(`no card carries ${spellId}`);
  const card = Object.assign(Card.create(++lastId, template.Id, true), face);
  const zoneId = role(roleId).getZoneIdByType(zoneType);
  card.zone = role(roleId).getZoneByType(zoneType);
  BattleMgr.instance?.gamecards.set(card.id, card);
  BattleMgr.instance?.cards.set(zoneId, [...(BattleMgr.getCardIdsByZone(zoneId) ?? []), card.id]);
  if (zoneType === HAND && card.category === gameconf.CardCategoryType.CCATTPublic) role(roleId).updatePubCount(1);
  return card;
}

/** The spell of a new card in that zone of the player's; for what no card carries, that of his role. */
export function spellOf(spellId: number, zoneType = HAND): Spell {
  const isCard = spellId >= 100_000 && spellId < 200_000;
  return (isCard ? give(spellId, zoneType).spell : undefined) ?? role().getSpell(spellId);
}

export function buff(buff_id: number, role_id = 1, more: Partial<logicmsg.CNotifyRoleBuffEffect> = {}) {
  role(role_id).updateBuff(logicmsg.CNotifyRoleBuffEffect.create({ id: buff_id, buff_id, role_id, ...more }));
}

export function record(spellId: number, data: Partial<logicmsg.CNotifyUpdateSpellData>) {
  role().setSpellUseData(spellId, logicmsg.CNotifyUpdateSpellData.create(data));
}

export const combo = (data: Partial<logicmsg.RoleComboData>) => set({ comboData: logicmsg.RoleComboData.create(data) });

export function select(cardIds: number[], roleIds: number[] = []) {
  BattleMgr.selectedCardIds.splice(0, Number.POSITIVE_INFINITY, ...cardIds);
  BattleMgr.selectedRoleIds.splice(0, Number.POSITIVE_INFINITY, ...roleIds);
}

/** As the scene hands over a question of role 2's spell. */
export function ask(spellId: number, datas: number[] = [], askType = 0): Spell {
  const spell = role().getSpell(spellId);
  BattleMgr.isActive = false;
  spell.parseAskData(datas, askType, 2);
  return spell;
}

export const allowedRoles = (spell: Spell) =>
  BattleMgr.roles.filter((one) => spell.roleFilter?.isAllow(one)).map(({ id }) => id);
export const allowedCards = (spell: Spell) =>
  [...BattleMgr.gamecards.values()].filter((card) => spell.cardFilter?.isAllow(card)).map(({ id }) => id);

/** A text as the player reads it. */
export const plain = (text: string | undefined) => text?.replace(/<[^>]*>/g, '').replaceAll(' ', '');
