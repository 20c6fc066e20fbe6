/*
 * Fills a panel about the user behind a role and sends on what the player does about him. The path
 * starts in show, which stores the user id and sets the views from the message and the local
 * ladder, robot and friend data. The click handlers work on that stored id, so they need a show
 * with info first. The mute button keeps no flag of its own but reads its state back from
 * SocialDataMgr.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const MALE_COLOR = 0x49a7ff;
const OTHER_COLOR = 0xff53ac;
/** The mode in whose ladder the player's own rank is looked up. */
const RANKED_MODE = 2;
const ADD_FRIEND_PAUSE = 3;

/**
 * Gives undefined when the mode has no ladder type or the current season holds no data; show then
 * counts the rank as 0.
 */
function ownRank(): number | undefined {
  const ladderType = ModeDataMgr.getModeByid(RANKED_MODE)?.LadderType;
  return ladderType ? UserDataMgr.ladderData.getLadderDataCurrentSeason(ladderType)?.rank : undefined;
}

/** The player behind a role, and what can be done about him. */
export class BattlingPlayer extends Component {
  /** Holds all that tells of him. */
  details!: Node;
  /** Stands there instead when nothing is known. */
  hideUserInfo!: Node;
  userHeadComp!: UserHeadComp;
  nickName!: Label;
  rankImg!: Sprite;
  titleIcon!: Sprite;
  vip!: RuntimeImg;
  btnArea!: Node;
  addFriend!: CommonBtn;
  shildNode!: CommonBtn;

  private userId = 0;

  show(info: cmsg.CNotifyTableInfo_UserInfo | undefined) {
    this.details.active = !!info;
    this.hideUserInfo.active = !info;
    if (!info) return;
    const { user_id, avatar_data, show_title, vip_level } = info;
    // Decides where the rank comes from and hides the button area, as nobody befriends or mutes
    // himself.
    const isSelf = user_id === GameCore.myUserData?.userId;
    this.userId = user_id;
    this.nickName.text = info.nickname;
    this.nickName.color = info.gender === gameconf.GenderType.GTMale ? MALE_COLOR : OTHER_COLOR;
    this.userHeadComp.headId = avatar_data?.head_item_id;
    this.userHeadComp.borderId = avatar_data?.head_border_item_id;
    this.titleIcon.picture = show_title?.id ? GameCore.getTitleIcon(show_title.id) : undefined;
    // Another player's rank comes with the message, one's own from the local ladder data. The
    // badge is hidden when no ladder entry is found for the rank.
    const rank = ModeDataMgr.getLadderScoreByRank((isSelf ? ownRank() : info.rank) ?? 0);
    this.rankImg.picture = rank && GameCore.getRankIcon(rank.MainRank);
    this.rankImg.node.active = !!rank;
    // Robots have level 0, for which there is no picture.
    if (vip_level) this.vip.load(`vip/viplv2/V${vip_level}`);
    else this.vip.unLoad();
    this.vip.gray = !info.is_vip_active;
    this.btnArea.active = !isSelf;
    this.addFriend.node.active = !UserDataMgr.isRobot(user_id) && !SocialDataMgr.instance.isFriend(user_id);
    this.showShield();
  }

  onClickAddFriend() {
    // The button rests before the request goes out, so that a quick second tap does not ask again.
    this.addFriend.rest(ADD_FRIEND_PAUSE);
    WebSocketMgr.instance.ReqFriendAdd(this.userId);
  }
  onClickShield() {
    const social = SocialDataMgr.instance;
    // Passes the opposite of the stored state; showShield then reads that state anew, so the
    // update has to come first.
    social.updateShildID(this.userId, !social.isShildId(this.userId));
    this.showShield();
  }
  onClickBlackAddlist() {
    ViewUtil.showAddBlackConfirm(this.userId, this);
  }

  /** It is grey while he is muted, and can still be pressed. */
  private showShield() {
    const isMuted = SocialDataMgr.instance.isShildId(this.userId);
    this.shildNode.normalSpriteFrame = assets.get(isMuted ? 'kit/buttonOff' : 'base/baseui/btn_01', 'picture');
    this.shildNode.labelstring = isMuted ? words_ch.battleinfo_muted : words_ch.battleinfo_mute;
  }
}
