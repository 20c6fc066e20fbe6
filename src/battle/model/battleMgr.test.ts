/*
 * Tests the battle's state through the static members of `BattleMgr`, together with the roles,
 * cards, tags and buffs that report to it. `seat` builds a battle with numbered roles, `equip`
 * puts cards into their equipment zones, and `hearBus` records what is emitted in place of
 * delivering it. Each test seats its own roles, and the battle is cleared after each one, since
 * much of its state is static.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { gameconf, logicmsg } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { FigureZSZB, TargetSide } from '#src/shell/gameEnum.ts';
import { signIn, useGame } from '#src/testing.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { BattleMgr } from './battleMgr.ts';
import { Card } from './card.ts';
import { RoleData } from './roleData.ts';
import { RoleTagMgr } from './roleTagMgr.ts';

useGame();
afterEach(() => BattleMgr.clear());

const MODE = { duel: 3, factions: 5, teams: 7, identities: 8 };
const { CZTEquip } = gameconf.CardZoneType;
const { RoleTag } = logicmsg;
const { ShenWang, ShenWei, MoWang, MoWei, Abandon } = FigureZSZB;

/** Each role's id is its seat, and so is that of its equipment zone. The first is the player's. */
function seat(mode: number, seats: number[]): RoleData[] {
  signIn();
  // The mode must be set before `init`, because the battle reads it once, when it is constructed.
  TableDataMgr.instance.gameMode = mode;
  const battle = BattleMgr.init();
  battle.selfRoleId = seats[0];
  return seats.map((id) => {
    const zones = [logicmsg.CardZone.create({ id, type: CZTEquip, owner: id })];
    const role = RoleData.create({
      id,
      seat: id,
      user_id: id === seats[0] ? (GameCore.myUserData?.userId ?? 0) : 0,
      zones,
    });
    role.hero_id = 2;
    BattleMgr.roleIds.push(id);
    // The list and the map are filled together, as `deleteRole` expects to find a role in both.
    BattleMgr.roleMap.set(id, role);
    return role;
  });
}

/**
 * Registers the card and appends its id to the zone whose id is the role's, so several calls for
 * one role add up.
 */
function equip(role: RoleData, id: number, tmplId: number): Card {
  const card = Card.create(id, tmplId, true);
  BattleMgr.instance?.gamecards.set(id, card);
  BattleMgr.instance?.cards.set(role.id, [...(BattleMgr.getCardIdsByZone(role.id) ?? []), id]);
  return card;
}

/**
 * Call it after the setup, so that what the setup emits isn't counted. Handlers don't run, as the
 * mock replaces `emit`. It sits on the instance, which `clear` drops.
 */
function hearBus(): unknown[][] {
  const heard: unknown[][] = [];
  vi.spyOn(BattleMgr.init(), 'emit').mockImplementation((...call) => void heard.push(call));
  return heard;
}

