/*
 * Draws one row of the rank rewards and lets the player claim it. `init` ties the item to its row
 * and the player's record; afterwards `updateStatus` alone is enough to show a claim. A tap reads
 * the state that `updateStatus` left in the reward and the effect, and the server's answer is
 * handled by the list that owns the items.
 */
import { assets, Component, type Node, type ProgressBar, type Sprite } from '#engine';
import { type gamedef, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { LadderSeasonRewardConf } from '#src/data/config/sheets/mode.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { progressTo } from './rankRewards.ts';

/** What reaching a rank gives, and the way from there to the next one. */
export class LadderRankRewardItem extends Component {
  ground!: Sprite;
  rankIcon!: RuntimeImg;
  rankSp!: Sprite;
  reward!: ItemComp;
  effect!: Node;
  progress!: ProgressBar;

  private row: LadderSeasonRewardConf | undefined;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPLADDERRANKREWARD);

  override onLoad() {
    this.reward.node.on('touchEnd', this.clickReward, this);
  }

  init(
    record: gamedef.LadderData,
    row: LadderSeasonRewardConf,
    isCurrent: boolean,
    next: LadderSeasonRewardConf | undefined,
  ) {
    this.row = row;
    const mainRank = ModeDataMgr.getLadderScoreByRank(row.Rank)?.MainRank;
    this.rankIcon.load(`laddericon/ladder_${mainRank}`);
    this.rankSp.picture = assets.get(`popup/ladder/rank_${row.Rank}`, 'picture');
    this.ground.picture = assets.get(`popup/ladder/bg_dw_0${isCurrent ? 1 : 2}`, 'picture');
    // Only the first pack of a row is shown; a row without one hides the reward.
    const [pack] = row.Reward ?? [];
    this.reward.node.active = !!pack;
    if (pack) this.reward.item = { item_id: pack.Id, count: pack.Count };
    // The bar leads to the next row, so the last row has none.
    this.progress.node.active = !!next;
    if (next) this.progress.progress = progressTo(next, row, record);
    this.updateStatus(record);
  }

  updateStatus({ rank, rank_rewards }: gamedef.LadderData) {
    // Without a row there is no rank to compare with, so nothing may be shown before `init`.
    if (!this.row) return;
    const isClaimed = !!rank_rewards[this.row.Rank];
    this.reward.isRewarded = isClaimed;
    // The effect marks what can be claimed now: at rank 7 an unclaimed reward for rank 5 has it,
    // one for rank 8 doesn't.
    this.effect.active = !isClaimed && rank >= this.row.Rank;
  }

  /** What can't be claimed tells of itself; for a rank that isn't reached yet the server also says why. */
  clickReward() {
    const { row, reward } = this;
    if (!row) return;
    AudioMgr.inst.playClick();
    // It would still come after the click, over the window that shows what he has got.
    reward.hideTips();
    // A reward that can be claimed only sends the request, one already claimed only opens the item
    // window, and one whose rank isn't reached does both.
    if (!reward.isRewarded)
      this.request.send(() => WebSocketMgr.instance.ReqLadderRankReward(row.Rank, row.LadderType, row.SeasonId));
    if (!this.effect.active && reward.item) WinMgr.showWin(WinMgr.ItemInfoWin, WinMgr.None, reward.item);
  }
}
