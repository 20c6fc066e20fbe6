/*
 * Checks for each sender that one call puts exactly one request on the wire, with the right
 * fields. Two tables drive this: in the first, the arguments match the fields one to one and the
 * values are made up by `sampleFor`; in the second, arguments and expected fields are written out.
 * Both run through `expectSent`, and a last comparison makes sure that no sender is without a row.
 * The tests after it cover what some senders do besides: remember a login type, or hold a request
 * back.
 */
import { beforeEach, expect, test } from 'vitest';
import { cmsg, gameconf, logicmsg } from '#proto';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { receive, sent, signIn, toasts, useGame } from '#src/testing.ts';
import { kindNamed, type RequestName } from '../../../server/messages.ts';
import { WebSocketMgr } from '../webSocketMgr.ts';
import { type Senders, senders } from './index.ts';

useGame();
// `void` drops the account, since vitest takes a function returned from such a hook for a clean-up
// to run after the test.
beforeEach(() => void signIn());

const { ChatChannelWorld } = gameconf.ChatChannelType;
/**
 * With `USER_ID`, the text '12345' is also sent as the number 12345, while '-1.5' leaves `user_id`
 * unset. The nickname carries the text in either case.
 */
const { NICKNAME, USER_ID } = cmsg.CReqFriendSearch_SearchType;

