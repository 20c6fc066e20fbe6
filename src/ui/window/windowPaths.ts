/** The windows by name. Each value is the path of a prefab, and what the open window is known by. */
export class WindowPaths {
  /**
   * Each static value of the class is collected with `Object.values` to find the windows that lack
   * a prefab, so a static that isn't a path would be listed there as a window still to be built.
   */
  static readonly Battle_selectCardWin = 'prefabs/win/battle/selectCardWindow';
  /**
   * While an undecided window of this path is open, `showDuelCard` leaves it alone; once it is
   * decided, the stack is cleared and a new one opens. `updateDuelCardWin` finds the window by
   * this path and does nothing if it isn't open.
   */
  static readonly duelCardWin = 'prefabs/win/battle/duelCardWin';
  /**
   * Unlike the three choices below, `openSelectHero` doesn't look for an open window: each call
   * clears the stack and starts afresh.
   */
  static readonly SELECTHEROWIN = 'prefabs/win/battle/selectHeroWin';
  /**
   * Isn't opened while the Best2V2 window is there. The reverse doesn't hold: opening Best2V2
   * clears this one away.
   */
  static readonly SELECTHEROWIN2V2 = 'prefabs/win/battle/selectHeroWin2v2';
  static readonly SELECTHEROWINBest2V2 = 'prefabs/win/battle/selectHeroWinBest2v2';
  static readonly SELECTHEROWIN1V1 = 'prefabs/win/battle/selectHeroWinBest1v1';
  /**
   * The opener of this one compares only with the top of the stack, so it doesn't clear anything
   * and lets the window lie over others.
   */
  static readonly BattlingInfoWin = 'prefabs/win/battle/battlingInfoWin';
  static readonly BattlingForceInfoWin = 'prefabs/win/battle/battlingforceInfoWin';
  static readonly BossStudy = 'prefabs/win/battle/bossStudyWin';
  /**
   * Has the same value as `BOSSINFOWin` below. An open window is known by its path, so a lookup by
   * either name finds the same window, and the set of registered paths counts both as one.
   */
  static readonly BOSSPUBCARD_WIN = 'prefabs/win/battle/bossInfoWin';
  static readonly MVP_WIN = 'prefabs/win/battle/mvpWin';
  /**
   * Opened with the Hide flag. If it is already in the stack, a second question reuses it through
   * `countFrom` instead of adding another.
   */
  static readonly FIGUREINFOWIN = 'prefabs/win/battle/figureInfoWin';
  static readonly BOSSINFOWin = 'prefabs/win/battle/bossInfoWin';
  static readonly HANDCARDINFOWIN = 'prefabs/win/battle/handcardInfoWin';
  static readonly ROLEINFOWIN = 'prefabs/win/battle/roleInfoWin';
  static readonly SelectSuitWin = 'prefabs/win/battle/selectSuitWin';

  static readonly BUILDWIN = 'prefabs/win/build/buildWin';
  static readonly EDITHEROWIN = 'prefabs/win/build/editHeroWin';
  /**
   * Shares its path with `EditBuildWin` a few lines down; this is the second of the two pairs. A
   * change to one value alone would split them into two windows and raise the number of different
   * paths that the test expects.
   */
  static readonly EDITCARDBUILDWIN = 'prefabs/win/build/editBuildWin';
  static readonly SELECT_BUILD = 'prefabs/win/build/selectBuildWin';
  static readonly CARDINFO = 'prefabs/win/build/cardInfo';
  static readonly HEROINFO = 'prefabs/win/build/heroInfo';
  static readonly EditBuildWin = 'prefabs/win/build/editBuildWin';
  static readonly BuildRecommend = 'prefabs/win/build/buildRecommendWin';
  static readonly DeckModifyNameWin = 'prefabs/win/build/deckModifyNameWin';

  static readonly LADDERWIN = 'prefabs/win/ladder/ladderWin';
  static readonly MODESELECTWIN = 'prefabs/win/ladder/modeSelectWin';
  static readonly LADDERINVITEWIN = 'prefabs/win/ladder/ladderInviteWin';
  static readonly DESKWIN = 'prefabs/win/ladder/ladderDecksWin';
  static readonly LADDERTASKWIN = 'prefabs/win/ladder/ladderTaskWin';
  static readonly LADDERUPGRADE = 'prefabs/win/ladder/ladderUpgradeWin';
  static readonly LadderHeroWin = 'prefabs/win/ladder/ladderHeroWin';
  static readonly GAMERECORD = 'prefabs/win/ladder/gameRecordWin';
  static readonly EditLadderDeckWin = 'prefabs/win/ladder/editLadderDeckWin';
  static readonly MatchReadyWin = 'prefabs/win/ladder/matchReadyWin';
  static readonly MatchStartInfoWin = 'prefabs/win/ladder/matchStartInfoWin';

