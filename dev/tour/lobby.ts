/*
 * Tells how windows are reached from the lobby, split by what must hold first: nothing special, a
 * phone, a desktop, no guild or a guild. A text is followed tap by tap, so a longer one passes
 * through the windows of the shorter ones it begins with, and a renamed button breaks all paths
 * through it. Functions hand over made-up messages or data of the signed-in player and are called
 * only at the visit. The test picks one table by host and one by account, and runs them apart from
 * the common one.
 */
import { cmsg, gameconf } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { showItemDataOf } from '#src/data/player/showItemData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { UNNAMED_WINDOWS, WindowPaths } from '#src/ui/window/windowPaths.ts';
import { nothing, type Stops } from './stops.ts';

const { LT1V1 } = gameconf.LadderType;
const [HERO, MODE, ARENA, FACTIONS, GIFT_BUTTON] = [1, 3, 4, 5, 24];
const SCRIPTED_PLAYER = 200_002;
const [GOLD, FRAGMENTS, CARD] = [100099, 100101, 200001];
const PACKS = [
  { Id: GOLD, Count: 300 },
  { Id: FRAGMENTS, Count: 20 },
];

/**
 * Shaped so that it can be spread into an invitation. It borrows the signed-in player's own base
 * info, which is undefined while there is no user data.
 */
const player = () => ({ inviter_id: 7, inviter_info: GameCore.myUserData?.baseInfo });
/**
 * Wraps the items in a notification, since showItemDataOf is given such a message and not a bare
 * list.
 */
const gain = (...items: typeof PACKS) => cmsg.CNotifyGetItems.create({ get_items: items });

