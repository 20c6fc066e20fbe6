import { assets, type Label, type Node, type Sprite } from '#engine';
import { ProtoBufId } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { EfeMgr } from '#src/shell/media/efeMgr.ts';
import { BaseComponent } from '../baseComponent.ts';
import { WinMgr } from '../window/winMgr.ts';

const picture = (name: string) => assets.get(`base/baseui/${name}`, 'picture');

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
    this.scoreLabel.color = isReady ? GameStyles.color_white_pure : GameStyles.dailyScoreQuestLabelColor;
    this.ground.picture = picture(isReady ? 'bg_reward2' : 'bg_reward');
    this.rewardIcon.picture = picture(isTaken ? 'rewarded' : 'reward');
    this.bg_rewarded.active = isTaken;

    const chest = this.rewardIcon.node;
    if (!isReady) chest.destroyChildren();
    else if (!chest.children.length) EfeMgr.playBoxChest(chest, true);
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
