/*
 * Draws one diamond pack: its frame, icon, price, amount and the present for a first purchase.
 * Setting `data` draws it at once, and `updateView` can be called again later, when the purchase
 * record may have changed. The frame follows from how the price compares with the other packs on
 * sale.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { priceText } from '#src/ui/items/priceText.ts';

/** There are so many frames, each richer than the one before. */
const FRAMES = 7;
/**
 * The side of the icon is 100 + 13 per frame: 113 for frame 1, 191 for frame 7.
 */
const ICON = { least: 100, growth: 13 };

/** A pack of diamonds, with a present for who buys it for the first time. */
export class RechargeItemComp extends Component {
  button!: CommonBtn;
  icon!: Sprite;
  diamondLabel!: Label;
  priceLabel!: Label;
  /** Says that the first purchase brings more. */
  firstBadge!: Node;
  present!: Node;
  presentLabel!: Label;

  private pack: ShopItem | undefined;

  get data(): ShopItem | undefined {
    return this.pack;
  }
  set data(pack: ShopItem | undefined) {
    this.pack = pack;
    this.updateView();
  }

  updateView() {
    const { pack } = this;
    if (!pack) return;
    const frame = frameOf(pack);
    this.button.normalSpriteFrame = assets.get(`kit/recharge/pack_${frame}`, 'picture');
    this.icon.picture = assets.get(`popup/recharge/${pack.Id}`, 'picture');
    this.icon.node.setSize(ICON.least + frame * ICON.growth, ICON.least + frame * ICON.growth);
    this.priceLabel.text = priceText(pack.Price);
    this.diamondLabel.text = `${pack.ItemPack?.[0]?.Count ?? 0}${words_ch.currencyname_1}`;

    const [present] = pack.FirstBuyPresented ?? [];
    // No record and a count of 0 both mean that the pack hasn't been bought yet. Badge and present
    // appear together, and only if the pack has a present at all.
    const isFirst = !UserDataMgr.instance.getShopItemBuyRecord(pack.Id)?.buy_count;
    this.firstBadge.active = this.present.active = !!present && isFirst;
    if (present) this.presentLabel.text = StringUtils.Format(words_ch.recharge_present, present.Count);
  }
}

/** By how many packs are cheaper. */
function frameOf({ Price }: ShopItem): number {
  // The cheapest pack has none below it and gets frame 1; one with eight cheaper packs would get 9
  // and is held at 7. Packs of equal price share a frame.
  const cheaper = ShopDataMgr.getShopItemsByTag(ShopTagType.recharge).filter((other) => other.Price < Price);
  return Math.min(FRAMES, cheaper.length + 1);
}
