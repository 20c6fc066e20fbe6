/*
 * Draws one quest as a day of rewards and lets the player claim it. `init` must come first, as it
 * sets the quest that later calls use; `updateQuestStatus` then follows data changes and redraws
 * only when the state differs. Both go through `show`, which sets mask, button and clip and
 * rebuilds the rewards. Card rewards handle their own taps and open details instead.
 */
import { Component, type InputEvent, type Label, type Node } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { showCardInfo } from '#src/ui/cards/showCardInfo.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { QuestClaim } from '#src/ui/quests/questClaim.ts';
import { createReward } from '#src/ui/quests/questReward.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { stateOfDay } from './firstRecharge.ts';

const { ITCardHero, ITCardBuild } = gameconf.ItemType;

const ITEM_SCALE = 0.8;
/**
 * The keys are also the type of `state`, so a new state needs its clip here.
 */
const CLIPS = { incomplete: 'weilingqu', complete: 'kelingqu', rewarded: 'yilingqu' };

/** What one of the three days after the first recharge brings. */
export class ActFirstChargeItem extends Component {
  layoutItem!: Node;
  mask!: Node;
  title!: Label;
  canGet!: Node;
  bg!: RuntimeSpine;
  button!: CommonBtn;

  private _questid = 0;
  private state: keyof typeof CLIPS = 'incomplete';
  private readonly request = new QuestClaim();

  get isCanGet(): boolean {
    return this.state === 'complete';
  }
  get isRewarded(): boolean {
    return this.state === 'rewarded';
  }

  init(questId: number) {
    this._questid = questId;
    this.title.text = QuestDataMgr.getQuestData(questId)?.Name ?? '';
    // Draws directly, not through `updateQuestStatus`: a day that is `incomplete` equals the
    // initial state and would never be drawn.
    this.show(stateOfDay(questId) ?? 'incomplete');
  }

  updateQuestStatus() {
    // With no known state the day keeps its present one, so a rewarded day doesn't fall back to
    // `incomplete`.
    const state = stateOfDay(this._questid) ?? this.state;
    if (state !== this.state) this.show(state);
  }

  onClickGetReward() {
    if (this.isCanGet) this.request.take(this._questid);
  }

  private show(state: keyof typeof CLIPS) {
    this.state = state;
    this.mask.active = state === 'rewarded';
    this.canGet.active = state === 'complete';
    this.button.interactable = state === 'complete';
    playLoop(this.bg, 'UI/shouchong/lingqu', CLIPS[state]);
    // The rewards are built anew because `createReward` takes the state.
    this.layoutItem.destroyChildren();
    for (const pack of QuestDataMgr.getQuestData(this._questid)?.Reward ?? []) this.addReward(pack);
  }

  private addReward(pack: ItemPack) {
    const type = ItemDataMgr.getItemDataById(pack.Id)?.ItemType;
    const isCard = type === ITCardHero || type === ITCardBuild;
    const view = createReward(pack, this.state, !isCard);
    if (!view) return;
    view.node.setScale(ITEM_SCALE);
    if (isCard) {
      // Its taps are its own: they don't claim the day.
      view.node.on('touchStart', (event: InputEvent) => event.stop(), this);
      view.node.on('touchEnd', (event: InputEvent) => this.cardInfo(event, pack.Id), this);
    }
    this.layoutItem.addChild(view.node);
  }

  private cardInfo(event: InputEvent, itemId: number) {
    event.stop();
    // While the day can be claimed, a tap on a card does nothing; the event has already been
    // stopped.
    if (this.isCanGet) return;
    AudioMgr.inst.playClick();
    // Details are looked up by the item's effect id, not by the id of the item in the pack.
    const id = ItemDataMgr.getItemEffectId(itemId);
    if (ItemDataMgr.getItemDataById(itemId)?.ItemType === ITCardHero)
      return void WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, id);
    const card = CardDataMgr.GetBuildCardData(id);
    if (card) showCardInfo({ tmplId: card.TemplateId, isDynamic: card.IsDynamic }, this.node);
  }
}