/** Senders that put each argument into one field: the fields in the order of the arguments. */
const PLAIN: [sender: keyof Senders, request: RequestName, ...fields: string[]][] = [
  ['ReqSelectHero', 'CReqSelectHero', 'hero_id', 'deck_id', 'src_role_id'],
  ['ReqPreSelectHero', 'CReqPreSelectHero', 'hero_id', 'deck_id'],
  ['ReqSelectHeroRecommend', 'CReqSelectHeroRecommend', 'dest_role_id', 'hero_id', 'deck_id'],
  ['ReqBanHero', 'CReqBanHero', 'user_id', 'hero_id', 'src_role_id'],
  ['ReqChooseSpell', 'CReqChooseTriggerSpell', 'role_id', 'spell_id', 'trigger_index'],
  ['ReqPreFaceup', 'CReqPreviewSpell', 'role_id', 'spell_id', 'is_cancel'],
  ['ReqFaceup', 'CReqFaceUpHero', 'role_id'],
  ['ReqOperate', 'CReqOperate', 'role_id', 'datas', 'target_id'],
  ['ReqCancel', 'CReqCancel', 'src_role_id'],
  ['ReqLookHandCard', 'CReqLookHandCard', 'dest_role_id', 'src_role_id'],
  ['ReqSetNeedCard', 'CReqSetNeedCard', 'src_role_id', 'dest_role_id', 'card_id', 'is_cancel'],
  ['ReqDebugCommad', 'CReqDebugCommand', 'params', 'dest_id', 'id'],
  ['ReqAccountAuth', 'CReqAccountAuth', 'account', 'login_type', 'token', 'mac_key', 'anti_addiction_token', 'age'],
  ['ReqReqSetRealName', 'CReqSetRealName', 'name', 'id_num'],
  ['ReqServerTime', 'CReqServerTime'],
  ['ReqHeartBeat', 'CReqHeartBeat'],
  ['ReqReconnect', 'CReqReconnect', 'reconnect'],
  ['ReqGuideReward', 'CReqSaveGuideStep', 'step', 'hero_id'],
  ['ReqGuideLog', 'CReqSaveGuideLog', 'log'],
  ['ReqJoinTable', 'CReqTableJoin', 'table_id', 'table_pwd', 'req_type'],
  ['ReqQuickStart', 'CReqTableQuickJoin', 'game_mode'],
  ['ReqTablePrepare', 'CReqTableReady', 'is_ready'],
  ['ReqLeaveTable', 'CReqTableLeave'],
  ['ReqTableKick', 'CReqTableKick', 'dest_user_id'],
  ['ReqTableEnterRobot', 'CReqTableEnterRobot', 'fill_all_empty_seat', 'seat'],
  ['ReqTableChangeSeat', 'CReqTableChangeSeat', 'dest_seat'],
  ['ReqTableChangeSeatStatus', 'CReqTableChangeSeatStatus', 'seat_pos', 'is_close'],
  ['ReqTableInvite', 'CReqTableSendInvite', 'dest_user_id', 'invite_type', 'mode_id'],
  ['StartGame', 'CReqTableStart'],
  ['ReqTableStart', 'CReqTableStart'],
  ['ReqMatch', 'CReqStartMatch', 'season_id', 'mode_id'],
  ['ReqCancelMatch', 'CReqLeaveMatch'],
  ['ReqMatchConfirm', 'CReqMatchConfirm', 'is_ready'],
  ['ReqCreateTeam', 'CReqCreateTeam', 'mode_id'],
  ['ReqTeamInvite', 'CReqTeamSendInvite', 'dest_user_id', 'invite_type', 'mode_id'],
  ['ReqJoin', 'CReqTeamJoin', 'team_id'],
  ['ReqInviteReject', 'CReqTeamInviteReject', 'team_id'],
  ['ReqTeamLeave', 'CReqTeamLeave'],
  ['ReqTeamKickUser', 'CReqTeamKickUser', 'dest_user_id'],
  ['ReqTeamPrepare', 'CReqTeamPrepare', 'is_prepare'],
  ['ReqJoinArena', 'CReqArenaJoin', 'arena_type'],
  ['ReqArenaSelect', 'CReqArenaSelect', 'id', 'select_type', 'arena_type'],
  ['ReqArenaGiveup', 'CReqArenaGiveUp', 'arena_type'],
  ['ReqArenaGetReward', 'CReqArenaReward', 'arena_type'],
  ['ReqLadderHeroDailyQuestRefresh', 'CReqLadderHeroDailyQuestRefresh', 'is_free', 'ladder_type'],
  ['ReqLadderHeroDailyQuestReward', 'CReqLadderHeroDailyQuestReward', 'hero_id', 'ladder_type'],
  ['ReqLadderRankReward', 'CReqLadderRankReward', 'rank', 'ladder_type', 'season_id'],
  ['DeleteDeck', 'CReqRemoveDeck', 'deck_id'],
  ['ReqChangeDeckName', 'CReqChangeDeckName', 'name', 'deck_id'],
  ['ReqSetShowDeck', 'CReqSetShowDeck', 'deck_id'],
  ['ReqComposeHeroCard', 'CReqComposeHeroCard', 'hero_id'],
  ['ReqComposeHeroSkin', 'CReqComposeHeroSkin', 'skin_id'],
  ['ReqComposeBuildcard', 'CReqComposeBuildCard', 'card_id'],
  ['ReqDecomposeBuildcard', 'CReqDecomposeBuildCard', 'card_id'],
  ['ReqSetHeroskin', 'CReqSetHeroSkin', 'hero_id', 'skin_id'],
  ['ReqRefineHerocard', 'CReqRefineHeroCard', 'hero_id', 'lock_stats', 'save'],
  ['ReqRefineHeroSave', 'CReqRefineHeroSave', 'hero_id', 'save'],
  ['ReqSell', 'CReqSellItem', 'item_id', 'count'],
  ['ReqInUserItem', 'CReqCancelInUsedItem', 'item_type'],
  [
    'ReqBuy',
    'CReqBuyShopItem',
    'shop_id',
    'count',
    'price',
    'price_type',
    'currency_type',
    'buy_param',
    'require_item_id',
    'map_id',
    'shop_instance_id',
  ],
  ['ReqShopItemSellCount', 'CReqShopItemSellCount', 'shop_item_ids'],
  ['ReqPersonalShop', 'CReqPersonalShop', 'shop_type'],
  ['ReqPersonalShopRefresh', 'CReqPersonalShopRefresh', 'shop_type'],
  [
    'ReqPayCreateOrder',
    'CReqPayCreateOrder',
    'shop_item_id',
    'count',
    'price',
    'total_price',
    'pay_channel',
    'pay_method',
    'shop_instance_id',
    'map_id',
  ],
  ['ReqGetVipReward', 'CReqGetVipReward', 'level'],
  ['ReqFriendAdd', 'CReqFriendRequest', 'user_id'],
  ['ReqFriendApplyOpt', 'CReqFriendRequestReply', 'agree', 'user_id'],
  ['ReqFriendBlacklistAdd', 'CReqFriendBlacklistAdd', 'user_id'],
  ['ReqSocialListRemove', 'CReqFriendRemove', 'user_id', 'group_type'],
  ['ReqFriendRecommendList', 'CReqFriendRecommendList'],
  ['ReqSendChatMsg', 'CReqSendChatMessage', 'channel', 'msg', 'dest_user_id', 'client_param'],
  ['ReqMail', 'CReqMailGetList', 'client_max_mail_id'],
  ['ReqWriteMail', 'CReqMailSend', 'content', 'receiver_id', 'send_type', 'subject'],
  ['ReqMailRead', 'CReqMailMarkAsRead', 'mail_id'],
  ['ReqDeleteMail', 'CReqMailDelete', 'mail_id'],
  ['ReqMailGetReward', 'CReqMailGetAttachment', 'mail_id'],
  [
    'ReqGuildCreate',
    'CReqGuildCreate',
    'name',
    'join_policy_type',
    'emblem_id',
    'flag_id',
    'send_invite_to_all',
    'notice',
  ],
  ['ReqQueryGuildInfo', 'CReqGuildQueryInfo', 'guild_id', 'name'],
  ['ReqGuildRecommend', 'CReqGuildRecommend'],
  ['CReqQuickJoinGuild', 'CReqQuickJoinGuild'],
  ['ReqGuildJoinApply', 'CReqGuildJoinApply', 'guild_id'],
  ['ReqGuildJoinApplyList', 'CReqGuildJoinApplyList'],
  ['ReqGuildJoinReply', 'CReqGuildJoinApplyReply', 'agree', 'user_id'],
  ['ReqGuildInvite', 'CReqGuildInvite', 'user_id', 'invite_all_user'],
  ['ReqGuildDeclineInvite', 'CReqGuildDeclineInvite', 'guild_id'],
  ['ReqGuildRecommendRecruitList', 'CReqGuildRecommendRecruit'],
  ['ReqGuildMemberList', 'CReqGuildMemberList'],
  ['ReqGuildRemoveMember', 'CReqGuildRemoveMember', 'user_id'],
  ['ReqGuildSetRoleType', 'CReqGuildSetRoleType', 'user_id', 'role_type'],
  ['ReqGuildUserGuildInfo', 'CReqGuildUserGuildInfo', 'user_id'],
  ['ReqGuildMofiyBaseinfo', 'CReqGuildModifyBaseInfo', 'flag_id', 'emblem_id', 'join_policy_type'],
  ['ReqGuildSetNotice', 'CReqGuildSetNotice', 'notice'],
  ['ReqGuildChangeName', 'CReqGuildChangeName', 'name'],
  ['ReqGuildRank', 'CReqGuildRankList'],
  ['ReqGuildRefresh', 'CReqQuestRefreshGuildDaily'],
  ['ReqGuildLeave', 'CReqGuildLeave'],
  ['ReqGuildDismiss', 'CReqGuildDisband'],
  ['ReqQuestsReward', 'CReqMultiQuestReward', 'quest_ids'],
  ['ReqSignInList', 'CReqSignInList'],
  ['ReqSignIn', 'CReqSignIn', 'day', 'sign_in_type'],
  ['ReqSigninCountReward', 'CReqSignInCountReward', 'sign_in_count'],
  ['ReqGetWeekCardReward', 'CReqGetWeekCardReward'],
  ['ReqGetMonthCardReward', 'CReqGetMonthCardReward'],
  ['ReqGetBattlePassReward', 'CReqBattlePassGetReward', 'level', 'get_type'],
  ['ReqOGexpelStart', 'CReqOGExpelMapStart', 'map_id'],
  ['ReqOGexpelEnd', 'CReqOGExpelMapEnd', 'map_id'],
  ['ReqOGExpelSetHero', 'CReqOGExpelSetHero', 'map_id', 'hero_id', 'deck_id'],
  ['ReqOGExpelSetSpirit', 'CReqOGExpelSetHeroSpirit', 'map_id', 'hero_spirit_id'],
  ['ReqOGexpelSetSpirit', 'CReqOGExpelSetHeroSpirit', 'map_id', 'hero_spirit_id'],
  ['RegOGExpelSetSpirit', 'CReqOGExpelSetHeroSpirit', 'map_id', 'hero_spirit_id'],
  ['ReqOGExpelStartEvent', 'CReqOGExpelStartEvent', 'map_id', 'stage_id', 'event_id', 'root_event_id'],
  ['ReqOGExpelStartBattle', 'CReqOGExpelStartBattle', 'map_id', 'stage_id', 'root_event_id'],
  ['ReqOGExpelRefreshShop', 'CReqOGExpelRefreshShop', 'map_id', 'shop_id'],
  ['onReqUserOGExpelMapBestFinishInfo', 'CReqUserOGExpelMapBestFinishInfo', 'user_id', 'map_id'],
  ['ReqHeroSpiritAddExp', 'CReqHeroSpiritAddExp', 'spirit_id', 'item_id', 'item_count'],
  ['ReqHeroSpiritDisband', 'CReqHeroSpiritDisband', 'spirit_id'],
  ['ReqHeroSpiritReshape', 'CReqHeroSpiritReshape', 'spirit_id'],
  ['ReqSpiritQuestStart', 'CReqHeroSpiritQuestStart', 'quest_id', 'spirit_ids'],
  ['ReqSpiritQuestReward', 'CReqHeroSpiritQuestReward', 'quest_id'],
  ['ReqSpiritQuestRefresh', 'CReqHeroSpiritQuestRefresh', 'quest_id', 'is_free'],
  ['ReqSpiritQuestSpeedUp', 'CReqHeroSpiritQuestSpeedUp', 'quest_id', 'item_id', 'item_count'],
  ['ReqSpiritTreasuryGuard', 'CReqHeroSpiritTreasuryGuard', 'spirit_id'],
  ['ReqSpiritTreasuryReward', 'CReqHeroSpiritTreasuryReward'],
  ['ReqWorkShopUserData', 'CReqWorkshopUserData', 'data_type'],
  ['ReqWorkshopApplyDesignPermission', 'CReqWorkshopApplyDesignPermission'],
  ['ReqWorkShopDesignHero', 'CReqWorkshopDesignHero', 'hero_id'],
  ['ReqWorkShopHeroList', 'CReqWorkshopHeroList'],
  ['ReqWorkShopHeroTrial', 'CReqWorkshopHeroTrial', 'design_id', 'mode_id', 'activity_id'],
  ['ReqHeroVote', 'CReqWorkshopHeroVote', 'design_id', 'score', 'activity_id'],
  ['ReqUserInfo', 'CReqUserDetailInfo', 'user_id'],
  ['ReqUserSimpleInfo', 'CReqUserSimpleInfo', 'user_id'],
  ['ReqSelfGameRecord', 'CReqUserGameRecord'],
  ['ReqSetTitle', 'CReqSetTitle', 'title_id'],
  ['ReqGameRank', 'CReqRankList', 'ranking_list_type', 'ladder_type', 'param1'],
  ['ReqPVERankList', 'CReqRankList', 'ranking_list_type', 'param1'],
  ['ReqUserRank', 'CReqUserRank', 'user_id', 'ranking_type', 'ladder_type'],
];

