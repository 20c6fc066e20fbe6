/*
 * Builds the window for the maps of one land. The maps go into an empty container in the middle, a
 * note on the left tells the features, and a note on the right gives the story, monsters, rewards
 * and the way in. LandMapWin fills all of these through the refs in parts and answers the two
 * buttons. Both notes stack their content in columns, so a longer text moves what follows it.
 */
import { asset, call, Label, Layout, Node, RichText, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  colors,
  FillsParent,
  LoadedBackdrop,
  PrimaryButton,
  Rule,
  ScrollList,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LandMapWin } from '#src/windows/adventure/lands/landMapWin.ts';

const WIDTH = 400;
/**
 * Leaves 24 free on each side of WIDTH.
 */
const INNER = 352;
/**
 * Four cells with gaps between and around them take 4 * 84 + 5 * 3 = 351, which just fits INNER. A
 * wider cell or gap needs fewer columns or a wider note. The height below comes to 2 * 87 + 3 =
 * 177.
 */
const CELLS = { itemWidth: 84, itemHeight: 84, spacingx: 3, spacingy: 3, column: 4 };
/** For two rows, which need no bar. */
const HEIGHT = 2 * (CELLS.itemHeight + CELLS.spacingy) + CELLS.spacingy;

const Title = ({ text }: { text: string }) => <Text text={text} size={20} color={colors.title} />;

export default () => {
  const win = ref(LandMapWin);
  // titleLabel is filled by the header, which takes it as its heading, so the window component can
  // set the title while it runs.
  const parts = {
    mapBg: ref(RuntimeImg),
    titleLabel: ref(Label),
    mapContainer: ref(Node),
    mapInfoRight: ref(Node),
    mapInfoLeft: ref(Node),
    featureDesc: ref(RichText),
    mapNameLabel: ref(Label),
    descLabel: ref(Label),
    promptLabel: ref(Label),
    gotoBtn: ref(CommonBtn),
    monsterListCtrl: ref(ListViewCtrl),
    priceListCtrl: ref(ListViewCtrl),
  };
  // The left note is anchored at its top and fits its height to the column, so it grows downwards
  // only. The right note stays 792 high: its column starts 26 from the top and the button takes 92
  // at the bottom, so the column has 674 before it meets the button. The story label grows with
  // its text and uses up that room. The button and the prompt share one centre and would overlap
  // if both were shown.
  return (
    <WindowFrame name="landMapWin" growth={0.04} content={<LandMapWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.mapBg} />
      <node name="panel" width={1600} height={900}>
        <FillsParent />
        <node ref={parts.mapContainer} name="maps" y={-40} />
        <node ref={parts.mapInfoLeft} name="features" width={264} anchorY={1}>
          <AtSide left={24} top={110} />
          <Sprite picture={asset('picture', 'kit/note')} />
          <Layout kind="column" spacing={14} padding={{ top: 24, bottom: 26 }} align="center" fit="height" />
          <Title text={words_ch.map_features} />
          <Rule width={220} />
          <node>
            <RichText ref={parts.featureDesc} size={20} lineHeight={32} maxWidth={220} />
          </node>
        </node>
        <node ref={parts.mapInfoRight} name="about" width={WIDTH} height={792}>
          <AtSide right={20} top={92} />
          <Sprite picture={asset('picture', 'kit/note')} />
          <node width={INNER}>
            <Widget top={26} />
            <Layout kind="column" spacing={12} align="center" fit="height" />
            <Text ref={parts.mapNameLabel} size={30} color={colors.title} outline={1.5} />
            <Rule width={INNER} />
            <Title text={words_ch.map_story} />
            <Text ref={parts.descLabel} width={INNER} box="grow" align="left" size={20} lineHeight={31} />
            <Title text={words_ch.map_monsters} />
            <ScrollList ref={parts.monsterListCtrl} name="monsters" width={INNER + 24} height={HEIGHT} list={CELLS} />
            <Title text={words_ch.map_rewards} />
            <ScrollList ref={parts.priceListCtrl} name="rewards" width={INNER + 24} height={HEIGHT} list={CELLS} />
          </node>
          <node width={INNER} height={72}>
            <Widget bottom={20} />
            <PrimaryButton
              ref={parts.gotoBtn}
              name="goto"
              label={words_ch.goto}
              width={260}
              height={72}
              onClick={call(win, 'clickGoZone')}
            />
            <Text ref={parts.promptLabel} size={24} color={colors.value} outline={1.3} />
          </node>
        </node>
      </node>
      <WindowHeader title="" heading={parts.titleLabel} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
