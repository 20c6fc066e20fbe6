import { type Node, type Point, type Tween, tween } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { fullDeckSize, placeOfKind } from '#src/data/deckRules.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { burnAway } from '#src/ui/cards/burn.ts';
import { returnCardViews, takeCardView } from '#src/ui/cards/cardViews.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { CardPlaces } from './cardPlaces.ts';

/** At what scale and from where, in the pop-up layer, a card sets out. */
export type Takeoff = [scale: number, from: Point];

const FLIGHT_DELAY = 0.05;
const FLIGHT_SECONDS = 0.3;
const BURN_SECONDS = 0.5;
const SLIDE_SECONDS = 0.22;

/** The editor's places, where cards fly in and burn out. `views` follows the deck at once; only the picture takes time. */
export class EditedPlaces extends CardPlaces {
  /** Lies over the whole editor. */
  flightLayer!: Node;

  /** Flying and burning cards, which are none of the deck's. */
  private readonly passing: BuildCardComp[] = [];
  private slides: Tween<Node>[] = [];

  override show(cards: readonly number[]) {
    returnCardViews(this.passing);
    super.show(cards);
  }

  /** Puts a card into the deck that is shown, or takes it out, as its information's button says. */
  change(cards: number[], id: number, isAdd: boolean, takeoff?: Takeoff) {
    const place = placeOfKind(cards, id);
    if (!isAdd && place >= 0) {
      const [gone] = cards.splice(place, 1);
      // Moving art can't burn.
      if (CardDataMgr.GetBuildCardData(gone)?.IsDynamic) this.show(cards);
      else this.burn(place);
    } else if (isAdd && place < 0 && cards.length < fullDeckSize()) {
      cards.push(id);
      this.add(id, takeoff);
    }
  }

  add(id: number, takeoff?: Takeoff) {
    // The new card's place may still be taken, behind one that burns.
    this.closeGaps();
    const view = this.append(id);
    if (view && takeoff) this.flyTo(view, takeoff);
  }

  /** Several cards at once, each a moment after the other. */
  addAll(ids: readonly number[]) {
    this.closeGaps();
    for (const [index, id] of ids.entries()) {
      const view = this.append(id);
      if (view) dealIn(view.node, index);
    }
  }

  burn(index: number) {
    const [view] = this.views.splice(index, 1);
    this.passing.push(view);
    view.node.dropListeners();
    view.node.opacity = 255;
    view.prepareBurn();
    burnAway(view.img, BURN_SECONDS, () => {
      this.letGo(view);
      this.closeGaps();
    });
  }

  /** Always there, to be seen under a card that burns or is yet to land. */
  protected override showsPlace(): boolean {
    return true;
  }

  protected override append(id: number): BuildCardComp | undefined {
    const view = super.append(id);
    if (view) view.isPlayAnimation = true;
    return view;
  }

  private flyTo(view: BuildCardComp, [scale, from]: Takeoff) {
    const { flightLayer } = this;
    const landed = this.grid.scale;
    const copy = GameCore.popupLayer && takeCardView(view.cardId, scale * landed, undefined, this.marksMissing);
    if (!copy || !GameCore.popupLayer) return;
    const start = ViewUtil.calculateASpaceToBSpacePos(GameCore.popupLayer, flightLayer, from);
    const { x, y } = ViewUtil.calculateASpaceToBSpacePos(this.node, flightLayer, view.node);
    view.node.opacity = 0;
    copy.node.setPosition(start.x, start.y);
    flightLayer.addChild(copy.node);
    this.passing.push(copy);
    tween(copy.node)
      .delay(FLIGHT_DELAY)
      .to(FLIGHT_SECONDS, { x, y, scaleX: landed, scaleY: landed }, { easing: 'sineIn' })
      .call(() => {
        view.node.opacity = 255;
        this.letGo(copy);
      })
      .start();
  }

  private closeGaps() {
    for (const slide of this.slides) slide.stop();
    this.slides = this.views.map(({ node }, index) =>
      tween(node).to(SLIDE_SECONDS, this.positionOf(index), { easing: 'sineOut' }).start(),
    );
  }

  private letGo(view: BuildCardComp) {
    returnCardViews(this.passing.splice(this.passing.indexOf(view), 1));
  }
}
