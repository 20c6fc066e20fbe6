/*
 * Shows a small card about one player, with buttons to befriend, block, chat or open the profile.
 * The own card is filled at once from the local stores; for another player the card goes blank,
 * subscribes, sends a request and is filled when the matching answer comes. Both ways end in
 * `fill`, which takes the same message type. The id given to `show` is the shared state: answers
 * are checked against it and the buttons act on it. Hiding the card ends its subscriptions.
 */
import { assets, type Label, type Node, parseColor, type Sprite } from '#engine';
import { type cmsg, gameconf, gamedef, ProtoBufId } from '#proto';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { EfeMgr } from '../runtime/efeMgr.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { playLoop } from '../runtime/spines.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { TipView } from '../window/tipView.ts';
import { WinMgr } from '../window/winMgr.ts';
import type { UserHeadComp } from './userHeadComp.ts';

const { LT1V1, LT2V2 } = gameconf.LadderType;
const { USER_GAME_STATUS_OFFLINE, USER_GAME_STATUS_FREE } = gamedef.UserGameStatus;
const { USER_GAME_STATUS_IN_TABLE, USER_GAME_STATUS_IN_GAME } = gamedef.UserGameStatus;

const TITLE_EFFECT_SCALE = 0.35;

const picture = (path: string) => assets.get(path, 'picture');

/** The player as others are told of him. */
function ownInfo(): gamedef.UserSimpleInfo {
  const { heroData, skinData, buildCardData, ladderData, vipData } = UserDataMgr;
  const user = GameCore.myUserData?.baseInfo;
  // Shaped like the server's answer so that `fill` needs no second way. The title is stored as a
  // bare id and has to be wrapped in `show_title`. A ladder without data for the current season is
  // left out of the list, and `showRank` then draws its empty pictures.
  return gamedef.UserSimpleInfo.create({
    ...user,
    show_title: { id: user?.title_id },
    vip_level: vipData.vipInfo?.level,
    is_vip_active: vipData.isActiveVip,
    ladder_info: [LT1V1, LT2V2].flatMap((type) => ladderData.getLadderDataCurrentSeason(type) ?? []),
    hero_count: heroData.heroCount,
    skin_count: skinData.skinCount,
    build_card_count: buildCardData.buildCardCount,
  });
}

/** The card that tells of a player, given by his id. That of another player is blank until the server has answered. */
export class UserSimpleInfoView extends TipView<number> {
  bg!: RuntimeImg;
  vipBg!: RuntimeSpine;
  /** Holds all that tells of the player. */
  details!: Node;
  userHead!: UserHeadComp;
  userNameLabel!: Label;
  levelLabel!: Label;
  statuLabel!: Label;
  vipLv!: RuntimeImg;
  /** Also holds a title that is an effect. */
  titleSp!: Sprite;
  heroCountLabel!: Label;
  skinCountLabel!: Label;
  cardCountLabel!: Label;
  ladder1Sp!: Sprite;
  ladder1NameIcon!: Sprite;
  ladder2Sp!: Sprite;
  ladder2NameIcon!: Sprite;
  btnAdd!: Node;
  btnDelete!: Node;
  icon_chat!: Node;

  private _userId = 0;
  private readonly friendRequest = new OneRequest(ProtoBufId.CMSG_CRESPFRIENDREQUEST);

  /**
   * False as long as the own data isn't loaded, since an undefined id equals no number.
   */
  private get isOwn(): boolean {
    return this._userId === GameCore.myUserData?.userId;
  }

