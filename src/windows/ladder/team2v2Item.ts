/*
 * Draws one seat of a team from the member handed to `initData`. A member with a user gets his
 * name, head, title and rank; otherwise the seat offers an invitation. Leadership comes from the
 * shared team data, so that must be up to date before the call.
 */
import { assets, Component, type Label, type Node, parseColor, type Sprite } from '#engine';
import type { cmsg } from '#proto';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { showPlayer, showTitle } from '#src/ui/player/playerLooks.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/**
 * Points are rounded down to whole stars: 199 make 1, 200 make 2.
 */
const SCORE_OF_A_STAR = 100;

/** One seat of a team: a player, or the offer to invite one. */
export class Team2v2Item extends Component {
  playerNode!: Node;
  inviteNode!: Node;
  hostNode!: Node;
  isReadyNode!: Node;
  nameLabel!: Label;
  headComp!: UserHeadComp;
  titleImg!: RuntimeImg;
  rankIcon!: Sprite;
  rankName!: Sprite;

  initData(member: cmsg.CNotifyTeamJoin_TeamMember | undefined) {
    const user = member?.user;
    this.playerNode.active = !!user;
    this.inviteNode.active = !user;
    this.isReadyNode.active = !!user && member.is_prepare;
    // An empty seat ends here, and the parts below keep their last contents.
    if (!user) return;

    this.hostNode.active = UserDataMgr.teamData.isLeader(user.user_id);
    showPlayer(user, this.nameLabel, this.headComp);
    showTitle(this.titleImg, user.title_data?.id);
    const isMe = user.user_id === GameCore.myUserData?.userId;
    const color = isMe ? GameStyles.hex_text_nicknameself : styleOf('hex_text_gender_', user.gender);
    // White is the last resort when `parseColor` yields no colour.
    this.nameLabel.color = parseColor(color ?? '') ?? GameStyles.color_white_pure;

    const rank = ModeDataMgr.getLadderScoreByStar(Math.floor(user.ladder_score / SCORE_OF_A_STAR));
    // A score without a rank clears both pictures, so none remains from an earlier player.
    this.rankIcon.picture = rank && GameCore.getRankIcon(rank.MainRank);
    this.rankName.picture = rank && assets.get(`popup/ladder/rank_${rank.Rank}`, 'picture');
  }
}
