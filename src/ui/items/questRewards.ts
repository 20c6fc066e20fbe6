import { Component, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { RewardItemComp } from './rewardItemComp.ts';

/** The room of one chest along the strip. */
const CHEST = 101;

/** The chests of some quests on a bar, which is filled up to the last one that the player has reached. */
export class QuestRewards extends Component {
  /** The bar, anchored at its start, and the fill in it. */
  progressBgUitrans!: Node;
  progressUitrans!: Node;
  /** From the bottom up; otherwise from the left. */
  isVertical = true;
  space = 36;

  private _questIds: readonly number[] = [];
  private _questComps: RewardItemComp[] = [];

  set questIds(ids: readonly number[]) {
    this._questIds = ids;
    this.clearComps();
    this.createRewards();
  }

  /** Draws the chests anew, but not the bar. */
  updateView() {
    for (const chest of this._questComps) chest.udpateView();
  }
  clearComps() {
    for (const { node } of this._questComps.splice(0)) node.destroy();
  }

  createRewards() {
    const ids = this._questIds;
    const stride = CHEST + this.space;
    const way = Math.max(0, ids.length - 1) * stride;
    const first = Math.floor(0 - way / 2);
    this.placeBar(first, way);
    for (const [i, id] of ids.entries()) this.addChest(id, first + i * stride);

    const quests = UserDataMgr.questData;
    const reached = ids.findLastIndex((id) => quests.questIsComplete(id) || quests.questIsRewarded(id));
    this.progressUitrans.active = reached > 0;
    if (reached > 0) this.progressUitrans.width = reached * stride;
  }

  private placeBar(start: number, way: number) {
    const bar = this.progressBgUitrans;
    bar.active = way > 0;
    if (!bar.active) return;
    this.node[this.isVertical ? 'height' : 'width'] = way + CHEST;
    bar.angle = this.isVertical ? 90 : 0;
    bar.width = way;
    this.place(bar, start);
  }
  private addChest(questId: number, along: number) {
    const chest = ViewUtil.createQuestRewardItem()?.component(RewardItemComp);
    if (!chest) return;
    chest.showCurrentCount = true;
    this.node.addChild(chest.node);
    chest.questId = questId;
    this.place(chest.node, along);
    this._questComps.push(chest);
  }
  private place(node: Node, along: number) {
    if (this.isVertical) node.setPosition(0, along);
    else node.setPosition(along, 0);
  }
}
