// In the real scene, by messages that the local server seldom or never sends.
import { beforeEach, expect, test, vi } from 'vitest';
import { logicmsg } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { pass, receive, sent, useGame } from '#src/testing.ts';
import { GameAnimateMgr } from '../effects/gameAnimateMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { FOE, ME, passUntil, startBattle } from '../testing.ts';
import { MonsterCallSpell } from './cardSpells.ts';
import { SpellMaps } from './spellMaps.ts';

useGame();
// The void keeps the result of startBattle from vitest, which would take a returned function for a
// cleanup. Both hands start empty, so a card that a test lays is the only one in hand.
beforeEach(() => void startBattle({ hands: [[], []] }));

const { UPDATE, REMOVE } = logicmsg.CNotifyRoleBuffEffect_UpdateType;
const isHeld = () => WebSocketMgr.instance.isCaching;
const me = () => BattleMgr.selfRole!;
const foe = () => BattleMgr.getRoleById(FOE)!;

/**
 * Puts a card into a zone by message, as the server would, and returns the model that came of it.
 * The id is fixed at 9000, so a test can lay only one card at a time.
 */
function lay(spellId: number, zone_id: number) {
  const template_id = JsonUtil.rows('cards', 'CardTemplate').find(({ SpellId }) => SpellId === spellId)?.Id;
  receive('CNotifyCardZoneInfo', { zone_id, cards: [{ id: 9000, template_id }], count: 1 });
  return BattleMgr.getGamecardById(9000)!;
}
/**
 * 900 is the id of this one buff and buff_id its kind. A REMOVE thus ends the very buff that an
 * earlier UPDATE has set.
 */
const tellBuff = (buff_id: number, type: logicmsg.CNotifyRoleBuffEffect_UpdateType) =>
  receive('CNotifyRoleBuffEffect', { id: 900, buff_id, type, role_id: ME, caster_id: FOE, stack: 1 });

test.each([
  [10_010, 'playAttributeConver', true],
  [100_014, 'useSheriGongSpell', true],
  [100_016, 'useYongHengZhiQiang', true],
  [100_017, 'useQieQuZhiRen', true],
  [100_028, 'usePanduolaMohe', true],
  [100_134, 'useEffectedSpellSpine', true],
  [100_015, 'handleWeaponEquip', false],
  [100_027, 'useEquipSpellSpine', false],
  [100_035, 'useEffectedSpellSpine', false],
  [800_014, 'handleWeaponEquip', false],
] as const)('%i plays %s; messages wait for it: %s', (spell_id, effect, waits) => {
  // An equipment spell gets its card laid in the role's zone of type 5 before it is used; the
  // others are played without a card.
  if (SpellMaps.createSpell(spell_id).isEquip) lay(spell_id, me().getZoneIdByType(5));
  me().speed = foe().speed + 1;
  // The spy lets the real effect run, so the hold is released by the same path as in play.
  const played = vi.spyOn(GameAnimateMgr.prototype, effect);
  WebSocketMgr.instance.cacheTimeoutEnable = false;
  receive('CNotifyUseSpell', { src_role_id: ME, spell_id, targets: [{ target_id: FOE }] });
  // Read straight after the message, before time passes: the effect must have started exactly
  // once, and the hold must already be on or off as the row says.
  expect([played.mock.calls.length, isHeld()]).toEqual([1, waits]);
  passUntil(() => !isHeld(), 3);
});

test.each([100_014, 100_016, 100_017, 100_028, 100_134])('%i without a target leaves no hold on', (spell_id) => {
  lay(spell_id, me().getZoneIdByType(5));
  WebSocketMgr.instance.cacheTimeoutEnable = false;
  receive('CNotifyUseSpell', { src_role_id: ME, spell_id });
  // There is no other check here: the test rests on passUntil, with its limit of 3, to notice a
  // hold that stays.
  passUntil(() => !isHeld(), 3);
});

test.each([100_156, 100_157, 100_159, 100_160, 100_171, 100_178])('the summon %i needs no other card', (spell_id) => {
  const { spell } = lay(spell_id, me().handZoneId);
  // Nothing has been selected, so the spell must be complete by itself.
  expect([spell instanceof MonsterCallSpell, spell?.activated, spell?.selectComplete]).toEqual([true, true, true]);
  spell?.use();
  // The array must match in length too, so exactly one request may be sent.
  expect(sent('CReqUseCard')).toMatchObject([{ card_id: 9000, spell_id, src_role_id: ME, targets: [] }]);
});

test('dominance names its caster, and binds only a duller role', () => {
  tellBuff(SpellMaps.BUFF_ZSLR, UPDATE);
  const buff = me().getBuffData(900)!;
  expect(SpellMaps.getBuffDescFunc(buff.buff_id)?.(buff)).toContain(foe().heroNameDesc);
  // The caster's intellect is 5. An own intellect of 4 is bound and 5 is not, so the comparison is
  // strict and a tie sets the role free.
  foe().intellect = 5;
  const bindsAt = (intellect: number) => {
    me().intellect = intellect;
    return SpellMaps.getBuffIsEffectFunc(buff.buff_id)?.(ME, buff.id);
  };
  expect([4, 5].map(bindsAt)).toEqual([true, false]);
});

test('revenge marks its role, until it ends and says so', () => {
  const heard = vi.fn();
  BattleMgr.instance?.on('NOTIFY_BUFF_REVENGE', heard, {});
  // Set before the buff comes, since the event at its end is expected to carry this figure.
  me().figure = 2;
  const marks = () => me().heroCard?.forceSp?.node.children.length ?? 0;
  // The node may have other children, so the marks are compared with the count from before the
  // buff.
  const before = marks();
  tellBuff(SpellMaps.BUFF_REVENGE, UPDATE);
  expect(marks()).toBe(before + 1);
  tellBuff(SpellMaps.BUFF_REVENGE, REMOVE);
  // The mark appears at once on UPDATE, but it is counted again only after a short pass when the
  // buff ends.
  pass(0.1);
  expect([marks(), heard.mock.calls]).toEqual([before, [[2]]]);
});

test('the dirge takes its effect along when it ends', () => {
  const removed = vi.spyOn(GameAnimateMgr.prototype, 'removeCardAnimate');
  tellBuff(SpellMaps.BUFF_MWWG, UPDATE);
  tellBuff(SpellMaps.BUFF_MWWG, REMOVE);
  // Exactly one removal is expected over both messages, so the UPDATE must not cause one. The node
  // is compared by identity inside the map, which keeps whole scene nodes out of the comparison.
  expect(removed.mock.calls.map(([template, node]) => [template, node === me().heroCardNode])).toEqual([[40, true]]);
});