  static readonly BAG = 'prefabs/win/bag/bagWin';
  static readonly USE_ITEM = 'prefabs/win/bag/itemUseWin';

  /**
   * A path is given in full but without the file extension: the check for unbuilt windows hands
   * the value as it is to `assets.hasFile` and names the kind, 'prefab', separately.
   */
  static readonly GET_ITEM = 'prefabs/win/getItem';
  static readonly ITEMPACK = 'prefabs/win/itemPackWin';
  static readonly QUICKBUY = 'prefabs/win/quickBuy';
  static readonly GAME_RESULT = 'prefabs/win/gameResult';
  /**
   * The queue treats this window and `GET_DRAWITEM` differently from ordinary ones: while it is
   * open, another window's closing doesn't bring up the next in line. Only its own closing does.
   */
  static readonly NEWGET = 'prefabs/win/newGet';
  static readonly RECHARGE = 'prefabs/win/rechargeWin';
  static readonly PUBCARD_WIN = 'prefabs/win/pubcardWin';
  static readonly ChestPreviewWin = 'prefabs/win/chestPreviewWin';
  static readonly AnnounceWin = 'prefabs/win/announceWin';
  /**
   * The capital in the file name belongs to the path. Paths are compared as plain strings, so
   * `itemInfoWin` would be a different window.
   */
  static readonly ItemInfoWin = 'prefabs/win/ItemInfoWin';
  static readonly ZSLWin = 'prefabs/win/zslWin';

  static readonly SHOP = 'prefabs/win/shop/shopWin';

  static readonly QUEST = 'prefabs/win/quest/questWin';

  static readonly SIGNIN = 'prefabs/win/signin/signinWin';

  static readonly RECRUIT = 'prefabs/win/recruit/recruitWin';
  /**
   * Holds the queue back like `NEWGET`, whether the other window that closes lies below it or
   * above it.
   */
  static readonly GET_DRAWITEM = 'prefabs/win/recruit/drawcardWin';
  static readonly DRAWCARDPREVIEW = 'prefabs/win/recruit/recruitCardWin';

  /**
   * The last part, `mainWin`, says little by itself; the window is identified by the whole path,
   * folder included.
   */
  static readonly ILLUSTRATEDBOOK = 'prefabs/win/illustratedbook/mainWin';
  static readonly HEROFULLSKIN = 'prefabs/win/illustratedbook/heroFullSkinWin';
  static readonly HeroDetail = 'prefabs/win/illustratedbook/heroDetailWin';
  static readonly SkinDetail = 'prefabs/win/illustratedbook/skinDetailWin';
  static readonly BuildDetail = 'prefabs/win/illustratedbook/buildcardDetailWin';
  static readonly HeroAnimateWin = 'prefabs/win/illustratedbook/heroAnimateWin';

  static readonly USER = 'prefabs/win/user/userInfoWin';
  static readonly BATTLE_DETAILINFO = 'prefabs/win/user/battleDetailinfoWin';
  static readonly USERLEVELWIN = 'prefabs/win/user/userLevelWin';
  static readonly levelUpgradeWin = 'prefabs/win/user/levelUpgradeWin';
  static readonly levelFuncOpenWin = 'prefabs/win/user/levelOpenFuncWin';

  static readonly RANK = 'prefabs/win/rank/rankWin';
  static readonly RankPveWin = 'prefabs/win/rank/rankPveDetailWin';

  static readonly MAIL = 'prefabs/win/mail/mailWin';

  static readonly SETTING = 'prefabs/win/setting/gameSettingWin';

  static readonly ARENA_UPGRADE = 'prefabs/win/arena/arenaUpgradeWin';
  static readonly ARENA_BUILD = 'prefabs/win/arena/arenaBuildWin';
  static readonly ArenaRewardWin = 'prefabs/win/arena/arenaRewardWin';

  static readonly HEROBOOKWIN = 'prefabs/win/collectionbook/heroBookWin';
  static readonly HEROBOOKINFOWIN = 'prefabs/win/collectionbook/heroBookInfoWin';
  static readonly BOOKWIN = 'prefabs/win/collectionbook/bookWin';
  static readonly SKINBOOKWIN = 'prefabs/win/collectionbook/skinBookWin';
  static readonly BOOKSKINDETAILWIN = 'prefabs/win/collectionbook/bookSkinDetailInfoWin';

