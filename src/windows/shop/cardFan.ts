/*
 * Lays cards out in a closed hand and moves them between it and a grid. `show` prepares the cards
 * to be added in slices, `update` adds the next slice, and a click finishes what is left before it
 * moves the cards. The order of `views` decides which card moves when and where to, and `isOpen`
 * picks the direction.
 */
import { assets, Component, type Node, type Sprite, stopTweensOf, tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { returnCardViews, takeCardView } from '#src/ui/cards/cardViews.ts';
import { inSlices } from '#src/ui/lists/slices.ts';

const CLOSED = { x: -19, y: -16, stepX: 8, angle: 15, wait: 0.05, seconds: 0.1 };
const OPEN = { x: -336, y: 280, columns: 4, width: 154, height: 210, wait: 0.1, seconds: 0.2 };
/** Until the button's sign comes back. */
const SIGN_SECONDS = 0.8;

const closedPlace = (i: number) => ({ x: CLOSED.x + CLOSED.stepX * i, y: CLOSED.y, angle: CLOSED.angle });
/**
 * Card 0 goes to (-413, 385), and card 5, in the second column and row, to (-259, 175).
 */
const openPlace = (k: number) => ({
  x: OPEN.x + OPEN.width * ((k % OPEN.columns) - 0.5),
  y: OPEN.y - OPEN.height * (Math.floor(k / OPEN.columns) - 0.5),
  angle: 0,
});

/** A hand of cards that opens into a grid, one card after the other, and closes again. */
export class CardFan extends Component {
  holder!: Node;
  sign!: Sprite;

  private views: BuildCardComp[] = [];
  private isOpen = false;
  private addSlice: (() => boolean) | undefined;

  /** Lays new cards out, closed. */
  show(cardIds: readonly number[]) {
    returnCardViews(this.views);
    this.isOpen = false;
    this.showSign();
    this.addSlice = inSlices(cardIds, (id, i) => this.addCard(id, i));
  }
  override update() {
    if (this.addSlice?.()) this.addSlice = undefined;
  }

  buildCardBtnClick() {
    AudioMgr.inst.playUIEffect('ui_sendcard');
    // Cards still missing would be left out of the move, so they are all added now.
    while (this.addSlice) this.update();
    this.isOpen = !this.isOpen;
    this.sign.node.active = false;
    this.scheduleOnce(this.showSign, SIGN_SECONDS);
    // A click in mid-move starts from where the cards are. The old tweens must end first, or they
    // would pull against the new ones and still switch tooltips and taps at their end.
    for (const { node } of this.views) stopTweensOf(node);
    // The last card leaves first and takes the first place: of five, card 4 gets place 0.
    if (this.isOpen) for (const [k, view] of this.views.toReversed().entries()) this.deal(view, k);
    else for (const [i, view] of this.views.entries()) this.collect(view, i);
  }

  private addCard(id: number, i: number) {
    const view = takeCardView(id, 1);
    if (!view) return;
    view.showOwnstatu = false;
    view.isOwn = true;
    Object.assign(view.node, closedPlace(i));
    this.holder.addChild(view.node);
    this.views.push(view);
  }
  private deal(view: BuildCardComp, k: number) {
    view.isPlayAnimation = true;
    tween(view.node)
      .delay(OPEN.wait * k)
      .to(OPEN.seconds, openPlace(k), { easing: 'sineOut' })
      .call(() => {
        // With a mouse the tooltip tells the same.
        view.enableTip = true;
        // `collect` takes this off again with the same function and target.
        if (GameCore.isNative) view.node.on('touchEnd', view.showCardInfoWin, view);
      })
      .start();
  }
  private collect(view: BuildCardComp, i: number) {
    view.isPlayAnimation = false;
    view.enableTip = false;
    tween(view.node)
      .delay(CLOSED.wait * i)
      .to(CLOSED.seconds, closedPlace(i), { easing: 'sineIn' })
      .call(() => view.node.off('touchEnd', view.showCardInfoWin, view))
      .start();
  }
  private showSign() {
    this.sign.picture = assets.get(`base/userinfo/bg_tishi_0${this.isOpen ? 1 : 2}`, 'picture');
    this.sign.node.active = true;
  }
}
