/*
 * Shows the designs open to voting as a scrolling grid, with a drop-down in the header and a note
 * for when there is nothing to list. HeroVoteWin receives the list, the drop-down and the note as
 * refs; the note starts hidden, so the class has to show it.
 */
import { call, Node, ref, Widget } from '#engine';
import {
  AtSide,
  colors,
  DropDown,
  FillsParent,
  FixedPicture,
  LoadedBackdrop,
  ScrollList,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroVoteWin } from '#src/windows/workshop/hall/heroVoteWin.ts';
import { DESIGN_SIZE } from './heroDesignItem.tsx';

/** Six designs with their gaps, and the scroll bar. */
const LIST_WIDTH = 1524;

export default () => {
  const win = ref(HeroVoteWin);
  const parts = { ctrl: ref(ListViewCtrl), heroBox: ref(ComboBox), nothingNode: ref(Node) };
  // The cell size comes from the design item itself, so the grid follows it. Six cells of 206 with
  // five gaps of 36 take 1416 of the list's 1524; a seventh design begins the next row, 376 + 20 =
  // 396 further down.
  const cells = { itemWidth: DESIGN_SIZE.width, itemHeight: DESIGN_SIZE.height, spacingx: 36, spacingy: 20, column: 6 };
  return (
    <WindowFrame name="heroVoteWin" growth={0.04} content={<HeroVoteWin ref={win} {...parts} />}>
      <LoadedBackdrop picture="popup/bg_workshop" />
      <node name="panel">
        <FillsParent />
        <ScrollList ref={parts.ctrl} width={LIST_WIDTH} list={cells}>
          <Widget centerX={12} top={84} bottom={0} />
        </ScrollList>
        <FixedPicture ref={parts.nothingNode} name="nothing" active={false} path="kit/note" width={360} height={100}>
          <Text text={words_ch.workshop_noDesigns} size={26} color={colors.soft} />
        </FixedPicture>
      </node>
      <WindowHeader title={words_ch.workshop_vote} onBack={call(win, 'onClose')} />
      <node width={220} height={44}>
        <AtSide left={480} top={15} />
        <DropDown ref={parts.heroBox} width={220} />
      </node>
    </WindowFrame>
  );
};