/**
 * A union with one tuple for each sender: the mapped type builds a tuple under each name, and the
 * index at the end collects them. The arguments of a row are therefore checked against the sender
 * it names, so ['ReqLogin', ['7'], …] does not compile. The fields are only known to be an object;
 * whether they are right shows when the test runs.
 */
type Call = { [Name in keyof Senders]: [Name, Parameters<Senders[Name]>, RequestName, fields: object] }[keyof Senders];

/**
 * Has neither name nor id, so that a row can add the one its sender treats in its own way:
 * `CreateDeck` keeps the name, `UpdateDeck` turns the id into `deck_id`.
 */
const deck = { hero_id: 4, cards: [5, 6] };
/**
 * A record within a record: the comparison goes down to the hero's id, so a sender that passed on
 * only the outer level would fail.
 */
const design_info = { hero_base_data: { hero_id: 4 } };
/**
 * Serves both as the price of a recruit and as a chosen reward. The two numbers differ, so a swap
 * would show.
 */
const cost = { Id: 7, Count: 8 };

/** Records that are built or passed on, constants, and the defaults of arguments that are left out. */
const SPECIAL: Call[] = [
  ['ReqUseCard', [1, 2, 3], 'CReqUseCard', { card_id: 1, spell_id: 2, src_role_id: 3 }],
  ['ReqUseCard', [0, 0, 0, [{ target_id: 4 }], 5], 'CReqUseCard', { targets: [{ target_id: 4 }], effect_idx: 5 }],
  ['ReqUseSpell', [1, 2, [3], []], 'CReqUseSpell', { spell_id: 1, src_role_id: 2, cardIds: [3] }],
  [
    'ReqUseSpell',
    [0, 0, [], [5, 7], 8, [9]],
    'CReqUseSpell',
    { targets: [{ target_id: 5 }, { target_id: 7 }], from_equip_card_id: 8, datas: [9] },
  ],
  ['ReqOperate', [1], 'CReqOperate', { role_id: 1 }],
  ['ReqChooseCard', [1, [{ cards: [2] }]], 'CReqChooseCard', { src_role_id: 1, datas: [{ cards: [2] }] }],
  ['ReqNormalPlayerState', [], 'CReqChangePlayerState', { state: logicmsg.PlayerState.PLAYER_STATE_NORMAL }],
  ['ReqUseGameItem', [2, 3], 'CReqUseGameItem', { role_id: 2, item_id: 3, count: 1 }],
  ['ReqAccountAuth', ['anna'], 'CReqAccountAuth', { account: 'anna', age: -1 }],
  ['ReqLogin', [2 ** 40], 'CReqLogin', { user_id: 2 ** 40 }],
  ['ReqSmsCode', [8613712345678], 'CReqSendSmsCode', { phone_number: '8613712345678' }],
  ['ReqReconnect', [], 'CReqReconnect', { reconnect: true }],
  [
    'ReqCompleteUserInfo',
    ['安娜', 1, 2, 3],
    'CReqCompleteUserInfo',
    { nickname: '安娜', gender: 1, avatar_data: { head_item_id: 2, head_border_item_id: 3 } },
  ],
  ['ReqCreateTable', [2], 'CReqTableCreate', { game_mode: 2, play_card_time: 15 }],
  ['ReqCreateTable', [2, 0, 'name', '1234'], 'CReqTableCreate', { game_mode: 2, table_pwd: '1234' }],
  ['ReqJoinTable', [2], 'CReqTableJoin', { table_id: 2, req_type: cmsg.CReqTableJoin_ReqType.TYPE_TABLE }],
  ['ReqJoinTable', [2, 1234, 0], 'CReqTableJoin', { table_id: 2, table_pwd: '1234' }],
  ['ReqTableEnterRobot', [true], 'CReqTableEnterRobot', { fill_all_empty_seat: true }],
  ['ReqTableModifySetting', ['12', false], 'CReqTableModifySetting', { setting: { pw: '12', is_random_seat: true } }],
  [
    'ReqArenaChangeHeroList',
    [],
    'CReqArenaRefreshHeroList',
    { arena_type: gameconf.GameArenaType.GAT1v1, item_id: 10053 },
  ],
  ['ReqLadderAddDeck', [1, 2, deck], 'CReqLadderAddNewDeck', { ladder_type: 1, season_id: 2, deck }],
  ['ReqLadderEditDeck', [1, 2, 3, deck], 'CReqLadderEditDeck', { ladder_type: 1, season_id: 2, src_hero_id: 3, deck }],
  ['ReqLadderHeroDailyQuestRefresh', [], 'CReqLadderHeroDailyQuestRefresh', {}],
  ['ReqLadderRankReward', [3], 'CReqLadderRankReward', { rank: 3 }],
  ['CreateDeck', [{ ...deck, name: '甲' }], 'CReqCreateDeck', { ...deck, name: '甲' }],
  ['CreateDeck', [{ cards: [5] }], 'CReqCreateDeck', { cards: [5] }],
  ['UpdateDeck', [{ ...deck, id: 3 }], 'CReqUpdateDeck', { ...deck, deck_id: 3 }],
  ['ReqUseItem', [1, 2], 'CReqUseItem', { item_id: 1, count: 2 }],
  ['ReqUseItem', [0, 0, 3, { target_hero: [4] }], 'CReqUseItem', { expel_map_id: 3, param: { target_hero: [4] } }],
  ['ReqBuy', [3, 4, 5, 0, 1], 'CReqBuyShopItem', { shop_id: 3, count: 4, price: 5, currency_type: 1 }],
  ['ReqRecruit', [4, 3, 2], 'CReqRecruit', { id: 4, category: 3, recruit_type: 2 }],
  [
    'ReqRecruit',
    [4, 3, 2, cost, 5],
    'CReqRecruit',
    { id: 4, category: 3, recruit_type: 2, req_item: cost, guide_step: 5 },
  ],
  ['ReqFriendSearch', ['12345', USER_ID], 'CReqFriendSearch', { user_id: 12345, nickname: '12345', type: USER_ID }],
  ['ReqFriendSearch', ['12a', NICKNAME], 'CReqFriendSearch', { nickname: '12a', type: NICKNAME }],
  ['ReqFriendSearch', ['-1.5', USER_ID], 'CReqFriendSearch', { nickname: '-1.5', type: USER_ID }],
  [
    'ReqSendTrumpetMsg',
    [2, 3, '好', true],
    'CReqSendChatMessage',
    { channel: ChatChannelWorld, msg_type: 2, dest_user_id: 3, msg: '好', is_free: true },
  ],
  [
    'ReqGuildCreate',
    ['甲', 1, 2, 3],
    'CReqGuildCreate',
    { name: '甲', join_policy_type: 1, emblem_id: 2, flag_id: 3, send_invite_to_all: true },
  ],
  ['ReqQueryGuildInfo', [], 'CReqGuildQueryInfo', {}],
  ['ReqGuildInvite', [3], 'CReqGuildInvite', { user_id: 3 }],
  ['ReqQuestReward', [3, [cost]], 'CReqQuestReward', { quest_id: 3, choose_items: [cost] }],
  [
    'ReqOGExpelSetDeck',
    [1, 2, { 0: { card_ids: [3] } }],
    'CReqOGExpelSetHeroDeck',
    { map_id: 1, hero_id: 2, decks: { 0: { card_ids: [3] } } },
  ],
  ['ReqSpiritQuestRefresh', [3], 'CReqHeroSpiritQuestRefresh', { quest_id: 3 }],
  ['ReqWorkShopUserData', [], 'CReqWorkshopUserData', { data_type: cmsg.CReqWorkshopUserData_DataType.BASE_DATA }],
  ['ReqSaveHeroDesignData', [design_info], 'CReqWorkshopSaveHeroDesignData', { design_info }],
  [
    'ReqSaveHeroDesignData',
    [design_info, ['甲'], true],
    'CReqWorkshopSaveHeroDesignData',
    { design_info, spell_desc: ['甲'], is_submit: true },
  ],
  [
    'CReqGameRecordDetailInfo',
    ['9007199254740993', 1, 2],
    'CReqGameRecordDetailInfo',
    { game_id: '9007199254740993', start_time: 1, end_time: 2 },
  ],
];

