/*
 * Puts together the party for an expedition and sends it off. The chosen spirits live in the head
 * slots themselves, and the party is read from them anew whenever it is needed. Picking from the
 * list, emptying a place and filling up at random each work out a new party and hand it to take,
 * which brings slots, list, success picture and start button into line. Nothing is sent until the
 * start button is touched.
 */
import { assets, type Label, type Node, type Sprite } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { showExpeditionRewards } from './expeditionRewards.ts';
import { fillParty, strengthOf } from './party.ts';
import type { SpiritHeads } from './spiritHeads.ts';

/** Chooses who goes on an expedition. */
export class ExpeditionStartWin extends BaseWindow {
  title!: Label;
  rewardContainer!: Node;
  spiritHead1!: HeroSpiritHeadItem;
  spiritHead2!: HeroSpiritHeadItem;
  spiritHead3!: HeroSpiritHeadItem;
  /** Hold those heads. */
  places!: Node[];
  heads!: SpiritHeads;
  perfectRateIcon!: Sprite;
  startBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private questId = 0;
  /** The places that this expedition has. */
  private slots: HeroSpiritHeadItem[] = [];

  override show(questId: number) {
    AudioMgr.inst.playUIOpen();
    this.questId = questId;
    const { Name, HeroSpiritCount = 0 } = HeroSpiritDataMgr.getSpiritQuest(questId) ?? {};
    this.title.text = Name;
    showExpeditionRewards(this.rewardContainer, questId);

    const all = [this.spiritHead1, this.spiritHead2, this.spiritHead3];
    // A quest for two spirits uses the first two heads and hides the third place. Without quest
    // data the count is 0, and no place is shown.
    this.slots = all.slice(0, HeroSpiritCount);
    for (const [i, place] of this.places.entries()) place.active = i < HeroSpiritCount;
    for (const slot of this.slots) {
      slot.showAddIcon();
      slot.node.on('touchEnd', () => this.empty(slot), this);
    }
    this.heads.node.on('picked', this.onPicked, this);
    this.heads.init();
    this.startBtn.interactable = false;
  }

  /** Sends as many as it takes. */
  clickRandomAdd() {
    // Busy spirits are left out before the party is filled up.
    const idle = UserDataMgr.spiritData.spirit.filter(({ id }) => UserDataMgr.spiritData.spiritIsIdle(id));
    const difficulty = HeroSpiritDataMgr.getSpiritQuest(this.questId)?.DifficultyValue ?? 0;
    const party = fillParty(this.party, difficulty, idle);
    // Compared as text, so an unchanged party causes no update.
    if (party.join() !== this.party.join()) this.take(party);
  }
  clickStart() {
    WebSocketMgr.instance.ReqSpiritQuestStart(this.questId, this.party);
    this.onClose();
  }

  /** 0 stands for an empty place. */
  private get party(): number[] {
    return this.slots.map(({ spiritId }) => spiritId);
  }

  /**
   * Picking a spirit that is already in takes it out again. With [4, 0, 0], picking 9 gives [4, 9,
   * 0], and picking 4 then gives [0, 9, 0]. When no place is free, the pick is ignored.
   */
  private onPicked(id: number) {
    const taken = this.slots.find(({ spiritId }) => spiritId === id);
    if (taken) return this.empty(taken);
    const free = this.party.indexOf(0);
    if (free >= 0) this.take(this.party.with(free, id));
  }
  private empty(slot: HeroSpiritHeadItem) {
    // A touch on an empty place does nothing. Otherwise its entry becomes 0 and the others keep
    // their places.
    if (slot.spiritId) this.take(this.party.with(this.slots.indexOf(slot), 0));
  }

  /**
   * Changes of the party go through here. A slot is written only if its spirit differs, and the
   * start button needs a party without any 0.
   */
  private take(party: readonly number[]) {
    for (const [i, slot] of this.slots.entries()) if (slot.spiritId !== party[i]) slot.spiritId = party[i];
    this.heads.choose(party);
    const rate = HeroSpiritDataMgr.getQuestPerfectRateRes(this.questId, strengthOf(party));
    this.perfectRateIcon.picture = assets.get(rate, 'picture');
    this.startBtn.interactable = !party.includes(0);
  }
}
