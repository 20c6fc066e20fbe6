/*
 * Plays runs through the first map by requests and checks error codes, the order of messages and
 * the state of the run. `traveller` signs a player in, and `runWith` builds on it a run with three
 * heroes and a chosen bag. Where a situation would take long to reach, the tests write straight
 * into the run's data, which the server then works on. `player.names` is read for what the last
 * request brought, so it must be looked at before the next one is sent.
 */
import { expect, test } from 'vitest';
import { cmsg, gameconf, gamedef } from '#proto';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

const { HERO_SPIRIT_STATUS_NONE, HERO_SPIRIT_STATUS_OG_EXPEL } = gamedef.HeroSpiritStatus;
const { SUCCESS, FAILED } = cmsg.CNotifyOGExpelMapEnd_Result;

/**
 * The ticket lies among the items of the account; the other four are counted in the bag of a run.
 */
const [TICKET, SANITY, MAP_MONEY, BROTH, BOX] = [10018, 6000001, 6000002, 6000111, 6000120];
/**
 * A stage and two events that belong to it.
 */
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
  // A function, because the map's entry and its run change during a test and must be looked up
  // afresh.
  const map = () => data.og_expel_map_infos.find((one) => one.base_data?.map_id === 1);
  const startEvent = (stage_id: number, event_id: number) =>
    player.ask('CReqOGExpelStartEvent', { map_id: 1, stage_id, event_id, root_event_id: event_id });
  // Gives undefined, not 0, when the bag has no such item or there is no run.
  const countOf = (id: number) => map()?.active_info?.items.find((item) => item.id === id)?.count;
  return { server, player, data, map, startEvent, countOf };
}

test('a run takes its ticket, of which each day brings one, and is over with the exit of the last zone', async () => {
  const { server, player, data, map, startEvent } = await traveller();
  const ask = async (code: number, map_id = 1) =>
    expect((await player.ask('CReqOGExpelMapStart', { map_id })).error_code).toBe(code);
  // The second map needs the first one finished. This is refused before the price is taken, so the
  // ticket is still there for the next line.
  await ask(11102, 2);
  await ask(0);
  expect(player.names).toEqual([
    'CNotifyUpdateItem',
    'CNotifyDeleteItem',
    'CNotifyOGExpelMapStart',
    'CRespOGExpelMapStart',
  ]);
  // The ticket is gone by now, yet the code is that of a run under way, since that is checked
  // before the price.
  await ask(11105);
  expect(data.items.some((item) => item.item_id === TICKET)).toBe(false);

  const [spirit] = data.hero_spirits;
  await player.ask('CReqOGExpelSetHeroSpirit', { map_id: 1, hero_spirit_id: spirit.id });
  expect(spirit.status).toBe(HERO_SPIRIT_STATUS_OG_EXPEL);
  const [first, second] = data.heros;
  // An unusual value, to show that the hero in the run gets his strength from the account.
  first.strength = 9;
  const common = data.deck_data.decks[0];
  const setHero = async (hero_id: number) =>
    (await player.ask('CReqOGExpelSetHero', { map_id: 1, hero_id, deck_id: common.id })).error_code;
  expect(await setHero(first.hero_id)).toBe(0);
  expect((await player.hear('CNotifyOGExpelUpdateHero')).hero).toMatchObject([
    { base_data: { hero_id: first.hero_id, strength: 9 }, decks: { 1: { card_ids: common.cards } } },
  ]);
  // A hero who is in the party already and one whom the player doesn't have are refused with
  // different codes.
  expect([await setHero(first.hero_id), await setHero(99)]).toEqual([11103, 901058]);
  expect([await setHero(second.hero_id), await setHero(data.heros[2].hero_id)]).toEqual([0, 0]);
  // Three heroes are there, which is the limit of this map, so a fourth is refused with the code
  // for a wrong number.
  expect(await setHero(data.heros[3].hero_id)).toBe(11103);

  // The second zone stays locked until the exit of the first has been taken.
  expect((await startEvent(...EXITS[1])).error_code).toBe(11107);
  await startEvent(...EXITS[0]);
  expect((await player.hear('CNotifyOGExpelUpdateMapZone')).zones).toMatchObject([
    { zone_id: 101, status: 2 },
    { zone_id: 102, status: 1 },
  ]);
  await startEvent(...EXITS[1]);
  // The last exit marks the run as finished but doesn't close it; the rewards wait for
  // `CReqOGExpelMapEnd`.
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
  // The code is now that of a missing ticket: the first map is finished, so the check for it
  // passes. The new day brings the ticket that the last line spends.
  await ask(11101, 2);
  server.world.clock.turnDay();
  await ask(0, 2);
});

