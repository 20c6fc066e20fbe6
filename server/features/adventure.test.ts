import { expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import { serverForTest, TestPlayer } from '../testing.ts';

const { HERO_SPIRIT_STATUS_NONE, HERO_SPIRIT_STATUS_OG_EXPEL } = gamedef.HeroSpiritStatus;
const { SUCCESS, FAILED } = cmsg.CNotifyOGExpelMapEnd_Result;

const [TICKET, SANITY, MAP_MONEY, BROTH, BOX] = [10018, 6000001, 6000002, 6000111, 6000120];
const [TEA_STALL, CLEAR_TEA, STARS] = [10103, 101031, 101032];
/** The exits of the first map's zones, with their events. */
const EXITS = [
  [10108, 101081],
  [10208, 102081],
] as const;

async function traveller(account = 'normal') {
  const server = await serverForTest({ seed: 1, timeStands: true });
  const player = await TestPlayer.signIn(server, account);
  const { data } = server.world.account(account);
  const map = () => data.og_expel_map_infos.find((one) => one.base_data?.map_id === 1);
  const startEvent = (stage_id: number, event_id: number) =>
    player.ask('CReqOGExpelStartEvent', { map_id: 1, stage_id, event_id, root_event_id: event_id });
  const countOf = (id: number) => map()?.active_info?.items.find((item) => item.id === id)?.count;
  return { server, player, data, map, startEvent, countOf };
}

test('a run takes its ticket, and is over when the exit of the last zone is taken', async () => {
  const { player, data, map, startEvent } = await traveller();
  const ask = async (code: number, map_id = 1) =>
    expect((await player.ask('CReqOGExpelMapStart', { map_id })).error_code).toBe(code);
  await ask(11102, 2);
  await ask(0);
  expect(player.names).toEqual([
    'CNotifyUpdateItem',
    'CNotifyDeleteItem',
    'CNotifyOGExpelMapStart',
    'CRespOGExpelMapStart',
  ]);
  await ask(11105);
  expect(data.items.some((item) => item.item_id === TICKET)).toBe(false);

  const [spirit] = data.hero_spirits;
  await player.ask('CReqOGExpelSetHeroSpirit', { map_id: 1, hero_spirit_id: spirit.id });
  expect(spirit.status).toBe(HERO_SPIRIT_STATUS_OG_EXPEL);
  const [first, second] = data.heros;
  first.strength = 9;
  const common = data.deck_data.decks[0];
  const setHero = async (hero_id: number) =>
    (await player.ask('CReqOGExpelSetHero', { map_id: 1, hero_id, deck_id: common.id })).error_code;
  expect(await setHero(first.hero_id)).toBe(0);
  expect((await player.hear('CNotifyOGExpelUpdateHero')).hero).toMatchObject([
    { base_data: { hero_id: first.hero_id, strength: 9 }, decks: { 1: { card_ids: common.cards } } },
  ]);
  expect([await setHero(first.hero_id), await setHero(99)]).toEqual([11103, 901058]);
  expect([await setHero(second.hero_id), await setHero(data.heros[2].hero_id)]).toEqual([0, 0]);
  expect(await setHero(data.heros[3].hero_id)).toBe(11103);

  expect((await startEvent(...EXITS[1])).error_code).toBe(11107);
  await startEvent(...EXITS[0]);
  expect((await player.hear('CNotifyOGExpelUpdateMapZone')).zones).toMatchObject([
    { zone_id: 101, status: 2 },
    { zone_id: 102, status: 1 },
  ]);
  await startEvent(...EXITS[1]);
  expect(player.names).toEqual([
    'CNotifyOGExpelUpdateEvent',
    'CNotifyOGExpelUpdateStage',
    'CNotifyOGExpelUpdateMapZone',
    'CNotifyOGExpelMapFinished',
    'CRespOGExpelStartEvent',
  ]);
  await player.ask('CReqOGExpelMapEnd', { map_id: 1 });
  expect(await player.hear('CNotifyOGExpelMapEnd')).toMatchObject({ result: SUCCESS, info: { finish_times: 1 } });
  expect((await player.hear('CNotifyGetItems')).get_items.length).toBeGreaterThan(2);
  expect([spirit.status, map()?.active_info, map()?.is_active]).toEqual([HERO_SPIRIT_STATUS_NONE, undefined, false]);
  await ask(11101, 2);
});

test('giving a run up brings nothing but the spirit', async () => {
  const { player, data, map } = await traveller();
  await player.ask('CReqOGExpelMapStart', { map_id: 1 });
  await player.ask('CReqOGExpelSetHeroSpirit', { map_id: 1, hero_spirit_id: data.hero_spirits[0].id });
  await player.ask('CReqOGExpelMapEnd', { map_id: 1 });
  expect(player.names).toEqual(['CNotifyHeroSpiritUpdate', 'CNotifyOGExpelMapEnd', 'CRespOGExpelMapEnd']);
  expect([(await player.hear('CNotifyOGExpelMapEnd')).result, map()?.finish_info]).toEqual([FAILED, undefined]);
  expect((await player.ask('CReqOGExpelMapEnd', { map_id: 1 })).error_code).toBe(11106);
});

test('an event takes its price from the bag of the run, gives its reward there, and ends its stage', async () => {
  const { player, startEvent, countOf, map } = await traveller();
  await player.ask('CReqOGExpelMapStart', { map_id: 1 });
  const sanity = countOf(SANITY) ?? 0;
  await startEvent(TEA_STALL, STARS);
  expect(player.names).toEqual([
    'CNotifyOGExpelUpdateItem',
    'CNotifyOGExpelUpdateEvent',
    'CNotifyOGExpelUpdateItem',
    'CNotifyGetItems',
    'CNotifyOGExpelUpdateStage',
    'CRespOGExpelStartEvent',
  ]);
  expect([countOf(SANITY), countOf(BOX), countOf(BROTH)]).toEqual([sanity - 5, 1, undefined]);
  expect((await startEvent(TEA_STALL, CLEAR_TEA)).error_code).toBe(11109);

  map()!.active_info!.items = [];
  expect((await startEvent(10106, 101061)).error_code).toBe(11073);
  expect((await startEvent(10106, 101031)).error_code).toBe(11108);
  expect(countOf(MAP_MONEY)).toBeUndefined();
});
