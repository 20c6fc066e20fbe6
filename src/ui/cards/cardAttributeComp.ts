import { Component, type Sprite } from '#engine';
import type { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import type { NumLabel } from '../display/numLabel.ts';

/** The badge on a card for one attribute that it asks of a hero. */
export class CardAttributeComp extends Component {
  icon!: Sprite;
  numLabel!: NumLabel;

  private value = 0;

  init(type: gameconf.HeroStatType, value: number) {
    this.value = value;
    this.numLabel.setOriginData('base/card/attri_{0}_{1}');
    this.numLabel.init(16, -6);
    this.icon.picture = GameCore.res.getCardRes(`attri_${type}`);
    this.updateNumLabel();
  }

  updateNumLabel() {
    // There the number is green or red, by whether the player's hero has enough.
    if (GameCore.isInGame) notBuilt('battleState');
    this.numLabel.num = this.value;
  }
}
