/*
 * Builds the tab with two time cards side by side, one for the week and one for the month. Both
 * come from the same Card function, and `kind` picks their look and picture and is also told to
 * the TimeCardComp. The references run both ways: the tab knows its two cards, and each card knows
 * the tab.
 */
import { call, Label, Layout, Node, type Ref, ref } from '#engine';
import { colors, Effect, FixedPicture, PraiseRibbon, Price, PrimaryButton, Text, Ware } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ActPasscardView } from '#src/windows/activity/actPasscardView.ts';
import { TimeCardComp } from '#src/windows/activity/timeCardComp.ts';

/**
 * Size of one card. With centres at -322 and 322 the inner edges lie at 322 - 308 = 14 from the
 * middle, so 28 stay free between the cards.
 */
const SIZE = { width: 616, height: 640 };

/** What belongs to one occasion: as many rows of two as it needs. */
const Gains = ({ title, rows }: { title: string; rows: readonly Ref<Node>[] }) => (
  <>
    <FixedPicture width={250} height={34} path="kit/pill">
      <Text text={title} size={20} color={colors.value} />
    </FixedPicture>
    {rows.map((row) => (
      <node ref={row} height={96}>
        <Layout kind="row" spacing={20} countScale fit="width" />
      </node>
    ))}
  </>
);

/**
 * `ref` is filled with the card's component, whereas `tab` is only passed on to it.
 */
type CardProps = { ref: Ref<TimeCardComp>; tab: Ref<ActPasscardView>; kind: 'week' | 'month'; x: number };

/**
 * The picture's path is built from `kind`, so a further kind needs a picture of that name under
 * kit/activity, and it would get the "pack" look unless the condition is extended.
 */
function Card({ ref: view, tab, kind, x }: CardProps) {
  // Two rows for what comes at once and two for what comes daily. With both titles the column
  // takes 2 * 34 + 4 * 96 + 5 * 12 = 512 of the card's 640, so a further row of 96 plus its gap
  // still fits.
  const parts = {
    buyRows: [ref(Node), ref(Node)],
    dailyRows: [ref(Node), ref(Node)],
    leftTime: ref(Label),
    firstCharge: ref(Node),
    button: ref(CommonBtn),
    price: ref(PriceViewComp),
    glow: ref(Node),
  };
  // The ribbon gets a label ref that is not kept, as its text is fixed here; the component just
  // holds the ribbon's node as `firstCharge`. The glow follows the buy button in the tree and
  // shares its y, so it is drawn over it.
  return (
    <Ware name={kind} x={x} {...SIZE} look={kind === 'week' ? 'offer' : 'pack'}>
      <TimeCardComp ref={view} tab={tab} kind={kind} {...parts} />
      <node x={-152}>
        <FixedPicture y={112} width={250} height={344} path={`kit/activity/${kind}`} />
        <PraiseRibbon
          ref={parts.firstCharge}
          y={270}
          width={236}
          label={ref(Label)}
          text={words_ch.l_firstChargePrompt}
        />
        <Text ref={parts.leftTime} y={-92} size={22} color={colors.gain} outline={1.5} />
        <Price ref={parts.price} y={-146} scaleX={1.25} scaleY={1.25} />
        <PrimaryButton ref={parts.button} name="buy" y={-220} width={236} label="" onClick={call(view, 'onClick')} />
        <node ref={parts.glow} y={-220} scaleX={1.17}>
          <Effect skeleton="UI/btn_common_receive/btn_common_receive" loop />
        </node>
      </node>
      <node x={146} height={SIZE.height}>
        <Layout kind="column" spacing={12} fit="height" />
        <Gains title={words_ch.l_cardAtOnce} rows={parts.buyRows} />
        <Gains title={words_ch.l_cardDaily} rows={parts.dailyRows} />
      </node>
    </Ware>
  );
}

export default () => {
  const tab = ref(ActPasscardView);
  // Both refs are made here because the tab and the cards each need them.
  const [week, month] = [ref(TimeCardComp), ref(TimeCardComp)];
  return (
    <node name="actPasscardView">
      <ActPasscardView ref={tab} week={week} month={month} />
      <Card ref={week} tab={tab} kind="week" x={-322} />
      <Card ref={month} tab={tab} kind="month" x={322} />
    </node>
  );
};
