/*
 * Shows the modes to choose from in a row, with a frame for the chosen one and a confirm button.
 * SelectModeWin gets the empty row to fill, the frame to place and the button.
 */
import { asset, call, Layout, Node, ref, Sprite } from '#engine';
import { Dialog, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SelectModeWin } from '#src/windows/workshop/trial/selectModeWin.ts';

export default () => {
  const win = ref(SelectModeWin);
  // The frame is a sibling of the row and not a child, since inside it the layout would give it a
  // place among the modes. At 302 it is 22 higher than the row, so centred on a mode it stands out
  // by 11 above and below.
  const parts = { modeContainer: ref(Node), selectedNode: ref(Node), confirmBtn: ref(CommonBtn) };
  const confirm = (
    <PrimaryButton
      ref={parts.confirmBtn}
      name="confirm"
      label={words_ch.confirm}
      silent
      onClick={call(win, 'clickComfirn')}
    />
  );
  return (
    <Dialog
      name="selectModeWin"
      title={words_ch.mode_select}
      width={960}
      height={600}
      onClose={call(win, 'onClose')}
      buttons={confirm}
    >
      <SelectModeWin ref={win} {...parts} />
      <node ref={parts.modeContainer} name="modes" y={24} height={280}>
        <Layout kind="row" spacing={36} fit="width" />
      </node>
      <node ref={parts.selectedNode} name="selected" active={false} width={246} height={302}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
    </Dialog>
  );
};
