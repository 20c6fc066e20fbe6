import { expect, test } from 'vitest';
import { renewQuests, setQuestProgress } from '../quests.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const WINS_WITH_THOR = 321;
const LEVEL_GIFT = 61;
const DAILY_GIFT = 179;

async function player() {
  const server = await serverForTest();
  const client = await TestPlayer.signIn(server, 'normal');
  const { world } = server;
  const account = world.account('normal');
  const claim = async (quest_id: number) => (await client.ask('CReqQuestReward', { quest_id })).error_code;
  return { world, account, client, claim };
}

test('a quest completes at its goal, pays once, and is there again with its new day', async () => {
  const { world, account, client, claim } = await player();
  expect(await claim(987_654)).toBe(10450);
  setQuestProgress(world, account, WINS_WITH_THOR, 19);
  expect(await claim(WINS_WITH_THOR)).toBe(10451);
  setQuestProgress(world, account, WINS_WITH_THOR, 20);
  expect(await claim(WINS_WITH_THOR)).toBe(0);
  expect(client.names.filter((name) => /RemoveQuest|Rewarded|GetItems|Resp/.test(name))).toEqual([
    'CNotifyRemoveQuest',
    'CNotifyUpdateRewardedQuestData',
    'CNotifyGetItems',
    'CRespQuestReward',
  ]);
  expect(await claim(WINS_WITH_THOR)).toBe(10452);

  setQuestProgress(world, account, DAILY_GIFT, 1);
  expect(await claim(DAILY_GIFT)).toBe(0);
  renewQuests(world, account, [DAILY_GIFT], true);
  expect([await claim(DAILY_GIFT), await claim(DAILY_GIFT)]).toEqual([0, 10452]);
});

test('of several claims those that are due are paid', async () => {
  const { world, account, client } = await player();
  setQuestProgress(world, account, LEVEL_GIFT, 99);
  client.send('CReqMultiQuestReward', { quest_ids: [WINS_WITH_THOR, LEVEL_GIFT, LEVEL_GIFT] });
  await client.catchUp();
  expect(client.names.filter((name) => name === 'CNotifyGetItems')).toHaveLength(1);
});

test("a book's reward is for those who own enough of it", async () => {
  const { account, claim } = await player();
  const { HeroIds = [], QuestIds: [questId] = [] } = rows('heroes', 'HeroCollectionConf')[0];
  const { Count } = rows('quest', 'QuestConditionConf').find((row) => row.QuestId === questId)!;
  const { data } = account;
  const others = data.heros.filter(({ hero_id }) => !HeroIds.includes(hero_id));
  const owned = (count: number) => HeroIds.slice(0, count).map((hero_id) => ({ ...data.heros[0], hero_id }));
  data.heros = [...others, ...owned(Count - 1)];
  expect(await claim(questId)).toBe(10451);
  data.heros = [...others, ...owned(Count)];
  expect(await claim(questId)).toBe(0);
});