/** A sender sends one request, with these fields and no other. */
function expectSent(sender: keyof Senders, args: unknown[], request: RequestName, fields: object) {
  // Requests of the same name may have gone out before, from the sign-in or from an earlier row:
  // `StartGame` and `ReqTableStart` both send `CReqTableStart`. Only what comes after this count
  // belongs to the call.
  const before = sent(request).length;
  // The cast is needed because `sender` may be any of the names: TypeScript would demand arguments
  // that suit all of them at once, which no list does. The call goes through the instance, as in
  // the rest of the client, so it also proves that the sender is a member there.
  (WebSocketMgr.instance[sender] as (...args: unknown[]) => void)(...args);
  // `fromPartial` fills the fields that aren't named with their defaults, so a field set by
  // mistake differs from the expected message. The expected list has one entry, so a call that
  // sends nothing or sends twice fails too. A soft check lets the loop go on, and one run names
  // all the senders that fail.
  expect.soft(sent(request).slice(before), sender).toEqual([kindNamed(request).type.fromPartial(fields)]);
}

/** A value of the field's kind that no other argument of the call has. */
function sampleFor(request: RequestName, field: string, place: number) {
  // An empty message has the default in each field, and that default tells the kind: a list, a
  // text, a truth value or a number.
  const empty = (kindNamed(request).type.fromPartial({}) as Record<string, unknown>)[field];
  // The place makes the list differ from those of other arguments. The 0 behind it must arrive as
  // well, although a 0 in a field of its own equals an unset one.
  if (Array.isArray(empty)) return [place, 0];
  // The field's own name is unique within the row, so two swapped texts show at once.
  if (typeof empty === 'string') return field;
  // Only true differs from the default. Two such fields in one row would look alike, so a swap
  // between them would go unnoticed.
  if (typeof empty === 'boolean') return true;
  // What is left has to be a number. A misspelt field yields undefined and stops here, with the
  // request and the field named in the message.
  expect(empty, `${request}.${field}`).toBe(0);
  // Places count from 1, since a sample of 0 would look the same as a field that was never filled.
  return place;
}

