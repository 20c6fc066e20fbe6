/*
 * Turns the items a draw gave into a row or two of views and uncovers them one by one, each out of
 * its own light. The entries prepared in `show` wait until the opening spine has played for a
 * moment; then the views are built in slices from `update`, hidden at first. Once the last slice
 * is done the reveals are scheduled, and after the last of them the buttons come up. Both buttons
 * answer through the `DRAW_AGAINST` event before the window closes, so the window that asked for
 * the draw decides what to send.
 */
import { Node, tween } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { createPackItem } from '#src/ui/items/packItems.ts';
import { inSlices } from '#src/ui/lists/slices.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addPassingSpine, playThenLoop, playToEnd } from '#src/ui/runtime/spines.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { showPendingVip } from '../pendingVip.ts';
import { ticketsFor } from '../tickets.ts';
import { createRecuirtItems, type DrawResultEntry } from './drawResultEntry.ts';

const { ITHeroSpirit } = gameconf.ItemType;
const { RCTHeroSpirit } = gameconf.RecruitCategoryType;

const CIRCLE = 'UI/zhyl/zhyl';
/** The light in which a spirit appears, by its rarity; other things come in that of the most common. */
const LIGHTS: readonly (string | undefined)[] = ['ptyl', 'ptyl', 'xyyl', 'ssyl', 'csyl'];
const HOLDER = { width: 216, height: 338 };
const SPIRIT_SCALE = 0.9;
const MOST_IN_ONE_ROW = 5;

/** Seconds until the views are made, and for the ground to darken. */
const OPENING = 0.375;
const DARKENING = 0.2;
/** Seconds between two views, from a view's light to the view, and for it to fade in. */
const BEAT = 1 / 15;
const LIGHT_ALONE = 2 / 15;
/**
 * With the light's head start, a view is fully seen about 0.3 s after its own reveal begins.
 */
const FADING = 0.1633;

/** Reveals what a draw of spirits gave, one after the other. */
export class DrawSpiritCardWin extends BaseWindow {
  btnClose!: CommonBtn;
  againBtn!: CommonBtn;
  enterSpine!: RuntimeSpine;
  bgImg!: RuntimeImg;
  mask!: Node;
  contentFrist!: Node;
  contentSecond!: Node;

  isOneDraw = false;
  /** The views in the order in which they appear. */
  cardNode: Node[] = [];

  /**
   * Kept from `show` until `addHerocards` runs, which is `OPENING` seconds after `start`.
   */
  private _replaceData: DrawResultEntry[] = [];
  /** Makes some of the views, and answers whether all are there. */
  private makeViews: (() => boolean) | undefined;

  override show(result: cmsg.CNotifyGetItems) {
    this._replaceData = createRecuirtItems(result);
    this.isOneDraw = result.get_items.length + result.replace_items.length <= 1;
    if (this.isOneDraw) this.againBtn.labelstring = words_ch.DrawCardWin4;
    // Both stay hidden until `playResultAnimation` has run its course, so neither can be pressed
    // in the middle of the reveal.
    for (const button of [this.btnClose, this.againBtn]) button.node.active = false;
    // Only the id is used, so it doesn't matter here how many tickets ten draws cost.
    const tickets = ticketsFor(RCTHeroSpirit, gameconf.RecruitType.RTTen);
    this.banner_itemIds = tickets && [tickets.Id];
    this.bgImg.load(`popup/bg_recruit_${RCTHeroSpirit}`);
  }
  override start() {
    playThenLoop(this.enterSpine, CIRCLE);
    this.scheduleOnce(() => {
      tween(this.mask).to(DARKENING, { opacity: 255 }).start();
      this.addHerocards();
    }, OPENING);
  }
  /**
   * Does nothing until `addHerocards` has set `makeViews`, then makes one slice a call. The maker
   * is dropped before the animation starts; otherwise the next update would schedule all the
   * reveals again.
   */
  override update() {
    if (!this.makeViews?.()) return;
    this.makeViews = undefined;
    this.playResultAnimation();
  }

  drawAgain() {
    this.againBtn.interactable = false;
    GameCore.emit(GameCore.DRAW_AGAINST, true, this.isOneDraw);
    this.onClose();
  }
  onBack() {
    GameCore.emit(GameCore.DRAW_AGAINST, false);
    this.onClose();
  }

  private addHerocards() {
    const entries = this._replaceData;
    // Up to five share the first row; more are halved, and the second row gets the odd one: 5
    // gives 5 and 0, 6 gives 3 and 3, 7 gives 3 and 4.
    const inFirst = entries.length > MOST_IN_ONE_ROW ? Math.floor(entries.length / 2) : entries.length;
    this.contentSecond.active = inFirst < entries.length;
    this.makeViews = inSlices(entries, (entry, i) => {
      const holder = new Node(`drawn ${i + 1}`);
      holder.setSize(HOLDER.width, HOLDER.height);
      holder.layer = this.node.layer;
      (i < inFirst ? this.contentFrist : this.contentSecond).addChild(holder);
      const view = viewOf(entry);
      // The empty holder keeps its place in the row, but nothing joins `cardNode`, so the reveal
      // spends no beat on it.
      if (!view) return;
      view.active = false;
      view.opacity = 0;
      holder.addChild(view);
      this.cardNode.push(view);
    });
  }

  private playResultAnimation() {
    for (const [i, view] of this.cardNode.entries()) this.scheduleOnce(() => reveal(view), i * BEAT);
    // With ten views the last begins after 9/15 = 0.6 s and the buttons follow at about 0.9 s.
    // Without any view `Math.max` keeps this at 0 instead of a negative beat.
    const last = Math.max(0, this.cardNode.length - 1) * BEAT;
    this.scheduleOnce(
      () => {
        this.btnClose.node.active = true;
        // The player may have left the window that would draw again.
        this.againBtn.node.active = !!WinMgr.getWin(WinMgr.HeroSpiritRECRUIT);
        // A rise of the VIP level that came with the draw is held back until now, so that it
        // doesn't cover the reveal.
        showPendingVip(this);
      },
      last + LIGHT_ALONE + FADING,
    );
  }
}

function viewOf({ item, new_items }: DrawResultEntry): Node | undefined {
  const isSpirit = ItemDataMgr.getItemDataById(item.Id)?.ItemType === ITHeroSpirit;
  if (!isSpirit) return createPackItem(item, { enableName: true })?.node;
  const spirit = ViewUtil.createHeroSpiritItem()?.component(HeroSpiritItem);
  if (!spirit) return undefined;
  spirit.node.setScale(SPIRIT_SCALE);
  // The spirit's own id differs from the item's: item 500007 is spirit 7.
  spirit.heroId = ItemDataMgr.getItemEffectId(item.Id);
  if (new_items) spirit.converItem = new_items;
  return spirit.node;
}

/** A light, and in it the view. */
function reveal(view: Node) {
  view.active = true;
  // What isn't a spirit has no `HeroSpiritItem` and is looked up as 0; a missing rarity, or one
  // outside the table, ends at the first light. Rarity 2 gives 'xyyl'.
  const rarity = HeroSpiritDataMgr.getHeroSpiritData(view.component(HeroSpiritItem)?.heroId ?? 0)?.Rare;
  // The light goes into the holder, not into the view, which is still transparent at this point.
  playToEnd(addPassingSpine(view.parent!, 0), `UI/zhyl/${LIGHTS[rarity ?? 0] ?? LIGHTS[0]}`);
  tween(view).delay(LIGHT_ALONE).to(FADING, { opacity: 255 }).start();
}
