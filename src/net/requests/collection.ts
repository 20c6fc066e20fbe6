/*
 * Builds the requests that change what the player owns: decks, hero cards, skins, build cards and
 * items. Creating and updating a deck take a whole record and pick the fields to send; the others
 * name theirs one by one. The client's own data is left as it is.
 */
import { type cmsg, type Fields, type gameconf, type gamedef, ProtoBufId } from '#proto';
import { send } from './send.ts';

export const collectionRequests = {
  // Decks
  CreateDeck: ({ name, hero_id, cards }: Fields<gamedef.Deck>) =>
    send(ProtoBufId.CMSG_CREQCREATEDECK, { name, hero_id, cards }),
  // The record's `id` goes out as `deck_id`. Its name is not sent, so a change of name gets lost
  // here and needs `ReqChangeDeckName`.
  UpdateDeck: ({ id, hero_id, cards }: Fields<gamedef.Deck>) =>
    send(ProtoBufId.CMSG_CREQUPDATEDECK, { deck_id: id, hero_id, cards }),
  DeleteDeck: (deck_id: number) => send(ProtoBufId.CMSG_CREQREMOVEDECK, { deck_id }),
  ReqChangeDeckName: (name: string, deck_id: number) => send(ProtoBufId.CMSG_CREQCHANGEDECKNAME, { name, deck_id }),
  ReqSetShowDeck: (deck_id: number) => send(ProtoBufId.CMSG_CREQSETSHOWDECK, { deck_id }),

  // Heroes, skins and build cards
  ReqComposeHeroCard: (hero_id: number) => send(ProtoBufId.CMSG_CREQCOMPOSEHEROCARD, { hero_id }),
  ReqComposeHeroSkin: (skin_id: number) => send(ProtoBufId.CMSG_CREQCOMPOSEHEROSKIN, { skin_id }),
  ReqComposeBuildcard: (card_id: number) => send(ProtoBufId.CMSG_CREQCOMPOSEBUILDCARD, { card_id }),
  ReqDecomposeBuildcard: (card_id: number) => send(ProtoBufId.CMSG_CREQDECOMPOSEBUILDCARD, { card_id }),
  ReqSetHeroskin: (hero_id: number, skin_id: number) => send(ProtoBufId.CMSG_CREQSETHEROSKIN, { hero_id, skin_id }),
  // The stats to lock go along as a list, and `save` is part of the same message;
  // `ReqRefineHeroSave` sends that choice alone.
  ReqRefineHerocard: (hero_id: number, lock_stats: readonly gameconf.HeroStatType[], save: boolean) =>
    send(ProtoBufId.CMSG_CREQREFINEHEROCARD, { hero_id, lock_stats, save }),
  ReqRefineHeroSave: (hero_id: number, save: boolean) => send(ProtoBufId.CMSG_CREQREFINEHEROSAVE, { hero_id, save }),

  // Items
  ReqUseItem: (item_id: number, count: number, expel_map_id = 0, param?: Fields<cmsg.CReqUseItem_Param>) =>
    send(ProtoBufId.CMSG_CREQUSEITEM, { item_id, count, expel_map_id, param }),
  ReqSell: (item_id: number, count: number) => send(ProtoBufId.CMSG_CREQSELLITEM, { item_id, count }),
  // Names a type of item and not a single one, unlike the senders above.
  ReqInUserItem: (item_type: gameconf.ItemType) => send(ProtoBufId.CMSG_CREQCANCELINUSEDITEM, { item_type }),
};