  static readonly BATTLEPASS = 'prefabs/win/battlepass/battlepassWin';
  static readonly BPBuyAdvanceWin = 'prefabs/win/battlepass/bpBuyAdvanceWin';
  static readonly BPAdvanceRewardWin = 'prefabs/win/battlepass/bpAdvanceRewardWin';
  static readonly BPBuyLevelWin = 'prefabs/win/battlepass/bpBuyLevelWin';

  static readonly LogoWin = 'prefabs/win/login/logoWin';
  static readonly hotcheckWin = 'prefabs/win/login/hotcheckWin';
  static readonly homeWin = 'prefabs/win/login/homeWin';
  /**
   * Name and file name are independent, here `authenWin` and `authLoginWin`. Code refers to the
   * name, so a prefab can move by changing just the value, as long as nobody has written the path
   * out.
   */
  static readonly authenWin = 'prefabs/win/login/authLoginWin';
  static readonly LoginPhoneWin = 'prefabs/win/login/loginPhoneWin';

  /**
   * The folder's spelling, `mobie`, is part of the path. Correcting it in the value without moving
   * the prefabs would make these windows count as not built.
   */
  static readonly BLOCKWIN = 'prefabs/win/social/mobie/blockWin';
  static readonly SEARCHWIN = 'prefabs/win/social/mobie/searchWin';
  static readonly ACCEPTFRIEND = 'prefabs/win/social/mobie/acceptWin';
  static readonly SOCIAL = 'prefabs/win/social/mobie/friendWin';
  /**
   * `showChatWin` checks only whether the chat is on top. With another window above it, the call
   * opens a second chat; a plain `showWin` does so even when the chat is on top.
   */
  static readonly CHAT = 'prefabs/win/social/mobie/chatWin';
  /**
   * Stands with the `mobie` windows, although its opener is called `showTrumpetWinPC`; the friend
   * list below is the one with a folder for the desktop.
   */
  static readonly TRUMPETWIN = 'prefabs/win/social/mobie/trumpetWin';

  /**
   * Gives way to others: as soon as another window opens, this one leaves the stack, so it doesn't
   * come back when that window closes. An opening that fails for want of a prefab leaves it in
   * place.
   */
  static readonly FRIEND_WIN_PC = 'prefabs/win/social/pc/friendWinPC';

  static readonly CREATE_TABLE = 'prefabs/win/table/createTableWin';
  static readonly TABLE = 'prefabs/win/table/tableWin';
  static readonly TALBESETTING = 'prefabs/win/table/tableSettingWin';
  /**
   * The spelling `TALBE` is repeated wherever the name is used, including the type of the opener's
   * arguments in `WinMgr`, so renaming it means changing those places together.
   */
  static readonly TALBESEARCH = 'prefabs/win/table/tableSearchWin';
  /**
   * Its opener passes the arguments on only if the window isn't on top already; an invitation that
   * arrives while it is there doesn't change what it shows.
   */
  static readonly TALBEBEINVITE = 'prefabs/win/table/tableInviteWin';

  static readonly GUIDEPROMPTWIN = 'prefabs/win/guide/guidePromptWin';
  static readonly battleGuideInfoWin = 'prefabs/win/guide/battleGuideInfoWin';
  static readonly heroGuideInfoWin = 'prefabs/win/guide/heroGuideInfoWin';
  static readonly attriSpellIntroWin = 'prefabs/win/guide/attriSpellIntroWin';
  static readonly GUIDEBOOK = 'prefabs/win/guide/guideBookWin';

  static readonly createRole = 'prefabs/win/createrole/createroleWin';

  static readonly vipGuildView = 'prefabs/win/recharge/vipGuildView';
  static readonly vipUpgradeWin = 'prefabs/win/recharge/vipUpgradeWin';
  static readonly rechargeChannelWin = 'prefabs/win/recharge/rechargeChannelWin';

  static readonly GuildWin = 'prefabs/win/guild/guildWin';
  static readonly GuildJoinWin = 'prefabs/win/guild/guildJoinWin';
  static readonly MyGuildWin = 'prefabs/win/guild/myGuildWin';
  static readonly GuildCreaeWin = 'prefabs/win/guild/guildCreateWin';
  static readonly GuildRank = 'prefabs/win/guild/guildRankWin';
  static readonly GuildShopPreview = 'prefabs/win/guild/guildShopPreviewWin';
  static readonly GuildMail = 'prefabs/win/guild/guildWriteMailWin';
  static readonly GuildLevel = 'prefabs/win/guild/guildlevelWin';
  static readonly GuildSetting = 'prefabs/win/guild/guildSettingWin';
  static readonly GuildModifyName = 'prefabs/win/guild/guildModifyNameWin';
  static readonly GuildRoleSetWin = 'prefabs/win/guild/guildRoleRightWin';

