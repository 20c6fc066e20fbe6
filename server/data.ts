/*
 * Answers a client's question for the time and uses that moment to send everything the player has.
 * The account's record goes out in batches laid down in a table, and a fixed row of notices about
 * reconnection, mail, friends, draws, shops and guild follows. All of it is sent within the one
 * handler, so the order of the code is the order in which the messages are sent.
 */
import { cmsg, gameconf, gamedef } from '#proto';
import type { UserData } from './account.ts';
import type { Feature } from './feature.ts';
import type { Session } from './session.ts';
import { friendList } from './social.ts';

const { UserDataType } = gamedef;
const { RecruitCategoryType, ShopType } = gameconf;

/**
 * The field name serves twice: as the key read from the player's record and as the key written
 * into the message. It therefore has to be the same in both.
 */
type Part = [type: gamedef.UserDataType, field: keyof UserData];

/** What a player has, in the batches in which it is told. */
const BATCHES: Part[][] = [
  [
    [UserDataType.UDTBaseInfo, 'user'],
    [UserDataType.UDTDeck, 'deck_data'],
    [UserDataType.UDTLadder, 'ladder_datas'],
    [UserDataType.UDTItem, 'items'],
    [UserDataType.UDTHero, 'heros'],
    [UserDataType.UDTSkin, 'skins'],
    [UserDataType.UDTBuildCard, 'build_cards'],
    [UserDataType.UDTTitle, 'title'],
    [UserDataType.UDTGameResultData, 'game_result_data'],
  ],
  [
    [UserDataType.UDTShopItemLimit, 'shop_item_limits'],
    [UserDataType.UDTQuest, 'quests'],
    [UserDataType.UDTRewardedQuest, 'rewarded_quests'],
    [UserDataType.UDTSignIn, 'sign_data'],
    [UserDataType.UDTArena, 'arena_data'],
    [UserDataType.UDTVip, 'vip_info'],
    [UserDataType.UDTBattlePass, 'battle_pass'],
    [UserDataType.UDTOGExpelBaseData, 'og_expel_base_data'],
    [UserDataType.UDTOGExpelMap, 'og_expel_map_infos'],
    [UserDataType.UDTHeroSpirit, 'hero_spirits'],
    [UserDataType.UDTHeroSpiritQuest, 'hero_spirit_quest_data'],
    [UserDataType.UDTHeroSpiritTreasury, 'hero_spirit_treasury'],
    [UserDataType.UDTLadderHeroDailyQuest, 'ladder_hero_daily_quest_data'],
    [UserDataType.UDTWeekCard, 'week_card'],
    [UserDataType.UDTMonthCard, 'month_card'],
  ],
];

const FREE_DRAWS = [RecruitCategoryType.RCTHero, RecruitCategoryType.RCTBuildCard, RecruitCategoryType.RCTHeroSpirit];

export const data: Feature = {
  // A client asks for the time once after each sign-in, and is ready for its data when it knows it.
  CReqServerTime(_, session) {
    // Within the handler this name hides the exported feature and means the player's record.
    const { data } = session.account;
    session.send('CRespServerTime', { server_time: session.world.clock.now });
    for (const batch of BATCHES) {
      // The last batch is recognised by identity, so a batch appended to the table takes over the
      // finishing mark by itself. With the present two, the flags are false, then true.
      session.send('CNotifyUserData', {
        ...Object.fromEntries(batch.map(([, field]) => [field, data[field]])),
        data_types: batch.map(([type]) => type),
        is_finished: batch === BATCHES.at(-1),
      });
    }
    sendBeginning(session);
  },
};

/** What follows the data. As long as the features behind it are missing, it tells that there is nothing. */
function sendBeginning(session: Session) {
  // A room alone is not enough: unless it is being played, the reconnect notice goes out empty,
  // just as without a room.
  const { room } = session.account;
  session.send('CNotifyReconnectInfo', room?.isPlaying ? { table_id: room.id, mode_id: room.mode.ModeId } : {});
  session.send('CNotifyMailNew', { ntf_type: cmsg.CNotifyMailNew_NtfType.LOAD_OK });
  session.send('CNotifyFriendData', { datas: friendList(session), finish_mark: true });
  session.send('CNotifyRecruitFreeData', {
    is_update_all: true,
    datas: FREE_DRAWS.map((category) => ({ category, total_times: 1 })),
  });
  session.send('CNotifyUpdateUserCounter');
  session.send('CNotifyShopItemBuyRecordUpdate');
  // One message for each shop type, so two of the same name follow each other.
  for (const shop_type of [ShopType.STDailySuperSpecialPrice, ShopType.STTriggerGift])
    session.send('CNotifyPersonalShopUpdate', { shop: { shop_type } });
  session.send('CNotifyGuildData');
}
