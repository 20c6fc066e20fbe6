/*
 * Builds the dialog around `AddEcaWin`: tabs on top, two lists side by side, a preview text below
 * them and a confirm button. The refs tie it together, as each is set on one control and also
 * handed to the window, whose methods answer the clicks.
 */
import { asset, call, Label, RichText, ref, Sprite } from '#engine';
import { Dialog, PrimaryButton, ScrollList, TopTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { AddEcaWin } from '#src/windows/workshop/design/addEcaWin.ts';

/**
 * Shared by both lists, which stand 548 apart in x and so leave 20 between them at this width.
 */
const LIST = { width: 528, height: 384, y: 30, list: { itemWidth: 488, itemHeight: 64, spacingx: 16, spacingy: 10 } };

export default () => {
  const win = ref(AddEcaWin);
  // These are spread onto `AddEcaWin` as props, so the keys must match its names letter for
  // letter, including `comfirmBtn`.
  const parts = {
    titleLabel: ref(Label),
    tabGroup: ref(TabGroup),
    firstChildCtrl: ref(ListViewCtrl),
    secChildCtrl: ref(ListViewCtrl),
    priviewText: ref(RichText),
    comfirmBtn: ref(CommonBtn),
  };
  const ok = <PrimaryButton ref={parts.comfirmBtn} label={words_ch.confirm} onClick={call(win, 'clickComfirm')} />;
  return (
    <Dialog
      name="addEcaWin"
      title=""
      width={1140}
      height={800}
      onClose={call(win, 'onClose')}
      buttons={ok}
      parts={{ title: parts.titleLabel }}
    >
      <AddEcaWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={-530} y={272} tabWidth={166} scaleX={1.2} scaleY={1.2} />
      <ScrollList ref={parts.secChildCtrl} x={266} {...LIST} />
      <ScrollList ref={parts.firstChildCtrl} x={-282} {...LIST} />
      <node name="preview" y={-212} width={1060} height={88}>
        <Sprite picture={asset('picture', 'kit/field')} />
        <node>
          <RichText ref={parts.priviewText} size={28} maxWidth={1010} align="center" color={0xffffff} />
        </node>
      </node>
    </Dialog>
  );
};
