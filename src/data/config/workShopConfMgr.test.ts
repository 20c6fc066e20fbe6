/*
 * Checks the tree of options and the phrases that WorkShopConfMgr builds, with the workshop table
 * loaded and indexed before the first test. The expected ids and texts come from that table, so a
 * change to its rows can fail these tests without any change to the code.
 */
import { beforeAll, expect, test } from 'vitest';
import { client } from '#proto';
import { WorkShopECAType } from '#src/shell/gameEnum.ts';
import { useGame } from '#src/testing.ts';
import { JsonUtil } from './jsonUtil.ts';
import { WorkShopConfMgr } from './workShopConfMgr.ts';

const { Event, Condition, Action } = WorkShopECAType;

useGame();
beforeAll(async () => {
  // init reads the rows at once, so the table has to be there before it runs.
  await JsonUtil.loadAsync('workshop');
  WorkShopConfMgr.init();
});

test('the tree of choices is walked down and up', () => {
  // The methods may be taken off the class because they name it in their bodies and don't use
  // `this`.
  const { getChildOptionIds, getParentOptionIds } = WorkShopConfMgr;
  expect(getChildOptionIds(2)).toEqual([201, 202, 203, 204, 205]);
  // 3020109 comes first because children keep the order of the sheet and aren't sorted by id.
  expect(getChildOptionIds(30201)).toEqual([3020109, 3020101, 3020102]);
  expect(getChildOptionIds(20101)).toBeUndefined();
  // Each step divides by 100 and drops the rest: 3060219, 30602, 306, 3. Then 3 gives 0, which
  // ends the walk.
  expect(getParentOptionIds(3060219)).toEqual([3060219, 30602, 306, 3]);
  expect(getParentOptionIds(3060219, false)).toEqual([30602, 306, 3]);
});

/**
 * Has to match the LINK template of the class character for character.
 */
const link = (id: number, label: string) => `<u><color=#FFC046 click="onClickEca" param="${id}">${label}</color></u>`;

// Each pair in `chosen` is a parameter's id and its value. In the second case value 1 has a name,
// 0 counts as not chosen and leaves the default label, and 3 has no name and appears as a number.
test.each<[what: string, ecaType: WorkShopECAType, optionId: number, chosen: [number, number][], plain: string]>([
  ['nothing chosen', Action, 3010101, [], '对目标范围 设定数值个目标，造成设定数值点物理伤害'],
  [
    'a named value, 0 and a number',
    Action,
    3010101,
    [
      [1, 1],
      [5, 0],
      [6, 3],
    ],
    '对随机 设定数值个目标，造成3点物理伤害',
  ],
  ['a name among numbers', Action, 3010403, [[8, 10]], '使你本次造成的伤害增加一半'],
  [
    'a following action',
    Action,
    3060223,
    [[23, 3010102]],
    '选择2个目标，双方各展示一张公共牌，点数大的一方可执行以下动作：',
  ],
  ['no condition', Condition, 20501, [], ''],
  ['an event', Event, 10102, [], '回合开始时,'],
  ['an unknown option', Action, 999, [], ''],
  ['an option of another kind', Event, 20501, [], ''],
])('a part of a spell reads as a phrase: %s', (_, ecaType, optionId, chosen, plain) => {
  const params = chosen.map(([id, value]) => ({ id, value }));
  expect(WorkShopConfMgr.getEcaDesc(client.WorkShopECAItemData.create({ ecaType, optionId, params }), true)).toBe(
    plain,
  );
});

test('the editor shows parameters as links, and a missing condition too', () => {
  // Left out, id and value are 0, which counts as nothing chosen.
  const part = (ecaType: WorkShopECAType, optionId: number, id = 0, value = 0) =>
    WorkShopConfMgr.getEcaDesc(client.WorkShopECAItemData.create({ ecaType, optionId, params: [{ id, value }] }));
  // Parameter 6 wasn't given, yet it is a link with its default label, so it can still be tapped.
  expect(part(Condition, 20102, 20, 13)).toBe(`弃置${link(6, '设定数值')}张${link(20, '治疗')},`);
  expect(part(Condition, 20501)).toBe('无需条件');
});
