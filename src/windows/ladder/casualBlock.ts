/*
 * Fills the player's card for a casual mode: name, head and title come from the player's own data,
 * and the rank comes from the season record of the ladder that the mode is configured to show. The
 * ring's animation is started with each update.
 */
import { Component, type Label, type Node, type Sprite } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { showPlayer, showTitle } from '#src/ui/player/playerLooks.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';

/** The middle of the ladder window for a casual mode: the player's card in a turning ring. */
export class CasualBlock extends Component {
  normalUserName!: Label;
  normalUserHeadComp!: UserHeadComp;
  titleImg!: RuntimeImg;
  normalRankNode!: Node;
  normalRankIcon!: Sprite;
  normalRankName!: Label;
  normalBgSpine!: RuntimeSpine;

  updateView(modeId: number) {
    const player = GameCore.myUserData?.baseInfo;
    playThenLoop(this.normalBgSpine, 'UI/ladder/ladder_ring/ladder_ring');
    showPlayer(player, this.normalUserName, this.normalUserHeadComp);
    showTitle(this.titleImg, player?.title_id);

    const ladderType = ModeDataMgr.getModeByid(modeId)?.ShowLadderType;
    // A mode may name no ladder, the player may have no record in it, or the rank may have no
    // entry in the config. All three end in an undefined rank, which hides the rank's node.
    const record = ladderType ? UserDataMgr.ladderData.getLadderDataCurrentSeason(ladderType) : undefined;
    const rank = record && ModeDataMgr.getLadderScoreByRank(record.rank);
    this.normalRankNode.active = !!rank;
    if (!rank) return;
    this.normalRankIcon.picture = GameCore.getRankIcon(rank.MainRank);
    this.normalRankName.text = rank.MainRankName;
  }
}