/** For everybody. */
export const lobby: Stops = {
  // Along the edges of the lobby.
  [WindowPaths.USER]: 'head',
  [WindowPaths.USERLEVELWIN]: 'head > card',
  [WindowPaths.SELECT_BUILD]: 'head > 展示卡组',
  [WindowPaths.RECHARGE]: 'vip',
  [WindowPaths.vipGuildView]: 'vip > levelup',
  [WindowPaths.rechargeChannelWin]: 'btn_add > rechargeItem',
  [WindowPaths.MAIL]: 'mail',
  [WindowPaths.SETTING]: 'settings',
  [UNNAMED_WINDOWS.privacy]: 'settings > 用户协议',
  [WindowPaths.SIGNIN]: '签到',
  [WindowPaths.ITEMPACK]: '签到 > rewardItem',
  [WindowPaths.QUEST]: '任务',
  [WindowPaths.AnnounceWin]: '公告',
  [WindowPaths.BATTLEPASS]: '通行证',
  [WindowPaths.BPBuyLevelWin]: '通行证 > buyLevel',
  [WindowPaths.BPAdvanceRewardWin]: '通行证 > more',
  [WindowPaths.BPBuyAdvanceWin]: nothing,
  [WindowPaths.ACTIVITYCENTER]: '活动',
  [WindowPaths.ACTIVITYSEVENSHOP]: '7日任务',
  [WindowPaths.ACTIVITYFIRSTCHARGE]: '首充',
  [WindowPaths.ACTIVITYTIGGER]: nothing,
  [WindowPaths.SHOP]: '商店',
  // Takes the article that the shop lists first, so the list must hold at least one, or reading
  // its Id throws.
  [WindowPaths.QUICKBUY]: () => [ShopDataMgr.shopItems[0].Id, GOLD, 1],
  [WindowPaths.ZSLWin]: '诸神令',
  [WindowPaths.GUIDEBOOK]: '宝典',

  // Heroes, cards and decks.
  [WindowPaths.BUILDWIN]: '备战',
  [WindowPaths.CARDINFO]: '备战 > buildcardview',
  [WindowPaths.EditBuildWin]: '备战 > edit',
  [WindowPaths.BuildRecommend]: '备战 > hero_1 > recommend',
  [WindowPaths.DeckModifyNameWin]: '备战 > hero_1 > rename',
  [WindowPaths.ILLUSTRATEDBOOK]: '图鉴',
  [WindowPaths.HeroDetail]: '图鉴 > category_1 > hero_1',
  [WindowPaths.HEROFULLSKIN]: '图鉴 > category_1 > hero_1 > 立绘',
  [WindowPaths.HeroAnimateWin]: '图鉴 > category_1 > hero_1 > 动画',
  [WindowPaths.BuildDetail]: '图鉴 > category_3 > buildcardview',
  // The skin comes first and the hero second here; BOOKSKINDETAILWIN takes the same two the other
  // way round.
  [WindowPaths.SkinDetail]: () => [UserDataMgr.heroData.getHeroSkinId(HERO), HERO],
  [WindowPaths.HEROINFO]: () => [HERO],
  [WindowPaths.BOOKWIN]: nothing,
  [WindowPaths.HEROBOOKWIN]: nothing,
  [WindowPaths.HEROBOOKINFOWIN]: () => [HERO],
  [WindowPaths.SKINBOOKWIN]: nothing,
  [WindowPaths.BOOKSKINDETAILWIN]: () => [HERO, UserDataMgr.heroData.getHeroSkinId(HERO)],
  [WindowPaths.RECRUIT]: '招募',
  [WindowPaths.DRAWCARDPREVIEW]: '招募 > icon_tan',
  [WindowPaths.GET_DRAWITEM]: '招募 > single',
  [WindowPaths.BAG]: '背包',
  // The first item in the bag at the time of the visit, so the account needs at least one for the
  // window to have something to show.
  [WindowPaths.ItemInfoWin]: () => [UserDataMgr.itemData.items[0]],
  [WindowPaths.USE_ITEM]: () => [UserDataMgr.itemData.items[0]],
  [WindowPaths.RANK]: '排行',
  [WindowPaths.RankPveWin]: () => [SCRIPTED_PLAYER, 2],

  // Ways to play.
  [WindowPaths.MODESELECTWIN]: '天梯对决',
  [WindowPaths.LADDERWIN]: '天梯对决 > 单人天梯',
  [WindowPaths.DESKWIN]: '天梯对决 > 单人天梯 > 天梯卡组',
  [WindowPaths.EditLadderDeckWin]: '天梯对决 > 单人天梯 > 天梯卡组 > replace',
  [WindowPaths.LADDERTASKWIN]: '天梯对决 > 单人天梯 > 天梯任务',
  [WindowPaths.LadderHeroWin]: '天梯对决 > 单人天梯 > 赛季神灵',
  [WindowPaths.GAMERECORD]: '天梯对决 > 单人天梯 > 对战记录',
  [WindowPaths.BATTLE_DETAILINFO]: '天梯对决 > 单人天梯 > 对战记录 > detail',
  [WindowPaths.PUBCARD_WIN]: '天梯对决 > 单人天梯 > 公共牌图鉴',
  [WindowPaths.LADDERUPGRADE]: () => [LT1V1],
  [WindowPaths.ArenaRewardWin]: '竞技场 > 竞技奖励',
  [UNNAMED_WINDOWS.confirm]: '竞技场 > startMatch',
  [WindowPaths.ARENA_BUILD]: '竞技场 > startMatch > confirm',
  [WindowPaths.ARENA_UPGRADE]: () => [ARENA, 2],
  [WindowPaths.BossStudy]: () => [FACTIONS],
  [WindowPaths.BOSSINFOWin]: () => [],
  [WindowPaths.GUIDEPROMPTWIN]: () => [words_ch.guidePrompt_2v2_title, 'prompt/prompt_2v2'],
  [WindowPaths.TALBESEARCH]: '休闲匹配 > findTable',
  [WindowPaths.CREATE_TABLE]: '休闲匹配 > 创建房间',
  [WindowPaths.TABLE]: '休闲匹配 > 创建房间 > mode_10 > confirm',
  [WindowPaths.TALBESETTING]: '休闲匹配 > 创建房间 > mode_10 > confirm > 房间设置',
  [WindowPaths.LADDERINVITEWIN]: '休闲匹配 > 双人匹配 > gotoTeam > invite',
  // The spread adds inviter 7 with the player's own base info, so an invitation can be shown
  // without a second player: mode 10, table 1.
  [WindowPaths.TALBEBEINVITE]: () => [cmsg.CNotifyTableInvite.create({ ...player(), mode_id: 10, table_id: 1 })],
  [WindowPaths.MatchReadyWin]: () => [MODE],
  // While the player sits at no table, a message with no fields set takes the place of the real
  // one, so the window gets an object either way.
  [WindowPaths.MatchStartInfoWin]: () => [TableDataMgr.instance.tableInfo ?? cmsg.CNotifyTableInfo.create()],

  // What comes by itself.
  [WindowPaths.levelUpgradeWin]: nothing,
  // The undefined holds the first place, so that the button's number lands on the second
  // parameter.
  [WindowPaths.levelFuncOpenWin]: () => [undefined, GIFT_BUTTON],
  // This window is handed nothing and finds the step from level 2 to 3 in vipData. The assignment
  // has to come before the window opens, which holds because visit calls the stop before showWin
  // runs.
  [WindowPaths.vipUpgradeWin]: () => {
    UserDataMgr.vipData.vipUpgradeInfo = { oldLevel: 2, newLevel: 3 };
    return [];
  },
  // Spreading PACKS gives a message with two entries, 300 of GOLD and 20 of FRAGMENTS, which is
  // then converted for display.
  [WindowPaths.GET_ITEM]: () => [showItemDataOf(gain(...PACKS))],
  // The inner brackets matter: visit spreads the outer list, so the window receives one argument,
  // a list with a single entry.
  [WindowPaths.NEWGET]: () => [[{ Id: CARD, Count: 1 }]],
};

