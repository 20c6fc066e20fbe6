import type { Node } from '#engine';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { SpellComp } from '#src/battle/views/controls/spellComp.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const STEPS = [2021, 3018];
const OVERLAP = 6;

/** The player's spells, in a battle that has some. */
export class GuideSpells {
  private readonly buttons: SpellComp[] = [];
  private selected: SpellComp | undefined;

  constructor(area: Node, spellIds: readonly number[], onSelect: () => void) {
    for (const id of spellIds) {
      const button = ViewUtil.createPrefabNode('prefabs/game/spell')?.component(SpellComp);
      if (!button) continue;
      const { node } = button;
      button.spell = SpellMaps.createSpell(id);
      button.activated = true;
      node.on('touchEnd', () => {
        AudioMgr.inst.playClick();
        if (this.selected) this.selected.selected = false;
        button.selected = true;
        this.selected = button;
        onSelect();
      });
      area.addChild(node);
      this.buttons.push(button);
      node.y = this.buttons.length * (node.height - OVERLAP);
      for (const key of STEPS) UserDataMgr.instance.guideData.checkAndAddGuide(node, key);
    }
  }

  /** Uses up the spell that is selected, and gives it. */
  use() {
    const { selected } = this;
    this.selected = undefined;
    if (!selected) return undefined;
    selected.selected = selected.activated = false;
    return selected.spell;
  }
  clear() {
    for (const { node } of this.buttons) node.destroy();
  }
}
