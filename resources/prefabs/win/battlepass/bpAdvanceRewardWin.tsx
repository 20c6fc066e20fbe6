/*
 * Lays out the window that presents the rewards of the advance pass: the great reward on the left,
 * a heading and a scrolling grid of rewards on the right, and the purchase buttons below. The
 * controller fills the pictures, texts, prices and list through the refs it is given. Three clicks
 * lead back to it: one for the gift, one for the pass and one to close.
 */
import { call, InputBlocker, Label, Layout, Node, RichText, ref } from '#engine';
import {
  CloseButton,
  colors,
  FixedPicture,
  LoadedPicture,
  PlainButton,
  Price,
  PrimaryButton,
  Rule,
  ScrollList,
  StruckPrice,
  Text,
  WindowFrame,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattlepassAdvanceRewardWin } from '#src/windows/battlepass/battlepassAdvanceRewardWin.ts';

/**
 * Used for the panel and its background picture, and the close button is placed from it: 1260 / 2
 * - 44 = 586 and 760 / 2 - 44 = 336, so it keeps its distance from the corner when the size
 * changes.
 */
const SIZE = { width: 1260, height: 760 };
/** The great reward stands on the left, all others on the right. */
const LEFT = -430;
/**
 * Centre of the right half, shared by headings, rule and buttons. The list is set 12 further right
 * and covers -208 to 572, inside the panel edge at 630.
 */
const RIGHT = 170;

export default () => {
  const win = ref(BattlepassAdvanceRewardWin);
  // The nodes previewNode and promptNode occupy nearly the same place, at heights 290 and 280, and
  // would overlap if both were shown. The controller holds both and can switch between them. The
  // refs giftNode and buyBtn point to the nodes around the buttons; side by side they take 400 +
  // 40 + 240 = 680 in the row.
  const parts = {
    rewardBg: ref(RuntimeImg),
    biggestRewardImg: ref(RuntimeImg),
    titleImg: ref(RuntimeImg),
    previewNode: ref(Node),
    promptNode: ref(Node),
    titleLabel: ref(RichText),
    rewordContent: ref(ListViewCtrl),
    buyBtn: ref(Node),
    giftNode: ref(Node),
    giftLabel: ref(Label),
    priceView: ref(PriceViewComp),
    originPrice: ref(PriceComp),
  };
  // Five items with four gaps take 5 * 118 + 4 * 18 = 662 of the 780 width; a sixth would need
  // 798.
  const cells = { itemWidth: 118, itemHeight: 118, spacingx: 18, spacingy: 34 };
  return (
    <WindowFrame name="bpAdvanceRewardWin" growth={0.15} content={<BattlepassAdvanceRewardWin ref={win} {...parts} />}>
      <node name="panel" {...SIZE}>
        <InputBlocker />
        <LoadedPicture ref={parts.rewardBg} {...SIZE} />
        <FixedPicture path="kit/halo" x={LEFT} width={520} height={520} />
        <LoadedPicture ref={parts.biggestRewardImg} x={LEFT} width={360} height={500} />
        <node ref={parts.previewNode} x={RIGHT} y={290}>
          <LoadedPicture ref={parts.titleImg} y={12} width={380} height={100} />
          <Text y={-56} text={words_ch.l_passPreview} size={24} color={colors.soft} />
        </node>
        <node ref={parts.promptNode} x={RIGHT} y={280}>
          <RichText ref={parts.titleLabel} size={28} lineHeight={40} color={colors.text} align="center" />
        </node>
        <node x={RIGHT} y={204}>
          <Rule width={720} />
        </node>
        <ScrollList ref={parts.rewordContent} x={RIGHT + 12} y={-20} width={780} height={420} list={cells} />
        <node x={RIGHT} y={-294} height={80}>
          <Layout kind="row" spacing={40} align="center" fit="width" />
          <node ref={parts.giftNode} name="gift" width={400} height={80}>
            <PlainButton name="buyGift" label="" width={400} height={80} onClick={call(win, 'clickBuyGift')}>
              <Text ref={parts.giftLabel} y={17} size={24} color={colors.title} />
              <node y={-17} height={32}>
                <Layout kind="row" spacing={10} align="center" fit="width" />
                <Price ref={parts.priceView} />
                <Text text={words_ch.l_originPrice} size={18} color={colors.soft} />
                <StruckPrice ref={parts.originPrice} />
              </node>
            </PlainButton>
          </node>
          <node ref={parts.buyBtn} width={240} height={72}>
            <PrimaryButton
              name="buyAdvance"
              label={words_ch.btl_buyBp}
              width={240}
              height={72}
              onClick={call(win, 'showBuy')}
            />
          </node>
        </node>
        <CloseButton name="close" x={SIZE.width / 2 - 44} y={SIZE.height / 2 - 44} onClick={call(win, 'onClose')} />
      </node>
    </WindowFrame>
  );
};
