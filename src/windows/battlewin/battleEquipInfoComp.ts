import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import type { gameconf } from '#proto';
import type { Card } from '#src/battle/model/card.ts';
import { equipPicture } from '#src/battle/views/equipment/equipView.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { findWord } from '#src/shell/words.ts';

/** The ground of an empty slot stands after those of the qualities. */
const EMPTY = 5;
/** An empty slot is only a line. */
const HEIGHT = { worn: 196, empty: 62 };

/** A slot for equipment, with the text of what is worn there. */
export class BattleEquipInfoComp extends Component {
  equipIcon!: Sprite;
  label!: Label;
  desc!: RichText;
  /** The slot's ground. */
  qualityIcon!: Sprite;
  noFlag!: Node;

  updateEquip(card: Card | undefined, type: gameconf.CardType) {
    const ground = card ? (CardDataMgr.GetBuildCardByTmplId(card.tmplId)?.Quality ?? 0) : EMPTY;
    this.label.text = card ? card.name : findWord(`equipCardType_${type}`);
    this.equipIcon.picture = equipPicture(card ? card.spellId : `equiptype_${type}`);
    this.qualityIcon.picture = assets.get(`battle/battlingInfo/bg_pj_0${ground}`, 'picture');
    this.desc.text = card?.descTmpl;
    this.noFlag.active = !card;
    this.node.height = card ? HEIGHT.worn : HEIGHT.empty;
  }
}