describe('sides and seats', () => {
  const figures = (...list: number[]) => list.map((figure) => ({ figure }));
  // The first two share a force, but if the first is face down, nobody else counts as its team.
  // The last has no force and is an enemy in both cases.
  const forces = (isFaceDown: boolean) => [{ force: 1, isFaceDown }, { force: 1 }, { force: 2 }, { force: 0 }];
  test.each([
    ['one against one', MODE.duel, [1, 2], [], [1], [2]],
    ['two against two', MODE.teams, [3, 1, 2, 4], [], [3, 4], [1, 2]],
    ['factions', MODE.factions, [1, 2, 3, 4], forces(false), [1, 2], [3, 4]],
    ['factions, face down', MODE.factions, [1, 2, 3, 4], forces(true), [1], [1, 2, 3, 4]],
    ['a god', MODE.identities, [1, 2, 3, 4, 5], figures(ShenWei, ShenWang, MoWei, Abandon, 0), [1, 2], [3, 4, 5]],
    ['a demon', MODE.identities, [1, 2, 3, 4], figures(MoWang, ShenWang, MoWei, 0), [1, 3], [2, 4]],
    ['the forgotten', MODE.identities, [1, 2, 3], figures(Abandon, Abandon, MoWei), [1], [2, 3]],
    ['no figure yet', MODE.identities, [1, 2], figures(0, MoWang), [], []],
  ])('%s', (_, mode, seats, states, team, enemies) => {
    // Modes without states pass undefined here, which `Object.assign` skips.
    for (const [index, role] of seat(mode, seats).entries()) Object.assign(role, states[index]);
    const on = (side: TargetSide) => seats.filter((id) => BattleMgr.isTargetSide(side, id));
    expect([on(TargetSide.team), on(TargetSide.enemy), on(TargetSide.self)]).toEqual([team, enemies, [seats[0]]]);
  });

  test.each([
    [MODE.teams, ['(我)', '(友)', '(敌)']],
    [MODE.identities, ['(我)', '', '']],
    [MODE.factions, ['(我)', '', '3号位']],
  ])('in mode %i the names end in %o', (mode, endings) => {
    // All three seats are needed for the team mode: the player, a friend and an enemy. Taking the
    // hero's name out leaves the ending alone, and for the face-down role in the faction mode its
    // seat is the whole name.
    const roles = seat(mode, [1, 2, 3]);
    roles[2].isFaceDown = true;
    expect(roles.map((role) => role.heroNameDesc.replace(role.heroData?.Name ?? '', ''))).toEqual(endings);
  });

  test('the ring skips empty seats, and the dead separate nobody', () => {
    const [, second] = seat(MODE.factions, [1, 2, 5, 8]);
    const { getNextSeat: next, isNeighbor } = BattleMgr;
    // With seats 1, 2, 5 and 8 taken, the one after 8 is 1, and backwards from 1 it is 8. The last
    // call counts empty seats as well, so 2 is followed by 3.
    expect([next(8), next(2), next(5, true), next(1, true), next(2, false, true)]).toEqual([1, 5, 2, 8, 3]);
    expect([isNeighbor(1, 8), isNeighbor(2, 5), isNeighbor(1, 5)]).toEqual([true, true, false]);
    // Until now seat 2 stood between 1 and 5; a dead role is passed over like the empty seats 3
    // and 4.
    second.isDead = true;
    expect(isNeighbor(1, 5)).toBe(true);
  });
});

test('an operation starts once unless forced, and takes the selection with it', () => {
  const [self] = seat(MODE.duel, [1, 2]);
  const card = equip(self, 7, 14);
  const spell = SpellMaps.createSpell(200_002, 1);
  const heard = hearBus();
  // The number of announcements, then whether the card and the list still agree about the
  // selection.
  const state = () => [heard.length, card.selected, [...BattleMgr.selectedCardIds]];
  BattleMgr.startSpellOperate(spell);
  card.selected = true;
  BattleMgr.selectedCardIds.push(7);
  // The same spell again: no second announcement, and the selection made since then stays.
  BattleMgr.startSpellOperate(spell);
  expect(state()).toEqual([1, true, [7]]);
  BattleMgr.startAutoActiveSpellOperate(SpellMaps.createSpell(900_002, 1));
  expect(state()).toEqual([2, true, [7]]);
  // Forced, the same spell is announced a third time, and now the selection is dropped. The
  // argument is read before the clearing, so the spell survives it.
  BattleMgr.startSpellOperate(BattleMgr.lastOperateSpell, undefined, true);
  expect(state()).toEqual([3, false, []]);
});

test('nothing of a battle is left for the next one but its round', () => {
  const [self] = seat(MODE.duel, [1, 2]);
  const card = equip(self, 7, 14);
  BattleMgr.gameRound = 4;
  BattleMgr.startActive();
  BattleMgr.clear();
  const { isActive, roleIds, gameRound, selfRole } = BattleMgr;
  expect([isActive, roleIds, gameRound, selfRole, BattleMgr.isSelf(1)]).toEqual([false, [], 4, undefined, false]);
  // `card` and `self` are still held here, which shows that they were emptied themselves and not
  // merely forgotten by the maps.
  expect([BattleMgr.getGamecardById(7), card.spell, self.spells]).toEqual([undefined, undefined, []]);
});