test('every sender fills the fields of its request', () => {
  for (const [sender, request, ...fields] of PLAIN) {
    // For `ReqSelectHero` this gives hero_id 1, deck_id 2 and src_role_id 3.
    const values = Object.fromEntries(fields.map((field, i) => [field, sampleFor(request, field, i + 1)]));
    // An object keeps the order in which its named keys were added, so its values are the
    // arguments in order: here (1, 2, 3). Senders that add something of their own, such as the
    // role from `BattleMgr`, pass only while that value is the default.
    expectSent(sender, Object.values(values), request, values);
  }
  // Spreading a union of tuples loses the tie between a name and its arguments, hence the cast to
  // the plain parameters.
  for (const call of SPECIAL) expectSent(...(call as Parameters<typeof expectSent>));
  // A sender may have rows in both tables, or several in one; the set counts it once.
  const tested = new Set([...PLAIN, ...SPECIAL].map(([sender]) => sender));
  // Works both ways: a new sender without a row fails here, and so does a row whose sender is
  // gone.
  expect(tested).toEqual(new Set(Object.keys(senders())));
});

test('the type of the last authentication is remembered for the next reconnect', () => {
  // The type is any value other than the default, so that it can only come from this call.
  WebSocketMgr.instance.ReqAccountAuth('anna', 5);
  expect(LocalDataMgr.loginType).toBe(5);
});