test('giving a run up brings nothing but the spirit', async () => {
  const { player, data, map } = await traveller();
  await player.ask('CReqOGExpelMapStart', { map_id: 1 });
  await player.ask('CReqOGExpelSetHeroSpirit', { map_id: 1, hero_spirit_id: data.hero_spirits[0].id });
  await player.ask('CReqOGExpelMapEnd', { map_id: 1 });
  expect(player.names).toEqual(['CNotifyHeroSpiritUpdate', 'CNotifyOGExpelMapEnd', 'CRespOGExpelMapEnd']);
  // Without `finish_info` the next map stays closed, as if the run had never been.
  expect([(await player.hear('CNotifyOGExpelMapEnd')).result, map()?.finish_info]).toEqual([FAILED, undefined]);
  expect((await player.ask('CReqOGExpelMapEnd', { map_id: 1 })).error_code).toBe(11106);
});

test('an event takes its price from the bag of the run, gives its reward there, and ends its stage', async () => {
  const { player, startEvent, countOf, map } = await traveller();
  await player.ask('CReqOGExpelMapStart', { map_id: 1 });
  const sanity = countOf(SANITY) ?? 0;
  await startEvent(TEA_STALL, STARS);
  // The first item message is the price leaving the bag, the second is the reward coming in.
  expect(player.names).toEqual([
    'CNotifyOGExpelUpdateItem',
    'CNotifyOGExpelUpdateEvent',
    'CNotifyOGExpelUpdateItem',
    'CNotifyGetItems',
    'CNotifyOGExpelUpdateStage',
    'CRespOGExpelStartEvent',
  ]);
  expect([countOf(SANITY), countOf(BOX), countOf(BROTH)]).toEqual([sanity - 5, 1, undefined]);
  // The other event of the stage was never begun. It is refused because the first one has ended
  // the stage for both.
  expect((await startEvent(TEA_STALL, CLEAR_TEA)).error_code).toBe(11109);

  map()!.active_info!.items = [];
  // With an empty bag the price can't be paid.
  expect((await startEvent(10106, 101061)).error_code).toBe(11073);
  // This event belongs to stage 10103, so stage 10106 refuses it before any price is looked at.
  expect((await startEvent(10106, 101031)).error_code).toBe(11108);
  expect(countOf(MAP_MONEY)).toBeUndefined();
});

/** A run in its second minute: three heroes, the first hurt and the last dead. */
async function runWith(items: Record<number, number>) {
  const game = await traveller();
  const { player, data, map } = game;
  await player.ask('CReqOGExpelMapStart', { map_id: 1 });
  for (const { hero_id } of data.heros.slice(0, 3))
    await player.ask('CReqOGExpelSetHero', { map_id: 1, hero_id, deck_id: data.deck_data.decks[0].id });
  const run = map()!.active_info!;
  // These are the run's own objects, not copies: what a test writes here the server sees, and the
  // other way round.
  const heroes = run.heroes.map((hero) => hero.base_data!);
  // Has to be read before the next lines hurt the heroes.
  const full = heroes.map(({ hp }) => hp);
  heroes[0].hp -= 3;
  heroes[2].hp = 0;
  // Replaces what the run started with, so a test counts only what it asked for. Object keys are
  // strings, hence the conversion.
  run.items = Object.entries(items).map(([id, count]) => gamedef.OGExpelMapItem.create({ id: Number(id), count }));
  // `place` is an index into `heroes`. Without it no target is sent, as for items that need none.
  const use = async (item_id: number, place?: number) => {
    const param = place === undefined ? undefined : { target_hero: [heroes[place].hero_id] };
    return (await player.ask('CReqUseItem', { item_id, count: 1, expel_map_id: 1, param })).error_code;
  };
  return { ...game, run, heroes, full, use };
}

test('healing goes to whom it helps, up to what he has, and a refused use keeps the item', async () => {
  const [FRUIT, INCENSE] = [6000110, 6000112];
  const { player, use, heroes, full, countOf } = await runWith({ [FRUIT]: 2, [INCENSE]: 2, [BROTH]: 2 });
  // In turn: no target named, a hero who isn't hurt, a dead one, a living one for the item that
  // revives, and an item that isn't in the bag.
  const codes = [await use(FRUIT), await use(FRUIT, 1), await use(FRUIT, 2), await use(INCENSE, 0), await use(BOX)];
  expect(codes).toEqual([11077, 11078, 11080, 11079, 11085]);
  expect([countOf(FRUIT), countOf(INCENSE)]).toEqual([2, 2]);
  // The first hero lacks 3 points. The broth needs no target and gives back 2, which leaves him
  // one short; the fruit then brings him to his full value and no further.
  expect([await use(BROTH), heroes[0].hp]).toEqual([0, full[0] - 1]);
  expect([await use(FRUIT, 0), heroes[0].hp]).toEqual([0, full[0]]);
  expect(player.names).toEqual(['CNotifyOGExpelUpdateItem', 'CNotifyOGExpelUpdateHeroBaseInfo', 'CRespUseItem']);
  // The dead hero comes back with 5 points, not with all he had.
  expect([await use(INCENSE, 2), heroes[2].hp]).toEqual([0, 5]);
});

