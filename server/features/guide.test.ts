/*
 * Tests how a new player makes his role and goes through the tutorial, speaking to a test server
 * as a client would. Each test signs in a player whose account name states the guide he has
 * reached, sends requests, then checks error codes, the order of messages and the stored data.
 * Most steps depend on the role, so it is made first wherever the account starts without one.
 */
import { expect, test } from 'vitest';
import { serverForTest, TestPlayer } from '../testing.ts';

const [HERO, SPLINTERS] = [14, 100101];
const avatar_data = { head_item_id: 900014, head_border_item_id: 100077 };
/**
 * Seven Chinese characters count as 14, exactly the limit, so the extra letter in the faults below
 * makes 15 and is refused.
 */
const role = { nickname: '七个字的好名字', gender: 1, avatar_data };

async function newPlayer(name = 'guide:0') {
  // The standing clock lets complete_info_time be compared exactly with the time read after the
  // request.
  const server = await serverForTest({ seed: 1, timeStands: true });
  const player = await TestPlayer.signIn(server, name);
  return { server, player, data: server.world.account(name).data };
}

test('a role is made once, with a name of its own and a starting head', async () => {
  const { server, player } = await newPlayer();
  const faults = [
    [{ nickname: ' ' }, 10050],
    [{ nickname: `${role.nickname}a` }, 10051],
    [{ nickname: server.world.account('normal').data.user.nickname }, 10053],
    [{ avatar_data: { ...avatar_data, head_item_id: 900001 } }, 10002],
    [{ avatar_data: { ...avatar_data, head_border_item_id: 100082 } }, 1001],
  ] as const;
  // Each fault spoils one field of a valid role, so the code can come only from that field.
  for (const [fault, error_code] of faults)
    expect(await player.ask('CReqCompleteUserInfo', { ...role, ...fault })).toMatchObject({ error_code });
  // None of the refused attempts may have left a role behind, so the tutorial is still closed.
  expect(await player.ask('CReqSaveGuideStep', { step: 9 })).toMatchObject({ error_code: 10003 });

  await player.ask('CReqCompleteUserInfo', role);
  expect(player.names).toEqual(['CNotifyUpdateUserBaseInfo', 'CNotifyGetItems', 'CRespCompleteUserInfo']);
  // So that he can return to them.
  expect((await player.hear('CNotifyGetItems')).items).toMatchObject([{ item_id: 900014 }, { item_id: 100077 }]);
  const user_info = { ...role, complete_info_time: server.world.clock.now };
  expect(await player.hear('CNotifyUpdateUserBaseInfo')).toMatchObject({ user_info });
  expect(await player.ask('CReqCompleteUserInfo', role)).toMatchObject({ error_code: 10001 });
});

test("the first guide gives the head's hero and its reward, once", async () => {
  const { player } = await newPlayer();
  await player.ask('CReqCompleteUserInfo', role);
  expect(await player.ask('CReqSaveGuideLog', { log: '{"gid":1001}' })).toMatchObject({ error_code: 0 });
  // Steps 0 and 10 are no guides, and the third request names a hero that doesn't belong to the
  // chosen head.
  for (const request of [{ step: 0 }, { step: 10 }, { step: 1, hero_id: HERO + 1 }])
    expect(await player.ask('CReqSaveGuideStep', request)).toMatchObject({ error_code: 1001 });

  expect(await player.ask('CReqSaveGuideStep', { step: 1, hero_id: HERO })).toMatchObject({ client_step: 1 });
  expect(player.names).toEqual(['CNotifyUpdateExp', 'CNotifyUpdateHeroCard', 'CNotifyGetItems', 'CRespSaveGuideStep']);
  expect(await player.hear('CNotifyUpdateHeroCard')).toMatchObject({ hero: [{ hero_id: HERO }] });
  expect(await player.hear('CNotifyGetItems')).toMatchObject({
    change_reason: 16,
    get_items: [{}, { Id: SPLINTERS, Count: 100 }, { Id: 100082 }],
  });

  await player.ask('CReqSaveGuideStep', { step: 2 });
  // Step 1 is behind the saved step 2, so the answer repeats 2 and no reward is sent again.
  expect(await player.ask('CReqSaveGuideStep', { step: 1, hero_id: HERO })).toMatchObject({ client_step: 2 });
  expect(player.names).toEqual(['CRespSaveGuideStep']);
});

test.each([0, 1, 2, 3, 4, 5, 6, 7, 8])('who skips after guide %i owns what the whole tutorial gives', async (saved) => {
  const { server, player, data } = await newPlayer(`guide:${saved}`);
  // Only the account at guide 0 starts without a role; the others would be refused a second one.
  if (!saved) await player.ask('CReqCompleteUserInfo', role);
  expect(await player.ask('CReqSaveGuideStep', { step: 9 })).toMatchObject({ error_code: 0, client_step: 9 });
  const { items, build_cards } = server.world.account('guide:9').data;
  // An array pattern also fixes the length, so there must be exactly one hero.
  expect(data).toMatchObject({ user: { guide_step: 9 }, heros: [{}], build_cards });
  // Each has the head that he has chosen.
  const bag = (list: typeof items) => list.slice(1).map(({ item_id, count }) => [item_id, count]);
  expect(bag(data.items)).toEqual(bag(items));
});
