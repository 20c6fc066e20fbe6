/*
 * Shows a grid of values to pick from and a confirm button. Panel and title are made by Dialog, so
 * their refs go in through its parts, and SelectParamWin can then reach them like its own nodes.
 */
import { call, Label, Layout, Node, ref } from '#engine';
import { Dialog, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SelectParamWin } from '#src/windows/workshop/design/selectParamWin.ts';

export default () => {
  const win = ref(SelectParamWin);
  // Seven cells as wide as a paramItem with six gaps make 7 * 132 + 6 * 12 = 996, just within the
  // 1000 given.
  const parts = { panel: ref(Node), titleLabel: ref(Label), paramContainer: ref(Node), comfirmBtn: ref(CommonBtn) };
  const ok = <PrimaryButton ref={parts.comfirmBtn} label={words_ch.confirm} onClick={call(win, 'clickComfirm')} />;
  return (
    <Dialog
      name="selectParamWin"
      title=""
      width={1120}
      onClose={call(win, 'onClose')}
      buttons={ok}
      parts={{ panel: parts.panel, title: parts.titleLabel }}
    >
      <SelectParamWin ref={win} {...parts} />
      <node ref={parts.paramContainer} name="params" y={10} width={1000}>
        <Layout kind="grid" columns={7} spacing={12} fit="both" />
      </node>
    </Dialog>
  );
};