test('equipment is counted by type, and lends its spell only while it is worn', () => {
  const [self, foe] = seat(MODE.duel, [1, 2]);
  const bow = equip(self, 7, 14);
  equip(self, 8, 29);
  // Type 0 counts cards of every type, so the two worn cards give 2, and the weapon alone 1.
  const count = (role: RoleData, type = 0) => BattleMgr.getRoleCardcountByZoneType(role, CZTEquip, true, [], type);
  expect([count(self), count(self, gameconf.CardType.CTWeapon), count(foe)]).toEqual([2, 1, 0]);
  expect(self.getSpell(100_014)).toBe(bow.spell);
  // Empties the zone lists but leaves the card among `gamecards`: being known isn't enough to lend
  // a spell.
  BattleMgr.instance?.cards.clear();
  expect(self.getSpell(100_014)).not.toBe(bow.spell);
  // Without the card, the role still answers with one and the same spell each time.
  expect(self.getSpell(100_014)).toBe(self.getSpell(100_014));
});

test.each([
  ['strength', RoleTag.ROLE_TAG_STRENGTH, true, 2, ['ROLE_ATTRICHANGED1']],
  ['speed', RoleTag.ROLE_TAG_SPEED, false, 2, ['ROLE_ATTRICHANGED1', 'ROLE_ATTRICHANGED,2,2,false']],
  ['atk', RoleTag.ROLE_TAG_ATTACK, false, 2, ['ROLE_ATTRICHANGED,0,2,true']],
  ['intellect', RoleTag.ROLE_TAG_INTELLECT, true, 2, ['ROLE_ATTRICHANGED1']],
  ['intellect', RoleTag.ROLE_TAG_INTELLECT, true, 4, ['ROLE_ATTRICHANGED1', 'ROLE_ATTRICHANGED2']],
] as const)('a tag raises %s (%i, silent: %s) of hero %i and tells %o', (name, tag, isSilent, hero, events) => {
  const [self] = seat(MODE.duel, [1, 2]);
  Object.assign(self, { hero_id: hero, [name]: 5 });
  const heard = hearBus();
  const data = logicmsg.RoleTagData.create({ prop_data: { value: 7, baseValue: 6 } });
  RoleTagMgr.instance.updateByTag(self, tag, data, isSilent);
  expect([self[name], self[`${name}Base`]]).toEqual([7, 6]);
  // The role itself is left out, so a call reads as name, stat, change, isAtk. The change is 2,
  // from 5 to 7. A number joined to the name is the role's id.
  expect(heard.map((call) => call.filter((part) => part !== self).join())).toEqual(events);
});

test('a buff lasts as long as one of its instances; of a hidden one only the end is told', () => {
  const [self] = seat(MODE.duel, [1, 2]);
  const { UPDATE, REMOVE } = logicmsg.CNotifyRoleBuffEffect_UpdateType;
  const added = vi.spyOn(SpellMaps, 'handleAddBuff');
  const heard = hearBus();
  const { BUFF_HUDUN } = SpellMaps;
  const update = (id: number, type: typeof UPDATE | typeof REMOVE, buff_id = BUFF_HUDUN, from_spell_id = 0) => {
    self.updateBuff(logicmsg.CNotifyRoleBuffEffect.create({ id, type, buff_id, role_id: 1, from_spell_id }));
    // Takes the events out as it reads them, so each call returns just its own.
    return heard.splice(0).map(([name]) => name);
  };
  for (const id of [5, 3, 5]) expect(update(id, UPDATE)).toEqual(['UPDATE_BUFF_SP1_2']);
  // The second 5 is an instance already held: it is told as an update but not added again, hence
  // two calls and not three.
  expect([added.mock.calls.length, self.getBuff(BUFF_HUDUN)]).toEqual([2, [5, 3]]);
  // One instance ends while 3 remains: the end is told on both channels, yet the role still has
  // the buff.
  expect([update(5, REMOVE), self.hasBuff(BUFF_HUDUN)]).toEqual([['updateBuff1', 'UPDATE_BUFF_SP1_2'], true]);
  update(3, REMOVE);
  expect(self.hasBuff(BUFF_HUDUN)).toBe(false);
  expect(update(9, UPDATE, SpellMaps.BUFF_MRXY, 100_018)).toEqual(['SPELL_DATA_CHANGED_100018_1', 'updateBuff1']);
});