test('the box gives a card that no deck had, and a war deck takes only such cards', async () => {
  const { player, use, run, heroes } = await runWith({ [BOX]: 1 });
  expect(await use(BOX)).toBe(0);
  const [{ Id }] = (await player.hear('CNotifyGetItems')).get_items;
  expect(run.items).toMatchObject([{ id: Id, count: 1 }]);
  const setWarDeck = async (card_ids: number[]) => {
    const decks = { 0: { card_ids }, 1: { card_ids: [] } };
    return (await player.ask('CReqOGExpelSetHeroDeck', { map_id: 1, hero_id: heroes[0].hero_id, decks })).error_code;
  };
  // The item that stands for a card has the card's id plus 6010000, so item 6011002 would be card
  // 1002.
  const card = Id - 6010000;
  // One copy is in the bag, so two are too many; card 1002 isn't in the bag at all; the single
  // copy is accepted.
  expect([await setWarDeck([card, card]), await setWarDeck([1002]), await setWarDeck([card])]).toEqual([
    10163, 10162, 0,
  ]);
  expect(run.heroes[0].decks[0].card_ids).toEqual([card]);
});

test('a shop sells each thing once, at the price of the discount in use', async () => {
  const [FAVOUR, FIXED] = [6000100, 6000101];
  const { player, data, use, run, startEvent, countOf } = await runWith({
    [MAP_MONEY]: 200,
    [SANITY]: 5,
    [FAVOUR]: 1,
    [FIXED]: 1,
  });
  await startEvent(10104, 101041);
  expect(player.names.slice(0, 2)).toEqual(['CNotifyOGExpelUpdateShop', 'CNotifyOGExpelUpdateEvent']);
  const [{ shop_id }] = run.shops;
  const goods = () => rows('shop', 'ShopItemConf').filter((row) => run.shops[0].shop_items[row.Id]);
  const [good] = goods();
  const buy = async ({ Id, RequireItemId }: typeof good, price: number) => {
    const ids = { shop_id: Id, require_item_id: RequireItemId, map_id: 1, shop_instance_id: shop_id };
    return (await player.ask('CReqBuyShopItem', { ...ids, count: 1, price, price_type: 2 })).error_code;
  };
  // A fifth off, rounded down: 33 would become 26.
  const cheaper = Math.floor(good.Price * 0.8);
  // The request has to name the price that holds at the moment. The lower one is refused before
  // the discount is in use, and the full one after it.
  expect([await buy(good, cheaper), await use(FAVOUR), await buy(good, good.Price)]).toEqual([10408, 0, 10408]);
  expect([await buy(good, cheaper), countOf(MAP_MONEY)]).toEqual([0, 200 - cheaper]);
  expect(player.names).toEqual([
    'CNotifyOGExpelUpdateItem',
    'CNotifyOGExpelUpdateShopItemInfo',
    'CNotifyOGExpelUpdateItem',
    'CNotifyGetItems',
    'CRespBuyShopItem',
  ]);
  expect([await buy(good, cheaper), countOf(good.ItemPack?.[0].Id ?? 0)]).toEqual([11071, 1]);

  const refresh = async () => (await player.ask('CReqOGExpelRefreshShop', { map_id: 1, shop_id })).error_code;
  // The first refresh takes 3 of the 5 sanity. The 2 that are left can't pay for a second, which
  // therefore changes nothing.
  expect([await refresh(), countOf(SANITY), await refresh()]).toEqual([0, 2, 11111]);
  expect(run.shops).toMatchObject([{ shop_id, refresh_times: 1 }]);
  // The new discount takes the place of the old one, so a single item is in use. It also forbids a
  // refresh, and that is checked before the price.
  expect([await use(FIXED), await refresh(), run.items.filter((item) => item.in_use).length]).toEqual([0, 10428, 1]);
  // The refresh may have changed the goods, so they are read again. With this discount the last of
  // them costs 15.
  expect(await buy(goods().at(-1)!, 15)).toBe(0);

  const diamonds = data.user.currency[1];
  // Names no shop of the run: the diamonds come from the account, 3 times 2, while the 3 sanity go
  // into the bag of the run and raise it from 2 to 5.
  const order = { shop_id: 25, count: 3, price: 2, price_type: 1, currency_type: 1, map_id: 1 };
  expect((await player.ask('CReqBuyShopItem', order)).error_code).toBe(0);
  expect([countOf(SANITY), data.user.currency[1]]).toEqual([5, diamonds - 6]);
});

