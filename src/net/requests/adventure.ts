/*
 * Turns calls about the campaign map and the hero spirits into requests, one message for each
 * call, with the arguments as named fields. Nothing is checked or remembered here, so an id goes
 * out just as the caller gives it.
 */
import { type Fields, type gamedef, ProtoBufId } from '#proto';
import { send } from './send.ts';

/**
 * Stands behind three members whose names differ only in spelling, so a change here reaches them
 * all. Each name has to stay for as long as something calls it.
 */
const setSpirit = (map_id: number, hero_spirit_id: number) =>
  send(ProtoBufId.CMSG_CREQOGEXPELSETHEROSPIRIT, { map_id, hero_spirit_id });

export const adventureRequests = {
  // The campaign
  ReqOGexpelStart: (map_id: number) => send(ProtoBufId.CMSG_CREQOGEXPELMAPSTART, { map_id }),
  ReqOGexpelEnd: (map_id: number) => send(ProtoBufId.CMSG_CREQOGEXPELMAPEND, { map_id }),
  ReqOGExpelSetHero: (map_id: number, hero_id: number, deck_id: number) =>
    send(ProtoBufId.CMSG_CREQOGEXPELSETHERO, { map_id, hero_id, deck_id }),
  // The decks are keyed by number, and 0 is a key like any other: `{ 0: { card_ids: [3] } }` sends
  // one deck.
  ReqOGExpelSetDeck: (map_id: number, hero_id: number, decks: Record<number, Fields<gamedef.OGExpelMapCardDeck>>) =>
    send(ProtoBufId.CMSG_CREQOGEXPELSETHERODECK, { map_id, hero_id, decks }),
  ReqOGExpelSetSpirit: setSpirit,
  ReqOGexpelSetSpirit: setSpirit,
  RegOGExpelSetSpirit: setSpirit,
  // Four numbers in a row: the type check does not notice if two of them are swapped.
  ReqOGExpelStartEvent: (map_id: number, stage_id: number, event_id: number, root_event_id: number) =>
    send(ProtoBufId.CMSG_CREQOGEXPELSTARTEVENT, { map_id, stage_id, event_id, root_event_id }),
  // The third argument is the root event here, whereas the sender above has the event in that
  // place.
  ReqOGExpelStartBattle: (map_id: number, stage_id: number, root_event_id: number) =>
    send(ProtoBufId.CMSG_CREQOGEXPELSTARTBATTLE, { map_id, stage_id, root_event_id }),
  ReqOGExpelRefreshShop: (map_id: number, shop_id: number) =>
    send(ProtoBufId.CMSG_CREQOGEXPELREFRESHSHOP, { map_id, shop_id }),
  // The user comes first here, while the other campaign senders begin with the map.
  onReqUserOGExpelMapBestFinishInfo: (user_id: number, map_id: number) =>
    send(ProtoBufId.CMSG_CREQUSEROGEXPELMAPBESTFINISHINFO, { user_id, map_id }),

  // Hero spirits
  ReqHeroSpiritAddExp: (spirit_id: number, item_id: number, item_count: number) =>
    send(ProtoBufId.CMSG_CREQHEROSPIRITADDEXP, { spirit_id, item_id, item_count }),
  ReqHeroSpiritDisband: (spirit_id: number) => send(ProtoBufId.CMSG_CREQHEROSPIRITDISBAND, { spirit_id }),
  ReqHeroSpiritReshape: (spirit_id: number) => send(ProtoBufId.CMSG_CREQHEROSPIRITRESHAPE, { spirit_id }),
  ReqSpiritQuestStart: (quest_id: number, spirit_ids: readonly number[]) =>
    send(ProtoBufId.CMSG_CREQHEROSPIRITQUESTSTART, { quest_id, spirit_ids }),
  ReqSpiritQuestReward: (quest_id: number) => send(ProtoBufId.CMSG_CREQHEROSPIRITQUESTREWARD, { quest_id }),
  // A free refresh has to be asked for with true.
  ReqSpiritQuestRefresh: (quest_id: number, is_free = false) =>
    send(ProtoBufId.CMSG_CREQHEROSPIRITQUESTREFRESH, { quest_id, is_free }),
  ReqSpiritQuestSpeedUp: (quest_id: number, item_id: number, item_count: number) =>
    send(ProtoBufId.CMSG_CREQHEROSPIRITQUESTSPEEDUP, { quest_id, item_id, item_count }),
  // Left out, the spirit is 0, which reads the same as an unset field.
  ReqSpiritTreasuryGuard: (spirit_id = 0) => send(ProtoBufId.CMSG_CREQHEROSPIRITTREASURYGUARD, { spirit_id }),
  ReqSpiritTreasuryReward: () => send(ProtoBufId.CMSG_CREQHEROSPIRITTREASURYREWARD),
};
