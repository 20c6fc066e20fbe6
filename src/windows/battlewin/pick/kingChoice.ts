import { Component, type Label, type Node } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { seatText } from './figureTexts.ts';

/** A king while he chooses his hero, and the hero once he has. */
export class KingChoice extends Component {
  heroImg!: RuntimeImg;
  heroName!: Label;
  seatLabel!: Label;
  /** Stands in the hero's place before he is chosen. */
  choosing!: Node;
  /** Whose seat this is. */
  figure = 0;

  updateView() {
    const role = BattleMgr.getRoleByFigure(this.figure);
    this.seatLabel.text = seatText(role);
    if (!role?.hero_id) return;
    this.choosing.active = false;
    this.heroName.text = role.heroData?.Name ?? '';
    this.heroImg.loadTipsSkinById(role.heroSkinId, true);
  }
}
