import { Component, type Label, type Node, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';

/** The badge of a battle of factions: the player's seat, and the force and rarity of his hero. */
export class SelectHeroInfo extends Component {
  qualityNode!: Node;
  forceIcon!: Sprite;
  seatLabel!: Label;

  override onLoad() {
    this.seatLabel.text = `${BattleMgr.selfRole?.seat ?? ''}${words_ch.seatDesc}`;
    EfeMgr.playUltraEff(EfeMgr.card_quality_highest, this.qualityNode);
  }

  setData(rarity = 0, force = 0) {
    showPicture(this.forceIcon, force ? `base/baseui/force_${force}` : undefined);
    this.qualityNode.active = rarity === gameconf.HeroRarityType.HRTSuperRare;
  }
}
