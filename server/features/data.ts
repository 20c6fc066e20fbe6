/*
 * Answers the request for the server time and then sends the account's data in two batches, built
 * from a table of types and fields. When the last batch is out, each feature may send messages of
 * its own. These can rely on the client having the records that they change.
 */
import { gamedef } from '#proto';
import type { UserData } from '../account.ts';
import type { Feature } from '../feature.ts';

const { UserDataType } = gamedef;

/**
 * A number that names the data to the client, and the field that holds it. The field has the same
 * name in the account and in the message.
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

export const data: Feature = {
  // A client asks for the time once after each sign-in, and is ready for its data when it knows it.
  CReqServerTime(_, session) {
    const { data } = session.account;
    session.send('CRespServerTime', { server_time: session.world.clock.now });
    for (const batch of BATCHES) {
      // Each batch lists its types, so the client can tell an empty record from one that this
      // batch doesn't carry. Only the last batch in the table is marked as finished.
      session.send('CNotifyUserData', {
        ...Object.fromEntries(batch.map(([, field]) => [field, data[field]])),
        data_types: batch.map(([type]) => type),
        is_finished: batch === BATCHES.at(-1),
      });
    }
    // Features run in the order of the world's list, which is thus the order of their messages.
    // One without this hook is skipped.
    for (const feature of session.world.features) feature.afterSignIn?.(session);
  },
};
