/*
 * Lays out a full-screen result: a backdrop, a head area with the spirit and the outcome, and a
 * captioned table of hero rows. RankPveDetailWin receives all the refs and fills them, including
 * the list controller for the rows. Column positions and row size come from the row's own layout,
 * which keeps the captions above their columns.
 */
import { call, Label, Node, ref, Sprite } from '#engine';
import { AtSide, colors, LoadedBackdrop, LoadedPicture, ScrollList, Text, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RankPveDetailWin } from '#src/windows/rank/rankPveDetailWin.ts';
import { COLUMNS, ROW } from './rankPveDetailItem.tsx';

/**
 * The border uses this box as it is. The picture spreads it too but then overrides the size with
 * 100, so it keeps the same centre and leaves 9 units of border on each side.
 */
const HEAD = { x: -650, y: 292, width: 118, height: 118 };
/**
 * Anchored at its left like the card strips and the hero's name, so a caption given the same x
 * begins exactly where its column begins.
 */
const Caption = ({ x, text }: { x: number; text: string }) => (
  <Text x={x} anchorX={0} text={text} size={24} color={colors.soft} />
);

export default () => {
  const win = ref(RankPveDetailWin);
  // These refs and the two groups below are spread onto one component, so a key must not occur in
  // two groups: the later one would replace the earlier.
  const spirit = {
    level: ref(Label),
    heroSpiritName: ref(Label),
    head: ref(RuntimeImg),
    headBorder: ref(Sprite),
    heroRate: ref(Sprite),
  };
  const finish = { bgImg: ref(RuntimeImg), pveInfo: ref(Label), titleRuntimeImg: ref(Sprite) };
  const list = { panel: ref(Node), table: ref(Node), listCtrl: ref(ListViewCtrl) };
  // Passed to WindowFrame as its content rather than placed among the children, while the refs it
  // carries belong to nodes in the tree below.
  const content = <RankPveDetailWin ref={win} {...spirit} {...finish} {...list} />;
  // The list's centre is 276 below the captions and its height is 500, so its top edge is 26 below
  // their line. Each row takes 128 + 10 = 138, so three rows and part of a fourth are in view. The
  // list is 24 wider than a row.
  return (
    <WindowFrame name="rankPveDetailWin" growth={0.04} content={content}>
      <LoadedBackdrop ref={finish.bgImg} picture="popup/gameresult_bg" />
      <node ref={list.panel} name="panel">
        <AtSide left={0} right={0} />
        <LoadedPicture ref={spirit.head} name="spiritHead" {...HEAD} width={100} height={100} />
        <node name="headBorder" {...HEAD}>
          <Sprite ref={spirit.headBorder} />
        </node>
        <Text ref={spirit.heroSpiritName} x={-572} y={312} anchorX={0} size={36} color={colors.title} outline={2} />
        <node x={-534} y={268} width={76} height={32}>
          <Sprite ref={spirit.heroRate} />
        </node>
        <Text ref={spirit.level} x={-484} y={268} anchorX={0} size={26} color={colors.value} outline={1.5} />
        <Text ref={finish.pveInfo} x={40} y={290} size={28} lineHeight={42} align="center" outline={1.5} />
        <node name="status" x={620} y={290} width={180} height={66}>
          <Sprite ref={finish.titleRuntimeImg} />
        </node>
        <node ref={list.table} name="table" y={196}>
          <Caption x={COLUMNS.hero + 36} text={words_ch.rank_heroes} />
          <Caption x={COLUMNS.hero + 166} text={words_ch.rank_title1} />
          <Caption x={COLUMNS.cards} text={words_ch.usercard_cards} />
          <Caption x={COLUMNS.warCards} text={words_ch.rank_warCards} />
          <ScrollList
            ref={list.listCtrl}
            y={-276}
            width={ROW.width + 24}
            height={500}
            list={{ itemWidth: ROW.width, itemHeight: ROW.height, spacingy: 10, column: 1 }}
          />
        </node>
      </node>
      <WindowHeader title={words_ch.rank_bestFinish} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
