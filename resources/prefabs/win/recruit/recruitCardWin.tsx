/*
 * Builds a 1080 by 800 dialog with a scrolling list, tabs above it on the left and a drop-down on
 * the right. RecruitCardWin gets refs to all three and to the dialog's title label.
 */
import { call, Label, ref } from '#engine';
import { Dialog, DropDown, ScrollList, TopTabs } from '#kit';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RecruitCardWin } from '#src/windows/recruit/recruitCardWin.ts';

export default () => {
  const win = ref(RecruitCardWin);
  const parts = { tabGroup: ref(TabGroup), ctrl: ref(ListViewCtrl), tagBox: ref(ComboBox), title: ref(Label) };
  // The title starts empty; its label is exposed through `parts.title`, so that RecruitCardWin can
  // fill it in.
  const frame = { title: '', width: 1080, height: 800, parts: { title: parts.title } };
  return (
    <Dialog name="recruitCardWin" {...frame} onClose={call(win, 'onClose')}>
      <RecruitCardWin ref={win} {...parts} isBlur />
      <TopTabs ref={parts.tabGroup} x={-480} y={278} />
      <ScrollList ref={parts.ctrl} x={12} y={-60} width={984} height={600} list={{ mustcolumn: true }} />
      <DropDown ref={parts.tagBox} x={376} y={278} width={210} />
    </Dialog>
  );
};
