/*
 * Checks what the client sends when the player uses a spell or answers a question, and what it
 * offers and prompts before that. A test makes a spell, feeds it the server's question where there
 * is one, selects cards and roles, and calls `use`; the requests sent are then compared with the
 * expected ones. Selection has to come before `use`, since the requests are built from it.
 */
import { expect, test, vi } from 'vitest';
import { logicmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { sent } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { RequestName } from '../../../server/messages.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { AskCancelCard, AskChooseCard, AskDyingHelp, AskSwitchCard } from './ruleOperations.ts';
import type { Spell } from './spell.ts';
import { allowedCards, ask, EQUIP, give, plain, select, set, spellOf, useTable } from './testing.ts';

useTable();

const ANSWERS: RequestName[] = [
  'CReqUseCard',
  'CReqUseSpell',
  'CReqChooseTriggerSpell',
  'CReqOperate',
  'CReqChooseCard',
  'CReqFaceUpHero',
];
/**
 * Gathers the requests of all the listed kinds, grouped by kind and not by time. `toMatchObject`
 * wants arrays of equal length, so comparing this with a list of one also proves that no second
 * answer of another listed kind went out.
 */
const answers = () => ANSWERS.flatMap((name) => sent(name).map((fields) => [name, fields]));

/**
 * The idx 4 given here must come back as `trigger_index` in the request that `trigger` expects.
 * The flag is assigned after parsing, so the value of the case is the one that stands.
 */
const triggered = (spell: Spell, isPassiveWhenTrigger: boolean) => {
  spell.parseTriggerData(logicmsg.CNotifyTriggerSpell_Data.create({ idx: 4 }));
  return Object.assign(spell, { isPassiveWhenTrigger });
};
const targets = [{ target_id: 2 }];
const card = (spell_id: number) => ['CReqUseCard', { src_role_id: 1, card_id: 101, spell_id, targets }];
/**
 * The last field is 0 unless the spell comes from a worn card; then it is that card's id, 101 in
 * the cases below.
 */
const cast = (spell_id: number, from_equip_card_id = 0) => [
  'CReqUseSpell',
  { src_role_id: 1, spell_id, cardIds: [8, 7], targets, from_equip_card_id },
];
const trigger = (spell_id: number) => ['CReqChooseTriggerSpell', { role_id: 1, spell_id, trigger_index: 4 }];
const operate = (datas: number[], target_id = 0) => ['CReqOperate', { role_id: 1, datas, target_id }];

// The spells are made by functions, so that each comes into being inside its own test. All cases
// share one selection, cards 8 and 7 and role 2, and differ in what becomes of it: the attack
// sends both cards and the target, a duel's opponent sends [5, 2], the question's 5 and the role,
// and a duel's card sends [5, 8], the 5 and the first card alone. Of the triggers, worn equipment
// goes by the flag and not by its tag, while for 200_024 the tag is enough.
test.each<[string, () => Spell, unknown]>([
  ['a card', () => spellOf(100_006), card(100_006)],
  ['equipment in the hand', () => spellOf(100_014), card(100_014)],
  ['the totem in the hand', () => spellOf(100_108), card(100_108)],
  ['the duel card', () => spellOf(100_133), card(100_133)],
  ['chaotic choice', () => spellOf(100_092), card(100_092)],
  ['the attack', () => spellOf(900_002), cast(900_002)],
  ['tide of war', () => spellOf(200_047), cast(200_047)],
  ['fearless', () => spellOf(200_048), cast(200_048)],
  ['last judgement', () => spellOf(200_075), cast(200_075)],
  ['a trigger with targets', () => triggered(spellOf(200_085), false), cast(200_085)],
  ['worn equipment, though tagged passive', () => triggered(spellOf(100_014, EQUIP), false), cast(100_014, 101)],
  ['worn equipment marked passive', () => triggered(spellOf(100_014, EQUIP), true), trigger(100_014)],
  ['a trigger marked passive', () => triggered(spellOf(200_085), true), trigger(200_085)],
  ['a trigger tagged passive', () => triggered(spellOf(200_024), false), trigger(200_024)],
  ['the defence', () => ask(900_002, [2]), operate([8, 7])],
  ['asked for a duel', () => ask(100_133), operate([8, 7])],
  ['asked by tide of war', () => ask(200_047), operate([8, 7])],
  ['asked by fearless', () => ask(200_048), operate([8, 7])],
  ['asked by last judgement', () => ask(200_075), operate([8, 7])],
  ['asked by the whisper', () => ask(300_006), operate([8, 7])],
  ['asked by chaotic choice', () => ask(100_092), operate([1])],
  ['the worn totem', () => spellOf(100_108, EQUIP), operate([2])],
  ["a duel's opponent", () => ask(10_001, [5], 1), operate([5, 2])],
  ["a duel's card", () => ask(10_001, [5], 2), operate([5, 8])],
  ['the inheritance', () => ask(10_008, [1]), operate([])],
  ['a share of the reward', () => ask(10_011, [2, 2]), operate([8, 7], 2)],
  ['the discard', () => spellOf(1_000_002), operate([8, 7])],
  ['asked to reveal', () => ask(10_007), ['CReqFaceUpHero', { role_id: 1 }]],
  ['revealing', () => spellOf(1_000_003), ['CReqFaceUpHero', { role_id: 1 }]],
])('%s sends its one request', (_kind, make, request) => {
  const spell = make();
  select([8, 7], [2]);
  spell.use();
  expect(answers()).toMatchObject([request]);
});

test('an attribute card offers its two options once it has a target', () => {
  // The same spell object is asked before and after the selection, so the options must be worked
  // out at each reading.
  const spell = spellOf(100_004);
  expect(spell.operateDataWhenComplete).toBeUndefined();
  select([], [2]);
  const options = spell.operateDataWhenComplete ?? [];
  // Each option's own data is handed to `use` and returns as `effect_idx`: 0 for the first label,
  // 1 for the second.
  for (const option of options) option.spell?.use(option.data);
  expect(options.map(({ label }) => label)).toEqual(['智力 +2', '智力 -1']);
  expect(sent('CReqUseCard')).toMatchObject([0, 1].map((effect_idx) => ({ card_id: 101, targets, effect_idx })));
});

test('a duel question of an unknown kind, and an inheritance of others, can only be declined', () => {
  // The table above covers 1 and 2 as the second number; with 3 nothing can be completed, and
  // `use` sends nothing.
  const duel = ask(10_001, [5], 3);
  duel.use();
  expect([duel.selectComplete, answers()]).toEqual([false, []]);
  const heir = ask(10_008, [3]);
  // `set` runs first and must return something truthy, or `selectComplete` wouldn't be read.
  // Figure 2 can't complete this question, figure 100 can.
  expect([2, 100].map((figure) => set({ figure }) && heir.selectComplete)).toEqual([false, true]);
  expect(plain(heir.promptAsking)).toMatch(/^魔王/);
});

test('a card is cancelled by "forbid" alone, without a target', () => {
  // The first card is there to be refused: only the second may appear among the allowed ones.
  const [, forbid] = [give(100_078), give(100_166)];
  const spell = new AskCancelCard(undefined, 1);
  expect(spell.promptAsking).toBe('');
  spell.parseAskData(logicmsg.CAskCancelCardEffect.create({ caster_id: 2, card_template_id: 7 }));
  expect([allowedCards(spell), spell.selectComplete]).toEqual([[forbid.id], false]);
  expect(plain(spell.promptAsking)).toBe('打出禁止取消波塞冬(敌)打出的【摧毁】');
  select([forbid.id]);
  spell.use();
  expect(answers()).toMatchObject([['CReqUseCard', { card_id: forbid.id, spell_id: 100_166, targets: [] }]]);
});

test('the dying are helped by the listed spells alone', () => {
  const [, heal] = [give(100_078), give(100_012)];
  const spell = new AskDyingHelp(undefined, 1);
  expect(allowedCards(spell)).toEqual([]);
  spell.parseAskData([100_012], 2);
  expect([allowedCards(spell), plain(spell.promptAsking)]).toEqual([[heal.id], '波塞冬重伤，是否对其使用治疗？']);
  // No role is selected, so the target in the request can only come from the 2 given to
  // `parseAskData`.
  select([heal.id]);
  spell.use();
  expect(answers()).toMatchObject([['CReqUseCard', { card_id: heal.id, spell_id: 100_012, targets }]]);
});

test('chosen cards are sent by zone, in the order of picking', () => {
  // The third card, left without a name, is in no zone of the question and so must not be allowed.
  const [first, second, , worn] = [give(100_078), give(100_079), give(100_012), give(100_014, EQUIP)];
  const spell = new AskChooseCard(undefined, 1);
  const datas = [{ cards: [{ id: first.id }, { id: second.id }] }, { cards: [{ id: worn.id }] }];
  spell.parseAskData(logicmsg.CAskChooseCard.create({ spell_id: 100_124, min_count: 2, max_count: 3, datas }));
  expect([allowedCards(spell), spell.spellName]).toEqual([[first.id, second.id, worn.id], '属性赋能']);
  // Picked against the order of the question: the worn card leads, so zone 15 precedes 14, and
  // within 14 the second card precedes the first.
  select([worn.id, second.id, first.id]);
  expect(spell.selectComplete).toBe(true);
  spell.use();
  expect(sent('CReqChooseCard')[0].datas).toMatchObject([
    { zone_id: 15, cards: [worn.id], card_count: 0 },
    { zone_id: 14, cards: [second.id, first.id], card_count: 0 },
  ]);
});

test('the swap of the first hand names its price', () => {
  const spell = new AskSwitchCard(undefined, 1);
  const isVip = vi.spyOn(UserDataMgr.vipData, 'isActiveVip', 'get').mockReturnValue(false);
  expect(plain(spell.promptOperating)).toContain(`剩余：${UserDataMgr.getItemCount(10_060)}`);
  isVip.mockReturnValue(true);
  expect(spell.promptOperating).toContain('神力特权免费');
  // Even when the swap is free the request carries the item's id, 10_060.
  spell.use();
  expect([spell.selectComplete, answers()]).toMatchObject([true, [operate([10_060])]]);
});

test('a discard spares the named cards, and cannot be declined', () => {
  const [kept, other] = [give(100_078), give(100_079)];
  // `canCancel` is set to true on purpose: the spell must still report false.
  const spell = Object.assign(spellOf(1_000_002), { invalidCardIds: [kept.id], canCancel: true });
  set({ handLimit: 4 });
  // The prompt takes its 3 from the upper bound, and its 4 from the hand limit.
  spell.cardFilter?.setBounds(1, 3);
  expect([allowedCards(spell), spell.canCancel]).toEqual([[other.id], false]);
  expect(plain(spell.promptOperating)).toBe('当前手牌上限4张，需弃置3张牌');
});

/**
 * The numbers all differ, so an argument of a window below shows which field it came from.
 */
const question = logicmsg.CAskOperate.create({
  wait_data: { wait_time: 15 },
  spell_caster_id: 2,
  target_id: 3,
  datas: [4, 5],
});

test('the wheel of fate offers healing only to the hurt', () => {
  const offered: unknown[] = [];
  BattleMgr.instance?.on('multiSelect', (options) => offered.push(options.map(({ data }) => data)), {});
  const wheel = spellOf(100_063, EQUIP);
  // With 10 hit points option 0 is left out; with 9 it is offered. True means that the question
  // was taken care of here.
  expect([10, 9].map((hp) => set({ hp }) && wheel.responseAskoperate(question))).toEqual([true, true]);
  expect(offered).toEqual([
    [1, 2],
    [0, 1, 2],
  ]);
});

test('three questions open a window; only the duel goes on in the hand', () => {
  const showWin = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  const [eye, insight, duel] = [100_091, 200_087, 100_133].map((id) => ask(id));
  // The duel opens its window too, yet returns false, so that the answer is still chosen from the
  // hand.
  expect([eye, insight, duel].map((spell) => spell.responseAskoperate(question))).toEqual([true, true, false]);
  expect(showWin.mock.calls).toEqual([
    [WinMgr.ROLEINFOWIN, WinMgr.None, 15, 4, [4, 5]],
    [WinMgr.SelectSuitWin, WinMgr.None, question, insight],
    [WinMgr.duelCardWin, WinMgr.None, 2, 4],
  ]);
  expect(plain(insight.promptAsking)).toContain('美杜莎(敌)');
});
