/*
 * Leads a player through a run on a map, from the ticket that opens it to the rewards that close
 * it. The state of a run lies in `active_info` within the account's data, and each request after
 * the start fetches it by `runOf`. Events move the run on: a battle is first opened and then
 * fought by a request of its own, others finish at once. `CReqOGExpelMapEnd` closes a run whether
 * or not it was finished, and only a set `finished_time` makes it a success.
 */
import { cmsg, gameconf, gamedef } from '#proto';
import { startBattle } from '../adventure/battle.ts';
import { finishEvent, tell } from '../adventure/events.ts';
import { keepIfBest } from '../adventure/finishes.ts';
import { checkedDecks, newcomer, setSpiritBusy, setSpiritFree } from '../adventure/party.ts';
import { setEvent } from '../adventure/progress.ts';
import { passRewards } from '../adventure/rewards.ts';
import {
  beginRun,
  eventRow,
  findRun,
  globals,
  isPlayable,
  mapOf,
  mapRow,
  type Run,
  runOf,
  stageRow,
} from '../adventure/run.ts';
import { discountOf, stock } from '../adventure/shop.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { mayPlay, receive } from '../possessions.ts';

const { OGExpelEventTypeBattle, OGExpelEventTypeShop } = gameconf.OuterGodsExpelEventType;
const { OPENED, FINISHED } = gamedef.OGExpelMapEventInfo_Status;
const { SUCCESS, FAILED } = cmsg.CNotifyOGExpelMapEnd_Result;

const NOT_NOW = 1010;
const CANNOT_REFRESH = 10428;
const NO_SUCH_SHOP = 11070;
const NO_REFRESH_LEFT = 11075;
const MAP_CLOSED = 11100;
const NO_TICKET = 11101;
const MAP_BEFORE_UNDONE = 11102;
const WRONG_HERO_COUNT = 11103;
const RUN_UNDER_WAY = 11105;
const ZONE_LOCKED = 11107;
const NO_SUCH_STAGE = 11108;
const STAGE_DONE = 11109;
const EVENT_DONE = 11110;
const NOT_YOUR_HERO = 901058;

