// A battle's model without scene and server: two roles and their zones, for views and windows that are shown alone.
import { cmsg, gameconf, logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { Card } from '#src/battle/model/card.ts';
import { RoleData } from '#src/battle/model/roleData.ts';
import { GameCore } from '#src/shell/gameCore.ts';

const { CZTHand, CZTEquip, CZTJudge } = gameconf.CardZoneType;

/**
 * These ids serve as seat numbers too, and addRole also passes them on as gender.
 */
export const [ME, ENEMY] = [1, 2];
export const ENEMY_USER = 7002;

/** A shared zone has the number of its type. */
export const zoneOf = (roleId: number, type: gameconf.CardZoneType) => roleId * 100 + type;

/**
 * The zone is stored under its computed id: role 2 with type 3 gives 203, and owner 0 gives the
 * bare type. Ids stay distinct as long as types are below 100.
 */
function addZone(owner: number, type: gameconf.CardZoneType): logicmsg.CardZone {
  const zone = logicmsg.CardZone.create({ id: zoneOf(owner, type), type, owner });
  BattleMgr.init().cardZoneData.set(zone.id, zone);
  return zone;
}

function addRole(id: number, user_id: number, heroId: number) {
  // The zones come first because the role is created with them.
  const zones = [CZTHand, CZTEquip, CZTJudge].map((type) => addZone(id, type));
  const role = RoleData.create({ id, user_id, seat: id, zones });
  BattleMgr.roleIds.push(id);
  BattleMgr.roleMap.set(id, role);
  role.hero_id = heroId;
  const user_info = { user_id, nickname: '月桂树下的旅人', gender: id, vip_level: 3, is_vip_active: true, rank: 8 };
  // Filed under the user id, not the role id; the role's user_id leads here.
  BattleMgr.userBattleInfo.set(user_id, cmsg.CNotifyTableInfo_TableUserInfo.create({ user_info }));
}

export function pretendBattle() {
  // Clearing comes before the roles are added, since addRole appends to roleIds.
  BattleMgr.clear();
  BattleMgr.init().selfRoleId = ME;
  const { CZTPile, CZTDiscard, CZTStack, CZTRemove } = gameconf.CardZoneType;
  for (const type of [CZTPile, CZTDiscard, CZTStack, CZTRemove]) addZone(0, type);
  // Without a player in GameCore the own role falls back to user 7001, which differs from
  // ENEMY_USER.
  addRole(ME, GameCore.myUserData?.userId ?? 7001, 1);
  addRole(ENEMY, ENEMY_USER, 8);
}

/** A card that the battle knows. Its suit and number follow from its id. */
export function sampleCard(tmplId: number): Card {
  const { gamecards } = BattleMgr.init();
  // Ids count up from 1 with the size of the map, so they stay unique while no card is taken out
  // of it.
  const card = Card.create(gamecards.size + 1, tmplId, true);
  // Card 5 gets suit 5 % 4 + 1 = 2 and number 25 % 13 + 1 = 13. Suits run from 1 to 4 and numbers
  // from 1 to 13; cards of other categories keep what create gave them.
  if (card.category === gameconf.CardCategoryType.CCATTPublic) {
    card.suit = (card.id % 4) + 1;
    card.num = ((card.id * 5) % 13) + 1;
  }
  gamecards.set(card.id, card);
  return card;
}

/** Announces a move to the views of both zones. */
export function moveCards(cards: readonly Card[], from_zone_id: number, to_zone_id: number) {
  const battle = BattleMgr.init();
  const ids = cards.map(({ id }) => id);
  // Moving card 2 out of 1, 2, 3 leaves 1, 3. A zone without a list yet ends up with an empty one,
  // and cards that were not in it do no harm.
  const left = battle.cards.get(from_zone_id)?.filter((id) => !ids.includes(id));
  battle.cards.set(from_zone_id, left ?? []);
  // Written after the source, so a move within one zone puts the cards at its end.
  battle.cards.set(to_zone_id, [...(battle.cards.get(to_zone_id) ?? []), ...ids]);
  for (const card of cards) card.zone = BattleMgr.getZoneData(to_zone_id);
  const move = logicmsg.MoveCard.create({ from_zone_id, to_zone_id, cards: ids.map((id) => ({ id })) });
  // Both events follow the changes to the lists and to each card's zone, so a view that reads the
  // battle while handling them finds the finished state.
  battle.emit(`from${from_zone_id}`, move);
  battle.emit(`to${to_zone_id}`, move);
}

export function wear(roleId: number, ...tmplIds: number[]): Card[] {
  const cards = tmplIds.map(sampleCard);
  // The cards are new and were not listed in the hand; naming it as the source gives the move a
  // place to start from.
  moveCards(cards, zoneOf(roleId, CZTHand), zoneOf(roleId, CZTEquip));
  return cards;
}

export function tellSpellData(role_id: number, spell_id: number, data: Partial<logicmsg.CNotifyUpdateSpellData>) {
  const record = logicmsg.CNotifyUpdateSpellData.create({ role_id, spell_id, ...data });
  // The record is stored before the event is sent, so that listeners can read it.
  BattleMgr.getRoleById(role_id)?.setSpellUseData(spell_id, record);
  BattleMgr.emitSpellData(spell_id, role_id);
}

export function tellBuff(role_id: number, buff_id: number, data: Partial<logicmsg.CNotifyRoleBuffEffect> = {}) {
  // The buff's number doubles as its id unless data brings another, since data is spread last.
  const buff = logicmsg.CNotifyRoleBuffEffect.create({ id: buff_id, buff_id, role_id, type: 1, ...data });
  BattleMgr.getRoleById(role_id)?.updateBuff(buff);
}
