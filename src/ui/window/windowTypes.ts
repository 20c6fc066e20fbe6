/*
 * Ties window paths to window classes for the compiler alone: each import is type-only and
 * vanishes at run time, so the table loads no window and adds no import cycle. A path given to
 * `WindowStack.showWin`, `showWinInQueue` or `getWin` is looked up through `WindowAt`, which
 * yields the class here or falls back to `BaseWindow`. `ArgumentsOf` then takes the parameters of
 * that class's `show` and reshapes them with `Spread` into the loose arguments an opener writes.
 * Nothing compares an entry with the component in the prefab, so a wrong class still compiles and
 * gives callers a wrong type.
 */
import type { BagWin } from '#src/windows/bag/bagWin.ts';
import type { ItemInfoWin } from '#src/windows/bag/itemInfoWin.ts';
import type { ItemUseWin } from '#src/windows/bag/itemUseWin.ts';
import type { BattlingInfoWin } from '#src/windows/battlewin/battlingInfoWin.ts';
import type { BossInfoWin } from '#src/windows/battlewin/bossInfoWin.ts';
import type { BossStudyWin } from '#src/windows/battlewin/bossStudyWin.ts';
import type { CampWin } from '#src/windows/battlewin/campWin.ts';
import type { CampZszbWin } from '#src/windows/battlewin/campZszbWin.ts';
import type { DuelCardWin } from '#src/windows/battlewin/duelCardWin.ts';
import type { FigureInfoWin } from '#src/windows/battlewin/figureInfoWin.ts';
import type { GameResultWin } from '#src/windows/battlewin/gameResultWin.ts';
import type { HandcardInfoWin } from '#src/windows/battlewin/handcardInfoWin.ts';
import type { MvpWin } from '#src/windows/battlewin/mvpWin.ts';
import type { RoleInfoWin } from '#src/windows/battlewin/roleInfoWin.ts';
import type { SelectCardWindow } from '#src/windows/battlewin/selectCardWindow.ts';
import type { SelectHeroWin } from '#src/windows/battlewin/selectHeroWin.ts';
import type { SelectHeroWin2v2 } from '#src/windows/battlewin/selectHeroWin2v2.ts';
import type { SelectHeroWinBest1v1 } from '#src/windows/battlewin/selectHeroWinBest1v1.ts';
import type { SelectHeroWinBest2v2 } from '#src/windows/battlewin/selectHeroWinBest2v2.ts';
import type { SelectSuitWin } from '#src/windows/battlewin/selectSuitWin.ts';
import type { CardInfoWin } from '#src/windows/cards/cardInfoWin.ts';
import type { PubcardWin } from '#src/windows/cards/pubcardWin.ts';
import type { BuildCardDetailWin } from '#src/windows/collection/buildCardDetailWin.ts';
import type { HeroAnimateWin } from '#src/windows/collection/heroAnimateWin.ts';
import type { HeroDetailWin } from '#src/windows/collection/heroDetailWin.ts';
import type { HeroFullSkinWin } from '#src/windows/collection/heroFullSkinWin.ts';
import type { MainWin } from '#src/windows/collection/mainWin.ts';
import type { SkinDetaiWin } from '#src/windows/collection/skinDetaiWin.ts';
import type { BuildRecommendWin } from '#src/windows/deck/buildRecommendWin.ts';
import type { BuildWin } from '#src/windows/deck/buildWin.ts';
import type { DeckModifyNameWin } from '#src/windows/deck/deckModifyNameWin.ts';
import type { EditBuildWin } from '#src/windows/deck/editBuildWin.ts';
import type { SelectBuildWin } from '#src/windows/deck/selectBuildWin.ts';
import type { LadderHeroWin } from '#src/windows/ladder/ladderHeroWin.ts';
import type { LadderInviteWin } from '#src/windows/ladder/ladderInviteWin.ts';
import type { LadderUpgradeWin } from '#src/windows/ladder/ladderUpgradeWin.ts';
import type { LadderWin } from '#src/windows/ladder/ladderWin.ts';
import type { MatchReadyWin } from '#src/windows/ladder/matchReadyWin.ts';
import type { MatchStartInfoWin } from '#src/windows/ladder/matchStartInfoWin.ts';
import type { ModeSelectWin } from '#src/windows/ladder/modeSelectWin.ts';
import type { AuthLoginWin } from '#src/windows/login/authLoginWin.ts';
import type { LoginHomeWin } from '#src/windows/login/loginHomeWin.ts';
import type { PhoneLoginWin } from '#src/windows/login/phoneLoginWin.ts';
import type { PrivacyWin } from '#src/windows/login/privacyWin.ts';
import type { LevelOpenFuncWin } from '#src/windows/profile/levelOpenFuncWin.ts';
import type { LevelUpgradeWin } from '#src/windows/profile/levelUpgradeWin.ts';
import type { RechargeChannelWin } from '#src/windows/recharge/rechargeChannelWin.ts';
import type { RechargeWin } from '#src/windows/recharge/rechargeWin.ts';
import type { VipGuildView } from '#src/windows/recharge/vipGuildView.ts';
import type { VipUpgradeWin } from '#src/windows/recharge/vipUpgradeWin.ts';
import type { DrawCardWin } from '#src/windows/recruit/drawCardWin.ts';
import type { RecruitCardWin } from '#src/windows/recruit/recruitCardWin.ts';
import type { RecruitWin } from '#src/windows/recruit/recruitWin.ts';
import type { ChestWin } from '#src/windows/reward/chestWin.ts';
import type { GetItemWin } from '#src/windows/reward/getItemWin.ts';
import type { NewGetWin } from '#src/windows/reward/newGetWin.ts';
import type { GameSettingWin } from '#src/windows/setting/gameSettingWin.ts';
import type { ShopItemPackWin } from '#src/windows/shop/itemPackWin.ts';
import type { QuickBuyWin } from '#src/windows/shop/quickBuyWin.ts';
import type { ShopWin } from '#src/windows/shop/shopWin.ts';
import type { ZslWin } from '#src/windows/shop/zslWin.ts';
import type { CreateTableWin } from '#src/windows/table/createTableWin.ts';
import type { TableBeInviteWin } from '#src/windows/table/tableBeInviteWin.ts';
import type { TableSearchWin } from '#src/windows/table/tableSearchWin.ts';
import type { TableSettingWin } from '#src/windows/table/tableSettingWin.ts';
import type { TableWin } from '#src/windows/table/tableWin.ts';
import type { GuidePromptWin } from '../guide/guidePromptWin.ts';
import type { HeroInfoWin } from '../heroes/heroInfoWin.ts';
import type { BaseWindow } from './baseWindow.ts';
import type { ConfirmWin } from './confirmWin.ts';
import type { UNNAMED_WINDOWS, WindowPaths } from './windowPaths.ts';

