import type { Label, Node, Sprite } from '#engine';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { BaseComponent } from '../baseComponent.ts';
import { QuestClaim } from '../quests/questClaim.ts';
import { questRowState } from '../quests/questRules.ts';
import { WinMgr } from '../window/winMgr.ts';
import { showChest } from './chestLook.ts';

/** The chest of a quest: locked, ready to be taken, or taken. Its screen calls `udpateView` when the quest changes. */
export class RewardItemComp extends BaseComponent {
  ground!: Sprite;
  rewardIcon!: Sprite;
  bg_rewarded!: Node;
  scoreLabel!: Label;
  /** Shows the progress before the goal. Set before `questId`. */
  showCurrentCount = false;

  private id = 0;
  private readonly request = new QuestClaim();

  get questId(): number {
    return this.id;
  }
  set questId(id: number) {
    this.id = id;
    this.udpateView();
  }

  udpateView() {
    const state = questRowState(this.id);
    const { Count = 0, ConditionId } = QuestDataMgr.getQuestFirstCondition(this.id) ?? {};
    const progress = this.showCurrentCount
      ? `${UserDataMgr.questData.getQuestConditonProgress(this.id, ConditionId)}/`
      : '';

    this.scoreLabel.text = `${progress}${Count}`;
    showChest(this, state === 'complete', state === 'rewarded');
  }

  /** Takes the reward, or shows what it is. */
  getReward() {
    if (questRowState(this.id) === 'complete') return this.request.take(this.id);
    const quest = QuestDataMgr.getQuestData(this.id);
    if (quest?.Reward) WinMgr.showWin(WinMgr.ITEMPACK, WinMgr.None, quest.Reward, quest.Name, false);
  }
}
