/*
 * Builds the deck choice dialog: a single-column list of decks above cancel and confirm, with
 * SelectBuildWin filling the list and handling the clicks.
 */
import { call, Label, Node, ref } from '#engine';
import { DECK_ROW_SIZE, Dialog, PlainButton, PrimaryButton, ScrollList } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { SelectBuildWin } from '#src/windows/deck/selectBuildWin.ts';

const ROWS = { itemWidth: DECK_ROW_SIZE.width, itemHeight: DECK_ROW_SIZE.height, spacingy: 10, column: 1 };
const BUTTONS_Y = -370;

export default () => {
  const win = ref(SelectBuildWin);
  const parts = { ctrl: ref(ListViewCtrl), title: ref(Label), confirm: ref(CommonBtn), cancel: ref(Node) };
  // Shared by the dialog's own close control and the cancel button, so both leave by the same
  // path.
  const close = call(win, 'onClose');
  const frame = { title: words_ch.selectBuild_title2, width: 1210, height: 876 };
  // The title label's ref is passed through `parts`, so the script can replace the heading.
  // Confirm starts disabled until a script enables it. The cancel ref points at the wrapping node,
  // so hiding it removes the whole button.
  return (
    <Dialog name="selectBuildWin" {...frame} onClose={close} parts={{ title: parts.title }}>
      <SelectBuildWin ref={win} {...parts} />
      <ScrollList ref={parts.ctrl} x={6} y={14} width={DECK_ROW_SIZE.width + 24} height={664} list={ROWS} />
      <node ref={parts.cancel} x={-120} y={BUTTONS_Y}>
        <PlainButton name="cancel" label={words_ch.cancel} silent onClick={close} />
      </node>
      <PrimaryButton
        ref={parts.confirm}
        name="confirm"
        label={words_ch.confirm}
        x={120}
        y={BUTTONS_Y}
        disabled
        onClick={call(win, 'onSave')}
      />
    </Dialog>
  );
};
