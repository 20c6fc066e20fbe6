import { Component, type Label, type Node } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { GuideComp } from '#src/data/player/guideComp.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { Card } from '../../model/card.ts';
import { CardComp } from './cardComp.ts';
import { rowPitch } from './rowSlots.ts';

/** The known cards of a zone, and how many more lie hidden. In the tutorial `zone_id` is the zone's type. */
export type ZoneCards = { zone_id: number; cards: readonly { id: number }[]; card_count: number };

const WIDEST_GAP = 5;
const GUIDE_PAUSE = 0.02;

/** One zone's cards in a row, to choose from. Its node emits "selectedChanged" with the node of a tapped card. */
export class CardArea extends Component {
  zoneName!: Label;
  /** Anchored at its left edge. */
  content!: Node;
  readonly cards: Node[] = [];

  /** With the key of a step of the tutorial it needs no battle, and the step's card gets the pointer. */
  addCards({ zone_id, cards, card_count }: ZoneCards, guideId = 0) {
    this.zoneName.text = findWord(`CARDZONE_${guideId ? zone_id : BattleMgr.getZoneTypeById(zone_id)}`);
    const cardOf = (id: number) =>
      guideId ? Card.create(0, CardDataMgr.getCardTmplIdBy(id)) : BattleMgr.getGamecardById(id);
    const known = cards.map(({ id }) => this.add(zone_id, cardOf(id)));
    const hidden = Array.from({ length: card_count }, () => this.add(zone_id, undefined));
    this.layOut();
    if (!guideId) return;
    const wanted = GuideConf.getGuideDataByIndexedId(guideId)?.cardId;
    const target = wanted ? known[cards.findIndex(({ id }) => id === wanted)] : hidden[0];
    target?.scheduleOnce(() => target.node.addComponent(GuideComp).addGuideId(guideId), GUIDE_PAUSE);
  }

  private add(zoneId: number, card: Card | undefined): CardComp {
    const view = ViewUtil.createCard()!.component(CardComp)!;
    view.zoneId = zoneId;
    view.enableSelectedBorder = true;
    // What is chosen here is the window's own matter, whatever the hand does with the same card meanwhile.
    view.init(card, false);
    view.node.on('touchEnd', () => this.toggle(view), this);
    this.cards.push(view.node);
    this.content.addChild(view.node);
    return view;
  }
  private toggle(view: CardComp) {
    AudioMgr.inst.playClick();
    view.selected = !view.selected;
    this.node.emit('selectedChanged', view.node);
  }
  private layOut() {
    const { width } = CardComp.size;
    const pitch = rowPitch(this.cards.length, width, this.content.width, WIDEST_GAP);
    for (const [i, card] of this.cards.entries()) card.setPosition((width >> 1) + i * pitch, 0);
  }
}
