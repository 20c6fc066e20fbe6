import { Component, type InputEvent, type Label, type Sprite } from '#engine';
import { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { setGreyed } from './greyed.ts';
import type { UserHeadComp } from './userHeadComp.ts';

/** What a row tells of a player: always his head, level, name and VIP badge, and whatever else the row has room for. */
export class SocialUserItem extends Component {
  userHead!: UserHeadComp;
  lbLevel!: Label;
  lbNickName!: Label;
  vipLv!: RuntimeImg;
  /** The name of his guild, which comes later than the rest. */
  lbGroupName: Label | undefined;
  titleIcon: Sprite | undefined;
  /** His best rank of the season. */
  rankRuntime: RuntimeImg | undefined;

  /** None is 0. */
  mId = 0;
  mData: gamedef.FriendUserInfo | undefined;
  /** He is grey while this says that he is offline. */
  muserstatus: gamedef.UserGameStatus | undefined;

  override onLoad() {
    if (this.lbGroupName) GameCore.on(GameCore.NOTIFY_USERGUILD_INFO, this.showGuild, this);
  }

  setData(userInfo: gamedef.FriendUserInfo, userId: number, status?: gamedef.UserGameStatus) {
    this.mData = userInfo;
    this.mId = userId;
    this.muserstatus = status;
    this.refreshUI();
  }

  /** For the row that holds it, each time that it is found in view: the window then asks for his guild if it is due. */
  onSeen() {
    if (!this.mId) return;
    GameCore.emit(GameCore.UPDATE_SEND_QUESTID, this.mId);
    this.showGuild();
  }

  onClickUserInfo(event: InputEvent) {
    if (!this.mId) return;
    AudioMgr.inst.playClick();
    TipsMgr.showUserSimpleInfoTips(this.mId, event);
  }

  refreshUI() {
    if (!this.mData) return;
    const { avatar_data, nickname, gender, level, show_title, vip_level, is_vip_active } = this.mData;
    this.userHead.headId = avatar_data?.head_item_id;
    this.userHead.borderId = avatar_data?.head_border_item_id;
    this.lbLevel.text = String(level ?? '');
    this.lbNickName.text = nickname ?? '';
    this.showGuild();
    if (this.titleIcon) {
      this.titleIcon.picture = show_title?.id ? GameCore.getTitleIcon(show_title.id) : undefined;
      this.titleIcon.node.active = !!this.titleIcon.picture;
    }
    this.showRank();
    this.vipLv.load(`vip/viplv/V${vip_level ?? 0}`);

    const isGrey = this.muserstatus === gamedef.UserGameStatus.USER_GAME_STATUS_OFFLINE;
    setGreyed(this.node, isGrey);
    if (!isGrey) this.lbNickName.color = UserDataMgr.instance.getUserNameColor(gender);
    this.vipLv.gray = isGrey || !is_vip_active;
  }

  private showGuild() {
    if (this.lbGroupName) this.lbGroupName.text = UserDataMgr.guildData.getUserGuildInfo(this.mId)?.name ?? '';
  }

  private showRank() {
    if (!this.rankRuntime) return;
    const ladder = this.mData && ModeDataMgr.getUserHighLadderInfo(this.mData);
    const rank = ladder && ModeDataMgr.getLadderScoreByRank(ladder.rank);
    if (rank) this.rankRuntime.load(ViewUtil.getLadderRankIconPath(rank.MainRank));
    else this.rankRuntime.unLoad();
  }
}
