/*
 * Lays out the ranking window: side tabs, the player's own row, column titles, a scrolling list
 * and filters along the top. RankWin gets refs to all the parts it switches or fills, while the
 * ladder version of the own row is filled by OwnLadderComp and the PvE version by its own
 * component. Rows and titles share the columns of the ladder row, so a change there moves them
 * all.
 */
import { asset, call, Layout, Node, ref, Sprite, Widget } from '#engine';
import {
  colors,
  DropDown,
  FullWindow,
  LadderStanding,
  placeRefs,
  RankedPlayer,
  RankPlace,
  rankedRefs,
  ScrollList,
  standingRefs,
  Text,
  TopTabs,
  Widened,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { OwnLadderComp } from '#src/windows/rank/ownLadderComp.ts';
import { RankPveItemComp } from '#src/windows/rank/rankPveItemComp.ts';
import { RankWin } from '#src/windows/rank/rankWin.ts';
import { COLUMNS, ROW } from './rankItemView.tsx';
import OwnPveRow from './rankPveItemView.tsx';

const { rank_title0, rank_title1, rank_title2, rank_title3 } = words_ch;

export default () => {
  const win = ref(RankWin);
  // Each of these sets goes to two places: to OwnLadderComp, which fills the parts, and to the kit
  // piece that creates them. The pair must receive the same set.
  const own = { place: placeRefs(), player: rankedRefs(), standing: standingRefs() };
  // The horizontal tabs and rankBox1 start inactive, so at first the top band shows just rankBox.
  // The row layout fits its width to its content: with both boxes shown it is 180 + 14 + 220 =
  // 414.
  const controls = {
    rankBox: ref(ComboBox),
    rankBox1: ref(ComboBox),
    tabHorGroup: ref(TabGroup),
    verLayout: ref(Node),
  };
  // The ladder row and the PvE row lie in the same box, and the PvE one starts inactive. Whatever
  // shows one has to hide the other.
  const lines = { myLadderRankItem: ref(OwnLadderComp), myPveRankItem: ref(RankPveItemComp), titleNode: ref(Node) };
  const ground = ref(Sprite);
  const ctrl = ref(ListViewCtrl);
  // The column holds no tabs here, only a layout that takes its height from its children. RankWin
  // receives the node as verLayout, so tabs can be added to it.
  const tabs = (
    <node ref={controls.verLayout} name="rankTabs" width={206}>
      <Layout kind="column" spacing={18} fit="height" />
    </node>
  );
  // The bands are stacked by their top margins: the own row covers 76 to 190, the titles 200 to
  // 230, and the list starts at 236. The own row is centred at -6 and the list, 24 wider, at 6, so
  // both have their left edge at -626 and the extra width falls on the right.
  return (
    <FullWindow
      name="rankWin"
      title={words_ch.lobby_rank}
      onBack={call(win, 'onClose')}
      ground="popup/bg_rank"
      tabs={tabs}
    >
      <RankWin ref={win} ctrl={ctrl} {...controls} {...lines} />
      <Widened width={1330}>
        <node name="own" {...ROW}>
          <Widget centerX={-6} top={76} />
          <node {...ROW}>
            <Sprite ref={ground} picture={asset('picture', 'kit/rowOn')} />
            <OwnLadderComp
              ref={lines.myLadderRankItem}
              {...own.place}
              {...own.player}
              {...own.standing}
              ground={ground}
            />
            <RankPlace refs={own.place} x={COLUMNS.place} />
            <RankedPlayer refs={own.player} x={COLUMNS.player} />
            <LadderStanding refs={own.standing} x={COLUMNS.result} />
          </node>
          <OwnPveRow ref={lines.myPveRankItem} active={false} />
        </node>
        <node ref={lines.titleNode} name="titles" width={ROW.width} height={30}>
          <Widget centerX={-6} top={200} />
          <Text x={COLUMNS.place} text={rank_title0} color={colors.quiet} />
          <Text x={COLUMNS.player + 66} anchorX={0} text={rank_title1} color={colors.quiet} />
          <Text x={COLUMNS.result + 60} text={rank_title2} color={colors.quiet} />
          <Text x={COLUMNS.more} text={rank_title3} color={colors.quiet} />
        </node>
        <ScrollList ref={ctrl} width={ROW.width + 24} list={{ column: 1, spacingy: 8, numPage: 20 }}>
          <Widget centerX={6} top={236} bottom={20} />
        </ScrollList>
        <node name="lands" height={40}>
          <Widget left={40} top={22} />
          <TopTabs ref={controls.tabHorGroup} active={false} />
        </node>
        <node name="boxes" height={44}>
          <Widget right={44} top={20} />
          <Layout kind="row" spacing={14} fit="width" />
          <DropDown ref={controls.rankBox1} name="landBox" width={180} active={false} />
          <DropDown ref={controls.rankBox} name="rankBox" width={220} />
        </node>
      </Widened>
    </FullWindow>
  );
};
