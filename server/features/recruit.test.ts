/*
 * Sends draws to a seeded test server and checks what they cost, what they bring and which are
 * refused. drawer signs a player in and hands out his live data, which several tests change
 * directly to set up a case before they draw. The free draws depend on the clock, which moves only
 * when a test moves it, so the tests can stop exactly at midnight.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { gainVipExp } from '../gains.ts';
import { inBag, itemRow, permanent } from '../possessions.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { RCTHero, RCTSkin, RCTBuildCard, RCTHeroSpirit } = gameconf.RecruitCategoryType;
const { RTFree, RTOne, RTTen } = gameconf.RecruitType;
const CARD_TICKET = 4666669;
const TEN_CARDS = { id: 3, category: RCTBuildCard, recruit_type: RTTen };
const FREE_HERO = { id: 1, category: RCTHero, recruit_type: RTFree };

async function drawer(account = 'normal') {
  const server = await serverForTest({ timeStands: true, seed: 1 });
  const player = await TestPlayer.signIn(server, account);
  return { server, player, data: server.world.account(account).data, clock: server.world.clock };
}

test('ten cards cost ten tickets and come as ten packs, and the VIP experience is told last', async () => {
  const { player, data } = await drawer();
  await player.ask('CReqRecruit', TEN_CARDS);
  // The VIP experience is told after CRespRecruit, which already ends the ask, so the test has to
  // wait for what follows.
  await player.catchUp();
  expect(player.names.slice(-3)).toEqual(['CNotifyGetItems', 'CRespRecruit', 'CNotifyUpdateVipLevelInfo']);
  const { change_reason, get_items, replace_items } = await player.hear('CNotifyGetItems');
  expect(change_reason).toBe(gamedef.ItemChangeReason.ICR_BUILD_CARD_RECRUIT);
  // Part of the draw can arrive as replacements, with the drawn pack in source_item. Only both
  // lists together make the ten.
  const drawn = [...get_items, ...replace_items.map(({ source_item }) => source_item)];
  expect(drawn.map((pack) => pack?.Count)).toEqual(Array(10).fill(1));
  expect([inBag(data, CARD_TICKET), data.vip_info.exp]).toEqual([undefined, 1000]);
  expect((await player.ask('CReqRecruit', TEN_CARDS)).error_code).toBe(10419);
});

test.each([
  ['cards', TEN_CARDS],
  ['spirits', { id: 4, category: RCTHeroSpirit, recruit_type: RTTen }],
])('one of ten %s is rare, even with all the bad luck in the world', async (_, draw) => {
  const { server, player } = await drawer();
  const isCommon = (id: unknown) => itemRow(Number(id)).QualityType === gameconf.ItemQualityType.IQTCommon;
  // The luck is bad whenever it can be: the first common item is picked if the list has one. The
  // first ten picks are therefore common, and the draw then replaces the last from a list of rare
  // ones, where the fallback to the first entry is needed.
  server.world.pick = (list) => list.find(isCommon) ?? list[0];
  await player.ask('CReqRecruit', draw);
  const { get_items, replace_items } = await player.hear('CNotifyGetItems');
  const drawn = [...get_items, ...replace_items.map(({ source_item }) => source_item)];
  expect(drawn.filter((pack) => !isCommon(pack?.Id)).length).toBe(1);
});

test('a free draw comes back after midnight, also for who signs in anew', async () => {
  const { server, player, clock } = await drawer();
  const free = async (player: TestPlayer) => (await player.ask('CReqRecruit', FREE_HERO)).error_code;
  // Read before the day turns, because afterwards the clock would name the midnight after.
  const { nextMidnight } = clock;
  expect([await free(player), await free(player)]).toEqual([0, 10653]);
  player.close();
  const again = await TestPlayer.signIn(server, 'normal');
  const { datas } = await again.hear('CNotifyRecruitFreeData');
  expect(datas.find(({ category }) => category === RCTHero)).toMatchObject({
    total_times: 1,
    used_times: 0,
    next_refresh_time: nextMidnight,
  });
  // This stops at midnight itself, where the draw is still refused: next_refresh_time must lie
  // before the present. One second later it is free.
  clock.turnDay();
  expect(await free(again)).toBe(10653);
  clock.advance(1);
  expect(await free(again)).toBe(0);
});

test('an active VIP draws one more spirit a day for nothing', async () => {
  const { player, data, clock } = await drawer();
  Object.assign(data.vip_info, { active_time: clock.now, level: 3, exp: 8000 });
  const free = async () =>
    (await player.ask('CReqRecruit', { id: 4, category: RCTHeroSpirit, recruit_type: RTFree })).error_code;
  expect(await free()).toBe(0);
  // A refresh time of 0 has long passed, so the client can offer the second free draw at once;
  // only after that one does the wait begin.
  expect((await player.hear('CNotifyRecruitFreeData')).datas).toMatchObject([{ next_refresh_time: 0 }]);
  expect([await free(), await free()]).toEqual([0, 10653]);
  clock.turnDay();
  clock.advance(1);
  expect([await free(), await free(), await free()]).toEqual([0, 0, 10653]);
});

test('who becomes a VIP after the free spirit of the day has one more at once', async () => {
  const { server, player, data, clock } = await drawer();
  const free = async () =>
    (await player.ask('CReqRecruit', { id: 4, category: RCTHeroSpirit, recruit_type: RTFree })).error_code;
  expect(await free()).toBe(0);
  const { nextMidnight: next_refresh_time } = clock;
  expect((await player.hear('CNotifyRecruitFreeData')).datas).toMatchObject([{ next_refresh_time }]);
  expect(await free()).toBe(10653);
  data.vip_info.active_time = clock.now;
  // The gain also sends the free draws anew, so the client learns without another sign-in that the
  // wait until midnight has become 0.
  gainVipExp(server.world, server.world.account('normal'), 8000);
  expect((await player.hear('CNotifyRecruitFreeData')).datas).toMatchObject([{ next_refresh_time: 0 }]);
  expect([await free(), await free()]).toEqual([0, 10653]);
});

// A row must match both id and category: id 3 belongs to the build cards, so asking it for heroes
// is refused with the same code as a draw that is over. The level is checked last, just before the
// free draw is counted.
test.each([
  ['below its level', FREE_HERO, 10654],
  ['that has had its time', { id: 2, category: RCTSkin, recruit_type: RTOne }, 10656],
  ['of another row', { ...FREE_HERO, id: 3 }, 10656],
  ['of an unknown kind', { ...FREE_HERO, recruit_type: 9 }, 10655],
])('a draw %s is refused and changes nothing', async (_, draw, code) => {
  const { player, data } = await drawer('guide:4');
  // The server changes this object in place, so the comparison needs a deep copy.
  const before = structuredClone(data);
  expect((await player.ask('CReqRecruit', draw)).error_code).toBe(code);
  expect(data).toEqual(before);
});

test('the draw that ends the tutorial brings a hero whom the player lacks', async () => {
  const { player, data } = await drawer('guide:7');
  const heroes = permanent(gameconf.ItemType.ITCardHero).map(({ EffectId = 0 }) => EffectId);
  // He has every permanent hero but 6. Step 8 is the one that a hero draw finishes, so the pool
  // shrinks to what he lacks, and chance has no other hero to pick.
  data.heros = heroes.filter((id) => id !== 6).map((hero_id) => gamedef.HeroCard.create({ hero_id }));
  await player.ask('CReqRecruit', { ...FREE_HERO, recruit_type: RTOne, guide_step: 8 });
  expect(data.heros.at(-1)?.hero_id).toBe(6);
});

test('the draw of a guide finishes it', async () => {
  const { player, data } = await drawer('guide:4');
  // Step 8 belongs to the hero draw, so a draw of cards leaves the guide at 4. Step 5 is the one
  // for cards, and that second draw needs ten tickets of its own.
  await player.ask('CReqRecruit', { ...TEN_CARDS, guide_step: 8 });
  expect(data.user.guide_step).toBe(4);
  data.items.push(gamedef.Item.create({ item_id: CARD_TICKET, count: 10 }));
  await player.ask('CReqRecruit', { ...TEN_CARDS, guide_step: 5 });
  expect(data.user.guide_step).toBe(5);
});
