/*
 * Frames the ladder tasks with side tabs and a content node that fills its parent. LadderTaskWin
 * gets refs to both, and going back calls its onClose.
 */
import { call, Node, ref } from '#engine';
import { FillsParent, FullWindow, SideTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { LadderTaskWin } from '#src/windows/ladder/tasks/ladderTaskWin.ts';

export default () => {
  const win = ref(LadderTaskWin);
  // The content node is empty here, so its ref is what gives LadderTaskWin a place for a page.
  const parts = { tabGroup: ref(TabGroup), content: ref(Node) };
  return (
    <FullWindow
      name="ladderTaskWin"
      title={words_ch.ladder_taskTitle}
      onBack={call(win, 'onClose')}
      tabs={<SideTabs ref={parts.tabGroup} />}
    >
      <LadderTaskWin ref={win} {...parts} />
      <node ref={parts.content} name="content">
        <FillsParent />
      </node>
    </FullWindow>
  );
};
