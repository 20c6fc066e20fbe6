/*
 * Applies hero spirit messages to UserDataMgr.spiritData. Updates are plain assignments whose
 * setters merge or replace and emit their own events; deletions and quests are method or helper
 * calls, after which the handler emits where an event is wanted. Refused answers change nothing.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { mergeQuests } from '#src/data/keyedLists.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

export const spiritRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITUPDATE]: onUpdateSpirit,
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITDELETE]: onDeleteSpirite,
  [ProtoBufId.CMSG_CRESPHEROSPIRITRESHAPE]: onReshaped,
  [ProtoBufId.CMSG_CRESPHEROSPIRITDISBAND]: onDisbanded,
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITQUESTUPDATE]: onUpadateSpiriteQuest,
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITTREASURYUPDATE]: onUpdateSpiritTreasury,
};

function onUpdateSpirit({ spirits }: cmsg.CNotifyHeroSpiritUpdate) {
  // The setter merges by id: an update with spirit 5 alone leaves 1 to 4 in place.
  UserDataMgr.spiritData.spirit = spirits;
}

/**
 * Emits nothing, unlike removeSpirit, which the player's own reshape or disbanding goes through.
 */
function onDeleteSpirite({ spirit_id }: cmsg.CNotifyHeroSpiritDelete) {
  for (const id of spirit_id) UserDataMgr.spiritData.deleteSpirit(id);
}

/** The new spirit takes the old one's place; one that the player can't have is told as what it turned into. */
function onReshaped({ error_code, spirit_id, new_spirit }: cmsg.CRespHeroSpiritReshape) {
  if (error_code || !new_spirit) return;
  const { is_decompose, spirit } = new_spirit;
  if (is_decompose) removeSpirit(spirit_id);
  else if (spirit) {
    // Stored first, so whoever hears the event can look the new spirit up. The event also carries
    // the old id.
    UserDataMgr.spiritData.spirit = [spirit];
    GameCore.emit(GameCore.NOTIFY_UPDATENEWSPIRIT, spirit, spirit_id);
  }
}

function onDisbanded({ error_code, spirit_id }: cmsg.CRespHeroSpiritDisband) {
  if (!error_code) removeSpirit(spirit_id);
}

function removeSpirit(id: number) {
  UserDataMgr.spiritData.deleteSpirit(id);
  GameCore.emit(GameCore.NOTIFY_DELETESPIRIT, id);
}

function onUpadateSpiriteQuest(message: cmsg.CNotifyHeroSpiritQuestUpdate) {
  const { questData } = UserDataMgr.spiritData;
  // Without quest data, as after a clear, the message is dropped silently.
  if (!questData) return;
  mergeQuests(questData, message, (quest) => quest.quest_id);
  GameCore.emit(GameCore.NOTIFY_SPIRITQUEST_UPDATE);
}

function onUpdateSpiritTreasury({ treasury }: cmsg.CNotifyHeroSpiritTreasuryUpdate) {
  UserDataMgr.spiritData.treasuryData = treasury;
}
