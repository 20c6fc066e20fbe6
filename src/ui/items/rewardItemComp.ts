import type { Label, Node, Sprite } from '#engine';
import { ProtoBufId } from '#proto';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { BaseComponent } from '../baseComponent.ts';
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
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPQUESTREWARD);

  get questId(): number {
    return this.id;
  }
  set questId(id: number) {
    this.id = id;
    this.udpateView();
  }

  udpateView() {
    const quests = UserDataMgr.questData;
    const isTaken = quests.questIsRewarded(this.id);
    const isReady = !isTaken && quests.questIsComplete(this.id);
    const { Count = 0, ConditionId } = QuestDataMgr.getQuestFirstCondition(this.id) ?? {};
    const progress = this.showCurrentCount ? `${quests.getQuestConditonProgress(this.id, ConditionId)}/` : '';

    this.scoreLabel.text = `${progress}${Count}`;
    showChest(this, isReady, isTaken);
  }

  /** Takes the reward, or shows what it is. */
  getReward() {
    if (UserDataMgr.questData.questIsComplete(this.id)) {
      this.request.send(() => WebSocketMgr.instance.ReqQuestReward(this.id));
      return;
    }
    const quest = QuestDataMgr.getQuestData(this.id);
    if (quest?.Reward) WinMgr.showWin(WinMgr.ITEMPACK, WinMgr.None, quest.Reward, quest.Name, false);
  }
}
