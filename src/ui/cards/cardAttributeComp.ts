import { Component, type Node, type Sprite } from '#engine';
import type { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { StatReqs } from '#src/battle/spells/spell.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { NumLabel } from '../display/numLabel.ts';
import { ViewUtil } from '../view/viewUtil.ts';

const FIRST_BADGE_Y = 50;

/** The badge on a card for one attribute that it asks of a hero. */
export class CardAttributeComp extends Component {
  icon!: Sprite;
  numLabel!: NumLabel;

  private type: gameconf.HeroStatType = 0;
  private value = 0;

  init(type: gameconf.HeroStatType, value: number) {
    this.type = type;
    this.value = value;
    this.numLabel.setOriginData('base/card/attri_{0}_{1}');
    this.numLabel.init(16, -6);
    this.icon.picture = GameCore.res.getCardRes(`attri_${type}`);
    this.updateNumLabel();
  }

  /** In a battle the number is green or red, by whether the player's hero has enough. */
  updateNumLabel() {
    const role = BattleMgr.selfRole;
    if (role?.hero_id) this.numLabel.numColor = this.value > role.getStat(this.type) ? NumLabel.RED : NumLabel.GREEN;
    this.numLabel.num = this.value;
  }
}

/** Fills a card's holder with a column of badges; without any it is hidden. */
export function showRequirements(holder: Node, requirements: StatReqs) {
  holder.destroyChildren();
  holder.active = requirements.length > 0;
  for (const [i, { StatType, Value }] of requirements.entries()) {
    const badge = ViewUtil.createPrefabNode('prefabs/game/cardAttribute')!;
    badge.component(CardAttributeComp)!.init(StatType, Value);
    badge.y = FIRST_BADGE_Y - i * badge.height;
    holder.addChild(badge);
  }
}
