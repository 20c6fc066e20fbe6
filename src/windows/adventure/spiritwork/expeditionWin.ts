/*
 * Shows the expeditions in three slots, one for each place. When the window opens and at each
 * quest update, every slot is given the quest of its place and draws itself from that. The second
 * tick is passed on to the slots so that their countdowns run.
 */
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { SpiritExpeditionItem } from './spiritExpeditionItem.ts';

/** The expeditions on which spirits can be sent, each in its place. */
export class ExpeditionWin extends BaseWindow {
  expeditionComp1!: SpiritExpeditionItem;
  expeditionComp2!: SpiritExpeditionItem;
  expeditionComp3!: SpiritExpeditionItem;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  override show() {
    AudioMgr.inst.playUIOpen();
    const card = HeroSpiritDataMgr.globalData?.QuestRefreshItem;
    this.banner_itemIds = card && [card.Id];
    GameCore.on(GameCore.NOTIFY_SPIRITQUEST_UPDATE, this.updateView, this);
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    this.updateView();
  }

  private get slots() {
    return [this.expeditionComp1, this.expeditionComp2, this.expeditionComp3];
  }
  private updateView() {
    const quests = UserDataMgr.spiritData.questData?.quests;
    if (!quests) return;
    for (const [i, slot] of this.slots.entries()) {
      // Places count from 1 and slots from 0, so the quest with pos 2 goes to the slot at index 1.
      const quest = quests.find(({ pos }) => pos === i + 1);
      slot.node.active = !!quest;
      // Set even if the id is the same, because the setter also redraws the status.
      if (quest) slot.questId = quest.quest_id;
    }
  }
  private onTick() {
    for (const slot of this.slots) slot.onTick();
  }
}
