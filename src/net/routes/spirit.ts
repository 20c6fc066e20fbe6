import { type cmsg, ProtoBufId } from '#proto';
import { mergeQuests } from '#src/data/keyedLists.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

export const spiritRoutes: Routes = {
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITUPDATE]: onUpdateSpirit,
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITDELETE]: onDeleteSpirite,
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITQUESTUPDATE]: onUpadateSpiriteQuest,
  [ProtoBufId.CMSG_CNOTIFYHEROSPIRITTREASURYUPDATE]: onUpdateSpiritTreasury,
};

function onUpdateSpirit({ spirits }: cmsg.CNotifyHeroSpiritUpdate) {
  UserDataMgr.spiritData.spirit = spirits;
}

function onDeleteSpirite({ spirit_id }: cmsg.CNotifyHeroSpiritDelete) {
  for (const id of spirit_id) UserDataMgr.spiritData.deleteSpirit(id);
}

function onUpadateSpiriteQuest(message: cmsg.CNotifyHeroSpiritQuestUpdate) {
  const { questData } = UserDataMgr.spiritData;
  if (!questData) return;
  mergeQuests(questData, message, (quest) => quest.quest_id);
  GameCore.emit(GameCore.NOTIFY_SPIRITQUEST_UPDATE);
}

function onUpdateSpiritTreasury({ treasury }: cmsg.CNotifyHeroSpiritTreasuryUpdate) {
  UserDataMgr.spiritData.treasuryData = treasury;
}
