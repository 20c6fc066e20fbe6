/*
 * Fills the day items from the player's first-recharge quests and keeps them and the recharge
 * button in step with quest data. `start` subscribes and hands out the ids; each later
 * notification only refreshes the state of the days shown.
 */
import type { Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { showRareGlow } from '#src/ui/heroes/heroMarks.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { ActFirstChargeItem } from './actFirstChargeItem.ts';
import { awaitsFirstRecharge } from './firstRecharge.ts';

/** What the first recharge brings, on the day itself and the two after it. */
export class ActFirstChargeWin extends BaseWindow {
  btnCharge!: Node;
  firstChargeItem!: ActFirstChargeItem[];
  effNode!: Node;
  bgSpine!: RuntimeSpine;

  override isBlur = true;
  override hideBanner = true;

  override start() {
    playLoop(this.bgSpine, 'UI/shouchong/shouchong');
    showRareGlow(this.effNode, true);
    GameCore.on(GameCore.NOTIFY_QUESTDATA, this.onNotifyQuestData, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onNotifyQuestData, this);
    GameCore.onDataRestored(this.onNotifyQuestData, this);

    // Sorts a copy, so the player's data keeps its order. The comparison is numeric: 9 comes
    // before 10, which the default sort would reverse.
    const ids = [...UserDataMgr.activityData.fisrtChargeQuestId].sort((a, b) => a - b);
    for (const [i, day] of this.firstChargeItem.entries()) {
      // With two ids and three items, the third is hidden and never gets a quest.
      day.node.active = i < ids.length;
      if (i < ids.length) day.init(ids[i]);
    }
    this.btnCharge.active = awaitsFirstRecharge();
  }

  gotoReCharge() {
    this.onClose();
    WinMgr.showWin(WinMgr.RECHARGE, WinMgr.None);
  }

  private onNotifyQuestData() {
    // Hidden days were not initialised and have no quest to ask about.
    for (const day of this.firstChargeItem) if (day.node.active) day.updateQuestStatus();
    this.btnCharge.active = awaitsFirstRecharge();
  }
}
