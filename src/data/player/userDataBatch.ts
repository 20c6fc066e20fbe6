// The player's data as the server sends them at sign-in: in batches, each with some kinds of them.
import { type cmsg, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideConf } from '../config/guideConf.ts';
import { WorkShopDataMgr } from '../workShopDataMgr.ts';
import { UserDataMgr } from './userDataMgr.ts';

type Batch = cmsg.CNotifyUserData;

const Type = gamedef.UserDataType;

/**
 * Serves both kinds, so a batch that names both runs it twice with the same result. A card that is
 * missing leaves the held one as it is.
 */
function takeTimeCards({ month_card, week_card }: Batch) {
  if (month_card) UserDataMgr.activityData.updateMonthInfo(month_card);
  if (week_card) UserDataMgr.activityData.updateWeekInfo(week_card);
}

/** Personal shops are missing on purpose: they come by messages of their own. */
const tagMap: { [Kind in gamedef.UserDataType]?: (batch: Batch) => void } = {
  [Type.UDTBaseInfo]({ user }) {
    if (GameCore.myUserData) GameCore.myUserData.baseInfo = user;
  },
  [Type.UDTDeck]({ deck_data }) {
    UserDataMgr.deckData.addDecks(deck_data?.decks);
    // Without deck data the limit falls to 0 rather than keeping the earlier one.
    UserDataMgr.deckData.maxDeckCount = deck_data?.max_deck_count ?? 0;
  },
  [Type.UDTLadder]: ({ ladder_datas }) => UserDataMgr.ladderData.init(ladder_datas),
  [Type.UDTItem]: ({ items }) => UserDataMgr.itemData.setItems(items),
  [Type.UDTHero]: ({ heros }) => UserDataMgr.heroData.addHeros(heros, true),
  [Type.UDTSkin]: ({ skins }) => UserDataMgr.skinData.addSkins(skins, true),
  // The true is for silent: what the player owned before signing in must not be marked as new.
  [Type.UDTBuildCard]: ({ build_cards }) => UserDataMgr.buildCardData.addBuildcards(build_cards, true),
  [Type.UDTShopItemLimit]: (batch) => UserDataMgr.instance.onShopLimitData(batch),
  [Type.UDTQuest]({ quests }) {
    for (const quest of quests) UserDataMgr.questData.initQuestData(quest);
  },
  [Type.UDTRewardedQuest]({ rewarded_quests }) {
    for (const quest of rewarded_quests) UserDataMgr.questData.initRewardedQuest(quest);
  },
  [Type.UDTSignIn]({ sign_data }) {
    UserDataMgr.signinData.consecutive_sign_in_days = sign_data?.consecutive_sign_in_days ?? 0;
    UserDataMgr.signinData.signData = sign_data?.sign_data;
  },
  [Type.UDTTitle]: ({ title }) => UserDataMgr.titleData.udpateTitle(title, false),
  [Type.UDTGameResultData]({ game_result_data }) {
    if (GameCore.myUserData) GameCore.myUserData.gameResult = game_result_data;
  },
  [Type.UDTArena]({ arena_data }) {
    // Taken over without a copy, as in other entries here; takeBatch has already cloned the whole
    // message.
    UserDataMgr.arenaData.data = arena_data;
  },
  [Type.UDTVip]: ({ vip_info }) => UserDataMgr.vipData.updateVipInfo(vip_info),
  [Type.UDTBattlePass]: ({ battle_pass }) => UserDataMgr.bpData.init(battle_pass),
  [Type.UDTOGExpelBaseData]({ og_expel_base_data }) {
    UserDataMgr.wsqzData.baseData = og_expel_base_data;
  },
  [Type.UDTOGExpelMap]({ og_expel_map_infos }) {
    // The id of a map is in its base data, so an entry without that has no key and is skipped.
    for (const map of og_expel_map_infos)
      if (map.base_data) UserDataMgr.wsqzData.mapInfo.set(map.base_data.map_id, map);
    UserDataMgr.wsqzData.initReadedStory();
  },
  [Type.UDTHeroSpirit]({ hero_spirits }) {
    UserDataMgr.spiritData.spirit = hero_spirits;
  },
  [Type.UDTHeroSpiritQuest]({ hero_spirit_quest_data }) {
    UserDataMgr.spiritData.questData = hero_spirit_quest_data;
  },
  [Type.UDTHeroSpiritTreasury]({ hero_spirit_treasury }) {
    UserDataMgr.spiritData.treasuryData = hero_spirit_treasury;
  },
  [Type.UDTLadderHeroDailyQuest]: (batch) => UserDataMgr.ladderData.setQusetData(batch.ladder_hero_daily_quest_data),
  [Type.UDTWeekCard]: takeTimeCards,
  [Type.UDTMonthCard]: takeTimeCards,
};

/** Fills the stores with a copy of what a batch names; the last one leads into the game. */
export function takeBatch(message: Batch) {
  // One clone serves all entries, so a store may keep and change its part without touching the
  // message that others read.
  const batch = structuredClone(message);
  // Runs in the order of data_types. A kind without an entry is passed over, while a named kind
  // without data still runs its entry.
  for (const type of batch.data_types) tagMap[type]?.(batch);
  if (!batch.is_finished) return;
  completeData();
  enterGame();
}

/** What can be worked out only when all data are there. */
function completeData() {
  const { instance: hub, itemData, heroData, skinData, buildCardData, spiritData } = UserDataMgr;
  heroData.checkHeroCollectionQuest();
  skinData.checkSkinCollectionQuest();
  UserDataMgr.questData.sordQuests();
  hub.initGameRecord();
  // The marks are kept on the device by player id, so this has to wait until the base info has
  // come.
  for (const store of [itemData, heroData, skinData, buildCardData, spiritData]) store.initNewGet();
  UserDataMgr.vipData.init();
  // Adds to the groups of days without emptying them, so the stores must have been cleared since
  // the last sign-in, or the tasks would stand there twice.
  UserDataMgr.activityData.init();
  hub.guideData.initGuide(GameCore.myUserData?.baseInfo?.guide_step ?? 0);
  hub.initFuncOpenMap();
}

/**
 * A reconnect is asked for first, since it leaves the player in the present scene whatever the
 * guide step. Otherwise the step decides, once there is a role: if lobbyStartGuideId were 3, step
 * 1 would give 2, below 3, and the guide scene; step 2 would give 3 and the lobby.
 */
function enterGame() {
  const player = GameCore.myUserData?.baseInfo;
  if (WebSocketMgr.instance.IsReconnect) {
    GameCore.hideLoading(true);
    // The scene stays, and would go on showing the records from before the drop.
    GameCore.emitDataRestored();
  } else if (!player?.complete_info_time || player.guide_step + 1 < GuideConf.lobbyStartGuideId)
    GameCore.loadScene('guidescene');
  else {
    GameCore.gotoLobby();
    WorkShopDataMgr.instance.initData();
  }
}
