/*
 * Checks the texts a player reads about a spell, from the prompts while choosing to the lines told
 * after use, and the keys of its voice lines. `useTable` lays out a fresh one-on-one battle before
 * each test, with the player as role 1 in his free play. A test then changes the state held by
 * `BattleMgr` and its roles, and reads the text from the spell. Texts are put together on reading,
 * so selection, attributes and mode have to be set first. Many are compared after `plain` has
 * taken out markup and spaces.
 */
import { expect, test } from 'vitest';
import { logicmsg } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { OperateType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { SpellMaps } from './spellMaps.ts';
import {
  ask,
  buff,
  combo,
  EQUIP,
  give,
  MODE,
  plain,
  record,
  role,
  select,
  set,
  setTable,
  spellOf,
  useTable,
} from './testing.ts';

useTable();

/**
 * `fields` is spread last, so a test can replace the user, who is otherwise the player.
 */
const lineOf = (spellId: number, fields: Partial<logicmsg.CNotifyUseSpell> = {}) =>
  role()
    .getSpell(spellId)
    .getPromptSpellUsed(logicmsg.CNotifyUseSpell.create({ src_role_id: 1, ...fields }));
const at = (target_id: number) => ({ targets: [logicmsg.TargetData.create({ target_id })] });

test('the prompt follows the selection, and is marked in a combo and in public turns', () => {
  const promptWith = (roleIds: number[]) => {
    select([], roleIds);
    return plain(spellOf(100_006).promptOperating);
  };
  expect(promptWith([])).toMatch(/^请选择/);
  expect(promptWith([2])).toMatch(/^确定.*波塞冬\(敌\)/);
  combo({ is_open: true });
  expect(promptWith([2])).toMatch(/^连击：确定/);
  // This lays out a new battle without the combo set above, so the mark now comes from the mode
  // alone.
  setTable(MODE.publicTurns);
  expect(promptWith([2])).toMatch(/^连击：确定/);
  // `finishPrompt` looks at `afterDuel` first and returns before the mark is put in front.
  BattleMgr.operateType = OperateType.afterDuel;
  expect(promptWith([2])).toMatch(/^确定/);
});

// The rows sit on both sides of a step: for 100081 strength 9 gives 6 and strength 8 gives 4.
// Attributes that a row leaves out stay at 5. The last row shows that speed 12 does not make up
// for strength 8.
test.each([
  [100_069, { intellect: 7 }, '3'],
  [100_081, { strength: 9 }, '6'],
  [100_081, { strength: 8 }, '4'],
  [100_085, { intellect: 9 }, '4'],
  [100_085, { intellect: 8, strength: 9 }, '3'],
  [100_088, { strength: 9, speed: 1 }, '3'],
  [100_088, { strength: 8, speed: 12 }, '2'],
])('%i with %o promises %s', (spellId, attributes, number) => {
  set(attributes);
  // All runs of digits are collected, so a second number or an unfilled placeholder fails as well.
  expect(plain(spellOf(spellId).promptFinish)?.match(/\d+/g)).toEqual([number]);
});

test('an attack counts the cards that may join it; a defence names attacker and need', () => {
  for (const id of [100_078, 100_078, 100_079]) give(id);
  expect(plain(spellOf(900_002).promptFinish)).toBe('你最多可消耗2张进攻牌发起进攻');
  buff(108);
  expect(plain(spellOf(900_002).promptFinish)).toBe('你最多可消耗3张进攻牌发起进攻');
  // `ask` also ends the free play, without which `isAskOperate` would stay false. The 3 is the
  // need, and the attacker is role 2.
  const defence = ask(900_002, [3]);
  expect([defence.isAskOperate, plain(defence.promptAsking)]).toEqual([
    true,
    '波塞冬(敌)对你发起进攻，你需要消耗3张防守牌',
  ]);
});

test('texts of two halves: by the own hero, and by the uses of the crest', () => {
  const [first, second] =
    JsonUtil.rows('spell', 'SpellPrompt')
      .find((row) => row.SpellId === 100_027)
      ?.equip?.split(';') ?? [];
  // `set` returns the role, which is truthy, so `&&` goes on to read the prompt under the new
  // hero.
  expect([1, 12].map((hero_id) => set({ hero_id }) && spellOf(100_027).promptOperating)).toEqual([first, second]);

  const crest = spellOf(100_034, EQUIP);
  const [fresh, once, twice] = [0, 1, 2].map((total_used_times) => {
    record(crest.id, { total_used_times });
    return { prompt: crest.promptFinish, line: lineOf(crest.id, at(2)) };
  });
  // The two texts switch at different counts: the prompt between one use and two, the told line
  // between none and one.
  expect([fresh.prompt === once.prompt, once.prompt === twice.prompt]).toEqual([true, false]);
  expect([fresh.line === once.line, once.line === twice.line]).toEqual([false, true]);
});

test('a used spell is told by its own line, by that of its effect, or by a general one', () => {
  expect(plain(lineOf(900_002, at(2)))).toBe('宙斯(我)向波塞冬(敌)发起进攻');
  expect(plain(lineOf(200_077, at(2)))).toBe('宙斯(我)对波塞冬(敌)使用【法老审判】');
  // A user who is his own first target is told without a target.
  expect(plain(lineOf(200_073, at(1)))).toBe('宙斯(我)使用【创世之息】');
  // Role 9 has no seat here, so there is no name to begin the line with.
  expect(lineOf(200_073, { src_role_id: 9 })).toBe('');
  const turns = [0, 1, 2].map((effect_index) => lineOf(100_063, { effect_index }));
  expect([new Set(turns).size, turns.join().includes(';')]).toEqual([3, false]);
  // The second of a pair is a number, not a role.
  expect([lineOf(10_004, { datas: [2, 1] }), plain(lineOf(10_004, { datas: [2, 10, 1, 10] }))]).toEqual([
    '',
    '你的公共牌数量已达到10张上限',
  ]);
});

test('a used card is told by its own line only with targets; "forbid" names what it cancels', () => {
  const told = (spellId: number, fields: Partial<logicmsg.CNotifyUseCard>) => {
    const { id, spell } = give(spellId);
    return plain(
      spell?.getPromptCardUsed(logicmsg.CNotifyUseCard.create({ src_role_id: 1, cards: [{ id }], ...fields })),
    );
  };
  expect(told(100_003, at(2))).toBe('宙斯(我)改变了波塞冬(敌)的力量');
  expect(told(100_003, {})).toBe('宙斯(我)使用【力量】');
  expect(told(100_006, at(2))).toBe('');
  const target_card_data = logicmsg.CNotifyUseCard_TargetCardData.create({ caster_id: 2, card_template_id: 7 });
  expect(told(100_166, { target_card_data })).toBe('宙斯(我)对波塞冬(敌)的摧毁使用了【禁止】');
});

test('tactics read differently in public turns', () => {
  expect(spellOf(200_026).desc).not.toBe(words_ch.spell_200026_desc_caiquan);
  setTable(MODE.publicTurns);
  // The spell is fetched again because `setTable` has replaced the roles and their spells.
  expect(spellOf(200_026).desc).toBe(words_ch.spell_200026_desc_caiquan);
});

test('voices: a hero speaks his spells and strikes, a gender the attack, equipment nothing', () => {
  // The hero comes first in the key, so hero 3 with spell 200048 gives `3_spell_200048`.
  set({ hero_id: 3 });
  const dubs = [200_048, 900_000, 900_002, 100_014].map((id) => spellOf(id).usedDub);
  expect(dubs).toEqual(['3_spell_200048', '3_atk', 'card_100078_2', '']);
});

test('whatever the tables let a player use or be asked has its prompts, whole and filled', () => {
  // Faults are gathered rather than thrown, so one run names every bad text.
  const faults: string[] = [];
  const check = (id: number, what: string, text: string) => {
    // A leftover `{0}` means a value was not filled in, and a ";" that a text of several parts was
    // not split.
    if (!text || /\{\d\}|;/.test(text)) faults.push(`${id} ${what}: "${text}"`);
  };
  const carried = new Set(JsonUtil.rows('cards', 'CardTemplate').map(({ SpellId }) => SpellId));
  for (const { SpellId: id } of JsonUtil.rows('spell', 'Spell')) {
    const { isEquip, isActive } = SpellMaps.createSpell(id);
    if (isEquip && carried.has(id)) check(id, 'to put on', spellOf(id).promptOperating);
    if (!isActive) continue;
    // `give` throws for a spell that no card carries, so those come from the role. Equipment is
    // laid into its own zone, since in hand it would be asked to be put on.
    const spell = carried.has(id) ? spellOf(id, isEquip ? EQUIP : undefined) : role().getSpell(id);
    check(id, 'to begin', spell.promptOperating);
    check(id, 'to confirm', spell.promptFinish);
    check(id, 'used', lineOf(id, at(2)));
  }
  for (const id of [10_007, 10_008, 10_011, 100_092, 100_108, 100_133, 200_047, 200_048, 200_075, 200_087, 300_006])
    check(id, 'asked', ask(id, [1]).promptAsking);
  for (const id of [100_124, 100_125, 100_126, 100_172]) check(id, 'to choose', role().getSpell(id).promptAsking);
  for (const id of [200_015, 200_085]) check(id, 'triggered', role().getSpell(id).promptTrigger);
  expect(faults).toEqual([]);
});