/**
 * Kept apart from onDesktops because both hold TRUMPETWIN with different taps: through the chat
 * here, straight from the scene there. Merged into one object, the later entry would replace the
 * earlier.
 */
export const onPhones: Stops = {
  [WindowPaths.CHAT]: 'openChat',
  [WindowPaths.TRUMPETWIN]: 'openChat > speaker',
  [WindowPaths.SOCIAL]: 'friends',
  [WindowPaths.BLOCKWIN]: 'friends > blacklist',
  [WindowPaths.ACCEPTFRIEND]: 'friends > requests',
  // Stands for the reply to a search that found user 7, again with the player's own base info.
  [WindowPaths.SEARCHWIN]: () => [cmsg.CRespFriendSearch.create({ user_id: 7, user_base_info: player().inviter_info })],
};

/**
 * The same button "friends" opens FRIEND_WIN_PC here and SOCIAL on a phone.
 */
export const onDesktops: Stops = {
  [WindowPaths.FRIEND_WIN_PC]: 'friends',
  [WindowPaths.TRUMPETWIN]: 'speaker',
};

/**
 * The tap on 公会 leads to GuildWin only for a player without a guild. The test uses the account
 * "normal" for these.
 */
export const withoutGuild: Stops = {
  [WindowPaths.GuildWin]: '公会',
  [WindowPaths.GuildCreaeWin]: '公会 > create',
};

/**
 * Needs a player who is already in a guild, for which the test signs in as "rich". Here the same
 * tap on 公会 opens MyGuildWin, and the other taps start from there.
 */
export const inGuild: Stops = {
  [WindowPaths.MyGuildWin]: '公会',
  [WindowPaths.GuildRank]: '公会 > 排行',
  [WindowPaths.GuildLevel]: '公会 > 等级',
  [WindowPaths.GuildSetting]: '公会 > 设置',
  [WindowPaths.GuildMail]: '公会 > 群发',
  [WindowPaths.GuildModifyName]: '公会 > rename',
  [WindowPaths.GuildShopPreview]: '公会 > 商店 > preview',
  // The player himself is the member in question, or 0 while there is no user data.
  [WindowPaths.GuildRoleSetWin]: () => [GameCore.myUserData?.userId ?? 0],
  [WindowPaths.GuildJoinWin]: nothing,
};
