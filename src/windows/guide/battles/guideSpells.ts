/*
 * Puts a button on the board for each of the player's spells and lets one be selected at a time. A
 * press reports to the battle, which shows its confirm button; confirming then calls use.
 */
import type { Node } from '#engine';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { SpellComp } from '#src/battle/views/controls/spellComp.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const STEPS = [2021, 3018];
const OVERLAP = 6;

/** The player's spells, in a battle that has some. */
export class GuideSpells {
  private readonly buttons: SpellComp[] = [];
  private readonly choice = new Choice<SpellComp>();

  constructor(area: Node, spellIds: readonly number[], onSelect: () => void) {
    for (const id of spellIds) {
      const button = ViewUtil.createPrefabNode('prefabs/game/spell')?.component(SpellComp);
      if (!button) continue;
      const { node } = button;
      button.spell = SpellMaps.createSpell(id);
      button.activated = true;
      node.on('touchEnd', () => {
        AudioMgr.inst.playClick();
        this.choice.switchTo(button);
        onSelect();
      });
      area.addChild(node);
      this.buttons.push(button);
      // The button is counted already, so the first doesn't sit at 0: with a height of 100 the
      // first is at 94 and the second at 188.
      node.y = this.buttons.length * (node.height - OVERLAP);
      for (const key of STEPS) UserDataMgr.instance.guideData.checkAndAddGuide(node, key);
    }
  }

  /** Uses up the spell that is selected, and gives it. */
  use() {
    // Read before the choice is emptied, or there would be no button left to switch off. With
    // nothing selected the result is undefined.
    const button = this.choice.view;
    this.choice.switchTo(undefined);
    if (button) button.activated = false;
    return button?.spell;
  }
  clear() {
    for (const { node } of this.buttons) node.destroy();
  }
}
