/*
 * Builds the land window in two layers: a row for all lands, and over it a full view of one land
 * with its figure, description, spell, bonus note and ranking. LandWin holds refs to both layers
 * and to the smaller components, and fills or shows them. The ranking and the spell tip keep their
 * own inner refs, so LandWin deals with those components and not with their labels. The figure
 * reuses the tile from landItem.tsx.
 */
import { asset, call, Label, Layout, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  Backdrop,
  colors,
  FillsParent,
  LandNote,
  LoadedBackdrop,
  LoadedPicture,
  Press,
  PrimaryButton,
  ScrollList,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LandBonus } from '#src/windows/adventure/lands/landBonus.ts';
import { LandItem } from '#src/windows/adventure/lands/landItem.ts';
import { LandRanking } from '#src/windows/adventure/lands/landRanking.ts';
import { LandSpellTipComp } from '#src/windows/adventure/lands/landSpellTipComp.ts';
import { LandWin } from '#src/windows/adventure/lands/landWin.ts';
import LandTile from './landItem.tsx';

const PANEL = { width: 460, height: 600 };
/**
 * Each x is 12 less than that of the matching field in landRankItem.tsx, for instance -178 here
 * and -166 there, because the list's rows stand further right than the panel's centre. Move a head
 * and its field together, or they no longer line up.
 */
const COLUMNS = [
  { label: words_ch.rank_title0, x: -178 },
  { label: words_ch.rank_title1, x: -50 },
  { label: words_ch.land_rank_progress, x: 114 },
];

function Ranking({ ref: ranking }: { ref: Ref<LandRanking> }) {
  // The ref prop is named ranking above so that ref still means the engine's function on this
  // line. These parts go to LandRanking alone.
  const parts = { rankNode: ref(Node), switchNode: ref(Node), noRankNode: ref(Node), listCtrl: ref(ListViewCtrl) };
  // The widget leaves the list 600 - 68 - 20 = 512 high, enough for eight rows of 58 with gaps of
  // 6, which take 506. The switch writes the first two characters of rank_title0 one above the
  // other, so that word needs at least two; a missing one would be printed as "undefined".
  return (
    <node name="ranking" {...PANEL}>
      <AtSide left={20} clearsIsland />
      <LandRanking ref={ranking} {...parts} />
      <node ref={parts.rankNode} name="rank" anchorY={1} {...PANEL}>
        <Sprite picture={asset('picture', 'kit/note')} />
        {COLUMNS.map(({ label, x }) => (
          <Text x={x} y={-40} text={label} color={colors.title} />
        ))}
        <ScrollList ref={parts.listCtrl} list={{ numPage: 12, spacingy: 6, column: 1 }}>
          <Widget left={18} right={6} top={68} bottom={20} />
        </ScrollList>
        <node ref={parts.noRankNode} active={false} y={-320}>
          <Text text={words_ch.land_no_rank} size={24} color={colors.quiet} />
        </node>
      </node>
      <node ref={parts.switchNode} name="switch" width={56} height={120}>
        <Press
          name="rankSwitch"
          width={56}
          height={120}
          picture="kit/note"
          silent
          onClick={call(ranking, 'clickSwitch')}
        >
          <Text text={`${words_ch.rank_title0[0]}\n${words_ch.rank_title0[1]}`} size={22} color={colors.title} />
        </Press>
      </node>
    </node>
  );
}

export default () => {
  const win = ref(LandWin);
  // Kept out of parts because it belongs to LandSpellTipComp. LandWin reaches the spell's text
  // through that component, and spreading this ref onto the window would give it a field it isn't
  // meant to fill.
  const spellDesc = ref(RichText);
  const parts = {
    landItemContainer: ref(Node),
    landInfoNode: ref(Node),
    figure: ref(LandItem),
    landBg: ref(RuntimeImg),
    landNameBg: ref(RuntimeImg),
    landDescLabel: ref(Label),
    landSpellIcon: ref(Sprite),
    landSpellTip: ref(LandSpellTipComp),
    leftNode: ref(LandRanking),
    pveAdditionFlag: ref(LandBonus),
  };
  // The view of one land comes after the row of lands and brings its own backdrop, so it covers
  // the row whenever it is active. The row's height of 652 is that of a tile. Going back calls
  // clickBack and not onClose, which leaves it to LandWin what a step back means. In the middle
  // column the description grows with its text and pushes the spell and the button down.
  return (
    <WindowFrame name="landWin" growth={0.04} content={<LandWin ref={win} {...parts} />}>
      <Backdrop picture="popup/bg/bg" />
      <node name="panel" width={1600} height={900}>
        <FillsParent />
        <node ref={parts.landItemContainer} name="lands" y={-32} height={652}>
          <Layout kind="row" spacing={16} fit="width" />
        </node>
        <node ref={parts.landInfoNode} name="land" width={1600} height={900}>
          <FillsParent />
          <LoadedBackdrop ref={parts.landBg} />
          <node name="figure" x={-330} y={-32}>
            <LandTile ref={parts.figure} />
          </node>
          <node name="about" x={270} y={-20} width={640}>
            <Layout kind="column" spacing={26} align="center" fit="height" />
            <LoadedPicture ref={parts.landNameBg} width={420} height={110} />
            <Text
              ref={parts.landDescLabel}
              width={620}
              box="grow"
              size={24}
              lineHeight={40}
              outline={1.5}
              addFontSize={2}
            />
            <node name="spell" width={620}>
              <LandSpellTipComp ref={parts.landSpellTip} spellDesc={spellDesc} />
              <Sprite picture={asset('picture', 'kit/note')} />
              <node x={-262} width={56} height={56}>
                <Sprite ref={parts.landSpellIcon} />
              </node>
              <node x={36}>
                <RichText ref={spellDesc} size={22} lineHeight={34} maxWidth={500} />
              </node>
            </node>
            <PrimaryButton name="goto" label={words_ch.goto} width={260} height={76} onClick={call(win, 'clickGoto')} />
          </node>
          <LandNote ref={parts.pveAdditionFlag} height={0}>
            {/* So low that 98 of the folded note are seen. */}
            <AtSide right={40} bottom={-352} />
          </LandNote>
          <Ranking ref={parts.leftNode} />
        </node>
      </node>
      <WindowHeader title={words_ch.adventure_campaign} onBack={call(win, 'clickBack')} />
    </WindowFrame>
  );
};