/** Runs through the maps of the adventure. */
export const adventure: Feature = {
  // As a gain it would open a window, perhaps in the middle of a battle.
  atMidnight({ data, session }, { clock }) {
    const { TicketItemId, EverydayTicket } = globals();
    receive(data, { Id: TicketItemId, Count: EverydayTicket }, clock.now);
    session?.send('CNotifyUpdateItem', { items: data.items.filter((item) => item.item_id === TicketItemId) });
  },

  CReqOGExpelMapStart({ map_id }, { account, world }) {
    const { data } = account;
    const map = mapRow(map_id);
    const { PreMapId, Ticket } = map;
    if (!isPlayable(map)) refuse(MAP_CLOSED);
    if (PreMapId && !mapOf(data, PreMapId)?.finish_info) refuse(MAP_BEFORE_UNDONE);
    if (findRun(data, map_id)) refuse(RUN_UNDER_WAY);
    // Comes after the other checks, so a refusal by them costs no ticket. No run is passed here:
    // the ticket is the account's, while prices within a run are paid from its bag.
    pay(account, [{ Id: globals().TicketItemId, Count: Ticket }], NO_TICKET);
    const run = beginRun(data, map_id, world.clock.now);
    account.session?.send('CNotifyOGExpelMapStart', { map_id, map_info: run.active_info });
  },

  CReqOGExpelSetHeroSpirit({ map_id, hero_spirit_id: spirit_id }, { account }) {
    const { active_info } = runOf(account.data, map_id);
    if (active_info.hero_spirit) refuse(NOT_NOW);
    // Marks the spirit in the account as well; `CReqOGExpelMapEnd` has to free it again.
    setSpiritBusy(account, spirit_id);
    active_info.hero_spirit = gamedef.OGExpelMapHeroSpirit.create({ spirit_id });
    account.session?.send('CNotifyOGExpelUpdateHeroSpirit', { map_id, spirit: active_info.hero_spirit });
  },

  CReqOGExpelSetHero({ map_id, hero_id, deck_id }, { account, world }) {
    const { data, session } = account;
    const { heroes } = runOf(data, map_id).active_info;
    const isThere = heroes.some(({ base_data }) => base_data?.hero_id === hero_id);
    // With a `HeroCount` of 3, the third hero is let in and the fourth refused.
    if (isThere || heroes.length >= mapRow(map_id).HeroCount) refuse(WRONG_HERO_COUNT);
    if (!mayPlay(data, hero_id)) refuse(NOT_YOUR_HERO);
    const hero = newcomer(data, hero_id, deck_id, world.clock.now);
    heroes.push(hero);
    session?.send('CNotifyOGExpelUpdateHero', { map_id, hero: [hero] });
  },

  CReqOGExpelSetHeroDeck({ map_id, hero_id, decks }, { account }) {
    const run = runOf(account.data, map_id);
    const hero =
      run.active_info.heroes.find(({ base_data }) => base_data?.hero_id === hero_id) ?? refuse(NOT_YOUR_HERO);
    // The old decks stay as they are if the check refuses the new ones.
    hero.decks = checkedDecks(account.data, run, decks);
    account.session?.send('CNotifyOGExpelUpdateHeroDeck', { map_id, data: [{ hero_id, decks: hero.decks }] });
  },

  CReqOGExpelStartEvent({ map_id, stage_id, event_id }, { account, world }) {
    const run = runOf(account.data, map_id);
    const stage = openStage(run, stage_id);
    // The event must be listed for this very stage and have a row of its own; failing either gives
    // the same refusal.
    const event = (stageRow(stage_id)?.Events?.includes(event_id) && eventRow(event_id)) || refuse(NO_SUCH_STAGE);
    const begun = stage.events[event_id];
    // An event has no entry until it is begun, so each can be started, and paid for, only once.
    if (begun) refuse(begun.status === FINISHED ? EVENT_DONE : NOT_NOW);
    pay(account, event.ItemReq ?? [], undefined, run);
    // A battle is only opened here and the stage stays unfinished. `CReqOGExpelStartBattle` asks
    // for this status, so a lost battle can be tried again without paying anew.
    if (event.EventType === OGExpelEventTypeBattle)
      return tell(account, [setEvent(run, stage, event_id, OPENED, world.clock.now)]);
    // The shop is added and told before the event is finished below, and it stays in the run after
    // that.
    if (event.EventType === OGExpelEventTypeShop) {
      const shop = stock(world, event_id);
      run.active_info.shops.push(shop);
      account.session?.send('CNotifyOGExpelUpdateShop', { map_id, shop });
    }
    finishEvent(world, account, run, stage, event_id);
  },

  CReqOGExpelStartBattle({ map_id, stage_id, root_event_id }, { account, world }) {
    const run = runOf(account.data, map_id);
    const stage = openStage(run, stage_id);
    if (stage.events[root_event_id]?.status !== OPENED) refuse(NOT_NOW);
    startBattle(world, account, run, stage, root_event_id);
  },

  CReqOGExpelRefreshShop({ map_id, shop_id }, { account, world }) {
    const run = runOf(account.data, map_id);
    const { shops } = run.active_info;
    const place = shops.findIndex((shop) => shop.shop_id === shop_id);
    // When no shop matches, `place` is -1, which finds nothing in the array and so leads to the
    // refusal.
    const { event_id, refresh_times } = shops[place] ?? refuse(NO_SUCH_SHOP);
    const { ShopRefreshItemReq = [], ShopMaxRefreshTimes: most } = eventRow(event_id) ?? {};
    if (discountOf(run)?.DisableRefresh) refuse(CANNOT_REFRESH);
    // A limit of 0, or none at all, lets the shop be refreshed as often as the player can pay.
    if (most && refresh_times >= most) refuse(NO_REFRESH_LEFT);
    pay(account, ShopRefreshItemReq, undefined, run);
    // Puts a new stock in the same place, with the count one higher; what was sold out before
    // doesn't carry over.
    shops[place] = stock(world, event_id, refresh_times + 1);
    account.session?.send('CNotifyOGExpelUpdateShop', { map_id, is_refresh: true, shop: shops[place] });
  },

  CReqOGExpelMapEnd({ map_id }, { account, world }) {
    const run = runOf(account.data, map_id);
    if (account.room?.battle) refuse(NOT_NOW);
    const { finished_time, hero_spirit } = run.active_info;
    if (finished_time) {
      // The first success gives 1 + 0 = 1, for which `passRewards` is told that it is the first;
      // the next gives 2.
      const finish_times = 1 + (run.finish_info?.finish_times ?? 0);
      run.finish_info = gamedef.OGExpelFinishedMapInfo.create({ last_finish_time: finished_time, finish_times });
      keepIfBest(account, run);
      gain(
        world,
        account,
        passRewards(mapRow(map_id), finish_times === 1),
        gamedef.ItemChangeReason.ICR_OG_EXPEL_MAP_END_REWARD,
      );
    }
    // Only the potions of this map go, as a run on another map may still be under way.
    account.potions = account.potions.filter(({ mapId }) => mapId !== map_id);
    if (hero_spirit) setSpiritFree(account, hero_spirit.spirit_id);
    // The same object under a wider type, which allows `active_info` to be taken away. Whatever
    // needs the run has to come before this.
    const map: gamedef.OGExpelMapInfo = run;
    map.active_info = undefined;
    map.is_active = false;
    const result = finished_time ? SUCCESS : FAILED;
    account.session?.send('CNotifyOGExpelMapEnd', { map_id, result, info: map.finish_info });
  },
};

/** Refuses a stage that can't be played now. What the fog hides is the client's affair. */
function openStage({ active_info }: Run, stageId: number): gamedef.OGExpelMapStageInfo {
  const stage = active_info.stages.find((one) => one.stage_id === stageId) ?? refuse(NO_SUCH_STAGE);
  // A zone that isn't found counts as locked, just like one with status 0. Any other status lets
  // the stage through, also that of a zone whose exit has been taken.
  const zone = active_info.zones.find(({ zone_id }) => zone_id === stageRow(stageId)?.ZoneId);
  if (!zone?.status) refuse(ZONE_LOCKED);
  if (stage.finish_time) refuse(STAGE_DONE);
  return stage;
}
