/*
 * Lays out one diamond pack as a single large button with its icon, amount, price, a present line
 * and a first badge, all filled by RechargeItemComp. The present line is text with a diamond
 * picture set into a gap in it, and the gap's position is measured from the wording when the
 * module loads.
 */
import { asset, Label, Node, ref, Sprite, textWidth, Widget } from '#engine';
import { colors, FixedPicture, Press, Text } from '#kit';
import { gameconf } from '#proto';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { RechargeItemComp } from '#src/windows/recharge/rechargeItemComp.ts';

const SIZE = { width: 298, height: 346 };
/**
 * Used both for the label and for measuring its text; if the two differed, the diamond would miss
 * its gap.
 */
const PRESENT_SIZE = 20;
const DIAMOND = 26;

/** The text leaves room for a diamond before its number. */
const [, beforeDiamond, roomForDiamond] = /^(\S+)(\s+)/.exec(words_ch.recharge_present) ?? ['', '', ''];
/**
 * Goes past the text before the gap, then adds half of what the gap has to spare. If that text
 * measured 40 and the gap 30, the result would be 40 + (30 - 26) / 2 = 42. A gap of 20 would give
 * 37, and the diamond would overlap both sides equally.
 */
const diamondLeft = textWidth(beforeDiamond, PRESENT_SIZE) + (textWidth(roomForDiamond, PRESENT_SIZE) - DIAMOND) / 2;

export default () => {
  // The present and its label have separate refs, so the whole pill can be hidden or just its text
  // changed.
  const parts = {
    button: ref(CommonBtn),
    icon: ref(Sprite),
    diamondLabel: ref(Label),
    priceLabel: ref(Label),
    firstBadge: ref(Node),
    present: ref(Node),
    presentLabel: ref(Label),
  };
  return (
    <node name="rechargeItem" {...SIZE}>
      <RechargeItemComp {...parts} />
      <Press ref={parts.button} {...SIZE} silent picture="kit/recharge/pack_1">
        <node y={34}>
          <Sprite ref={parts.icon} />
        </node>
        <Text ref={parts.diamondLabel} y={130} size={28} color={0xffffff} outline={2} />
        <Text ref={parts.priceLabel} y={-130} size={36} color={colors.title} outline={1.5} />
        <node ref={parts.present} name="present" y={-70} width={232} height={36}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <node>
            <Label ref={parts.presentLabel} size={PRESENT_SIZE} color={colors.value} />
            <FixedPicture
              path={ViewUtil.getCurrencyIconPath(gameconf.CurrencyType.CURTDiamond)}
              width={DIAMOND}
              height={DIAMOND}
            >
              <Widget left={diamondLeft} />
            </FixedPicture>
          </node>
        </node>
        <FixedPicture
          ref={parts.firstBadge}
          path="kit/recharge/first"
          x={-114}
          y={152}
          angle={12}
          width={84}
          height={38}
        />
      </Press>
    </node>
  );
};
