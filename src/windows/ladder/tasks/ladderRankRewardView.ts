/*
 * Shows the player's standing in one season above a list with an item for each rewarded rank.
 * `init` fixes the ladder and season, listens for claims and restored data, and draws. Restored
 * data rebuilds the whole view, while a claim only refreshes the items that exist, so the list
 * keeps its place. Everything is read from the stored record at the time of drawing, and without a
 * record nothing is drawn.
 */
import { assets, Component, type Label, log, type Node, type Sprite } from '#engine';
import { type cmsg, type gameconf, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { emblemOf, seasonLineOf, standingOf, TOP_RANK } from '#src/ui/player/standing.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { LadderStars } from '../ladderStars.ts';
import { LadderRankRewardItem } from './ladderRankRewardItem.ts';
import { currentReward } from './rankRewards.ts';

/** The list moves on by so much of its way for each reward that has been claimed. */
const WAY_PER_REWARD = 0.069;
const SCROLL_SECONDS = 0.3;

/** The player's rank in a season, and what each rank of it gives. */
export class LadderRankRewardView extends Component {
  seasonLabel!: Label;
  emblem!: RuntimeSpine;
  rankSp!: Sprite;
  ladderStars!: LadderStars;
  topStar!: Node;
  topCount!: Label;
  ctrl!: ListViewCtrl;

  private ladderType: gameconf.LadderType = 0;
  private seasonId = 0;
  private items: LadderRankRewardItem[] = [];

  init(ladderType: gameconf.LadderType, seasonId: number) {
    // Both keys must be set before `updateView`, because the record is looked up by them.
    this.ladderType = ladderType;
    this.seasonId = seasonId;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPLADDERRANKREWARD, this.onClaimed, this);
    GameCore.onDataRestored(this.updateView, this);
    this.updateView();
  }

  /**
   * Looked up anew each time, so that a record replaced in the store is never shown from an old
   * reference.
   */
  private get record() {
    return UserDataMgr.ladderData.getLadderData(this.seasonId, this.ladderType);
  }

  private onClaimed({ error_code }: cmsg.CRespLadderRankReward) {
    const { record } = this;
    // The answer itself is only asked for its error. The items are redrawn from the stored record,
    // which must already hold the claim by now.
    if (error_code || !record) return;
    for (const item of this.items) item.updateStatus(record);
    // Lets the red dots for this ladder be judged again now that one reward fewer may be waiting.
    GameCore.emitWarning(UserDataWarningType.ladderReward, this.ladderType);
  }

  private updateView() {
    if (!this.record) return;
    this.seasonLabel.text = seasonLineOf(ModeDataMgr.getLadderSeasonById(this.ladderType, this.seasonId));
    this.showStanding();
    this.showRewards();
  }

  private showStanding() {
    const { rank, mainRank, slots, lit, counter } = standingOf(this.record);
    const isTop = rank >= TOP_RANK;
    playThenLoop(this.emblem, emblemOf(mainRank), 'enter');
    this.rankSp.picture = assets.get(`popup/ladder/rank_${rank}`, 'picture');
    this.topStar.active = isTop;
    this.topCount.text = counter;
    this.ladderStars.node.active = !isTop;
    // The slots must stand before the stars are lit in them. The top rank gets no slots and shows
    // its counter instead.
    this.ladderStars.maxCount = isTop ? 0 : slots;
    if (!isTop) this.ladderStars.updateCurrentCount(lit);
  }

  private showRewards() {
    const { record } = this;
    if (!record) return;
    const rewards = ModeDataMgr.getLadderReward(this.seasonId, this.ladderType);
    const current = currentReward(rewards, record.rank);
    this.items = [];
    // This also runs when data is restored, so the items of the last run have to go first.
    this.ctrl.removeAllItems();
    for (const [place, row] of rewards.entries()) {
      // A rank without a score entry has no main rank to draw an emblem from, so its row is logged
      // and left out.
      if (!ModeDataMgr.getLadderScoreByRank(row.Rank)) {
        log.warn('段位reward找不到对应ladderScore的段位');
        continue;
      }
      const node = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderRankRewardItem');
      const item = node?.component(LadderRankRewardItem);
      if (!item) continue;
      this.ctrl.addItem(item.node);
      // The neighbour comes from the configured rows, not from the items, so the bar's goal
      // doesn't depend on which items could be created.
      item.init(record, row, place === current, rewards[place + 1]);
      this.items.push(item);
    }
    // The content gets its size once all items are in, and before the scroll, which is a share of
    // that size.
    this.ctrl.resizeContent();
    const next = rewards.findIndex(({ Rank }) => !record.rank_rewards[Rank]);
    // The reward before the first unclaimed one stays in sight: with four claimed, `next` is 4 and
    // the list moves to 0.069 * 3 = 0.207. With none claimed the product is negative and is raised
    // to 0.
    this.ctrl.scrollTo(Math.max(0, WAY_PER_REWARD * (next - 1)), SCROLL_SECONDS);
  }
}
