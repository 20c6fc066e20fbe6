/*
 * Lays out a scrolling grid of heads with a drop-down above it, and an empty ring for a head
 * elsewhere. `SpiritHeads` holds the refs of both grid and drop-down, so the choice and the list
 * meet there.
 */
import { type Ref, ref } from '#engine';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { SpiritHeads } from '#src/windows/adventure/spiritwork/spiritHeads.ts';
import { DropDown } from './choices.tsx';
import type { ElementProps } from './element.ts';
import { FixedPicture } from './loadedPicture.tsx';
import { ScrollList } from './scrollList.tsx';

const HEAD = 104;

/** A ring that waits for a spirit's head. */
export const SpiritPlace = ({ size }: { size: number }) => (
  <FixedPicture path="base/quality/bg_pinzhi_01" width={size} height={size} opacity={90} />
);

/** The player's spirits to choose from, below a choice of rarities; `init` fills it. */
export function SpiritHeadList({ ref: heads, width = 520, height = 480, ...place }: ElementProps & ListProps) {
  const parts = { list: ref(ListViewCtrl), rarityBox: ref(ComboBox) };
  // No `column` is given, so the count is left to the list. At a width of 520 the entries have
  // 496: four heads need 4 × 104 + 3 × 16 = 464, five would need 584.
  const grid = { itemWidth: HEAD, itemHeight: HEAD, spacingx: 16, spacingy: 16 };
  // The list is 60 lower than the whole and moved down by 30, which keeps its bottom edge in place
  // and frees the top for the drop-down.
  return (
    <node name="spirits" width={width} height={height} {...place}>
      <SpiritHeads ref={heads} {...parts} />
      <ScrollList ref={parts.list} y={-30} width={width} height={height - 60} list={grid} />
      <DropDown ref={parts.rarityBox} x={110 - width / 2} y={height / 2 - 22} width={220} />
    </node>
  );
}
type ListProps = { ref: Ref<SpiritHeads> };
