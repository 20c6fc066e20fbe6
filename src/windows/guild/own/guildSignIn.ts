/*
 * Lets the player claim the sign-in quest after a clip of the seal has played. `clickSignIn`
 * starts the clip, its end leads to `onSealed`, and that sends the claim; quest notices, the
 * answer and restored data lead back to `updateSignView`, which sets button, light, rewards and
 * idle clip from the quest's state. `isSigning` covers the time of the clip and
 * `request.isUnderWay` that of the claim, so a second tap does nothing in either.
 */
import { Component, type Node } from '#engine';
import { ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ClaimLight } from '#src/ui/feedback/claimLight.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { QuestClaim } from '#src/ui/quests/questClaim.ts';
import { createReward } from '#src/ui/quests/questReward.ts';
import { questRowState } from '#src/ui/quests/questRules.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop, playToEnd } from '#src/ui/runtime/spines.ts';

const SEAL = 'UI/guildSign/guildSign';
const REWARD_SCALE = 0.8;

/** The day's sign-in, which is a quest: its seal, what it brings, and the button. */
export class GuildSignIn extends Component {
  signInRewardNode!: Node;
  signInBtn!: CommonBtn;
  guildSignSpine!: RuntimeSpine;

  private readonly questId = GuildDataMgr.globalData?.GuildSignInQuestId ?? 0;
  private readonly request = new QuestClaim();
  private _rewardComps: ItemComp[] = [];
  private light: ClaimLight | undefined;
  /** The seal is being set. Another clip would drop its end, and with it the sign-in. */
  private isSigning = false;

  override start() {
    GameCore.on(GameCore.NOTIFY_QUESTDATA, this.onNotifyQuestData, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onNotifyQuestData, this);
    GameCore.onDataRestored(this.updateSignView, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPQUESTREWARD, this.updateSignView, this);
    this.light = new ClaimLight(this.signInBtn.node);
    // A pack for which no view could be made yields an empty array, which `flatMap` drops: three
    // packs with one such leave two rewards.
    this._rewardComps = (QuestDataMgr.getQuestData(this.questId)?.Reward ?? []).flatMap((pack) => {
      const view = createReward(pack, undefined);
      view?.node.setScale(REWARD_SCALE);
      return view ?? [];
    });
    for (const { node } of this._rewardComps) this.signInRewardNode.addChild(node);
    this.updateSignView();
  }

  clickSignIn() {
    // The state is checked here too, not just by way of the button, as only a quest that is
    // complete and not yet rewarded may start the clip.
    if (this.isSigning || this.request.isUnderWay || questRowState(this.questId) !== 'complete') return;
    this.isSigning = true;
    // Runs after the flag is set, so it turns the button and its light off and leaves the idle
    // clip alone.
    this.updateSignView();
    playToEnd(this.guildSignSpine, SEAL, 'effected', () => this.onSealed());
  }
  private onSealed() {
    // The flag has to fall first, or `updateSignView` would not go back to the idle clip. The
    // claim comes before that call, so that the button is judged with the request already made.
    this.isSigning = false;
    this.claim();
    this.updateSignView();
  }
  private claim() {
    this.request.take(this.questId);
  }
  /** Whoever closes the window before the seal is set has signed in all the same. */
  override onDestroy() {
    // After `onSealed` the flag is down, so nothing is claimed twice. The state is asked again
    // because it may have changed since the tap.
    if (this.isSigning && questRowState(this.questId) === 'complete') this.claim();
  }

  private onNotifyQuestData(questId: number) {
    // Notices come for other quests too; those leave this view as it is.
    if (questId === this.questId) this.updateSignView();
  }
  private updateSignView() {
    const state = questRowState(this.questId);
    const canSign = state === 'complete' && !this.isSigning && !this.request.isUnderWay;
    this.signInBtn.interactable = canSign;
    if (this.light) this.light.active = canSign;
    for (const reward of this._rewardComps) reward.isRewarded = state === 'rewarded';
    // Any notice may arrive while the seal is being set; starting the idle clip then would cut it
    // short.
    if (!this.isSigning) playLoop(this.guildSignSpine, SEAL, 'idle');
  }
}