/**
 * The class of each built window by its path, so that the compiler checks what is handed to its `show`.
 * A window is one line, `[WindowPaths.BAG]: BagWin;`, with both names imported by `import type`.
 */
export type WindowTypes = {
  /**
   * A computed key in a type must have a literal type, so these constants have to keep their exact
   * string types. If one were widened to `string`, the compiler would refuse its line here.
   */
  [UNNAMED_WINDOWS.confirm]: ConfirmWin;
  [UNNAMED_WINDOWS.privacy]: PrivacyWin;
  [UNNAMED_WINDOWS.camp]: CampWin;
  [UNNAMED_WINDOWS.campZszb]: CampZszbWin;
  [WindowPaths.homeWin]: LoginHomeWin;
  [WindowPaths.LoginPhoneWin]: PhoneLoginWin;
  [WindowPaths.authenWin]: AuthLoginWin;
  [WindowPaths.SETTING]: GameSettingWin;
  [WindowPaths.LADDERINVITEWIN]: LadderInviteWin;
  [WindowPaths.TABLE]: TableWin;
  [WindowPaths.CREATE_TABLE]: CreateTableWin;
  [WindowPaths.TALBESEARCH]: TableSearchWin;
  [WindowPaths.TALBESETTING]: TableSettingWin;
  [WindowPaths.TALBEBEINVITE]: TableBeInviteWin;
  /**
   * The lookup needs the literal path. A call with `WindowPaths.BAG` is checked against
   * `BagWin.show`, but the same path held in a variable of type `string` matches no key, and the
   * call is checked against `BaseWindow.show` instead.
   */
  [WindowPaths.BAG]: BagWin;
  [WindowPaths.SHOP]: ShopWin;
  [WindowPaths.levelUpgradeWin]: LevelUpgradeWin;
  [WindowPaths.levelFuncOpenWin]: LevelOpenFuncWin;
  [WindowPaths.CARDINFO]: CardInfoWin;
  [WindowPaths.PUBCARD_WIN]: PubcardWin;
  /**
   * `ActFirstChargeItem.cardInfo` opens this one with a single id after the flag. That id is
   * checked against the first parameter of `HeroInfoWin.show`, so an incompatible change there
   * shows up as a compile error at the call.
   */
  [WindowPaths.HEROINFO]: HeroInfoWin;
  [WindowPaths.SELECTHEROWIN]: SelectHeroWin;
  [WindowPaths.ILLUSTRATEDBOOK]: MainWin;
  [WindowPaths.SELECTHEROWIN2V2]: SelectHeroWin2v2;
  [WindowPaths.BuildDetail]: BuildCardDetailWin;
  [WindowPaths.HeroDetail]: HeroDetailWin;
  [WindowPaths.SkinDetail]: SkinDetaiWin;
  [WindowPaths.HEROFULLSKIN]: HeroFullSkinWin;
  /**
   * The key says 1V1 without "Best", yet the class is the `Best1v1` one. For 2V2 there are two
   * keys with a class each, so don't pair keys and classes by analogy.
   */
  [WindowPaths.SELECTHEROWIN1V1]: SelectHeroWinBest1v1;
  [WindowPaths.SELECTHEROWINBest2V2]: SelectHeroWinBest2v2;
  [WindowPaths.BUILDWIN]: BuildWin;
  [WindowPaths.EditBuildWin]: EditBuildWin;
  [WindowPaths.BuildRecommend]: BuildRecommendWin;
  [WindowPaths.DeckModifyNameWin]: DeckModifyNameWin;
  [WindowPaths.SELECT_BUILD]: SelectBuildWin;
  [WindowPaths.MODESELECTWIN]: ModeSelectWin;
  [WindowPaths.LADDERWIN]: LadderWin;
  [WindowPaths.LADDERUPGRADE]: LadderUpgradeWin;
  [WindowPaths.LadderHeroWin]: LadderHeroWin;
  [WindowPaths.MatchReadyWin]: MatchReadyWin;
  [WindowPaths.MatchStartInfoWin]: MatchStartInfoWin;
  [WindowPaths.BOSSINFOWin]: BossInfoWin;
  [WindowPaths.BossStudy]: BossStudyWin;
  [WindowPaths.MVP_WIN]: MvpWin;
  [WindowPaths.HANDCARDINFOWIN]: HandcardInfoWin;
  [WindowPaths.FIGUREINFOWIN]: FigureInfoWin;
  [WindowPaths.Battle_selectCardWin]: SelectCardWindow;
  [WindowPaths.SelectSuitWin]: SelectSuitWin;
  [WindowPaths.duelCardWin]: DuelCardWin;
  [WindowPaths.ROLEINFOWIN]: RoleInfoWin;
  [WindowPaths.BattlingInfoWin]: BattlingInfoWin;
  [WindowPaths.GUIDEPROMPTWIN]: GuidePromptWin;
  [WindowPaths.GAME_RESULT]: GameResultWin;
  [WindowPaths.GET_ITEM]: GetItemWin;
  /**
   * This path also steers the queue: while such a window is the last one stacked, closing another
   * window leaves queued requests waiting. Closing it lets the queue move on, unless a
   * `GET_DRAWITEM` window is still open.
   */
  [WindowPaths.NEWGET]: NewGetWin;
  [WindowPaths.ChestPreviewWin]: ChestWin;
  [WindowPaths.USE_ITEM]: ItemUseWin;
  [WindowPaths.ItemInfoWin]: ItemInfoWin;
  /**
   * Although named a view, the class is held to the same demand as the others: `ArgumentsOf` reads
   * the parameters of its `show`, so it must have that method.
   */
  [WindowPaths.vipGuildView]: VipGuildView;
  [WindowPaths.vipUpgradeWin]: VipUpgradeWin;
  [WindowPaths.HeroAnimateWin]: HeroAnimateWin;
  /**
   * `ActFirstChargeWin.gotoReCharge` opens this path with a flag and no arguments, which compiles
   * only while the argument list derived from `RechargeWin.show` may be empty.
   */
  [WindowPaths.RECHARGE]: RechargeWin;
  [WindowPaths.rechargeChannelWin]: RechargeChannelWin;
  [WindowPaths.QUICKBUY]: QuickBuyWin;
  [WindowPaths.ITEMPACK]: ShopItemPackWin;
  [WindowPaths.ZSLWin]: ZslWin;
  [WindowPaths.RECRUIT]: RecruitWin;
  /**
   * Unlike `NEWGET`, this one holds back the queue from anywhere in the stack, not just from the
   * top, because `hasDrawWin` searches all open windows.
   */
  [WindowPaths.GET_DRAWITEM]: DrawCardWin;
  [WindowPaths.DRAWCARDPREVIEW]: RecruitCardWin;
};

/** The window behind a path. */
export type WindowAt<Path> = Path extends keyof WindowTypes ? WindowTypes[Path] : BaseWindow;

/** What its opener hands over. All after the fourth reaches `show` as one list. */
export type ArgumentsOf<Path> = Spread<Parameters<WindowAt<Path>['show']>>;

/**
 * Undoes the packing in `WindowStack.open`, which passes four single arguments and then
 * `args.slice(4)` as a list. Five required parameters, `(a, b, c, d, more: string[])`, become `[a,
 * b, c, d, ...string[]]`, so an opener writing six values gives `show` the last two as one array.
 * An optional parameter fails that first test; `Required` drops the question marks just for
 * matching, and the second to fourth then become optional together while the first stays required.
 * Lists that fit neither shape, such as `(id: number)`, pass unchanged. A fifth parameter must be
 * an array type to be spread.
 */
type Spread<Args extends unknown[]> = Args extends [infer A, infer B, infer C, infer D, infer More extends unknown[]]
  ? [A, B, C, D, ...More]
  : Required<Args> extends [unknown, unknown, unknown, unknown, infer More extends unknown[]]
    ? [Args[0], Args[1]?, Args[2]?, Args[3]?, ...Partial<More>]
    : Args;
