/*
 * Applies ladder messages to the player's ladder data and tells listeners of changes to records,
 * decks and quests. A season can have two records at a time, the held one and a newer one waiting
 * to be shown, and recordsOf collects both so that rewards and deck changes reach each. The deck
 * handlers supply only the edit; changeDecks runs it on every record found and emits the event.
 */
import { type cmsg, type gameconf, type gamedef, ProtoBufId } from '#proto';
import { mergeQuests, removeFirst, replaceOrAppend } from '#src/data/keyedLists.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

/**
 * The reward and deck messages carry these two fields themselves, so they can be passed whole
 * wherever a season is wanted.
 */
type Season = { season_id: number; ladder_type: gameconf.LadderType };

const heroOf = ({ hero_id }: { hero_id: number }) => hero_id;

export const ladderRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYUPDATELADDERDATA]: onNotifyLadderData,
  [ProtoBufId.CMSG_CRESPLADDERRANKREWARD]: onRespLadderReward,
  [ProtoBufId.CMSG_CNOTIFYLADDERHERODAILYQUESTUPDATE]: ladderQuestUpdate,
  [ProtoBufId.CMSG_CNOTIFYLADDERUPDATEDECK]: onNotifyLadderDeck,
  [ProtoBufId.CMSG_CRESPLADDEREDITDECK]: onEditLadderDeck,
  [ProtoBufId.CMSG_CNOTIFYLADDERREMOVEDECK]: onRemoveLadderDeck,
};

function onNotifyLadderData({ ladder_data: next }: cmsg.CNotifyUpdateLadderData) {
  if (!next) return;
  const held = UserDataMgr.ladderData.getLadderDataCurrentSeason(next.ladder_type);
  // Compares with the held record, not the waiting one: with rank 2 held, updates to 3 and then 4
  // both give an old rank of 2. No held record, another season or an equal rank clears oldLadder.
  // All this must be read before updateLadderData runs.
  const isNewRank = held?.season_id === next.season_id && held.rank !== next.rank;
  GameCore.oldLadder = isNewRank ? { rank: held.rank, star: held.star, ladder_type: held.ladder_type } : undefined;
  UserDataMgr.ladderData.updateLadderData(next);
  GameCore.emit(GameCore.NOTIFY_UPDATE_LADDER, next.ladder_type, next.season_id);
}

/** The held record of a season, and the newer one that may wait to be shown. */
function recordsOf({ season_id, ladder_type }: Season): gamedef.LadderData[] {
  const { ladderData } = UserDataMgr;
  const records = [ladderData.getLadderData(season_id, ladder_type), ladderData.getNotifiedLadderData(ladder_type)];
  // The waiting record is looked up by ladder type alone and may belong to another season. The
  // comparison drops it then, and missing records too, as flatMap adds nothing for an empty array.
  return records.flatMap((record) => (record?.season_id === season_id ? record : []));
}

function onRespLadderReward(answer: cmsg.CRespLadderRankReward) {
  if (answer.error_code) return;
  for (const { rank_rewards } of recordsOf(answer)) rank_rewards[answer.rank] = GameCore.serverTimeStamp;
}

function ladderQuestUpdate(update: cmsg.CNotifyLadderHeroDailyQuestUpdate) {
  const held = UserDataMgr.ladderData.getQuestType(update.ladder_type);
  if (!held) return;
  mergeQuests(held, update, heroOf);
  GameCore.emit(GameCore.NOTIFY_LADDER_UPDATE);
}

/** Changes the decks of a season, if it is held, and tells of it. */
function changeDecks(season: Season, change: (decks: gamedef.LadderDeck[]) => void) {
  const records = recordsOf(season);
  // The change runs once for each record and its result is ignored, so it has to edit the list in
  // place and must not use up its input.
  for (const { used_decks } of records) change(used_decks);
  // One event is enough for both records, and none is sent if the season is not held.
  if (records.length) GameCore.emit(GameCore.NOTIFY_UPDATE_LADDER_DECK, season.ladder_type, season.season_id);
}

function onNotifyLadderDeck(message: cmsg.CNotifyLadderUpdateDeck) {
  changeDecks(message, (decks) => {
    for (const deck of message.deck) replaceOrAppend(decks, deck, heroOf);
  });
}

function onEditLadderDeck(answer: cmsg.CRespLadderEditDeck) {
  // A refusal may repeat the deck that was asked for.
  if (answer.error_code) return;
  changeDecks(answer, (decks) => {
    const index = decks.findIndex(({ hero_id }) => hero_id === answer.src_hero_id);
    // Each record gets its own copy; otherwise both lists would share one deck object. An unknown
    // hero or an absent deck leaves the list as it is.
    if (index >= 0 && answer.deck) decks[index] = structuredClone(answer.deck);
  });
}

function onRemoveLadderDeck(message: cmsg.CNotifyLadderRemoveDeck) {
  changeDecks(message, (decks) => {
    for (const id of message.hero_ids) removeFirst(decks, ({ hero_id }) => hero_id === id);
  });
}
