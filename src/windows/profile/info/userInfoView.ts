/*
 * Shows the profile page of a player: identity, results by ladder and rule, collection counts, and
 * the shown deck before its hero. Setting detailData stores the record, lets updateView fill the
 * parts from it and then fades them in. The same page serves the player himself and others; isOwn
 * decides on the deck button, the VIP badge and whether deck changes are followed. The deck has
 * state of its own, an open flag and the running motions, which updateSkinView and
 * buildCardBtnClick both reset before they move cards again.
 */
import { assets, type Label, type Node, type RichText, type Sprite, type Tween } from '#engine';
import { gameconf, type gamedef, ProtoBufId } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { layCards } from '#src/ui/cards/cardRow.ts';
import { showVipPage } from '#src/ui/goods/offerRecharge.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { type PlayerDetail, ProfilePage } from '../profileTab.ts';
import { COLLECTION_TIPS, type Collection, collectionLines } from './collectionTips.ts';
import { CARD, closeFan, dealCards, openFan, setReadable, stackCards } from './deckFan.ts';
import { gamesText, rateText } from './results.ts';

const { LT1V1, LT2V2 } = gameconf.LadderType;
const { GRTNew1v1, GRT2v2, GRTFactionBattle, GRTZhuShenZhengBa } = gameconf.GameRuleType;

/**
 * Width of the full experience bar, to which showIdentity scales: 50 of 200 points give 268 * 50 /
 * 200 = 67.
 */
const progressWidth = 268;
/**
 * How long the fan button stays hidden after a tap. Opening n cards takes 0.1 * (n - 1) + 0.2
 * seconds, so seven are just done after 0.8. With more cards a tap can come during the motion,
 * which buildCardBtnClick allows for by stopping the fan first.
 */
const SECONDS_WITHOUT_BUTTON = 0.8;
/** The parts of the column come one after the other, as painting them all takes longer than a frame. */
const ENTRANCE = { part: 0.03, fade: 0.15 };

/** Who a player is, how he plays and what he has, before the hero of the deck that he shows. */
export class UserInfoView extends ProfilePage {
  skinImg!: RuntimeImg;
  skinMask!: RuntimeImg;
  /** Holds all that is told of the player. */
  column!: Node;
  userHead!: UserHeadComp;
  /** Leads to them: over the player's own head. */
  newLooks!: Node;
  heroCountLabel!: Label;
  skinCountLabel!: Label;
  buildCardCountLabel!: Label;
  uidLabel!: Label;
  levelLabel!: Label;
  nicknameLabel!: Label;
  expLabel!: RichText;
  expProgress!: Node;
  titleIcon!: RuntimeNode;
  vipLv!: RuntimeImg;
  vipEffUserBg!: RuntimeSpine;

  ladder1ScoreIcon!: RuntimeImg;
  ladder1ScoreLabel!: Label;
  ladder1CountLabel!: Label;
  ladder1WinRateLabel!: Label;
  ladder2ScoreIcon!: RuntimeImg;
  ladder2ScoreLabel!: Label;
  ladder2CountLabel!: Label;
  ladder2WinRateLabel!: Label;
  /** Of the arena only the most wins are told. */
  ladder3ScoreLabel!: Label;

  game1v1CountLabel!: Label;
  game1v1RateLabel!: Label;
  game2v2CountLabel!: Label;
  game2v2WinRateLabel!: Label;
  shiliCountLabel!: Label;
  shiliWinRateLabel!: Label;
  gameShenfenCountLabel!: Label;
  gameShenfenWinRateLabel!: Label;

  /** Holds the cards of the shown deck. */
  buildCardsNode!: Node;
  buildCardbtnIcon!: Sprite;
  /** The button that opens and closes the deck. */
  fanButton!: Node;
  setDeckNode!: Node;

  countTipsNode!: Node;
  tipsTitle!: Label;
  tipsContent!: RichText;

  /**
   * Undefined until detailData is set; updateView and showCollection do nothing before that.
   */
  private _userDetailData: PlayerDetail | undefined;
  private _buildCardIsOpen = false;
  /**
   * The cards dealt last, as text. An update with the same deck finds it equal and leaves out the
   * dealing, so the cards don't vanish and reappear.
   */
  private dealt = '';
  /**
   * The motions of the last opening or closing, two for each card: one for its place, one for its
   * angle.
   */
  private _tweens: Tween<object>[] = [];
  private _tipTween: Tween<object> | undefined;

  override set detailData(detail: PlayerDetail) {
    // The record has to be stored before updateView, which reads it through info and isOwn. The
    // fade belongs to this setter alone, so later calls of updateView change the texts without
    // repeating the entrance. Part 3 starts after 0.03 * 3 = 0.09 seconds.
    this._userDetailData = detail;
    this.updateView();
    for (const [i, part] of this.column.children.entries()) ViewUtil.fadeIn(part, ENTRANCE.part * i, ENTRANCE.fade);
  }

