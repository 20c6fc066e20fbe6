/*
 * Lays out a table menu as five slots in a column over a ground that blocks input. A second,
 * row-shaped ground and a pointer start hidden, as does the whole menu. The refs are made before
 * the elements and handed to TableMenuViewMobie, which thereby reaches the grounds, the pointer,
 * the layout and the item of each slot.
 */
import { asset, call, InputBlocker, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { colors, Press, Text } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TableMenuItem } from '#src/ui/menus/tableMenuItem.ts';
import { TableMenuViewMobie } from '#src/ui/menus/tableMenuViewMobie.ts';

const SLOT = { width: 116, height: 52 };
/**
 * From one slot's centre to the next: with slots 52 high, 58 leaves a gap of 6.
 */
const PITCH = 58;
const COUNT = 5;

/**
 * The item shares its button and title label with the Press beside it, and a click goes back to
 * that same item through its ref.
 */
function Slot({ ref: item, y }: { ref: Ref<TableMenuItem>; y: number }) {
  const parts = { button: ref(CommonBtn), lbTitle: ref(Label) };
  const look = { picture: 'kit/topTabOn', hover: 'kit/topTabHover', word: parts.lbTitle };
  return (
    <node y={y} {...SLOT}>
      <TableMenuItem ref={item} {...parts} />
      <Press ref={parts.button} {...SLOT} {...look} silent onClick={call(item, 'onClickItem')}>
        <Text ref={parts.lbTitle} size={22} color={colors.title} />
      </Press>
    </node>
  );
}

export default () => {
  const items = Array.from({ length: COUNT }, () => ref(TableMenuItem));
  const parts = { items, layout: ref(Layout), layout2: ref(Node), rowGround: ref(Node), pointer: ref(Node) };
  // This gives 140 by 310. The outermost slots end 2 * 58 + 26 = 142 from the middle, so 13 stay
  // free above and below.
  const column = { width: SLOT.width + 24, height: COUNT * PITCH + 20 };
  // The row layout starts disabled, so the slots keep the y given here: 116, 58, 0, -58 and -116
  // for i from 0 to 4.
  return (
    <node name="tableMeunViewMobie" active={false} {...column}>
      <TableMenuViewMobie {...parts} />
      <node ref={parts.layout2} name="ground" {...column}>
        <Sprite picture={asset('picture', 'kit/note')} />
        <InputBlocker />
      </node>
      <node ref={parts.rowGround} name="rowGround" active={false} height={SLOT.height + 20}>
        <Sprite picture={asset('picture', 'kit/note')} />
        <InputBlocker />
      </node>
      <node ref={parts.pointer} name="pointer" active={false} width={24} height={24} angle={-90}>
        <Sprite picture={asset('picture', 'kit/back')} />
      </node>
      <node name="slots">
        <Layout ref={parts.layout} enabled={false} kind="row" align="center" fit="both" />
        {items.map((item, i) => (
          <Slot ref={item} y={((COUNT - 1) / 2 - i) * PITCH} />
        ))}
      </node>
    </node>
  );
};