test('a channel takes no message during its pause, and tells the seconds that are left', () => {
  const say = () => WebSocketMgr.instance.ReqSendChatMsg(ChatChannelWorld, '好');
  // The map holds the time at which the pause of a channel ends, here four seconds from now.
  SocialDataMgr.instance.sendInterval.set(ChatChannelWorld, GameCore.serverTimeStamp + 4);
  // The steps add up, so the three tries come 0, 4 and 5 seconds after the start. The second falls
  // exactly on the end of the pause and is still turned down; the first moment after it is free.
  const results = [0, 4, 1].map((seconds) => {
    // Moves only the client's idea of the server's time, which is what the pause is measured
    // against.
    GameCore.serverTimeStamp += seconds;
    return say();
  });
  // The sender reports whether the message went out, so a caller can tell a refused one from a
  // sent one.
  expect(results).toEqual([false, false, true]);
  // Two tries fail but one toast appears: the first has four seconds left to tell, the second
  // none.
  expect(toasts()).toEqual(['发言太快，请4秒后发送']);
  // The refused tries leave no trace on the line and are not sent later.
  expect(sent('CReqSendChatMessage')).toHaveLength(1);
});

test('nothing is asked twice of a friend, too early of the recommendations, or about nobody', () => {
  // The answer alone marks user 7 as asked; the client need not have sent the request itself.
  receive('CRespFriendRequest', { user_id: 7 });
  // Puts the next permitted request thirty seconds into the future, so the call below comes too
  // early.
  receive('CRespFriendRecommendList', { next_recommend_time: GameCore.serverTimeStamp + 30 });
  // Signing in may have asked for users already, so the check at the end compares with this count
  // and not with 0.
  const asked = sent('CReqUserSimpleInfo').length;
  WebSocketMgr.instance.ReqFriendAdd(7);
  WebSocketMgr.instance.ReqFriendRecommendList();
  // The id 0 stands for no user, and the call ends without a request.
  WebSocketMgr.instance.ReqUserSimpleInfo(0);
  // Only the repeated friend request is looked for among the toasts; others may stand beside it.
  expect(toasts()).toContain('已发送申请信息, 请等待对方同意');
  // Both lists are joined, so a single comparison shows that neither request has left the client.
  expect([...sent('CReqFriendRequest'), ...sent('CReqFriendRecommendList')]).toEqual([]);
  expect(sent('CReqUserSimpleInfo')).toHaveLength(asked);
});
