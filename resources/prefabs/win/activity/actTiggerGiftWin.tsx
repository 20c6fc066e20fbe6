/*
 * Builds the gift offer: a heading, the gift's worth in percent, a band with the items, the time
 * limit and a buy button. ActTiggerGiftWin fills number, items and time through its refs, and the
 * buy and close buttons call back into it. Apart from the close button, all the content is centred
 * on MIDDLE, right of the picture's centre.
 */
import { call, InputBlocker, Label, Layout, Node, ref } from '#engine';
import { CloseButton, colors, FixedPicture, Heading, PrimaryButton, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ActTiggerGiftWin } from '#src/windows/activity/actTiggerGiftWin.ts';

/**
 * Half the width is 560. The band of 620 around x = 230 runs from -80 to 540 and so stays inside
 * the right edge; a wider band or a larger MIDDLE has just 20 to spare.
 */
const SIZE = { width: 1120, height: 600 };
/** The present is on the left of the picture. */
const MIDDLE = 230;

export default () => {
  const win = ref(ActTiggerGiftWin);
  // `itemLayout` is empty here and shares its place with the band, which comes before it, so items
  // added to it appear on top of the band.
  const parts = { itemLayout: ref(Node), numLabel: ref(NumLabel), limitTime: ref(Label), btnBuy: ref(CommonBtn) };
  // The number has a fixed box of 100 by 100 inside the worth row. The row keeps that much room
  // between the words and the percent sign, however many digits are shown.
  return (
    <WindowFrame name="actTiggerGiftWin" growth={0.15} content={<ActTiggerGiftWin ref={win} {...parts} />}>
      <FixedPicture name="panel" {...SIZE} path="kit/activity/gift">
        <InputBlocker />
        <Heading text={words_ch.lobby_gift} x={MIDDLE} y={240} size={34} />
        <node x={MIDDLE} y={146} height={100}>
          <Layout kind="row" spacing={20} align="center" fit="width" />
          <Text text={words_ch.l_giftWorth} size={48} color={colors.title} outline={3} />
          <node width={100} height={100}>
            <NumLabel ref={parts.numLabel} />
          </node>
          <Text text="%" size={56} color={colors.value} outline={3} />
        </node>
        <FixedPicture x={MIDDLE} y={8} width={620} height={150} path="kit/band" />
        <node ref={parts.itemLayout} x={MIDDLE} y={8}>
          <Layout kind="row" spacing={22} fit="width" />
        </node>
        <Text ref={parts.limitTime} x={MIDDLE} y={-112} size={24} color={colors.gain} outline={1.5} />
        <PrimaryButton
          ref={parts.btnBuy}
          name="buy"
          label=""
          x={MIDDLE}
          y={-200}
          width={260}
          onClick={call(win, 'onClickBuy')}
        />
        <CloseButton name="close" x={520} y={260} onClick={call(win, 'onClose')} />
      </FixedPicture>
    </WindowFrame>
  );
};
