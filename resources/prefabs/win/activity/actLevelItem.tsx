/*
 * Builds one level's column: title and free reward with its claim button on top, and a paid offer
 * with old price and buy button below. ActLevelItem receives refs to everything it fills or
 * toggles, and both buttons call back into it. Lock and shades start inactive and come late in the
 * tree, which puts them over what they cover.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { FixedPicture, ItemView, PlainButton, Price, PrimaryButton, Rule, StruckText, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ActLevelItem } from '#src/windows/quest/actLevelItem.ts';

/**
 * Exported so that other code can reckon with the column's size; the root node below takes the
 * same values.
 */
export const LEVEL_GIFT = { width: 224, height: 700 };
/**
 * Six less on every side, 212 by 688, so the shade stays within the column's border.
 */
const SHADE = { width: LEVEL_GIFT.width - 12, height: LEVEL_GIFT.height - 12 };

export default () => {
  // The two buttons look up their methods through this ref: `onClickBtnRewardLevel` for the free
  // reward and `onClickBtnShopLevel` for the paid one.
  const item = ref(ActLevelItem);
  // `gift` wraps the whole paid half, so it can be hidden in one step while the free reward stays.
  // `gline` goes to StruckText as the line through the old price and to the component as well.
  // `btnShopMask` covers just the buy button, `mask` the entire column.
  const parts = {
    itemBg: ref(Sprite),
    lbTitle: ref(Label),
    lock: ref(Node),
    mask: ref(Node),
    itemFreeComp: ref(ItemComp),
    btnGet: ref(CommonBtn),
    gift: ref(Node),
    itemShopComp: ref(ItemComp),
    lbOragin: ref(Label),
    labOrgain: ref(Label),
    gline: ref(Node),
    btnBuy: ref(CommonBtn),
    priceViewComp: ref(PriceViewComp),
    btnShopMask: ref(Node),
  };
  // `btnShopMask` shares y = -262 with the buy button and is 176 by 56 against 180 by 60, which
  // leaves 2 uncovered at each edge. Moving the button means moving this too.
  return (
    <node name="actLevelItem" {...LEVEL_GIFT}>
      <Sprite ref={parts.itemBg} picture={asset('picture', 'popup/activity/levelGift/bg_db_01')} />
      <ActLevelItem ref={item} {...parts} />
      <Text ref={parts.lbTitle} y={304} size={30} outline={1.5} />
      <node y={274}>
        <Rule width={190} />
      </node>
      <ItemView ref={parts.itemFreeComp} y={180} />
      <PrimaryButton
        ref={parts.btnGet}
        name="get"
        y={68}
        width={180}
        height={60}
        label={words_ch.btn_get}
        onClick={call(item, 'onClickBtnRewardLevel')}
      />
      <node ref={parts.gift}>
        <node y={6}>
          <Rule width={190} />
        </node>
        <ItemView ref={parts.itemShopComp} y={-92} />
        <node y={-192}>
          <Text ref={parts.lbOragin} x={-30} text={words_ch.l_originPrice} size={20} />
          <StruckText ref={parts.labOrgain} line={parts.gline} x={32} size={22} />
        </node>
        <PlainButton
          ref={parts.btnBuy}
          name="buy"
          y={-262}
          width={180}
          height={60}
          label=""
          onClick={call(item, 'onClickBtnShopLevel')}
        >
          <Price ref={parts.priceViewComp} scaleX={1.2} scaleY={1.2} />
        </PlainButton>
        <FixedPicture ref={parts.btnShopMask} active={false} y={-262} width={176} height={56} path="kit/veil" />
      </node>
      <FixedPicture ref={parts.lock} active={false} x={86} y={304} width={28} height={28} path="lobby/ui/bg_suozi" />
      <FixedPicture ref={parts.mask} active={false} {...SHADE} path="kit/veil" />
    </node>
  );
};
