/*
 * Takes the server's messages about the player's collection to the heroes, skins, build cards and
 * decks in UserDataMgr, and tells the screens by events on GameCore. A handler changes the store
 * first and emits afterwards, so a listener finds the new state. Build cards are the exception, as
 * their event does not come from here. The answers about a deck's name and the shown deck are only
 * stored, without an event.
 */
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

/** Heroes, skins, build cards and decks. */
export const collectionRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYUPDATEHEROCARD]: onUpdateHeroCard,
  [ProtoBufId.CMSG_CNOTIFYDELETEHEROCARD]: onDeleteHeroCard,
  [ProtoBufId.CMSG_CNOTIFYUPDATESKIN]: onUpdateSkin,
  [ProtoBufId.CMSG_CNOTIFYDELETESKIN]: onDeleteSkin,
  [ProtoBufId.CMSG_CNOTIFYUPDATEBUILDCARD]: onUpdateBuildCard,
  [ProtoBufId.CMSG_CNOTIFYDELETEBUILDCARD]: onDeleteBuildCard,
  [ProtoBufId.CMSG_CNOTIFYUPDATEDECK]: onNotifyUpdateDeck,
  [ProtoBufId.CMSG_CNOTIFYREMOVEDECK]: onNotifyRemoveDeck,
  [ProtoBufId.CMSG_CNOTIFYDECKMAXCOUNT]: onNotifyDeckMaxcount,
  [ProtoBufId.CMSG_CRESPCHANGEDECKNAME]: onDeckNamed,
  [ProtoBufId.CMSG_CRESPSETSHOWDECK]: onShowDeck,
};

function onUpdateHeroCard({ hero }: cmsg.CNotifyUpdateHeroCard) {
  // The quests of collections are looked at only when addHeros reports a change that matters to
  // them; the event goes out either way.
  if (UserDataMgr.heroData.addHeros(hero)) UserDataMgr.heroData.checkHeroCollectionQuest();
  GameCore.emit(GameCore.NOTIFY_UPDATEHERO);
}

function onDeleteHeroCard({ hero_id }: cmsg.CNotifyDeleteHeroCard) {
  UserDataMgr.heroData.deleteHero(hero_id);
  GameCore.emit(GameCore.NOTIFY_UPDATEHERO);
}

function onUpdateSkin({ skins }: cmsg.CNotifyUpdateSkin) {
  if (UserDataMgr.skinData.addSkins(skins)) UserDataMgr.skinData.checkSkinCollectionQuest();
  GameCore.emit(GameCore.NOTIFY_UPDATESKIN);
}

function onDeleteSkin({ skin_id }: cmsg.CNotifyDeleteSkin) {
  UserDataMgr.skinData.deleteSkins(skin_id);
  GameCore.emit(GameCore.NOTIFY_UPDATESKIN);
}

function onUpdateBuildCard({ build_cards }: cmsg.CNotifyUpdateBuildCard) {
  // Nothing is emitted here because the store raises NOTIFY_UPDATEBUILDCARD itself. An emit at
  // this place would tell the screens twice.
  UserDataMgr.buildCardData.addBuildcards(build_cards);
}

function onDeleteBuildCard({ build_card_id }: cmsg.CNotifyDeleteBuildCard) {
  UserDataMgr.buildCardData.deleteBuildcards(build_card_id);
}

/** One deck alone has been made or edited; several are only brought up to date. */
function onNotifyUpdateDeck({ decks }: cmsg.CNotifyUpdateDeck) {
  const { deckData } = UserDataMgr;
  const isSingle = decks.length === 1;
  // This is false for several decks and undefined for a single unknown one; both lead to addDeck
  // below.
  const edited = isSingle && deckData.getDeck(decks[0].id);
  // The stored object is changed in place, so whoever holds the deck sees the edit.
  if (edited) deckData.updateDeckData(decks[0]);
  const held = edited ? [edited] : decks.map((deck) => deckData.addDeck(deck));
  // The last argument means a newly made deck. One unknown deck gives true, while one known deck,
  // several decks or an empty list give false.
  GameCore.emit(GameCore.NOTIFY_UPDATE_DECK, held, isSingle && !edited);
}

function onNotifyRemoveDeck({ deck_id }: cmsg.CNotifyRemoveDeck) {
  UserDataMgr.deckData.removeDeck(deck_id);
  GameCore.emit(GameCore.REMOVE_DECK, deck_id);
}

function onNotifyDeckMaxcount({ max_deck_count }: cmsg.CNotifyDeckMaxCount) {
  // The server may repeat the limit, and an unchanged one should not stir the screens.
  if (max_deck_count === UserDataMgr.deckData.maxDeckCount) return;
  UserDataMgr.deckData.maxDeckCount = max_deck_count;
  GameCore.emit(GameCore.Notify_DECK_MAXCOUNT);
}

function onDeckNamed({ error_code, next_change_time }: cmsg.CRespChangeDeckName) {
  // A missing time arrives as 0 and must not overwrite the one that is known.
  if (!error_code && next_change_time) UserDataMgr.deckData.nextChangeNameTime = next_change_time;
}

/** The deck on the player's own profile. Of a refusal nobody hears. */
function onShowDeck({ deck_id }: cmsg.CRespSetShowDeck) {
  const deck = UserDataMgr.deckData.getDeck(deck_id);
  const player = GameCore.myUserData?.baseInfo;
  // The deck must be among the player's own and his base info must have arrived, else the shown
  // deck stays as it was.
  if (!deck || !player) return;
  const { hero_id: hero, cards: build_cards } = deck;
  // The skin is looked up now and kept with the deck. For a hero without a special skin this is
  // the hero's own id.
  const skin_id = UserDataMgr.heroData.getHeroSkinId(hero);
  player.show_deck_data = gamedef.ShowDeckData.create({ hero, build_cards, skin_id });
}