  static readonly ACTIVITYCENTER = 'prefabs/win/activity/activityCenterWin';
  static readonly ACTIVITYFIRSTCHARGE = 'prefabs/win/activity/actFirstChargeWin';
  static readonly ACTIVITYSEVENSHOP = 'prefabs/win/activity/actSevenDayWin';
  static readonly ACTIVITYTIGGER = 'prefabs/win/activity/actTiggerGiftWin';

  /**
   * From here on the paths start at `adventure` instead of `prefabs/win`. Code that took the
   * common prefix for granted, to build a path or to recognise a window, would miss these and the
   * `workshop` ones.
   */
  static readonly LandWin = 'adventure/prefabs/landWin';
  static readonly StoryWin = 'adventure/prefabs/storyWin';
  static readonly LandMapWin = 'adventure/prefabs/landMapWin';
  static readonly MapZoneWin = 'adventure/prefabs/mapZoneWin';
  static readonly WsqzBuildCardWin = 'adventure/prefabs/wsqzbuildcardWin';
  static readonly wsqzShopWin = 'adventure/prefabs/eventShopWin';
  static readonly wsqzExploerWin = 'adventure/prefabs/eventExploerWin';
  static readonly MapInfoWin = 'adventure/prefabs/mapInfoWin';
  static readonly USEITEMFORHEROWIN = 'adventure/prefabs/useItemForHeroWin';
  static readonly AdventureWin = 'adventure/prefabs/adventureWin';
  static readonly WsqzCardPromptWin = 'adventure/prefabs/wsqzCardPromptWin';
  static readonly SelectSpiritWin = 'adventure/prefabs/selectSpiritWin';

  static readonly TreasuryWin = 'adventure/prefabs/herospirit/treasuryWin';
  static readonly TreasuryIntroWin = 'adventure/prefabs/herospirit/treasuryIntroWin';
  static readonly ExpeditionWin = 'adventure/prefabs/herospirit/expeditionWin';
  static readonly ExpeditionStartWin = 'adventure/prefabs/herospirit/expeditionStartWin';
  static readonly ExpeditionSpeedupWin = 'adventure/prefabs/herospirit/expeditionSpeedupWin';
  /**
   * The name says List and the file says Main: search for the value, not the name, to find the
   * prefab.
   */
  static readonly HeroSpiritListWin = 'adventure/prefabs/herospirit/heroSpiritMainWin';
  static readonly HeroSpiritDetailWin = 'adventure/prefabs/herospirit/heroSpiritDetailWin';
  static readonly HeroSpiritRECRUIT = 'adventure/prefabs/herospirit/heroSpiritRecruitWin';
  static readonly HeroSpiritReshapeWin = 'adventure/prefabs/herospirit/heroSpiritReshapeWin';
  static readonly HeroSpiritDisBanWin = 'adventure/prefabs/herospirit/heroSpiritDisBanWin';
  static readonly HeroSpiritDrawWin = 'adventure/prefabs/herospirit/heroSpiritDrawcardWin';
  static readonly HeroSpiritInfoWin = 'adventure/prefabs/herospirit/heroSpiritInfoWin';

  /**
   * A third root, `workshop`, with its windows directly under its `prefabs` folder, without a
   * `win` level.
   */
  static readonly WorkshopWin = 'workshop/prefabs/workshopWin';
  static readonly HeroDesign = 'workshop/prefabs/heroDesignWin';
  static readonly AddEca = 'workshop/prefabs/addEcaWin';
  static readonly SelectParam = 'workshop/prefabs/selectParamWin';
  static readonly HeroDesignInfo = 'workshop/prefabs/heroDesignInfoWin';
  static readonly HeroVote = 'workshop/prefabs/heroVoteWin';
  static readonly HeroVotingInfo = 'workshop/prefabs/heroVotingInfoWin';
  static readonly VoteScore = 'workshop/prefabs/voteScoreWin';
  static readonly SelectMode = 'workshop/prefabs/selectModeWin';
  /**
   * A window added to the class raises the test's count of 157, and also the 159 if its path is
   * new. Until its prefab exists, `unbuiltWindows` lists it.
   */
  static readonly workhelpWin = 'workshop/prefabs/workhelpWin';
}

/** Windows that have no name in the registry. */
export const UNNAMED_WINDOWS = {
  confirm: 'prefabs/win/confirmWin',
  privacy: 'prefabs/win/login/privacysWin',
  camp: 'prefabs/win/battle/campWin',
  campZszb: 'prefabs/win/battle/campZszbWin',
} as const;