  /**
   * Subscribing comes before the request, so that no answer can be missed. The own card returns
   * early and has no subscriptions.
   */
  show(userId: number) {
    this._userId = userId;
    this.icon_chat.active = GameCore.isNative;
    this.showFriendButtons();
    if (this.isOwn) return this.fill(ownInfo(), USER_GAME_STATUS_FREE);

    // The labels may still hold the player shown before, so they stay hidden until `fill` turns
    // them on again. The ground goes back to that of level 0 for the same reason.
    this.details.active = false;
    this.showGround(0);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSERSIMPLEINFO, this.onSimpleInfo, this);
    this.awaitBlacklistAnswer();
    WebSocketMgr.instance.ReqUserSimpleInfo(userId);
  }

  /**
   * Drops the subscriptions to both answers at once. Whoever still needs an answer after hiding
   * the card must subscribe again, as the blacklist button does.
   */
  override onDisable() {
    SocialDataMgr.instance.removeAddedFriend(this._userId);
    WebSocketMgr.instance.removeAll(this);
  }

  // ---- buttons ----

  onClickAddFriend() {
    this.friendRequest.send(() => WebSocketMgr.instance.ReqFriendAdd(this._userId));
  }
  onClickDeleteFriend() {
    TipsMgr.hideTip();
    ViewUtil.showRemoveFriendConfirm(this._userId);
  }
  onClickBlackAdd() {
    TipsMgr.hideTip();
    // Hiding has ended the card's subscriptions, but this answer is still its own to tell.
    ViewUtil.showAddBlackConfirm(this._userId, this, () => this.awaitBlacklistAnswer());
  }
  onClickChat() {
    TipsMgr.hideTip();
    ViewUtil.showPrivateChatWin(this._userId);
  }
  /**
   * `makeWay` has to run before `showWin`, as it clears the open windows and would take the
   * profile with them.
   */
  showUserInfo() {
    TipsMgr.hideTip();
    ViewUtil.makeWay();
    WinMgr.showWin(WinMgr.USER, WinMgr.Hide, this._userId);
  }

  // ---- answers ----

  private onSimpleInfo({ info, user_status = USER_GAME_STATUS_OFFLINE }: cmsg.CRespUserSimpleInfo) {
    // An answer for a player whose card was open before can come late; it is dropped, as is one
    // without `info`.
    if (info?.user_id !== this._userId) return;
    // A status missing from the answer counts as offline.
    this.fill(info, user_status);
    this.showFriendButtons();
  }
  private awaitBlacklistAnswer() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDBLACKLISTADD, this.onBlacklistAnswer, this);
  }
  private onBlacklistAnswer({ error_code }: cmsg.CRespFriendBlacklistAdd) {
    // Unsubscribes whatever the result, so that one subscription tells of one answer. An answer
    // with an error code ends the wait without a toast.
    WebSocketMgr.instance.off(ProtoBufId.CMSG_CRESPFRIENDBLACKLISTADD, this.onBlacklistAnswer, this);
    if (!error_code) GameCore.addActionInfo(words_ch.social_blackAdd);
  }

  // ---- what it shows ----

  private fill(info: gamedef.UserSimpleInfo, status: gamedef.UserGameStatus) {
    const { level = 0, gender = 0, vip_level = 0, is_vip_active = false } = info;
    this.details.active = true;
    this.userHead.headId = info.avatar_data?.head_item_id;
    this.userHead.borderId = info.avatar_data?.head_border_item_id;
    this.levelLabel.text = String(level);
    this.userNameLabel.text = info.nickname;
    // A gender without a colour of its own gets that of gender 0.
    this.userNameLabel.color = styleOf('color_gender_', gender) ?? GameStyles.color_gender_0;
    this.showStatus(status);
    this.showTitle(info.show_title?.id);
    this.heroCountLabel.text = String(info.hero_count);
    this.skinCountLabel.text = String(info.skin_count);
    this.cardCountLabel.text = String(info.build_card_count);
    showRank(info, LT1V1, this.ladder1Sp, this.ladder1NameIcon);
    showRank(info, LT2V2, this.ladder2Sp, this.ladder2NameIcon);
    this.vipLv.load(`vip/viplv/V${vip_level}`);
    // The badge keeps its level and turns grey when VIP has run out, while the ground falls back
    // to level 0. Level 12 without active VIP thus shows a grey V12 on the plain ground.
    this.vipLv.gray = !is_vip_active;
    this.showGround(is_vip_active ? vip_level : 0);
  }

  /**
   * Called by `show` and again after the answer, since the friendship may have changed in between.
   * The add button needs a player who is neither oneself nor a friend.
   */
  private showFriendButtons() {
    const isFriend = SocialDataMgr.instance.isFriend(this._userId);
    this.btnAdd.active = !this.isOwn && !isFriend;
    this.btnDelete.active = isFriend;
  }

  private showStatus(status: gamedef.UserGameStatus) {
    // In a game shares the words of at a table, but the colour below is still looked up by the
    // real status.
    const shown = status === USER_GAME_STATUS_IN_GAME ? USER_GAME_STATUS_IN_TABLE : status;
    this.statuLabel.text = findWord(`user_statu_${shown}`);
    this.statuLabel.color = parseColor(styleOf('hex_user_statu_', status) ?? '') ?? GameStyles.text_gray;
  }

  /** The own title is always a still picture. */
  private showTitle(titleId = 0) {
    const effect = this.isOwn ? undefined : UserDataMgr.vipData.getEffPath(titleId);
    // An effect hangs as a child of the title's node. Without this the effect of the last title
    // would go on playing over the new one.
    this.titleSp.node.destroyChildren();
    if (effect) {
      // Takes away the still picture, which would otherwise show along with the effect.
      this.titleSp.picture = undefined;
      EfeMgr.playRuntimeSpine(this.titleSp.node, effect.path, true, TITLE_EFFECT_SCALE);
    } else this.titleSp.picture = titleId ? GameCore.getTitleIcon(titleId) : picture('base/userinfo/bg_zanwuchenghao');
  }

  private showGround(activeVipLevel: number) {
    const ornament = UserDataMgr.vipData.getUserTipsBgByVipLevel(activeVipLevel);
    // Stops the loop of the level shown before, which would otherwise run on over a still ground.
    this.vipBg.stop();
    // An animated ornament comes first, then the still picture of the ornament, then the plain
    // card for a level without one.
    if (ornament?.effPath) playLoop(this.vipBg, ornament.effPath);
    else this.bg.load(ornament ? ViewUtil.getUserTipBg(ornament.id) : 'popup/bg_userinfo_card');
  }
}

/**
 * Draws one ladder's emblem and name. A missing entry and a rank that the table lacks both give
 * the empty pictures, so nothing of the last player is left. Rank 21 takes its emblem from
 * `MainRank` 6, but its name picture from the rank itself, `rank_21`.
 */
function showRank({ ladder_info }: gamedef.UserSimpleInfo, type: gameconf.LadderType, emblem: Sprite, name: Sprite) {
  const ladder = ladder_info.find(({ ladder_type }) => ladder_type === type);
  const rank = ladder && ModeDataMgr.getLadderScoreByRank(ladder.rank);
  emblem.picture = rank ? GameCore.getRankIcon(rank.MainRank) : picture('base/userinfo/bg_zanwuduanwei');
  name.picture = picture(rank ? `popup/ladder/rank_${rank.Rank}` : 'base/userinfo/rank_0');
}
