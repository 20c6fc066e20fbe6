/*
 * Lays out the cells and the panel of a screen where looks are chosen. The caller makes a set of
 * refs with one of the two functions for parts, gives it to its own component and to the element
 * here, and passes that component among the children. The elements put nodes behind the refs, and
 * the component reaches its labels, pictures and marks through them. From the panel, control goes
 * back through `view`, when the button calls `use`.
 */
import {
  asset,
  type Children,
  call,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { CosmeticsView } from '#src/windows/profile/cosmetics/cosmeticsView.ts';
import { PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { FillsParent } from './frame.tsx';
import { LoadedPicture } from './loadedPicture.tsx';
import { Rule } from './panels.tsx';
import { ScrollList } from './scrollList.tsx';
import { Text } from './text.tsx';

type Size = { width: number; height: number };
/**
 * `parts` has to be the very set that the component among the children was given, or that
 * component would hold refs that nothing here fills.
 */
type CosmeticProps = Size & { parts: ReturnType<typeof cosmeticParts>; picture: Size; children: Children };

/** The fields of its component. */
export const cosmeticParts = () => ({
  image: ref(RuntimeImg),
  usingNode: ref(Node),
  statusNode: ref(Node),
  selectedNode: ref(Node),
});

/** A look that can be worn, in a cell; its component stands among the children. */
export function Cosmetic({ parts, picture, children, ...size }: CosmeticProps) {
  // The three marks start hidden, for the component to show. Their places follow the lower edge:
  // in a cell 200 high, `usingNode` lies at -100 + 22 = -78. The frame of the selected cell is 16
  // larger than the cell, 8 beyond it on each side.
  return (
    <node name="cosmetic" {...size}>
      <Sprite picture={asset('picture', 'kit/note')} />
      {children}
      <LoadedPicture ref={parts.image} {...picture} />
      <node ref={parts.usingNode} active={false} y={-size.height / 2 + 22} scaleX={0.8} scaleY={0.8}>
        <Sprite picture={asset('picture', 'battle/hero/bg_shioyngzhong')} sizeMode="own" />
      </node>
      <node ref={parts.statusNode} active={false} y={-size.height / 2 + 20} width={84} height={28}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Text text={words_ch.cosmetic_notOwned} size={17} color={colors.soft} addFontSize={1} />
      </node>
      <node ref={parts.selectedNode} name="selected" active={false} width={size.width + 16} height={size.height + 16}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
    </node>
  );
}

/**
 * The list's right margin and the width of the texts are derived from this: 400 + 20 = 420 and 400
 * - 60 = 340.
 */
const PANE = { width: 400 };

/**
 * To be called once for each panel, as the refs stand for the nodes of one panel.
 */
export const cosmeticsParts = () => ({
  listCtrl: ref(ListViewCtrl),
  nameLabel: ref(Label),
  descLabel: ref(Label),
  sourceLabel: ref(Label),
  timeLabel: ref(Label),
  btnUse: ref(CommonBtn),
  image: ref(RuntimeImg),
});
type PanelProps = NodeAttributes & {
  parts: ReturnType<typeof cosmeticsParts>;
  /**
   * The component among the children, on which the button calls `use`.
   */
  view: Ref<CosmeticsView>;
  /**
   * One item of the grid, without the gap to the next.
   */
  cell: Size;
  /**
   * The large picture beside the list, not those in the cells.
   */
  picture: Size;
  /** Its component. */
  children: Children;
};

/** The looks of a kind as a grid, and beside it all about the selected one. Fills its parent. */
export function CosmeticsPanel({ parts, view, cell, picture, children, ...place }: PanelProps) {
  // The gap of 17 leaves room for the frames of two neighbouring cells, which reach 8 out of each.
  const grid = { itemWidth: cell.width, itemHeight: cell.height, spacingx: 17, spacingy: 17 };
  // For the description and the source, whose width is fixed while their height follows the text.
  // The time keeps its own width and goes without this.
  const text = { width: PANE.width - 60, box: 'grow', align: 'center' } as const;
  // The texts hang from their upper edge in a column, so a longer description pushes the source
  // and the time down and leaves the name and the rule where they are. The button is held 20 above
  // the lower edge whatever their length.
  return (
    <node {...place}>
      <FillsParent />
      {children}
      <ScrollList ref={parts.listCtrl} list={grid}>
        <Widget left={0} right={PANE.width + 20} top={0} bottom={0} />
      </ScrollList>
      <node name="details" {...PANE}>
        <Widget right={0} top={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/note')} />
        <LoadedPicture ref={parts.image} y={134} {...picture} />
        <Text ref={parts.nameLabel} y={20} size={28} color={colors.title} outline={1.5} />
        <node y={-10}>
          <Rule width={text.width} />
        </node>
        <node y={-30} anchorY={1} width={text.width}>
          <Layout kind="column" spacing={10} align="center" fit="height" />
          <Text ref={parts.descLabel} {...text} size={20} lineHeight={30} addFontSize={2} />
          <Text ref={parts.sourceLabel} {...text} size={19} lineHeight={28} color={colors.soft} addFontSize={2} />
          <Text ref={parts.timeLabel} size={19} color={colors.soft} addFontSize={2} />
        </node>
        <node width={202} height={66}>
          <Widget bottom={20} />
          <PrimaryButton ref={parts.btnUse} label={words_ch.use} onClick={call(view, 'use')} />
        </node>
      </node>
    </node>
  );
}
