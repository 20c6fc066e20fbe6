import type { Label } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { QuestRowComp } from '#src/ui/quests/questRowComp.ts';

const isPassExp = (itemId: number) =>
  ItemDataMgr.getItemDataById(itemId)?.ItemType === gameconf.ItemType.ITBattlePassExp;

/** A task of the pass, with the experience that it brings. */
export class BattlepassTaskItem extends QuestRowComp {
  scoreLabel!: Label;

  override updateView() {
    super.updateView();
    const rewards = QuestDataMgr.getQuestData(this.questId)?.Reward ?? [];
    const exp = rewards.filter(({ Id }) => isPassExp(Id)).reduce((sum, { Count }) => sum + Count, 0);
    this.scoreLabel.text = String(exp);
  }
}
