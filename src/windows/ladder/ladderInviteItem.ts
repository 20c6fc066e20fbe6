/*
 * Fills one row of the invite list and sends the invitation. setData keeps the ids of the friend
 * and the mode, which the click handlers use later, and draws the row if the friend's details are
 * known. While drawing, showRank comes first: its answer settles both the invite button and the
 * text that gives the reason when there is no button. An invitation goes to the table or to the
 * team, depending on where the player is.
 */
import { Component, type InputEvent, Label, type Node, Sprite } from '#engine';
import { cmsg, gamedef, ProtoBufId } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { hasDetails, isOffline, type SocialData } from '#src/data/social/friendData.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { absenceOf } from '#src/ui/player/presence.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';

const { USER_GAME_STATUS_FREE: FREE, USER_GAME_STATUS_IN_GAME: IN_GAME } = gamedef.UserGameStatus;
const OFFLINE_OPACITY = 150;

/** Why a friend can't be invited. */
function stateOf(friend: SocialData, isInRange: boolean): string {
  // Free and in range needs no reason, since the invite button is shown then.
  if (friend.onlineInfo === FREE) return isInRange ? '' : words_ch.user_statu_9;
  if (friend.onlineInfo === IN_GAME) return words_ch.user_statu_3;
  // A friend who is neither free, in a game nor offline gets an empty text, and no button either.
  return isOffline(friend) ? absenceOf(friend, words_ch.LadderInviteItem) : '';
}

/** A friend in the invite panel. */
export class LadderInviteItem extends Component {
  /** All but the row's ground. */
  details!: Node;
  head!: UserHeadComp;
  nickname!: Label;
  level!: Label;
  title!: Sprite;
  rankIcon!: RuntimeImg;
  state!: Label;
  btnInvate!: CommonBtn;

  mId = 0;

  private modeId = 0;
  /**
   * Covers both kinds of invitation, so a second tap while one is on its way sends nothing.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPTEAMSENDINVITE, ProtoBufId.CMSG_CRESPTABLESENDINVITE);

  /** Without the friend's details the row stays blank. */
  setData(friend: SocialData, modeId: number) {
    this.mId = friend.userId;
    this.modeId = modeId;
    this.details.active = hasDetails(friend);
    if (this.details.active) this.refreshUI(friend);
  }

  /**
   * Switching the button off keeps the friend from being invited twice; nothing in this class
   * switches it on again.
   */
  showInvited() {
    this.btnInvate.interactable = false;
    this.btnInvate.labelstring = words_ch.LadderInviteWin4;
  }

  onClickHead(event: InputEvent) {
    TipsMgr.showUserSimpleInfoTips(this.mId, event);
  }
  onClickInvite() {
    const net = WebSocketMgr.instance;
    // Sitting at a table decides the kind of request; otherwise the invitation is for the team.
    this.request.send(() =>
      TableDataMgr.instance.isInTable
        ? net.ReqTableInvite(this.mId, cmsg.CReqTableSendInvite_InviteType.USER_ID, this.modeId)
        : net.ReqTeamInvite(this.mId, cmsg.CReqTeamSendInvite_InviteType.USER_ID, this.modeId),
    );
  }

  private refreshUI(friend: SocialData) {
    const { avatar_data, nickname, gender, level, show_title } = friend.userInfo;
    this.head.headId = avatar_data?.head_item_id;
    this.head.borderId = avatar_data?.head_border_item_id;
    this.nickname.text = nickname;
    this.nickname.color = UserDataMgr.instance.getUserNameColor(gender);
    this.level.text = String(level ?? '');
    this.title.picture = show_title?.id ? GameCore.getTitleIcon(show_title.id) : undefined;
    // Without a title, or without a picture for it, the node is hidden.
    this.title.node.active = !!this.title.picture;

    const isInRange = this.showRank(friend);
    this.btnInvate.node.active = friend.onlineInfo === FREE && isInRange;
    this.state.text = stateOf(friend, isInRange);
    if (!isOffline(friend)) return;
    // Runs last, because it replaces colours set above, such as the name's.
    for (const sprite of this.node.componentsBelow(Sprite)) sprite.grey = true;
    for (const label of this.node.componentsBelow(Label)) label.color = GameStyles.text_gray;
    this.details.opacity = OFFLINE_OPACITY;
  }

  /** Answers whether his rank lets him play with the player; only a running ladder asks for that. */
  private showRank({ userInfo }: SocialData): boolean {
    const type = ModeDataMgr.getLadderTypeByMode(this.modeId);
    // Without a ladder mode, a running season, an entry of the friend for that ladder or a table
    // row for his rank, nothing limits him and no icon is loaded.
    const isRunning = !!type && !!ModeDataMgr.getCurrentLadderSeason(type);
    const ladder = isRunning ? userInfo.ladder_info.find(({ ladder_type }) => ladder_type === type) : undefined;
    const rank = ladder && ModeDataMgr.getLadderScoreByRank(ladder.rank);
    if (!rank) return true;
    // Loaded before the range is checked, so a friend whose rank doesn't fit shows it too.
    this.rankIcon.load(ViewUtil.getLadderRankIconPath(rank.MainRank));
    return UserDataMgr.ladderData.getMatchTeamRange(rank, type);
  }
}