test('a battle has what its run brings, and leaves there what it has cost', async () => {
  const [BERSERK, RATION, LAND_SPELL] = [6000113, 6000115, 410001];
  const game = await runWith({ [BERSERK]: 2, [RATION]: 1 });
  const { server, player, data, run, heroes, use, startEvent } = game;
  const MONSTER = [10102, 101021] as const;
  const start = () =>
    player.ask('CReqOGExpelStartBattle', { map_id: 1, stage_id: MONSTER[0], root_event_id: MONSTER[1] });
  await player.ask('CReqOGExpelSetHeroSpirit', { map_id: 1, hero_spirit_id: data.hero_spirits[0].id });
  // Written straight into the run, which spares the test from first getting the card into the bag.
  run.heroes[0].decks[0].card_ids = [1001];
  // A hero can't take the same potion twice. The refused use costs nothing, so the second one is
  // left for the other hero.
  expect([await use(BERSERK, 0), await use(BERSERK, 0), await use(BERSERK, 1), await use(RATION)]).toEqual([
    0, 10363, 0, 0,
  ]);
  // The monster's event must be opened first; `startEvent` does just that and doesn't begin the
  // battle.
  expect((await start()).error_code).toBe(1010);
  await startEvent(...MONSTER);
  expect((await start()).error_code).toBe(0);
  expect(await player.hear('CNotifyTableInfo')).toMatchObject({ game_mode: 9, stage_id: MONSTER[0], join_type: 2 });
  // A run can't be ended from within its battle.
  expect((await player.ask('CReqOGExpelMapEnd', { map_id: 1 })).error_code).toBe(1010);

  const battle = server.world.account('normal').room!.battle!;
  const [{ id }] = battle.match.roles;
  const [hero, other, dead] = heroes;
  const select = (hero_id: number) =>
    player.ask('CReqSelectHero', { src_role_id: id, hero_id, deck_id: hero_id === hero.hero_id ? 1 : 2 });
  expect((await select(dead.hero_id)).error_code).toBe(901058);
  await select(hero.hero_id);
  const role = battle.match.snapshot().roles[id];
  // The hero enters with the points he has left in the run, three below his full value, and not
  // with fresh ones.
  expect([role.hp, role.attack, role.buildCount + role.buildPileCount]).toEqual([hero.hp, hero.atk + 1, 9]);
  expect(role.spellIds).toEqual(expect.arrayContaining([LAND_SPELL, 420001, 420003]));

  server.endBattle('normal');
  await player.hear('CNotifyTableLeave');
  // Starts at the end of the match and keeps only what concerns the run and the table. The run's
  // news has to come between these two, before the player has left.
  const names = player.names.slice(player.names.indexOf('CNotifyGameOver'));
  const news = names.filter((name) => /OGExpel|GameOver|Leave/.test(name));
  expect(news).toEqual([
    'CNotifyGameOver',
    'CNotifyOGExpelUpdateSpell',
    'CNotifyOGExpelUpdateHeroBaseInfo',
    'CNotifyOGExpelUpdateEvent',
    'CNotifyOGExpelUpdateItem',
    'CNotifyOGExpelUpdateStage',
    'CNotifyTableLeave',
  ]);
  expect([run.spell[0].used_times, (await start()).error_code]).toEqual([1, 11109]);
  // The potion of the hero who fought is used up; the one who stayed out keeps his for a later
  // battle.
  expect(server.world.account('normal').potions).toMatchObject([{ heroId: other.hero_id }]);
});

test('who loses a battle or flees from it falls, and the monster waits for the next', async () => {
  const { server, player, run, heroes, startEvent } = await runWith({});
  await startEvent(10102, 101021);
  const start = async () =>
    (await player.ask('CReqOGExpelStartBattle', { map_id: 1, stage_id: 10102, root_event_id: 101021 })).error_code;
  const fight = async ({ hero_id }: (typeof heroes)[0]) => {
    // Checks each time that the monster can be fought again after the last defeat.
    expect(await start()).toBe(0);
    await player.ask('CReqSelectHero', { src_role_id: 101, hero_id, deck_id: 1 });
  };
  await fight(heroes[0]);
  server.endBattle('normal', gameconf.GameResultType.GRTLose);
  await player.hear('CNotifyTableLeave');
  await fight(heroes[1]);
  // Leaves in the middle of the battle, without any result.
  await player.ask('CReqTableLeave', { table_id: server.world.account('normal').room?.id });
  // The first hero lost, the second fled and the third was dead from the start. With nobody left
  // to fight, the next battle is refused.
  expect([heroes.map(({ hp }) => hp), await start()]).toEqual([[0, 0, 0], 11104]);
  expect(run.stages.filter((stage) => stage.finish_time)).toEqual([]);
});
