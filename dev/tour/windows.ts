// How each window opens with something in it, for a player who has signed in.
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { UNNAMED_WINDOWS, WindowPaths } from '#src/ui/window/windowPaths.ts';
import type { WindowTypes } from '#src/ui/window/windowTypes.ts';

/**
 * Ties each path to the parameters of that window's own show, so arguments that do not fit are a
 * compile error. The values are functions, so that player data is read when a window opens and not
 * when the module loads.
 */
export type Stops = { readonly [Path in keyof WindowTypes]?: () => Parameters<WindowTypes[Path]['show']> };

/**
 * The written return type is needed: an inferred never[] has no fixed length and does not fit a
 * fixed list of parameters.
 */
const none = (): [] => [];
/**
 * Falls back to 0 while there is no user data.
 */
const myId = () => GameCore.myUserData?.userId ?? 0;
const HERO = 1;
/**
 * Undefined when the bag is empty; both item windows are handed this same first item.
 */
const item = () => UserDataMgr.itemData.items[0];
const LADDER = gameconf.LadderType.LT1V1;
/**
 * The season is looked up at each call, and its id is 0 if the player has no data for the current
 * one on this ladder.
 */
const season = () => UserDataMgr.ladderData.getLadderDataCurrentSeason(LADDER)?.season_id ?? 0;
/**
 * The first entry of the vote list, or undefined when the list is empty. The stops below therefore
 * read it with ?. and put 0 in place of a missing id.
 */
const design = () => WorkShopDataMgr.instance.heroVoteList[0];

/** In the lobby. */
export const lobbyWindows: Stops = {
  [UNNAMED_WINDOWS.confirm]: () => ['是否继续？'],
  [WindowPaths.SETTING]: none,
  [WindowPaths.AnnounceWin]: none,
  [WindowPaths.BAG]: none,
  [WindowPaths.SHOP]: none,
  [WindowPaths.MAIL]: none,
  [WindowPaths.QUEST]: none,
  [WindowPaths.BATTLEPASS]: none,
  [WindowPaths.BPBuyLevelWin]: none,
  [WindowPaths.BPBuyAdvanceWin]: none,
  [WindowPaths.BPAdvanceRewardWin]: none,
  [WindowPaths.USER]: () => [myId()],
  [WindowPaths.USERLEVELWIN]: none,
  [WindowPaths.SIGNIN]: none,
  [WindowPaths.GUIDEBOOK]: none,
  [WindowPaths.RANK]: none,
  [WindowPaths.SOCIAL]: none,
  [WindowPaths.ACCEPTFRIEND]: none,
  [WindowPaths.BLOCKWIN]: none,
  [WindowPaths.RECHARGE]: none,
  [WindowPaths.ZSLWin]: none,
  [WindowPaths.vipGuildView]: none,
  [WindowPaths.ACTIVITYCENTER]: none,
  [WindowPaths.ACTIVITYFIRSTCHARGE]: none,
  [WindowPaths.ACTIVITYSEVENSHOP]: none,
  [WindowPaths.RECRUIT]: none,
  [WindowPaths.ILLUSTRATEDBOOK]: none,
  [WindowPaths.BOOKWIN]: none,
  [WindowPaths.HEROBOOKWIN]: none,
  [WindowPaths.SKINBOOKWIN]: none,
  [WindowPaths.HEROINFO]: () => [HERO],
  [WindowPaths.HeroDetail]: () => [HERO],
  // Takes the id of the hero's skin, while the entries around it take the id of the hero.
  [WindowPaths.HEROFULLSKIN]: () => [UserDataMgr.heroData.getHeroSkinId(HERO)],
  [WindowPaths.HeroAnimateWin]: () => [HERO],
  [WindowPaths.BUILDWIN]: none,
  [WindowPaths.EditBuildWin]: none,
  [WindowPaths.BuildRecommend]: () => [HERO],
  [WindowPaths.DeckModifyNameWin]: () => ['卡组', 1],
  [WindowPaths.MODESELECTWIN]: () => [ModeFilterType.COMMMON],
  [WindowPaths.LADDERWIN]: none,
  // The season comes first and the ladder second here. The next two windows take the same values
  // in the opposite order, so the lines cannot be copied from one another.
  [WindowPaths.DESKWIN]: () => [season(), LADDER],
  [WindowPaths.LADDERTASKWIN]: () => [LADDER, season()],
  [WindowPaths.LadderHeroWin]: () => [LADDER, season()],
  [WindowPaths.GAMERECORD]: none,
  [WindowPaths.CREATE_TABLE]: none,
  [WindowPaths.TALBESEARCH]: none,
  [WindowPaths.TRUMPETWIN]: none,
  [WindowPaths.ItemInfoWin]: () => [item()],
  [WindowPaths.USE_ITEM]: () => [item()],
  [WindowPaths.GUIDEPROMPTWIN]: none,
  [WindowPaths.GuildWin]: none,
  [WindowPaths.GuildCreaeWin]: none,
  [WindowPaths.MyGuildWin]: none,
  [WindowPaths.GuildMail]: none,
  [WindowPaths.GuildSetting]: none,
  [WindowPaths.GuildModifyName]: none,
  [WindowPaths.GuildLevel]: none,
  [WindowPaths.GuildJoinWin]: none,
  [WindowPaths.GuildRank]: none,
  [WindowPaths.GuildShopPreview]: none,
  [WindowPaths.GuildRoleSetWin]: () => [myId()],
};

/** In the workshop. */
export const workshopWindows: Stops = {
  [WindowPaths.WorkshopWin]: none,
  [WindowPaths.workhelpWin]: none,
  [WindowPaths.HeroVote]: none,
  // With an empty vote list both arguments become 0, so the window is handed numbers in any case.
  [WindowPaths.HeroVotingInfo]: () => [design()?.hero_base_data?.hero_id ?? 0, design()?.design_id ?? 0],
  [WindowPaths.VoteScore]: () => [0, 100, design()?.design_id ?? 0],
  // The three numbers are one argument, a list, followed by the id of the design and a 0.
  [WindowPaths.SelectMode]: () => [[3, 7, 8], design()?.design_id ?? 0, 0],
  // A fixed id, so this window and the next do not depend on the vote list as the three before
  // them do.
  [WindowPaths.HeroDesignInfo]: () => [200001],
  [WindowPaths.HeroDesign]: () => [200001],
  [WindowPaths.AddEca]: none,
};