  private get info(): gamedef.UserInfoForClient | undefined {
    return this._userDetailData?.info;
  }
  private get isOwn(): boolean {
    return this.info?.user_id === GameCore.myUserData?.userId;
  }

  override onLoad() {
    this.buildCardsNode.setScale(ViewUtil.convertionNotchScreen(1, 0.7));
    // On its way down, so that a tip which this very touch opens stays.
    this.node.on('touchEnd', this.hideTips, this, true);
  }
  override start() {
    // The handler takes the deck from the held record, not from the message. As isOwn is read just
    // once here, the detail must be set by then, or the page won't follow the player's own deck
    // changes.
    if (this.isOwn) WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSETSHOWDECK, this.updateSkinView, this);
    this.showVipGround();
  }

  /** Another title may have been put on in its tab. */
  override refresh() {
    this.updateTitleIcon();
  }
  override updateView() {
    const detail = this._userDetailData;
    if (!detail) return;
    this.setDeckNode.active = this.newLooks.active = this.isOwn;
    // The first entry of each collection is the number shown; an empty collection counts as 0.
    this.heroCountLabel.text = String(detail.hero_collection[0] ?? 0);
    this.skinCountLabel.text = String(detail.skin_collection[0] ?? 0);
    this.buildCardCountLabel.text = String(detail.build_card_collection[0] ?? 0);
    this.showIdentity();
    this.showLadders(detail);
    this.showRules(detail);
    this.updateTitleIcon();
    this.updateSkinView();
    this.showVipBadge();
  }

  // ---- the player ----

  private showIdentity() {
    const { info } = this;
    if (!info) return;
    this.uidLabel.text = `ID:${info.user_id}`;
    this.levelLabel.text = String(info.level);
    this.nicknameLabel.text = info.nickname;
    this.userHead.headId = info.avatar_data?.head_item_id;
    this.userHead.borderId = info.avatar_data?.head_border_item_id;
    const { exp, expTotal } = UserConfMgr.getExpNextLevel(info.level, info.exp);
    this.expLabel.text = StringUtils.Format(words_ch.exp_label, exp, expTotal);
    // Without a total there is nothing to divide by, so the bar is empty. Otherwise the width is
    // cut to whole units.
    this.expProgress.width = expTotal ? Math.trunc((progressWidth * exp) / expTotal) : 0;
  }
  updateTitleIcon() {
    const title = this.info?.title_id ?? 0;
    // A title id of 0 means that none is worn. The icon is hidden then, as it may still show the
    // title of an earlier call.
    this.titleIcon.node.active = !!title;
    if (title) this.titleIcon.showVipEff(title, gameconf.ItemType.ITTitle);
  }
  showLevelWin() {
    if (this.isOwn) WinMgr.showWin(WinMgr.USERLEVELWIN, WinMgr.None);
  }

  private showVipBadge() {
    this.vipLv.node.active = this.isOwn;
    // The badge is drawn from the player's own VIP store, so it can't stand for anybody else. A
    // level whose VIP isn't active is still shown, but gray.
    if (!this.isOwn) return;
    this.vipLv.load(`vip/viplv/V${UserDataMgr.vipData.level}`);
    this.vipLv.gray = !UserDataMgr.vipData.isActiveVip;
  }
  showVip() {
    showVipPage();
  }
  private showVipGround() {
    const { vipData } = UserDataMgr;
    // For the player himself the VIP store counts, for others what came with their record. Without
    // active VIP, or without an effect for the level, path is falsy and the ground stays hidden.
    const isActive = this.isOwn ? vipData.isActiveVip : this.info?.is_vip_active;
    const level = this.isOwn ? vipData.level : (this.info?.vip_level ?? 0);
    const path = isActive && vipData.getPostCardItemInfo(level)?.effPath;
    this.vipEffUserBg.node.active = !!path;
    if (path) playLoop(this.vipEffUserBg, path);
  }

  // ---- his games ----

  private showLadders({ ladder_datas, arena_info }: PlayerDetail) {
    // The const pairs keep row as the literal 1 or 2, so that the compiler can check the field
    // names put together below. Renaming one of the ladder fields therefore breaks this loop
    // visibly.
    for (const [row, type] of [[1, LT1V1] as const, [2, LT2V2] as const]) {
      // The filter makes a new array, so sorting it leaves the order in the detail untouched. The
      // highest season_id wins: of seasons 3, 5 and 4 the fifth is shown.
      const seasons = ladder_datas.filter((ladder) => ladder.ladder_type === type);
      const record = seasons.sort((a, b) => b.season_id - a.season_id)[0];
      // A season without a game has no rank: it gets the icon ladder_0 and the text for no score,
      // like a missing record.
      const rank = record?.total_count ? ModeDataMgr.getLadderScoreByRank(record.rank) : undefined;
      this[`ladder${row}ScoreIcon`].load(`laddericon/ladder_${rank?.MainRank ?? 0}`);
      this[`ladder${row}ScoreLabel`].text = rank?.MainRankName ?? words_ch.userinfo_noscore;
      this[`ladder${row}ScoreLabel`].color = record ? GameStyles.color_yellow : GameStyles.color_blue2;
      this[`ladder${row}CountLabel`].text = gamesText(record);
      this[`ladder${row}WinRateLabel`].text = rateText(record);
    }
    const [arena] = arena_info;
    this.ladder3ScoreLabel.text = arena ? words_ch.userinfo_jjc_win + arena.win_count : words_ch.userinfo_jjcnoscore;
  }

  private showRules({ game_result_data }: PlayerDetail) {
    const rows = [
      [GRTNew1v1, this.game1v1CountLabel, this.game1v1RateLabel],
      [GRT2v2, this.game2v2CountLabel, this.game2v2WinRateLabel],
      [GRTFactionBattle, this.shiliCountLabel, this.shiliWinRateLabel],
      [GRTZhuShenZhengBa, this.gameShenfenCountLabel, this.gameShenfenWinRateLabel],
    ] as const;
    for (const [rule, count, rate] of rows) {
      // A rule that was not played may have no record; the texts then say 0 games and a rate of 0.
      // With 3 wins in 8 games the rate reads 37.5.
      const results = game_result_data?.rule_record[rule];
      count.text = gamesText(results);
      rate.text = rateText(results);
    }
  }

  // ---- his collections ----

  showCollection(_button: unknown, collection: Collection) {
    if (!this._userDetailData) return;
    const { x, title } = COLLECTION_TIPS[collection];
    // The fade of the tip opened before must end first, or two fades would work on the opacity of
    // one node.
    this._tipTween?.stop();
    this.tipsTitle.text = title;
    this.tipsContent.text = collectionLines(this._userDetailData, collection);
    this.countTipsNode.x = x;
    this.countTipsNode.active = true;
    this._tipTween = ViewUtil.fadeIn(this.countTipsNode, 0, 0.3);
  }
  hideTips() {
    this._tipTween?.stop();
    this.countTipsNode.active = false;
  }

  // ---- the deck that he shows ----

  updateSkinView() {
    // Brings the deck back to its closed state from whatever it was doing. The fan is stopped
    // before the cards are laid anew, else its motions would pull them from their places in the
    // stack.
    const shown = this.info?.show_deck_data;
    this.stopFan();
    this.setOpen(false);
    this.buildCardsNode.active = this.fanButton.active = !!shown;
    // Beginners have no deck to show, but wear the head of their hero.
    const hero = shown?.hero ?? HeroDataMgr.getHeroIdByHeadId(this.info?.avatar_data?.head_item_id ?? 0);
    // A missing skin, or the skin id 0, falls back to what the hero store gives for this hero.
    // Without any hero the picture stays as it was.
    if (hero) this.showHero(shown?.skin_id || UserDataMgr.heroData.getHeroSkinId(hero));
    if (!shown) return;
    const cards = layCards(this.buildCardsNode, shown.build_cards, CARD.height);
    stackCards(cards);
    const dealt = String(shown.build_cards);
    // Dealing hides each card and shows it later, so it comes after stacking and just for a deck
    // that differs from the last one. Other cards or another order both count as different, as the
    // text of the list changes.
    if (dealt !== this.dealt) dealCards(cards);
    this.dealt = dealt;
    for (const card of cards) setReadable(card, false);
  }
  private showHero(skin: number) {
    this.skinImg.loadFullSkinById(skin, true);
    // The offset is set even if the skin has none, because the node may still be shifted for the
    // skin before.
    this.skinImg.node.x = HeroDataMgr.getHeroSkinData(skin)?.offsetX ?? 0;
  }
  buildCardBtnClick() {
    AudioMgr.inst.playUIEffect('ui_sendcard');
    // A running fan is halted first, so that the new motions start from where the cards are now.
    // setOpen then turns the flag, and the choice between opening and closing below reads the new
    // value.
    this.stopFan();
    this.setOpen(!this._buildCardIsOpen);
    const cards = this.buildCardsNode.componentsBelow(BuildCardComp);
    this._tweens = this._buildCardIsOpen ? openFan(cards) : closeFan(cards);
    this.fanButton.active = false;
    this.scheduleOnce(this.showFanButton, SECONDS_WITHOUT_BUTTON);
  }
  clickSetDeck() {
    // Hands over the hero of the shown deck, or undefined if there is none.
    const hero = this.info?.show_deck_data?.hero;
    WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, undefined, true, hero);
  }

  private setOpen(isOpen: boolean) {
    this._buildCardIsOpen = isOpen;
    // The icon ends in 01 for an open deck and in 02 for a closed one.
    this.buildCardbtnIcon.picture = assets.get(`base/userinfo/bg_tishi_0${isOpen ? 1 : 2}`, 'picture');
  }
  private showFanButton() {
    // Asks for the deck again, as it may have gone while the button was hidden.
    this.fanButton.active = !!this.info?.show_deck_data;
  }
  private stopFan() {
    // splice(0) empties the list and returns what was in it, so a second call finds nothing left
    // to stop.
    for (const motion of this._tweens.splice(0)) motion.stop();
  }
}
