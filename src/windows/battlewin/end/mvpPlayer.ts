/*
 * Fills the strip that tells whose poster it is. The role decides the way: the player's own data
 * come from his account, another's from the table's user list. Both ways set the texts, switch the
 * details on or off, and then fit the strip to what is left visible.
 */
import { Component, type Label, Layout, log, type Node, type Sprite } from '#engine';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** How much wider than its parts the strip behind them is. */
const STRIP_MARGIN = 360;

/** Whose battle it was: of the player himself all is shown, of others the name. */
export class MvpPlayer extends Component {
  userHeadComp!: UserHeadComp;
  levelLabel!: Label;
  nickName!: Label;
  rankImg!: RuntimeImg;
  titleIcon!: Sprite;
  /** A strip behind it all. */
  titleBg!: Node;

  show(role: RoleData, modeId: number) {
    this.node.active = true;
    if (role.isSelf) this.showSelf(modeId);
    else this.showOther(role);
  }

  private showSelf(modeId: number) {
    const info = GameCore.myUserData?.baseInfo;
    if (!info) return;
    this.levelLabel.text = String(info.level);
    this.nickName.text = info.nickname;
    this.userHeadComp.headId = info.avatar_data?.head_item_id;
    this.userHeadComp.borderId = info.avatar_data?.head_border_item_id;
    this.titleIcon.picture = info.title_id ? GameCore.getTitleIcon(info.title_id) : undefined;
    const mode = ModeDataMgr.getModeByid(modeId);
    // An unknown mode ends it here, with the texts set but the details and the strip as they were.
    if (!mode) return;
    // A mode without a ladder, or a season without a record, leaves no rank, and the rank picture
    // is unloaded.
    const record = mode.LadderType && UserDataMgr.ladderData.getLadderDataCurrentSeason(mode.LadderType);
    const rank = record && ModeDataMgr.getLadderScoreByRank(record.rank);
    this.showDetails(true);
    if (rank) this.rankImg.load(`laddericon/ladder_${rank.MainRank}`);
    else this.rankImg.unLoad();
    // Has to follow showDetails, which switches the title on even for a player who has none.
    this.titleIcon.node.active = !!info.title_id;
    this.fitStrip();
  }

  private showOther(role: RoleData) {
    const info = TableDataMgr.instance.getTableUserInfo(role.userId)?.user_info;
    if (!info) {
      this.node.active = false;
      return log.error('拿不到当前座位的玩家信息');
    }
    this.nickName.text = info.nickname;
    this.nickName.color = UserDataMgr.instance.getUserNameColor(info.gender);
    this.levelLabel.text = '';
    this.showDetails(false);
    this.fitStrip();
  }

  private showDetails(isShown: boolean) {
    for (const part of [this.userHeadComp, this.rankImg, this.titleIcon]) part.node.active = isShown;
    if (this.levelLabel.node.parent) this.levelLabel.node.parent.active = isShown;
  }
  private fitStrip() {
    // The layout is computed at once, because parts have just been shown or hidden and the width
    // would still be the old one. Parts 240 wide give a strip of 600.
    const parts = this.userHeadComp.node.parent;
    parts?.component(Layout)?.layoutNow();
    this.titleBg.width = (parts?.width ?? 0) + STRIP_MARGIN;
  }
}
