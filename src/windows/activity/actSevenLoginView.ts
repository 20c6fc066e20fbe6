/*
 * Builds a card for each login quest when the tab loads, then refreshes those same cards at each
 * showing. A card reads its own quest state, while this view decides what needs the whole row:
 * which card is highlighted and which one promises tomorrow's reward.
 */
import type { Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { ActivityTab } from './activityTab.ts';
import { ActSevenLoginRewardItem } from './actSevenLoginRewardItem.ts';

/** A reward for each of seven days on which the player comes. */
export class ActSevenLoginView extends ActivityTab {
  /** Lines the days up. */
  actSevenLogin!: Node;

  private items: ActSevenLoginRewardItem[] = [];

  override onLoad() {
    // Sorted as a copy, so the shared list keeps its order. The lowest id becomes day 1.
    const ids = [...UserDataMgr.activityData.sevenLoginQuestIds].sort((a, b) => a - b);
    this.items = ids.flatMap((id, i) => {
      const item = ViewUtil.createPrefabNode('prefabs/win/activity/actSevenRewardItems')?.component(
        ActSevenLoginRewardItem,
      );
      if (!item) return [];
      this.actSevenLogin.addChild(item.node);
      item.init(id, i + 1);
      item.finallDay = i === ids.length - 1;
      item.button.node.on('click', () => this.selectItem(item), this);
      return item;
    });
    if (this.items.length) this.highlight(this.items[0]);
  }

  updateView() {
    for (const item of this.items) item.updateQuestStatus();
    // Has to follow the loop, since updateQuestStatus blanks the text of an incomplete card and
    // would wipe the promise.
    const tomorrow = this.items.find(({ state }) => state === 'incomplete');
    if (tomorrow) tomorrow.isTomorrowReward = true;
  }

  private selectItem(item: ActSevenLoginRewardItem) {
    item.clickGetReward();
    this.highlight(item);
  }
  private highlight(chosen: ActSevenLoginRewardItem) {
    for (const item of this.items) item.select = item === chosen;
  }
}
