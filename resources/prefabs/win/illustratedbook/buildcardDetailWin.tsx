/*
 * Lays out the card detail window: the card's art on the left, a sheet of texts on the right, tabs
 * at the side and a header with the way back. The refs in parts are handed to BuildCardDetailWin,
 * which is the frame's content, and the same refs are attached to the elements below, which is how
 * the window reaches what it fills. The back button calls the window itself through its own ref.
 */
import { asset, call, Label, Layout, Node, ref, ScrollView, Sprite } from '#engine';
import {
  CARD_ART_SIZE,
  Compose,
  colors,
  FillsParent,
  LoadedPicture,
  MovingCardArt,
  ScrollArea,
  SideTabs,
  TabsPlace,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { BuildCardDetailWin } from '#src/windows/collection/buildCardDetailWin.ts';

/**
 * Centre of the art. The countdown and the compose box reuse x, so they stay in one column under
 * the card when it is moved sideways; their y values are set apart and must be changed by hand.
 */
const ART = { x: -250, y: 36 };

export default () => {
  const win = ref(BuildCardDetailWin);
  const parts = {
    runtimeBg: ref(RuntimeImg),
    cardImg: ref(RuntimeImg),
    animation: ref(RuntimeSpine),
    edge: ref(RuntimeSpine),
    qualitiIcon: ref(Sprite),
    cardName: ref(Label),
    cardTypeName: ref(Label),
    countdownNode: ref(Node),
    countdownLabel: ref(Label),
    notownNode: ref(Node),
    plate: ref(Node),
    attriContainer: ref(Node),
    composeComp: ref(ComposeViewComp),
    tabGroup: ref(TabGroup),
  };
  // The not-owned sign, the countdown and the compose box begin inactive, so they stay hidden
  // until something activates them. In the sheet, 720 high, the scroll area runs from y 256 down
  // to -340, which clears the name row, whose lower edge is at 289. Both column layouts fit their
  // height, so the scrolled content grows with what is put into attriContainer.
  return (
    <WindowFrame name="buildcardDetailWin" growth={0} content={<BuildCardDetailWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <LoadedPicture ref={parts.runtimeBg} width={2000} height={900} />
        <node name="card" {...ART} {...CARD_ART_SIZE}>
          <LoadedPicture ref={parts.cardImg} {...CARD_ART_SIZE} />
          <MovingCardArt ref={parts.animation} />
          <MovingCardArt ref={parts.edge} />
          <node ref={parts.notownNode} active={false} scaleX={1.6} scaleY={1.6}>
            <Sprite picture={asset('picture', 'base/card/icon_notown')} sizeMode="own" />
          </node>
        </node>
        <node ref={parts.countdownNode} active={false} x={ART.x} y={-270} height={40}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <Layout kind="row" padding={{ left: 24, right: 24 }} align="center" fit="width" />
          <Text ref={parts.countdownLabel} size={22} color={colors.gain} addFontSize={2} />
        </node>
        <Compose ref={parts.composeComp} x={ART.x} y={-366} active={false} />
        <node ref={parts.plate} name="texts" x={356} y={-20} width={560} height={720}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <node y={314} width={480} height={50}>
            <Layout kind="row" spacing={18} align="center" />
            <Text ref={parts.cardName} size={34} color={colors.title} outline={1.5} />
            <node width={76} height={32}>
              <Sprite ref={parts.qualitiIcon} />
            </node>
            <Text ref={parts.cardTypeName} size={24} color={colors.soft} addFontSize={2} />
          </node>
          <ScrollArea
            ref={ref(ScrollView)}
            x={8}
            y={-42}
            width={512}
            height={596}
            layout={<Layout kind="column" spacing={24} align="start" fit="height" />}
          >
            <node ref={parts.attriContainer} width={480} anchorX={0} anchorY={1}>
              <Layout kind="column" spacing={24} align="start" fit="height" />
            </node>
          </ScrollArea>
        </node>
        <TabsPlace>
          <SideTabs ref={parts.tabGroup} />
        </TabsPlace>
      </node>
      <WindowHeader title={words_ch.book_title_3} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
