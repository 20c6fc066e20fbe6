/*
 * Previews an item by its id in one of three holders: a picture, an effect or a card's view. A
 * call of show first empties all three and the name, then picks a branch: an effect path wins over
 * a special item, and that over the item's own row. An id that none of them knows leaves the
 * tooltip empty.
 */
import { type Label, Layout, type Node } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { BuildCardComp } from '../cards/buildCardComp.ts';
import { heroCard } from '../heroes/heroCard.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import type { RuntimeNode } from '../runtime/runtimeNode.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipView } from '../window/tipView.ts';
import { writeLine } from './tipText.ts';

const { ITAvatarBorder, ITAvatarHead, ITCardBuild, ITCardHero, ITGameBorder, ITSkinHero } = gameconf.ItemType;
/** Their pictures are named by the effect, which several items may share. */
const WORN = [ITAvatarHead, ITAvatarBorder, ITGameBorder];
const FADE_SECONDS = 0.2;

/** What an item, or an ornament of a VIP level, looks like. Links in texts give its id as a text. */
export class ItemPreviewTips extends TipView<number | string> {
  itemName!: Label;
  /** One of these three shows it: a picture, an effect, or the holder of a card's view. */
  item!: RuntimeImg;
  effNode!: RuntimeNode;
  itemNode!: Node;

  override onEnable() {
    this.effNode.node.active = true;
  }
  override onDisable() {
    this.effNode.hide();
  }

  show(value: number | string) {
    // The branches below fill one holder and may write no name, so whatever the former item left
    // must go first.
    writeLine(this.itemName, '');
    this.item.unLoad();
    this.effNode.node.destroyChildren();
    this.effNode.clear();
    this.itemNode.destroyChildren();

    // Links give the id as a text: '800008' becomes the number 800008 for the lookups.
    const id = Number(value);
    const row = ItemDataMgr.getItemDataById(id);
    const special = UserDataMgr.vipData.getSpecialItemInfo(id);
    if (UserDataMgr.vipData.getEffPath(id)?.path) {
      writeLine(this.itemName, row?.Name);
      this.play(id);
    } else if (special) {
      writeLine(this.itemName, special.name);
      // A special item without an effect path of its own falls back to a head icon.
      if (special.effPath) this.play(id);
      else this.loadImg(ViewUtil.getheadIconPath(id));
    } else if (row) this.showItem(row);
    this.node.component(Layout)?.layoutNow();
  }

  play(itemId: number) {
    this.effNode.showVipEff(itemId, 0);
    ViewUtil.fadeIn(this.effNode.node, 0, FADE_SECONDS);
  }

  loadImg(path: string) {
    this.item.load(path);
  }

  /**
   * Heroes and building cards get no name line, since their view stands for them. For a hero skin
   * nothing is shown at all.
   */
  private showItem({ Id, Name, ItemType, EffectId = 0 }: ItemConf) {
    if (ItemType === ITCardHero) {
      // For these items EffectId is the id of the hero or card: item 300002 holds hero 2, and item
      // 200001 holds card 1001.
      this.hold(heroCard(EffectId)?.node);
    } else if (ItemType === ITCardBuild) {
      const view = this.hold(ViewUtil.createBuildcard())?.component(BuildCardComp);
      if (!view) return;
      view.cardId = EffectId;
      view.isOwn = true;
    } else if (ItemType !== ITSkinHero) {
      writeLine(this.itemName, Name);
      // Worn ornaments look up their picture by EffectId, other items by their own Id.
      this.loadImg(ItemDataMgr.getResPathByItemType(WORN.includes(ItemType) ? EffectId : Id, ItemType));
    }
  }

  /**
   * Passes the view on, so that the caller can go on to set it up; undefined goes through without
   * touching the holder.
   */
  private hold(view: Node | undefined): Node | undefined {
    if (view) this.itemNode.addChild(view);
    return view;
  }
}
